import { amount } from '../core/text/format';

interface Redemption {
  /** Both with two decimals. */
  redeem_amount: string;
  remaining: string;
}

/** What the amount that was typed takes from the balance; nothing unless it can be redeemed. */
export function redemption_of(typed: string, balance: string | null): Redemption | 'too much' | undefined {
  const wanted = cents(typed);
  const held = cents(balance);
  if (wanted <= 0) return undefined;
  return wanted > held ? 'too much' : { redeem_amount: money(wanted), remaining: money(held - wanted) };
}

/** A balance with two decimals. */
export function balance_text(balance: string | null): string {
  return money(Math.max(0, cents(balance)));
}

function cents(text: string | null): number {
  return Math.round(amount(text) * 100);
}

function money(cents: number): string {
  return (cents / 100).toFixed(2);
}
