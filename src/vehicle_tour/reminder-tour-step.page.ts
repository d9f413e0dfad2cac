/*
 * Serves the tour's reminder steps with one page, whose route supplies the kind. The form edits
 * the draft, and save() stores it before the tour moves on. On opening, the page may leave a step
 * that isn't offered, and it gives the oil and oem kinds some handling of their own.
 */
import { Component, inject, input, OnInit } from '@angular/core';

import { Pages } from '../core/pages/pages';
import { use_styles } from '../core/look/styles';
import cars from '../theme/cars.css';
import { reminder_draft } from '../vehicle_care/shared/reminder-draft';
import { ReminderForm } from '../vehicle_care/shared/reminder-form';
import { has_list, ReminderKind } from '../vehicle_care/shared/reminders';
import { member_vehicle } from '../vehicles/shared/member-vehicle';
import { VehicleApi } from '../vehicles/shared/vehicle-api';
import { SetupNavigation } from './shared/setup-navigation';
import { TourStepFrame } from './shared/tour-step';
import { vehicle_tour } from './shared/vehicle-tour';

/** A reminder as a step of the tour. */
@Component({
  selector: 'app-reminder-tour-step',
  imports: [ReminderForm, TourStepFrame],
  template: `
    <tour-step [vehicle]="vehicle" [tour]="tour" [save]="save" [ready]="draft.is_complete()">
      <reminder-form [kind]="kind()" [draft]="draft" [in_tour]="true" />
    </tour-step>
  `,
})
export class ReminderTourStepPage implements OnInit {
  readonly vehicle_profile_id = input.required<string>();
  readonly kind = input.required<ReminderKind>();

  private readonly api = inject(VehicleApi);
  private readonly pages = inject(Pages);
  private readonly setup = inject(SetupNavigation);

  protected readonly vehicle = member_vehicle(this.vehicle_profile_id, { stays: true, has_fields: true });
  protected readonly tour = vehicle_tour(this.vehicle_profile_id);
  /**
   * Gets the kind and the id as signals, because neither required input can be read yet at this
   * point.
   */
  protected readonly draft = reminder_draft(this.kind, this.vehicle_profile_id, this.vehicle);

  constructor() {
    use_styles(cars);
  }

  /**
   * Runs once the inputs are set. A kind that is skipped here makes no request, because the oem
   * request is in the `else` branch.
   */
  ngOnInit(): void {
    const vehicle_profile_id = this.vehicle_profile_id();
    // For the oil step, Back moves the tour forward instead of returning to the page before it.
    if (this.kind() === 'oil') this.pages.on_back(() => this.tour.move_on());
    // The server leaves the other reminders out of the tour if the shop doesn't offer them.
    if (has_list(this.kind()) && !this.setup.is_offered(this.kind())) void this.tour.move_on();
    else if (this.kind() === 'oem') {
      // The app uses only its refusals.
      const send = { vehicle_profile_id, type: 'only_button_options' } as const;
      // Nothing waits for the reply and no overlay covers the page, so the form can be used
      // meanwhile.
      void this.api.ask('get_maintenance_schedule_data', send, { overlay: false });
    }
  }

  protected readonly save = async (): Promise<void> => {
    // If saving fails, the member stays at this step.
    if (await this.draft.save()) await this.tour.move_on();
  };
}
