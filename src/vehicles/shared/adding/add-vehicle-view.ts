/*
 * Draws the question of the current step and the one component that belongs to it. The steps keep
 * their entries in the shared `add_vehicle_data` draft, so an entry outlasts the component that
 * took it when `step` changes. This view doesn't change the step itself: when the record step
 * reports another way to add a vehicle, it passes that on through `other_option`, and the parent
 * decides.
 */
import { Component, computed, inject, input, output } from '@angular/core';

import { CommonService } from '../../../core/common';
import { use_styles } from '../../../core/look/styles';
import cars from '../../../theme/cars.css';
import { VehicleTypeChoice } from '../vehicle-type-choice';
import { ConfirmStep } from './confirm-step';
import { RecordStep } from './record-step';
import { add_vehicle_steps, AddVehicleStep } from './steps';
import { TrimStep } from './trim-step';
import { VinStep } from './vin-step';

/** The question and the fields of a step in adding a vehicle. The frame around it has the back and next buttons. */
@Component({
  selector: 'add-vehicle-view',
  imports: [ConfirmStep, RecordStep, TrimStep, VehicleTypeChoice, VinStep],
  template: `
    <div class="heading-bar">
      <h2 class="question">{{ question() }}</h2>
    </div>
    @switch (step()) {
      @case ('record') {
        <record-step (other_option)="other_option.emit($event)" />
      }
      @case ('vin') {
        <vin-step />
      }
      @case ('type') {
        <vehicle-type-choice purpose="profile" [vehicle]="common.add_vehicle_data" />
      }
      @case ('confirm') {
        <confirm-step />
      }
      @case ('trim') {
        <trim-step />
      }
    }
  `,
})
export class AddVehicleView {
  readonly step = input.required<AddVehicleStep>();
  readonly other_option = output<'vin' | 'type'>();

  protected readonly common = inject(CommonService);
  /**
   * Follows `step` through the table of words. A new step needs a row there and a case in the
   * template, or else only its heading would show.
   */
  protected readonly question = computed(() => add_vehicle_steps[this.step()].question);

  constructor() {
    use_styles(cars);
  }
}
