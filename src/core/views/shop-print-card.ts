import { Component, inject } from '@angular/core';

import { CommonService } from '../common';
import { ShopLogo } from './shop-logo';

/** The shop on a printed coupon or special: its logo and how to reach it. */
@Component({
  selector: 'shop-print-card',
  imports: [ShopLogo],
  template: `
    @let shop = common.shop_info;
    <shop-logo place="print_page" />
    <address class="small">
      <a [href]="'tel:' + shop.phone">{{ shop.phone }}</a>
      <h3 class="strong">{{ shop.shop_name }}</h3>
      {{ shop.address }}<br />{{ shop.city }}, {{ shop.state }} {{ shop.zip }}
    </address>
  `,
  host: { class: 'slip' },
})
export class ShopPrintCard {
  protected readonly common = inject(CommonService);
}
