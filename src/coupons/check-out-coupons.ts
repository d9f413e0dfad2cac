/*
 * Lists the unused coupons that the server returns for the check-out, each with a button that
 * marks it as used and one that opens its details. The rows come from a cached list that requests
 * `get_coupons`, and marking goes through `MemberCoupons`, so no coupon is stored in this
 * component. Details are opened by an event instead of a page change.
 */
import { Component, inject } from '@angular/core';
import { IonAvatar } from '@ionic/angular/ion-avatar';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import checkCircle from '@phosphor-icons/core/regular/check-circle.svg';

import { cached_list } from '../core/cache/cached-list';
import type { CouponItem } from './actions';
import { EventsService } from '../core/events';
import { use_icons } from '../core/look/icons';
import { Pages } from '../core/pages/pages';
import { ListRows, RowOf } from '../core/views/list-rows';
import { Run } from '../core/views/run.directive';
import { CouponVehicle } from './coupon-vehicle';
import { coupon_lists, MemberCoupons, title_of } from './member-coupons';

/** The coupons that the member can use at the shop's counter. */
@Component({
  selector: 'check-out-coupons',
  imports: [CouponVehicle, IonAvatar, IonButton, IonIcon, IonItem, IonLabel, ListRows, RowOf, Run],
  template: `
    <list-rows [list]="coupons" look="strip" none="No unused coupons" [by_button]="true">
      <ion-item *row="let coupon of coupons" [class.no-image]="!coupon.coupon_image_src">
        @if (coupon.coupon_image_src) {
          <ion-avatar slot="start"><img [src]="coupon.coupon_image_src" alt="" /></ion-avatar>
        }
        <ion-label>
          <h2 class="qty">{{ coupon.Qty }}</h2>
          <h3>{{ coupon.coupon_title }}</h3>
          <coupon-vehicle [coupon]="coupon" />
          <div class="links">
            <ion-button
              [aria-label]="'Mark As Used: ' + title_of(coupon)"
              [run]="() => member_coupons.mark_as_used(coupon, { overlay: true })"
            >
              <ion-icon name="check-circle" aria-hidden="true" slot="start" />Mark As Used
            </ion-button>
            <ion-button fill="clear" (click)="go_to_print_page(coupon)">View details</ion-button>
          </div>
        </ion-label>
      </ion-item>
      <ion-button none class="flush" fill="clear" (click)="pages.go('/online-specials')">View specials</ion-button>
    </list-rows>
  `,
})
export class CheckOutCoupons {
  protected readonly pages = inject(Pages);
  protected readonly member_coupons = inject(MemberCoupons);
  /**
   * A template can only reach members of its class, so the imported function needs a field here.
   */
  protected readonly title_of = title_of;
  private readonly events = inject(EventsService);

  /**
   * Public, because the check-out dialog reloads this list on a refresh. `rows` and `more` are
   * names of fields in the `get_coupons` reply: the array of coupons and the flag for a further
   * page. If the reply's type changes, these texts must change with it. The list has its own key,
   * separate from `coupon_lists.unused`.
   */
  readonly coupons = cached_list(() => ({
    list: coupon_lists.check_out,
    action: 'get_coupons',
    send: { mode: 'unused', page_type: 'checkout' },
    rows: 'coupon_list_data',
    more: 'is_more_coupon',
  }));

  constructor() {
    use_icons({ 'check-circle': checkCircle });
  }

  /**
   * Takes only the id from the coupon, so whoever handles the event must get the rest of the
   * coupon by that id.
   */
  protected go_to_print_page({ id }: CouponItem): void {
    this.events.publish('OPEN_MODEL:print_coupon', { coupon_id: id, type: 'detail' });
  }
}
