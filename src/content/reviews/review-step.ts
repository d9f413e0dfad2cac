/*
 * Wraps a step's fields in the common page with title, next button and back handling. The step
 * number drives all of it: ReviewForm uses it to judge completeness and to find the neighbouring
 * steps.
 */
import { Component, inject, input, OnInit } from '@angular/core';

import { begin_with_member } from '../../core/member/member-prefill';
import { Pages } from '../../core/pages/pages';
import { StepPage } from '../../frames/step-page';
import { ReviewForm, ReviewStep } from './review-form';

/** The frame of the steps after the first. */
@Component({
  selector: 'review-step',
  imports: [StepPage],
  template: `
    <step-page
      [title]="form.words.title"
      [ready]="form.is_filled(step())"
      [next]="next() ?? go_on"
      [next_label]="next_label()"
    >
      <div class="section form"><ng-content /></div>
    </step-page>
  `,
})
export class ReviewStepFrame implements OnInit {
  readonly step = input.required<ReviewStep>();
  /** What the next button does; by default it opens the next step. */
  readonly next = input<() => Promise<unknown>>();
  readonly next_label = input('Next');

  protected readonly form = inject(ReviewForm);
  private readonly pages = inject(Pages);

  constructor() {
    // Each step does this as well as the first, since a step can be opened directly.
    begin_with_member(() => this.form.draft);
  }

  ngOnInit(): void {
    // A required input has no value in the constructor; by now step is set.
    this.pages.on_back(() => this.form.open_before(this.step()));
  }

  protected readonly go_on = (): Promise<boolean> => this.form.open_after(this.step());
}
