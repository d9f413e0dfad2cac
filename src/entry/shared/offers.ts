import type { CommonService } from '../../core/common';
import { openLink } from '../../core/open-link';
import type { AlreadyEarnedOfferData, ProgramModuleData } from '../../core/records';
import type { HomeWays } from './home-ways';

type Line = 'coupon_amt' | 'description' | 'header' | 'sub_title' | 'title';

/** One of the shop's programs, as something that the visitor can have. */
interface Program {
  /** The program's record in the shop's details. */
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
  /** What says whether the member can still have it; without one it stays open to everybody. */
  left?: keyof AlreadyEarnedOfferData;
  /** The shop's switch that shows the program at all. */
  menu?: 'is_show_membership_menu' | 'is_show_rebate_menu' | 'is_show_referral_menu';
  /** What is written large, bold and small. */
  lines: readonly [Line, Line, Line];
  button: string;
  take: (ways: HomeWays, record: ProgramModuleData) => unknown;
}

export interface Offer extends Program {
  record: ProgramModuleData;
}

const coupon = ['coupon_amt', 'title', 'description'] as const;
const program = ['header', 'title', 'sub_title'] as const;

const programs: readonly Program[] = [
  {
    name: 'signup_coupon_data',
    left: 'is_show_signup_coupon',
    lines: coupon,
    button: 'SIGNUP',
    take: (ways) => ways.go('/signupa'),
  },
  {
    name: 'birthday_coupon_data',
    left: 'is_show_birthday_coupon',
    lines: coupon,
    button: 'JOIN CLUB',
    take: (ways) => ways.join('/join-birthday-club'),
  },
  {
    name: 'reward_coupon_data',
    left: 'is_show_reward_coupon',
    lines: coupon,
    button: 'Enroll',
    take: (ways) => ways.programs.open('go_to_rewards_page_instant'),
  },
  {
    name: 'facebook_coupon_data',
    left: 'is_show_facebook_coupon',
    lines: coupon,
    button: 'LIKE US',
    take: (_ways, { like_app_url = '' }) => openLink(like_app_url),
  },
  {
    name: 'referral_reward_coupon',
    menu: 'is_show_referral_menu',
    lines: coupon,
    button: 'REFER FRIENDS',
    take: (ways) => ways.programs.open('go_to_referrals_page_instant'),
  },
  {
    name: 'smstext_coupon_data',
    left: 'is_show_smstext_coupon',
    lines: ['title', 'sub_title', 'description'],
    button: 'JOIN CLUB',
    take: (ways) => ways.join('/join-text-club'),
  },
  { name: 'review_coupon_data', lines: coupon, button: 'WRITE A REVIEW', take: (ways) => ways.write_review() },
  {
    name: 'rebate_module_data',
    left: 'is_show_rebate',
    menu: 'is_show_rebate_menu',
    lines: program,
    button: 'Enroll',
    take: (ways) => ways.programs.open('go_to_rebate_page_instant'),
  },
  {
    name: 'membership_module_data',
    left: 'is_show_membership',
    menu: 'is_show_membership_menu',
    lines: program,
    button: 'Enroll',
    take: (ways) => ways.programs.open('go_to_membership_page_instant'),
  },
];

type Visitor = Pick<CommonService, 'already_earned_offer_data' | 'shop_info' | 'signed_in'>;

/** What the shop has to offer to this visitor now. Nothing is offered to a member who has had it. */
export function open_offers({ already_earned_offer_data: earned, shop_info, signed_in }: Visitor): Offer[] {
  const is_left = (key: keyof AlreadyEarnedOfferData): boolean => !!earned && Number(earned[key] ?? 1) !== 0;
  return programs.flatMap((program) => {
    const record = shop_info[program.name];
    const on = record?.status === '1' && (!program.menu || !!shop_info[program.menu]);
    return on && (!program.left || !signed_in || is_left(program.left)) ? [{ ...program, record }] : [];
  });
}
