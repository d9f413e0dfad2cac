import { to_count } from '../../core/common';
import type { RewardHistoryItem } from '../actions';
import type { Movement, MovementNavigation } from './movement';

/** Stars that a visit earned, with how the visit is called. */
const visits: Record<string, string> = {
  Transaction: 'Transaction#',
  customer_connect_most_recent_visit: 'Transaction#',
  tag_service_visit: 'Tagged invoice#',
};

/** How an entry of the star history reads; undefined for one that the app doesn't know. */
export function reward_movement(item: RewardHistoryItem, navigation: MovementNavigation): Movement | undefined {
  const balance = to_count(item.star_balance);
  const moved = (mark: 'plus' | 'minus', title: string, open?: () => unknown): Movement => ({
    mark,
    amount: item.star_adjusted,
    stars: true,
    title,
    balance: `${balance} star${balance > 1 ? 's' : ''} (balance)`,
    lines: [item.date_adjusted],
    open,
  });
  const visit = (ronumber: string) =>
    item.show_service_detail ? () => navigation.open_service(ronumber, item.vehicle_filter) : undefined;

  const { star_reason, star_reason_display: reason, adjustment_type, coupon_id } = item;
  if (star_reason === 'manually_removed') return moved('minus', reason);
  if (star_reason === 'checkout_vehicle') return moved('plus', reason, visit(item.vehicle_checkout_invoice_number));
  const coupon = () => navigation.go(coupon_id ? '/coupon-detail' : '/used-coupons', { coupon_id });
  if (adjustment_type === 'Used') return moved('minus', 'Reward Earned', coupon);
  const of_visit = visits[star_reason];
  if (of_visit) return moved('plus', `${of_visit} ${item.ronumber}`, visit(item.ronumber));
  return item.is_normal_type_star_earn_case && reason ? moved('plus', reason) : undefined;
}
