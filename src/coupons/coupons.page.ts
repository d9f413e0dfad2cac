/*
 * Lists the member's coupons for one tab and opens the detail page of a tapped row. The mode
 * drives everything: it picks the cached list, is sent to the server, selects the text for an
 * empty list, and decides whether the link to the specials appears.
 */
import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';

import { cached_list } from '../core/cache/cached-list';
import { Pages } from '../core/pages/pages';
import { ListRows, RowOf } from '../core/views/list-rows';
import { AppPage } from '../frames/app-page';
import { CouponRow } from './coupon-row';
import { CouponTabs } from './coupon-tabs';
import { coupon_lists } from './member-coupons';

/**
 * The keys double as the type of the mode input, so each must also be a key of coupon_lists.
 */
const none = { unused: 'No active coupons', used: 'No expired or used coupons' };

/** The member's coupons: the unused coupons, or the used and expired ones. */
@Component({
  selector: 'app-coupons',
  imports: [AppPage, CouponRow, CouponTabs, IonButton, ListRows, RowOf],
  template: `
    <app-page title="Coupons" look="on-cover" refresh_text="Refresh Coupon List" [refresh]="() => coupons.reload()">
      <coupon-tabs header [mode]="mode()" />
      <list-rows look="strip" [list]="coupons" [none]="none[mode()]">
        <coupon-row
          *row="let coupon of coupons"
          [coupon]="coupon"
          (opened)="coupons.open_row('/coupon-detail', { coupon_id: coupon.id }, { coupon })"
        />
        @if (mode() === 'unused') {
          <ion-button none class="flush" fill="clear" (click)="pages.go('/online-specials')">View specials</ion-button>
        }
      </list-rows>
    </app-page>
  `,
})
export class CouponsPage {
  readonly mode = input.required<keyof typeof none>();

  protected readonly pages = inject(Pages);
  protected readonly none = none;
  /**
   * Passed as a function because a required input cannot be read yet while the fields are being
   * initialised.
   */
  protected readonly coupons = cached_list(() => ({
    list: coupon_lists[this.mode()],
    action: 'get_coupons',
    send: { mode: this.mode() },
    rows: 'coupon_list_data',
    more: 'is_more_coupon',
  }));
}
