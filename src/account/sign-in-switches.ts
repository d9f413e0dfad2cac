/*
 * Shows the sign-in toggles and turns each flip into a change of what RememberedUser holds,
 * followed by a popup with the outcome. The toggles read their state from the services and pass
 * the wanted state to the handlers below, which never set a toggle themselves. The two settings
 * are linked: turning off remembering asks first if touch sign-in is in use.
 */
import { Component, inject } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonToggle } from '@ionic/angular/ion-toggle';
import fingerprint from '@phosphor-icons/core/regular/fingerprint.svg';
import userCircle from '@phosphor-icons/core/regular/user-circle.svg';

import { RememberedUser } from '../auth/shared/remembered-user';
import { CommonService } from '../core/common';
import { use_icons } from '../core/look/icons';
import { UiService } from '../core/popups/ui';
import { Switch } from '../core/views/switch.directive';

/** The switches for what this device remembers for the next sign-in. */
@Component({
  selector: 'sign-in-switches',
  imports: [IonIcon, IonToggle, Switch],
  template: `
    <ion-toggle justify="space-between" [on]="common.is_remember_me" [turn]="remember">
      <span class="option"><ion-icon name="user-circle" aria-hidden="true" />Remember Me</span>
    </ion-toggle>
    @if (common.is_touch_or_finger_available) {
      <ion-toggle justify="space-between" [on]="remembered.uses_touch_id()" [turn]="use_touch_id">
        <span class="option"><ion-icon name="fingerprint" aria-hidden="true" />{{ remembered.touch_id_name }}</span>
      </ion-toggle>
    }
  `,
  host: { class: 'section switches' },
})
export class SignInSwitches {
  protected readonly common = inject(CommonService);
  protected readonly remembered = inject(RememberedUser);
  private readonly ui = inject(UiService);

  constructor() {
    // The keys must equal the icon names in the template.
    use_icons({ fingerprint, 'user-circle': userCircle });
  }

  /**
   * An arrow function in a field, because the template passes it to the toggle as a value and
   * `this` must still be the component when it is called.
   */
  protected readonly remember = async (on: boolean): Promise<void> => {
    if (on) {
      this.remembered.remember();
      this.ui.show_success('Remember me now enabled');
      return;
    }
    // The question comes only if touch sign-in would be lost too. Declining returns before
    // anything is removed.
    if (this.remembered.uses_touch_id()) {
      const lines = [
        `If you turn off Remember me, you won't be able to login in with ${this.remembered.touch_id_name}.`,
      ];
      if (!(await this.ui.confirm({ title: 'Are you sure?', lines }, "Yes, I'm Sure"))) return;
    }
    // Awaited, so the message appears only once the removal has finished.
    await this.remembered.remove_previous_saved_user_data();
    this.ui.show_error('Your login credentials will now be forgotten when you sign-out');
  };

  protected readonly use_touch_id = async (on: boolean): Promise<void> => {
    const name = this.remembered.touch_id_name;
    const done = await this.remembered.set_touch_id(on);
    // A failure is reported for both directions: with `on` false the text says "could not be
    // disabled".
    if (!done) this.ui.show_error(`Sorry! ${name} could not be ${on ? 'enabled' : 'disabled'}. Please try again.`);
    else if (on) this.ui.show_success(`Login with ${name} Enabled`);
    else this.ui.show_error(`${name} now disabled`);
  };
}
