/*
 * Creates the member accounts that the platform starts with, each chosen to show a different state
 * of the app. They all grow from one blank subscriber record: `newcomer` wraps it in an account,
 * `customer` adds a shop record and a card, and single members override what sets them apart. The
 * most complete member is put together directly from the blank record instead. Accounts are built
 * by functions, so each call gives new objects with dates counted from that moment. Many fields
 * repeat a fact held elsewhere, as text or as a number, and have to be changed together.
 */
import type { CustomerData, SubscriberData } from '../../src/core/server/records.ts';
import { in_days, slashed, written } from '../dates.ts';
import { cards_of_dana } from './cards.ts';
import { membership } from './memberships.ts';

/** An account and its member's record. Other files store more about a member with `state_of`. */
export interface Member {
  email: string;
  /**
   * Empty for the member who came through a social sign-in.
   */
  password: string;
  subscriber: SubscriberData;
  /**
   * The shop's own record of the person, or null if none is connected. When it is set, its
   * `lCandidateExtID` equals the subscriber's `customer_id`.
   */
  customer: CustomerData | null;
  /**
   * A number here, while the subscriber's home page cards repeat it as text.
   */
  reward_stars: number;
  /**
   * Dollars as text, such as "18.50", or "0" for none.
   */
  rebate: string;
  locked_rebate: string;
  /**
   * A stored count that isn't derived from the invoices, so the two have to be kept in step by
   * hand.
   */
  open_invoices: number;
  /** The platform refuses to sign this member in. */
  blocked?: boolean;
}

/** An account that has just been opened: nothing joined, nothing earned. */
function new_subscriber(id: string, first_name: string, last_name: string, email: string): SubscriberData {
  // Flags come in two forms, the strings "0" and "1" and real booleans. They can't be swapped: the
  // string "0" counts as true in a plain condition. Whatever is set here reaches every member,
  // unless a later spread replaces it. The list of home page cards is replaced as a whole, never
  // merged.
  return {
    id,
    first_name,
    last_name,
    name: `${first_name} ${last_name}`,
    email,
    cell_phone: '',
    cell_phone_status: '',
    verify_cell_phone: '',
    profile_cell_status: '',
    opt_in_date: '',
    profile_img: '',
    birthday: '',
    birth_month: '',
    birth_day: '',
    birth_date_display: '',
    registerdate: slashed(in_days(-3)),
    updatedate: '',
    location_id: '0',
    customer_id: '',
    push_value: '0',
    facebook_user_id: '',
    google_user_id: '',
    apple_user_id: '',
    chat_id: '',
    chat_alert: '',
    chat_join_staff_list: [],
    chat_will_join_staff_list: [],
    specials: '1',
    specials_sms: '0',
    appt_reminders: '1',
    appt_reminders_sms: '0',
    reward_alert: 'email',
    reward_alert_sms: '0',
    service_alert: 'email',
    service_alert_sms: '0',
    car_care_tips: '',
    enewsletter: '',
    reward_earn_status: '1',
    enrolled_for_reward: false,
    is_rebate_program_enrolled: false,
    rebate_program_status: '1',
    rebate_earn_status: '1',
    is_show_rebate_menu: true,
    is_membership_program_active: true,
    is_membership_program_enrolled: false,
    is_user_have_active_membership: false,
    subscriber_active_membership_data: null,
    active_membership_auto_renew_status: '0',
    auto_renew_event_status: '',
    is_last10_day_expire_case: false,
    last_10days_expire_msg: '',
    home_page_membership_perks_data: '',
    home_page_new_module_card_list: [
      {
        type: 'custom',
        top_title: 'Winter check',
        image: '/api/pictures/winter-check.svg',
        bold_title: 'Four checks before the first frost',
        link_text: 'Book your winter check',
        link_url: 'request_appointment',
        is_custom_url: '0',
      },
      { type: 'enrollment_prompt_slider' },
      { type: 'activate_promo_code', title: 'Have a promo code?' },
      { type: 'photo_exclusive_offer' },
    ],
    is_custom_membership_module_available: false,
    is_custom_rebate_module_available: false,
    is_active_member_signup_coupon_available: false,
    member_signup_coupon_data: null,
    primary_card_data: null,
    referral_reward_status: '1',
    is_code_assigned: '0',
    assigned_voucher_code_data: null,
    is_standalone_vehicle_profile_available: false,
    is_EMISSIONS_REMINDER_TEMPLATE_on: true,
    is_REGISTRATION_REMINDER_TEMPLATE_on: true,
    total_account_profile_star_count: '15',
    add_vehicle_profile_earn_star_status: '1',
    add_vehicle_profile_earn_star_val: '25',
    add_payment_method_earn_star_status: '1',
    add_payment_method_earn_star_val: '10',
    request_referral_codes_earn_star_status: '1',
    request_referral_codes_earn_star_val: '5',
    enroll_in_rebate_program_earn_star_status: '1',
    enroll_in_rebate_program_earn_star_val: '5',
    enroll_in_membership_program_earn_star_status: '1',
    enroll_in_membership_program_earn_star_val: '20',
    join_text_club_earn_star_status: '1',
    join_text_club_earn_star_val: '5',
  };
}

/** A regular of the shop, with everything that the app can show. */
function dana(): Member {
  // Kept in a variable because the membership and the text of the rebate card must name the same
  // day.
  const renewal = in_days(99);
  // Kept apart from the result because its email, its id and its first home page card are used
  // again below.
  const base = new_subscriber('501', 'Dana', 'Whitlock', 'dana@example.com');
  // Several values here depend on one another. Her 36 stars out of a target of 50 make the 72
  // percent and the 14 still needed on the reward card. The rebate of 18.50 appears again on the
  // rebate card, whose `ronumber` is the number of her brake invoice and whose filter joins the
  // VIN of her car to its record id, 88001. The coupon said to expire in 9 days is the one for the
  // tire rotation.
  return {
    email: base.email,
    password: 'garage',
    reward_stars: 36,
    rebate: '18.50',
    locked_rebate: '0',
    open_invoices: 2,
    customer: {
      strCandidateFullName: 'WHITLOCK, DANA',
      lCandidateExtID: '20417',
      added_date: slashed(in_days(-1400)),
      updated_date: slashed(in_days(-40)),
      dtTransactionDate: slashed(in_days(-40)),
    },
    subscriber: {
      ...base,
      cell_phone: '973-555-0188',
      cell_phone_status: 'VERIFIED',
      verify_cell_phone: '973-555-0188',
      profile_cell_status: 'verify',
      opt_in_date: slashed(in_days(-900)),
      profile_img: '/api/pictures/dana.svg',
      birthday: '04-12',
      birth_month: '04',
      birth_day: '12',
      birth_date_display: 'April 12th',
      registerdate: slashed(in_days(-900)),
      updatedate: slashed(in_days(-40)),
      customer_id: '20417',
      enewsletter: 'email',
      google_user_id: 'g-20417',
      apple_user_id: 'a-20417',
      push_value: '1',
      chat_id: 'chat-501',
      chat_alert: 'both',
      chat_join_staff_list: [{ staff_avatar: '/api/pictures/luis.svg' }],
      enrolled_for_reward: true,
      is_rebate_program_enrolled: true,
      is_custom_rebate_module_available: true,
      is_membership_program_enrolled: true,
      is_user_have_active_membership: true,
      active_membership_auto_renew_status: '1',
      is_code_assigned: '1',
      assigned_voucher_code_data: { id: '7101' },
      total_account_profile_star_count: '5',
      checkout_vehicle_earn_star_status: '1',
      checkout_vehicle_earn_star_val: '5',
      share_referral_codes_earn_star_status: '1',
      share_referral_codes_earn_star_val: '10',
      enroll_in_rebate_program_earn_star_status: '0',
      enroll_in_membership_program_earn_star_status: '0',
      join_text_club_earn_star_status: '0',
      primary_card_data: cards_of_dana()[0]!,
      subscriber_active_membership_data: membership(base.id, renewal, cards_of_dana()[0]!),
      home_page_membership_perks_data: membership_perks,
      home_page_new_module_card_list: [
        {
          type: 'reward',
          rewardbalance: '36',
          reward_completed_process_perc: '72',
          reward_target_stars: '50',
          needed_star_for_next_reward: '14',
          link_text: 'See your rewards',
        },
        {
          type: 'unused_coupons',
          title_first_part: '$75 off',
          title_second_part: 'in unused coupons',
          don_miss_text: 'Don’t miss out, Dana',
          coupon_expire_text: `The first one expires ${written(in_days(9))}`,
        },
        base.home_page_new_module_card_list[0]!,
        {
          type: 'rebate',
          title_first_part: '$18.50',
          title_second_part: 'back on your brakes',
          click_here_text: 'See the visit that earned it',
          coupon_expire_text: `Use it by ${written(renewal)}`,
          ronumber: '48213',
          vehicle_filter: '4S4BSAFC8K3312087:88001',
        },
        { type: 'activate_promo_code', title: 'Have a promo code?' },
        { type: 'photo_exclusive_offer' },
      ],
    },
  };
}

/**
 * Fills in what all perks share; only the type, the icon and the two texts differ.
 */
function perk(type: string, icon: string, title: string, desc: string) {
  // `as const` stops TypeScript from widening the status to any string. The spots for a network
  // name and a password stay empty.
  return {
    type,
    membership_id: '31',
    status: '1' as const,
    icon,
    title,
    desc,
    company_name: 'Marlow Street Garage',
    phone: '973-555-0142',
    url: 'https://www.marlowstreet.example/care',
    instruction: 'Tell us at the counter that you are a member.',
    network_name: '',
    password: '',
  };
}

/**
 * A constant that `dana` reads when she is built. It is set further down the module than that
 * function, so building her while the module is still loading, above this line, would throw an
 * error.
 */
export const membership_perks = [
  perk('oil', 'drop', 'Two oil changes a year', 'Full synthetic, up to 6 quarts'),
  perk('tires', 'tire', 'Free tire rotation', 'With every oil change'),
  perk('loaner', 'key', 'Loaner car', 'For any job that takes longer than a day'),
];
/** Its icon needs the icon font, which the home page does without. */
export const birthday_perk = perk('birthday', 'fa fa-birthday-cake', 'Birthday wash', 'Inside and out, on us');

/**
 * An account with no shop record, stars, rebate or invoices. Without an email, the address comes
 * from the first name in lower case, so two members with the same first name need one given
 * explicitly.
 */
export function newcomer(
  id: string,
  first_name: string,
  last_name: string,
  email = `${first_name.toLowerCase()}@example.com`,
): Member {
  // Adds the stars for a first appointment on top of the blank record. The regular is built
  // without this function, so her record lacks these two fields.
  const subscriber: SubscriberData = {
    ...new_subscriber(id, first_name, last_name, email),
    schedule_appointment_earn_star_status: '1',
    schedule_appointment_earn_star_val: '5',
  };
  // The email is read back from the subscriber, so that the account and the record can't differ.
  return {
    email: subscriber.email,
    password: 'garage',
    subscriber,
    customer: null,
    reward_stars: 0,
    rebate: '0',
    locked_rebate: '0',
    open_invoices: 0,
  };
}

/** A member with a record at the shop and with cards on file. */
function customer(id: string, first_name: string, last_name: string, more: Partial<SubscriberData>): Member {
  // Starts from a newcomer and replaces only the subscriber and the shop record, so stars, rebate
  // and open invoices stay at zero.
  const member = newcomer(id, first_name, last_name);
  // Id "505" gives "20505". The same value goes into the subscriber and the shop record, which
  // ties the two together.
  const customer_id = `20${id}`;
  // `more` is spread last, so a caller can replace any default, even the card. The shop record
  // writes the name in capitals with the last name first, as in "BELL, OMAR".
  return {
    ...member,
    subscriber: { ...member.subscriber, customer_id, primary_card_data: cards_of_dana()[0]!, ...more },
    customer: {
      strCandidateFullName: `${last_name}, ${first_name}`.toUpperCase(),
      lCandidateExtID: customer_id,
      added_date: slashed(in_days(-400)),
      updated_date: slashed(in_days(-20)),
      dtTransactionDate: slashed(in_days(-20)),
    },
  };
}

/** He hasn't joined any of the shop's programs. */
const omar = () =>
  customer('505', 'Omar', 'Bell', {
    is_custom_membership_module_available: true,
    home_page_new_module_card_list: [
      {
        type: 'membership',
        annual_fee_display: '$89.00',
        membership_top_title: 'a year',
        click_here_text: 'Tap here to see what you save',
        year_free_text: 'First oil change free',
        coupon_expire_text: `Enroll by ${written(in_days(39))}`,
      },
      { type: 'enrollment_prompt_slider' },
    ],
  });

/** Her membership ends today, as the card that should have renewed it has expired. */
const lena = () =>
  customer('506', 'Lena', 'Hoff', {
    is_membership_program_enrolled: true,
    is_user_have_active_membership: true,
    active_membership_auto_renew_status: '1',
    auto_renew_event_status: 'fail',
    is_last10_day_expire_case: true,
    last_10days_expire_msg: 'Your membership ends today.',
    subscriber_active_membership_data: {
      ...membership('506', in_days(0), cards_of_dana()[2]!),
      will_membership_expire_today: true,
      auto_renew_event_status: 'fail',
      auto_renew_event_msg: 'Your renewal payment has failed, as your card has expired.',
    },
  });

/** She has signed up with a social sign-in, and was given her first membership for it. */
function sonia(): Member {
  // Keeps the default email, and has no shop record or card, unlike the members made with
  // `customer`.
  const member = newcomer('504', 'Sonia', 'Reyes');
  // Changes the subscriber in place, which affects nobody else because `newcomer` has just created
  // it. `satisfies` makes the compiler check the field names and values, which `Object.assign`
  // alone wouldn't do.
  Object.assign(member.subscriber, {
    is_active_member_signup_coupon_available: true,
    member_signup_coupon_data: {
      id: '9001',
      promo_code: 'WELCOME504',
      promo_code_brief_desc: 'First year free',
      expire_date_display: written(in_days(30)),
    },
  } satisfies Partial<SubscriberData>);
  // Replaces the password that `newcomer` sets, so it has to come after the spread.
  return { ...member, password: '' };
}

/**
 * Builds everyone anew, so changes made to one list don't show up in the next. Ids run from 501 to
 * 506, and the invoices refer to 501 by that id. The last member's membership is built with the
 * third card of the list, the one whose expiry year has passed, to match her failed renewal, while
 * her primary card remains the first one.
 */
export function sample_members(): Member[] {
  return [
    dana(),
    newcomer('502', 'Nina', 'Park'),
    { ...newcomer('503', 'Boris', 'Lund'), blocked: true },
    sonia(),
    omar(),
    lena(),
  ];
}
