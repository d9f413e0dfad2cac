import { NgTemplateOutlet } from '@angular/common';
import { Component, input } from '@angular/core';

import { use_styles } from '../../core/look/styles';
import { Frame } from '../../core/views/frame';
import { StepPage } from '../../frames/step-page';
import contact from '../../theme/contact.css';
import type { RequestWizard } from './request-wizard';

/** The frame of a request's step: its question, and the back and next buttons. The review has no question. */
@Component({
  selector: 'request-step',
  imports: [NgTemplateOutlet, StepPage],
  template: `
    @let step = wizard().frame();
    <step-page
      [title]="step.title"
      [back]="step.back"
      [back_to]="wizard().go_back"
      [next]="step.next"
      [next_label]="step.next_label"
      [ready]="step.ready"
      [refresh]="refresh()"
    >
      @if (step.question) {
        <div class="section form">
          <h2 class="question">{{ step.question }}</h2>
          <ng-container [ngTemplateOutlet]="content" />
        </div>
      } @else {
        <ng-container [ngTemplateOutlet]="content" />
      }
    </step-page>
    <ng-template #content><ng-content /></ng-template>
  `,
  providers: [{ provide: Frame, useExisting: RequestStep }],
  host: { '(keydown.enter)': 'leave_field($event)' },
})
export class RequestStep implements Frame {
  readonly wizard = input.required<Pick<RequestWizard<never>, 'frame' | 'go_back'>>();
  readonly refresh = input<() => Promise<unknown>>();

  constructor() {
    use_styles(contact);
  }

  /** The enter key opens the next step, but on the review it must not send the request. */
  protected leave_field(event: Event): void {
    if (this.wizard().frame().is_review && event.target instanceof HTMLInputElement) event.preventDefault();
  }
}
