/*
 * Shows the shop's own policy in a sheet, decoded from the shop's data into markup.
 */
import { Component, computed, inject } from '@angular/core';

import { CommonService } from '../../core/common';
import { ServerHtml } from '../../core/markup/server-html';
import { decode_form } from '../../core/text/text';
import { AppSheet } from '../../core/views/app-sheet';

@Component({
  selector: 'app-sales-refund-policy',
  imports: [AppSheet, ServerHtml],
  template: `
    <app-sheet title="Sales & Refund Policy">
      @if (policy(); as markup) {
        <div class="section"><server-html [html]="markup" /></div>
      }
    </app-sheet>
  `,
})
export class SalesRefundPolicy {
  private readonly common = inject(CommonService);

  /**
   * A shop without a policy gives an empty text to decode; the template leaves the section out if
   * the result is empty.
   */
  protected readonly policy = computed(() => decode_form(this.common.shop_info.sales_refund_policy ?? ''));
}
