/**
 * The host of a web site's address, without "www.". The shop often leaves out the "https://". Empty for any other
 * address.
 */
export function site_of(address: string): string {
  const text = address.trim();
  const whole = /^[a-z][a-z\d+.-]*:/i.test(text) ? text : `https://${text.replace(/^\/\//, '')}`;
  return URL.canParse(whole) ? new URL(whole).host.replace(/^www\./, '') : '';
}
