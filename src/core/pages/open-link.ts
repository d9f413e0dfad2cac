const pages = /^https?:/i;
const handled_by_the_device = /^(mailto|tel|sms|maps|google\.navigation|market|itms-appss?):/i;

/** Opens an address outside the app. Nothing else than web pages, calls, messages, maps and app stores can be opened. */
export function openLink(address: string): void {
  if (pages.test(address)) window.open(address, '_blank', 'noopener');
  else if (handled_by_the_device.test(address)) window.location.assign(address);
}
