import { Component, computed, inject } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import currencyDollar from '@phosphor-icons/core/regular/currency-dollar.svg';
import hash from '@phosphor-icons/core/regular/hash.svg';

import { CommonService } from '../core/common';
import { entries } from '../core/cache/entries';
import { amount } from '../core/text/format';
import { use_icons } from '../core/look/icons';
import { member_phone } from '../core/member/member-phone';
import { Pages } from '../core/pages/pages';
import { reactive } from '../core/reactive';
import type { SubscriberData } from '../core/server/records';
import { Sheets } from '../core/popups/sheets';
import { ShopService } from '../core/shop/shop-details';
import { Settlements } from './shared/settlements';
import { UiService } from '../core/popups/ui';
import { Field } from '../core/views/field.directive';
import { StepPage } from '../frames/step-page';
import type { NumberedPayment } from './actions';
import { Checkout, Means } from './checkout';
import { NumberCheck } from './number-check';
import { PaymentForm } from './payment-form';
import { no_payer, Payer } from './shared/payer';
import { free_number } from './shared/proofs';

const TypedInvoice = reactive(() => ({ invoice_number: '', amount: '' }));

/** Pays an invoice that isn't in the system yet. The customer types its number, and the payment creates it. */
@Component({
  selector: 'app-create-invoice',
  imports: [Field, IonIcon, IonInput, PaymentForm, StepPage],
  templateUrl: './create-invoice.page.html',
})
export class CreateInvoicePage {
  private readonly checkout = inject(Checkout);
  private readonly common = inject(CommonService);
  private readonly pages = inject(Pages);
  private readonly sheets = inject(Sheets);
  private readonly shop = inject(ShopService);
  private readonly settlements = inject(Settlements);
  private readonly ui = inject(UiService);

  protected readonly typed = new TypedInvoice();
  protected readonly number_check = new NumberCheck();
  protected readonly payer = entries(no_payer, () => payer_of(this.common.subscriber_data));
  protected readonly with_name = computed(() => !(this.common.subscriber_data?.name || '').trim());
  protected readonly shown_amount = computed(() => this.typed.amount && `$${this.typed.amount}`);
  protected readonly number_state = computed(() => this.number_check.of(this.typed.invoice_number));
  /** A number whose check got no reply doesn't block the button: `pay` checks it again. */
  protected readonly ready = computed(
    () =>
      amount(this.typed.amount) > 0 &&
      this.typed.invoice_number !== '' &&
      this.number_state().state !== 'taken' &&
      this.payer.name.trim() !== '',
  );

  protected readonly paid_for = computed(() => {
    const { invoice_number, amount } = this.typed;
    const { email, invoice_phone: phone } = this.payer;
    return { kind: 'number' as const, invoice_number, amount, email: email.trim(), phone };
  });

  constructor() {
    use_icons({ 'currency-dollar': currencyDollar, hash });
    this.pages.on_back(() => this.go_back());
    void this.check_shop();
  }

  /** Reloads the shop's settings: it may have stopped taking payments since the app started. */
  private async check_shop(): Promise<void> {
    const { page_number } = this.common;
    if ((await this.shop.load()) === 'lost' || page_number !== this.common.page_number) return;
    const { is_payment_integration_done, payment_integration_error_msg = '' } = this.common.shop_info;
    if (is_payment_integration_done) return;
    this.ui.show_error(payment_integration_error_msg);
    await this.pages.go(this.common.signed_in ? '/profile' : '/login');
  }

  /** Returns whether the number is free. */
  protected async check_number(): Promise<boolean> {
    const { invoice_number } = this.typed;
    const state = await this.number_check.ask(invoice_number);
    if (state === 'taken') await this.look_up(invoice_number);
    return state === 'free';
  }

  /**
   * Opens the invoice that has the number. Customers must first prove that it is theirs, unless this app has just paid
   * it.
   */
  private async look_up(invoice_number: string): Promise<void> {
    const { page_number } = this.common;
    const paid_here = await this.settlements.invoice_of({ ...this.paid_for(), invoice_number });
    const { invoice_id } = this.number_check.of(invoice_number);
    if (!invoice_id || page_number !== this.common.page_number) return;
    if (paid_here === invoice_id) {
      await this.open_invoice(invoice_id);
      return;
    }
    const load = async () => (await import('./invoice-lookup.dialog')).InvoiceLookup;
    const found = await this.sheets.open(load, { invoice_number, invoice_id });
    if (found) await this.pages.go('/guest-invoice-detail', { invoice_id: found });
  }

  protected readonly pay = async (means: Means): Promise<void> => {
    if (this.number_state().state !== 'free' && !(await this.check_number())) return;
    const send = this.form_fields();
    const reply = await this.checkout.pay(
      {
        paid_for: this.paid_for(),
        shown: { value: free_number },
        action: 'create_invoice_member_panel',
        send,
        shown_amount: this.shown_amount(),
      },
      means,
    );
    if (!reply?.here) return;
    if (reply.ok && reply.invoice_id) await this.open_invoice(reply.invoice_id);
    else if (reply.ok || ['changed', 'lost'].includes(reply.status)) await this.check_number();
    else await this.handle_refusal(reply, send.invoice_number);
  };

  protected readonly pay_later = async (): Promise<void> => {
    if (this.number_state().state !== 'free' && !(await this.check_number())) return;
    const send = { ...this.form_fields(), stripe_payment_method_id: '' };
    const { invoice_number } = send;
    const action = 'create_draft_invoice_and_checkout_session';
    const later = await this.checkout.pay_later(this.paid_for(), action, send);
    if (!later?.here) return;
    if (later.back_by === 'link' && later.invoice_id) await this.open_invoice(later.invoice_id);
    else if (later.back_by) await this.go_back();
    else if (later.status === 'changed') await this.check_number();
    else await this.handle_refusal(later, invoice_number);
  };

  /** Navigates after a refusal, whose message the customer has seen. */
  private async handle_refusal(
    {
      status,
      message = '',
      invoice_id,
      is_unrecorded,
    }: { status: string; message?: string; invoice_id?: string | undefined; is_unrecorded?: boolean },
    invoice_number: string,
  ): Promise<void> {
    if (status === 'invoice_number_exists') {
      this.number_check.mark_taken(invoice_number, message, invoice_id ?? '');
      await this.look_up(invoice_number);
      // After a charged wallet, the customer may correct the number and use the money for it.
    } else if (status === 'invoice_paid_cancel' && this.common.signed_in && !is_unrecorded) await this.go_back();
  }

  private form_fields(): Pick<
    NumberedPayment,
    'amount' | 'invoice_number' | 'card_on_name' | 'email' | 'invoice_phone' | 'contact_method'
  > {
    const { name, email, invoice_phone, contact_method } = this.payer;
    const { invoice_number, amount } = this.typed;
    return { amount, invoice_number, card_on_name: name, email: email.trim(), invoice_phone, contact_method };
  }

  private open_invoice(invoice_id: string): Promise<boolean> {
    return this.pages.go(this.common.signed_in ? '/invoice-detail' : '/guest-invoice-detail', { invoice_id });
  }

  protected go_back(): Promise<boolean> {
    return this.pages.go(this.common.signed_in ? '/invoice-list' : '/login');
  }
}

function payer_of(member: SubscriberData | null): Payer | null {
  if (!member) return null;
  return { name: member.name, email: member.email, invoice_phone: member_phone(member), contact_method: 'email' };
}
