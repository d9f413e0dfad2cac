/*
 * Shows the sign-in form and turns a password, a keychain session or a provider into a running
 * session. Both sign-ins handled here end in `SessionStart`: `login` sends the form and passes the
 * accepted reply to `start`, while `login_with_touch_id` reads token and id from the keychain and
 * passes them to `resume`. The address comes from the remembered member if there is one, else from
 * the form. `CommonService` carries the address and choices between pages, and `RememberedUser`
 * keeps them on the device.
 */
import { Component, computed, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import envelopeSimple from '@phosphor-icons/core/regular/envelope-simple.svg';
import fingerprint from '@phosphor-icons/core/regular/fingerprint.svg';
import warning from '@phosphor-icons/core/regular/warning.svg';
import x from '@phosphor-icons/core/regular/x.svg';

import { ApiService, is_refusal } from '../core/server/api';
import { CommonService } from '../core/common';
import { verify_keychain_data } from '../core/device/keychain';
import { use_icons } from '../core/look/icons';
import { Pages } from '../core/pages/pages';
import { reactive } from '../core/reactive';
import { isEmail, show_partial_email } from '../core/text/text';
import { UiService } from '../core/popups/ui';
import { Field } from '../core/views/field.directive';
import { FocusFirst } from '../core/views/focus-first.directive';
import { Run } from '../core/views/run.directive';
import { AppPage } from '../frames/app-page';
import { show_handed_over_notice } from './handed-over-notice';
import { KnownUsername } from './shared/known-username';
import { RememberedUser } from './shared/remembered-user';
import { SessionStart } from './shared/session-start';
import { SignInChoicesRow } from './sign-in-choices';
import { Signup } from './signup';
import { offered_providers, SocialButtons } from './social-buttons';
import { TermsLine } from './shared/terms-line';

/**
 * `filled_in` reads these fields inside a computed signal, which would go stale if they were plain
 * properties.
 */
const LoginForm = reactive(() => ({ email: '', password: '' }));

/** Signs a member in: by e-mail and password, by face or finger, or through a provider. */
@Component({
  selector: 'app-login',
  imports: [
    AppPage,
    Field,
    FocusFirst,
    IonButton,
    IonButtons,
    IonIcon,
    IonInput,
    KnownUsername,
    Run,
    SignInChoicesRow,
    SocialButtons,
    TermsLine,
  ],
  templateUrl: './login.page.html',
})
export class LoginPage {
  protected readonly common = inject(CommonService);
  protected readonly pages = inject(Pages);
  protected readonly remembered = inject(RememberedUser);
  private readonly api = inject(ApiService);
  private readonly session_start = inject(SessionStart);
  private readonly signup = inject(Signup);
  private readonly ui = inject(UiService);

  protected readonly show_partial_email = show_partial_email;
  protected readonly providers = computed(() => offered_providers(this.common.shop_info));
  protected readonly form = new LoginForm();
  /** The address that another page or a link has passed on. */
  private readonly named_email = this.common.loginform_email;
  protected readonly remembered_email = computed(() => {
    const { is_remember_me, previous_user_data } = this.common;
    const email = (is_remember_me && previous_user_data?.email) || '';
    return this.named_email && this.named_email !== email ? '' : email;
  });
  /**
   * While a member is remembered, whatever `form.email` holds is ignored.
   */
  private readonly email = computed(() => this.remembered_email() || this.form.email);
  /**
   * With a valid address, 'abcde' (5 characters) is too short and 'abcdef' (6) is enough.
   */
  protected readonly filled_in = computed(() => isEmail(this.email()) && this.form.password.length >= 6);

  /**
   * The second condition matters when a link names somebody else: the keychain session belongs to
   * the remembered member, not to that address.
   */
  protected readonly can_use_touch_id = computed(
    () => this.remembered.can_use_keychain() && this.remembered_email() !== '',
  );
  /**
   * The member chose face or finger, but the keychain has no session for this store. A sign-in by
   * password can then save one.
   */
  protected readonly touch_id_after_sign_in = computed(() => {
    const { is_touch_or_finger_available, is_touch_id } = this.common;
    return is_touch_or_finger_available && is_touch_id && !this.remembered.can_use_keychain();
  });

  constructor() {
    use_icons({ 'envelope-simple': envelopeSimple, fingerprint, warning, x });
    this.form.email = this.named_email;
    show_handed_over_notice();
    // Not awaited, as a constructor can't wait; the form is usable meanwhile.
    void this.prompt_for_touch_id();
  }

  /** A member who signs in by face or finger needn't tap anything. */
  private async prompt_for_touch_id(): Promise<void> {
    // Until the check is done, `can_use_keychain` is false even if a session is saved, so the
    // prompt would be skipped.
    await this.remembered.device_checked;
    if (this.can_use_touch_id()) await this.login_with_touch_id();
  }

  protected async login(): Promise<void> {
    const { api, common } = this;
    // Read once, before the request: the form may change while it runs, and the sign-up must
    // resume with the address that was sent.
    const email = this.email();
    const login_data = api.addDeviceIdOsType({ email, password: this.form.password }, common.push_token || null);
    const handles = ['pending', 'unsubscribe', 'social_signup_empty_password'];
    const reply = await api.ask('login', { login_data }, { purpose: 'save', handles });
    if (reply.ok) {
      await this.session_start.start('email', reply);
      // `start` doesn't wait for the keychain. Without this line, `uses_touch_id` could be read
      // before the session is saved, and the message would be missed.
      await this.remembered.saved;
      if (this.remembered.uses_touch_id()) this.ui.show_success(`Login with ${this.remembered.touch_id_name} Enabled`);
      return;
    }
    // Other failures stop here and leave the password and the keychain session as they are.
    if (!is_refusal(reply)) return;
    // Sign-in by face or finger goes off at once, before the deletion has finished.
    void this.remembered.remove_saved_keychain_key();
    this.form.password = '';
    // Don't interrupt a member who has left the page.
    if (!reply.here) return;
    const { message, fname = '', lname = '' } = reply;
    const try_another = () => this.try_another_address();
    if (reply.status === 'social_signup_empty_password') {
      // Each choice carries a function, which runs once the popup has closed. The first does
      // nothing: the member stays on the page. Closing without a choice leaves nothing to call,
      // hence the `?.` below.
      const choices = [
        { text: 'Let me try a social sign on again', value: () => undefined },
        { text: 'Let me create a password now', value: () => this.go_to_pass_reset_page(true) },
        { text: 'Let me try another email address', value: try_another },
      ];
      await (
        await this.ui.ask<() => unknown>({ markup: message }, choices, 'Cancel')
      )?.();
    } else if (handles.includes(reply.status)) {
      // Only 'pending' and 'unsubscribe' get this far, as the empty password was dealt with above.
      await this.signup.offer_to_resume(message, { email, fname, lname }, try_another);
    }
  }

  protected async login_with_touch_id(): Promise<void> {
    const data = await verify_keychain_data(`Sign in as ${show_partial_email(this.remembered_email())}`);
    if (!data) return;
    const { auth_token: token, subscriber_id } = data;
    // An entry that lacks either half can't start a session, so it is deleted to keep the prompt
    // from coming back.
    if (!token || !subscriber_id) {
      void this.remembered.remove_saved_keychain_key();
      await this.ui.show_alert('Sorry! No Valid Data Found');
      return;
    }
    const status = await this.session_start.resume('touch_id', { token, subscriber_id });
    // `resume` has already shown the error. Only an unknown member is forgotten; after 'declined'
    // or another refusal the name and the keychain session stay.
    if (status === 'member_not_found') await this.remembered.remove_previous_saved_user_data();
  }

  /**
   * Without "remember me" nothing may stay behind, so the name, both choices and the keychain
   * session go together.
   */
  protected save_choices(): void {
    if (this.common.is_remember_me) this.remembered.save_choices();
    else void this.remembered.remove_previous_saved_user_data();
  }

  protected try_another_address(): void {
    // This turns `is_remember_me` off before its first wait, so the emptied form field takes over
    // from the remembered address right away.
    if (this.remembered_email()) void this.remembered.remove_previous_saved_user_data();
    this.form.email = '';
    this.common.loginform_email = '';
  }

  protected async go_to_pass_reset_page(is_create_password_case = false): Promise<void> {
    // Still there when the customer returns.
    this.common.loginform_email = this.form.email;
    // Unlike the line above, this takes the remembered address first, so a remembered member
    // needn't type it again.
    const password_reset = { email: this.email(), is_create_password_case };
    await this.pages.go('/forget-password', {}, { hand_over: { password_reset } });
  }
}
