/*
 * Asks for the e-mail address and sends the finished review. The frame calls send from its next
 * button, after which the method checks the earlier steps, asks for consent where the shop
 * requires an outside review, and posts the shared draft. On success the draft is cleared and the
 * customer is taken to the message about the review or back to the first step.
 */
import { Component, inject } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import warning from '@phosphor-icons/core/regular/warning.svg';

import { CommonService } from '../../core/common';
import { delivery } from '../../core/server/delivery';
import { EventsService } from '../../core/events';
import { use_icons } from '../../core/look/icons';
import { Pages } from '../../core/pages/pages';
import { UiService } from '../../core/popups/ui';
import { Field } from '../../core/views/field.directive';
import { ReviewForm } from './review-form';
import { ReviewStepFrame } from './review-step';

@Component({
  selector: 'app-review-form-step5',
  imports: [Field, IonIcon, IonInput, ReviewStepFrame],
  template: `
    <review-step next_label="Send" [step]="5" [next]="send">
      <div class="stack">
        <h2 class="question">Thanks!<br />OK, {{ form.words.email }}</h2>
        <p class="quiet">Don't worry this email is kept private</p>
      </div>
      <ion-input field="email" label="Email Address" labelPlacement="floating" [(text)]="form.draft.email" />
      <p class="remark">
        <ion-icon name="warning" aria-hidden="true" />
        <span><b class="strong">IMPORTANT:</b> {{ form.words.important }}</span>
      </p>
    </review-step>
  `,
})
export class ReviewFormStep5Page {
  private readonly common = inject(CommonService);
  private readonly events = inject(EventsService);
  protected readonly form = inject(ReviewForm);
  private readonly pages = inject(Pages);
  private readonly ui = inject(UiService);

  // `delivery` can't look for a lost review in the list: the shop checks reviews before it publishes them.
  private readonly delivery = delivery(() => ({ action: 'save_review_form' }));

  constructor() {
    use_icons({ warning });
  }

  /**
   * This is an arrow property because the template hands it to the frame as a value, and it must
   * keep its own this.
   */
  protected readonly send = async (): Promise<void> => {
    const { draft, two_step, words } = this.form;
    // After a review was sent, the browser's back button opens this step again, with an empty draft.
    if (!([2, 3, 4] as const).every((step) => this.form.is_filled(step))) {
      // Step 5 is left out of the check because the frame already judges it through is_filled, and
      // step 1 requires nothing.
      this.ui.show_error('Please fill up all required fields');
      return;
    }
    // Cancelling ends here with the draft untouched, so the customer can press Send again.
    if (two_step && !(await this.ui.confirm(words.publish, 'Yes, I Agree', 'Cancel'))) return;
    // Several names differ from those of the draft: email becomes review_email, friend becomes
    // refer_friend with Yes or No, and review_ronumber becomes ronumber.
    const review_data = {
      name: `${draft.fname} ${draft.lname}`,
      post_as: draft.post_as,
      third_party: draft.third_party,
      review_star: draft.review_star,
      city: draft.city,
      state: draft.state,
      review_title: draft.review_title,
      review_category: draft.review_category,
      review_message: draft.review_message,
      review_email: draft.email,
      term: draft.term,
      refer_friend: draft.friend ? ('Yes' as const) : ('No' as const),
      ronumber: draft.review_ronumber,
    };
    const reply = await this.delivery.send({ review_data }, { overlay: true });
    // After a failure the draft is kept for another try.
    if (!reply.ok) return;
    this.ui.show_success(reply.message);
    // The draft is cleared before the check of reply.here, so a sent review doesn't stay in the
    // draft even when no navigation follows.
    this.events.publish('clear_review_form_data');
    if (!reply.here) return;
    // Without a message_id, or for a visitor who isn't signed in, there is no message to open.
    if (this.common.signed_in && reply.message_id) {
      await this.pages.go('/message-details', { msg_id: reply.message_id, mode: 'inbox' });
    } else await this.form.open(1);
  };
}
