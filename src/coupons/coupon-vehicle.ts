/*
 * Renders nothing unless the coupon's is_vehicle_voucher_activated_case is set. Then it shows
 * year, make and model joined by slashes, and leaves out the logo or the trim when the coupon
 * carries no value for it.
 */
import { Component, input } from '@angular/core';

import type { CouponItem } from './actions';

/** The vehicle for which a coupon was activated. */
@Component({
  selector: 'coupon-vehicle',
  template: `
    @let voucher = coupon();
    @if (voucher.is_vehicle_voucher_activated_case) {
      <div class="vehicle">
        @if (voucher.vehicle_make_logo) {
          <img class="make-logo" [src]="voucher.vehicle_make_logo" alt="" />
        }
        <b>{{ voucher.vehicle_year }}/{{ voucher.vehicle_make }}/{{ voucher.vehicle_model }}</b>
        @if (voucher.vehicle_trim) {
          <span>{{ voucher.vehicle_trim }}</span>
        }
      </div>
    }
  `,
})
export class CouponVehicle {
  readonly coupon = input.required<CouponItem>();
}
