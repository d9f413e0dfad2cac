import { Component, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonToggle } from '@ionic/angular/ion-toggle';

import { CommonService } from '../core/common';
import { DeviceSettings } from '../core/device/device-settings';
import { PushService } from '../core/push';
import { MemberStep } from './shared/member-step';
import { step_way } from './shared/step-way';

/** Asks for push alerts. In the sign-up every way on saves the choice; in the tour the switch itself does. */
@Component({
  selector: 'app-save-push-step',
  imports: [IonButton, IonToggle, MemberStep],
  template: `
    @let in_signup = way.entry === 'signup';
    <member-step
      [way]="way"
      [skip]="save"
      [next]="in_signup ? save : way.go_on"
      [next_label]="in_signup ? 'Confirm' : 'Continue'"
      [ready]="in_signup || common.isPushEnabled"
    >
      <div class="section stack">
        <div>
          <h1 class="question">Don't Miss Alerts!</h1>
          <p class="quiet">
            {{ in_signup ? 'Confirm that push notifications are enabled' : 'Enable push notifications.' }}
          </p>
        </div>
        @if (in_signup) {
          <ion-toggle justify="space-between" [checked]="wanted()" (ionChange)="wanted.set($event.detail.checked)">
            Allow Push Notifications
          </ion-toggle>
        } @else {
          <ion-toggle
            justify="space-between"
            [checked]="common.isPushEnabled"
            (ionChange)="push.set($event.detail.checked)"
          >
            Allow Push Notifications
          </ion-toggle>
        }
        <div>
          <ion-button fill="clear" class="flush" (click)="settings.openDeviceSetting()"
            >Check Device Settings</ion-button
          >
        </div>
      </div>
    </member-step>
  `,
})
export class PushStepPage {
  protected readonly common = inject(CommonService);
  protected readonly push = inject(PushService);
  protected readonly settings = inject(DeviceSettings);

  protected readonly way = step_way();
  /** A new member needs only say yes. */
  protected readonly wanted = signal(true);

  constructor() {
    // On a phone this brings up the system's own question.
    if (!this.common.push_token) void this.push.register();
  }

  protected readonly save = async (): Promise<void> => {
    if (await this.push.set(this.wanted())) await this.way.go_on();
  };
}
