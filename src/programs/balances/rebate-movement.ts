/*
 * Turns an entry of the rebate history into a row: it prepares the usual values, then the reason
 * decides what to change in them.
 */
import type { RebateHistoryItem } from '../actions';
import type { Movement, MovementNavigation } from './movement';

/** Returns undefined for an unknown kind of entry. */
export function rebate_movement(item: RebateHistoryItem, navigation: MovementNavigation): Movement | undefined {
  const { rebate_reason: reason, is_add_balance_case: adds, rebate_percentage: percentage } = item;
  // Dollars from a visit are locked until one of the two flags is set. With neither, a balance of
  // 12.45 goes into `locked`, and the row has no new balance.
  const locked = reason === 'transaction' && !adds && !item.is_unlock_expired;
  const movement = {
    mark: adds ? ('plus' as const) : undefined,
    amount: `$${item.balance || ''}`,
    title: item.first_line_data,
    balance: locked ? undefined : `$${item.running_balance || ''} (balance)`,
    locked: locked ? item.balance : undefined,
    lines: [item.rebate_reason_display, item.third_line_data].filter(Boolean),
  };
  const open = () => navigation.open_service(item.ronumber, item.vehicle_filter);
  switch (reason) {
    case 'transaction':
      return { ...movement, mark: adds ? 'plus' : 'look', percentage, open };
    case 'enrolled':
      // Joining can bring dollars; without them the word "Enrolled" stands where the amount would
      // be.
      return adds ? { ...movement, percentage, open } : { ...movement, amount: 'Enrolled' };
    case 'undo_redeem':
    case 'manually_added':
      return movement;
    case 'checkout':
    case 'manually_removed':
      return { ...movement, mark: 'minus', amount: `$${item.reduce_balance || ''}` };
    default:
      return undefined;
  }
}
