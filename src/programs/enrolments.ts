import { PopupWords, rebate_enroll_success, reward_enroll_success } from '../core/popups/words';
import type { ProgramModuleData, RebateEnrolled, ShopInfo } from '../core/records';
import type { StepWay } from '../signup_steps/shared/step-way';
import type { StarsForJoining } from './actions';
import type { Standing } from './shared/ask-standing';
import type { ProgramName } from './shared/program-dialogs';

type Entry = StepWay['entry'];
/** A page, or on to what the member still lacks. */
export type Way = `/${string}` | 'on';

/** Whether a member can join, or what to tell them when they can't. */
export type Verdict = 'may_join' | 'joined' | { notice: string };

/** What joining has brought, as far as the server's answer has come. */
export type Joined = Partial<StarsForJoining & RebateEnrolled & { added_star: string; remain_star_for_coupon: string }>;

/** What joining one program has of its own. */
export interface Enrolment {
  title: string;
  /** What the member agrees to. */
  terms: string;
  settings: (shop: ShopInfo) => ProgramModuleData | undefined;
  judge: (standing: Standing, shop: ShopInfo, entry: Entry) => Verdict;
  /** Where somebody is led who has joined already. */
  joined: Record<Entry, Way>;
  /** The same for whoever can't join. */
  closed: Record<Entry, Way>;
  /** Where the balance is that begins with joining. */
  balance?: string;
  /** The good news for whoever has joined a free program. */
  welcome?: (joined: Joined, entry: Entry) => PopupWords;
}

const is_off = (status = '0'): boolean => status === '0';

export const enrolments: Record<ProgramName, Enrolment> = {
  reward: {
    title: 'Rewards Program',
    terms: 'rewards program terms',
    settings: (shop) => shop.reward_coupon_data,
    judge({ enroll_list = [] }, { reward_coupon_data }, entry) {
      if (entry === 'menu' && is_off(reward_coupon_data?.status)) {
        return { notice: 'We have discontinued our rewards program this time.' };
      }
      return enroll_list.length ? 'joined' : 'may_join';
    },
    joined: { menu: '/reward-list', signup: 'on', tour: '/profile' },
    closed: { menu: '/member-home', signup: 'on', tour: 'on' },
    balance: '/reward-details',
    welcome: reward_enroll_success,
  },
  rebate: {
    title: 'Rebate Program',
    terms: 'rebate program terms',
    settings: (shop) => shop.rebate_module_data,
    judge({ rebate_program_status, is_rebate_program_enrolled, rebate_earn_status, customer_id }) {
      if (is_off(rebate_program_status)) return { notice: 'We have discontinued our rebate program this time.' };
      if (is_rebate_program_enrolled) return 'joined';
      // Whoever the shop doesn't know yet can't have been excluded.
      const is_excluded = customer_id !== '' && rebate_earn_status !== '1';
      return is_excluded ? { notice: 'Your earning status is now OFF.' } : 'may_join';
    },
    joined: { menu: '/rebate-list', signup: '/rebate-list', tour: '/rebate-list' },
    closed: { menu: '/member-home', signup: 'on', tour: '/profile' },
    balance: '/rebate-detail',
    welcome: (joined, entry) => rebate_enroll_success(joined, entry !== 'menu'),
  },
  membership: {
    title: 'Membership Program',
    terms: 'terms of membership',
    settings: (shop) => shop.membership_module_data,
    judge({ is_membership_program_enrolled, is_user_have_active_membership, is_membership_program_active }) {
      if (is_membership_program_enrolled && is_user_have_active_membership) return 'joined';
      if (is_membership_program_active) return 'may_join';
      return { notice: 'We have discontinued our Membership program at this time.' };
    },
    joined: { menu: '/active-membership', signup: 'on', tour: 'on' },
    closed: { menu: '/member-home', signup: 'on', tour: 'on' },
  },
};
