import { amount, currencyFormat } from '../core/text/format';

/** Instalments are offered only above this amount. */
const least = 50;

export function can_be_split(shown_amount: string): boolean {
  return amount(shown_amount) > least;
}

/** The amount of each of four payments. */
export function instalment_of(shown_amount: string): string {
  return currencyFormat((amount(shown_amount) / 4).toFixed(2));
}
