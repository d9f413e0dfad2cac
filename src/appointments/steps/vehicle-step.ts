/*
 * Picks one of three child components by `option` and hands each the same draft object, so what
 * was entered stays in one place when the option changes. It keeps no state and doesn't switch
 * options itself: a request for another one from the listed vehicles is passed up through
 * `other_option`.
 */
import { Component, input, output } from '@angular/core';

import type { VehicleChoice, VehicleOption } from '../../core/drafts';
import { VehicleTypeChoice } from '../../vehicles/shared/vehicle-type-choice';
import { ListedVehicle, VehicleWords } from './listed-vehicle';
import { TypedVehicle } from './typed-vehicle';

/** Asks which vehicle a request is about, in one of three ways. */
@Component({
  selector: 'vehicle-step',
  imports: [ListedVehicle, TypedVehicle, VehicleTypeChoice],
  template: `
    @switch (option()) {
      @case ('select_vehicle') {
        <listed-vehicle [vehicle]="vehicle()" [words]="words()" (other_option)="other_option.emit($event)" />
      }
      @case ('choose_vehicle') {
        <vehicle-type-choice purpose="request" [vehicle]="vehicle()">
          <h2 class="question">Choose vehicle</h2>
        </vehicle-type-choice>
      }
      @case ('custom_vehicle') {
        <typed-vehicle [vehicle]="vehicle()" />
      }
    }
  `,
})
export class VehicleStep {
  readonly option = input.required<VehicleOption>();
  /** The draft of the request. */
  readonly vehicle = input.required<VehicleChoice>();
  /**
   * Used only by the list of vehicles, but required for the other two options as well.
   */
  readonly words = input.required<VehicleWords>();
  readonly other_option = output<'choose_vehicle' | 'custom_vehicle'>();
}
