/*
 * Builds the list of places where keys can be dropped off. A helper takes what differs between the
 * places and derives the combined texts, such as the dropdown name and the one-line address, from
 * the same parts.
 */
import type { DropOffLocation } from '../../src/core/server/records.ts';

function drop_off(
  drop_off_location_id: string,
  location_name: string,
  [address, city, zip, phone]: [string, string, string, string],
  hours: string,
): DropOffLocation {
  // The state, the logo and the coordinates are the same for each place. One in another state
  // would need the state as a parameter, both for its own field and within `shop_address`.
  return {
    drop_off_location_id,
    location_id: '0',
    location_name,
    location_name_for_dropdown: `${location_name}, ${city}`,
    map_location_name: `Marlow Street Garage ${location_name}`,
    drop_off_location_logo_url: '/api/pictures/shop-front.svg',
    dark_mode_drop_off_location_logo_url: '',
    drop_off_service_hour_one_line: hours,
    drop_off_location_vcard_url: '',
    address,
    city,
    state: 'NJ',
    zip,
    phone,
    shop_address: `${address}, ${city}, NJ ${zip}`,
    latitude: '40.7476',
    longitude: '-74.2604',
  };
}

/** Where the shop takes keys; the work is done at the shop itself. */
export const drop_off_locations: DropOffLocation[] = [
  drop_off(
    'own',
    'Marlow Street',
    ['218 Marlow Street', 'Maplewood', '07040', '(973) 555-0142'],
    'Mon – Fri 7:30 AM – 5:30 PM, Sat 8 AM – Noon',
  ),
  drop_off('71', 'Train Station', ['1 Sloan Street', 'South Orange', '07079', '(973) 555-0171'], 'Mon – Fri 6 – 9 AM'),
  drop_off(
    '72',
    'Airport Lot',
    ['40 Haynes Avenue', 'Newark', '07114', '(973) 555-0172'],
    'Every day, around the clock',
  ),
];
