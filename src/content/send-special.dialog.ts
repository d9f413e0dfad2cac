/*
 * Lets the customer send a special to a phone number, an e-mail address or both. The entries start
 * from the signed-in member's data where there is any, ready decides whether the send button is
 * enabled, and send posts the entries with the special's id. The sheet closes after a success and
 * stays open otherwise.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import info from '@phosphor-icons/core/regular/info.svg';
import paperPlaneTilt from '@phosphor-icons/core/regular/paper-plane-tilt.svg';

import { ApiService } from '../core/server/api';
import { CommonService } from '../core/common';
import { entries } from '../core/cache/entries';
import { phone, phone_ok } from '../core/text/format';
import { use_icons } from '../core/look/icons';
import { member_phone } from '../core/member/member-phone';
import { closes } from '../core/popups/sheets';
import { isEmail } from '../core/text/text';
import { UiService } from '../core/popups/ui';
import { AppSheet } from '../core/views/app-sheet';
import { Field } from '../core/views/field.directive';
import { Run } from '../core/views/run.directive';

/** Sends a special to a phone, to an e-mail address, or to both. */
@Component({
  selector: 'app-send-special',
  imports: [AppSheet, Field, IonButton, IonIcon, IonInput, Run],
  template: `
    <app-sheet full_height [title]="title()">
      <div class="section form">
        <h2 class="card-title">Send This Coupon To Yourself</h2>
        <ion-input
          field="phone"
          label="Cell phone"
          labelPlacement="stacked"
          [text]="to.phone"
          (textChange)="to.phone = $event"
        />
        <ion-input
          field="email"
          label="Email Address"
          labelPlacement="stacked"
          [text]="to.email"
          (textChange)="to.email = $event"
        />
        <p class="remark">
          <ion-icon name="info" aria-hidden="true" />
          <span
            >Most mobile devices and major carriers are supported. Information you enter here will not be used for
            future marketing.</span
          >
        </p>
      </div>
      <div footer class="sheet-foot">
        <ion-button expand="block" [disabled]="!ready()" [run]="() => send()">
          Send<ion-icon name="paper-plane-tilt" aria-hidden="true" slot="end" />
        </ion-button>
      </div>
    </app-sheet>
  `,
})
export class SendSpecialDialog {
  readonly special_id = input.required<string>();
  readonly title = input.required<string>();
  readonly close = closes();

  private readonly api = inject(ApiService);
  private readonly common = inject(CommonService);
  private readonly ui = inject(UiService);

  /**
   * Both fields start blank, and the function supplies the member's own phone and e-mail address.
   * Without a member it returns no entries. The number is put through phone for display in the
   * field.
   */
  protected readonly to = entries({ phone: '', email: '' }, () => {
    const member = this.common.subscriber_data;
    return member && { phone: phone(member_phone(member)), email: member.email };
  });
  /** One of the two is enough, but each must be valid if it is filled in. */
  protected readonly ready = computed(() => {
    const { phone, email } = this.to;
    return !!(phone || email) && (!phone || phone_ok(phone)) && (!email || isEmail(email));
  });

  constructor() {
    use_icons({ info, 'paper-plane-tilt': paperPlaneTilt });
  }

  protected async send(): Promise<void> {
    // The new names are those the server expects, so they can go into the request in short form.
    const { phone: cellphone, email: visitor_email } = this.to;
    // The warning about fees concerns the phone only, so a special sent just by e-mail skips it.
    // Cancelling sends nothing.
    if (cellphone && !(await this.ui.confirm('Carrier fees may apply', 'Ok', 'Cancel'))) return;
    // A field left blank is sent as an empty string.
    const send_to_phone_data = { special_id: this.special_id(), visitor_email, cellphone };
    const reply = await this.api.ask('special_send_to_phone', { send_to_phone_data }, { purpose: 'save' });
    // On failure the sheet stays open with its entries, so the customer can correct them and try
    // again.
    if (!reply.ok) return;
    this.ui.show_success(reply.message);
    this.close();
  }
}
