import type { ProgramName } from '../core/events';
import type { Address } from '../core/pages/page-row';
import { GoodNews, rebate_enroll_success, reward_enroll_success } from '../core/popups/good-news';
import type { ProgramModuleData, RebateEnrolled, ShopInfo } from '../core/server/records';
import type { OpenedFrom } from '../signup_steps/shared/step-context';
import type { StarsForJoining } from './actions';
import { discontinued, earning_off, MemberFacts, Standing, standing_in } from './shared/standing';

/** Nobody has to join the referrals. */
export type ProgramToJoin = Exclude<ProgramName, 'referrals'>;

/** A page, or the next step of the sign-up or the tour. */
export type Destination = Address | 'next_step';

/** The server's reply to joining. Empty if the reply was lost. */
export type Joined = Partial<StarsForJoining & RebateEnrolled & { added_star: string; remain_star_for_coupon: string }>;

/** The texts and destinations that differ between the programs. */
export interface Enrolment {
  title: string;
  /** The link to the terms: "I agree to the …". */
  terms: string;
  settings: (shop: ShopInfo) => ProgramModuleData | undefined;
  /** Where the app navigates if the member has joined already. */
  joined: Record<OpenedFrom, Destination>;
  /** The notice for a member who can't join. */
  notices: Partial<Record<Standing, string>>;
  /** Where the app navigates after that notice. */
  closed: Record<OpenedFrom, Destination>;
  /** The page with the member's new balance. */
  balance?: Address;
  /** The popup after joining. Only free programs have one. */
  welcome?: (joined: Joined, opened_from: OpenedFrom) => GoodNews;
}

export const enrolments: Record<ProgramToJoin, Enrolment> = {
  rewards: {
    title: 'Rewards Program',
    terms: 'rewards program terms',
    settings: (shop) => shop.reward_coupon_data,
    joined: { menu: '/reward-list', signup: 'next_step', tour: '/profile' },
    notices: { discontinued: discontinued('rewards', 'this time') },
    closed: { menu: '/member-home', signup: 'next_step', tour: 'next_step' },
    balance: '/reward-details',
    welcome: reward_enroll_success,
  },
  rebate: {
    title: 'Rebate Program',
    terms: 'rebate program terms',
    settings: (shop) => shop.rebate_module_data,
    joined: { menu: '/rebate-list', signup: '/rebate-list', tour: '/rebate-list' },
    notices: { discontinued: discontinued('rebate', 'this time'), excluded: earning_off },
    closed: { menu: '/member-home', signup: 'next_step', tour: '/profile' },
    balance: '/rebate-detail',
    welcome: (joined, opened_from) => rebate_enroll_success(joined, opened_from !== 'menu'),
  },
  membership: {
    title: 'Membership Program',
    terms: 'terms of membership',
    settings: (shop) => shop.membership_module_data,
    joined: { menu: '/active-membership', signup: 'next_step', tour: 'next_step' },
    notices: { discontinued: discontinued('membership'), past_member: discontinued('membership') },
    closed: { menu: '/member-home', signup: 'next_step', tour: 'next_step' },
  },
};

/**
 * The sign-up and the tour open only running programs, so only the menu has to check whether the rewards are running.
 */
export function standing_at(
  opened_from: OpenedFrom,
  program: ProgramToJoin,
  member: MemberFacts,
  shop: ShopInfo,
): Standing {
  const reward_coupon_status = opened_from === 'menu' ? shop.reward_coupon_data?.status : '1';
  return standing_in(program, { ...member, reward_coupon_status });
}
