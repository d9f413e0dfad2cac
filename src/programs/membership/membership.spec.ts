/*
 * Checks the rules of the membership that need no Angular setup: what is charged, which card can
 * renew, which status line appears and where a member is sent. Each rule is a function from plain
 * data to a result, so the tests are tables of inputs and expected values. The fixtures build on
 * one another, and each row changes just what it is about.
 */
import type { ActiveMembershipData, SavedCard } from '../../core/server/records';
import { bill_of } from './bill';
import { renewal_problem } from './renewal';
import { MembershipState, notice_of, redirect_for } from './membership-state';

describe('the bill for a membership', () => {
  const plan = {
    annual_fee: '89.00',
    auto_renewal: '1',
    auto_renewal_annual_fee: '79.00',
    save_amount_when_auto_renewal: '10.00',
  } as const;
  const cards = { takes_cards: true, has_code: false };

  it.each([
    ['the fee', plan, cards, 'is_due can_renew'],
    ['nothing, with a code', plan, { ...cards, has_code: true }, 'can_renew'],
    ['nothing, for a free membership', { annual_fee: '0.00' }, cards, 'is_free'],
    ['a code, in a shop that takes no cards', plan, { takes_cards: false, has_code: false }, 'needs_code'],
    ['nothing, with a code in such a shop', plan, { takes_cards: false, has_code: true }, ''],
    [
      'the fee, without auto-renewal if its price is missing',
      { ...plan, auto_renewal_annual_fee: '' },
      cards,
      'is_due',
    ],
    ['nothing, if the fee is invalid', { annual_fee: 'Ask us' }, cards, ''],
  ])('%s', (_what, plan, how, expected) => {
    // Turns the bill into the names of its true flags, in the order in which `bill_of` returns
    // them. Reordering that object would break 'is_due can_renew'.
    const bill = Object.entries(bill_of(plan, how));
    expect(bill.flatMap(([name, is_so]) => (is_so ? [name] : [])).join(' ')).toBe(expected);
  });
});

describe('a card for auto-renewal', () => {
  // The renewal date is 2027/01/15. A card that expires on that very day is accepted, one day
  // earlier is refused, and a missing expiry date raises no objection.
  it.each([
    ['expires after the renewal', '2027-08-31', ''],
    ['expires on that day', '2027-01-15', ''],
    ['expires the day before', '2027-01-14', 'must have an expiration date'],
    ['has no expiry date', '', ''],
  ])('%s', (_what, card_expiry_full_date, problem) => {
    const said = renewal_problem({ card_expiry_full_date } as SavedCard, '2027/01/15');
    expect(said).toContain(problem);
    // Needed because every string contains '', so the line above would pass for an unexpected
    // message.
    expect(!said).toBe(!problem);
  });
});

describe('the status of a membership', () => {
  const running = { auto_renew_event_msg: '', auto_renew_event_status: '' } as ActiveMembershipData;
  const member = {
    is_membership_program_active: true,
    is_membership_program_enrolled: true,
    is_user_have_active_membership: true,
    subscriber_active_membership_data: running,
    is_last10_day_expire_case: false,
    last_10days_expire_msg: '',
  } satisfies MembershipState;
  const ends = { ...member, is_last10_day_expire_case: true, last_10days_expire_msg: '9 days left' };
  // Builds on `ends`, so a renewal message has to win over '9 days left'. With no status and no
  // advance renewal it doesn't, and the row for an earlier renewal expects the days.
  const renewed = (more: Partial<ActiveMembershipData>) => ({
    ...ends,
    subscriber_active_membership_data: { ...running, auto_renew_event_msg: 'Renewal', ...more },
  });
  const failed = renewed({ auto_renew_event_status: 'fail', will_membership_expire_today: true });

  it.each([
    ['is active', member, 'Your Membership Is Active', true],
    ['ends soon', ends, '9 days left', false],
    ['is renewed before its end', renewed({ is_active_membership_advance_auto_renew_case: true }), 'Renewal', true],
    ['ends today, as the renewal has failed', failed, 'Renewal', false],
    ['has the message of an earlier renewal', renewed({}), '9 days left', false],
    [
      'has ended',
      { ...member, is_user_have_active_membership: false, subscriber_active_membership_data: null },
      "You Don't have An Active Membership",
      false,
    ],
  ])('if it %s', (_how, standing, text, is_good) => {
    // The shop takes cards here. The failed renewal depends on it: with false, that row would give
    // '9 days left'.
    expect(notice_of(standing, true)).toEqual({ text, is_good });
  });

  // The two rows with an inactive program differ only in whether the member had ever enrolled: the
  // former member stays on the page, and the other goes home.
  it.each([
    ['a member', member, undefined],
    ['a former member who can join again', { ...member, is_user_have_active_membership: false }, '/enroll-membership'],
    [
      'a former member who can’t',
      { ...member, is_user_have_active_membership: false, is_membership_program_active: false },
      undefined,
    ],
    [
      'one who never joined the discontinued program',
      { ...member, is_membership_program_enrolled: false, is_membership_program_active: false },
      '/member-home',
    ],
  ])('sends %s to the right page', (_who, standing, page) => {
    // Compares only the address, and undefined means that the page stays.
    expect(redirect_for(standing)?.page).toBe(page);
  });
});
