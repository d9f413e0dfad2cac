import type { ActiveMembershipData, SavedCard } from '../../core/server/records';

/** What a membership costs, now and when it renews by itself. */
export type RenewalTerms = Partial<
  Pick<
    ActiveMembershipData,
    'annual_fee' | 'auto_renewal_annual_fee' | 'save_amount_when_auto_renewal' | 'membership_expire_date_display'
  >
>;

/** What keeps a membership from renewing by itself with this card; "" for nothing. A day that can't be read doesn't. */
export function renewal_problem(card: SavedCard | null, renewal_day = ''): string {
  if (!card) return 'Sorry, you cannot set to auto-renew until you add a payment method on file.';
  return time_of(renewal_day) > time_of(card.card_expiry_full_date)
    ? 'To set to auto-renew your credit card must have an expiration date that is after the member renewal date.'
    : '';
}

/** With hyphens a date would be read as one of another time zone. */
function time_of(date = ''): number {
  return new Date(date.replaceAll('-', '/')).getTime();
}
