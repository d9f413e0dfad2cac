/*
 * Shows one toggle for remembering the member and, where the device has it, one for face or
 * finger. Both handlers write straight into the object that the parent passed in, then emit
 * `changed`. Between them they keep one rule: `is_touch_id` is never left on while
 * `is_remember_me` is off.
 */
import { Component, inject, input, output } from '@angular/core';
import { IonToggle } from '@ionic/angular/ion-toggle';

import { CommonService } from '../core/common';
import { RememberedUser, SignInChoices } from './shared/remembered-user';

/** What this device remembers for the next sign-in. Face or finger only works with "Remember Me". */
@Component({
  selector: 'sign-in-choices',
  imports: [IonToggle],
  template: `
    <ion-toggle
      justify="space-between"
      style="width: 100%"
      [checked]="choices().is_remember_me"
      (ionChange)="remember($event.detail.checked)"
    >
      Remember Me
    </ion-toggle>
    @if (common.is_touch_or_finger_available) {
      <ion-toggle
        justify="space-between"
        style="width: 100%"
        [checked]="choices().is_touch_id"
        (ionChange)="use_touch_id($event.detail.checked)"
      >
        {{ remembered.touch_id_name }}
      </ion-toggle>
    }
  `,
})
export class SignInChoicesRow {
  readonly choices = input.required<SignInChoices>();
  /**
   * Carries no value: the parent reads the new state from the object it passed as `choices`.
   */
  readonly changed = output();

  protected readonly common = inject(CommonService);
  protected readonly remembered = inject(RememberedUser);

  protected remember(on: boolean): void {
    // Turning this off turns the other off too, but turning it on leaves face or finger as it was.
    this.choices().is_remember_me = on;
    if (!on) this.choices().is_touch_id = false;
    this.changed.emit();
  }

  protected use_touch_id(on: boolean): void {
    this.choices().is_touch_id = on;
    if (on) this.choices().is_remember_me = true;
    this.changed.emit();
  }
}
