/*
 * Supplies the contents of the app's dialogs: legal texts, payment methods, social networks,
 * opening hours, drop-off places and memberships. Nearly everything is fixed data from this module
 * or the samples, reshaped for the reply. The hours depend on the current day, and hours builds
 * them for the shop and for the drop-off places alike; the membership comes from the shop details
 * of the location.
 */
import type { ServiceHours, ServiceHoursDay } from '../../src/dialogs/actions.ts';
import { refuse, type Replies, success } from '../contract.ts';
import { sample_coupons } from '../samples/coupons.ts';
import { drop_off_locations } from '../samples/drop-off-locations.ts';
import { privacy_data, subscription_terms } from '../samples/legal-texts.ts';
import { birthday_perk, membership_perks } from '../samples/members.ts';

/**
 * Sunday has to come first, because the positions are compared with getDay, where Sunday is 0.
 */
const weekdays = ['Sunday', 'Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday'];

/** The hours of a week, from one text for each day; "" for a closed day. */
function hours(opening: readonly string[]): ServiceHours {
  const today = new Date().getDay();
  // Only the day's text decides, not the time: "" counts as closed, any other text as open.
  const is_open = !!opening[today];
  // The two flags for now can be true on today's row only. On a Sunday with shop_hours, row 0
  // reads "Closed" with is_close_now true, and the six other rows have both flags false.
  const service_hours_data = weekdays.map((day_name, day): ServiceHoursDay => {
    const is_today = day === today;
    return {
      day_name,
      status: opening[day] || 'Closed',
      is_today,
      is_open_now: is_today && is_open,
      is_close_now: is_today && !is_open,
    };
  });
  return {
    service_hours_data,
    shop_status: is_open
      ? `Open today, ${opening[today] ?? ''}`
      : 'Closed today. Leave your key in the box by the door.',
    holiday_status: '',
    shop_n_holiday_status: { shop_open_close_status: is_open ? 'open' : 'close' },
  };
}

const workday = '7:30 AM – 5:30 PM';
const shop_hours = ['', workday, workday, workday, workday, workday, '8 AM – Noon'];
/**
 * The keys are ids of drop-off places, and each list starts with Sunday like shop_hours. Place 71
 * is closed on both days of the weekend; 72 has no closed day.
 */
const drop_off_hours: Record<string, string[]> = {
  71: ['', ...Array<string>(5).fill('6 – 9 AM'), ''],
  72: Array<string>(7).fill('Around the clock'),
};

/**
 * The lowercase name becomes both the web address and the icon class, so a network whose address
 * differs from its name doesn't fit in here.
 */
const networks = ['Facebook', 'Instagram', 'YouTube', 'Google'];
/**
 * The keys are the file names of the pictures, and their order is the order in the dialog.
 */
const cards = {
  visa: 'Visa',
  mastercard: 'Mastercard',
  amex: 'American Express',
  discover: 'Discover',
  'apple-pay': 'Apple Pay',
  'google-pay': 'Google Pay',
};

const plan_terms = {
  terms_list: ['For one car.', 'Runs a year from the day you join.', 'The perks can’t be handed on.'],
  additional_terms: 'Show your member barcode when you pay.',
};
/**
 * Built once when the module loads, so all membership replies share these two coupons.
 */
const assigned_coupon_list_data = sample_coupons()
  .slice(0, 2)
  .map((coupon) => ({
    coupon_id: coupon.id,
    coupon_image_src: coupon.coupon_image_url_src,
    coupon_qty: coupon.Qty,
    coupon_count: '2',
    coupon_title: coupon.coupon_title,
  }));

export const dialogs = {
  get_privacy_n_terms_of_use: () => success({ data: { privacy_data, subscription_terms } }),
  get_payment_accepted: () =>
    success({
      autopayment: Object.entries(cards).map(([picture, payment_name]) => ({
        payment_name,
        image_url: `/api/pictures/${picture}.svg`,
      })),
    }),
  get_followus: () =>
    success({
      follow_us_data: networks.map((name) => ({
        name,
        url: `https://www.${name.toLowerCase()}.com/`,
        fontawesome_class: name.toLowerCase(),
        custom_icon_image: '',
      })),
    }),
  get_servicehours_details: () => success(hours(shop_hours)),
  get_drop_off_location_details({ drop_off_location_id: id }) {
    const place = drop_off_locations.find((row) => row.drop_off_location_id === id);
    const opening = drop_off_hours[id];
    // A place needs both a row in the samples and an entry in drop_off_hours; with only one of
    // them it counts as gone.
    if (!place || !opening) return refuse('Sorry! We don’t take keys there any more.');
    return success({ drop_off_location_data: { ...place, ...hours(opening) } });
  },
  send_call_text_request: ({ call_text_request_option_type: type }) =>
    success({}, type === 'call_me_back' ? 'Thank you! We call you back soon.' : 'Thank you! We text you back soon.'),
  send_shop_address: () => success({}, 'Our address is on its way to your phone.'),
  get_single_membership_data({ membership_id }, { world, location_id }) {
    const plan = world.shop.details(location_id).shop_info?.membership_module_data;
    // A location without a membership has no plan, so it ends in this refusal as well, just like
    // an outdated id.
    if (plan?.membership_id !== membership_id) return refuse('Sorry! This membership has ended.');
    // The fixed terms are spread after the plan and replace its fields of the same name.
    return success({
      single_membership_data: {
        ...plan,
        ...plan_terms,
        membership_perks_data: [...membership_perks, birthday_perk],
        assigned_coupon_list_data,
      },
    });
  },
} satisfies Replies;
