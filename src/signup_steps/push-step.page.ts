/*
 * Shows one switch for push alerts and decides, by where the step was opened from, when its value
 * is saved. In the sign-up the switch only changes the local `wanted` signal, and both ways
 * forward send that signal through `keep_choice`. In other places the switch calls `PushService`
 * at once and the main button merely moves on. `MemberStep` opens the next step itself after a
 * skip, whereas `save` has to do so on its own.
 */
import { Component, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonToggle } from '@ionic/angular/ion-toggle';
import bell from '@phosphor-icons/core/regular/bell.svg';

import { CommonService } from '../core/common';
import { DeviceSettings } from '../core/device/device-settings';
import { use_icons } from '../core/look/icons';
import { PushService } from '../core/member/push';
import { use_styles } from '../core/look/styles';
import { Switch } from '../core/views/switch.directive';
import contact from '../theme/contact.css';
import { MemberStep } from './shared/member-step';
import { step_context } from './shared/step-context';

/** Asks for push alerts. In the sign-up "Confirm" and "Skip" save the choice; in the tour the switch does. */
@Component({
  selector: 'app-save-push-step',
  imports: [IonButton, IonIcon, IonToggle, MemberStep, Switch],
  template: `
    <member-step
      [context]="context"
      [skip]="keep_choice"
      [next]="in_signup ? save : context.go_on"
      [next_label]="in_signup ? 'Confirm' : 'Continue'"
      [ready]="in_signup || common.isPushEnabled"
      [tabs]="true"
    >
      <div class="section">
        <h2 class="question">Don't Miss Alerts!</h2>
        <p class="quiet">
          {{ in_signup ? 'Confirm that push notifications are enabled' : 'Enable push notifications.' }}
        </p>
      </div>
      <div class="section switches">
        <ion-toggle justify="space-between" [on]="in_signup ? wanted() : common.isPushEnabled" [turn]="turn">
          <span class="option"><ion-icon name="bell" aria-hidden="true" />Allow Push Notifications</span>
        </ion-toggle>
        <ion-button fill="clear" class="flush" (click)="settings.openDeviceSetting()">Check Device Settings</ion-button>
      </div>
    </member-step>
  `,
})
export class PushStepPage {
  protected readonly common = inject(CommonService);
  private readonly push = inject(PushService);
  protected readonly settings = inject(DeviceSettings);

  protected readonly context = step_context();
  protected readonly in_signup = this.context.opened_from === 'signup';
  /** On, so that a new member only has to confirm. */
  protected readonly wanted = signal(true);

  constructor() {
    use_icons({ bell });
    use_styles(contact);
    // On a phone this shows the system's own question.
    if (!this.common.push_token) void this.push.register();
  }

  /**
   * An arrow property, since the template hands the function itself to the switch and `this` must
   * still be the page when it runs.
   */
  protected readonly turn = async (on: boolean): Promise<void> => {
    if (this.in_signup) this.wanted.set(on);
    else await this.push.set(on);
  };

  /**
   * Passes on what `push.set` returns, because its two callers read it differently: `MemberStep`
   * stays on the page only for null, while `save` stays for anything falsy. A result of false
   * therefore keeps the member here after "Confirm" but not after "Skip".
   */
  protected readonly keep_choice = () => this.push.set(this.wanted(), { may_decide_later: true });

  protected readonly save = async (): Promise<void> => {
    if (await this.keep_choice()) await this.context.go_on();
  };
}
