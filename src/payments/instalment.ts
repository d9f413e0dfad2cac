import { amount, currencyFormat } from '../core/format';

/** One of four interest-free payments of an amount as it is written; nothing for one that is too small for them. */
export function instalment_of(shown_amount: string): string | undefined {
  const whole = amount(shown_amount);
  return whole > 50 ? currencyFormat((whole / 4).toFixed(2)) : undefined;
}
