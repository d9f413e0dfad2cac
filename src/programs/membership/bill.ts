import { amount } from '../../core/text/format';
import type { ProgramModuleData } from '../../core/server/records';

export interface Bill {
  is_free: boolean;
  /** The fee is charged to a card. */
  is_due: boolean;
  /** The member can turn on auto-renewal. */
  can_renew: boolean;
  /** The shop takes no cards, so a promo code is the only way to join. */
  needs_code: boolean;
}

export function bill_of(
  { annual_fee, auto_renewal, auto_renewal_annual_fee, save_amount_when_auto_renewal }: Partial<ProgramModuleData>,
  { takes_cards, has_code }: { takes_cards: boolean; has_code: boolean },
): Bill {
  // An invalid fee is NaN: neither free nor charged.
  const fee = Number.parseFloat(String(annual_fee));
  const is_free = fee <= 0;
  return {
    is_free,
    is_due: takes_cards && fee > 0 && !has_code,
    can_renew:
      takes_cards &&
      auto_renewal === '1' &&
      amount(auto_renewal_annual_fee) > 0 &&
      amount(save_amount_when_auto_renewal) > 0,
    needs_code: !takes_cards && !has_code && !is_free,
  };
}
