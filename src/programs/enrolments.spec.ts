import type { ShopInfo } from '../core/records';
import type { StepWay } from '../signup_steps/shared/step-way';
import { enrolments, Verdict } from './enrolments';
import type { Standing } from './shared/ask-standing';
import type { ProgramName } from './shared/program-dialogs';

const discontinued = (program: string) => ({
  notice: `We have discontinued our ${program} program this time.`,
});
const earning_off = { notice: 'Your earning status is now OFF.' };
const runs: ShopInfo = { reward_coupon_data: { status: '1' } };
const rebate: Standing = { rebate_program_status: '1', rebate_earn_status: '1', customer_id: '7' };
const was_member: Standing = { is_membership_program_enrolled: true, is_membership_program_active: true };

describe('who can join a program', () => {
  it.each<[ProgramName, string, StepWay['entry'], Standing, ShopInfo, Verdict]>([
    ['reward', 'anybody', 'menu', { enroll_list: [] }, runs, 'may_join'],
    ['reward', 'one who has joined', 'menu', { enroll_list: [{}] }, runs, 'joined'],
    ['reward', 'one who has joined what is no more', 'menu', { enroll_list: [{}] }, {}, discontinued('rewards')],
    ['reward', 'a newcomer, to whom only what runs is offered', 'signup', {}, {}, 'may_join'],
    ['rebate', 'a customer', 'menu', rebate, {}, 'may_join'],
    ['rebate', 'one who has joined', 'tour', { ...rebate, is_rebate_program_enrolled: true }, {}, 'joined'],
    [
      'rebate',
      'one who has joined and earns no more',
      'menu',
      { ...rebate, is_rebate_program_enrolled: true, rebate_earn_status: '0' },
      {},
      'joined',
    ],
    ['rebate', 'one who is excluded', 'menu', { ...rebate, rebate_earn_status: '0' }, {}, earning_off],
    ['rebate', 'one unknown to the shop', 'menu', { rebate_program_status: '1', customer_id: '' }, {}, 'may_join'],
    ['rebate', 'anybody, when it is no more', 'signup', { rebate_program_status: '0' }, {}, discontinued('rebate')],
    ['membership', 'a former member', 'menu', was_member, {}, 'may_join'],
    ['membership', 'a member', 'menu', { ...was_member, is_user_have_active_membership: true }, {}, 'joined'],
    [
      'membership',
      'a former member, when it is no more',
      'menu',
      { is_membership_program_enrolled: true },
      {},
      { notice: 'We have discontinued our Membership program at this time.' },
    ],
  ])('%s: %s', (program, _who, entry, standing, shop, verdict) => {
    expect(enrolments[program].judge(standing, shop, entry)).toEqual(verdict);
  });
});
