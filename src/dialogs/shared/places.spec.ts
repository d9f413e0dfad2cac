import type { DropOffLocation, ShopInfo } from '../../core/server/records';
import { map_link, place_of } from './places';

const address = { address: '1 Main Street', city: 'Maplewood', state: 'NJ', zip: '07040' };
const station = { ...address, drop_off_location_id: '71', map_location_name: 'Bed & Brakes' } as DropOffLocation;
const shop: ShopInfo = { ...address, shop_name: 'Marlow Street Garage', drop_off_location_list: [station] };

test.each([
  ['71', 'Bed+%26+Brakes+1+Main+Street+Maplewood+NJ+07040'],
  ['own', 'Marlow+Street+Garage+1+Main+Street+Maplewood+NJ+07040'],
  ['gone', 'Marlow+Street+Garage+1+Main+Street+Maplewood+NJ+07040'],
])('the link to the maps finds location "%s" by its name and address', (id, query) => {
  expect(map_link(place_of(shop, id), 'google')).toMatch(new RegExp(`\\?q=${query.replaceAll('+', '\\+')}$`));
});
