import { Component, computed, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import warning from '@phosphor-icons/core/regular/warning.svg';

import { ApiService } from '../core/server/api';
import { CommonService } from '../core/common';
import { use_icons } from '../core/look/icons';
import { handed_over, Pages } from '../core/pages/pages';
import { reactive } from '../core/reactive';
import { isEmail } from '../core/text/text';
import { UiService } from '../core/popups/ui';
import { Field } from '../core/views/field.directive';
import { FocusFirst } from '../core/views/focus-first.directive';
import { Run } from '../core/views/run.directive';
import { StepPage } from '../frames/step-page';
import { SessionStart } from './shared/session-start';
import { Signup } from './signup';

declare module '../core/pages/pages' {
  interface HandOver {
    /** The account whose password is reset, and the token from the link in the mail. */
    password_reset?: {
      email: string;
      token?: string;
      /** The account was created through a provider and has no password yet. */
      is_create_password_case?: boolean;
    };
  }
}

const PasswordReset = reactive(() => ({ email: '', token: '', password: '', password2: '' }));

/** Resets a password in three steps: the address, the token from the mail, the new password. */
@Component({
  selector: 'app-forget-password',
  imports: [Field, FocusFirst, IonButton, IonIcon, IonInput, Run, StepPage],
  templateUrl: './forget-password.page.html',
})
export class ForgetPasswordPage {
  private readonly api = inject(ApiService);
  private readonly common = inject(CommonService);
  private readonly pages = inject(Pages);
  private readonly session_start = inject(SessionStart);
  private readonly signup = inject(Signup);
  private readonly ui = inject(UiService);

  protected readonly draft = new PasswordReset();
  protected readonly step = signal<1 | 2 | 3>(1);
  protected readonly is_create_password_case: boolean;
  protected readonly valid = computed(() => {
    const { email, token, password, password2 } = this.draft;
    if (this.step() === 1) return isEmail(email);
    if (this.step() === 2) return token.trim() !== '';
    return password.trim() !== '' && password.length >= 6 && password === password2;
  });

  constructor() {
    use_icons({ warning });
    const { email = '', token, is_create_password_case = false } = handed_over().password_reset ?? {};
    this.is_create_password_case = is_create_password_case;
    this.draft.email = email;
    // The link in the mail skips the first step.
    if (token === undefined || !isEmail(email)) return;
    this.draft.token = token;
    this.step.set(2);
  }

  protected async forget_pass_step1(): Promise<void> {
    const { draft } = this;
    const forget_pass_data = this.api.addDeviceIdOsType({ email: draft.email });
    const handles = ['pending', 'unsubscribe'];
    const reply = await this.api.ask('forget_password_request', { forget_pass_data }, { overlay: true, handles });
    if (reply.ok) {
      this.ui.show_success(reply.message);
      // The sign-in page keeps to a member whom it remembers.
      if (reply.here && !this.common.previous_user_data) this.common.loginform_email = draft.email;
      this.step.set(2);
    } else if (reply.here && handles.includes(reply.status)) {
      const { message, email = '', fname = '', lname = '' } = reply;
      await this.signup.offer_to_resume(message, { email, fname, lname }, () => (draft.email = ''));
    }
  }

  protected async forget_pass_step2(): Promise<void> {
    const { email, token } = this.draft;
    const forget_pass_data = this.api.addDeviceIdOsType({ email, token });
    const reply = await this.api.ask('forget_password_confirm', { forget_pass_data }, { overlay: true });
    if (reply.ok) {
      this.ui.show_success(reply.message);
      this.step.set(3);
    } else if (reply.status !== 'lost') this.draft.token = '';
  }

  protected async forget_pass_step3(): Promise<void> {
    const { email, password } = this.draft;
    // Sends the token again: only it proves that the customer owns the address.
    const forget_pass_data = this.api.addDeviceIdOsType(this.draft);
    const reply = await this.api.ask('forget_password_complete', { forget_pass_data }, { overlay: true });
    if (!reply.ok) return;
    this.ui.show_success(reply.message);
    if (reply.here) await this.login(email, password);
  }

  /** Signs in with the new password. If that fails, opens the sign-in page with the address filled in. */
  private async login(email: string, password: string): Promise<void> {
    const login_data = this.api.addDeviceIdOsType({ email, password }, this.common.push_token || null);
    const reply = await this.api.ask('login', { login_data }, { overlay: true });
    if (reply.ok) {
      await this.session_start.start('password_reset', reply);
      return;
    }
    this.common.loginform_email = email;
    if (reply.here) await this.pages.go('/login');
  }
}
