/*
 * Asks for the odometer and the daily miles as a step of the tour. The form fills the draft, the
 * draft's is_complete enables the frame's save, and save() stores the draft before the tour moves
 * on.
 */
import { Component, input } from '@angular/core';

import { use_styles } from '../core/look/styles';
import cars from '../theme/cars.css';
import { member_vehicle } from '../vehicles/shared/member-vehicle';
import { mileage_draft } from './mileage-draft';
import { MileageForm } from './mileage-form';
import { TourStepFrame } from './shared/tour-step';
import { vehicle_tour } from './shared/vehicle-tour';

@Component({
  selector: 'app-save-mileage-tour-step',
  imports: [MileageForm, TourStepFrame],
  template: `
    <tour-step [vehicle]="vehicle" [tour]="tour" [save]="save" [ready]="draft.is_complete()">
      <mileage-form [in_tour]="true" [draft]="draft" [vehicle]="vehicle.value()" />
    </tour-step>
  `,
})
export class MileageTourStepPage {
  readonly vehicle_profile_id = input.required<string>();

  protected readonly vehicle = member_vehicle(this.vehicle_profile_id, { stays: true, has_fields: true });
  protected readonly tour = vehicle_tour(this.vehicle_profile_id);
  /**
   * Has to come after `vehicle`, which it takes for the earlier readings.
   */
  protected readonly draft = mileage_draft(this.vehicle_profile_id, this.vehicle);

  constructor() {
    use_styles(cars);
  }

  protected readonly save = async (): Promise<void> => {
    // A failed request returns false, and the tour then stays here with the entries intact.
    if (await this.draft.save()) await this.tour.move_on();
  };
}
