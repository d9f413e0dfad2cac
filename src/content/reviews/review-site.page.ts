/*
 * Asks on which outside site the customer wrote the review, and keeps the chosen site's id in the
 * shared draft. The shared form skips this step when the shop doesn't ask for an outside review.
 */
import { Component, inject } from '@angular/core';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';

import { ReviewForm } from './review-form';
import { ReviewStepFrame } from './review-step';

/**
 * The id is turned into a string for the radio value, because third_party is handled as text:
 * is_filled trims it, and the group compares it with the value of each radio.
 */
@Component({
  selector: 'app-review-form-step3',
  imports: [IonRadio, IonRadioGroup, ReviewStepFrame],
  template: `
    @let draft = form.draft;
    <review-step [step]="3">
      <h2 class="question">What site did you write the review on?</h2>
      <div>
        <h3 class="list-head">SELECT REVIEW SITE</h3>
        <ion-radio-group
          aria-label="Review site"
          [value]="draft.third_party"
          (ionChange)="draft.third_party = $event.detail.value"
        >
          @for (site of form.sites; track site.localprofile_id) {
            <ion-radio [value]="'' + site.localprofile_id" justify="space-between"
              ><span class="strong">{{ site.name }}</span></ion-radio
            >
          }
        </ion-radio-group>
      </div>
    </review-step>
  `,
})
export class ReviewFormStep3Page {
  protected readonly form = inject(ReviewForm);
}
