/*
 * Asks for the customer's name and how the review may be signed. The inputs write straight into
 * the shared draft, and the frame enables its next button once is_filled(2) finds all three
 * answers.
 */
import { Component, inject } from '@angular/core';
import { IonInput } from '@ionic/angular/ion-input';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';

import { Field } from '../../core/views/field.directive';
import { ReviewForm } from './review-form';
import { ReviewStepFrame } from './review-step';

/**
 * No next is passed to the frame, so its default applies and open_after decides between step 3 and
 * step 4. The radio values name and anonymous go into post_as as they are and are sent with the
 * review.
 */
@Component({
  selector: 'app-review-form-step2',
  imports: [Field, IonInput, IonRadio, IonRadioGroup, ReviewStepFrame],
  template: `
    @let draft = form.draft;
    <review-step [step]="2">
      <h2 class="question">What's your name on the review?</h2>
      <ion-input field="first_name" label="First Name" labelPlacement="floating" [(text)]="draft.fname" />
      <ion-input field="last_name" label="Last Name" labelPlacement="floating" [(text)]="draft.lname" />
      <div>
        <h3 class="list-head">HOW CAN WE POST THIS REVIEW?</h3>
        <ion-radio-group
          aria-label="How can we post this review?"
          [value]="draft.post_as"
          (ionChange)="draft.post_as = $event.detail.value"
        >
          <ion-radio value="name" justify="space-between">
            <span class="strong">Your Name</span><br />
            <span class="small quiet">(Only First Letter of Last Name)</span>
          </ion-radio>
          <ion-radio value="anonymous" justify="space-between"><span class="strong">Anonymously</span></ion-radio>
        </ion-radio-group>
      </div>
    </review-step>
  `,
})
export class ReviewFormStep2Page {
  /**
   * The template reads the draft through this service, so the answers survive a change of step.
   */
  protected readonly form = inject(ReviewForm);
}
