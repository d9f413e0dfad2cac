/*
 * Enrols a member in the reward or the rebate program and credits the opening stars. Each reply
 * checks and sets its flag on the subscriber before it calls earn, so a repeated request is
 * refused and credits nothing.
 */
import { refuse, type Replies, success } from '../contract.ts';
import { earn } from './rewards.ts';

const stars_to_begin_with = 10;
const stars_for_rebate = 5;

export const joining = {
  save_enroll_step(_send, { member }) {
    const { subscriber } = member;
    if (subscriber.enrolled_for_reward) return refuse('You are enrolled already.');
    subscriber.enrolled_for_reward = true;
    return success({
      added_star: stars_to_begin_with,
      remain_star_for_coupon: earn(member, stars_to_begin_with).remain_star_for_coupon,
    });
  },

  save_rebate_enroll_step(_send, { member }) {
    const { subscriber } = member;
    if (!subscriber.customer_id) return refuse('Please connect your record first.', 'customer_not_connected');
    if (subscriber.is_rebate_program_enrolled) return refuse('You are enrolled already.');
    subscriber.is_rebate_program_enrolled = true;
    // The balance is money kept as text with two decimals; replies that calculate with it convert
    // it to a number and back.
    member.rebate = '5.00';
    return success({
      ...earn(member, stars_for_rebate),
      is_instant_rebate_earn_case: true,
      instant_rebate_balance: member.rebate,
      instant_rebate_earn_popup_second_line: 'It is yours to spend on the next visit',
    });
  },
} satisfies Replies;
