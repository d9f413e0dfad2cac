import type { ActiveMembershipData, SavedCard } from '../../core/server/records';

/** The price of a membership, now and with auto-renewal. */
export type RenewalTerms = Partial<
  Pick<
    ActiveMembershipData,
    'annual_fee' | 'auto_renewal_annual_fee' | 'save_amount_when_auto_renewal' | 'membership_expire_date_display'
  >
>;

/** Returns the reason why this card can't be used for auto-renewal, or "". Invalid dates are accepted. */
export function renewal_problem(card: SavedCard | null, renewal_day = ''): string {
  if (!card) return 'Sorry, you cannot set to auto-renew until you add a payment method on file.';
  return time_of(renewal_day) > time_of(card.card_expiry_full_date)
    ? 'To set to auto-renew your credit card must have an expiration date that is after the member renewal date.'
    : '';
}

/** `Date` reads a day with hyphens as UTC, and one with slashes as local time. */
function time_of(date = ''): number {
  return new Date(date.replaceAll('-', '/')).getTime();
}
