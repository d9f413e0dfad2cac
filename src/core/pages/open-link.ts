import type { ShopInfo } from '../server/records';

const web_page = /^https?:/i;
/** Shops often leave the scheme out. */
const host_first = /^[\w-]+(\.[\w-]+)+(:\d+)?([/?#]|$)/;
const handled_by_the_device = /^(mailto|tel|sms|maps|google\.navigation|market|itms-appss?):/i;

/** Opens an address outside the app, but only web pages, calls, messages, maps and app stores. */
export function openLink(address: string): void {
  if (handled_by_the_device.test(address)) window.location.assign(address);
  else if (web_page.test(address)) window.open(address, '_blank', 'noopener');
  else if (host_first.test(address)) window.open(`https://${address}`, '_blank', 'noopener');
}

/** Opens the shop's web site, whose scheme is a field of its own. */
export function open_shop_site({ http_protocol, landing_page = '' }: ShopInfo): void {
  openLink(`${http_protocol || 'http'}://${landing_page}`);
}
