/*
 * Builds saved payment cards in the shape of the server's records. The caller gives the brand, the
 * last digits and the expiry, and the display names, logo path and expiry state are derived from
 * them. The default flag is "0" until a caller overrides it, so a list has to mark its own default
 * card.
 */
import type { SavedCard } from '../../src/core/server/records.ts';

const brands = { visa: 'Visa', mastercard: 'Mastercard', amex: 'American Express', discover: 'Discover' };
export type Brand = keyof typeof brands;

export function saved_card(id: string, brand: Brand, last4: string, expires: [month: string, year: number]): SavedCard {
  const [month, year] = expires;
  // Date counts months from 0, so the card's month number already points to the next month, and
  // day 0 steps back to the last day before it: "08" gives August 31.
  const last_day = new Date(year, Number(month), 0);
  return {
    id,
    is_default: '0',
    card_brand: brands[brand],
    card_brand_display: brands[brand],
    card_last4_digit: last4,
    card_type_logo: `/api/pictures/${brand}.svg`,
    card_exp_month: month,
    card_exp_year: String(year),
    is_card_expired: last_day < new Date(),
    card_expiry_full_date: `${year}-${month}-${last_day.getDate()}`,
    name_on_card: 'Dana Whitfield',
    zip: '07040',
  };
}

/**
 * Read once when the module loads, so the expiry years stay fixed while the process runs; whether
 * a card has expired is worked out anew on each call.
 */
const this_year = new Date().getFullYear();

/** Her default card, another one, and one that has expired. */
export const cards_of_dana = (): SavedCard[] => [
  { ...saved_card('card-1', 'visa', '4242', ['08', this_year + 2]), is_default: '1' },
  saved_card('card-2', 'mastercard', '4444', ['03', this_year + 1]),
  { ...saved_card('card-3', 'amex', '0005', ['11', this_year - 1]), card_type_logo: '' },
];
