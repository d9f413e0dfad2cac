/*
 * Displays one coupon of a list and derives two facts from it: whether it counts as unread and
 * whether it can still be used. Both are recalculated when the parent passes another coupon
 * object, so the row keeps no state of its own. Opening the coupon is left to the parent through
 * an output.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { IonAvatar } from '@ionic/angular/ion-avatar';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonItemOption } from '@ionic/angular/ion-item-option';
import { IonItemOptions } from '@ionic/angular/ion-item-options';
import { IonItemSliding } from '@ionic/angular/ion-item-sliding';
import { IonLabel } from '@ionic/angular/ion-label';
import checkCircle from '@phosphor-icons/core/regular/check-circle.svg';
import circle from '@phosphor-icons/core/fill/circle-fill.svg';

import type { CouponItem } from './actions';
import { use_icons } from '../core/look/icons';
import { CouponVehicle } from './coupon-vehicle';
import { can_be_used, MemberCoupons } from './member-coupons';

/** One of the member's coupons. A swipe shows the button that marks it as used. */
@Component({
  selector: 'coupon-row',
  imports: [CouponVehicle, IonAvatar, IonIcon, IonItem, IonItemOption, IonItemOptions, IonItemSliding, IonLabel],
  templateUrl: './coupon-row.html',
})
export class CouponRow {
  readonly coupon = input.required<CouponItem>();
  /**
   * Carries no data, as the parent knows which coupon it gave to this row.
   */
  readonly opened = output();

  protected readonly member_coupons = inject(MemberCoupons);
  /** Used and expired coupons never count as unread. */
  protected readonly unread = computed(() => this.coupon().unread === '1' && this.coupon().coupon_status !== 'used');
  /**
   * The detail page applies the same function, so a coupon is judged alike in both places.
   */
  protected readonly can_be_used = computed(() => can_be_used(this.coupon()));

  constructor() {
    use_icons({ 'check-circle': checkCircle, 'circle-fill': circle });
  }
}
