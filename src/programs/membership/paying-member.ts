import { inject } from '@angular/core';

import { CommonService } from '../../core/common';
import { entries } from '../../core/cache/entries';
import { member_phone } from '../../core/member/member-phone';
import type { SavedCard } from '../../core/server/records';
import { no_payer, Payer } from '../../payments/shared/payer';

/** The form for a member's receipt, filled in from their record. */
export function member_payer(): Payer {
  const common = inject(CommonService);
  return entries(no_payer, () => {
    const member = common.subscriber_data;
    return member && { email: member.email, invoice_phone: member_phone(member) };
  });
}

/** In the member's record, the card's brand is in another field than in the list of cards. */
export function primary_card({ subscriber_data: member }: CommonService): SavedCard | null {
  const card = member?.primary_card_data;
  return card ? { ...card, card_brand: card.card_brand_display || card.card_brand } : null;
}
