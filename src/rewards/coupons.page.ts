import { Component, inject } from '@angular/core';

import { cached_list } from '../core/cached-list';
import { CommonService } from '../core/common';
import type { CouponItem } from '../core/coupon-actions';
import { ListRows, RowOf } from '../core/views/list-rows';
import { AppPage } from '../shell/app-page';
import { CouponRow } from './coupon-row';
import { CouponTabs } from './coupon-tabs';
import { coupon_lists } from './wallet';

const tabs = {
  UnusedCouponsPage: { mode: 'unused', none: 'No active coupons' },
  UsedCouponsPage: { mode: 'used', none: 'No expired or used coupons' },
} as const;

/** The member's wallet: the coupons that can still be used, or those that can't any more. */
@Component({
  selector: 'app-coupons',
  imports: [AppPage, CouponRow, CouponTabs, ListRows, RowOf],
  template: `
    <app-page title="Coupons" look="on-cover" [refresh]="() => coupons.reload()">
      <coupon-tabs header [mode]="tab.mode" />
      <list-rows look="strip" [list]="coupons" [none]="tab.none">
        <coupon-row
          *row="let coupon of coupons"
          [coupon]="coupon"
          (opened)="coupons.open_row('/coupon-detail', { coupon_id: coupon.id })"
        />
      </list-rows>
    </app-page>
  `,
})
export class CouponsPage {
  protected readonly tab = tabs[inject(CommonService).current_page_name as keyof typeof tabs];

  protected readonly coupons = cached_list<CouponItem, 'get_coupons'>({
    cache: coupon_lists[this.tab.mode],
    action: 'get_coupons',
    send: () => ({ mode: this.tab.mode }),
    rows: 'coupon_list_data',
    more: 'is_more_coupon',
  });
}

export { CouponsPage as UnusedCouponsPage, CouponsPage as UsedCouponsPage };
