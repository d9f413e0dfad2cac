/*
 * Builds one sample membership from a member's id, an end date and a card. The end date passes
 * through until, whose three forms are spread among fixed plan values, so the expiry fields come
 * from a single Date and stay in step.
 */
import type { ActiveMembershipData, SavedCard } from '../../src/core/server/records.ts';
import { iso, slashed, written } from '../dates.ts';

/** The fields that tell when it ends. */
export function until(end: Date) {
  return {
    expire_date: iso(end),
    membership_expire_date_display: written(end),
    membership_expire_text: `Expires on ${slashed(end)}`,
  };
}

/** A membership of a member, which renews by itself with this card. */
export function membership(subscriber_id: string, end: Date, saved_card_data: SavedCard | null): ActiveMembershipData {
  // Two ids derive from subscriber_id: '12' gives the enrolled id '12-1' and the promo code
  // 'CARE12'. A null card is passed on as null.
  return {
    membership_id: '31',
    membership_enrolled_id: `${subscriber_id}-1`,
    membership_title: 'Marlow Care',
    membership_annual_fee_title: '$89 for the year',
    module_image: '/api/pictures/tyre.svg',
    enrolled_with_title: 'Enrolled in the app',
    promo_paid_amount_line_text: 'Paid $89.00',
    ...until(end),
    is_coupons_assigned: true,
    global_auto_renewal: '1',
    is_auto_renew: '1',
    auto_renew_off_warning_msg: '',
    auto_renew_event_status: '',
    auto_renew_event_msg: '',
    annual_fee: '89.00',
    auto_renewal_annual_fee: '79.00',
    save_amount_when_auto_renewal: '10.00',
    saved_card_data,
    membership_discount: '10',
    membership_applies: 'on labor, at every visit',
    membership_promocode: `CARE${subscriber_id}`,
  };
}
