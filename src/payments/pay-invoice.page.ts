import { Component, computed, inject, input, viewChild } from '@angular/core';

import { CommonService } from '../core/common';
import { entries } from '../core/cache/entries';
import { known_phone } from '../core/text/format';
import { Pages } from '../core/pages/pages';
import { use_styles } from '../core/look/styles';
import { RecordOf } from '../core/views/record.directive';
import { StepPage } from '../frames/step-page';
import money from '../theme/money.css';
import type { InvoiceData } from './actions';
import { Checkout, Means } from './checkout';
import { invoice_record } from './invoice-record';
import { InvoiceSummary } from './invoice-summary';
import { Audience, invoice_pages } from './invoices';
import { PaymentForm } from './payment-form';
import { no_payer, Payer } from './shared/payer';
import { read_invoice } from './shared/proofs';

const actions = { member: 'pay_invoice_by_subscriber', guest: 'guest_pay_invoice_member_panel' } as const;

@Component({
  selector: 'app-pay-invoice',
  imports: [InvoiceSummary, PaymentForm, RecordOf, StepPage],
  template: `
    <step-page title="Pay Invoice" refresh_text="Refresh Details" [refresh]="refresh">
      <ng-container *record="let shown of invoice">
        <div class="section top-module-class">
          <h2 class="card-title">1. Invoice</h2>
          <invoice-summary [invoice]="shown" />
        </div>
        <payment-form
          [paid_for]="paid_for()"
          [payer]="payer"
          [with_name]="!common.signed_in"
          [amount]="shown.invoice_remain_amount_display"
          [is_open]="shown.invoice_status === 'open'"
          [pay]="pay"
          [pay_later]="pay_later"
        />
      </ng-container>
    </step-page>
  `,
})
export class PayInvoicePage {
  readonly audience = input.required<Audience>();
  readonly invoice_id = input('');

  protected readonly common = inject(CommonService);
  private readonly checkout = inject(Checkout);
  private readonly pages = inject(Pages);

  private readonly form = viewChild(PaymentForm);
  private readonly paths = computed(() => invoice_pages[this.audience()]);
  protected readonly invoice = invoice_record(this.invoice_id, { has_fields: true });
  protected readonly payer = entries(no_payer, () => payer_of(this.invoice.value()), this.invoice_id);

  protected readonly paid_for = computed(() => ({
    kind: 'invoice' as const,
    invoice_id: this.invoice_id(),
    invoice_number: this.invoice.value()?.invoice_number ?? '',
  }));

  constructor() {
    use_styles(money);
    this.pages.on_back(() => this.open_detail());
  }

  protected readonly refresh = () => Promise.all([this.invoice.reload(), this.form()?.refresh()]);

  protected readonly pay = async (means: Means): Promise<void> => {
    const invoice = this.invoice.value()!;
    const { invoice_id, invoice_remain_amount: amount } = invoice;
    const reply = await this.checkout.pay(
      {
        paid_for: this.paid_for(),
        shown: read_invoice(invoice),
        action: actions[this.audience()],
        send: { ...this.form_fields(invoice), invoice_id, amount },
        shown_amount: invoice.invoice_remain_amount_display,
      },
      means,
    );
    if (!reply?.here) return;
    if (reply.ok && reply.log_id) await this.pages.go(this.paths().receipt, { invoice_id, log_id: reply.log_id });
    else if (reply.ok || reply.status === 'invoice_paid_cancel') await this.open_detail();
  };

  protected readonly pay_later = async (): Promise<void> => {
    const invoice = this.invoice.value()!;
    const { invoice_id, invoice_number, invoice_remain_amount: amount } = invoice;
    const later = await this.checkout.pay_later(this.paid_for(), 'create_invoice_checkout_session', {
      ...this.form_fields(invoice),
      invoice_id,
      invoice_number,
      amount,
      stripe_payment_method_id: '',
      payment_method_type: 'pay_later',
    });
    if (!later?.here) return;
    if (later.back_by || later.status === 'invoice_paid_cancel') await this.open_detail();
  };

  /** A wallet's payment may be stored and sent again, and JSON would leave out what is undefined. */
  private form_fields({ invoice_cs_name, invoice_cs_email, invoice_cs_phone }: InvoiceData) {
    const { contact_method, email, invoice_phone } = this.payer;
    return {
      contact_method,
      email: email.trim(),
      invoice_phone,
      name: invoice_cs_name || '',
      old_email: invoice_cs_email || '',
      old_phone: invoice_cs_phone || '',
    };
  }

  protected open_detail(): Promise<boolean> {
    return this.pages.go(this.paths().detail, { invoice_id: this.invoice_id() });
  }
}

function payer_of(invoice: InvoiceData | null): Payer | null {
  return (
    invoice && {
      name: invoice.invoice_cs_name,
      email: invoice.invoice_cs_email,
      invoice_phone: known_phone(invoice.invoice_cs_phone || ''),
      contact_method: invoice.invoice_contact_method || 'email',
    }
  );
}
