import { inject, Service } from '@angular/core';

import type { Actions } from '../core/server/actions';
import { ApiReply, ApiService } from '../core/server/api';
import { CommonService } from '../core/common';
import type { Billing } from '../core/device/card-entry';
import { pay_with_wallet, WalletKind } from '../core/device/wallet';
import { openLink } from '../core/pages/open-link';
import { PaymentIntents } from './payment-intent';
import type { SavedCard } from '../core/server/records';
import { Sheets } from '../core/popups/sheets';
import type { PaidFor } from './shared/proofs';
import { Payment, PaymentResult, Payments } from './shared/payments';
import { UiService } from '../core/popups/ui';
import type { InvoicePayment } from './actions';
import type { CardSetup } from './shared/card-setup';
import { invalidate_paid } from './shared/changed-by-payments';
import { ChargedCard, confirm_charge } from './shared/confirm-charge';

type PayAction = 'pay_invoice_by_subscriber' | 'guest_pay_invoice_member_panel' | 'create_invoice_member_panel';
type LaterAction = 'create_invoice_checkout_session' | 'create_draft_invoice_and_checkout_session';

/** The fields that tell the server how the customer pays. Each means fills in its own. */
const no_means = {
  saved_card_id: '',
  stripe_payment_method_id: '',
  stripe_payment_intent_id: '',
  stripe_apple_pay_token: '',
  stripe_google_pay_token: '',
  need_to_save_card: false,
} satisfies Partial<InvoicePayment>;
type SentMeans = keyof typeof no_means | 'payment_method_type';

export type Means =
  | { type: 'saved_card'; card: SavedCard }
  | { type: 'custom_card'; setup: CardSetup; billing: Billing; keep: boolean }
  | { type: WalletKind };

type Invoice = PaidFor & { invoice_number: string };

interface Charge<A extends PayAction> extends Omit<Payment<A>, 'name' | 'done' | 'send' | 'confirm' | 'charge_wallet'> {
  paid_for: Invoice;
  send: Omit<Actions[A]['send'], SentMeans>;
  /** As the customer sees it: "$1,412.36" */
  shown_amount: string;
}

interface PayLaterResult {
  /** The server's status, or "changed" if an earlier payment had to be settled first. */
  status: string;
  /** The invoice that the shop made for the payment, or that already has its number. */
  invoice_id?: string | undefined;
  /** How the customer closed the dialog that waits for them. */
  back_by?: 'link' | 'cross';
  /** The page that called is still on screen. */
  here: boolean;
}

const wallet_failed = 'Sorry! due to some error payment failed. Please choose another method';

/** Pays an invoice by any means: asks for confirmation, prepares the card or wallet, and sends the payment. */
@Service()
export class Checkout {
  private readonly api = inject(ApiService);
  private readonly common = inject(CommonService);
  private readonly intents = inject(PaymentIntents);
  private readonly payments = inject(Payments);
  private readonly sheets = inject(Sheets);
  private readonly ui = inject(UiService);

  /**
   * Returns undefined if the customer or the card service has stopped the payment, or the caller has nothing left to
   * do.
   */
  async pay<A extends PayAction>(charge: Charge<A>, means: Means): Promise<PaymentResult<A> | undefined> {
    const name = `Invoice ${charge.paid_for.invoice_number}`;
    const { type } = means;
    const by_wallet = type === 'apple_pay' || type === 'google_pay';
    return this.payments.pay<A>({
      ...charge,
      name,
      done: `${charge.shown_amount} for ${name} is paid`,
      send: { ...charge.send, ...no_means, payment_method_type: type } as unknown as Actions[A]['send'],
      confirm: () => this.confirmed_card(charge.shown_amount, means),
      ...(by_wallet && { charge_wallet: () => this.charge_wallet(charge, type) }),
    });
  }

  /** Returns the fields of the card once the customer has agreed to the charge. A wallet asks them itself. */
  private async confirmed_card(shown_amount: string, means: Means): Promise<Partial<InvoicePayment> | undefined> {
    if (means.type === 'saved_card') {
      const { id, card_brand: brand, card_last4_digit: last4 } = means.card;
      return (await this.confirm({ brand, last4 }, shown_amount)) ? { saved_card_id: id } : undefined;
    }
    if (means.type !== 'custom_card') return {};
    const { setup, billing, keep } = means;
    const { page_number } = this.common;
    const card = await setup.create_card(billing);
    if (!card || page_number !== this.common.page_number) return undefined;
    if (!(await this.confirm(card, shown_amount))) return undefined;
    const id = await setup.confirm(card.id);
    return id ? { stripe_payment_method_id: id, need_to_save_card: keep } : undefined;
  }

  private confirm(card: ChargedCard, shown_amount: string): Promise<boolean> {
    return confirm_charge(this.ui, card, shown_amount, this.common.shop_info.shop_name);
  }

  private async charge_wallet(
    { send, shown_amount, paid_for }: Pick<Charge<PayAction>, 'send' | 'shown_amount' | 'paid_for'>,
    kind: WalletKind,
  ): Promise<Partial<InvoicePayment> | null> {
    const { invoice_number } = paid_for;
    // A payment for a number has no invoice yet.
    const invoice_id = paid_for.kind === 'invoice' ? paid_for.invoice_id : '';
    const { shop_name = '', country_code = '' } = this.common.shop_info;
    const to_pay = shown_amount.replace(/[^\d.-]/g, '');
    const intent = await this.intents.set_payment_intent(to_pay, invoice_number, invoice_id);
    const payment = { label: `${shop_name} (#${invoice_number})`, amount: Number(to_pay), country: country_code };
    if (intent && (await pay_with_wallet(kind, { ...payment, client_secret: intent.client_secret }))) {
      return { ...no_means, amount: send.amount, payment_method_type: kind, stripe_payment_intent_id: intent.id };
    }
    this.ui.show_error(wallet_failed);
    return null;
  }

  /**
   * Opens the instalment provider's page, and waits until the customer is back. The provider doesn't tell the app
   * whether they signed up. Returns undefined if the caller has nothing left to do.
   */
  async pay_later<A extends LaterAction>(
    paid_for: Invoice,
    action: A,
    send: Actions[A]['send'],
  ): Promise<PayLaterResult | undefined> {
    try {
      return await this.set_up_instalments(paid_for, action, send);
    } finally {
      void invalidate_paid();
    }
  }

  private async set_up_instalments<A extends LaterAction>(
    paid_for: Invoice,
    action: A,
    send: Actions[A]['send'],
  ): Promise<PayLaterResult | undefined> {
    const { page_number } = this.common;
    if (!(await this.payments.can_pay_outside(paid_for))) {
      return { status: 'changed', here: page_number === this.common.page_number };
    }
    const reply: ApiReply<Actions[LaterAction]['reply']> = await this.api.ask(action, send, {
      purpose: 'save',
      overlay: true,
    });
    const { status, here, _hosted_page_url: address, payment_gateway_error_msg = '' } = reply;
    const invoice_id = 'invoice_id' in reply ? reply.invoice_id : undefined;
    if (!reply.ok || !here) return { status, invoice_id, here };
    if (!address) {
      this.ui.show_error(payment_gateway_error_msg);
      return undefined;
    }
    openLink(address);
    const load = async () => (await import('./pay-later-opened.dialog')).PayLaterOpened;
    const back_by = (await this.sheets.open(load, { address })) ?? 'cross';
    return { status, invoice_id, back_by, here: page_number === this.common.page_number };
  }
}
