import { Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonList } from '@ionic/angular/ion-list';
import checkCircle from '@phosphor-icons/core/regular/check-circle.svg';
import warningCircle from '@phosphor-icons/core/regular/warning-circle.svg';

import { cached_record } from '../core/cache/cached-record';
import { CommonService } from '../core/common';
import { use_icons } from '../core/look/icons';
import { Pages } from '../core/pages/pages';
import { fetch_cleaner } from '../core/markup/server-html';
import { use_styles } from '../core/look/styles';
import { RecordOf } from '../core/views/record.directive';
import { StepPage } from '../frames/step-page';
import money from '../theme/money.css';
import type { InvoiceLogItem } from './actions';
import { invoice_record } from './invoice-record';
import { InvoiceSummary } from './invoice-summary';
import { Audience, invoice_pages, log_name, start_of_invoices } from './invoices';
import { LogEntry } from './log-entry';

/** One invoice with its history. */
@Component({
  selector: 'app-invoice-detail',
  imports: [InvoiceSummary, IonButton, IonIcon, IonList, LogEntry, RecordOf, StepPage],
  template: `
    <step-page
      title="Invoice Detail"
      next_label="Pay Now"
      next_icon="check-circle"
      [next_is_main]="false"
      [back]="back()"
      [back_to]="() => pages.go(paths().start)"
      [next]="can_pay_above() ? pay : undefined"
      refresh_text="Refresh Details"
      [refresh]="reload"
    >
      <ng-container *record="let shown of invoice">
        <div class="section top-module-class">
          @if (shown.is_invoice_overdue) {
            <p class="remark alarm strong">
              <ion-icon name="warning-circle" aria-hidden="true" />YOUR INVOICE IS OVERDUE
            </p>
          }
          <invoice-summary [invoice]="shown" [balance_first]="true">
            @if (shown.invoice_status === 'open') {
              <ion-button expand="block" (click)="pay()">
                <ion-icon name="check-circle" aria-hidden="true" slot="start" />Pay Now
              </ion-button>
            }
          </invoice-summary>
        </div>
        <ng-container *record="let entries of log; placeholder: 'rows'">
          @if (entries.length) {
            <ion-list class="timeline log">
              @for (entry of entries; track entry.log_id || entry) {
                <log-entry [entry]="entry" (opened)="open_receipt(entry)" />
              }
            </ion-list>
          }
        </ng-container>
      </ng-container>
    </step-page>
  `,
})
export class InvoiceDetailPage {
  readonly audience = input.required<Audience>();
  readonly invoice_id = input('');

  protected readonly pages = inject(Pages);
  private readonly common = inject(CommonService);

  protected readonly paths = computed(() => invoice_pages[this.audience()]);
  protected readonly invoice = invoice_record(this.invoice_id);
  /** Ignores refusals: the invoice's own request is refused too, and shows the message. */
  protected readonly log = cached_record(() => ({
    cache: log_name(this.invoice_id()),
    action: 'get_single_invoice_log_history',
    send: { invoice_id: this.invoice_id() },
    read: ({ log_history_list_data: entries }) => (Array.isArray(entries) ? entries : []),
    options: { handles: 'refusals' },
  }));

  protected readonly back = computed(() => {
    const { is_payment_integration_done, is_invoices_enable } = this.common.shop_info;
    if (!is_payment_integration_done) return '';
    if (this.audience() === 'member') return 'Invoices';
    return is_invoices_enable ? 'Back' : '';
  });
  protected readonly can_pay_above = computed(() => {
    const is_open = this.invoice.value()?.invoice_status === 'open';
    return is_open && (this.audience() === 'guest' || !!this.common.shop_info.is_payment_integration_done);
  });

  constructor() {
    use_styles(money);
    use_icons({ 'check-circle': checkCircle, 'warning-circle': warningCircle });
    // Preloaded, as the log would first render without its titles. If this fails, the log loads it again.
    fetch_cleaner().catch(console.warn);
  }

  protected readonly reload = () => Promise.all([this.invoice.reload(), this.log.reload()]);
  protected readonly pay = () => this.pages.go(this.paths().pay, { invoice_id: this.invoice_id() });

  protected open_receipt({ invoice_id, log_id }: InvoiceLogItem): Promise<boolean> {
    if (!invoice_id) return this.pages.go(start_of_invoices(this.common.signed_in));
    return this.pages.go(this.paths().receipt, { invoice_id, log_id });
  }
}
