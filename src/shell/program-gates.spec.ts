import { TestBed } from '@angular/core/testing';

import { ApiService } from '../core/server/api';
import { CommonService } from '../core/common';
import { EventsService, GateRequest, ProgramName } from '../core/events';
import { PAGE_ROWS } from '../core/pages/page-rows';
import { PageParams, Pages } from '../core/pages/pages';
import { UiService } from '../core/popups/ui';
import type { MemberFacts } from '../programs/shared/standing';
import { page_table } from './page-table';
import { ProgramGates } from './program-gates';

const off = (program: string) => `We have discontinued our ${program} program at this time.`;
const earning_off = 'Your earning status is now OFF.';

/** Puts a member on a page. Returns a function that opens a program, and returns the pages and notices it shows. */
function member_at(current_page_url: string, member: MemberFacts, reply: object = { ok: true, ...member }) {
  const shown: string[] = [];
  const go = (path: string, params: PageParams = {}) => shown.push([path, ...Object.values(params)].join(' '));
  TestBed.configureTestingModule({
    providers: [
      { provide: ApiService, useValue: { ask: () => Promise.resolve({ here: true, ...reply }) } },
      { provide: Pages, useValue: { go } },
      { provide: PAGE_ROWS, useValue: page_table },
      { provide: UiService, useValue: { show_error: (message: string) => shown.push(message) } },
    ],
  });
  Object.assign(TestBed.inject(CommonService), {
    token: 'session',
    current_page_url,
    subscriber_data: member,
    appData: { shop_info: { reward_coupon_data: { status: member.reward_coupon_status } } },
  });
  TestBed.inject(EventsService).subscribe('on_logout', ({ message = '' }) => shown.push(message));
  return async (name: ProgramName, request: GateRequest, ask_server: boolean) => {
    await TestBed.inject(ProgramGates).open_program(name, request, ask_server);
    return shown;
  };
}

const joined_rewards: MemberFacts = { reward_coupon_status: '1', enrolled_for_reward: true, enroll_list: [{}] };
const joined_rebate: MemberFacts = {
  rebate_program_status: '1',
  rebate_earn_status: '1',
  is_rebate_program_enrolled: true,
};

describe('a loyalty program', () => {
  const cases: [ProgramName, MemberFacts, GateRequest, leads_to: string][] = [
    ['rewards', {}, {}, off('rewards')],
    ['rewards', { ...joined_rewards, reward_coupon_status: '0' }, {}, off('rewards')],
    ['rewards', joined_rewards, {}, '/reward-details'],
    ['rewards', joined_rewards, { redirect_to: 'list' }, '/reward-list'],
    ['rewards', { reward_coupon_status: '1', reward_earn_status: '0' }, {}, earning_off],
    ['rewards', { reward_coupon_status: '1', reward_earn_status: '1' }, {}, '/enroll-reward'],

    ['referrals', { referral_reward_status: '0' }, { voucher_code_id: '7' }, off('referral')],
    ['referrals', { referral_reward_status: '1' }, { voucher_code_id: '7' }, '/gift-code-detail 7'],
    [
      'referrals',
      { referral_reward_status: '1', is_code_assigned: '1' },
      { voucher_code_id: 'null' },
      '/not-shared-code',
    ],
    [
      'referrals',
      { referral_reward_status: '1', is_code_assigned: '0' },
      { voucher_code_id: '0' },
      '/no-code-assigned',
    ],

    ['rebate', { ...joined_rebate, rebate_program_status: '0' }, {}, off('rebate')],
    ['rebate', joined_rebate, {}, '/rebate-detail'],
    ['rebate', joined_rebate, { redirect_to: 'list' }, '/rebate-list'],
    ['rebate', { ...joined_rebate, rebate_earn_status: '0', customer_id: '20417' }, {}, earning_off],
    ['rebate', { ...joined_rebate, rebate_earn_status: '0', customer_id: '' }, {}, '/enroll-rebate'],
    ['rebate', { ...joined_rebate, is_rebate_program_enrolled: false }, {}, '/enroll-rebate'],

    ['membership', {}, {}, off('Membership')],
    ['membership', { is_membership_program_active: true }, {}, '/enroll-membership detail'],
    ['membership', { is_membership_program_enrolled: true }, {}, '/past-membership'],
    [
      'membership',
      { is_membership_program_enrolled: true, is_membership_program_active: true },
      { redirect_to: 'enroll_action' },
      '/enroll-membership enroll_action',
    ],
    [
      'membership',
      { is_membership_program_enrolled: true, is_user_have_active_membership: true },
      {},
      '/active-membership',
    ],
  ];
  test.each(cases)('%s with %o and %o leads to "%s"', async (program, member, request, leads_to) => {
    const open = member_at('/member-home', member);
    expect(await open(program, request, true)).toEqual([leads_to]);
    expect(await open(program, request, false)).toEqual([leads_to, leads_to]);
  });

  test('asks a guest to sign in', async () => {
    const open = member_at('/guest-home', joined_rewards);
    TestBed.inject(CommonService).token = '';
    expect(await open('rewards', {}, true)).toEqual(['/login']);
  });

  const blocked = 'Sorry! Your account now blocked. Please fill signup form to activate again.';
  const refused = { ok: false, status: 'blocked', message: 'No.' };
  const lost = { ok: false, status: 'lost', message: '' };
  test.each([
    ['refused, with a page on screen', '/member-home', refused, [blocked]],
    ['lost, with a page on screen', '/member-home', lost, []],
    ['lost as the app starts', '', lost, ['/profile']],
    ['discontinued as the app starts', '', { ok: true }, [off('rebate'), '/profile']],
    ['discontinued right after the sign-in', '/login', { ok: true }, [off('rebate'), '/profile']],
  ])('%s never leaves the member without a page', async (_how, page, reply, shown) => {
    expect(await member_at(page, {}, reply)('rebate', {}, true)).toEqual(shown);
  });
});
