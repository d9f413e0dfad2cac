import { Component, computed, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import checkCircle from '@phosphor-icons/core/regular/check-circle.svg';

import { use_icons } from '../core/icons';
import type { InvoiceData } from './actions';

/** What an invoice is about, and what is still to be paid of it. */
@Component({
  selector: 'invoice-summary',
  imports: [IonIcon],
  template: `
    <dl class="facts">
      @for (fact of facts(); track fact[0]) {
        <div>
          <dt>{{ fact[0] }}:</dt>
          <dd>{{ fact[1] }}</dd>
        </div>
      }
    </dl>
    @if (invoice().invoice_status === 'paid') {
      <p class="remark good">
        <ion-icon name="check-circle" aria-hidden="true" />{{ invoice().invoice_status_display }}
      </p>
    }
    <hr />
    <dl class="amounts">
      @for (amount of amounts(); track amount[0]) {
        <div [class.due]="amount[0] === 'Balance' && is_open()" [class.total]="amount[0] === 'Balance' && !is_open()">
          <dt>{{ amount[0] }}:</dt>
          <dd>{{ amount[1] }}</dd>
        </div>
      }
    </dl>
  `,
})
export class InvoiceSummary {
  readonly invoice = input.required<InvoiceData>();

  protected readonly is_open = computed(() => this.invoice().invoice_status === 'open');
  protected readonly facts = computed(() => {
    const { invoice_number, invoice_title, invoice_due_display, invoice_description } = this.invoice();
    return [
      ['Invoice', invoice_number],
      ['Title', invoice_title],
      ['Due Date', invoice_due_display],
      ['Description', invoice_description],
    ].filter(([, value]) => value);
  });
  protected readonly amounts = computed(() => {
    const invoice = this.invoice();
    return [
      ['Invoice Total', invoice.invoice_total_display],
      ...(Number(invoice.invoice_all_payment_amount) > 0
        ? [['Payments', invoice.invoice_all_payment_amount_display]]
        : []),
      ...(Number(invoice.invoice_all_refund_amount) > 0
        ? [['Refunds', invoice.invoice_all_refund_amount_display]]
        : []),
      ['Balance', invoice.invoice_remain_amount_display],
    ];
  });

  constructor() {
    use_icons({ 'check-circle': checkCircle });
  }
}
