import type { Address } from '../../core/pages/page-row';
import type { Actions } from '../../core/server/actions';
import { cached_value, WithoutReply } from '../../core/cache/cache';
import { changed_by_payments } from '../../payments/shared/changed-by-payments';
import { discontinued, standing_in } from '../shared/standing';

export type MembershipState = Actions['check_membership_enrolled']['reply'];

export const membership_state = changed_by_payments('membership');

/**
 * Call this after a change to a membership. Pages that show it reload it. If the reload gets no reply, they don't offer
 * to pay for what may be paid already.
 */
export function invalidate_membership(without_reply: WithoutReply = 'empty'): Promise<boolean> {
  return cached_value<MembershipState>(membership_state).invalidate(without_reply);
}

export interface Redirect {
  page: Address;
  notice?: string;
}

/** Where to send a member who has no membership to show. Returns undefined if the page can show something. */
export function redirect_for(state: MembershipState): Redirect | undefined {
  const standing = standing_in('membership', state);
  if (standing === 'discontinued') return { page: '/member-home', notice: discontinued('membership') };
  return standing === 'may_join' && state.is_membership_program_enrolled ? { page: '/enroll-membership' } : undefined;
}

interface Notice {
  text: string;
  is_good: boolean;
}

/** The status of the membership in one line. The result of an auto-renewal has priority. */
export function notice_of(state: MembershipState, takes_cards: boolean): Notice | undefined {
  const { subscriber_active_membership_data: running, is_user_have_active_membership: is_member } = state;
  if (running?.auto_renew_event_msg) {
    const { auto_renew_event_msg: text, auto_renew_event_status: status } = running;
    if (running.is_active_membership_advance_auto_renew_case) return { text, is_good: true };
    if (takes_cards && running.will_membership_expire_today && status) {
      return status === 'fail' ? { text, is_good: false } : undefined;
    }
  }
  if (state.is_last10_day_expire_case) {
    return state.last_10days_expire_msg ? { text: state.last_10days_expire_msg, is_good: false } : undefined;
  }
  return is_member
    ? { text: 'Your Membership Is Active', is_good: true }
    : { text: "You Don't have An Active Membership", is_good: false };
}
