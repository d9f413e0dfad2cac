import { Component, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import caretRight from '@phosphor-icons/core/regular/caret-right.svg';
import key from '@phosphor-icons/core/regular/key.svg';
import userCheck from '@phosphor-icons/core/regular/user-check.svg';

import { use_icons } from '../core/icons';
import { FocusFirst } from '../core/views/focus-first.directive';
import { Run } from '../core/views/run.directive';
import { AppPage } from '../shell/app-page';
import { StepBar } from '../shell/step-bar';

/** A step of the sign-up: one question, and the way on in the step's head. The field stands inside. */
@Component({
  selector: 'signup-step',
  imports: [AppPage, FocusFirst, IonButton, IonIcon, Run, StepBar],
  template: `
    <app-page>
      <step-bar header title="Signup">
        <ion-button fill="clear" type="submit" form="signup-step" [disabled]="!ready()" [run]="next()">
          {{ next_label() }}<ion-icon [name]="next_icon()" aria-hidden="true" slot="end" />
        </ion-button>
      </step-bar>
      <form id="signup-step" class="section form" focus-first>
        <div class="stack">
          <h1 class="question">{{ question() }}</h1>
          <p class="quiet">{{ hint() }}</p>
        </div>
        <ng-content />
      </form>
    </app-page>
  `,
})
export class SignupStep {
  readonly question = input.required<string>();
  readonly hint = input.required<string>();
  /** What was entered can be right. */
  readonly ready = input.required<boolean>();
  readonly next = input.required<() => Promise<unknown>>();
  readonly next_label = input('Next');
  readonly next_icon = input<'caret-right' | 'key' | 'user-check'>('caret-right');

  constructor() {
    use_icons({ 'caret-right': caretRight, key, 'user-check': userCheck });
  }
}
