/*
 * Turns an entry of the star history into a row. The checks run from the most specific to the most
 * general, and the first that fits decides on mark, title and link.
 */
import { to_count } from '../../core/common';
import type { RewardHistoryItem } from '../actions';
import type { Movement, MovementNavigation } from './movement';

/** The reasons for stars that a visit earned, with the label of its number. */
const visit_labels: Record<string, string> = {
  Transaction: 'Transaction#',
  customer_connect_most_recent_visit: 'Transaction#',
  tag_service_visit: 'Tagged invoice#',
};

/** Returns undefined for an unknown kind of entry. */
export function reward_movement(item: RewardHistoryItem, navigation: MovementNavigation): Movement | undefined {
  const balance = to_count(item.star_balance);
  const movement = (mark: 'plus' | 'minus', title: string, open?: () => unknown): Movement => ({
    mark,
    amount: item.star_adjusted,
    stars: true,
    title,
    balance: `${balance} star${balance > 1 ? 's' : ''} (balance)`,
    lines: [item.date_adjusted],
    open,
  });
  // Gives a function for a later tap, or undefined, which leaves the row without a link.
  const visit = (ronumber: string) =>
    item.show_service_detail ? () => navigation.open_service(ronumber, item.vehicle_filter) : undefined;

  const { star_reason, star_reason_display: reason, adjustment_type, coupon_id } = item;
  // This must come before the test for "Used": stars that the shop removed can have that type too,
  // and would appear as an earned reward with a link to coupons.
  if (star_reason === 'manually_removed') return movement('minus', reason);
  if (star_reason === 'checkout_vehicle') return movement('plus', reason, visit(item.vehicle_checkout_invoice_number));
  const coupon = () => navigation.go(coupon_id ? '/coupon-detail' : '/used-coupons', { coupon_id });
  if (adjustment_type === 'Used') return movement('minus', 'Reward Earned', coupon);
  // A reason that isn't listed gives undefined here, despite the type, and goes on to the last
  // check.
  const label = visit_labels[star_reason];
  if (label) return movement('plus', [label, item.ronumber].join(' '), visit(item.ronumber));
  return item.is_normal_type_star_earn_case && reason ? movement('plus', reason) : undefined;
}
