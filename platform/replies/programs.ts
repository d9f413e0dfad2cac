/*
 * Answers whether a member is in the rebate program by copying four fields of the subscriber
 * record unchanged.
 */
import { type Replies, success } from '../contract.ts';

export const programs = {
  check_rebate_enrolled(_send, { member }) {
    const { rebate_program_status, rebate_earn_status, is_rebate_program_enrolled, customer_id } = member.subscriber;
    return success({ rebate_program_status, rebate_earn_status, is_rebate_program_enrolled, customer_id });
  },
} satisfies Replies;
