/*
 * Asks for the vehicle's photo as a step of the tour. There is nothing to save here, because the
 * photo question stores the picture itself. The frame's save therefore just moves the tour on, and
 * so does a newly added photo.
 */
import { Component, input } from '@angular/core';

import { use_styles } from '../core/look/styles';
import cars from '../theme/cars.css';
import { member_vehicle } from '../vehicles/shared/member-vehicle';
import { PhotoQuestion } from './photo-question';
import { TourStepFrame } from './shared/tour-step';
import { vehicle_tour } from './shared/vehicle-tour';

@Component({
  selector: 'app-save-vehicle-profile-image-tour-step',
  imports: [PhotoQuestion, TourStepFrame],
  template: `
    <tour-step
      [vehicle]="vehicle"
      [tour]="tour"
      [save]="tour.move_on"
      [needs_record]="false"
      [ready]="!!vehicle.value()?.vehicle_profile_img"
    >
      <photo-question
        [vehicle_profile_id]="vehicle_profile_id()"
        [vehicle]="vehicle.value()"
        (added)="tour.move_on()"
      />
    </tour-step>
  `,
})
export class PhotoTourStepPage {
  readonly vehicle_profile_id = input.required<string>();

  protected readonly vehicle = member_vehicle(this.vehicle_profile_id, { stays: true });
  /**
   * The template passes move_on to the frame as a bare function, so it has to work without `tour`
   * in front.
   */
  protected readonly tour = vehicle_tour(this.vehicle_profile_id);

  constructor() {
    use_styles(cars);
  }
}
