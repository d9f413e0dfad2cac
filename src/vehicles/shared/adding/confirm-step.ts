/*
 * Shows the year, make and model of the vehicle that the draft holds, with the logo of its make
 * once that has loaded. It draws nothing while the draft has no vehicle.
 */
import { Component, computed, inject } from '@angular/core';

import { cached_record } from '../../../core/cache/cached-record';
import { CommonService } from '../../../core/common';

@Component({
  selector: 'confirm-step',
  template: `
    @if (vehicle(); as vehicle) {
      <div class="section top-module-class found-vehicle">
        <span class="make-logo-place">
          @if (logo.value(); as address) {
            <img class="make-logo" [src]="address" alt="" />
          }
        </span>
        <h2 class="card-value">{{ vehicle.year }} {{ vehicle.make }} {{ vehicle.model }}</h2>
      </div>
    }
  `,
})
export class ConfirmStep {
  private readonly common = inject(CommonService);

  protected readonly vehicle = computed(() => this.common.add_vehicle_data.single_vehicle_details_frm_api);
  protected readonly logo = cached_record(() => {
    // The make is part of the cache name, so all vehicles of one make share a logo: each Honda
    // reads `logo_of_Honda`. Without a vehicle the make is an empty string.
    const vehicle_make = this.vehicle()?.make ?? '';
    return {
      cache: `logo_of_${vehicle_make}`,
      action: 'get_vehicle_make_logo',
      send: { vehicle_make },
      read: ({ make_logo_img }) => make_logo_img,
    };
  });
}
