import type { ApiService } from '../core/api';
import type { CommonService } from '../core/common';
import { PopupWords, rebate_enroll_success, reward_enroll_success } from '../core/popups/words';
import type { ProgramModuleData, ShopInfo } from '../core/records';
import type { StepWay } from '../signup_steps/shared/step-way';
import type { StarsForJoining } from './actions';
import type { Standing } from './shared/ask-standing';
import type { ProgramName } from './shared/program-dialogs';

type Entry = StepWay['entry'];
/** A page, or on to what the member still lacks. */
export type Way = `/${string}` | 'on';

/** Whether a member can join, or what to tell them when they can't. */
export type Verdict = 'may_join' | 'joined' | { notice: string };

export interface Joined {
  ok: boolean;
  status: string;
  /** The good news, when there are any. */
  words?: PopupWords;
  stars?: Partial<StarsForJoining>;
}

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
  /** A free program is joined with one tap. */
  join?: (api: ApiService, common: CommonService, entry: Entry) => Promise<Joined>;
}

const is_off = (status = '0'): boolean => status === '0';

const waiting = { kind: 'save', overlay: true } as const;

function sent(api: ApiService, { subscriber_id, customer_id }: CommonService) {
  return { enroll_data: api.addDeviceIdOsType({ subscriber_id, customer_id }) };
}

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
    async join(api, common) {
      const reply = await api.ask('save_enroll_step', sent(api, common), waiting);
      return reply.ok ? { ...reply, words: reward_enroll_success(reply) } : reply;
    },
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
    async join(api, common, entry) {
      const reply = await api.ask('save_rebate_enroll_step', sent(api, common), waiting);
      return reply.ok ? { ...reply, words: rebate_enroll_success(reply, entry !== 'menu'), stars: reply } : reply;
    },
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
