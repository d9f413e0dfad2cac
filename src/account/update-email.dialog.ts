/*
 * Leads the member through two forms in one sheet: first the new address, then the code sent to
 * it. The signal `code_sent` decides which form shows, and both forms work on the same `email`
 * signal, so the address that got the code is the one submitted with it. A successful save
 * refreshes the session's member data and closes the sheet.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonInput } from '@ionic/angular/ion-input';

import { ApiService } from '../core/server/api';
import { Changes } from '../core/server/changes';
import { CommonService } from '../core/common';
import { SessionService } from '../core/member/session';
import { closes } from '../core/popups/sheets';
import { isEmail } from '../core/text/text';
import { UiService } from '../core/popups/ui';
import { AppSheet } from '../core/views/app-sheet';
import { Field } from '../core/views/field.directive';
import { FocusFirst } from '../core/views/focus-first.directive';
import { Run } from '../core/views/run.directive';

/** Changes the account's e-mail address. The member proves it is theirs with a code that the server sends there. */
@Component({
  selector: 'app-update-email',
  imports: [AppSheet, Field, FocusFirst, IonButton, IonInput, Run],
  template: `
    <app-sheet full_height title="Update Email">
      @if (code_sent()) {
        <form class="section form" focus-first>
          <ion-input readonly label="Email" labelPlacement="floating" [value]="email()" />
          <ion-input
            field="code"
            label="Token"
            labelPlacement="stacked"
            placeholder="...enter token"
            [(text)]="token"
          />
          <ion-button expand="block" type="submit" [disabled]="!token().trim()" [run]="() => update_email()"
            >Submit</ion-button
          >
          <ion-button expand="block" fill="clear" [run]="() => resend()">Resend Token</ion-button>
        </form>
      } @else {
        <form class="section form" focus-first>
          <ion-input field="email" label="Email" labelPlacement="floating" [(text)]="email" />
          <ion-button expand="block" type="submit" [disabled]="!email_ok()" [run]="() => send_code()"
            >Update</ion-button
          >
        </form>
      }
    </app-sheet>
  `,
})
export class UpdateEmailPage {
  readonly close = closes();

  private readonly api = inject(ApiService);
  private readonly changes = inject(Changes);
  private readonly common = inject(CommonService);
  private readonly session = inject(SessionService);
  private readonly ui = inject(UiService);

  /**
   * The address at the time the dialog opens, read once; it is empty if there is no member data.
   * It prefills the field and is what send_code compares with.
   */
  private readonly known_email = this.common.subscriber_data?.email ?? '';
  protected readonly email = signal(this.known_email);
  protected readonly token = signal('');
  protected readonly code_sent = signal(false);
  /**
   * Recomputed as the member types; the Update button stays disabled until it is true.
   */
  protected readonly email_ok = computed(() => isEmail(this.email()));

  protected async send_code(): Promise<void> {
    const email = this.email();
    // An unchanged address is turned down here, without a request to the server. The comparison is
    // exact.
    if (email === this.known_email) {
      this.ui.show_error('This email you already verified with your account, please use another email address.');
      return;
    }
    const update_email_data = this.api.addDeviceIdOsType({ email });
    const reply = await this.api.ask('send_update_email_verification_token', { update_email_data }, { overlay: true });
    // A failed request leaves `code_sent` alone: after a first try the address form stays, after a
    // resend the code form does.
    if (!reply.ok) return;
    this.ui.show_success(reply.message);
    this.code_sent.set(true);
  }

  protected async resend(): Promise<void> {
    const question = 'Are you sure you want to resend verification token?';
    // By now the address field is read-only, so send_code asks for a code for the same address
    // again. Without the confirmation nothing is sent.
    if (await this.ui.confirm(question, "Yes, I'm Sure")) await this.send_code();
  }

  protected async update_email(): Promise<void> {
    // The address goes along with the code, as the server's first request for a code was a
    // separate call.
    const update_email_data = this.api.addDeviceIdOsType({ email: this.email(), token: this.token() });
    const reply = await this.changes.save('update_email', { update_email_data }, this.session.reload);
    if (reply.ok) {
      this.ui.show_success(reply.message);
      // The page below shows the new address, even if the member has closed the dialog.
      void this.session.get_logged_in_user_data();
    }
    // The member data is compared as well, because the change can have taken effect although the
    // reply isn't ok: if the data already holds the new address, the dialog closes. Otherwise a
    // lost reply keeps the code for another try, while any other failure clears it, which disables
    // Submit until a new one is entered.
    if (reply.ok || this.common.subscriber_data?.email === this.email()) this.close();
    else if (reply.status !== 'lost') this.token.set('');
  }
}
