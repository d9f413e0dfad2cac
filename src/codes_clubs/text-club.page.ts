/*
 * Takes a cell number and lets the member prove it is theirs, by replying to an invitation or by
 * entering a code. `check_cellphone` first asks the server about the number, then offers the two
 * ways and passes the same number to `send_invite` or `send_code`. The invitation ends this step
 * at once, while the code leads on to the page where it is entered. That page can hand the number
 * back here for correction, in which case it takes precedence over the member's record.
 */
import { Component, inject, input, OnInit } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import warning from '@phosphor-icons/core/regular/warning.svg';

import { ApiService } from '../core/server/api';
import { CommonService } from '../core/common';
import { entries } from '../core/cache/entries';
import { phone_ok } from '../core/text/format';
import { use_icons } from '../core/look/icons';
import { handed_over, Pages } from '../core/pages/pages';
import { UiService } from '../core/popups/ui';
import { Field } from '../core/views/field.directive';
import { HowItWorks } from '../core/views/how-it-works';
import { MemberStep } from '../signup_steps/shared/member-step';
import { step_context } from '../signup_steps/shared/step-context';

/**
 * Chosen by how the page was opened: `signup` serves the sign-up, and `menu` serves every other
 * case.
 */
const texts = {
  signup: {
    head: 'CHAT WITH US IN THE APP!',
    question: 'Enter valid cell number.',
    fees: "SMS fees may apply. You'll get an opt in invite text. Reply JOIN to confirm. Reply STOP to opt-out anytime.",
  },
  menu: {
    head: 'ENTER YOUR CELL TO VERIFY',
    question: 'To receive texts and chat with us in the app',
    fees: 'Carrier fees may apply when we send you the opt-in text. You can reply STOP to opt-out anytime.',
  },
};

/** The member joins the text club with a cell number, and verifies it by a text message or a code. */
@Component({
  selector: 'app-join-text-club',
  imports: [Field, HowItWorks, IonIcon, IonInput, MemberStep],
  template: `
    <member-step
      next_label="Send Opt-in"
      [title]="title()"
      [context]="context"
      [next]="check_cellphone"
      [ready]="phone_ok(form.cell_phone)"
    >
      <div class="section form">
        <div>
          <h2 class="list-head">{{ texts.head }}</h2>
          <p class="question">{{ texts.question }}</p>
        </div>
        <ion-input field="phone" label="Cell number" labelPlacement="stacked" [(text)]="form.cell_phone" />
        <p class="remark">
          <span class="alarm"><ion-icon name="warning" aria-hidden="true" /></span><span>{{ texts.fees }}</span>
        </p>
        <how-it-works text="Answers to text club questions" dialog="OPEN_MODEL:how_text_club_Work" />
      </div>
    </member-step>
  `,
})
export class TextClubPage implements OnInit {
  readonly title = input('');

  private readonly api = inject(ApiService);
  private readonly common = inject(CommonService);
  private readonly pages = inject(Pages);
  private readonly ui = inject(UiService);

  /**
   * Repeated as a field because a template can reach members of its class but not imported
   * functions.
   */
  protected readonly phone_ok = phone_ok;
  protected readonly context = step_context();
  protected readonly texts = texts[this.context.opened_from === 'signup' ? 'signup' : 'menu'];
  /** The number with which another page has opened this one. It replaces the one in the member's record. */
  private readonly other_phone = handed_over().text_club_phone;
  /**
   * With a handed-over number the source yields null, so the record can't replace the number that
   * the member came to correct. `other_phone` has to be declared above this field, as initializers
   * run in order.
   */
  protected readonly form = entries({ cell_phone: this.other_phone ?? '' }, () =>
    this.other_phone ? null : this.common.subscriber_data,
  );

  constructor() {
    use_icons({ warning });
  }

  ngOnInit(): void {
    // A member whose number is already verified skips this step. A handed-over number prevents
    // that: whoever returns to correct a number must see the form, even if the record shows a
    // verified one. An empty number keeps the page open too.
    const is_verified = this.common.subscriber_data?.cell_phone_status === 'VERIFIED';
    if (is_verified && this.form.cell_phone && !this.other_phone) void this.context.go_on();
  }

  protected readonly check_cellphone = async (): Promise<void> => {
    // Copied once, so the check, the question and the request that follows concern the same number
    // even if the field changes in between.
    const { cell_phone: phone } = this.form;
    const reply = await this.api.ask('check_cellphone', this.cellphone_data(phone), {
      overlay: true,
      handles: ['verified'],
    });
    // The member has left the page, so no further dialogs should open.
    if (!reply.here) return;
    // Another account has verified the same number.
    if (reply.status === 'verified') {
      const is_confirmed = await this.ui.confirm({ markup: reply.message }, 'Continue Anyway', 'Try Another Number');
      // "Try Another Number" returns false and empties the field. Closing the dialog returns
      // undefined, which keeps the number but also stops here, through the next line.
      if (is_confirmed === false) this.form.cell_phone = '';
      if (!is_confirmed) return;
    } else if (!reply.ok) return;

    const proof = await this.ui.choose([
      { text: 'Send me text that I can reply JOIN too', value: 'invite' },
      { text: 'Send me a secure token to enter here', value: 'code' },
    ]);
    // If the menu is closed without a choice, `proof` matches neither value and nothing is sent.
    if (proof === 'invite') await this.send_invite(phone);
    if (proof === 'code') await this.send_code(phone);
  };

  private async send_invite(phone: string): Promise<void> {
    const lines = [`Ok, we'll text you an opt-in invite to ${phone}.`, 'Reply JOIN to confirm.', 'SMS fees may apply'];
    // "Edit" and closing the dialog both end here, before anything is sent, with the number still
    // in the form.
    if (!(await this.ui.confirm({ lines }, 'Ok', 'Edit'))) return;
    const reply = await this.api.ask('save_cellphone', this.cellphone_data(phone), { overlay: true });
    if (!reply.ok) return;
    // In the sign-up, the next step mentions the invitation.
    if (this.context.opened_from === 'menu' || !reply.here) this.ui.show_success(reply.message);
    // Moves on only from this page; otherwise a late reply would pull the member away from
    // wherever they have gone.
    if (reply.here) await this.context.go_on();
  }

  private async send_code(phone: string): Promise<void> {
    const reply = await this.api.ask('send_profile_phone_text_club_verification_code', { phone }, { overlay: true });
    // Leaving the page while the code is being sent also ends the flow, so the code page doesn't
    // open over another one.
    if (!reply.ok || !reply.here) return;
    // Takes the current address before navigating, while it is still this page's own. The code
    // page builds its step context from it.
    const text_club_code = { page: this.common.current_page_url, phone };
    await this.pages.go('/verify-profile-phone-code', {}, { hand_over: { text_club_code } });
  }

  /**
   * Builds the same payload for the check and for the invitation, so the server gets the number in
   * one form from both.
   */
  private cellphone_data(phone: string) {
    const { subscriber_id } = this.common;
    return { cellphone_data: this.api.addDeviceIdOsType({ phone, subscriber_id }) };
  }
}
