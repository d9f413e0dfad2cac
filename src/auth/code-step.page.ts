/*
 * Takes the texted code into the shared sign-up draft and has Signup verify it. An accepted code
 * starts the session; a refused one opens a dialog that offers a new text message. The
 * verification name from the input selects the entry of verifications that says where resending
 * and switching to email lead.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonInput } from '@ionic/angular/ion-input';

import { is_refusal } from '../core/server/api';
import { CommonService } from '../core/common';
import { Pages } from '../core/pages/pages';
import { UiService } from '../core/popups/ui';
import { Field } from '../core/views/field.directive';
import { Run } from '../core/views/run.directive';
import { SessionStart } from './shared/session-start';
import { Signup } from './signup';
import { SignupStep } from './signup-step';
import { Verification, VerificationName, verifications } from './verifications';

/** Asks for the code that the shop has texted. */
@Component({
  selector: 'app-code-step',
  imports: [Field, IonButton, IonInput, Run, SignupStep],
  template: `
    <signup-step
      [question]="sent_to ? 'We sent you a code to ' + sent_to + '.' : 'We sent you a code.'"
      hint="Enter it below to verify your account."
      next_label="Verify"
      next_icon="user-check"
      [ready]="valid()"
      [next]="() => verify_sms_code()"
    >
      <ion-input
        field="code"
        name="code"
        label="Verification Code"
        labelPlacement="floating"
        [(text)]="draft.sms_verification_code"
      />
      <ion-button expand="block" fill="clear" [run]="() => dont_received_sms_popup()">Didn't receive SMS?</ion-button>
    </signup-step>
  `,
})
export class CodeStepPage {
  readonly verification = input.required<VerificationName>();

  private readonly common = inject(CommonService);
  private readonly pages = inject(Pages);
  private readonly session_start = inject(SessionStart);
  private readonly signup = inject(Signup);
  private readonly ui = inject(UiService);

  protected readonly draft = this.common.signupData;
  /**
   * Read once when the page is created, so the question keeps this number even if the draft
   * changes later.
   */
  protected readonly sent_to = this.draft.verification_mo;
  /**
   * Only the length is checked: "12345" keeps the step closed, "123456" opens it. Whether the code
   * is right is for the server to say.
   */
  protected readonly valid = computed(() => this.draft.sms_verification_code.length >= 6);

  protected async verify_sms_code(): Promise<void> {
    const reply = await this.signup.verify('verify_sms_code');
    const { message } = reply;
    if (reply.ok) await this.session_start.start('pending_signup', reply, { after: 'resumed', message });
    else if (reply.here && is_refusal(reply)) {
      // Declining leaves the customer on the page with the entered code still in the field, ready
      // to be corrected.
      const again = await this.ui.confirm({ title: 'Sorry!', markup: message }, 'Resend SMS', 'Try Another Code');
      if (again) await this.resend();
    }
  }

  protected async dont_received_sms_popup(): Promise<void> {
    // Each choice carries the function to run, so the picked value is called directly. Without a
    // pick there may be no function, hence the optional call below.
    const step = await this.ui.choose<() => unknown>([
      { text: 'Resend SMS', value: () => this.resend() },
      { text: 'Verify with Email', value: () => this.pages.go(this.pages_of_verification.by_email) },
    ]);
    await step?.();
  }

  private resend(): Promise<void> {
    // The old code is emptied before the request, so the step isn't ready again until a new one is
    // typed.
    this.draft.sms_verification_code = '';
    return this.signup.resend_verification(this.pages_of_verification, 'sms');
  }

  /**
   * A getter, because a required input can't be read while the page is being constructed.
   */
  private get pages_of_verification(): Verification {
    return verifications[this.verification()];
  }
}
