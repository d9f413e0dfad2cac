import { Component } from '@angular/core';

import { cached_list } from '../core/cached-list';
import type { CouponItem } from '../core/coupon-actions';
import { ListRows } from '../core/views/list-rows';
import { AppPage } from '../shell/app-page';
import { CouponRow } from './coupon-row';
import { CouponTabs } from './coupon-tabs';
import { coupon_lists } from './wallet';

/** The other side of the wallet: what has been used or has expired. */
@Component({
  selector: 'app-used-coupons',
  imports: [AppPage, CouponRow, CouponTabs, ListRows],
  template: `
    <app-page title="Coupons" look="on-cover" [refresh]="() => coupons.reload()">
      <coupon-tabs header tab="used" />
      <list-rows [list]="coupons" look="strip" none="No expired or used coupons">
        <ng-template let-coupon>
          <coupon-row [coupon]="coupon" (opened)="coupons.open_row('/coupon-detail', { coupon_id: coupon.id })" />
        </ng-template>
      </list-rows>
    </app-page>
  `,
})
export class UsedCouponsPage {
  protected readonly coupons = cached_list<CouponItem, 'get_coupons'>({
    cache: coupon_lists.used,
    action: 'get_coupons',
    send: () => ({ mode: 'used' }),
    rows: 'coupon_list_data',
    more: 'is_more_coupon',
  });
}
