import { Component, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonItemOption } from '@ionic/angular/ion-item-option';
import { IonItemOptions } from '@ionic/angular/ion-item-options';
import { IonItemSliding } from '@ionic/angular/ion-item-sliding';
import { IonLabel } from '@ionic/angular/ion-label';
import caretRight from '@phosphor-icons/core/regular/caret-right.svg';
import checkCircle from '@phosphor-icons/core/regular/check-circle.svg';
import warningCircle from '@phosphor-icons/core/regular/warning-circle.svg';

import { use_icons } from '../core/look/icons';
import type { InvoiceListItem } from './actions';

/** One invoice of the list. An open one has a "Pay Now" button, which appears on a swipe. */
@Component({
  selector: 'invoice-row',
  imports: [IonIcon, IonItem, IonItemOption, IonItemOptions, IonItemSliding, IonLabel],
  template: `
    @let row = invoice();
    @let is_open = row.status === 'open';
    <ion-item-sliding #sliding [disabled]="!is_open">
      <ion-item
        button
        [detail]="false"
        [class.is-open]="is_open"
        [class.is-paid]="row.status === 'paid'"
        [class.is-canceled]="row.status === 'cancel'"
        (click)="opened.emit()"
      >
        <p class="leaf" slot="start">
          <span>{{ row.invoice_due_date_month }}</span>
          <b>{{ row.invoice_due_date_day }}</b>
          <span>{{ row.invoice_due_date_year }}</span>
          @if (row.is_invoice_overdue) {
            <ion-icon name="warning-circle" class="alarm" role="img" aria-label="Overdue" />
          }
        </p>
        <ion-label>
          @if (row.invoice_due_amount_display_line) {
            <h2 class="qty">{{ row.invoice_due_amount_display_line }}</h2>
          }
          @if (row.invoice_number) {
            <h3>Invoice: {{ row.invoice_number }}</h3>
          }
          @if (row.invoice_list_amount_display) {
            <p>{{ row.invoice_list_amount_display }}</p>
          }
        </ion-label>
        @if (is_open) {
          <ion-icon name="caret-right" aria-hidden="true" slot="end" />
        }
      </ion-item>
      @if (is_open) {
        <ion-item-options side="end">
          <ion-item-option color="success" (click)="sliding.close(); pay.emit()">
            <ion-icon name="check-circle" aria-hidden="true" slot="top" />
            <span>Pay<br />Now</span>
          </ion-item-option>
        </ion-item-options>
      }
    </ion-item-sliding>
  `,
})
export class InvoiceRow {
  readonly invoice = input.required<InvoiceListItem>();
  readonly opened = output();
  readonly pay = output();

  constructor() {
    use_icons({ 'caret-right': caretRight, 'check-circle': checkCircle, 'warning-circle': warningCircle });
  }
}
