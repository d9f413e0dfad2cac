import { type Answers, success } from '../contract.ts';

export const programs: Answers = {
  check_rebate_enrolled(_send, { member }) {
    const { rebate_program_status, rebate_earn_status, is_rebate_program_enrolled, customer_id } = member.subscriber;
    return success({ rebate_program_status, rebate_earn_status, is_rebate_program_enrolled, customer_id });
  },
  check_membership_enrolled: (_send, { member: { subscriber } }) =>
    success({
      is_membership_program_enrolled: !!subscriber.is_membership_program_enrolled,
      is_membership_program_active: !!subscriber.is_membership_program_active,
      is_user_have_active_membership: !!subscriber.is_user_have_active_membership,
      subscriber_active_membership_data: subscriber.subscriber_active_membership_data,
    }),
};
