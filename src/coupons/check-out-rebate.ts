/*
 * Lets the member redeem a part of the rebate balance. The typed amount and the balance go through
 * `redemption_of`, which tells whether the amount is too much or gives the amount with the balance
 * that remains. `redeem` asks for confirmation, sends the request through `Payments`, and on
 * success adds the returned id to the dialog's list, which the last step of the check-out sends.
 */
import { Component, computed, inject, input, model, WritableSignal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import arrowUUpLeft from '@phosphor-icons/core/regular/arrow-u-up-left.svg';
import checkCircle from '@phosphor-icons/core/regular/check-circle.svg';
import warning from '@phosphor-icons/core/regular/warning.svg';

import { CommonService } from '../core/common';
import { EventsService } from '../core/events';
import { currencyFormat, dollars } from '../core/text/format';
import { use_icons } from '../core/look/icons';
import { SessionService } from '../core/member/session';
import { Sheets } from '../core/popups/sheets';
import { Settlements } from '../payments/shared/settlements';
import { Payments } from '../payments/shared/payments';
import { Field } from '../core/views/field.directive';
import { Run } from '../core/views/run.directive';
import { ProgramInvitation } from './program-invitation';
import { balance_text, redemption_of } from './redemption';

/** The rebate balance, and a form to redeem a part of it. Without the rebate program, an invitation to join. */
@Component({
  selector: 'check-out-rebate',
  imports: [Field, IonButton, IonIcon, IonInput, ProgramInvitation, Run],
  templateUrl: './check-out-rebate.html',
})
export class CheckOutRebate {
  /** The check-out's list of redemptions. It belongs to the dialog, as a reply may come after this tab is closed. */
  readonly redeem_rebate_saved_id = input.required<WritableSignal<string[]>>();
  /** The typed amount. The dialog stores it, so that it stays when the member changes the tab. */
  readonly redeem_amount = model.required<string>();

  protected readonly common = inject(CommonService);
  protected readonly payments = inject(Payments);
  protected readonly settlements = inject(Settlements);
  private readonly events = inject(EventsService);
  private readonly session = inject(SessionService);
  private readonly sheets = inject(Sheets);

  protected readonly dollars = dollars;
  /**
   * The same value goes to `pay` and to `in_doubt`, so that the question about a doubtful outcome
   * concerns this kind of payment.
   */
  protected readonly rebate = { kind: 'rebate' } as const;
  protected readonly balance = computed(() => balance_text(this.common.available_rebate_balance));
  /**
   * `Number` turns an empty text into 0 and a text that isn't a number into NaN. Neither is
   * greater than 0, so both count as no balance.
   */
  protected readonly has_balance = computed(() => Number(this.balance()) > 0);
  private readonly redemption = computed(() => redemption_of(this.redeem_amount(), this.balance()));
  protected readonly is_too_much = computed(() => this.redemption() === 'too much');
  /**
   * Removes the "too much" case, so that `redeem` needs a single check before it uses the amount
   * and the remainder.
   */
  protected readonly valid_redemption = computed(() => {
    const redemption = this.redemption();
    return redemption === 'too much' ? undefined : redemption;
  });

  constructor() {
    use_icons({ 'arrow-u-up-left': arrowUUpLeft, 'check-circle': checkCircle, warning });
  }

  protected set_all_rebate_balance_to_redeem(): void {
    this.redeem_amount.set(currencyFormat(this.balance()));
  }

  protected async redeem(): Promise<void> {
    // Read once, before the question opens. The question, the request and the messages then all
    // name the same amount, whatever happens to the field or the balance in the meantime.
    const redemption = this.valid_redemption();
    if (!redemption) return;
    const { redeem_amount, remaining } = redemption;
    // The balance on which the member decides. It goes with the payment as `shown`, so it must be
    // read before the wait for the answer.
    const shown = this.balance();
    const sure = await this.sheets.open(
      async () => (await import('./confirm-with-code.dialog')).ConfirmWithCode,
      {
        code: this.common.shop_info.rebate_module_data?.rebate_promocode ?? '',
        question: `Are you sure you want to redeem ${dollars(redeem_amount)} today?`,
        hint: `Your remaining rebate balance will be ${dollars(remaining)}`,
      },
      'question',
    );
    // Cancelling ends here, before any request is made, and the typed amount stays.
    if (!sure) return;
    const reply = await this.payments.pay({
      name: `$${redeem_amount} of your rebate balance`,
      done: `$${redeem_amount} of your rebate balance is redeemed`,
      paid_for: this.rebate,
      shown: { value: shown },
      action: 'redeem_rebate_balance',
      send: { redeem_amount },
    });
    // The amount may have been redeemed: clear it, so that one tap can't send it again.
    if (reply?.ok || this.settlements.in_doubt(this.rebate)) this.redeem_amount.set('');
    // A doubtful outcome ends here too: the field is already cleared, but there is no successful
    // reply to take an id from.
    if (!reply?.ok) return;
    const { redeem_rebate_saved_id: id } = reply;
    // An empty id isn't added. The update builds a new array, because a signal doesn't notice a
    // change inside the array that it already holds.
    if (id) this.redeem_rebate_saved_id().update((ids) => [...ids, id]);
    // Not awaited: the redemption is complete, and the member's new data may arrive later.
    void this.session.get_logged_in_user_data();
  }

  protected go_to_rebate_page(): void {
    this.events.publish('go_to_rebate_page_instant', { need_to_set_top_back_url: true, redirect_to: 'list' });
  }
}
