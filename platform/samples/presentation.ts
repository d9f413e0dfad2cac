/*
 * Holds the sample staff, offers and service descriptions of the shop. Short tuples are mapped
 * into the full records: offers become specials, and the services then pick their special out of
 * that array by index. All of it is built once, when the module loads, so the expiry dates count
 * from that moment and the order of the constants matters.
 */
import type { AutoService, Special, TeamMember } from '../../src/content/actions.ts';
import { in_days, slashed } from '../dates.ts';

function staff(id: string, name: string, title: string, certification: string, staff_bio: string): TeamMember {
  // Only the first two words of the name are used: a third is dropped, and a single word leaves
  // lastname empty. The first name in lower case also forms the picture path and the email
  // address.
  const [firstname = '', lastname = ''] = name.split(' ');
  return {
    id,
    firstname,
    lastname,
    member_image: `/api/pictures/${firstname.toLowerCase()}.svg`,
    staff_img_title: name,
    staff_img_alt: `Portrait of ${name}`,
    vcard_url: `https://www.marlowstreet.example/staff/${id}.vcf`,
    title,
    certification,
    publicphone: id === '1' ? '(973) 555-0142' : '',
    publicemail: `${firstname.toLowerCase()}@marlowstreet.example`,
    staff_bio,
  };
}

/**
 * The third member clears two fields after the spread, since staff fills them for everyone. The
 * phone number needs no such step, as staff gives it to id '1' only.
 */
export const team: TeamMember[] = [
  staff(
    '1',
    'Luis Moreno',
    'Service Advisor',
    'ASE C1',
    'Your first call. Luis tells you what can wait and what can’t.',
  ),
  staff(
    '2',
    'Priya Nair',
    'Lead Technician',
    'ASE Master',
    'Finds the noise that nobody else hears. Drives a 1991 wagon with 310,000 miles.',
  ),
  {
    ...staff(
      '3',
      'Tom Reilly',
      'Technician, Tires and Brakes',
      'ASE A4, A5',
      'Has fitted tires in Maplewood since 1998. Ask him at tires@marlowstreet.example.',
    ),
    vcard_url: '',
    publicemail: '',
  },
];

type Offer = [amount: string, title: string, sub_title: string, days: number, terms: string, code: string];

/**
 * The services below refer to these rows by position: 0 brakes, 1 battery, 2 tires, 3 oil. Add new
 * offers at the end, or adjust those indexes too.
 */
const offers: [picture: string, offer: Offer][] = [
  [
    'disc',
    [
      '$25 Off',
      'Any brake service over $200',
      'Pads, rotors and a road test',
      40,
      'One per visit. Not with other offers.',
      'BRAKE25',
    ],
  ],
  [
    'battery',
    [
      '15% Off',
      'New battery, fitted and tested',
      'Old one taken back',
      68,
      'While stock lasts. Not with other offers.',
      'START15',
    ],
  ],
  ['tyre', ['Free', 'Tire rotation with an oil change', 'Takes no extra time', 99, 'Cars and light trucks.', 'ROTATE']],
  ['oil', ['$10 Off', 'Full synthetic oil change', 'Up to 5 quarts', 129, 'One per vehicle.', 'OIL10']],
];

/**
 * The promo code also makes the id, so codes must be unique: 'BRAKE25' gives 'special-BRAKE25'.
 * The same code decides enable_sendtophone, which is '0' for the oil offer alone.
 */
export const specials: Special[] = offers.map(
  ([picture, [specl_amt, special_title, sub_title, days, terms, code]]) => ({
    special_id: `special-${code}`,
    special_image_url: `/api/pictures/${picture}.svg`,
    image_alt: '',
    image_title: '',
    specl_amt,
    special_title,
    sub_title,
    expire_date: slashed(in_days(days)),
    final_term_list: terms,
    promo_code: code,
    enable_sendtophone: code === 'OIL10' ? '0' : '1',
  }),
);

/**
 * The brake row copies its special before changing the image, so the exported specials[0] keeps
 * its own picture. The image there is the text 'null', not the value null.
 */
const described: [name: string, picture: string, content: string, special?: Special][] = [
  ['Oil change', 'oil', 'Full synthetic, a new filter, and a look at everything that wears.', specials[3]],
  [
    'Brakes',
    'disc',
    'We take the wheels off, measure the pads and show you what is left of them. Then you decide.',
    { ...specials[0]!, special_image_url: 'null' },
  ],
  [
    'Tires and alignment',
    'tyre',
    'Fitted, balanced and straight. Not sure which tire? Call (973) 555-0142.',
    specials[2],
  ],
  ['Battery and starting', 'battery', 'Tested in ten minutes, replaced in twenty.', specials[1]],
  ['Wipers and lights', 'wiper', 'While you wait. <a href="https://www.marlowstreet.example/appointment">Book it</a>.'],
];

/**
 * A row without a special, like the last one, gets an empty read_more_url and an empty string as
 * its special data. The ids count from 1 in the order of the rows.
 */
export const services: AutoService[] = described.map(([service_name, picture, service_content, special], at) => ({
  id: `${at + 1}`,
  service_data: {
    service_name,
    service_content,
    image_src: `/api/pictures/${picture}.svg`,
    image_title: '',
    image_alt: '',
    display_image_when_collapsed: '1',
    display_image_when_expanded: '0',
    read_more_url: special ? `https://www.marlowstreet.example/services/${picture}` : '',
  },
  service_special_data: special ?? '',
}));
