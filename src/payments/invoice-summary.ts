import { Component, computed, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import checkCircle from '@phosphor-icons/core/regular/check-circle.svg';
import downloadSimple from '@phosphor-icons/core/regular/download-simple.svg';

import { use_icons } from '../core/look/icons';
import { openLink } from '../core/pages/open-link';
import { amount } from '../core/text/format';
import type { InvoiceData } from './actions';

const balance_looks: Partial<Record<string, string>> = { open: 'due', paid: 'total good' };

@Component({
  selector: 'invoice-summary',
  imports: [IonButton, IonIcon],
  template: `
    @let shown = invoice();
    @if (balance_first()) {
      <dl class="amounts balance">
        <div [class]="balance_look()">
          <dt>Balance:</dt>
          <dd>{{ shown.invoice_remain_amount_display }}</dd>
        </div>
      </dl>
      <ng-content />
    }
    <dl class="facts">
      @for (fact of facts(); track fact[0]) {
        <div>
          <dt>{{ fact[0] }}:</dt>
          <dd>{{ fact[1] }}</dd>
        </div>
      }
    </dl>
    @if (shown.invoice_status === 'paid') {
      <p class="remark good"><ion-icon name="check-circle" aria-hidden="true" />{{ shown.invoice_status_display }}</p>
    }
    <hr />
    <dl class="amounts">
      @for (amount of amounts(); track amount[0]) {
        <div [class.minor]="balance_first()">
          <dt>{{ amount[0] }}:</dt>
          <dd>{{ amount[1] }}</dd>
        </div>
      }
      @if (!balance_first()) {
        <div [class]="balance_look()">
          <dt>Balance:</dt>
          <dd>{{ shown.invoice_remain_amount_display }}</dd>
        </div>
      }
    </dl>
    @if (shown.invoice_file !== '') {
      <ion-button fill="clear" class="flush" (click)="openLink(shown.invoice_file_url)">
        <ion-icon name="download-simple" aria-hidden="true" slot="start" />Download Invoice
      </ion-button>
    }
  `,
})
export class InvoiceSummary {
  readonly invoice = input.required<InvoiceData>();
  /** Shows the balance at the top, followed by the element's content. */
  readonly balance_first = input(false);

  protected readonly openLink = openLink;
  protected readonly balance_look = computed(() => balance_looks[this.invoice().invoice_status] ?? 'total');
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
      ...(amount(invoice.invoice_all_payment_amount) > 0
        ? [['Payments', invoice.invoice_all_payment_amount_display]]
        : []),
      ...(amount(invoice.invoice_all_refund_amount) > 0
        ? [['Refunds', invoice.invoice_all_refund_amount_display]]
        : []),
    ];
  });

  constructor() {
    use_icons({ 'check-circle': checkCircle, 'download-simple': downloadSimple });
  }
}
