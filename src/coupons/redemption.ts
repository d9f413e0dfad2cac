/*
 * Compares and subtracts amounts in whole cents, then formats them with two decimals and no
 * thousands separator.
 */
import { amount } from '../core/text/format';

interface Redemption {
  redeem_amount: string;
  remaining: string;
}

/** Returns undefined unless the typed amount is more than 0. */
export function redemption_of(typed: string, balance: string | null): Redemption | 'too much' | undefined {
  const redeemed = cents(typed);
  const available = cents(balance);
  if (redeemed <= 0) return undefined;
  return redeemed > available ? 'too much' : { redeem_amount: money(redeemed), remaining: money(available - redeemed) };
}

export function balance_text(balance: string | null): string {
  return money(Math.max(0, cents(balance)));
}

/**
 * Rounding is needed because 0.29 * 100 gives 28.999999999999996, which must count as 29 cents.
 */
function cents(text: string | null): number {
  return Math.round(amount(text) * 100);
}

function money(cents: number): string {
  return (cents / 100).toFixed(2);
}
