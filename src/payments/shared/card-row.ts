/*
 * Shows a saved card as a list item that reports clicks to its parent. It holds no state: the
 * card's record and two switches decide the look. With `marked` on, the primary card gets a check
 * mark and the others an empty circle; with it off, there is no mark at all.
 */
import { Component, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import checkCircle from '@phosphor-icons/core/regular/check-circle.svg';
import circle from '@phosphor-icons/core/regular/circle.svg';
import creditCard from '@phosphor-icons/core/regular/credit-card.svg';

import { use_icons } from '../../core/look/icons';
import type { SavedCard } from '../../core/server/records';
import { CardExpiry } from './card-line';

/** A card on file, as a row of a list or at the top of its own page. */
@Component({
  selector: 'card-row',
  imports: [CardExpiry, IonIcon, IonItem, IonLabel],
  template: `
    @let shown = card();
    @let is_primary = marked() && shown.is_default === '1';
    <ion-item
      [button]="can_open()"
      [detail]="false"
      [class.chosen]="is_primary"
      [class.card-inactive]="shown.is_card_expired"
      (click)="opened.emit()"
    >
      @if (is_primary) {
        <ion-icon name="check-circle" slot="start" role="img" aria-label="Primary card" />
      } @else if (marked()) {
        <ion-icon name="circle" slot="start" aria-hidden="true" [class.expire-icon]="shown.is_card_expired" />
      }
      <ion-label>
        @if (shown.card_brand_display) {
          <h2>{{ shown.card_brand_display }}</h2>
        }
        @if (shown.card_last4_digit) {
          <p class="digits">
            ending in <b>{{ shown.card_last4_digit }}</b>
          </p>
        }
        <p><card-expiry [card]="shown" /></p>
      </ion-label>
      @if (shown.card_type_logo; as logo) {
        <img slot="end" [src]="logo" alt="" />
      } @else {
        <ion-icon name="credit-card" slot="end" aria-hidden="true" />
      }
    </ion-item>
  `,
})
export class CardRow {
  /**
   * Its `is_default` flag is text, and only "1" means primary. A card with "1" is still shown as
   * an ordinary one while `marked` is false.
   */
  readonly card = input.required<SavedCard>();
  /** Marks the member's primary card. */
  readonly marked = input(false);
  /**
   * Decides only whether the item is rendered as a button. The click handler doesn't look at it.
   */
  readonly can_open = input(true);
  /**
   * Carries no value, so the parent must know from its own template which card the row belongs to.
   */
  readonly opened = output();

  /**
   * The icons for both marks and for a card without a logo. The warning for an expired card is
   * registered by `CardExpiry`.
   */
  constructor() {
    use_icons({ 'check-circle': checkCircle, circle, 'credit-card': creditCard });
  }
}
