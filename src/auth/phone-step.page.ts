/*
 * Takes a cell number, has the member confirm it, and then requests the text message. The number
 * is typed straight into the sign-up data in `CommonService`, so it outlives the page. The
 * `verification` input decides which method of `Signup` sends the request.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import warning from '@phosphor-icons/core/regular/warning.svg';

import { CommonService } from '../core/common';
import { phone_ok } from '../core/text/format';
import { use_icons } from '../core/look/icons';
import { UiService } from '../core/popups/ui';
import { Field } from '../core/views/field.directive';
import { Signup } from './signup';
import { SignupStep } from './signup-step';
import { VerificationName, verifications } from './verifications';

/** Asks for the number to which the shop texts a code. */
@Component({
  selector: 'app-phone-step',
  imports: [Field, IonIcon, IonInput, SignupStep],
  template: `
    <signup-step
      question="What's your cell number?"
      hint="Don't worry, this is only for signup verification."
      next_label="Send Code"
      next_icon="key"
      [ready]="valid()"
      [next]="() => show_final_send_sms_verification()"
    >
      <ion-input
        field="phone"
        name="phone"
        label="Cell number"
        labelPlacement="stacked"
        [(text)]="draft.verification_mo"
      />
      <p class="remark">
        <span class="alarm"><ion-icon name="warning" aria-hidden="true" /></span><span>SMS fees may apply</span>
      </p>
    </signup-step>
  `,
})
export class PhoneStepPage {
  /**
   * Comes from the route. Angular sets it after the constructor has run, and reading it earlier
   * throws, so it is read only when the member goes on.
   */
  readonly verification = input.required<VerificationName>();

  private readonly common = inject(CommonService);
  private readonly signup = inject(Signup);
  private readonly ui = inject(UiService);

  /**
   * The shared object itself, not a copy: each edit changes the sign-up data at once.
   */
  protected readonly draft = this.common.signupData;
  protected readonly valid = computed(() => phone_ok(this.draft.verification_mo));

  constructor() {
    use_icons({ warning });
  }

  protected async show_final_send_sms_verification(): Promise<void> {
    const lines = [`Ok, we'll send a verification code to ${this.draft.verification_mo}.`, 'SMS fees may apply'];
    // "Edit" ends here with nothing sent, and the number stays in the field.
    if (!(await this.ui.confirm({ lines }, 'Ok', 'Edit'))) return;
    const verification = this.verification();
    // A new sign-up saves its registration data along with the request. The 'pending' and
    // 'standalone' flows only ask for the code again, with their own entry from `verifications`.
    if (verification === 'signup') await this.signup.save_registration_data('sms', '/signupb');
    else await this.signup.resend_verification(verifications[verification], 'sms', true);
  }
}
