import { device_type } from '../../core/device/platform';
import type { ShopInfo } from '../../core/server/records';
import { settings } from '../../settings';

/** A place to bring the car: the shop itself, or one of its drop-off locations. */
export interface Place {
  name: string;
  /** The whole address on one line. */
  shop_address: string;
  address: string;
  city: string;
  state: string;
  zip: string;
  latitude: string;
  longitude: string;
}

/** Returns the drop-off location with this id. For "own", "" and an unknown id, returns the shop. */
export function place_of(shop: ShopInfo, drop_off_location_id: string): Place {
  const row =
    drop_off_location_id !== 'own' &&
    shop.drop_off_location_list?.find((row) => row.drop_off_location_id === drop_off_location_id);
  if (row) return { ...row, name: row.map_location_name };
  const { shop_name: name = '', shop_address = '', address = '', city = '', state = '', zip = '' } = shop;
  const { latitude = '', longitude = '' } = shop;
  return { name, shop_address, address, city, state, zip, latitude, longitude };
}

/** Returns a link that shows the place in one of the phone's map apps, or on its web site. */
export function map_link({ name, address, city, state, zip }: Place, app: 'google' | 'apple'): string {
  const place = encodeURIComponent([name, address, city, state, zip].join(' ')).replaceAll('%20', '+');
  if (app === 'apple') return `${settings.apple_map_url}?q=${place}`;
  return device_type === 'android' ? `google.navigation:q=${place}&mode=d` : `${settings.google_map_url}?q=${place}`;
}
