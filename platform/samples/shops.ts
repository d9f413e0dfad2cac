/*
 * Describes sample shops, one for each setup under test: a list of locations and a function that
 * returns the app data for one of them. The base data comes from shop_info, wrapped by details;
 * details_of puts the chosen location into it, and the other setups override single fields.
 * Locations are built once and shared between the setups, while details are made anew on each
 * call, so their dates and years follow the current day. The satisfies clause checks each setup
 * against Shop and still keeps the exact keys for callers.
 */
import type { LocationList } from '../../src/core/server/actions.ts';
import type { AppData, ShopInfo, ShopLocation } from '../../src/core/server/records.ts';
import { in_days, iso, written } from '../dates.ts';
import { drop_off_locations } from './drop-off-locations.ts';
import { request_tags } from './request-tags.ts';

export interface Shop {
  /**
   * The locations to choose from. The first of them also supplies first_location_id.
   */
  locations: LocationList;
  /**
   * Takes a location_id, yet a setup with a single location may use a function that ignores it, as
   * details does.
   */
  details: (location_id: string) => AppData;
  /** Where customers can wait; the usual places by default. */
  places_to_wait?: readonly string[];
}

/**
 * Expects the bare file name, without folder or ending: 'logo' gives '/api/pictures/logo.svg'.
 */
const picture = (name: string): string => `/api/pictures/${name}.svg`;

/**
 * The four strings are easy to mix up, since the compiler can't tell them apart. City also ends
 * the shop name, and the state is the same for all locations.
 */
function location(location_id: string, city: string, address: string, zip: string): ShopLocation {
  return {
    location_id,
    shop_name: `Marlow Street Garage ${city}`,
    address,
    city,
    state: 'NJ',
    zip,
    guest_home_banner_data: { guest_home_image: picture('shop-front') },
  };
}

/**
 * Several setups hold this same object, so a change made to it in one of them would show in the
 * others. Copy it first, as list_of does not.
 */
const maplewood = location('11', 'Maplewood', '218 Marlow Street', '07040');
const south_orange = location('12', 'South Orange', '40 Valley Street', '07079');

/**
 * The flag is passed in and not derived from the number of locations, because a chain may list
 * only one: one_of_a_chain has is_multi_location true with a count of '1'.
 */
function list_of(is_multi_location: boolean, locations: ShopLocation[]): LocationList {
  // An empty list is allowed and gives the count '0' and an empty first_location_id.
  return {
    is_multi_location,
    location_count: String(locations.length),
    first_location_id: locations[0]?.location_id ?? '',
    location_list_data_array: locations,
    shop_basic_info: {
      logo: picture('logo'),
      logo_b: picture('logo'),
      dark_mode_logo: picture('logo-dark'),
      shop_name: 'Marlow Street Garage',
      logo_for_mobileapp_location_list_page: 'a',
    },
  };
}

/** The shop takes no older vehicles. */
const oldest_served = 1996;

/** From next year's models down. */
function model_years(oldest = 0) {
  // One year ahead, because models of the next year are already on sale before it begins.
  const newest = in_days(0).getFullYear() + 1;
  // Makes 40 rows, newest first. If this year is 2030, they run from 2031 down to 1992, and an
  // oldest of 1996 disables the last four; 1996 itself stays open. With the default of 0 no row is
  // disabled. Years below the limit remain in the list with is_disable set, so a form can show
  // them without offering them.
  return Array.from({ length: 40 }, (_year, age) => String(newest - age)).map((year) => ({
    value: year,
    display: year,
    is_disable: Number(year) < oldest,
  }));
}

/**
 * The full app data of the main shop, from which the setups below depart. The limit oldest_served
 * feeds the restricted year list, the form year and the notice, so the three agree;
 * vehicle_year_list_array_new has no limit. The refund policy is URI-encoded and has to be decoded
 * before it is shown. Membership id, title and fees repeat those in memberships.ts and should
 * change together with them.
 */
function shop_info(): ShopInfo {
  // Three days ahead of the current day, so the notice about the holiday never goes out of date.
  const holiday = written(in_days(3));
  // Of the values worked out here, the card years run from this year through the eleventh after
  // it, as strings, while end_year_for_reminder is a number. The renewal date and the expiry text
  // of the membership both lie 365 days ahead. Spreading request_tags brings in the symptoms and
  // service tags.
  return {
    shop_name: 'Marlow Street Garage',
    phone: '(973) 555-0142',
    address: '218 Marlow Street',
    city: 'Maplewood',
    state: 'NJ',
    zip: '07040',
    shop_address: '218 Marlow Street, Maplewood, NJ 07040',
    latitude: '40.7312',
    longitude: '-74.2735',
    http_protocol: 'https',
    landing_page: 'www.marlowstreet.example',
    domain: 'www.marlowstreet.example',
    country_code: 'US',
    primary_staff_first_last_name: 'Luis Moreno',
    primary_staff_title: 'Service Advisor',
    primary_staff_image_path: picture('luis'),
    shop_n_holiday_status: {
      shop_status: 'Open now. We close at 5:30 PM today.',
      holiday_status: `Closed on ${holiday}`,
      shop_open_close_status: 'open',
    },
    service_hour_one_line: 'Mon – Fri 7:30 AM – 5:30 PM, Sat 8 AM – Noon',
    corporate_vcard_url: 'https://www.marlowstreet.example/marlow.vcf',
    android_app_url: 'https://play.google.com/store',
    iphone_app_url: 'https://apps.apple.com/',
    firefox_settings_url: 'https://www.marlowstreet.example/help/alerts-in-firefox',
    chrome_settings_url: 'https://www.marlowstreet.example/help/alerts-in-chrome',
    safari_settings_url: 'https://www.marlowstreet.example/help/alerts-in-safari',

    logo_src: picture('logo'),
    logo_b_src: picture('logo'),
    dark_mode_logo_src: picture('logo-dark'),
    logo_for_mobileapp_loading_page: 'a',
    logo_for_mobileapp_header: 'a',
    logo_for_mobileapp_sidebar: 'a',
    logo_for_mobileapp_print_page: 'a',
    logo_for_mobileapp_guest_member_home_page: 'a',
    logo_for_mobileapp_tour_step: 'a',

    android_app_status: 'connected',
    iphone_app_status: 'connected',
    sms_long_code: '9735550142',
    billing_package_datasync_status: '1',
    is_payment_integration_done: true,
    stripe_key: 'pk_test_sample',
    is_invoices_enable: true,
    is_apple_google_pay_on: true,
    is_buy_now_pay_later_on: true,
    is_klarna_on: true,
    is_affirm_on: true,
    payment_integration_error_msg: 'Sorry! We can’t take payments in the app yet.',
    sales_refund_policy: encodeURIComponent(
      '<p>Parts that were not fitted can be returned within 30 days.</p><p>Work is refunded when we did it wrong.</p>',
    ),
    year_list_for_card_entry: Array.from({ length: 12 }, (_year, from_now) =>
      String(in_days(0).getFullYear() + from_now),
    ),
    is_drop_off_locations_available: false,
    ...request_tags,
    is_show_rebate_menu: true,
    is_show_membership_menu: true,
    is_show_referral_menu: true,
    is_show_activate_code_menu: true,
    show_scan_checkout_button: true,
    is_vehicle_api_integration_done: true,
    is_oem_template_on: true,
    is_recall_template_on: true,
    vehicle_year_list_array_new: model_years(),
    vehicle_year_list: model_years(oldest_served),
    year_res_forms_status: '1',
    year_res_forms_year: String(oldest_served),
    v_yearmake_disable_notice_msg_forms_page: `We service vehicles from ${oldest_served} on.`,
    end_year_for_reminder: in_days(0).getFullYear() + 5,
    datasyncsettings: {
      subsc_signup_special_email: '1',
      subsc_signup_special_sms: '1',
      subsc_signup_carcaretips_email: '1',
      subsc_signup_enewsletter_email: '0',
      subsc_signup_reward_email: '1',
      subsc_signup_reward_sms: '0',
      subsc_signup_service_email: '1',
      subsc_signup_service_sms: '1',
      subsc_signup_appt_email: '1',
      subsc_signup_appt_sms: '1',
    },
    is_show_social_login_options: true,
    is_google_social_login: true,
    is_facebook_social_login: true,
    is_apple_social_login: true,

    signup_coupon_data: {
      status: '1',
      header: 'Sign up',
      title: 'off your first visit',
      one_line_title: '$25 off your first visit',
      description: 'For new customers, on any service over $100.',
      coupon_amt: '$25',
      module_image: picture('battery'),
      terms_list: ['One coupon per new customer.', 'On services over $100.', 'Not with other offers.'],
      additional_terms: 'Show the coupon in the app when you drop off your car.',
    },
    birthday_coupon_data: {
      status: '1',
      header: 'Birthday club',
      title: 'on your birthday',
      description: 'A small gift, good for the whole month.',
      coupon_amt: '$15',
      module_image: picture('oil'),
      terms_list: ['Good in the month of your birthday.', 'One per member and year.'],
      additional_terms: '',
    },
    smstext_coupon_data: {
      status: '1',
      header: 'Text club',
      title: 'Text club',
      sub_title: 'Chat with us and hear of offers first',
      description: 'About two messages a month.',
      module_image: '',
    },
    reward_coupon_data: {
      status: '1',
      header: 'Rewards',
      title: 'off any repair',
      coupon_amt: '$50',
      description: 'Stars turn into money off your next repair.',
      module_image: picture('disc'),
      terms_list: ['A star for every $10 that you spend.', '50 stars make a $50 coupon.'],
      tour_step_header: 'Every visit counts',
      tour_step_title: 'A star for every $10',
      tour_step_sub_title: '50 stars take $50 off any repair.',
      enrollment: '10',
      active_enrollment: '1',
      stars: '50',
    },
    referral_reward_coupon: {
      status: '1',
      header: 'Refer friends',
      title: 'for you, $20 for a friend',
      coupon_amt: '$20',
      description: 'Send a friend our way. When they come in for the first time, you both save.',
      module_image: '',
      terms_list: ['For friends who are new to the shop.'],
      additional_terms: '',
    },
    facebook_coupon_data: { status: '0' },
    review_coupon_data: {
      status: '1',
      header: 'Reviews',
      title: 'for your honest opinion',
      one_line_title: '10 stars for a review',
      coupon_amt: '10 stars',
      description: 'Tell others how your last visit went.',
      terms_list: ['One reward per visit.'],
      additional_terms: '',
    },
    rebate_module_data: {
      status: '1',
      header: 'Rebate',
      title: '5% back each visit',
      sub_title: 'Yours to spend on the next visit.',
      module_image: picture('oil'),
      terms_list: ['5% of labor and parts.', 'Use it within a year.'],
      additional_terms: '',
      tour_step_header: 'Money back from us',
      tour_step_title: '5% back each visit',
      tour_step_sub_title: 'Yours to spend on the next visit.',
      rebate_promocode: 'REBATE5',
      question_how_would_you_rate_our_service_on_this_visit_status: '1',
      question_how_would_you_rate_our_service_on_this_visit_required: '1',
      question_likely_to_refer_a_friend_status: '1',
      question_comments_status: '1',
    },
    membership_module_data: {
      status: '1',
      header: 'Membership',
      title: '$89 for the year',
      sub_title: 'Oil changes, rotations and a loaner car.',
      module_image: picture('car'),
      tour_step_header: 'Take care of your car for one price',
      tour_step_title: 'One fee a year.',
      tour_step_sub_title: 'Two oil changes, free tire rotations and a loaner car when a job takes longer than a day.',
      membership_id: '31',
      membership_title: 'Marlow Care',
      membership_annual_fee_title: '$89 for the year',
      annual_fee: '89.00',
      auto_renewal: '1',
      auto_renewal_annual_fee: '79.00',
      save_amount_when_auto_renewal: '10.00',
      auto_renewal_date: iso(in_days(365)),
      membership_expire_date_display: written(in_days(365)),
      is_coupons_assigned: true,
    },

    tour_steps_list: [
      {
        tour_step_type: 'welcome',
        fa_class: 'wrench',
        header: 'Your car, in your pocket',
        title: 'Every visit, every part',
        sub_title: 'See what we did and why, with the photos from the lift.',
        image: picture('car'),
      },
      {
        tour_step_type: 'rewards',
        fa_class: 'star',
        header: 'Stars for every visit',
        title: '50 stars take $50 off',
        sub_title: 'They count up by themselves. You only have to come back.',
        image: picture('disc'),
      },
    ],
    dont_show_tour_slides: '31536000000',
    dont_remind_tour_slides: '604800000',
    service_hour_title: 'Service Hours',
    appointment_button_title: 'Schedule Appointment',
    h1_title: 'Auto repair in Maplewood since 1987',
    h1_title_publish_for_app: '1',
    slogan: 'We show you the part before we replace it.',
    slogan_publish_for_app: '1',
    shopsite_app_msg_fade_time: '4000',
    home_page_new_module_card_list: [
      {
        type: 'custom',
        top_title: 'Winter check',
        image: picture('winter-check'),
        bold_title: 'Four checks before the first frost',
        link_text: 'Book your winter check',
        link_url: 'request_appointment',
        is_custom_url: '0',
      },
      { type: 'enrollment_prompt_slider' },
      { type: 'photo_exclusive_offer' },
      {
        type: 'custom',
        top_title: 'Our shop',
        image: picture('shop-front'),
        bold_title: 'Drop your keys by 8, drive home by 5',
        link_text: 'How a visit works',
        link_url: 'https://www.marlowstreet.example/visit',
        is_custom_url: '1',
      },
    ],
  };
}

/**
 * Needs no location_id, which suits the setups with one location: whatever id is asked for, the
 * answer is the main shop.
 */
function details(): AppData {
  return { shop_info: shop_info(), css_info: '', print_css: 'body{font-family:sans-serif}' };
}

/**
 * Replaces the name, street address, city and zip by those of the chosen location. Other fields,
 * such as the phone number and the opening hours, are common to both.
 */
function details_of(location_id: string): AppData {
  // Only ids '11' and '12' are known. For another id, find returns undefined and the destructuring
  // throws a TypeError. The search covers both locations, even for a setup that lists just one.
  const { shop_name, address, city, zip } = [maplewood, south_orange].find((row) => row.location_id === location_id)!;
  // Splits off shop_info so that it can be rebuilt; styles keeps the remaining fields, css_info
  // and print_css.
  const { shop_info, ...styles } = details();
  // The location's values come after the spread, or the main shop's would replace them.
  return { ...styles, shop_info: { ...shop_info, shop_name, address, city, zip } };
}

/** One shop for each setup that the app has to handle. */
export const shops = {
  one: { locations: list_of(false, [maplewood]), details },
  several: { locations: list_of(true, [maplewood, south_orange]), details: details_of },
  one_of_a_chain: { locations: list_of(true, [maplewood]), details: details_of },
  not_connected: {
    locations: list_of(false, [maplewood]),
    // The spread is shallow, so shop_info has to be given whole: an object with only the changed
    // status would drop all its other fields. The same pattern is used in the setups below.
    details: () => ({ ...details(), shop_info: { ...shop_info(), iphone_app_status: 'pending' } }),
  },
  drop_off: {
    locations: list_of(false, [maplewood]),
    // The flag and the list go together: the base data has the flag off and no list.
    details: () => ({
      ...details(),
      shop_info: {
        ...shop_info(),
        is_drop_off_locations_available: true,
        drop_off_location_list: drop_off_locations,
      },
    }),
  },
  without_car_data: {
    locations: list_of(false, [maplewood]),
    // Turns off only the flag; the year lists from the base data are still there.
    details: () => ({ ...details(), shop_info: { ...shop_info(), is_vehicle_api_integration_done: false } }),
  },
  without_choices: {
    locations: list_of(false, [maplewood]),
    // Empties both lists that request_tags supplied. The empty places_to_wait beside it is
    // deliberate too: leaving it out would mean the usual places, not none.
    details: () => ({ ...details(), shop_info: { ...shop_info(), symptoms_list: [], service_tag_list: [] } }),
    places_to_wait: [],
  },
} satisfies Record<string, Shop>;
