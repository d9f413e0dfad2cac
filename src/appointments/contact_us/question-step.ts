import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';

import { faqs } from '../../content/shared/faq-list';
import { cached_list } from '../../core/cache/cached-list';
import type { ContactUsState } from '../../core/drafts';
import { EventsService } from '../../core/events';
import { QuestionField } from './question-field';

/** The text of a question, and a link to common questions. */
@Component({
  selector: 'question-step',
  imports: [IonButton, QuestionField],
  template: `
    <question-field [draft]="draft()" />
    <ion-button class="flush" fill="clear" (click)="events.publish('OPEN_MODEL:faqs')">
      Or checkout these common questions
    </ion-button>
  `,
  host: { class: 'form' },
})
export class QuestionStep {
  readonly draft = input.required<ContactUsState>();

  protected readonly events = inject(EventsService);
  /** Loaded in advance, so that their dialog shows them at once. */
  protected readonly common_questions = cached_list(() => ({
    list: faqs,
    action: 'get_autofaq',
    rows: 'faq_list_data',
  }));
}
