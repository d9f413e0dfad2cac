import { type Answers, success } from '../contract.ts';

export const codes_clubs: Answers = {
  check_referral_code_assigned(_send, { member }) {
    const { is_code_assigned, referral_reward_status } = member.subscriber;
    return success({ is_code_assigned, referral_reward_status });
  },
};
