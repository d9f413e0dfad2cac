/*
 * Takes the password and the choices for the next sign-in into the shared draft, then has the
 * member confirm the address before the account is created. The password arrives empty, because
 * Signup clears it before opening this page. After the confirmation, Signup sends the draft and
 * opens the page that follows from the reply.
 */
import { Component, computed, inject } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import warning from '@phosphor-icons/core/regular/warning.svg';

import { CommonService } from '../core/common';
import { use_icons } from '../core/look/icons';
import { Pages } from '../core/pages/pages';
import { UiService } from '../core/popups/ui';
import { Field } from '../core/views/field.directive';
import { KnownUsername } from './shared/known-username';
import { RememberedUser } from './shared/remembered-user';
import { SignInChoicesRow } from './sign-in-choices';
import { Signup } from './signup';
import { SignupStep } from './signup-step';
import { TermsLine } from './shared/terms-line';

/** Asks for the new account's password, and creates the account. */
@Component({
  selector: 'app-signupc',
  imports: [Field, IonIcon, IonInput, KnownUsername, SignInChoicesRow, SignupStep, TermsLine],
  template: `
    <signup-step
      question="You'll need a password."
      hint="Make sure it's 6 characters or more."
      [ready]="valid()"
      [next]="() => show_final_send_email_verification()"
    >
      <known-username [email]="draft.email" />
      <ion-input
        field="new_password"
        name="password"
        label="Password"
        labelPlacement="floating"
        [(text)]="draft.password"
      />
      <sign-in-choices [choices]="draft" />
      <terms-line agreed="By signing up, you agree to the" />
      @if (common.is_touch_or_finger_available && draft.is_touch_id) {
        <p class="remark">
          <span class="alarm"><ion-icon name="warning" aria-hidden="true" /></span>
          <span>
            After creating your password you'll be able to use {{ remembered.touch_id_name }} the next time you sign in
            on this device.
          </span>
        </p>
      }
    </signup-step>
  `,
})
export class SignupcPage {
  protected readonly common = inject(CommonService);
  protected readonly remembered = inject(RememberedUser);
  private readonly pages = inject(Pages);
  private readonly signup = inject(Signup);
  private readonly ui = inject(UiService);

  /**
   * The toggles row gets this same object and writes to it, so the remark about face or finger
   * follows the toggle without an event handler.
   */
  protected readonly draft = this.common.signupData;
  /**
   * Counts the characters as typed, without trimming: "abcde" is too short and "abcdef" will do.
   */
  protected readonly valid = computed(() => this.draft.password.length >= 6);

  constructor() {
    use_icons({ warning });
  }

  /**
   * The account is only created after "Ok", since the verification mail goes to the address shown
   * here.
   */
  protected async show_final_send_email_verification(): Promise<void> {
    const lines = [`Ok, we'll send a verification email to ${this.draft.email}`];
    // There are three outcomes: true creates the account, false goes back to edit the address, and
    // undefined, when the popup closes without an answer, leaves the member on this page.
    const right = await this.ui.confirm({ lines, stay: true }, 'Ok', 'Edit');
    // The page given here is where Signup sends the member to enter another address if this one
    // turns out to be in use.
    if (right) await this.signup.save_registration_data('email', '/signupa');
    else if (right === false) await this.pages.go('/signupa');
  }
}
