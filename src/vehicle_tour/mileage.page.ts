/*
 * Takes a new mileage and then leads on according to from_type. After 'add_vehicle_page' the
 * member may skip, and the set-up goes on to its next step. After 'edit_vehicle_page' the vehicle
 * navigation decides what follows, with the help of `then`. With any other value, saving continues
 * the set-up chain too, but Back leads to the member's home.
 */
import { Component, computed, inject, input, OnInit } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';

import { Pages } from '../core/pages/pages';
import { use_styles } from '../core/look/styles';
import { UiService } from '../core/popups/ui';
import { RecordOf } from '../core/views/record.directive';
import { Run } from '../core/views/run.directive';
import { StepPage } from '../frames/step-page';
import cars from '../theme/cars.css';
import { member_vehicle } from '../vehicles/shared/member-vehicle';
import { VehicleNavigation } from '../vehicles/shared/vehicle-navigation';
import { mileage_draft } from './mileage-draft';
import { MileageForm } from './mileage-form';
import { SetupNavigation } from './shared/setup-navigation';

/** Updates a vehicle's mileage, on its own or as a step in setting up a new vehicle. */
@Component({
  selector: 'app-save-mileage',
  imports: [IonButton, MileageForm, RecordOf, Run, StepPage],
  template: `
    <step-page
      title="Odometer Update"
      next_label="Update"
      [about]="vehicle.about()"
      [refresh]="vehicle.reload"
      [back]="is_new() ? 'Skip' : ''"
      [back_to]="skip"
      [skips]="is_new()"
      [next]="save"
      [ready]="draft.is_complete()"
    >
      <ng-container *record="let profile of vehicle">
        <mileage-form [draft]="draft" [vehicle]="profile" />
        @if (is_new()) {
          <ion-button expand="block" fill="clear" [run]="skip">I'm not sure, I'll enter this later.</ion-button>
        }
      </ng-container>
    </step-page>
  `,
})
export class MileagePage implements OnInit {
  readonly vehicle_profile_id = input.required<string>();
  readonly from_type = input<string>();
  /** What the member wanted to open when the app asked for the mileage. */
  readonly then = input<string>();

  private readonly pages = inject(Pages);
  private readonly setup = inject(SetupNavigation);
  private readonly ui = inject(UiService);
  private readonly navigation = inject(VehicleNavigation);

  /**
   * Controls the Skip label, the extra button and what Back does. A missing from_type counts as
   * not new.
   */
  protected readonly is_new = computed(() => this.from_type() === 'add_vehicle_page');
  protected readonly vehicle = member_vehicle(this.vehicle_profile_id, { has_fields: true });
  protected readonly draft = mileage_draft(this.vehicle_profile_id, this.vehicle);

  constructor() {
    use_styles(cars);
  }

  /**
   * The inputs have their values only from here on, so the constructor would be too early to read
   * from_type.
   */
  ngOnInit(): void {
    // Back asks the same question as Skip during set-up. For 'edit_vehicle_page' no handler is
    // registered, so this page doesn't change what Back does.
    if (this.is_new()) this.pages.on_back(this.skip);
    else if (this.from_type() !== 'edit_vehicle_page') this.pages.on_back(() => this.pages.go('/member-home'));
  }

  /**
   * An arrow function, since on_back() and the template both receive it as a bare function.
   * Skipping saves nothing, and declining the question leaves the member on the page.
   */
  protected readonly skip = async (): Promise<void> => {
    const question = "If you skip this step your vehicle's reminders will not be accurate.";
    if (await this.ui.confirm(question, 'Continue Anyway', 'Cancel Skip')) await this.go_on();
  };

  protected readonly save = async (): Promise<void> => {
    // False also covers a page that was closed in the meantime, where moving on would pull the
    // member away from another page.
    if (!(await this.draft.save())) return;
    if (this.from_type() === 'edit_vehicle_page')
      await this.navigation.after_mileage(this.vehicle_profile_id(), this.then());
    else await this.go_on();
  };

  private go_on(): Promise<boolean> {
    // After a save, the draft has already merged the new daily miles into the vehicle, and the
    // next step can depend on them. After a skip, the record may still be null.
    return this.setup.go_on('mileage', this.vehicle_profile_id(), this.vehicle.value(), this.from_type() ?? '');
  }
}
