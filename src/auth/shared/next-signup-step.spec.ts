/*
 * Checks which page `next_signup_step` picks, using a table of shops, members and options. The
 * members build on each other by spreading, so each differs from the last only in what its case
 * needs.
 */
import type { ShopInfo, SubscriberData } from '../../core/records';
import { next_signup_step, OfferedSteps } from './next-signup-step';

const on = { status: '1' } as const;
const everything: ShopInfo = {
  reward_coupon_data: on,
  rebate_module_data: on,
  birthday_coupon_data: on,
  smstext_coupon_data: on,
};
/**
 * Every step that looks at the member's record is open to this one; `joined` closes the three
 * programs but leaves push alerts open.
 */
const newcomer = { reward_earn_status: '1', is_membership_program_active: true, push_value: '0' };
const joined = {
  ...newcomer,
  enrolled_for_reward: true,
  is_rebate_program_enrolled: true,
  is_user_have_active_membership: true,
};
/**
 * Without the right to earn, both the stars and the rebate are closed, so membership comes first.
 */
const earns_nothing = { ...newcomer, reward_earn_status: '' };
const first_steps: OfferedSteps = { only: ['/signupo', '/signupi', '/signupj'] };

describe('the next step of a new member', () => {
  // In "the first steps only", '/signupo' is closed by the enrolment, and rebate and membership
  // aren't in the list, which leaves '/signupi'. A null record passes only steps without
  // `open_to`, so it gets '/signupi' too.
  it.each<[what: string, shop: ShopInfo, member: object | null, offered: OfferedSteps, page: string]>([
    ['the stars come first', everything, newcomer, {}, '/signupo'],
    ['then the rebate', everything, { ...newcomer, enrolled_for_reward: true }, {}, '/enroll-rebate-signup-step'],
    ['nothing to earn with, nothing to enrol for', everything, earns_nothing, {}, '/enroll-membership-signup-step'],
    ['the birthday, when all is joined', everything, joined, {}, '/signupi'],
    ['push alerts', { smstext_coupon_data: on }, joined, {}, '/save-push-signup-step'],
    ['the text club', { smstext_coupon_data: on }, { ...joined, push_value: '1' }, {}, '/signupj'],
    ['a shop without programs', {}, { ...joined, push_value: '1' }, {}, '/signupk'],
    ['a member without a record', everything, null, {}, '/signupi'],
    ['the first steps only', everything, { ...newcomer, enrolled_for_reward: true }, first_steps, '/signupi'],
    ['whatever the record says', everything, earns_nothing, { unchecked: true }, '/signupo'],
  ])('%s', (_what, shop_info, member, offered, page) => {
    const common = { shop_info, subscriber_data: member as SubscriberData | null };
    expect(next_signup_step(common, offered)).toBe(page);
  });
});
