/*
 * Lets the member send one gift code to a friend by email or text message. The code's record is
 * loaded by the id in the input, and the form's signals feed `ready`, which holds back sending
 * until the record, both names and a valid contact are there. `send` passes the entries to the
 * gift code service, shows the reward popup and then leaves. Where the page leads, on sending as
 * on cancelling, was settled at construction by the name of the opener that the previous page
 * handed over.
 */
import { Component, computed, inject, input, OnInit, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import paperPlaneTilt from '@phosphor-icons/core/regular/paper-plane-tilt.svg';
import warning from '@phosphor-icons/core/regular/warning.svg';
import x from '@phosphor-icons/core/regular/x.svg';

import { phone_ok } from '../core/text/format';
import { use_icons } from '../core/look/icons';
import { handed_over, Pages } from '../core/pages/pages';
import { RewardPopups } from '../core/member/reward-popups';
import { isEmail } from '../core/text/text';
import { ChoiceButtons } from '../core/views/choice-buttons';
import { Field } from '../core/views/field.directive';
import { RecordOf } from '../core/views/record.directive';
import { Run } from '../core/views/run.directive';
import { StepPage } from '../frames/step-page';
import { gift_code_record } from './gift-code-record';
import { GiftCodes } from './gift-codes';

/** For each page that opens this one: where "Cancel" leads, and where the app navigates once the code is sent. */
const openers = {
  detail: { back: '/gift-code-detail', next: '/gift-code-detail' },
  signup: { back: '/signup-random-gift-code-detail', next: '/signup-finish' },
  not_shared: { back: '/not-shared-code', next: '/not-shared-code' },
  shared: { back: '/shared-code', next: '/shared-code' },
} as const;

/** The shop sends an invitation to a friend, in the member's name. */
@Component({
  selector: 'app-share-gift-code',
  imports: [ChoiceButtons, Field, IonButton, IonIcon, IonInput, RecordOf, Run, StepPage],
  template: `
    <step-page
      title="Share With A Friend"
      back="Cancel"
      back_icon="x"
      [next]="send"
      next_label="Send"
      next_icon="paper-plane-tilt"
      [next_is_main]="false"
      [ready]="ready()"
      [refresh]="() => code.reload()"
    >
      <ng-container *record="let row of code">
        <div class="section top-module-class stack">
          <h2 class="question">Share {{ row.deal_title }}</h2>
          <p>
            Gift Code: <b class="strong">{{ row.code }}</b>
          </p>
        </div>
        <div class="section form">
          <choice-buttons label="Send by" [choices]="methods" [(value)]="method" />
          @if (method() === 'email') {
            <ion-input field="friend_email" aria-label="Email" placeholder="...enter email" [(text)]="email" />
          } @else {
            <ion-input field="friend_phone" aria-label="Cell Number" [(text)]="phone" />
          }
          <div class="form-row">
            <ion-input field="words" label="First Name" labelPlacement="floating" [(text)]="first_name" />
            <ion-input field="words" label="Last Name" labelPlacement="floating" [(text)]="last_name" />
          </div>
          <ion-button expand="block" [disabled]="!ready()" [run]="send">Send Invite</ion-button>
          <p class="remark quiet">
            <ion-icon name="warning" aria-hidden="true" />
            *We'll send a one time invite to your friend on your behalf so they can activate this gift code. We will not
            use the information you enter here for any future marketing.
          </p>
        </div>
      </ng-container>
    </step-page>
  `,
})
export class ShareGiftCodePage implements OnInit {
  /**
   * Names the gift code for the record and for `prepare`, and goes back to the detail pages as a
   * parameter.
   */
  readonly voucher_code_id = input.required<string>();

  private readonly gift_codes = inject(GiftCodes);
  private readonly pages = inject(Pages);
  private readonly popups = inject(RewardPopups);

  /**
   * Read once, while the page is being created. Without a handed-over opener the page behaves as
   * if it came from the gift code's detail page.
   */
  private readonly opener = openers[handed_over().codes_opened_by ?? 'detail'];
  /**
   * Receives the input signal itself, not its value: a required input can't be read yet while the
   * fields are initialized.
   */
  protected readonly code = gift_code_record(this.voucher_code_id, { has_fields: true });
  protected readonly methods = [
    ['email', 'Email'],
    ['text', 'Text'],
  ] as const;
  protected readonly method = signal<'email' | 'text' | ''>('email');
  protected readonly email = signal('');
  protected readonly phone = signal('');
  protected readonly first_name = signal('');
  protected readonly last_name = signal('');

  /**
   * Names made of spaces count as missing, since "  " trims to an empty string. The loaded record
   * is part of the test because `send` uses `code.value()!`, which relies on it.
   */
  protected readonly ready = computed(() => {
    const has_name = !!this.first_name().trim() && !!this.last_name().trim();
    // Tests the contact for the chosen method alone. After a switch from email to text, a valid
    // address left in the hidden field doesn't make the form ready; the phone number has to pass.
    const has_contact = this.method() === 'email' ? isEmail(this.email()) : phone_ok(this.phone());
    return !!this.code.value() && has_name && has_contact;
  });

  constructor() {
    use_icons({ 'paper-plane-tilt': paperPlaneTilt, warning, x });
    // Gives the app's back navigation the same target as the opener's "back" entry, including the
    // id that a detail page needs.
    this.pages.on_back(() => this.leave('back'));
  }

  ngOnInit(): void {
    // Waits for `ngOnInit` because it needs the value of the required input, which isn't bound in
    // the constructor.
    this.gift_codes.prepare(this.voucher_code_id());
  }

  protected readonly send = async (): Promise<void> => {
    // The name goes out as one text: "Ann" and "Lee" become "Ann Lee".
    const reply = await this.gift_codes.send(this.code.value()!, {
      name: `${this.first_name()} ${this.last_name()}`,
      invite_method: this.method() || 'email',
      contact: this.method() === 'email' ? this.email() : this.phone(),
    });
    // The popup opens after a successful reply, and its result decides whether to move on. If
    // sending fails or the popup resolves to false, the page stays with the entries in place.
    if (reply.ok && (await this.popups.open_reward_earn_success_popup(reply))) await this.leave('next');
  };

  /**
   * Adds the id just for targets that end in "-detail". From `signup`, "back" leads to
   * `/signup-random-gift-code-detail` with `voucher_code_id`, while "next" leads to
   * `/signup-finish` with no parameters.
   */
  private leave(to: 'back' | 'next'): Promise<boolean> {
    const page = this.opener[to];
    return this.pages.go(page, page.endsWith('-detail') ? { voucher_code_id: this.voucher_code_id() } : {});
  }
}
