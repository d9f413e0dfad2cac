/*
 * Checks the order of the sign-up from two sides: `next_signup_step` picks one page from what the
 * shop offers and the member has joined, and `signup_step_after` is followed from page to page
 * until the end. The cases share a few sample shops and members, and each row overrides just the
 * facts it is about, so a change to a sample affects many rows.
 */
import type { ShopInfo, SubscriberData } from '../../core/server/records';
import { next_signup_step, OfferedSteps, signup_step_after } from './signup-order';

const on = { status: '1' } as const;
const everything: ShopInfo = {
  reward_coupon_data: on,
  rebate_module_data: on,
  birthday_coupon_data: on,
  smstext_coupon_data: on,
};
const newcomer = { reward_earn_status: '1', is_membership_program_active: true, push_value: '0' };
const joined = {
  ...newcomer,
  enrolled_for_reward: true,
  is_rebate_program_enrolled: true,
  is_user_have_active_membership: true,
};
/**
 * Differs from `newcomer` in one field, which moves the first page from '/signupo' past the rebate
 * to '/enroll-membership-signup-step'.
 */
const earns_nothing = { ...newcomer, reward_earn_status: '' };
/**
 * The rebate page isn't in this list, so a newcomer who is enrolled for the reward goes straight
 * to '/signupi'.
 */
const first_steps: OfferedSteps = { only: ['/signupo', '/signupi', '/signupj'] };

describe('the next step of a new member', () => {
  it.each<[what: string, shop: ShopInfo, member: object | null, offered: OfferedSteps, page: string]>([
    ['the stars come first', everything, newcomer, {}, '/signupo'],
    ['then the rebate', everything, { ...newcomer, enrolled_for_reward: true }, {}, '/enroll-rebate-signup-step'],
    [
      'no reward or rebate for a member who can’t earn',
      everything,
      earns_nothing,
      {},
      '/enroll-membership-signup-step',
    ],
    ['the birthday, when all is joined', everything, joined, {}, '/signupi'],
    ['push alerts', { smstext_coupon_data: on }, joined, {}, '/save-push-signup-step'],
    ['the text club', { smstext_coupon_data: on }, { ...joined, push_value: '1' }, {}, '/signupj'],
    ['a shop without programs', {}, { ...joined, push_value: '1' }, {}, '/signupk'],
    ['a member without a record', everything, null, {}, '/signupi'],
    ['the first steps only', everything, { ...newcomer, enrolled_for_reward: true }, first_steps, '/signupi'],
    ['whatever the record says', everything, earns_nothing, { unchecked: true }, '/signupo'],
  ])('%s', (_what, shop_info, member, offered, page) => {
    // The cast lets a row give just the fields it needs; null stands for a member without a
    // record.
    const common = { shop_info, subscriber_data: member as SubscriberData | null };
    expect(next_signup_step(common, offered)).toBe(page);
  });
});

describe('the steps through the sign-up', () => {
  // Starts at '/signupl', asks for the next page until it gets '/profile', and cuts off both ends.
  // With no offers it visits '/signupk', '/signupp' and '/signup-finish' in between, and returns
  // these three. A page without a next step makes the walk throw, and an order that never reaches
  // '/profile' would keep it running.
  const walk = (shop_info: ShopInfo, member: object | null, isPushEnabled = false) => {
    const facts = { shop_info, subscriber_data: member as SubscriberData | null, isPushEnabled };
    const pages = ['/signupl'];
    while (pages.at(-1) !== '/profile') pages.push(signup_step_after(pages.at(-1)!, facts)!.path);
    return pages.slice(1, -1).join(' ');
  };
  // The referral coupon adds one page before the finish: '/signupq', or the gift code page for a
  // member with an assigned code. The third row uses `everything` without it and goes from
  // '/signupp' straight to '/signup-finish'.
  const shop = { ...everything, referral_reward_coupon: on };
  const has_code = { is_code_assigned: '1', assigned_voucher_code_data: { id: '7101' } };
  const last_steps = '/signupk /signupp';

  // The walks run while this table is being built, so an error in one stops the whole group from
  // being set up, not just its own row.
  it.each([
    [
      'everything is offered',
      walk(shop, newcomer),
      `/signupo /enroll-rebate-signup-step /enroll-membership-signup-step /signupi /save-push-signup-step /signupj ${last_steps} /signupq /signup-finish`,
    ],
    [
      'a member who has joined all, and has a code to give away',
      walk(shop, { ...joined, ...has_code }, true),
      `/signupi /signupj ${last_steps} /signup-random-gift-code-detail /signup-finish`,
    ],
    [
      'after the birthday the device’s setting counts, not the record',
      walk(everything, { ...joined, push_value: '1' }),
      `/signupi /save-push-signup-step /signupj ${last_steps} /signup-finish`,
    ],
    ['nothing is offered', walk({}, null), `${last_steps} /signup-finish`],
  ])('%s', (_what, steps, expected) => {
    expect(steps).toBe(expected);
  });
});
