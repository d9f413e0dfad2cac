/*
 * Shows one coupon, with actions to mark it as used and to join the membership. The coupon is a
 * cached record, described by the id, the request for its details and the row handed over by the
 * page before. Opening the page also marks the coupon as read in the cached list of unused ones.
 * Back navigation and a successful use both end in `go_back`, which picks the list from the
 * coupon's status.
 */
import { Component, computed, inject, input, OnInit } from '@angular/core';
import { IonAvatar } from '@ionic/angular/ion-avatar';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import caretLeft from '@phosphor-icons/core/regular/caret-left.svg';
import checkCircle from '@phosphor-icons/core/regular/check-circle.svg';
import printer from '@phosphor-icons/core/regular/printer.svg';

import { cached_record } from '../core/cache/cached-record';
import { CommonService } from '../core/common';
import { EventsService } from '../core/events';
import { use_icons } from '../core/look/icons';
import { cached_rows } from '../core/cache/cache';
import { handed_over, Pages } from '../core/pages/pages';
import { RecordOf } from '../core/views/record.directive';
import { Run } from '../core/views/run.directive';
import { StarBadge } from '../core/views/star-badge';
import { AppPage } from '../frames/app-page';
import type { CouponItem } from './actions';
import { CouponVehicle } from './coupon-vehicle';
import { can_be_used, coupon_lists, coupon_record, MemberCoupons } from './member-coupons';

@Component({
  selector: 'app-coupon-detail',
  imports: [
    AppPage,
    CouponVehicle,
    IonAvatar,
    IonButton,
    IonButtons,
    IonIcon,
    IonItem,
    IonLabel,
    IonTitle,
    IonToolbar,
    RecordOf,
    Run,
    StarBadge,
  ],
  templateUrl: './coupon-detail.page.html',
})
export class CouponDetailPage implements OnInit {
  /**
   * A required input can't be read while the class is constructed. That is why `detail` gets its
   * settings as a function and the cached row is changed in `ngOnInit`, not in the constructor.
   */
  readonly coupon_id = input.required<string>();

  protected readonly common = inject(CommonService);
  protected readonly events = inject(EventsService);
  private readonly pages = inject(Pages);
  private readonly member_coupons = inject(MemberCoupons);

  private readonly tapped = handed_over().coupon;
  protected readonly detail = cached_record(() => ({
    cache: coupon_record(this.coupon_id()),
    action: 'get_single_coupon_details',
    send: { coupon_id: this.coupon_id() },
    // Narrows the reply's `CouponDetail` to `CouponItem`, the type that the rows of the coupon
    // lists have too.
    read: (reply): CouponItem => reply.single_coupon_data,
    row: this.tapped,
    also_shows: ['additional_terms', 'date_added', 'is_tap_to_enroll_membership_case', 'sub_title'],
    // If the server refuses the request, the member goes to the unused coupons instead of staying
    // on this page.
    refused: () => this.pages.go('/unused-coupons'),
  }));
  /**
   * False as long as there is no coupon, so the value never promises an action that `mark_as_used`
   * would skip.
   */
  protected readonly can_be_used = computed(() => {
    const coupon = this.detail.value();
    return !!coupon && can_be_used(coupon);
  });

  constructor() {
    use_icons({ 'caret-left': caretLeft, 'check-circle': checkCircle, printer });
    // The arrow function delays the choice of the list until the member goes back, as the coupon's
    // status may have changed by then.
    this.pages.on_back(() => this.go_back());
  }

  ngOnInit(): void {
    // Changes the cached row only and sends no request from here. The row is replaced by a copy,
    // not edited in place, and `CouponRow` then no longer counts it as unread.
    cached_rows(coupon_lists.unused).change_row(this.coupon_id(), (row) => ({ ...row, unread: '0' }));
  }

  protected enroll_in_membership(): void {
    this.events.publish('go_to_membership_page_instant', {
      need_to_set_top_back_url: true,
      redirect_to: 'enroll_action',
    });
  }

  protected async mark_as_used(): Promise<void> {
    const coupon = this.detail.value();
    // The page is left only when the marking gives a truthy result; otherwise the member stays
    // with the coupon. `go_back` reads the record again, so the list depends on the status held
    // after the marking.
    if (coupon && (await this.member_coupons.mark_as_used(coupon, { overlay: true }))) await this.go_back();
  }

  /** Opens the tab that has the coupon. */
  protected go_back(): Promise<boolean> {
    // Without a loaded coupon the status is undefined, which leads to the unused coupons.
    return this.pages.go(this.detail.value()?.coupon_status === 'used' ? '/used-coupons' : '/unused-coupons');
  }
}
