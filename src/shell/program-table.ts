import type { Answer, ApiService, AskOptions } from '../core/api';
import type { CommonService } from '../core/common';
import type { GateRequest, ProgramName } from '../core/events';
import type { PageParams } from '../core/pages';
import { ask_standing, Standing } from '../programs/shared/ask-standing';

/** Where that leads: to a page, or no further than a notice. */
interface Way {
  page?: string;
  params?: PageParams;
  notice?: string;
}

export interface Program {
  ask: (api: ApiService, common: CommonService, options: AskOptions) => Promise<Answer<Standing>>;
  way: (standing: Standing, request: GateRequest) => Way;
  /** Without an answer of the server the member gets to the profile, from wherever it is. */
  leaves_when_lost?: true;
}

const discontinued = (program: string): Way => ({
  notice: `We have discontinued our ${program} program at this time.`,
});
const earning_off: Way = { notice: 'Your earning status is now OFF.' };
const runs = (status: string | undefined): boolean => !!status && status !== '0';

export const program_table: Record<ProgramName, Program> = {
  rewards: {
    ask: (...request) => ask_standing('reward', ...request),
    way({ reward_coupon_status, reward_earn_status, enroll_list = [], enrolled_for_reward }, { redirect_to }) {
      if (!runs(reward_coupon_status)) return discontinued('rewards');
      if (enrolled_for_reward || enroll_list.length) {
        return { page: redirect_to === 'list' ? '/reward-list' : '/reward-details' };
      }
      return reward_earn_status === '1' ? { page: '/enroll-reward' } : earning_off;
    },
    leaves_when_lost: true,
  },
  referrals: {
    ask: (api, _common, options) => api.ask('check_referral_code_assigned', {}, options),
    way({ referral_reward_status, is_code_assigned }, { voucher_code_id }) {
      if (!runs(referral_reward_status)) return discontinued('referral');
      if (runs(voucher_code_id) && voucher_code_id !== 'null') {
        return { page: '/gift-code-detail', params: { voucher_code_id } };
      }
      return { page: is_code_assigned === '1' ? '/not-shared-code' : '/no-code-assigned' };
    },
  },
  rebate: {
    ask: (...request) => ask_standing('rebate', ...request),
    way({ rebate_program_status, rebate_earn_status, is_rebate_program_enrolled, customer_id }, { redirect_to }) {
      if (!runs(rebate_program_status)) return discontinued('rebate');
      const earns = rebate_earn_status === '1';
      if (is_rebate_program_enrolled && earns) {
        return { page: redirect_to === 'list' ? '/rebate-list' : '/rebate-detail' };
      }
      return customer_id && !earns ? earning_off : { page: '/enroll-rebate' };
    },
  },
  membership: {
    ask: (...request) => ask_standing('membership', ...request),
    way(standing, { redirect_to = 'detail' }) {
      const { is_membership_program_active: is_open, is_membership_program_enrolled: has_joined } = standing;
      if (!is_open && !has_joined) return discontinued('Membership');
      if (has_joined && standing.is_user_have_active_membership) return { page: '/active-membership' };
      return is_open
        ? { page: '/enroll-membership', params: { step_type: redirect_to } }
        : { page: '/past-membership' };
    },
  },
};
