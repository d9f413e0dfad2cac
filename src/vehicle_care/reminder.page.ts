import { Component, computed, inject, input, OnInit } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';

import { Pages } from '../core/pages/pages';
import { use_styles } from '../core/look/styles';
import { UiService } from '../core/popups/ui';
import { RecordOf } from '../core/views/record.directive';
import { Run } from '../core/views/run.directive';
import { StepPage } from '../frames/step-page';
import cars from '../theme/cars.css';
import { SetupNavigation } from '../vehicle_tour/shared/setup-navigation';
import { member_vehicle } from '../vehicles/shared/member-vehicle';
import { VehicleNavigation } from '../vehicles/shared/vehicle-navigation';
import { Place, exits_of } from './reminder-exits';
import { reminder_draft } from './shared/reminder-draft';
import { ReminderForm } from './shared/reminder-form';
import { has_list, ReminderKind, reminders } from './shared/reminders';

/** Sets one reminder of a vehicle, on its own or as a step in setting up a new vehicle. */
@Component({
  selector: 'app-reminder',
  imports: [IonButton, RecordOf, ReminderForm, Run, StepPage],
  template: `
    <step-page
      [title]="about().title"
      [about]="vehicle.about()"
      [refresh]="vehicle.reload"
      [back]="exits().back"
      [back_to]="go_back"
      [skips]="is_new()"
      [next]="save"
      [next_label]="is_new() && kind() === 'emission' ? 'Finish' : 'Update'"
      [ready]="ready()"
    >
      <ng-container *record="let profile of vehicle">
        <reminder-form
          [kind]="kind()"
          [draft]="draft"
          [off]="exits().off"
          [is_overdue]="!!about().overdue && !!profile[about().overdue!]"
          [with_license]="is_new() && kind() === 'registration'"
        />
        @if (is_new()) {
          <ion-button expand="block" fill="clear" [run]="go_back">I'm not sure, I'll enter this later.</ion-button>
        }
      </ng-container>
    </step-page>
  `,
})
export class ReminderPage implements OnInit {
  readonly kind = input.required<ReminderKind>();
  readonly vehicle_profile_id = input.required<string>();
  readonly from_type = input<string>();

  private readonly pages = inject(Pages);
  private readonly setup = inject(SetupNavigation);
  private readonly navigation = inject(VehicleNavigation);
  private readonly ui = inject(UiService);

  protected readonly about = computed(() => reminders[this.kind()]);
  protected readonly is_new = computed(() => this.from_type() === 'add_vehicle_page');
  protected readonly exits = computed(() => exits_of(this.kind(), this.from_type()));
  protected readonly vehicle = member_vehicle(this.vehicle_profile_id, { has_fields: true });
  protected readonly draft = reminder_draft(this.kind, this.vehicle_profile_id, this.vehicle);
  protected readonly ready = computed(() => {
    const { back, off } = this.exits();
    // Opened from a link, the page doesn't disable "Update": `save` says what is missing.
    if (!back && has_list(this.kind())) return !!this.vehicle.value();
    return this.draft.is_complete() && (!!off || this.draft.entries.channel !== 'none');
  });

  constructor() {
    use_styles(cars);
  }

  ngOnInit(): void {
    this.pages.on_back(() => this.go(this.exits().hardware_back));
    // The previous step has checked whether the shop offers emission reminders.
    if (this.kind() !== 'emission' && !this.setup.is_offered(this.kind())) void this.skip();
  }

  protected readonly go_back = (): Promise<unknown> => this.go(this.exits().back_to);

  protected readonly save = async (): Promise<void> => {
    if (!this.draft.is_complete()) {
      this.ui.show_error(this.about().incomplete ?? '');
      return;
    }
    if (!(await this.draft.save())) return;
    const { saved } = this.exits();
    await this.go(saved === 'list' && this.draft.entries.channel === 'none' ? 'vehicle' : saved);
  };

  private skip(): Promise<unknown> {
    if (this.kind() === 'recall' && !this.is_new()) return this.go('vehicle');
    return this.setup.go_on(this.kind(), this.vehicle_profile_id(), null, this.from_type() ?? '');
  }

  private go(place: Place): Promise<unknown> {
    const vehicle_profile_id = this.vehicle_profile_id();
    const vehicle = this.vehicle.value();
    switch (place) {
      case 'next_step':
        return this.setup.go_on(this.kind(), vehicle_profile_id, vehicle);
      case 'vehicle':
        return this.navigation.open_vehicle(vehicle_profile_id);
      case 'reminders':
        return this.navigation.open_reminders({ ...vehicle, vehicle_profile_id });
      case 'list':
        return this.pages.go(this.kind() === 'recall' ? '/recalls' : '/maintenance-schedule-data', {
          vehicle_profile_id,
        });
      case 'home':
        return this.pages.go('/member-home');
    }
  }
}
