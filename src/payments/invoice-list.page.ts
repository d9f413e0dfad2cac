import { Component, computed, effect, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonIcon } from '@ionic/angular/ion-icon';
import checkCircle from '@phosphor-icons/core/regular/check-circle.svg';
import plusCircle from '@phosphor-icons/core/regular/plus-circle.svg';

import { cached_list } from '../core/cache/cached-list';
import { CommonService } from '../core/common';
import { use_icons } from '../core/look/icons';
import { Pages } from '../core/pages/pages';
import { use_styles } from '../core/look/styles';
import { ListRows, RowOf } from '../core/views/list-rows';
import { SegmentBar } from '../core/views/segment-bar';
import { AppPage } from '../frames/app-page';
import money from '../theme/money.css';
import { InvoiceRow } from './invoice-row';
import { invoice_lists, last_segment, Segment, segments } from './invoices';

const none = { open: 'No Open Invoices', paid: 'No Paid Invoices', all: 'No Invoices' };

@Component({
  selector: 'app-invoice-list',
  imports: [AppPage, InvoiceRow, IonButton, IonButtons, IonIcon, ListRows, RowOf, SegmentBar],
  template: `
    <app-page title="Invoices" look="on-cover" refresh_text="Pull to refresh..." [refresh]="() => invoices.reload()">
      <segment-bar header [segments]="segments" [value]="segment()" (valueChange)="open_segment($event)">
        @if (can_pay_others()) {
          <ion-buttons slot="end">
            <ion-button fill="clear" (click)="pages.go('/create-invoice')">
              <ion-icon name="plus-circle" aria-hidden="true" slot="start" />Pay
            </ion-button>
          </ion-buttons>
        }
      </segment-bar>
      <list-rows look="strip" [list]="invoices" [none]="none[segment()]">
        <invoice-row
          *row="let invoice of invoices"
          [invoice]="invoice"
          (opened)="invoices.open_row('/invoice-detail', { invoice_id: invoice.invoice_id })"
          (pay)="invoices.open_row('/pay-invoice', { invoice_id: invoice.invoice_id })"
        />
      </list-rows>
      @if (can_pay_others()) {
        <div class="section pay-other">
          <ion-button fill="clear" class="flush" (click)="pages.go('/create-invoice')">
            <ion-icon name="check-circle" aria-hidden="true" slot="start" />Pay Other Invoice
          </ion-button>
        </div>
      }
    </app-page>
  `,
})
export class InvoiceListPage {
  readonly invoice_list_status = input<string>();

  protected readonly pages = inject(Pages);
  private readonly common = inject(CommonService);

  protected readonly none = none;
  protected readonly segments = segments;
  protected readonly segment = computed((): Segment => {
    const requested = segments.find(([segment]) => segment === this.invoice_list_status());
    return requested?.[0] ?? last_segment()() ?? 'open';
  });
  protected readonly can_pay_others = computed(() => {
    const { is_payment_integration_done, is_invoices_enable } = this.common.shop_info;
    return !!is_payment_integration_done && !!is_invoices_enable;
  });
  protected readonly invoices = cached_list(() => ({
    list: invoice_lists[this.segment()],
    action: 'get_invoice_list',
    send: { invoice_list_status: this.segment() },
    rows: 'invoice_list_data',
    more: 'is_more_invoice',
  }));

  constructor() {
    use_styles(money);
    use_icons({ 'check-circle': checkCircle, 'plus-circle': plusCircle });
    effect(() => last_segment().set(this.segment()));
  }

  protected open_segment(invoice_list_status: Segment): Promise<boolean> {
    return this.pages.go('/invoice-list', { invoice_list_status });
  }
}
