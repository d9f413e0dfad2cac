/**
 * The web site that an address leads to: its host, without "www.". Texts of the shop often leave the "https://" out. An
 * address that leads to no site has none.
 */
export function site_of(address: string): string {
  const text = address.trim();
  const whole = /^[a-z][a-z\d+.-]*:/i.test(text) ? text : `https://${text.replace(/^\/\//, '')}`;
  return URL.canParse(whole) ? new URL(whole).host.replace(/^www\./, '') : '';
}
