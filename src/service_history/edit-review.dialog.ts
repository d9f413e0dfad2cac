import { Component, inject, input, linkedSignal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';

import type { ReviewItem } from '../content/actions';
import { amount } from '../core/text/format';
import type { Flag } from '../core/server/records';
import { closes } from '../core/popups/sheets';
import { AppSheet } from '../core/views/app-sheet';
import { Run } from '../core/views/run.directive';
import { ServiceRecords } from './service-records';
import { VisitSurvey } from './visit-survey';

/** Changes the member's review of a visit. */
@Component({
  selector: 'app-edit-review',
  imports: [AppSheet, IonButton, Run, VisitSurvey],
  template: `
    <app-sheet full_height>
      <div class="section">
        <visit-survey [(stars)]="stars" [(refer_friend)]="refer_friend" [(comments)]="text" />
      </div>
      <div footer class="sheet-foot">
        <ion-button fill="clear" (click)="close()">Cancel</ion-button>
        <ion-button [run]="() => save()">Submit</ion-button>
      </div>
    </app-sheet>
  `,
})
export class EditReviewDialog {
  readonly review = input.required<ReviewItem>();
  readonly ronumber = input.required<string>();
  readonly close = closes();

  private readonly records = inject(ServiceRecords);
  protected readonly stars = linkedSignal(() => amount(this.review().rating_point));
  protected readonly refer_friend = linkedSignal((): Flag => (this.review().refer_friend === 'Yes' ? '1' : '0'));
  protected readonly text = linkedSignal(() => this.review().review_massege);

  protected async save(): Promise<void> {
    const saved = await this.records.save_feedback('update_review', {
      star_rating: String(this.stars()),
      refer_friend: this.refer_friend(),
      review_massege: this.text(),
      ronumber: this.ronumber(),
      review_id: this.review().id,
    });
    if (saved) this.close();
  }
}
