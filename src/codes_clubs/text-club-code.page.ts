/*
 * Checks the code that was texted to the member's phone and moves on once the number is verified.
 * The page that requested the code hands over the number and its own address, from which the step
 * context is built; without them, the number comes from the member's record. `verify` saves the
 * code and sorts the outcomes: success, a lost reply, or a wrong code, after which the member can
 * retry or have another one sent. `send_another` serves both that dialog and the "Didn't receive
 * SMS?" button.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonInput } from '@ionic/angular/ion-input';
import userCheck from '@phosphor-icons/core/regular/user-check.svg';

import { ApiService } from '../core/server/api';
import { Changes } from '../core/server/changes';
import { CommonService } from '../core/common';
import { use_icons } from '../core/look/icons';
import type { Address } from '../core/pages/page-row';
import { handed_over, Pages } from '../core/pages/pages';
import { RewardPopups } from '../core/member/reward-popups';
import { SessionService } from '../core/member/session';
import { UiService } from '../core/popups/ui';
import { Field } from '../core/views/field.directive';
import { Run } from '../core/views/run.directive';
import { StepPage } from '../frames/step-page';
import { step_context } from '../signup_steps/shared/step-context';

/**
 * Merges into the `HandOver` interface of the pages module, so that the sender and this page share
 * one type for the data.
 */
declare module '../core/pages/pages' {
  interface HandOver {
    /** The page that requested the code, and the number to which it was sent. */
    text_club_code?: { page: Address | ''; phone: string };
  }
}

/** The member enters the code that the shop has texted to their cell number. */
@Component({
  selector: 'app-verify-profile-phone-code',
  imports: [Field, IonButton, IonInput, Run, StepPage],
  template: `
    <step-page
      title="Verify Cell Number"
      next_label="Verify"
      next_icon="user-check"
      [back_to]="go_back"
      [next]="verify"
      [ready]="code().length >= 6"
    >
      <div class="section form">
        <div class="stack">
          <h2 class="question">We sent you a code to {{ sent_to() }}</h2>
          <p class="quiet">Enter it below to verify your cell number.</p>
        </div>
        <ion-input field="code" label="Verification Code" labelPlacement="floating" [(text)]="code" />
        <ion-button expand="block" fill="clear" [run]="() => offer_another()">Didn't receive SMS?</ion-button>
      </div>
    </step-page>
  `,
})
export class TextClubCodePage {
  private readonly api = inject(ApiService);
  private readonly changes = inject(Changes);
  private readonly common = inject(CommonService);
  private readonly pages = inject(Pages);
  private readonly popups = inject(RewardPopups);
  private readonly session = inject(SessionService);
  private readonly ui = inject(UiService);

  /**
   * Undefined when the page is opened without a hand-over, hence the optional access in the fields
   * below.
   */
  private readonly code_request = handed_over().text_club_code;
  private readonly context = step_context({ page: this.code_request?.page });
  /**
   * The handed-over number comes first, as it is the one to which the code was just sent. The
   * record's `verify_cell_phone` stands in when there is none.
   */
  protected readonly sent_to = computed(
    () => this.code_request?.phone ?? this.common.subscriber_data?.verify_cell_phone,
  );
  protected readonly code = signal('');

  constructor() {
    use_icons({ 'user-check': userCheck });
  }

  /** In the sign-up, the member can correct the number. */
  protected readonly go_back = () =>
    this.context.opened_from === 'signup'
      ? this.pages.go('/signupj', {}, { hand_over: { text_club_phone: this.code_request!.phone } })
      : this.pages.go('/profile');

  protected readonly verify = async (): Promise<void> => {
    const action = 'verify_profile_phone_text_club_verification_code';
    const send = { sms_verification_code: this.code() };
    // Listing `code_not_found` under `handles` leaves that outcome to this method, which answers
    // it with its own dialog below.
    const reply = await this.changes.save(action, send, this.session.reload, { handles: ['code_not_found'] });
    if (reply.ok) {
      // The next step waits for the reward popup and is skipped if the popup resolves to false.
      if (await this.popups.open_reward_earn_success_popup(reply)) await this.context.go_on();
    } else if (reply.status === 'lost') {
      // A lost reply doesn't tell whether the code was accepted, so the member's record decides.
      // If it doesn't show the number as verified, the page stays open with the code still in the
      // field.
      if (reply.here && this.has_joined()) await this.context.go_on();
    } else if (reply.status === 'code_not_found' && reply.here) {
      const question = { title: 'Sorry!', markup: reply.message };
      const again = await this.ui.confirm(question, 'Resend SMS', 'Try Another Code');
      // Compares with false because `confirm` has three results: true sends another code, false
      // empties the field for a new attempt, and undefined, when the member chose neither, leaves
      // the code as typed.
      if (again === false) this.code.set('');
      if (again) await this.send_another();
    }
  };

  /** Whether the member's record shows the number as verified. */
  private has_joined(): boolean {
    // The status alone isn't enough, as it may belong to an earlier number. With 555-0100 verified
    // and 555-0199 waiting in `verify_cell_phone`, the result is false. Without a record the
    // status is undefined, which also gives false.
    const { cell_phone, cell_phone_status, verify_cell_phone } = this.common.subscriber_data ?? {};
    return cell_phone_status === 'VERIFIED' && cell_phone === verify_cell_phone;
  }

  protected async offer_another(): Promise<void> {
    // A menu with a single choice; closing it without choosing sends nothing.
    if (await this.ui.choose([{ text: 'Resend SMS', value: true }])) await this.send_another();
  }

  private async send_another(): Promise<void> {
    // Emptied before the request, so the old code is gone even if the resend fails. This also
    // makes the "Verify" step unready, since it needs at least 6 characters.
    this.code.set('');
    const reply = await this.api.ask(
      'send_profile_phone_text_club_verification_code',
      { type: 'resend' },
      { overlay: true },
    );
    // Success is reported even if the member has left the page meanwhile, but the move to the
    // profile happens only while they are still here.
    if (reply.ok) this.ui.show_success(reply.message);
    else if (reply.status === 'empty_cell_phone' && reply.here) await this.pages.go('/profile');
  }
}
