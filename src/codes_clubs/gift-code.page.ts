/*
 * Shows one gift code with its history and holds the ways to pass it on: sharing text from the
 * device, opening the invitation page, or repeating an earlier invitation. The code and its
 * history are cached separately under the same id, which is why `reload` covers both. Signup uses
 * the page too, and `in_signup` then changes what `go_on` does, whether a back handler is
 * installed and what the invitation page is told.
 */
import { Component, inject, input, OnInit } from '@angular/core';
import { IonAvatar } from '@ionic/angular/ion-avatar';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';
import checkCircle from '@phosphor-icons/core/regular/check-circle.svg';
import exportIcon from '@phosphor-icons/core/regular/export.svg';
import paperPlaneTilt from '@phosphor-icons/core/regular/paper-plane-tilt.svg';

import { cached_list } from '../core/cache/cached-list';
import { share_text } from '../core/device/share';
import { use_icons } from '../core/look/icons';
import { list_of } from '../core/cache/cache';
import { Pages } from '../core/pages/pages';
import { use_styles } from '../core/look/styles';
import { UiService } from '../core/popups/ui';
import { HowItWorks } from '../core/views/how-it-works';
import { ListRows, RowOf } from '../core/views/list-rows';
import { RecordOf } from '../core/views/record.directive';
import { Run } from '../core/views/run.directive';
import { StarBadge } from '../core/views/star-badge';
import { MemberStep } from '../signup_steps/shared/member-step';
import { step_context } from '../signup_steps/shared/step-context';
import money from '../theme/money.css';
import type { GiftCodeHistoryItem, ReferralCode } from './actions';
import { GiftCodeEvent } from './gift-code-event';
import { gift_code_record } from './gift-code-record';
import { code_list_page, Friend, GiftCodes } from './gift-codes';

/** Its entries have no ids. */
const history_of = (id: string) => list_of<GiftCodeHistoryItem>(`gift_code_history/${id}`, () => '');

/** A gift code with its history, and buttons to share it. */
@Component({
  selector: 'app-gift-code-detail',
  imports: [
    GiftCodeEvent,
    HowItWorks,
    IonAvatar,
    IonButton,
    IonIcon,
    IonItem,
    IonLabel,
    IonList,
    ListRows,
    MemberStep,
    RecordOf,
    RowOf,
    Run,
    StarBadge,
  ],
  templateUrl: './gift-code.page.html',
})
export class GiftCodePage implements OnInit {
  readonly voucher_code_id = input.required<string>();
  readonly title = input.required<string>();
  readonly back = input<string>();

  protected readonly gift_codes = inject(GiftCodes);
  private readonly pages = inject(Pages);
  private readonly ui = inject(UiService);

  protected readonly context = step_context();
  protected readonly in_signup = this.context.opened_from === 'signup';
  /**
   * Passes the signal itself and not its value, because a required input can't be read while the
   * fields are being initialised.
   */
  protected readonly code = gift_code_record(this.voucher_code_id);
  /**
   * The callback delays reading the id until the input is set. Each code has its own list: id '12'
   * is kept under 'gift_code_history/12'.
   */
  protected readonly history = cached_list(() => ({
    list: history_of(this.voucher_code_id()),
    action: 'get_gift_code_history',
    send: { voucher_code_id: this.voucher_code_id() },
    rows: 'gift_code_history_data',
    more: 'is_more_gift_code_history',
    refused: this.gift_codes.leave_when_off,
  }));

  constructor() {
    use_icons({ 'check-circle': checkCircle, export: exportIcon, 'paper-plane-tilt': paperPlaneTilt });
    use_styles(money);
  }

  ngOnInit(): void {
    if (this.in_signup) return;
    // The list is chosen inside the callback because the code may not be loaded yet at this point.
    // Without a value the type is undefined, and `code_list_page` then gives '/not-shared-code'.
    this.pages.on_back(() => this.pages.go(code_list_page(this.code.value()?.voucher_page_type)));
  }

  /**
   * Starts both loads at once and rejects as soon as one of them does.
   */
  protected readonly reload = (): Promise<unknown> => Promise.all([this.code.reload(), this.history.reload()]);
  protected readonly go_on = (): Promise<unknown> => (this.in_signup ? this.context.go_on() : this.invite());

  protected invite(): Promise<boolean> {
    const params = { voucher_code_id: this.voucher_code_id() };
    // The invitation page uses `codes_opened_by` for its back button. Outside signup it stays
    // undefined, since neither list opened that page.
    return this.pages.go('/share-gift-code', params, {
      hand_over: { codes_opened_by: this.in_signup ? 'signup' : undefined },
    });
  }

  /** If the device can't share text, the app copies it to the clipboard. */
  protected async share({ share_content, share_subject, deal_title }: ReferralCode): Promise<void> {
    // `join` turns an undefined title into an empty string, where a template string would print
    // the word "undefined".
    const dialog_title = ['Share', deal_title].join(' ');
    const is_shared = await share_text({ text: share_content, title: share_subject, dialog_title });
    if (!is_shared) await this.ui.copy_content(share_content);
  }

  protected async resend(code: ReferralCode, friend: Friend): Promise<void> {
    // Not awaited, and called before the question, so the preparation can proceed while the member
    // decides. It also runs when the answer turns out to be no.
    this.gift_codes.prepare(code.id);
    const question = `Are you sure to resend this gift code to ${friend.contact}`;
    if (!(await this.ui.confirm(question, "Yes, I'm Sure"))) return;
    // The name goes out with the invitation, so an entry without one ends here before anything is
    // sent.
    if (!friend.name) {
      this.ui.show_error('Please fill up all required fields');
      return;
    }
    const reply = await this.gift_codes.send(code, friend);
    // `send` already looks at the status and may lead the member home, so a reply that isn't ok
    // needs no navigation here.
    if (!reply.ok) return;
    this.ui.show_success(reply.message);
    await this.reload();
  }
}
