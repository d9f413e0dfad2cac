/*
 * Shows a saved card as one line with its logo, brand, last digits and expiry. The expiry is a
 * component of its own, so that other views of a card can present it in the same way.
 */
import { Component, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import creditCard from '@phosphor-icons/core/regular/credit-card.svg';
import warningCircle from '@phosphor-icons/core/regular/warning-circle.svg';

import { use_icons } from '../../core/look/icons';
import type { SavedCard } from '../../core/server/records';

/**
 * Joins month and year just as they come: 4 and 2030 give "4/2030", with no leading zero. Whether
 * the card has expired is taken from the record's flag and not worked out from the date.
 */
@Component({
  selector: 'card-expiry',
  imports: [IonIcon],
  template: `
    @let day = [card().card_exp_month, card().card_exp_year].join('/');
    @if (card().is_card_expired) {
      <span class="alarm remark">Expired: {{ day }}<ion-icon name="warning-circle" aria-hidden="true" /></span>
    } @else {
      Expires: {{ day }}
    }
  `,
})
export class CardExpiry {
  readonly card = input.required<SavedCard>();

  /**
   * Registers the warning icon here, so components that embed the expiry don't have to.
   */
  constructor() {
    use_icons({ 'warning-circle': warningCircle });
  }
}

/** A card on file in one line, among the payment methods. */
@Component({
  selector: 'card-line',
  imports: [CardExpiry, IonIcon],
  template: `
    @if (card().card_type_logo; as logo) {
      <img [src]="logo" alt="" />
    } @else {
      <ion-icon name="credit-card" aria-hidden="true" />
    }
    <span>
      <b class="strong">{{ card().card_brand }} ending in {{ card().card_last4_digit }}</b>
      <br /><small><card-expiry [card]="card()" /></small>
    </span>
  `,
  host: { class: 'option' },
})
export class CardLine {
  readonly card = input.required<SavedCard>();

  /**
   * Needed for cards without a logo, which show this icon instead.
   */
  constructor() {
    use_icons({ 'credit-card': creditCard });
  }
}
