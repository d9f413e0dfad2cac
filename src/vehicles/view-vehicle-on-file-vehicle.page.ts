import { Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';
import linkBreak from '@phosphor-icons/core/regular/link-break.svg';
import wrench from '@phosphor-icons/core/regular/wrench.svg';

import { use_icons } from '../core/look/icons';
import { use_styles } from '../core/look/styles';
import { capital_first_word_for_all } from '../core/text/text';
import { RecordOf } from '../core/views/record.directive';
import { SegmentBar } from '../core/views/segment-bar';
import { AppPage } from '../frames/app-page';
import cars from '../theme/cars.css';
import type { VehicleStatus } from './actions';
import { RecordOnFile } from './record-on-file';
import { with_status } from './shared/service-status';
import { member_vehicle } from './shared/member-vehicle';
import { VehicleConnections } from './shared/vehicle-connections';
import { VehicleNavigation } from './shared/vehicle-navigation';

/** The record on file that is connected to one of the member's vehicles. */
@Component({
  selector: 'app-view-vehicle-on-file-vehicle',
  imports: [AppPage, IonButton, IonButtons, IonIcon, IonItem, IonLabel, IonList, RecordOf, RecordOnFile, SegmentBar],
  template: `
    <app-page [title]="title()" [about]="vehicle.about()" [refresh]="vehicle.reload">
      @if (is_connected()) {
        <segment-bar header value="connected" [segments]="[['connected', 'Vehicle record on file']]">
          <ion-buttons slot="end">
            <ion-button fill="clear" (click)="disconnect()">
              <ion-icon name="link-break" aria-hidden="true" slot="start" />Disconnect
            </ion-button>
          </ion-buttons>
        </segment-bar>
      }
      <record-on-file
        *record="let car of vehicle"
        [facts]="[
          ['Trim', car.vehicle_engine],
          ['VIN', car.vehicle_vin],
          ['License', car.license],
        ]"
        [odometer]="car.connected_vehicle_data?.last_odometer"
        [status]="car.vehicle_service_status_data"
        [vehicle_id]="car.vehicle_id"
        [has_reminders]="true"
        [status_saved]="show_status"
      >
        @if (is_connected()) {
          <ion-list>
            <ion-item button [detail]="false" (click)="navigation.open_history(car.return_vehicle_filter, 'all')">
              <ion-icon name="wrench" aria-hidden="true" slot="start" />
              <ion-label>
                <h2>Service History Records</h2>
                @if (car.dtTransactionDate) {
                  <p>Last visit on {{ car.dtTransactionDate }}</p>
                }
              </ion-label>
            </ion-item>
          </ion-list>
        }
      </record-on-file>
    </app-page>
  `,
})
export class ViewVehicleOnFileVehiclePage {
  readonly vehicle_profile_id = input.required<string>();

  protected readonly navigation = inject(VehicleNavigation);
  private readonly connections = inject(VehicleConnections);

  protected readonly vehicle = member_vehicle(() => this.vehicle_profile_id());
  protected readonly is_connected = computed(() => this.vehicle.value()?.is_connected_to_vehicle === '1');
  protected readonly title = computed(
    () => capital_first_word_for_all(this.vehicle.value()?.connected_vehicle_data?.ostres_ymm ?? '') || 'Vehicle',
  );

  constructor() {
    use_styles(cars);
    use_icons({ 'link-break': linkBreak, wrench });
  }

  protected readonly show_status = (status: VehicleStatus): void => {
    this.vehicle.change((vehicle) => with_status(vehicle, status));
  };

  protected async disconnect(): Promise<void> {
    const id = this.vehicle_profile_id();
    if (await this.connections.disconnect(id)) await this.navigation.open_vehicle(id);
  }
}
