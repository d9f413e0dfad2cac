import { Component, computed, inject, input, signal, WritableSignal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import arrowUUpLeft from '@phosphor-icons/core/regular/arrow-u-up-left.svg';
import checkCircle from '@phosphor-icons/core/regular/check-circle.svg';
import warning from '@phosphor-icons/core/regular/warning.svg';

import { CommonService } from '../core/common';
import { EventsService } from '../core/events';
import { currencyFormat } from '../core/format';
import { FormattedInput } from '../core/format.directive';
import { use_icons } from '../core/icons';
import type { Numeric } from '../core/records';
import { Sheets } from '../core/sheets';
import { Run } from '../core/views/run.directive';
import { ProgramInvitation } from './program-invitation';
import { balance_text, redemption_of, Redemptions } from './redemption';

/** The rebate balance, and how a part of it comes off the bill; or how to get one. */
@Component({
  selector: 'check-out-rebate',
  imports: [FormattedInput, FormsModule, IonButton, IonIcon, IonInput, ProgramInvitation, Run],
  templateUrl: './check-out-rebate.html',
})
export class CheckOutRebate {
  /** Where the check-out collects its redemptions. They may end when this tab is gone. */
  readonly redeem_rebate_saved_id = input.required<WritableSignal<Numeric[]>>();

  protected readonly common = inject(CommonService);
  protected readonly redemptions = inject(Redemptions);
  private readonly events = inject(EventsService);
  private readonly sheets = inject(Sheets);

  protected readonly redeem_amount = signal('');
  protected readonly balance = computed(() => balance_text(this.common.available_rebate_balance));
  protected readonly has_balance = computed(() => Number(this.balance()) > 0);
  private readonly redemption = computed(() => redemption_of(this.redeem_amount(), this.balance()));
  protected readonly is_too_much = computed(() => this.redemption() === 'too much');
  protected readonly possible = computed(() => {
    const redemption = this.redemption();
    return redemption === 'too much' ? undefined : redemption;
  });

  constructor() {
    use_icons({ 'arrow-u-up-left': arrowUUpLeft, 'check-circle': checkCircle, warning });
  }

  protected set_all_rebate_balance_to_redeem(): void {
    this.redeem_amount.set(currencyFormat(this.balance()));
  }

  /** What the member has confirmed is sent, whatever happens to the field and to the balance meanwhile. */
  protected async redeem(): Promise<void> {
    const redemption = this.possible();
    if (!redemption) return;
    const { redeem_amount, remaining } = redemption;
    const sure = await this.sheets.open(
      async () => (await import('./confirm-with-code.dialog')).ConfirmWithCode,
      {
        code: this.common.shop_info.rebate_module_data?.rebate_promocode ?? '',
        question: `Are you sure you want to redeem $${redeem_amount} today?`,
        hint: `Your remaining rebate balance will be $${remaining}`,
      },
      'question',
    );
    if (!sure) return;
    const reply = await this.redemptions.redeem(redeem_amount);
    if (reply?.ok) this.redeem_rebate_saved_id().update((ids) => [...ids, reply.redeem_rebate_saved_id]);
    // After a lost answer it may have been redeemed: nobody should send it again with one tap.
    if (reply?.ok || reply?.status === 'lost') this.redeem_amount.set('');
  }

  protected go_to_rebate_page(): void {
    this.events.publish('go_to_rebate_page_instant', { need_to_set_top_back_url: true, redirect_to: 'list' });
  }
}
