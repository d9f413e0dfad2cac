/*
 * Collects a rating and an invoice number and sends them, with the ids of the redeemed rebates, as
 * `save_checkout_vehicle`. After a success it starts a reload of the member's data and opens the
 * reward popup, whose result decides whether the dialog closes with true. After a refusal it
 * empties the invoice number and stays open.
 */
import { Component, computed, inject, input, Signal, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import info from '@phosphor-icons/core/regular/info.svg';
import question from '@phosphor-icons/core/regular/question.svg';
import signOut from '@phosphor-icons/core/regular/sign-out.svg';

import { is_refusal } from '../core/server/api';
import { CommonService } from '../core/common';
import { delivery } from '../core/server/delivery';
import { EventsService } from '../core/events';
import { use_icons } from '../core/look/icons';
import { Pictures } from '../core/popups/pictures';
import { RewardPopups } from '../core/member/reward-popups';
import { SessionService } from '../core/member/session';
import { closes } from '../core/popups/sheets';
import { Payments } from '../payments/shared/payments';
import { stars } from '../core/text/text';
import { AppSheet } from '../core/views/app-sheet';
import { Field } from '../core/views/field.directive';
import { Run } from '../core/views/run.directive';
import type { CheckoutRating } from '../service_history/actions';
import { VisitFaces } from '../service_history/shared/visit-faces';

/** The member rates the visit and enters the invoice number. Closes with true once the visit is checked out. */
@Component({
  selector: 'app-check-out-vehicle-step2',
  imports: [AppSheet, Field, IonButton, IonIcon, IonInput, Run, VisitFaces],
  templateUrl: './check-out-step2.dialog.html',
})
export class CheckOutVehicleStep2Page {
  /** The redemptions for this visit. A signal, as one may still be pending. */
  readonly redeem_rebate_saved_id = input<Signal<string[]>>(signal([]));
  /**
   * The check-out dialog below closes itself as well when it gets true. Any other result leaves it
   * open.
   */
  readonly close = closes<boolean>();

  protected readonly common = inject(CommonService);
  protected readonly events = inject(EventsService);
  protected readonly pictures = inject(Pictures);
  private readonly payments = inject(Payments);
  private readonly rewards = inject(RewardPopups);
  private readonly session = inject(SessionService);

  private readonly delivery = delivery(() => ({ action: 'save_checkout_vehicle' }));
  protected readonly stars = stars;
  /**
   * Empty until the member has chosen. `save_checkout_vehicle` returns early on the empty text,
   * which also narrows the type to a real rating for the request.
   */
  protected readonly rating = signal<CheckoutRating | ''>('');
  protected readonly invoice_number = signal('');
  /**
   * An invoice number of spaces only counts as missing, as it trims to an empty text. A running
   * payment counts as well: a redemption adds its id only after its reply, and a visit sent before
   * that would go without the id.
   */
  protected readonly is_disable = computed(
    () => !this.rating() || !this.invoice_number().trim() || this.payments.in_progress(),
  );

  constructor() {
    use_icons({ info, question, 'sign-out': signOut });
  }

  protected async save_checkout_vehicle(): Promise<void> {
    const rating = this.rating();
    if (!rating) return;
    // The double call is needed: the first gets the parent's signal from the input, the second its
    // current ids. Reading them at this moment includes a redemption that finished after the
    // dialog had opened.
    const reply = await this.delivery.send(
      { rating, invoice_number: this.invoice_number(), redeem_rebate_saved_id: this.redeem_rebate_saved_id()() },
      { overlay: true },
    );
    // The two kinds of failure differ. A refusal empties the invoice number, while after any other
    // failure both entries stay, so the member can send them again.
    if (reply.ok) {
      // The home page below shows the member's stars.
      void this.session.get_logged_in_user_data();
      if (await this.rewards.open_reward_earn_success_popup(reply)) this.close(true);
    } else if (is_refusal(reply)) this.invoice_number.set('');
  }
}
