/*
 * Shows the member's saved cards in a sheet and hands the chosen one back to whoever opened it. A
 * tap on a row closes the sheet with that card. The button opens a second sheet for a new card,
 * whose result either closes this one too or only reloads the list.
 */
import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import plus from '@phosphor-icons/core/regular/plus.svg';

import { cached_list } from '../../core/cache/cached-list';
import { use_icons } from '../../core/look/icons';
import type { SavedCard } from '../../core/server/records';
import { closes, Sheets } from '../../core/popups/sheets';
import { use_styles } from '../../core/look/styles';
import { AppSheet } from '../../core/views/app-sheet';
import { ListRows, RowOf } from '../../core/views/list-rows';
import money from '../../theme/money.css';
import { CardRow } from './card-row';
import { saved_cards } from './saved-cards';

/** Lets the member pay with another card on file, or add one. */
@Component({
  selector: 'app-saved-card-list',
  imports: [AppSheet, CardRow, IonButton, IonIcon, ListRows, RowOf],
  template: `
    <app-sheet title="Choose Card On File" refresh_text="Pull to refresh..." [refresh]="() => cards.reload()">
      <list-rows none="No Card(s) Saved" [list]="cards">
        <card-row *row="let card of cards" [card]="card" (opened)="close(card)" />
      </list-rows>
      <div class="section">
        <ion-button expand="block" fill="outline" (click)="add()">
          <ion-icon name="plus" aria-hidden="true" slot="start" />Add New Card
        </ion-button>
      </div>
    </app-sheet>
  `,
})
export class ChooseCard {
  readonly close = closes<SavedCard>();

  private readonly sheets = inject(Sheets);
  protected readonly cards = cached_list(() => ({
    list: saved_cards,
    action: 'get_payment_method_list',
    rows: 'card_list_data',
  }));

  constructor() {
    use_icons({ plus });
    use_styles(money);
  }

  protected async add(): Promise<void> {
    // The import runs on the first tap, so the code of the add dialog isn't loaded for members who
    // just pick a card.
    const load = async () => (await import('./add-card.dialog')).AddCard;
    const added = await this.sheets.open(load, { during_payment: true });
    // Needs both the member's wish and the card itself. If the wish is there but `card_data` is
    // missing, the list is reloaded instead, so that the member can tap the new card. A dialog
    // that closes without a result changes nothing.
    if (added?.use_card_for_payment && added.card_data) this.close(added.card_data);
    else if (added) await this.cards.reload();
  }
}
