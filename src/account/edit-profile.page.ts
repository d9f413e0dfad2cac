/*
 * Edits the member's names, phone and password in a form that is filled from their record. While
 * the member types, an effect has the server check each well-formed number; the answers collect in
 * `verdicts`, from which the refusal text and `ready` are derived. `save` relies on the same
 * check, asks about other devices if there is a new password, sends everything and adopts the new
 * token before it makes further requests. The e-mail address is sent along as it is on record.
 */
import { Component, computed, effect, inject, signal, untracked } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonInput } from '@ionic/angular/ion-input';
import checkSquare from '@phosphor-icons/core/regular/check-square.svg';
import x from '@phosphor-icons/core/regular/x.svg';

import { KnownUsername } from '../auth/shared/known-username';
import { RememberedUser } from '../auth/shared/remembered-user';
import { TermsLine } from '../auth/shared/terms-line';
import { ApiService } from '../core/server/api';
import { CommonService } from '../core/common';
import { entries } from '../core/cache/entries';
import { known_phone, phone_ok } from '../core/text/format';
import { use_icons } from '../core/look/icons';
import { member_record } from '../core/member/member-record';
import { Pages } from '../core/pages/pages';
import { SessionService } from '../core/member/session';
import { Sheets } from '../core/popups/sheets';
import { use_styles } from '../core/look/styles';
import { isEmail } from '../core/text/text';
import { UiService } from '../core/popups/ui';
import { Field } from '../core/views/field.directive';
import { RecordOf } from '../core/views/record.directive';
import { StepPage } from '../frames/step-page';
import contact from '../theme/contact.css';
import { AccountClosing } from './account-closing';

const for_all_devices =
  'Ok, do you want to require entry of this new password when accessing your account on other signed in devices too?';

/** Changes the member's name, phone and password. The e-mail address has a dialog that verifies it. */
@Component({
  selector: 'app-edit-profile',
  imports: [Field, IonButton, IonInput, KnownUsername, RecordOf, StepPage, TermsLine],
  templateUrl: './edit-profile.page.html',
})
export class EditProfilePage {
  protected readonly account_closing = inject(AccountClosing);
  private readonly api = inject(ApiService);
  private readonly common = inject(CommonService);
  private readonly pages = inject(Pages);
  private readonly remembered = inject(RememberedUser);
  private readonly session = inject(SessionService);
  private readonly sheets = inject(Sheets);
  private readonly ui = inject(UiService);

  protected readonly member = member_record();
  protected readonly form = entries(
    { first_name: '', last_name: '', verify_cell_phone: '', password: '', password2: '' },
    () => {
      // Without a record this returns the missing value itself and not a set of blanks. A record
      // without a number gives `known_phone` an empty string.
      const record = this.member.value();
      return record && { ...record, verify_cell_phone: known_phone(record.verify_cell_phone || '') };
    },
  );
  /** The server's error for each number that was checked; empty for a valid one. */
  private readonly verdicts = signal<Record<string, string>>({});
  /**
   * A number that hasn't been checked yet counts as not refused, so `ready` can be true before the
   * answer arrives. `save` waits for the verdict.
   */
  protected readonly phone_refusal = computed(() => this.verdicts()[this.form.verify_cell_phone] ?? '');
  /**
   * Compares what `save` will send: 'secret1 ' and 'secret1' are equal, since both are trimmed
   * there too.
   */
  protected readonly passwords_differ = computed(() => {
    const { password, password2 } = this.form;
    return password.trim() !== password2.trim();
  });
  /**
   * An empty phone passes, and so does an empty password, which means no change. Otherwise the
   * trimmed password needs six characters: '12345 ' has only five and fails. The e-mail address
   * can't be edited in this form but has to be valid, because it is sent with the rest.
   */
  protected readonly ready = computed(() => {
    const { first_name, last_name, verify_cell_phone: phone, password } = this.form;
    const has_names = first_name.trim() !== '' && last_name.trim() !== '' && isEmail(this.member.value()?.email ?? '');
    const phone_may_pass = !phone || (phone_ok(phone) && !this.phone_refusal());
    return has_names && phone_may_pass && !this.passwords_differ() && (!password || password.trim().length >= 6);
  });

  constructor() {
    use_styles(contact);
    use_icons({ 'check-square': checkSquare, x });
    // Only the number is tracked. The check itself reads `verdicts`, so without `untracked` each
    // new verdict would run the effect again.
    effect(() => {
      const phone = this.form.verify_cell_phone;
      if (phone_ok(phone)) untracked(() => void this.check_phone_format(phone, 'background'));
    });
  }

  protected readonly save = async (): Promise<void> => {
    const { first_name, last_name, verify_cell_phone: new_phone, password, password2 } = this.form;
    const { common, session } = this;
    // The background check may not have finished or may have failed, so the number is checked here
    // unless its verdict is known. An empty number is sent without a check.
    if (new_phone && !(await this.check_phone_format(new_phone, 'save'))) return;
    // Four outcomes: `null` means that there is no new password and no question, `undefined` ends
    // the save, and true or false becomes '1' or '0' in `auto_logout`.
    const everywhere = password.trim() ? await this.ui.confirm(for_all_devices, 'Yes', 'No') : null;
    if (everywhere === undefined) return;

    // Noted before the request, to be compared with the current page number at the end.
    const { page_number, subscriber_id } = common;
    // `auto_logout` is left out altogether when the password stays the same; the two password
    // fields are then sent empty.
    const profile_data = {
      subscriber_id,
      first_name: first_name.trim(),
      last_name: last_name.trim(),
      email: (this.member.value()!.email || '').trim(),
      password: password.trim(),
      password2: password2.trim(),
      ...(everywhere !== null && { auto_logout: everywhere ? ('1' as const) : ('0' as const) }),
      new_phone,
    };
    // The overlay holds back other actions: the server may refuse the old token once the password has changed.
    const reply = await this.api.ask('save_profile_data', { profile_data }, { purpose: 'save', overlay: true });
    if (!reply.ok) return;
    // Has to come before the requests below, which could otherwise still carry the old token.
    session.adopt_token(reply.token, subscriber_id);
    this.ui.show_success(reply.message);
    const [renewed] = await Promise.all([this.remembered.renew(), session.get_logged_in_user_data()]);
    if (!renewed) this.ui.show_error(`Login with ${this.remembered.touch_id_name} is off now. Please enable it again.`);
    // If the page number has changed during the requests, the member stays where they are now.
    if (page_number === common.page_number) await this.pages.go('/profile');
  };

  /** A dialog, so that the form keeps what was typed. */
  protected change_email(): Promise<void> {
    // The dialog's code is loaded only when it is opened.
    return this.sheets.open(async () => (await import('./update-email.dialog')).UpdateEmailPage);
  }

  /** Returns whether the server accepts the number. */
  private async check_phone_format(phone: string, purpose: 'background' | 'save'): Promise<boolean> {
    // A number with a verdict isn't sent again, so `save` needs no second request for one that the
    // effect has already checked.
    if (this.verdicts()[phone] === undefined) {
      const handles = ['valid', 'invalid_format'];
      const { status, message } = await this.api.ask('check_phone_format', { phone }, { purpose, handles });
      // Any other status says nothing about the number. It isn't remembered, so the next attempt
      // asks again.
      if (!handles.includes(status)) return false;
      // An invalid number needs a text even if the server sends none, because an empty verdict
      // means valid.
      const verdict = status === 'valid' ? '' : message || 'Please check this number.';
      this.verdicts.update((verdicts) => ({ ...verdicts, [phone]: verdict }));
    }
    return !this.verdicts()[phone];
  }
}
