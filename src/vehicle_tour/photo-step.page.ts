/*
 * Asks for a vehicle's photo, either while a new vehicle is set up or for an existing one.
 * Continue, Skip, Back and a newly added photo all end in go_on(), which picks the next page by
 * from_type. Continue needs a photo, while the ways to skip exist only for a new vehicle.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';

import { use_styles } from '../core/look/styles';
import { Run } from '../core/views/run.directive';
import { StepPage } from '../frames/step-page';
import cars from '../theme/cars.css';
import { member_vehicle } from '../vehicles/shared/member-vehicle';
import { VehicleNavigation } from '../vehicles/shared/vehicle-navigation';
import { PhotoQuestion } from './photo-question';
import { SetupNavigation } from './shared/setup-navigation';

/** The first step in setting up a new vehicle: its photo. */
@Component({
  selector: 'app-save-vehicle-profile-image-step',
  imports: [IonButton, PhotoQuestion, Run, StepPage],
  template: `
    <step-page
      title="Personalize Vehicle"
      next_label="Continue"
      [about]="vehicle.about()"
      [back]="is_new() ? 'Skip' : ''"
      [back_to]="go_on"
      [skips]="is_new()"
      [next]="go_on"
      [ready]="!!vehicle.value()?.vehicle_profile_img"
    >
      <photo-question [vehicle_profile_id]="vehicle_profile_id()" [vehicle]="vehicle.value()" (added)="go_on()" />
      @if (is_new()) {
        <ion-button expand="block" fill="clear" [run]="go_on">Skip For Now</ion-button>
      }
    </step-page>
  `,
})
export class PhotoStepPage {
  readonly vehicle_profile_id = input.required<string>();
  readonly from_type = input<string>();

  private readonly setup = inject(SetupNavigation);
  private readonly navigation = inject(VehicleNavigation);

  protected readonly vehicle = member_vehicle(this.vehicle_profile_id, { stays: true });
  /**
   * Without a from_type the vehicle counts as an existing one, and nothing offers to skip.
   */
  protected readonly is_new = computed(() => this.from_type() === 'add_vehicle_page');

  constructor() {
    use_styles(cars);
  }

  /**
   * A new vehicle goes to the step that follows 'photo' in the set-up chain, and an existing one
   * returns to its own page. The record may still be null, since skipping doesn't wait for it.
   */
  protected readonly go_on = (): Promise<unknown> =>
    this.is_new()
      ? this.setup.go_on('photo', this.vehicle_profile_id(), this.vehicle.value())
      : this.navigation.open_vehicle(this.vehicle_profile_id());
}
