/*
 * Keeps members' stars and lets them spend their rebate balance. Replies that grant stars go
 * through earn, also from other files, so the count, the coupon and the history change together.
 * Claims and redemptions are remembered per member beside the record: the first stop a visit from
 * paying twice, the second number the redemptions.
 */
import type { RecentVisit } from '../../src/core/server/actions.ts';
import type { RewardEarnResult } from '../../src/core/server/records.ts';
import { refuse, type Replies, success } from '../contract.ts';
import { in_days, slashed } from '../dates.ts';
import { member_counts } from '../talk/counts.ts';
import { coupons_of } from '../talk/coupons.ts';
import { reward_coupon } from '../samples/coupons.ts';
import type { Member } from '../samples/members.ts';
import { state_of } from '../world.ts';
import { add_to_history } from './histories.ts';

const stars_for_coupon = 50;

/** The ids of the member's redemptions. */
const redemptions_of = state_of<Member, string[]>(() => []);

/** The visits whose stars the member has claimed. */
const claims_of = state_of<Member, string[]>(() => []);

/** Adds the stars of an action. Every fifty stars earn a coupon. */
export function earn(member: Member, stars: number): RewardEarnResult {
  const total = member.reward_stars + stars;
  const coupons = coupons_of(member);
  // With 45 stars, 10 more make 55: one coupon, 5 stars left and 45 to go. A call gives one coupon
  // at most, which is enough as long as it adds no more than fifty stars.
  const coupon = total >= stars_for_coupon ? reward_coupon(coupons.length) : undefined;
  if (coupon) coupons.unshift(coupon);
  member.reward_stars = total % stars_for_coupon;
  // Callers may pass 0 to get the current counts; that leaves no line in the history.
  if (stars) add_to_history(member, stars);
  return {
    is_reward_star_earned_case: stars > 0,
    is_reward_coupon_earned_case: !!coupon,
    earned_reward_coupon_title: coupon ? `${coupon.Qty} ${coupon.coupon_title}` : '',
    earned_reward_coupon_id: coupon?.id ?? '',
    total_earned_star_count: String(member.reward_stars),
    earned_star_count: String(stars),
    remain_star_for_coupon: String(stars_for_coupon - member.reward_stars),
  };
}

const latest_visit = '48107';

/** The member can claim its stars once their record at the shop is connected. */
export function recent_visit(member: Member): RecentVisit {
  return {
    will_customer_have_most_recent_vist_earn_star_case: !claims_of(member).includes(latest_visit),
    service_visit_earn_star_val: '5',
    ronumber_for_customer_connect_most_recent_visit: latest_visit,
    ronumber_date_for_customer_connect_most_recent_visit: slashed(in_days(-12)),
  };
}

export const rewards = {
  redeem_rebate_balance({ redeem_amount }, { member }) {
    const rest = Number(member.rebate) - Number(redeem_amount);
    // The negated comparison also catches text that isn't a number: NaN > 0 is false, so it is
    // refused, whereas a test for <= 0 would let it through.
    if (!(Number(redeem_amount) > 0) || rest < 0) return refuse('The amount cannot exceed the rebate balance.');
    // Rounding removes binary remainders: 5.00 less 4.90 is slightly under 0.1 and is stored as
    // '0.10'.
    member.rebate = rest.toFixed(2);
    const redemptions = redemptions_of(member);
    const redeem_rebate_saved_id = `redemption-${redemptions.length + 1}`;
    redemptions.push(redeem_rebate_saved_id);
    return success({ redeem_rebate_saved_id, ...member_counts(member) }, `$${redeem_amount} is taken off your bill.`);
  },

  save_checkout_vehicle({ invoice_number }, { member }) {
    if (!/\d/.test(invoice_number)) return refuse('Sorry! We don’t know this invoice number.');
    return success(earn(member, 5), 'Thank you for your visit!');
  },

  earn_customer_connect_recent_vist_star(_send, { member }) {
    const claims = claims_of(member);
    if (claims.includes(latest_visit)) return refuse('You have the stars of this visit already.');
    // The claim is noted before recent_visit is asked, so the reply already says that this visit
    // has no more stars to give.
    claims.push(latest_visit);
    return success({ ...earn(member, 5), ...recent_visit(member) });
  },

  // The enroll_list carries no details: one empty object means enrolled, an empty list means not
  // enrolled. A shop without coupon data is reported with the status '0'.
  check_reward_enrolled: (_send, { member: { subscriber }, world, location_id }) =>
    success({
      reward_coupon_status: world.shop.details(location_id).shop_info?.reward_coupon_data?.status ?? '0',
      reward_earn_status: subscriber.reward_earn_status,
      enroll_list: subscriber.enrolled_for_reward ? [{}] : [],
    }),
} satisfies Replies;
