import { Component, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import creditCard from '@phosphor-icons/core/regular/credit-card.svg';

import { use_icons } from '../core/look/icons';
import type { PaidWith } from './actions';

/** The card or wallet that a payment was made with. */
@Component({
  selector: 'paid-with',
  imports: [IonIcon],
  template: `
    @let means = payment();
    @if (means.payment_method_image) {
      <img [src]="means.payment_method_image" alt="" />
    }
    @if (means.card_type_logo) {
      <img [src]="means.card_type_logo" alt="" />
    } @else {
      <ion-icon name="credit-card" aria-hidden="true" />
    }
    @if (means.card_brand_display) {
      <span>
        {{ means.card_brand_display }}
        @if (always_digits() || means.card_last4_digit) {
          xxxxxxxx{{ means.card_last4_digit }}
        }
      </span>
    }
  `,
  host: { class: 'option' },
})
export class PaidWithLine {
  readonly payment = input.required<PaidWith>();
  /** Shows "xxxxxxxx" even if the server sends no digits. */
  readonly always_digits = input(true);

  constructor() {
    use_icons({ 'credit-card': creditCard });
  }
}
