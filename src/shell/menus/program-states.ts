/*
 * Sums up a member's rebate balance and paid membership as a short text with a colour and
 * sometimes an icon. Undefined means that there is no state to show.
 */
import { CommonService } from '../../core/common';
import { SubscriberData } from '../../core/records';

export interface ProgramState {
  text: string;
  color: 'primary' | 'danger' | 'dark';
  icon?: string;
}

/** A locked balance comes before a free one. */
export function rebate_state(common: CommonService): ProgramState | undefined {
  const { available_rebate_balance: free, available_unlock_rebate_balance: locked } = common;
  // With "12.50" locked and "5" free the result is "$12.50" in the danger colour. A missing
  // balance becomes NaN, which isn't above 0.
  if (Number(locked) > 0) return { text: `$${locked}`, color: 'danger', icon: 'lock-simple' };
  return Number(free) > 0 ? { text: `$${free}`, color: 'primary' } : undefined;
}

/** How the member's paid membership stands; one about to end without a working renewal asks for attention. */
export function membership_state(member: SubscriberData): ProgramState | undefined {
  if (!member.is_membership_program_enrolled) return undefined;
  if (!member.is_user_have_active_membership) {
    // An enrolled member without a membership sees "expired" only if the program isn't active
    // either.
    return member.is_membership_program_active ? undefined : { text: 'expired', color: 'dark' };
  }
  // The renewal fields count only from here on: "0" gives "alert", "1" with a failed renewal gives
  // "Urgent", and any value besides these two gives no state.
  if (!member.is_last10_day_expire_case) return { text: 'Active', color: 'primary' };
  if (member.active_membership_auto_renew_status === '0') return { text: 'alert', color: 'danger', icon: 'warning' };
  if (member.active_membership_auto_renew_status !== '1') return undefined;
  return member.auto_renew_event_status === 'fail'
    ? { text: 'Urgent', color: 'danger' }
    : { text: 'Active', color: 'primary' };
}
