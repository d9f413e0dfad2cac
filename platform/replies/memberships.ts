/*
 * Takes a membership through its life: code check, enrolment, auto-renewal, manual renewal and the
 * list of past years. The running membership is one record on the subscriber, and the replies that
 * alter it build a new object and hand it to set_running, which refreshes the flags around it.
 * Checks come before the first write, so a refused request leaves the member unchanged.
 */
import type { ActiveMembershipData, SavedCard } from '../../src/core/server/records.ts';
import { refuse, type Replies, success } from '../contract.ts';
import { in_days, slashed, written } from '../dates.ts';
import { membership, until } from '../samples/memberships.ts';
import type { Member } from '../samples/members.ts';
import { cards_of } from './cards.ts';
import { earn } from './rewards.ts';

const stars_for_membership = 20;
const codes = ['CARE100'];

/**
 * Gives null when the member has no card with this id. Enrolment by code passes that null on to
 * membership.
 */
const card_of = (member: Member, id: string): SavedCard | null =>
  cards_of(member).find((card) => card.id === id) ?? null;

/**
 * Writes the record and the fields that depend on it together, so the auto-renew status on the
 * subscriber can't drift from is_auto_renew. Callers must pass a complete record, since the old
 * one is replaced and not merged.
 */
function set_running(member: Member, running: ActiveMembershipData): void {
  Object.assign(member.subscriber, {
    is_membership_program_enrolled: true,
    is_user_have_active_membership: true,
    active_membership_auto_renew_status: running.is_auto_renew,
    subscriber_active_membership_data: running,
  });
}

export const memberships = {
  check_membership_enrolled: (_send, { member: { subscriber } }) =>
    success({
      is_membership_program_enrolled: !!subscriber.is_membership_program_enrolled,
      is_membership_program_active: !!subscriber.is_membership_program_active,
      is_user_have_active_membership: !!subscriber.is_user_have_active_membership,
      subscriber_active_membership_data: subscriber.subscriber_active_membership_data,
      is_last10_day_expire_case: !!subscriber.is_last10_day_expire_case,
      last_10days_expire_msg: subscriber.last_10days_expire_msg,
    }),

  // Spaces and small letters don't matter here: ' care100 ' passes. Nothing is stored, so
  // enrolment has to look at the code again.
  apply_membership_vouchercode: ({ voucher_code }) =>
    codes.includes(voucher_code.trim().toUpperCase())
      ? success({}, 'Your promo code is applied.')
      : refuse('Sorry! This promo code is not valid.'),

  save_membership_enroll_step({ enroll_data: sent }, { member, world, location_id }) {
    if (member.subscriber.is_user_have_active_membership) return refuse('You are a member already.');
    const plan = world.shop.details(location_id).shop_info?.membership_module_data;
    if (!plan) return refuse('Sorry! There is no membership now.');
    const coupon = member.subscriber.member_signup_coupon_data;
    const by_code = codes.includes(sent.voucher_code.toUpperCase()) || sent.member_signup_coupon_id === coupon?.id;
    const card = card_of(member, sent.saved_card_id);
    // Without a code, the card must be one of the member's own and the amount must strictly equal
    // the plan's fee, with no conversion between the two.
    if (!by_code && (!card || sent.pay_amount !== plan.annual_fee)) return refuse('Your card was declined.');
    set_running(member, {
      ...membership(member.subscriber.id, in_days(365), card),
      promo_paid_amount_line_text: by_code ? 'Paid with a promo code' : `Paid $${sent.pay_amount}`,
      is_auto_renew: sent.is_auto_renew ? '1' : '0',
    });
    // The stars come last, when nothing can refuse the enrolment any more.
    return success(earn(member, stars_for_membership), 'Welcome to Marlow Care!');
  },

  change_membership_auto_renew_status({ is_auto_renew, saved_card_id }, { member }) {
    const running = member.subscriber.subscriber_active_membership_data;
    const card = card_of(member, saved_card_id);
    // Switching on needs a card of the member, switching off doesn't. In the second case an
    // unknown card id is harmless, because the card on the record is kept.
    if (!running || (is_auto_renew === '1' && !card)) return refuse('Sorry! This can’t be changed now.');
    set_running(member, { ...running, is_auto_renew, saved_card_data: card ?? running.saved_card_data });
    return success({}, `Auto-renewal is ${is_auto_renew === '1' ? 'ON' : 'OFF'} now.`);
  },

  manually_renew_membership({ enroll_data: sent }, { member }) {
    const running = member.subscriber.subscriber_active_membership_data;
    // The renewal below clears this flag, so a second request on the same day ends here.
    if (!running?.will_membership_expire_today) return refuse('Your membership is renewed already.');
    const card = card_of(member, sent.saved_card_id);
    if (!card || card.is_card_expired) return refuse('Your card was declined.');
    // These two fields sit beside the membership record, where set_running doesn't reach them;
    // without this line the expiry warning would outlive the renewal.
    Object.assign(member.subscriber, { is_last10_day_expire_case: false, last_10days_expire_msg: '' });
    set_running(member, {
      ...running,
      saved_card_data: card,
      ...until(in_days(365)),
      will_membership_expire_today: false,
      auto_renew_event_status: 'success',
      auto_renew_event_msg: '',
    });
    return success({}, 'Thank you! Your membership is renewed for another year.');
  },

  get_subscriber_past_membership({ page = 1 }, { member }) {
    const years = member.customer ? [1, 2, 3] : [];
    return success({
      subscriber_past_membership_list_data: years.map((ago) => {
        // The years lie 365 days apart: 99 - 365 puts the latest end 266 days ago, the others 631
        // and 996 days ago.
        const end = in_days(99 - 365 * ago);
        return {
          id: `past-${ago}`,
          membership_id: '31',
          annual_fee: ago > 1 ? '79.00' : '89.00',
          expire_in_title: `Ended ${slashed(end)}`,
          membership_title: 'Marlow Care',
          enrolled_with_title: ago > 1 ? 'Enrolled in the app' : 'Renewed by itself',
          membership_expire_text: `Expired on ${written(end)}`,
          promo_paid_amount_line_text: ago > 1 ? 'Paid with a promo code' : 'Paid with Visa ending in 4242',
        };
      }),
      is_more_data: false,
      next_page: page + 1,
    });
  },
} satisfies Replies;
