/*
 * Offers the trim levels in the draft and writes the chosen value back to it. Nothing is loaded
 * here: `VehicleAdding` fills the list when the member confirms the vehicle, before this step
 * opens.
 */
import { Component, computed, inject } from '@angular/core';

import { CommonService } from '../../../core/common';
import { OneOf } from '../one-of';

@Component({
  selector: 'trim-step',
  imports: [OneOf],
  template: `
    <one-of
      class="top-module-class"
      head="SELECT YOUR VEHICLE'S TRIM LEVEL"
      [choices]="trims()"
      [(chosen)]="common.add_vehicle_data.trim_level_with_carid"
    />
  `,
})
export class TrimStep {
  protected readonly common = inject(CommonService);
  protected readonly trims = computed(() =>
    this.common.add_vehicle_data.vehicle_trim_level_list.map(({ trim_value: value, trim_name: text }) => ({
      value,
      text,
    })),
  );
}
