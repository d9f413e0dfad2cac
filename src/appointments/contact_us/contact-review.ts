/*
 * Shows a draft on one page before it is sent: rows of entered values, then the question's text or
 * the quote's services and notes, then the contact fields. The text, notes, email and phone are
 * bound to the draft object itself, so a change here goes straight into it. The rows and the
 * services instead emit `edit` with the name of a step, which the parent opens.
 */
import { Component, computed, inject, input, output } from '@angular/core';

import { CommonService } from '../../core/common';
import type { ContactUsState } from '../../core/drafts';
import { ContactMethod } from '../steps/contact-method';
import { name_rows, ReviewRow, ReviewRows } from '../steps/review-rows';
import { ReviewTags } from '../steps/review-tags';
import { vehicle_step } from '../steps/vehicle-steps';
import { vehicle_of } from '../steps/vehicle-options';
import type { ContactStep } from './contact-steps';
import { QuestionField } from './question-field';

/** The review of a question or quote. The customer edits texts here, and other entries in their steps. */
@Component({
  selector: 'contact-review',
  imports: [ContactMethod, QuestionField, ReviewRows, ReviewTags],
  template: `
    @let request = draft();
    <review-rows [rows]="rows()" (edit)="edit.emit($event)" />
    @if (is_question()) {
      <question-field class="section" [draft]="request" />
    } @else {
      <review-tags
        kind="services"
        title="Service Requested"
        [tags]="request.final_selected_service_tag"
        [(notes)]="request.optional_service_notes"
        (edit)="edit.emit('step3')"
      />
    }
    <div class="section form">
      <h2 class="card-title">{{ is_question() ? 'Question Response' : 'Quote Response' }}</h2>
      <contact-method [contact]="request" />
    </div>
  `,
})
export class ContactReview {
  readonly draft = input.required<ContactUsState>();
  readonly edit = output<ContactStep>();

  private readonly common = inject(CommonService);

  protected readonly is_question = computed(() => this.draft().contact_subject === 'question');
  protected readonly rows = computed(() => {
    const draft = this.draft();
    const rows: ReviewRow<ContactStep>[] = name_rows(draft, this.common);
    // A question involves no vehicle, so it ends with the rows of `name_rows`.
    if (this.is_question()) return rows;
    const { year, make, model } = vehicle_of(draft);
    // Year 2015, make A and model B read "2015/ A/ B". The row's step comes from the draft,
    // because a vehicle can be entered on more than one step.
    return [...rows, { label: 'Vehicle', value: `${year}/ ${make}/ ${model}`, step: vehicle_step(draft) }];
  });
}
