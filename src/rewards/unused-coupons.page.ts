import { Component } from '@angular/core';

import { cached_list } from '../core/cached-list';
import type { CouponItem } from '../core/coupon-actions';
import { ListRows } from '../core/views/list-rows';
import { AppPage } from '../shell/app-page';
import { CouponRow } from './coupon-row';
import { CouponTabs } from './coupon-tabs';
import { coupon_lists } from './wallet';

/** The member's wallet: the coupons that can still be used. */
@Component({
  selector: 'app-unused-coupons',
  imports: [AppPage, CouponRow, CouponTabs, ListRows],
  template: `
    <app-page title="Coupons" look="on-cover" [refresh]="() => coupons.reload()">
      <coupon-tabs header tab="unused" />
      <list-rows [list]="coupons" look="strip" none="No active coupons">
        <ng-template let-coupon>
          <coupon-row [coupon]="coupon" (opened)="coupons.open_row('/coupon-detail', { coupon_id: coupon.id })" />
        </ng-template>
      </list-rows>
    </app-page>
  `,
})
export class UnusedCouponsPage {
  protected readonly coupons = cached_list<CouponItem, 'get_coupons'>({
    cache: coupon_lists.unused,
    action: 'get_coupons',
    send: () => ({ mode: 'unused' }),
    rows: 'coupon_list_data',
    more: 'is_more_coupon',
  });
}
