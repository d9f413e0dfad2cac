/*
 * Shows the card that pays, or a button to get one, and reports a newly chosen or added card to
 * the parent. The component never sets `card` itself: a new card leaves through `chosen`, and the
 * view changes only when the parent passes it back in.
 */
import { Component, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import plus from '@phosphor-icons/core/regular/plus.svg';

import { use_icons } from '../../core/look/icons';
import type { SavedCard } from '../../core/server/records';
import { Sheets } from '../../core/popups/sheets';
import { Run } from '../../core/views/run.directive';
import { CardLine } from '../../payments/shared/card-line';

/** The card that pays for a membership, with a button to change it. */
@Component({
  selector: 'paying-card',
  imports: [CardLine, IonButton, IonIcon, Run],
  template: `
    @if (card(); as card) {
      <card-line [card]="card" />
      <ion-button fill="clear" [run]="() => choose()">Change</ion-button>
    } @else {
      <ion-button expand="block" fill="outline" [run]="() => (adds() ? add() : choose())">
        <ion-icon name="plus" aria-hidden="true" slot="start" />{{ adds() ? 'Add' : 'Choose' }} Payment Method
      </ion-button>
    }
  `,
})
export class PayingCard {
  readonly card = input.required<SavedCard | null>();
  /** Without a card, the button opens the form for a new one, and not the list. */
  readonly adds = input(false);
  readonly chosen = output<SavedCard>();

  private readonly sheets = inject(Sheets);

  constructor() {
    use_icons({ plus });
  }

  protected async choose(): Promise<void> {
    // The dialog is imported inside the callback, so its code isn't needed to show this component.
    const card = await this.sheets.open(
      async () => (await import('../../payments/shared/choose-card.dialog')).ChooseCard,
    );
    // Without a result nothing is emitted, and the parent keeps the card it has.
    if (card) this.chosen.emit(card);
  }

  protected async add(): Promise<void> {
    const added = await this.sheets.open(async () => (await import('../../payments/shared/add-card.dialog')).AddCard);
    // This dialog's result wraps the card in `card_data`. A card without an `id` isn't reported.
    if (added?.card_data?.id) this.chosen.emit(added.card_data);
  }
}
