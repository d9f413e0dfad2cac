import type { ShopInfo } from '../../server/records';
import { site_of } from '../../shop/site';

/**
 * The address for the frame: over https, and with the shop's lead source. Null for a page that isn't the shop's own: in
 * the frame it could use the camera and write into the calendar.
 */
export function frame_address(url: string, shop: ShopInfo, domain: string): URL | null {
  const address = over_https(url);
  const own_sites = [domain, shop.appt_external_url ?? ''].map(site_of);
  if (!address || !own_sites.includes(site_of(address.href))) return null;
  const source = shop.reservation_leadsource;
  // The booking page decodes it twice.
  if (source) address.searchParams.set('leadsource', encodeURIComponent(source));
  return address;
}

function over_https(url: string): URL | null {
  const address = `https://${url.trim().replace(/^[a-z][a-z\d+.-]*:\/\//i, '')}`;
  return URL.canParse(address) ? new URL(address) : null;
}
