/*
 * Makes coupons in the shape that the app's coupon list expects. `coupon` builds each one in
 * layers: common defaults, then fields derived from its number, then its words, then whatever the
 * caller overrides. The exported makers use it for coupons that come from a code or from stars,
 * and `sample_coupons` for a customer's whole list. Numbers must not overlap between these uses,
 * as the id, the activation id and the default promo code all come from the number.
 */
import type { CouponItem } from '../../src/coupons/actions.ts';
import { in_days, slashed } from '../dates.ts';

/**
 * The type leaves out the five fields that `coupon` has to supply, so the compiler reports one
 * that is missing from both places. `date_added` is worked out once, when the module loads, unlike
 * the expiry dates, which are set on each call.
 */
const plain: Omit<CouponItem, 'id' | 'Qty' | 'coupon_title' | 'coupon_name' | 'expire_date'> = {
  voucher_act_id: '',
  status: '0',
  unread: '0',
  coupon_type: '',
  coupon_status: '',
  promo_code: '',
  sub_title: '',
  date_added: slashed(in_days(-20)),
  used_date: '',
  additional_terms: 'One coupon per visit. Not with other offers.',
  coupon_image_src: '',
  coupon_image_url_src: '',
  is_vehicle_voucher_activated_case: false,
  vehicle_year: '',
  vehicle_make: '',
  vehicle_model: '',
  vehicle_trim: '',
  vehicle_make_logo: '',
  vehicle_make_logo_src: '',
  is_tap_to_enroll_membership_case: false,
};

type Words = Pick<CouponItem, 'Qty' | 'coupon_title' | 'coupon_name'>;

/**
 * `days` counts from today to the expiry; a negative number makes a coupon that has run out. An
 * empty `picture` means no image.
 */
function coupon(id: number, days: number, picture: string, words: Words, more: Partial<CouponItem> = {}): CouponItem {
  // An empty name stays an empty string instead of becoming a path without a file name.
  const image = picture && `/api/pictures/${picture}.svg`;
  // The order of the spreads matters: `more` has the last word. Coupon 9006 would get the code
  // "MSG9006", but its `promo_code: ''` removes it.
  return {
    ...plain,
    id: String(id),
    voucher_act_id: `act-${id}`,
    promo_code: `MSG${id}`,
    expire_date: slashed(in_days(days)),
    coupon_image_src: image,
    coupon_image_url_src: image,
    ...words,
    ...more,
  };
}

/**
 * Exported as a string, as ids are in a coupon, and turned back into a number where the coupon is
 * built.
 */
export const vehicle_coupon_id = '9500';

/** The coupon of a code for one vehicle. */
export function vehicle_coupon(
  vehicle: Pick<CouponItem, 'vehicle_year' | 'vehicle_make' | 'vehicle_model' | 'vehicle_trim'>,
): CouponItem {
  const words = { Qty: 'Free', coupon_title: 'Oil change', coupon_name: 'Vehicle Voucher' };
  // `as const` keeps '1' and true as literal types, so that the object fits the coupon's narrower
  // fields.
  const more = { unread: '1', is_vehicle_voucher_activated_case: true, ...vehicle } as const;
  return coupon(Number(vehicle_coupon_id), 180, '', words, more);
}

/** The coupon of a code for any vehicle. */
export function promo_coupon(promo_code: string): CouponItem {
  // The code that was entered replaces the derived "MSG9600".
  const words = { Qty: '$10', coupon_title: 'Off any repair', coupon_name: 'Promotion' };
  return coupon(9600, 60, '', words, { unread: '1', promo_code });
}

/** The coupon that a member gets for their stars. `count` numbers it, as they can earn several. */
export function reward_coupon(count: number): CouponItem {
  const words = { Qty: '$50 Off', coupon_title: 'Any Repair', coupon_name: 'Reward Coupon' };
  // A count of 1 gives id "9701" and code "MSG9701". The date is set to today, as the default
  // would put it 20 days back.
  return coupon(9700 + count, 180, '', words, { unread: '1', date_added: slashed(in_days(0)) });
}

/** The services of all other coupons. */
const services = [
  'Cabin air filter',
  'Engine air filter',
  'Wheel alignment',
  'Coolant exchange',
  'Brake fluid exchange',
  'Transmission service',
  'Headlight restoration',
  'Spark plugs',
  'Air conditioning check',
  'Battery test',
  'Tire balancing',
  'Flat tire repair',
  'Serpentine belt',
  'Fuel system cleaning',
  'Interior detailing',
  'Power steering service',
  'Seasonal tire change',
];

/** The coupons of a regular customer. */
export function sample_coupons(): CouponItem[] {
  // The 17 services become coupons 9101 to 9117, which run out one day after another, 140 to 156
  // days from now. With the seven written out by hand that makes 24. The last one was used 40 days
  // ago, ten days before it ran out.
  return [
    coupon(
      9001,
      40,
      'disc',
      { Qty: '$25 Off', coupon_title: 'Any brake service over $200', coupon_name: 'Winter Brake Coupon' },
      { unread: '1', sub_title: 'Pads, rotors or fluid' },
    ),
    coupon(
      9002,
      9,
      'tyre',
      { Qty: 'Free', coupon_title: 'Tire rotation with your next oil change', coupon_name: 'Holiday Thank-You' },
      { unread: '1' },
    ),
    coupon(
      9003,
      83,
      '',
      { Qty: '$40 Off', coupon_title: '60,000-mile service', coupon_name: 'Vehicle Voucher' },
      {
        is_vehicle_voucher_activated_case: true,
        vehicle_year: '2019',
        vehicle_make: 'Subaru',
        vehicle_model: 'Outback',
        vehicle_trim: '2.5i Premium',
      },
    ),
    coupon(
      9004,
      68,
      'battery',
      { Qty: '15% Off', coupon_title: 'New battery, fitted and tested', coupon_name: 'Cold Start Special' },
      { unread: '1' },
    ),
    coupon(9005, 24, 'wiper', {
      Qty: 'Free',
      coupon_title: 'Pair of winter wiper blades',
      coupon_name: 'Winter Check Gift',
    }),
    coupon(
      9006,
      129,
      'oil',
      { Qty: '$10 Off', coupon_title: 'Full synthetic oil change', coupon_name: 'Member Coupon' },
      { promo_code: '' },
    ),
    ...services.map((coupon_title, at) =>
      coupon(9101 + at, 140 + at, '', { Qty: '$5 Off', coupon_title, coupon_name: 'Thank-You Coupon' }),
    ),
    coupon(
      9007,
      -30,
      'oil',
      { Qty: '$15 Off', coupon_title: 'Any service', coupon_name: 'Birthday Coupon' },
      { status: '1', coupon_status: 'used', used_date: slashed(in_days(-40)) },
    ),
  ];
}
