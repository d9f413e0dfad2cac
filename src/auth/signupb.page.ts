/*
 * Takes a replacement address into the shared sign-up draft and has the server check it. A free
 * address leads on to the password page. For one already in use, Signup offers to resume the
 * sign-up or to sign in. If the member prefers another address, it empties the draft's address and
 * this page stays open.
 */
import { Component, computed, inject } from '@angular/core';
import { IonInput } from '@ionic/angular/ion-input';

import { CommonService } from '../core/common';
import { isEmail } from '../core/text/text';
import { Field } from '../core/views/field.directive';
import { Signup } from './signup';
import { SignupStep } from './signup-step';
import { TermsLine } from './shared/terms-line';

/** Asks for another address in place of one that couldn't be verified. */
@Component({
  selector: 'app-signupb',
  imports: [Field, IonInput, SignupStep, TermsLine],
  template: `
    <signup-step
      question="What's your email?"
      hint="We won't send you spam. Opt out anytime."
      [ready]="valid()"
      [next]="() => signup.check_sign_email_exist()"
    >
      <ion-input field="email" name="email" label="Email Address" labelPlacement="floating" [(text)]="draft.email" />
      <terms-line agreed="By signing up, you agree to the" />
    </signup-step>
  `,
})
export class SignupbPage {
  protected readonly signup = inject(Signup);
  /**
   * The same draft that Signup sends, so the request needs no argument.
   */
  protected readonly draft = inject(CommonService).signupData;
  protected readonly valid = computed(() => isEmail(this.draft.email));
}
