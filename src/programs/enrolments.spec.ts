/*
 * Checks `standing_at` together with the notices in `enrolments`. Each case combines a program,
 * the place it was opened from, the member's facts and a shop, and expects a notice or the bare
 * name of the standing.
 */
import type { ShopInfo } from '../core/server/records';
import type { OpenedFrom } from '../signup_steps/shared/step-context';
import { enrolments, ProgramToJoin, standing_at } from './enrolments';
import type { MemberFacts } from './shared/standing';

const discontinued = (program: string) => `We have discontinued our ${program} program this time.`;
const earning_off = 'Your earning status is now OFF.';
/**
 * From the menu the status is read from the shop, so there an empty shop stands for rewards that
 * aren't running. From the sign-up "1" is assumed.
 */
const running: ShopInfo = { reward_coupon_data: { status: '1' } };
/**
 * A member whose earning is off. Changing one field changes the outcome: with an empty
 * `customer_id` they may join.
 */
const rebate: MemberFacts = { rebate_program_status: '1', rebate_earn_status: '0', customer_id: '7' };

describe('the page for joining a program', () => {
  it.each<[ProgramToJoin, string, OpenedFrom, MemberFacts, ShopInfo, standing_or_notice: string]>([
    ['rewards', 'a member who is excluded, without a notice', 'menu', {}, running, 'excluded'],
    ['rewards', 'a member of a discontinued program', 'menu', { enroll_list: [{}] }, {}, discontinued('rewards')],
    [
      'rewards',
      'a new member, for whom the program must be running',
      'signup',
      { reward_earn_status: '1' },
      {},
      'may_join',
    ],
    [
      'rebate',
      'a member whose earning is off',
      'menu',
      { ...rebate, is_rebate_program_enrolled: true },
      {},
      'joined_without_earning',
    ],
    ['rebate', 'a member who is excluded', 'menu', rebate, {}, earning_off],
    ['rebate', 'a member without a customer record', 'menu', { ...rebate, customer_id: '' }, {}, 'may_join'],
    [
      'rebate',
      'a member, after the program was discontinued',
      'signup',
      { rebate_program_status: '0' },
      {},
      discontinued('rebate'),
    ],
    [
      'membership',
      'a former member, after the program was discontinued',
      'menu',
      { is_membership_program_enrolled: true },
      {},
      'We have discontinued our Membership program at this time.',
    ],
  ])('%s: recognises %s', (program, _who, opened_from, member, shop, expected) => {
    const standing = standing_at(opened_from, program, member, shop);
    // "excluded" has a notice for the rebate but none for the rewards, so `??` gives the text in
    // one case and the name in the other.
    expect(enrolments[program].notices[standing] ?? standing).toBe(expected);
  });
});
