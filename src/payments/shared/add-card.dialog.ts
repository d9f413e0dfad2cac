/*
 * Shows the form for a new card in a sheet and hands the added card back to whoever opened it. The
 * Save button in the title bar reaches the form through the template variable `form`, which
 * supplies both its readiness and the saving itself.
 */
import { Component, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonIcon } from '@ionic/angular/ion-icon';
import floppyDisk from '@phosphor-icons/core/regular/floppy-disk.svg';

import { use_icons } from '../../core/look/icons';
import { closes } from '../../core/popups/sheets';
import { AppSheet } from '../../core/views/app-sheet';
import { Run } from '../../core/views/run.directive';
import { AddedCard, NewCardForm } from './new-card-form';

/** Adds a card, on top of a page on which the member pays. */
@Component({
  selector: 'app-save-card-popup',
  imports: [AppSheet, IonButton, IonButtons, IonIcon, NewCardForm, Run],
  template: `
    <app-sheet full_height title="Add New Card">
      <ion-buttons title-end slot="end">
        <ion-button fill="solid" [disabled]="!form.ready()" [run]="() => save(form)">
          <ion-icon name="floppy-disk" aria-hidden="true" slot="start" />Save
        </ion-button>
      </ion-buttons>
      <new-card-form #form [during_payment]="during_payment()" />
    </app-sheet>
  `,
})
export class AddCard {
  readonly during_payment = input(false);
  /**
   * The type given here is what the opener receives, so `save` must pass on the card and not just
   * close.
   */
  readonly close = closes<AddedCard>();

  constructor() {
    use_icons({ 'floppy-disk': floppyDisk });
  }

  protected async save(form: NewCardForm): Promise<void> {
    const added = await form.save();
    // If nothing was added, the sheet stays open with the form as it was.
    if (added) this.close(added);
  }
}
