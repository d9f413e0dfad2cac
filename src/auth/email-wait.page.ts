/*
 * Asks the server, at the customer's tap, whether the mailed link has been followed, and starts
 * the session if it has. The verification name separates a new sign-up from a resumed one, which
 * changes the wording, the way the session starts and the options offered. A refusal leads to a
 * dialog with the server's message, from which the mail can be sent again or another page opened.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import warning from '@phosphor-icons/core/regular/warning.svg';

import { is_refusal } from '../core/server/api';
import { CommonService } from '../core/common';
import { use_icons } from '../core/look/icons';
import { Pages } from '../core/pages/pages';
import { UiService } from '../core/popups/ui';
import { Run } from '../core/views/run.directive';
import { StepPage } from '../frames/step-page';
import { SessionStart } from './shared/session-start';
import { Signup } from './signup';
import { Verification, VerificationName, verifications } from './verifications';

/** Waits until the customer has followed the link in the mail. */
@Component({
  selector: 'app-email-wait',
  imports: [IonButton, IonIcon, Run, StepPage],
  template: `
    <step-page title="Signup">
      <div class="section form">
        <div class="stack">
          <h2 class="question">{{ is_new() ? 'We sent' : 'We resent' }} you a verification email.</h2>
          <p>
            Go ahead! Check your inbox now to verify <span class="strong">{{ email }}</span>
          </p>
        </div>
        <ion-button expand="block" class="long" [run]="() => check_user_verified()"
          >Click HERE after email verified</ion-button
        >
        <ion-button expand="block" fill="clear" [run]="() => dont_received_email_popup()"
          >Didn't receive email?</ion-button
        >
        <p class="remark">
          <span class="alarm"><ion-icon name="warning" aria-hidden="true" /></span>
          <span>
            <span class="strong">IMPORTANT:</span> If you do not see your email please check your SPAM filters and/or
            junk folder.
          </span>
        </p>
      </div>
    </step-page>
  `,
})
export class EmailWaitPage {
  readonly verification = input.required<VerificationName>();

  private readonly common = inject(CommonService);
  private readonly pages = inject(Pages);
  private readonly session_start = inject(SessionStart);
  private readonly signup = inject(Signup);
  private readonly ui = inject(UiService);

  /**
   * Every name but "signup" counts as resumed: the heading then says "resent", and the menu offers
   * a text message too.
   */
  protected readonly is_new = computed(() => this.verification() === 'signup');
  protected readonly email = this.common.signupData.email;

  constructor() {
    use_icons({ warning });
  }

  protected async check_user_verified(): Promise<void> {
    const reply = await this.signup.verify('check_user_verified');
    const { message } = reply;
    if (reply.ok && this.is_new()) {
      // The field may be missing or an empty string, and both become false here.
      const connected = !!reply.is_subscriber_connected_with_ostres;
      await this.session_start.start('signup', reply, { after: 'signup', connected });
    } else if (reply.ok) {
      // A resumed sign-up passes on the server's message in place of the connection flag.
      await this.session_start.start('pending_signup', reply, { after: 'resumed', message });
    } else if (reply.here && is_refusal(reply)) await this.explain(message);
  }

  protected async dont_received_email_popup(): Promise<void> {
    // For a new sign-up the second entry is the value false instead of an option, so only
    // resending is offered.
    const step = await this.ui.choose<() => unknown>([
      { text: 'Resend verification email', value: () => this.resend() },
      !this.is_new() && {
        text: 'Verify with SMS text message',
        value: () => this.pages.go(this.pages_of_verification.phone_page),
      },
    ]);
    await step?.();
  }

  private async explain(markup: string): Promise<void> {
    // The presence of edit decides both the label and the target, so the two have to be changed
    // together. With edit the button reads "Edit" and opens that page; without it, the button
    // offers the text message and opens phone_page.
    const { edit, phone_page } = this.pages_of_verification;
    const other_option = edit ? 'Edit' : 'Verify with SMS text message';
    const again = await this.ui.confirm({ title: 'Sorry!', markup, stay: true }, 'Resend Email', other_option);
    // The strict comparison with false keeps a dialog that ends without an answer from opening the
    // other page.
    if (again) await this.resend();
    else if (again === false) await this.pages.go(edit ?? phone_page);
  }

  /**
   * Shared by the menu and the dialog, so both send through the same channel, "email".
   */
  private resend(): Promise<unknown> {
    return this.signup.resend_verification(this.pages_of_verification, 'email');
  }

  /**
   * Looked up at each use, since the required input has no value yet during construction.
   */
  private get pages_of_verification(): Verification {
    return verifications[this.verification()];
  }
}
