import { inject, Service } from '@angular/core';

import type { Actions } from '../core/server/actions';
import { ApiService, is_refusal } from '../core/server/api';
import { CommonService } from '../core/common';
import type { SignupState } from '../core/drafts';
import type { Address } from '../core/pages/page-row';
import { Pages } from '../core/pages/pages';
import { Choice, UiService } from '../core/popups/ui';
import { RememberedUser } from './shared/remembered-user';
import { Verification, verifications } from './verifications';

type Step = () => unknown;

/** Statuses of an address whose account exists, but isn't active. */
const inactive = ['pending', 'unsubscribe'];
const in_use = [...inactive, 'verified'];

/** Sends the requests of the sign-up's steps, and opens the page that follows from the reply. */
@Service()
export class Signup {
  private readonly api = inject(ApiService);
  private readonly common = inject(CommonService);
  private readonly pages = inject(Pages);
  private readonly remembered = inject(RememberedUser);
  private readonly ui = inject(UiService);

  /** This device remembers new members unless they turn that off. */
  async begin(): Promise<void> {
    await this.remembered.device_checked;
    const { signupData, is_touch_or_finger_available } = this.common;
    Object.assign(signupData, { is_remember_me: true, is_touch_id: is_touch_or_finger_available });
  }

  /** Offers to resume an earlier sign-up, or to enter another address. */
  async offer_to_resume(markup: string, owner: Partial<SignupState>, enter_another: Step): Promise<void> {
    const go_on = async () => {
      await this.begin();
      Object.assign(this.common.signupData, owner);
      await this.ask_password();
    };
    const choices: Choice<Step>[] = [
      { text: 'Ok, continue with signup', value: go_on },
      { text: 'Try different Email', value: enter_another },
    ];
    const step = await this.ui.ask({ markup }, choices, 'Cancel');
    await step?.();
  }

  async check_sign_email_exist(): Promise<void> {
    const reply = await this.api.ask(
      'check_email_exists',
      { signUpData: this.record },
      { purpose: 'save', handles: in_use },
    );
    const { message, status } = reply;
    if (!reply.here) return;
    if (reply.ok) await this.ask_password();
    else if (inactive.includes(status)) await this.offer_to_resume(message, {}, () => this.enter_another());
    else if (status === 'verified') await this.offer(message, 'Signin To Existing', () => this.sign_in());
  }

  /** Creates the account. `email_step` is the page on which to enter another address. */
  async save_registration_data(verification_type: 'email' | 'sms', email_step: Address): Promise<void> {
    const { signupData } = this.common;
    signupData.verification_type = verification_type;
    const options = { purpose: 'save', handles: in_use } as const;
    const reply = await this.api.ask('save_registration_data', { sign_up_data: this.record }, options);
    const { message, status, subscriber_id } = reply;
    if (subscriber_id) {
      // The next steps are about this account, not one of an address that was entered before.
      signupData.subscriber_id = reply.ok ? subscriber_id : '';
      signupData.resend_subs_id = subscriber_id;
    }
    if (!reply.here) return;
    if (reply.ok) await this.open_verification(verifications.signup, reply);
    else if (inactive.includes(status)) {
      const resend = () => this.resend_verification(verifications.pending, 'email');
      await this.offer(message, 'Resend Verification', resend, email_step);
    } else if (status === 'verified') {
      await this.offer(message, 'Signin To Existing', () => this.sign_in(), email_step);
    }
  }

  /** Sends the mail or the code again. If the server refuses, the sign-up restarts, unless the page `stays`. */
  async resend_verification(verification: Verification, resend_type: 'email' | 'sms', stays = false): Promise<void> {
    this.common.signupData.resend_type = resend_type;
    const reply = await this.api.ask('resend_verification', { sign_up_data: this.record }, { purpose: 'save' });
    if (reply.ok) this.ui.show_success(reply.message);
    if (!reply.here) return;
    if (reply.ok) await this.open_verification(verification, reply);
    else if (is_refusal(reply) && verification.restart && !stays) await this.pages.go(verification.restart);
  }

  /** Checks whether the account is verified. The page shows a refusal itself. */
  verify(action: 'check_user_verified' | 'verify_sms_code') {
    return this.api.ask(action, { sign_up_data: this.record }, { purpose: 'save', handles: 'refusals' });
  }

  private get record(): Actions['resend_verification']['send']['sign_up_data'] {
    return this.api.addDeviceIdOsType(this.common.signupData);
  }

  private async ask_password(): Promise<void> {
    this.common.signupData.password = '';
    await this.pages.go('/signupc');
  }

  /** Opens the page for the mail or the code that the server has sent. */
  private async open_verification(
    { email_page, code_page }: Verification,
    { token, type }: { token: string; type: string },
  ): Promise<void> {
    Object.assign(this.common.signupData, { token, sms_verification_code: '' });
    await this.pages.go(type === 'email' ? email_page : code_page);
  }

  /** The address has an account already: offers its owner a next step, or to enter another address. */
  private async offer(markup: string, text: string, step: Step, email_step?: Address): Promise<void> {
    const yes = await this.ui.confirm({ markup, stay: true }, text, 'Try Another Email');
    if (yes) await step();
    else if (yes === false) await this.enter_another(email_step);
  }

  private async enter_another(email_step?: Address): Promise<void> {
    this.common.signupData.email = '';
    if (email_step) await this.pages.go(email_step);
  }

  private async sign_in(): Promise<void> {
    this.common.loginform_email = this.common.signupData.email;
    await this.pages.go('/login');
  }
}
