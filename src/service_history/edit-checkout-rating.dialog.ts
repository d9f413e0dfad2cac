import { Component, inject, input, linkedSignal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';

import { closes } from '../core/popups/sheets';
import { AppSheet } from '../core/views/app-sheet';
import { Run } from '../core/views/run.directive';
import type { CheckoutRating } from './actions';
import { ServiceRecords } from './service-records';
import { VisitFaces } from './shared/visit-faces';

/** Changes the member's rating of a visit. Closes with the new rating once it is saved. */
@Component({
  selector: 'app-edit-checkout-rating',
  imports: [AppSheet, IonButton, Run, VisitFaces],
  template: `
    <app-sheet>
      <div class="section"><visit-faces [(rating)]="rating" /></div>
      <div footer class="sheet-foot">
        <ion-button fill="clear" (click)="close()">Cancel</ion-button>
        <ion-button [disabled]="!rating()" [run]="() => save()">Submit</ion-button>
      </div>
    </app-sheet>
  `,
})
export class EditCheckoutRatingDialog {
  readonly vehicle_checkout_id = input.required<string>();
  readonly vehicle_checkout_rating = input.required<CheckoutRating | ''>();
  readonly close = closes<CheckoutRating>();

  private readonly records = inject(ServiceRecords);
  protected readonly rating = linkedSignal(() => this.vehicle_checkout_rating());

  protected async save(): Promise<void> {
    const rating = this.rating();
    if (!rating) return;
    const { vehicle_checkout_id } = this;
    const sent = { rating, vehicle_checkout_id: vehicle_checkout_id() };
    if (await this.records.save_feedback('save_checkout_rating_value', sent)) this.close(rating);
  }
}
