import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonInput } from '@ionic/angular/ion-input';
import check from '@phosphor-icons/core/regular/check.svg';

import { entries } from '../core/cache/entries';
import { use_icons } from '../core/look/icons';
import { Pages } from '../core/pages/pages';
import { use_styles } from '../core/look/styles';
import { UiService } from '../core/popups/ui';
import { Field } from '../core/views/field.directive';
import { RecordOf } from '../core/views/record.directive';
import { StepPage } from '../frames/step-page';
import cars from '../theme/cars.css';
import { member_vehicle, merge_into_vehicle } from './shared/member-vehicle';
import { invalidate_garage } from './shared/garage';
import { VehicleApi } from './shared/vehicle-api';
import { VehicleChanges } from './shared/vehicle-changes';
import { VehicleFacts } from './shared/vehicle-facts';
import { VehicleNavigation } from './shared/vehicle-navigation';
import { vin_may_be_right, wrong_vin_notice } from './shared/vin';
import { VinHelp } from './shared/vin-help';

/** Edits a vehicle's profile. A saved VIN can't be changed. */
@Component({
  selector: 'app-edit-vehicle-profile',
  imports: [Field, IonButton, IonInput, RecordOf, StepPage, VehicleFacts, VinHelp],
  template: `
    <step-page
      title="Edit Vehicle Profile"
      back=""
      next_label="Done"
      next_icon="check"
      [about]="vehicle.about()"
      [next]="save"
      [refresh]="vehicle.reload"
      [ready]="!!vehicle.value()"
    >
      <ng-container *record="let car of vehicle">
        <div class="section form">
          <ion-input
            field="license"
            label="License Plate Number"
            labelPlacement="floating"
            [text]="form.license"
            (textChange)="form.license = $event"
          />
          @if (car.vehicle_vin) {
            <vehicle-facts [facts]="[['VIN', car.vehicle_vin]]" />
          } @else {
            <ion-input
              field="vin"
              label="Vehicle Identification Number(VIN)"
              labelPlacement="floating"
              [text]="form.vehicle_vin"
              (textChange)="form.vehicle_vin = $event"
            />
          }
          <ion-input
            field="license"
            label="Fleet Number"
            labelPlacement="floating"
            [text]="form.fleet_number"
            (textChange)="form.fleet_number = $event"
          />
          <vin-help />
        </div>
        <div class="section">
          <ion-button fill="clear" color="danger" class="flush" (click)="remove()">Delete Profile</ion-button>
        </div>
      </ng-container>
    </step-page>
  `,
})
export class EditVehicleProfilePage {
  readonly vehicle_profile_id = input.required<string>();

  private readonly api = inject(VehicleApi);
  private readonly changes = inject(VehicleChanges);
  private readonly pages = inject(Pages);
  private readonly ui = inject(UiService);
  private readonly navigation = inject(VehicleNavigation);

  protected readonly vehicle = member_vehicle(() => this.vehicle_profile_id(), { has_fields: true });
  protected readonly form = entries({ license: '', vehicle_vin: '', fleet_number: '' }, this.vehicle.value);

  constructor() {
    use_icons({ check });
    use_styles(cars);
  }

  protected readonly save = async (): Promise<void> => {
    const { vehicle_vin: saved_vin, car_id } = this.vehicle.value()!;
    const { license, fleet_number } = this.form;
    const vehicle_vin = saved_vin || this.form.vehicle_vin.trim();
    if (!saved_vin && vehicle_vin && !vin_may_be_right(vehicle_vin)) {
      this.ui.show_error(wrong_vin_notice);
      return;
    }
    const vehicle_profile_id = this.vehicle_profile_id();
    const changes = { license, vehicle_vin, fleet_number };
    const send = { vehicle_profile_id, car_id, ...changes };
    const reply = await this.api.ask('update_vehicle_profile_new', send, { handles: ['wrong_vin'] });
    if (reply.ok) {
      void invalidate_garage();
      merge_into_vehicle(vehicle_profile_id, changes);
      this.ui.show_success(reply.message);
      if (reply.here) await this.navigation.open_vehicle(vehicle_profile_id);
    } else if (!reply.here) this.ui.show_error(reply.status === 'wrong_vin' ? reply.message : '');
    else if (reply.status === 'wrong_vin') {
      if ((await this.ui.confirm({ markup: reply.message }, 'Try Again')) === false) this.form.vehicle_vin = '';
    } else if (reply.status === 'vehicle_already_added') this.form.vehicle_vin = '';
  };

  protected async remove(): Promise<void> {
    if (await this.changes.remove_profile(this.vehicle_profile_id())) await this.pages.go('/active-vehicles');
  }
}
