/*
 * Asks up to three questions about a visit and keeps the answers in two-way models, so the parent
 * owns them and sees each change at once. Nothing is sent or checked here. Which questions appear
 * depends on one input, and a question that is left out keeps the value its parent gave it.
 */
import { Component, input, model } from '@angular/core';
import { IonTextarea } from '@ionic/angular/ion-textarea';
import thumbsDown from '@phosphor-icons/core/regular/thumbs-down.svg';
import thumbsUp from '@phosphor-icons/core/regular/thumbs-up.svg';

import { StarRating } from '../content/shared/star-rating';
import { use_icons } from '../core/look/icons';
import type { Flag } from '../core/server/records';
import { ChoiceButtons } from '../core/views/choice-buttons';

export interface SurveyQuestions {
  stars: boolean;
  refer_friend: boolean;
  comments: boolean;
}

/** The shop's questions about a visit. */
@Component({
  selector: 'visit-survey',
  imports: [ChoiceButtons, IonTextarea, StarRating],
  template: `
    @if (asks().stars) {
      <div>
        <p class="strong">How would you rate our service?</p>
        <star-rating label="How would you rate our service?" [(stars)]="stars" />
      </div>
    }
    @if (asks().refer_friend) {
      <div class="stack">
        <p class="strong">Would you be likely to refer a friend?</p>
        <choice-buttons
          label="Would you be likely to refer a friend?"
          [choices]="[
            ['0', 'No', 'thumbs-down'],
            ['1', 'Yes', 'thumbs-up'],
          ]"
          [(value)]="refer_friend"
        />
      </div>
    }
    @if (asks().comments) {
      <ion-textarea
        aria-label="Your review"
        placeholder="Type your review of the visit here"
        autocapitalize="sentences"
        [autoGrow]="true"
        [rows]="3"
        [value]="comments()"
        (ionInput)="comments.set($event.detail.value ?? '')"
      />
    }
  `,
  host: { class: 'form' },
})
export class VisitSurvey {
  /**
   * Without this input all three questions appear. A parent that passes it has to set all three
   * flags, as the object replaces the default as a whole.
   */
  readonly asks = input<SurveyQuestions>({ stars: true, refer_friend: true, comments: true });
  readonly stars = model.required<number>();
  /**
   * Holds '0' for No and '1' for Yes, as the choices in the template do. VisitRebate compares the
   * saved review's field of this name with 'Yes' instead.
   */
  readonly refer_friend = model.required<Flag>();
  readonly comments = model.required<string>();

  constructor() {
    use_icons({ 'thumbs-down': thumbsDown, 'thumbs-up': thumbsUp });
  }
}
