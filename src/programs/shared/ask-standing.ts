import type { Answer, ApiService, AskOptions } from '../../core/api';
import type { CommonService } from '../../core/common';
import type { SubscriberData } from '../../core/records';
import '../../rewards/actions';
import '../actions';

/** Where a member stands with the programs. The session and the server tell it by the same names. */
export interface Standing extends Partial<SubscriberData> {
  reward_coupon_status?: string;
  /** Whoever has joined the rewards is in it. */
  enroll_list?: object[];
}

type Ask = (api: ApiService, common: CommonService, options: AskOptions) => Promise<Answer<Standing>>;

/** Asks the server where the member stands in a loyalty program, and whether it still runs. */
export const ask_standing: Record<'reward' | 'rebate' | 'membership', Ask> = {
  reward: (api, { token, subscriber_id, customer_id }, options) =>
    api.ask('check_reward_enrolled', { reward_enrolled_data: { token, subscriber_id, customer_id } }, options),
  rebate: (api, { token }, options) => api.ask('check_rebate_enrolled', { token }, options),
  membership: (api, { token }, options) => api.ask('check_membership_enrolled', { token }, options),
};
