/*
 * Describes the shop's programs in one table and picks from it the offers to show a visitor.
 * `open_offers` joins a program's fixed part, such as its icon, button and actions, with the
 * shop's record for it. The result keeps the order of the table. A home page later calls `open` or
 * `open_terms` on an offer and passes in the services and the record, so the table itself holds no
 * state and injects nothing.
 */
import type { CommonService } from '../../core/common';
import type { EventsService } from '../../core/events';
import { openLink } from '../../core/pages/open-link';
import type { AlreadyEarnedOfferData, ProgramModuleData } from '../../core/server/records';
import type { HomeNavigation } from './home-navigation';

/**
 * The fields of a record that may serve as text. A program's `lines` name three of them in the
 * order large, bold, small.
 */
type Line = 'coupon_amt' | 'description' | 'header' | 'sub_title' | 'title';

/** One of the shop's programs, in the form in which the home pages offer it. */
interface Program {
  /** The field of the shop's details with the program's record. */
  name:
    | 'birthday_coupon_data'
    | 'facebook_coupon_data'
    | 'membership_module_data'
    | 'rebate_module_data'
    | 'referral_reward_coupon'
    | 'review_coupon_data'
    | 'reward_coupon_data'
    | 'signup_coupon_data'
    | 'smstext_coupon_data';
  /** The server's flag that the member can still use the offer. Without one, everybody can. */
  open_flag?: keyof AlreadyEarnedOfferData;
  /** The shop's switch for the program's menu entry. If it is off, the program isn't offered. */
  menu?: 'is_show_membership_menu' | 'is_show_rebate_menu' | 'is_show_referral_menu';
  icon: string;
  /** The fields of the large, the bold and the small text. */
  lines: readonly [Line, Line, Line];
  button: string;
  /**
   * Gets the record as an argument because some links depend on the shop's data, such as the page
   * to like.
   */
  open: (navigation: HomeNavigation, record: ProgramModuleData) => unknown;
  /**
   * The text club has no terms to open, so callers must check that this exists.
   */
  open_terms?: (events: EventsService, record: ProgramModuleData) => void;
}

export interface Offer extends Program {
  record: ProgramModuleData;
}

/**
 * Both lists need `as const`: without it they would be plain string arrays, which don't fit the
 * tuple type of `lines`.
 */
const coupon = ['coupon_amt', 'title', 'description'] as const;
const program = ['header', 'title', 'sub_title'] as const;

/**
 * The order here is the order of the slides, so moving a row moves the offer on screen.
 */
const programs: readonly Program[] = [
  {
    name: 'signup_coupon_data',
    open_flag: 'is_show_signup_coupon',
    icon: 'user-circle',
    lines: coupon,
    button: 'SIGNUP',
    // Signing up uses `go`, since `join` would send a guest to the login page instead.
    open: (navigation) => navigation.go('/signupa'),
    open_terms: (events) => events.publish('OPEN_MODEL:signup_terms'),
  },
  {
    name: 'birthday_coupon_data',
    open_flag: 'is_show_birthday_coupon',
    icon: 'gift',
    lines: coupon,
    button: 'JOIN CLUB',
    open: (navigation) => navigation.join('/join-birthday-club'),
    open_terms: (events) => events.publish('OPEN_MODEL:birthday_terms'),
  },
  {
    name: 'reward_coupon_data',
    open_flag: 'is_show_reward_coupon',
    icon: 'star',
    lines: coupon,
    button: 'Enroll',
    open: (navigation) => navigation.programs.open('go_to_rewards_page_instant'),
    open_terms: (events) => events.publish('OPEN_MODEL:reward_terms_conditions', { type: 'terms' }),
  },
  {
    name: 'facebook_coupon_data',
    open_flag: 'is_show_facebook_coupon',
    icon: 'thumbs-up',
    lines: coupon,
    button: 'LIKE US',
    open: (_navigation, { like_app_url = '' }) => openLink(like_app_url),
    open_terms: (events) => events.publish('OPEN_MODEL:facebook_terms'),
  },
  {
    name: 'referral_reward_coupon',
    menu: 'is_show_referral_menu',
    icon: 'users-three',
    lines: coupon,
    button: 'REFER FRIENDS',
    open: (navigation) => navigation.programs.open('go_to_referrals_page_instant'),
    open_terms: (events) => events.publish('OPEN_MODEL:referralreward_terms'),
  },
  {
    name: 'smstext_coupon_data',
    open_flag: 'is_show_smstext_coupon',
    icon: 'chats',
    lines: ['title', 'sub_title', 'description'],
    button: 'JOIN CLUB',
    open: (navigation) => navigation.join('/join-text-club'),
  },
  {
    name: 'review_coupon_data',
    icon: 'chat',
    lines: coupon,
    button: 'WRITE A REVIEW',
    open: (navigation) => navigation.write_review(),
    open_terms: (events) => events.publish('OPEN_MODEL:review_terms'),
  },
  {
    name: 'rebate_module_data',
    open_flag: 'is_show_rebate',
    menu: 'is_show_rebate_menu',
    icon: 'arrow-u-up-left',
    lines: program,
    button: 'Enroll',
    open: (navigation) => navigation.programs.open('go_to_rebate_page_instant'),
    open_terms: (events) => events.publish('OPEN_MODEL:rebate_terms', { type: 'terms' }),
  },
  {
    name: 'membership_module_data',
    open_flag: 'is_show_membership',
    menu: 'is_show_membership_menu',
    icon: 'percent',
    lines: program,
    button: 'Enroll',
    open: (navigation) => navigation.programs.open('go_to_membership_page_instant'),
    // The membership terms depend on the plan, so the event carries the plan's id from the record.
    open_terms: (events, { membership_id = '' }) =>
      events.publish('OPEN_MODEL:membership_terms', { type: 'terms', membership_id }),
  },
];

/**
 * Just the three fields that the choice depends on, so a plain object will do in place of the
 * whole service.
 */
type Visitor = Pick<CommonService, 'already_earned_offer_data' | 'shop_info' | 'signed_in'>;

/** Returns the offers that are open to this visitor, without those that the member has used. */
export function open_offers({ already_earned_offer_data: earned, shop_info, signed_in }: Visitor): Offer[] {
  // A flag of '0' closes an offer, and a flag that the server left out counts as 1, which is open.
  // While the flags as a whole are still missing, nothing with a flag is open.
  const is_open = (key: keyof AlreadyEarnedOfferData): boolean => !!earned && Number(earned[key] ?? 1) !== 0;
  return programs.flatMap((program) => {
    const record = shop_info[program.name];
    // A missing record fails this test just like a status other than '1', so an offer that passes
    // has its record.
    const on = record?.status === '1' && (!program.menu || !!shop_info[program.menu]);
    // The flags count for members alone. For a guest, a rebate with the flag '0' is still offered
    // if its record and menu switch are on; a member doesn't get it. Programs without a flag, such
    // as referrals, skip that test. An empty array makes `flatMap` drop the program.
    return on && (!program.open_flag || !signed_in || is_open(program.open_flag)) ? [{ ...program, record }] : [];
  });
}
