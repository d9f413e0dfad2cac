/*
 * Lays out one sign-up question with its hint, and projects the caller's field below them. The
 * inputs pass through to the step page, so the caller decides when the step is ready and what
 * happens next.
 */
import { Component, input } from '@angular/core';
import key from '@phosphor-icons/core/regular/key.svg';
import userCheck from '@phosphor-icons/core/regular/user-check.svg';

import { use_icons } from '../core/look/icons';
import { StepPage } from '../frames/step-page';

/** A step of the sign-up: one question, with its field inside. */
@Component({
  selector: 'signup-step',
  imports: [StepPage],
  template: `
    <step-page title="Signup" [ready]="ready()" [next]="next()" [next_label]="next_label()" [next_icon]="next_icon()">
      <div class="section form">
        <div class="stack">
          <h2 class="question">{{ question() }}</h2>
          <p class="quiet">{{ hint() }}</p>
        </div>
        <ng-content />
      </div>
    </step-page>
  `,
})
export class SignupStep {
  readonly question = input.required<string>();
  readonly hint = input.required<string>();
  readonly ready = input.required<boolean>();
  /**
   * Takes the function itself, not its result, so callers wrap their method in an arrow function
   * to keep its `this`.
   */
  readonly next = input.required<() => Promise<unknown>>();
  readonly next_label = input('Next');
  readonly next_icon = input<'caret-right' | 'key' | 'user-check'>('caret-right');

  constructor() {
    // Registers the two icons that a step may choose instead of the default.
    use_icons({ key, 'user-check': userCheck });
  }
}
