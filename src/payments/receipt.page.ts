/*
 * Shows one payment of an invoice to a guest or a member, and opens its receipt as a PDF. The two
 * ids from the inputs select a cached record, from which the template takes the amount, the facts
 * and any refund. The audience changes the title, some details and the page that "back" leads to.
 * If the server refuses the record, or no longer finds the invoice on download, the user is taken
 * to the start of the invoices.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonList } from '@ionic/angular/ion-list';
import checkCircle from '@phosphor-icons/core/regular/check-circle.svg';

import { ApiService } from '../core/server/api';
import { cached_record } from '../core/cache/cached-record';
import { CommonService } from '../core/common';
import { use_icons } from '../core/look/icons';
import { openLink } from '../core/pages/open-link';
import { Pages } from '../core/pages/pages';
import { use_styles } from '../core/look/styles';
import { RecordOf } from '../core/views/record.directive';
import { Run } from '../core/views/run.directive';
import { StepPage } from '../frames/step-page';
import money from '../theme/money.css';
import type { InvoicePaymentData } from './actions';
import { Audience, invoice_pages, start_of_invoices } from './invoices';
import { LogEntry } from './log-entry';
import { PaidWithLine } from './paid-with';

/** The receipt of one payment, with its refund. */
@Component({
  selector: 'app-receipt',
  imports: [IonButton, IonIcon, IonList, LogEntry, PaidWithLine, RecordOf, Run, StepPage],
  template: `
    <step-page
      [title]="audience() === 'guest' ? 'Invoice Detail' : 'Receipt'"
      [back]="'Invoice ' + number()"
      refresh_text="Refresh Details"
      [refresh]="() => payment.reload()"
    >
      <ng-container *record="let shown of payment">
        <div class="section top-module-class">
          <dl class="amounts">
            <div class="total">
              <dt>Amount:</dt>
              <dd>{{ shown.amount_display }}</dd>
            </div>
          </dl>
          <hr />
          <dl class="facts receipt">
            @for (fact of facts(shown); track fact[0]) {
              <div>
                <dt>{{ fact[0] }}:</dt>
                <dd>{{ fact[1] }}</dd>
              </div>
            }
          </dl>
          @if (shown.payment_mode === 'card') {
            <paid-with [payment]="shown" [always_digits]="audience() === 'guest'" />
            @if (shown.type === 'payment') {
              <ion-button expand="block" [run]="() => download()">
                <ion-icon name="check-circle" aria-hidden="true" slot="start" />Download Receipt
              </ion-button>
            }
          }
        </div>
        @if (shown.is_refunded === '1' && shown.refund_log_history_data; as refund) {
          <ion-list class="timeline log">
            <log-entry [entry]="refund" [part]="audience() === 'guest' ? 'guest_refund' : 'member_refund'" />
          </ion-list>
        }
      </ng-container>
    </step-page>
  `,
})
export class ReceiptPage {
  readonly audience = input.required<Audience>();
  readonly invoice_id = input('');
  /**
   * Names the payment within the invoice. It is sent as `log_id` for the details but as `pid` for
   * the download.
   */
  readonly log_id = input('');

  private readonly api = inject(ApiService);
  private readonly common = inject(CommonService);
  private readonly pages = inject(Pages);

  /**
   * The inputs are read inside the function because they aren't set yet while the fields are being
   * initialised. Both ids are part of the cache key: invoice 12 with log 7 gives "receipt/12/7",
   * so two payments of one invoice don't share an entry.
   */
  protected readonly payment = cached_record(() => ({
    cache: `receipt/${this.invoice_id()}/${this.log_id()}`,
    action: 'get_invoice_payment_details',
    send: { invoice_id: this.invoice_id(), log_id: this.log_id() },
    read: ({ invoice_payment_data }) => invoice_payment_data,
    refused: () => this.leave(),
  }));
  /**
   * Empty until the record has loaded, so the back label is just "Invoice " at first.
   */
  protected readonly number = computed(() => this.payment.value()?.invoice_number ?? '');
  /**
   * Empty means that no address has been fetched yet; `download` uses this as its test.
   */
  private readonly receipt_url = signal('');

  constructor() {
    use_styles(money);
    use_icons({ 'check-circle': checkCircle });
    // The audience is read only when the user goes back. Reading a required input directly in the
    // constructor would throw.
    this.pages.on_back(() => this.pages.go(invoice_pages[this.audience()].detail, { invoice_id: this.invoice_id() }));
  }

  /**
   * Builds pairs of label and value for the template, which tracks rows by label, so labels must
   * be unique. A payment without a transaction id gives three rows, one with an id gives four.
   */
  protected facts(payment: InvoicePaymentData) {
    return [
      ['Status', payment.status_display],
      ['Payment Method', payment.payment_mode_display],
      ['Date', payment.payment_date_display],
      ...(payment.transcation_id ? [['Transaction ID', payment.transcation_id]] : []),
    ];
  }

  /**
   * Stores the address: if the browser blocks the window because the reply took too long, the next tap opens it at
   * once.
   */
  protected async download(): Promise<void> {
    if (!this.receipt_url()) {
      const send = { invoice_id: this.invoice_id(), pid: this.log_id() };
      const reply = await this.api.ask('download_invoice_payment_receipt', send, { overlay: true });
      // Only this status leaves the page. After other failures the user stays, and as no address
      // was stored, the next tap asks the server again.
      if (reply.status === 'invoice_not_found') await this.leave();
      if (!reply.ok) return;
      this.receipt_url.set(reply.pdf_url);
    }
    openLink(this.receipt_url());
  }

  /**
   * The destination depends on whether someone is signed in, not on `audience`, which decides only
   * where "back" leads.
   */
  private leave(): Promise<boolean> {
    return this.pages.go(start_of_invoices(this.common.signed_in));
  }
}
