/*
 * Lists a vehicle's oil, tire, registration and emission reminders, each with its bell, its due
 * date and a mark if it is overdue. The template takes the vehicle record from `vehicle` and calls
 * about() to build one row for each offered kind. A tap goes through open() to that kind's own
 * page. Both methods look the kind up in a shared table: `reminders` names the record's fields,
 * and `setup_steps` gives the path.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';
import bell from '@phosphor-icons/core/regular/bell.svg';
import bellSlash from '@phosphor-icons/core/regular/bell-slash.svg';
import warningCircle from '@phosphor-icons/core/regular/warning-circle.svg';

import { show_day } from '../core/text/days';
import { use_icons } from '../core/look/icons';
import { Pages } from '../core/pages/pages';
import { use_styles } from '../core/look/styles';
import { RecordOf } from '../core/views/record.directive';
import { AppPage } from '../frames/app-page';
import cars from '../theme/cars.css';
import { setup_steps } from '../vehicle_tour/shared/setup-chain';
import { SetupNavigation } from '../vehicle_tour/shared/setup-navigation';
import type { VehicleProfile } from '../vehicles/actions';
import { member_vehicle } from '../vehicles/shared/member-vehicle';
import { due_of, ReminderKind, reminders } from './shared/reminders';

/**
 * The rows appear in this order, because filter() keeps it. The recall and oem kinds have no row
 * here, although the tour has a step for each of them.
 */
const kinds: readonly ReminderKind[] = ['oil', 'tire', 'registration', 'emission'];

@Component({
  selector: 'app-manage-vehicle-reminders',
  imports: [AppPage, IonIcon, IonItem, IonLabel, IonList, RecordOf],
  template: `
    <app-page title="Vehicle Reminders" [about]="vehicle.about()" [refresh]="vehicle.reload">
      <div *record="let profile of vehicle" class="section top-module-class">
        <h2 class="list-head">MANAGE YOUR VEHICLE REMINDERS</h2>
        <ion-list>
          @for (kind of offered(); track kind) {
            @let row = about(kind, profile);
            <ion-item button [detail]="false" (click)="open(kind)">
              <ion-icon
                slot="start"
                role="img"
                [name]="row.is_on ? 'bell' : 'bell-slash'"
                [attr.aria-label]="row.is_on ? 'On' : 'Off'"
                [class.quiet]="!row.is_on"
              />
              <ion-label>
                <h2>{{ row.name }}</h2>
                <p class="card-value" [class.alarm]="row.is_overdue" [class.second]="!row.due">
                  {{ row.due || 'Select' }}
                </p>
              </ion-label>
              @if (row.is_overdue) {
                <ion-icon name="warning-circle" slot="end" class="alarm" role="img" aria-label="Overdue" />
              }
            </ion-item>
          }
        </ion-list>
      </div>
    </app-page>
  `,
})
export class VehicleRemindersPage {
  readonly vehicle_profile_id = input.required<string>();

  private readonly pages = inject(Pages);
  private readonly setup = inject(SetupNavigation);

  /**
   * Takes the input signal itself, not its value. A required input has no value yet while the
   * fields are being set up, and reading it here would throw.
   */
  protected readonly vehicle = member_vehicle(this.vehicle_profile_id);
  protected readonly offered = computed(() => kinds.filter((kind) => this.setup.is_offered(kind)));

  constructor() {
    use_styles(cars);
    // The keys are the names that the template's ion-icon elements ask for, so both have to change
    // together.
    use_icons({ bell, 'bell-slash': bellSlash, 'warning-circle': warningCircle });
  }

  protected about(kind: ReminderKind, vehicle: VehicleProfile) {
    const { name, due, setting, overdue } = reminders[kind];
    const at = due_of(due, vehicle);
    // If show_day() gives nothing for the date, its raw text is shown, and if that is empty too,
    // the template writes "Select". A setting that is missing, empty or 'none' counts as off, and
    // any other value as on. A kind without an `overdue` field in the table is never marked as
    // overdue.
    return {
      name,
      due: show_day(at, 'MM-DD-YYYY') || at,
      is_on: !!vehicle[setting] && vehicle[setting] !== 'none',
      is_overdue: !!overdue && !!vehicle[overdue],
    };
  }

  protected open(kind: ReminderKind): Promise<boolean> {
    const { path } = setup_steps[kind];
    // The path comes from the table of set-up steps, so from_type tells the page that the member
    // came from editing a vehicle and not from adding one.
    return this.pages.go(path, { vehicle_profile_id: this.vehicle_profile_id(), from_type: 'edit_vehicle_page' });
  }
}
