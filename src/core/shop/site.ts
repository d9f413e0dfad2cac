/** The host of a web address, without "www."; empty for other addresses. The shop often leaves out the "https://". */
export function site_of(address: string): string {
  const text = address.trim();
  const whole = /^[a-z][a-z\d+.-]*:/i.test(text) ? text : `https://${text.replace(/^\/\//, '')}`;
  return URL.canParse(whole) ? new URL(whole).host.replace(/^www\./, '') : '';
}
