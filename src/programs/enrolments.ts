import type { ProgramName } from '../core/events';
import { PopupWords, rebate_enroll_success, reward_enroll_success } from '../core/popups/words';
import type { ProgramModuleData, RebateEnrolled, ShopInfo } from '../core/server/records';
import type { StepContext } from '../signup_steps/shared/step-context';
import type { StarsForJoining } from './actions';
import { discontinued, earning_off, MemberFacts, Standing, standing_in } from './shared/standing';

/** The referrals are for everybody who has gift codes. */
export type ProgramToJoin = Exclude<ProgramName, 'referrals'>;

type Entry = StepContext['entry'];
/** A page, or on to what the member still lacks. */
export type Destination = `/${string}` | 'next_step';

/** What joining has brought, as far as the server's answer has come. */
export type Joined = Partial<StarsForJoining & RebateEnrolled & { added_star: string; remain_star_for_coupon: string }>;

/** What joining one program has of its own. */
export interface Enrolment {
  title: string;
  /** What the member agrees to. */
  terms: string;
  settings: (shop: ShopInfo) => ProgramModuleData | undefined;
  /** Where somebody is led who has joined already. */
  joined: Record<Entry, Destination>;
  /** What those are told who can't join. */
  notices: Partial<Record<Standing, string>>;
  /** Where that leads them. */
  closed: Record<Entry, Destination>;
  /** Where the balance is that begins with joining. */
  balance?: string;
  /** The good news for whoever has joined a free program. */
  welcome?: (joined: Joined, entry: Entry) => PopupWords;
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
    welcome: (joined, entry) => rebate_enroll_success(joined, entry !== 'menu'),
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

/** The shop's record tells whether the rewards run. Newcomers are led only to what does. */
export function standing_at(entry: Entry, program: ProgramToJoin, member: MemberFacts, shop: ShopInfo): Standing {
  const reward_coupon_status = entry === 'menu' ? shop.reward_coupon_data?.status : '1';
  return standing_in(program, { ...member, reward_coupon_status });
}
