/*
 * Builds the sample service history: visits recorded by the shop and entries that a member wrote.
 * Both kinds start from the same blank record, which order fills with computed prices and
 * manual_entry with the text as typed. Then sample_entries joins them into one list, giving the
 * latest visits of the first car some extra fields by index. The constants with review and reward
 * dates are set when the module loads, while the visit dates are worked out on each call.
 */
import type { ServiceItemLine, ServiceRecordDetails } from '../../src/service_history/actions.ts';
import type { ReviewItem } from '../../src/content/actions.ts';
import { in_days, iso, slashed } from '../dates.ts';
import { dollars } from '../dollars.ts';
import { jobs, service_tags } from './service-items.ts';

/** A visit, and the vehicle that it belongs to in either form. */
export interface ServiceEntry extends ServiceRecordDetails {
  /**
   * Shop visits fill only this id. A manual entry may leave it empty and name its vehicle by
   * vehicle_profile_id alone, so code that looks for a vehicle's entries has to compare both.
   */
  vehicle_id: string;
  vehicle_profile_id: string;
  /**
   * The date as a Date, next to the formatted strings, so that entries can be compared without
   * parsing text.
   */
  day: Date;
}

/**
 * Gives every required field a value, so the builders below set only what matters to them. The
 * spread is shallow: the day and the empty service_item are shared objects, and both builders
 * replace them instead of changing them.
 */
const blank: ServiceEntry = {
  vehicle_id: '',
  vehicle_profile_id: '',
  day: new Date(0),
  is_manual: '0',
  manual_service_id: '',
  RONumber: '',
  is_show_dollars: '1',
  show_dollars_type: 'all',
  price_total: '',
  fTransactionTotal: '',
  service_date: '',
  dtTransactionDate: '',
  mileage: '',
  nOdometer: '',
  available_unlock_rebate_balance: '0',
  serviced_by_text: '',
  already_added_tag_data: '',
  mode: 'on_file',
  service_item: [],
  fShopSuppliesAmount: '',
  fHazardWasteAmount: '',
  discount_type_name: '',
  fDiscountAmount: '',
  final_other_service_total: '',
  manual_counted_sub_total_ostres: '',
  fTaxAmount: '',
  tag_service_visit_earn_star_status: '1',
  tag_service_visit_earn_star_val: '2',
  show_write_review_btn: true,
  vehicle_checkout_id: '',
  vehicle_checkout_rating: '',
  review_date: '',
  review_type: '',
  review_details: null,
  added_reward_star: '',
  reward_added_date: '',
  checkout_reward_star_count: '',
  unlock_rebate_percentage: '',
  unlocked_rebate_balance: '',
  unlocked_rebate_percentage: '',
  unlocked_rebate_date_display: '',
  manual_service_date: '',
  serviced_by: '',
  shop_name: '',
  city: '',
  state: '',
};

interface Order {
  vehicle_id: string;
  number: number;
  days_ago: number;
  odometer: number;
  lines: [service: string, price: number][];
}

/**
 * The fields in more are spread last and win over computed ones; the sixth visit uses this to set
 * its odometer to '0' and to clear its tags. Prices are not worked out again afterwards, so a
 * discount given there doesn't alter the total.
 */
function order({ vehicle_id, number, days_ago, odometer, lines }: Order, more: Partial<ServiceEntry> = {}) {
  const day = in_days(-days_ago);
  // Inside this callback, dollars is the price from the line and hides the imported formatter of
  // the same name. The same goes for the inner sum.
  const sum = lines.reduce((sum, [, dollars]) => sum + dollars, 0);
  // The tax stays unrounded, and the total is formatted from the unrounded sum. For a single line
  // of 35 the tax is 2.31875 and the total 37.31875 before dollars formats them.
  const tax = sum * 0.06625;
  // Tags are matched by the exact service name and come in the order of service_tags. A service
  // without a tag, such as 'Brake Rotors', is skipped, and a visit with only 'Coolant Exchange'
  // gets an empty array.
  return {
    ...blank,
    vehicle_id,
    day,
    RONumber: String(number),
    dtTransactionDate: slashed(day),
    nOdometer: odometer.toLocaleString('en-US'),
    service_item: lines.map(([service_name, price]) => ({ service_name, service_price: dollars(price) })),
    manual_counted_sub_total_ostres: dollars(sum),
    fTaxAmount: dollars(tax),
    fTransactionTotal: dollars(sum + tax),
    already_added_tag_data: service_tags.filter(({ tag_name }) => lines.some(([service]) => service === tag_name)),
    ...more,
  };
}

const by_words = { diy: 'Self', our_shop: 'Marlow Street Garage' };

/** An entry that a member writes: the lines as they were typed. */
export function manual_entry(
  entry: Pick<ServiceEntry, 'manual_service_id' | 'vehicle_id' | 'vehicle_profile_id' | 'serviced_by'> & {
    day: Date;
    lines: ServiceItemLine[];
    /**
     * Kept as typed; nothing checks it against the sum of the lines.
     */
    total: string;
  } & Partial<ServiceEntry>,
): ServiceEntry {
  // Lines and total are taken out because the record stores them under other names, service_item
  // and price_total; left in fields, they would be spread into the entry as well.
  const { lines, total, ...fields } = entry;
  const { day, serviced_by, shop_name = '' } = fields;
  // The fields of the caller come before the fixed ones, so they can't change is_manual or mode.
  // Another shop is shown by its shop_name, or by nothing if that is missing; 'diy' becomes
  // 'Self', and an empty serviced_by gives an empty text.
  return {
    ...blank,
    ...fields,
    is_manual: '1',
    mode: 'manual',
    show_write_review_btn: '',
    service_date: slashed(day),
    manual_service_date: iso(day),
    service_item: lines,
    price_total: total,
    serviced_by_text: serviced_by === 'other_shop' ? shop_name : serviced_by ? by_words[serviced_by] : '',
  };
}

/**
 * The age of 38 days is written twice, in review_days_ago and in review_date. The second visit
 * refers to this object, and the fourth spreads it into a copy with its own id and source.
 */
const review: ReviewItem = {
  id: '4101',
  rating_point: '4.5',
  full_star_data: '4',
  half_star_data: '5',
  black_star_count: '0',
  star_count_data: '4.5',
  review_days_ago: '38',
  review_title: 'They showed me the old pads',
  category: 'Brakes',
  post_as: 'Dana W.',
  city: 'Maplewood',
  state: 'NJ',
  review_massege: 'Luis put the old brake pads next to the new ones. No guessing, no extras.',
  review_date: slashed(in_days(-38)),
  refer_friend: 'Yes',
  third_party: { name: 'verified_customer', url: '', image_url: '', img_alt: '', img_title: '' },
  review_reply_status: '1',
  review_reply_content: 'Thank you, Dana. Drive safely!',
};

/** Extra fields of the latest visits. */
const specials: Partial<ServiceEntry>[] = [
  {
    available_unlock_rebate_balance: '12.45',
    unlock_rebate_percentage: '5',
    vehicle_checkout_id: '6001',
    vehicle_checkout_rating: 'exceeded',
    checkout_reward_star_count: '5',
    discount_type_name: 'Loyalty Discount',
    fDiscountAmount: '$10.00',
    fShopSuppliesAmount: '$4.80',
    fHazardWasteAmount: '$3.50',
  },
  {
    vehicle_checkout_id: '6002',
    vehicle_checkout_rating: 'met',
    review_type: '1',
    review_date: review.review_date,
    review_details: review,
    show_write_review_btn: '',
    added_reward_star: '25',
    reward_added_date: slashed(in_days(-45)),
    unlocked_rebate_balance: '18.50',
    unlocked_rebate_percentage: '5',
    unlocked_rebate_date_display: slashed(in_days(-38)),
  },
  { is_show_dollars: '0' },
  {
    vehicle_checkout_id: '6004',
    vehicle_checkout_rating: 'below',
    review_type: '1',
    review_date: slashed(in_days(-100)),
    review_details: {
      ...review,
      id: '4102',
      third_party: {
        name: 'Road Report',
        url: 'https://www.roadreport.example/marlow',
        image_url: '',
        img_alt: '',
        img_title: '',
      },
      review_reply_status: '0',
      review_reply_content: '',
    },
  },
  { show_dollars_type: 'total' },
  { nOdometer: '0', already_added_tag_data: '' },
];

/** A long history for the first car on file, a short one for the others, and a few entries of the member's own. */
export function sample_entries(): ServiceEntry[] {
  // Each step back lowers the order number by 1, the odometer by 1,580 and the date by 52 days, so
  // the second visit is 67 days old at 59,532 miles. The odometer stays above zero for 39 visits
  // at most. From the seventh visit on, specials[at] is undefined and order falls back to its
  // empty default.
  const long = Array.from({ length: 38 }, (_visit, at) =>
    order(
      {
        vehicle_id: '88001',
        number: 48_214 - at,
        days_ago: 15 + at * 52,
        odometer: 61_112 - at * 1_580,
        lines: jobs[at % jobs.length]!,
      },
      specials[at],
    ),
  );
  // The list is grouped by vehicle and kind, not sorted by date. The first manual entry fits
  // between two visits of the same car: 58,940 miles at 95 days lies between 59,532 at 67 days and
  // 57,952 at 119.
  return [
    ...long,
    order({ vehicle_id: '88002', number: 47_802, days_ago: 82, odometer: 98_020, lines: jobs[3]! }),
    order({ vehicle_id: '88003', number: 41_150, days_ago: 610, odometer: 143_800, lines: jobs[4]! }),
    order({ vehicle_id: '88004', number: 43_377, days_ago: 425, odometer: 171_300, lines: jobs[2]! }),
    order({ vehicle_id: '88005', number: 46_090, days_ago: 230, odometer: 0, lines: jobs[6]! }),
    manual_entry({
      manual_service_id: '501',
      vehicle_id: '88001',
      vehicle_profile_id: '7001',
      serviced_by: 'other_shop',
      shop_name: 'Route 9 Quick Lube',
      city: 'Freehold',
      state: 'NJ',
      day: in_days(-95),
      mileage: '58,940',
      lines: [{ service_name: 'Wiper Blades', service_price: '$54.99' }],
      total: '$54.99',
    }),
    manual_entry({
      manual_service_id: '502',
      vehicle_id: '88001',
      vehicle_profile_id: '7001',
      serviced_by: 'diy',
      day: in_days(-397),
      lines: [{ service_name: 'Battery', service_price: '$89.00' }],
      total: '$89.00',
    }),
    manual_entry({
      manual_service_id: '503',
      vehicle_id: '',
      vehicle_profile_id: '7003',
      serviced_by: 'our_shop',
      day: in_days(-60),
      mileage: '74,210',
      lines: [{ service_name: 'Wheel Alignment', service_price: '$119.95' }],
      total: '$119.95',
    }),
  ];
}
