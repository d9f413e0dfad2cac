import { amount, currencyFormat } from '../core/text/format';

/** Instalments are for what costs more than this. */
const least = 50;

export function can_be_split(shown_amount: string): boolean {
  return amount(shown_amount) > least;
}

/** One of four interest-free payments of an amount as it is written. */
export function instalment_of(shown_amount: string): string {
  return currencyFormat((amount(shown_amount) / 4).toFixed(2));
}
