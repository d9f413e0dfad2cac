import type { Answer, ApiService, AskOptions } from '../../core/api';
import type { CommonService } from '../../core/common';
import type { SubscriberData } from '../../core/records';
import '../../rewards/actions';
import '../actions';
import type { ProgramName } from './program-dialogs';

/** Where a member stands with the programs. The session and the server tell it by the same names. */
export interface Standing extends Partial<SubscriberData> {
  reward_coupon_status?: string;
  /** Whoever has joined the rewards is in it. */
  enroll_list?: object[];
}

/** What asks the server where the member stands in a loyalty program, and whether it still runs. */
export function standing_question(program: ProgramName, { token, subscriber_id, customer_id }: CommonService) {
  const questions = {
    reward: {
      action: 'check_reward_enrolled',
      send: { reward_enrolled_data: { token, subscriber_id, customer_id } },
    },
    rebate: { action: 'check_rebate_enrolled', send: { token } },
    membership: { action: 'check_membership_enrolled', send: { token } },
  } as const;
  return questions[program];
}

export function ask_standing(
  program: ProgramName,
  api: ApiService,
  common: CommonService,
  options: AskOptions,
): Promise<Answer<Standing>> {
  const { action, send } = standing_question(program, common);
  return api.ask(action, send, options);
}

/** The member is in the program now. */
export function has_joined(program: ProgramName, standing: Standing): boolean {
  const { enrolled_for_reward, enroll_list, is_rebate_program_enrolled, is_user_have_active_membership } = standing;
  const joined = {
    reward: enrolled_for_reward || enroll_list?.length,
    rebate: is_rebate_program_enrolled,
    membership: is_user_have_active_membership,
  };
  return !!joined[program];
}
