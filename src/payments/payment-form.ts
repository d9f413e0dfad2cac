/*
 * Lets a customer choose how to pay and hands that choice to the surrounding page. Signals hold
 * the chosen method, the picked card and the customer's consent, and computed values derive from
 * them which wallet is offered and whether payment may start. `start` packs the choice into a
 * `Means` object and passes it to the `pay` callback, so the charge itself is left to the caller.
 * The details of a new card stay in the child `CardFields`, which is read for its completeness,
 * its setup and its ZIP.
 */
import { Component, computed, inject, input, signal, viewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonList } from '@ionic/angular/ion-list';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import appleLogo from '@phosphor-icons/core/regular/apple-logo.svg';
import arrowSquareOut from '@phosphor-icons/core/regular/arrow-square-out.svg';
import checkCircle from '@phosphor-icons/core/regular/check-circle.svg';
import creditCard from '@phosphor-icons/core/regular/credit-card.svg';
import googleLogo from '@phosphor-icons/core/regular/google-logo.svg';

import { CommonService } from '../core/common';
import { find_wallet } from '../core/device/wallet';
import { use_icons } from '../core/look/icons';
import type { SavedCard } from '../core/server/records';
import { Sheets } from '../core/popups/sheets';
import { Run } from '../core/views/run.directive';
import type { PaymentMethodType } from './actions';
import type { Means } from './checkout';
import { can_be_split, instalment_of } from './instalment';
import { CardFields } from './shared/card-fields';
import { CardLine } from './shared/card-line';
import { can_be_reached, Payer } from './shared/payer';
import { open_policy, PoweredBy } from './shared/powered-by';
import { PaymentDoubt } from './shared/payment-doubt';
import type { PaidFor } from './shared/proofs';
import { ReceiptContact } from './shared/receipt-contact';

/** The second and third step of every payment: "Receipt" and "Payment Method". */
@Component({
  selector: 'payment-form',
  imports: [
    CardFields,
    CardLine,
    IonButton,
    IonCheckbox,
    IonIcon,
    IonItem,
    IonList,
    IonRadio,
    IonRadioGroup,
    PaymentDoubt,
    PoweredBy,
    ReceiptContact,
    Run,
  ],
  templateUrl: './payment-form.html',
})
export class PaymentForm {
  readonly paid_for = input.required<PaidFor>();
  readonly payer = input.required<Payer>();
  readonly with_name = input(false);
  /** The amount due, as the customer sees it: "$412.36" */
  readonly amount = input.required<string>();
  /** Whether the invoice is still to be paid. */
  readonly is_open = input(true);
  /** Whether the page's own fields are filled in. */
  readonly ready = input(true);
  readonly pay = input.required<(means: Means) => Promise<unknown>>();
  /**
   * Separate from `pay` because `means` yields nothing for 'pay_later', so `start` doesn't call
   * `pay` for that method.
   */
  readonly pay_later = input.required<() => Promise<unknown>>();

  protected readonly common = inject(CommonService);
  private readonly sheets = inject(Sheets);
  /**
   * Angular throws if this is read before the view exists, or if the template has no card fields
   * at that moment.
   */
  private readonly card_fields = viewChild.required(CardFields);

  protected readonly method = signal<PaymentMethodType>('custom_card');
  /**
   * Starts as true to match the initial method 'custom_card'; `choose` keeps the two in step
   * afterwards.
   */
  protected readonly need_to_save_card = signal(true);
  protected readonly is_term_agree = signal(false);
  private readonly chosen_card = signal<SavedCard | null>(null);
  /**
   * A card picked in the sheet wins over the member's primary card. With neither, the value is
   * null and `can_pay` stays false for 'saved_card'.
   */
  protected readonly saved_card = computed(
    () => this.chosen_card() ?? (this.common.subscriber_data?.primary_card_data || null),
  );

  /**
   * Offers one wallet at most. The shop's switch is tested first, then Apple Pay, so Apple Pay
   * wins if both are available.
   */
  protected readonly wallet = computed(() => {
    const { is_apple_pay_available, is_google_pay_available, shop_info } = this.common;
    if (!shop_info.is_apple_google_pay_on) return undefined;
    if (is_apple_pay_available) return { type: 'apple_pay', name: 'Apple Pay', icon: 'apple-logo' } as const;
    if (is_google_pay_available) return { type: 'google_pay', name: 'Google Pay', icon: 'google-logo' } as const;
    return undefined;
  });
  protected readonly can_be_split = computed(() => can_be_split(this.amount()));
  protected readonly instalment = computed(() => instalment_of(this.amount()));

  protected readonly is_filled_in = computed(() => this.ready() && can_be_reached(this.payer()));
  protected readonly can_pay = computed(() => {
    const method = this.method();
    // Each half binds only its own method. For 'google_pay' both first tests are true, so no card
    // is needed; for 'custom_card' the fields must be complete; for 'saved_card' there must be a
    // card. The fields are read only for 'custom_card'.
    const has_means =
      (method !== 'custom_card' || this.card_fields().complete()) && (method !== 'saved_card' || !!this.saved_card());
    return this.is_filled_in() && this.is_term_agree() && has_means;
  });

  constructor() {
    use_icons({
      'apple-logo': appleLogo,
      'arrow-square-out': arrowSquareOut,
      'check-circle': checkCircle,
      'credit-card': creditCard,
      'google-logo': googleLogo,
    });
    // Not awaited, so the form can be used before the search for a wallet has ended.
    void find_wallet(this.common);
  }

  /**
   * Resets the wish to keep the card with each choice: choosing 'custom_card' again turns it back
   * on, even if it had been turned off.
   */
  protected choose(method: PaymentMethodType): void {
    this.method.set(method);
    this.need_to_save_card.set(method === 'custom_card');
  }

  /**
   * Selects 'saved_card' before the sheet opens, so that method stays selected even if the sheet
   * is closed without a card; the earlier card then stays too. The dialog's code is loaded on
   * first use.
   */
  protected async change_card(): Promise<void> {
    this.choose('saved_card');
    const card = await this.sheets.open(async () => (await import('./shared/choose-card.dialog')).ChooseCard);
    if (card) this.chosen_card.set(card);
  }

  protected async learn_more(): Promise<void> {
    this.choose('pay_later');
    await this.sheets.open(async () => (await import('./pay-later-info.dialog')).PayLaterInfo);
  }

  /**
   * The call inside reaches the imported function of the same name, not this method, which needs
   * `this`.
   */
  protected open_policy(): Promise<void> {
    return open_policy(this.sheets);
  }

  protected async start(): Promise<void> {
    const means = this.means();
    // The first pair of brackets reads the callback from the input, the second runs it. Awaiting
    // it keeps `start` pending until the payment attempt has ended.
    if (means) await this.pay()(means);
  }

  /** Tries again to load the card fields if they are missing. */
  refresh(): Promise<void> {
    return this.card_fields().mount();
  }

  /**
   * Turns the chosen method into what the caller needs to charge it. Undefined means there is
   * nothing to charge, and `start` then does nothing.
   */
  private means(): Means | undefined {
    const type = this.method();
    if (type === 'pay_later') return undefined;
    if (type === 'saved_card') {
      const card = this.saved_card();
      return card ? { type, card } : undefined;
    }
    // Only the wallets are left here besides a new card, and for them the type alone is enough.
    if (type !== 'custom_card') return { type };
    // The setup object itself is passed on, not a finished card, so the receiver must use it while
    // the card fields still exist.
    const { setup, zip } = this.card_fields();
    const { name, email } = this.payer();
    const billing = { name: name.trim(), email: email.trim(), zip: zip().trim() };
    // A guest has no cards on file.
    return { type, setup, billing, keep: this.common.signed_in && this.need_to_save_card() };
  }
}
