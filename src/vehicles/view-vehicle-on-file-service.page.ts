import { Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonIcon } from '@ionic/angular/ion-icon';
import plusCircle from '@phosphor-icons/core/regular/plus-circle.svg';

import { CommonService } from '../core/common';
import { use_icons } from '../core/look/icons';
import { Pages } from '../core/pages/pages';
import { use_styles } from '../core/look/styles';
import { capital_first_word_for_all } from '../core/text/text';
import { Choice, UiService } from '../core/popups/ui';
import { RecordOf } from '../core/views/record.directive';
import { SegmentBar } from '../core/views/segment-bar';
import { AppPage } from '../frames/app-page';
import { RecordSearch } from '../signup_steps/shared/record-search';
import cars from '../theme/cars.css';
import type { OstreVehicle, VehicleStatus } from './actions';
import { RecordOnFile } from './record-on-file';
import { filtered_vehicle } from './shared/filtered-vehicle';
import { listed_name } from './shared/garage';
import { with_status } from './shared/service-status';
import { VehicleConnections } from './shared/vehicle-connections';
import { VehicleNavigation } from './shared/vehicle-navigation';

/** The shop's record of a vehicle. The member can connect it to a profile, or create one from it. */
@Component({
  selector: 'app-view-vehicle-on-file-service',
  imports: [AppPage, IonButton, IonButtons, IonIcon, RecordOf, RecordOnFile, SegmentBar],
  template: `
    <app-page [title]="title()" [about]="about" [refresh]="vehicle.reload">
      <ion-buttons about-end slot="end">
        <ion-button fill="clear" [disabled]="!vehicle.value()" (click)="choose()">
          <ion-icon name="plus-circle" aria-hidden="true" slot="start" />Add
        </ion-button>
      </ion-buttons>
      <segment-bar
        header
        value="record"
        [segments]="segments()"
        (valueChange)="$event === 'history' && navigation.open_history(vehicle.filter(), 'on_file', '/active-vehicles')"
      />
      <record-on-file
        *record="let record of vehicle"
        [facts]="[
          ['Trim', record.strEngine],
          ['VIN', record.strVehicleVIN],
          ['License', record.strVehicleLicense],
        ]"
        [odometer]="record.last_odometer"
        [status]="record.vehicle_service_status_data"
        [vehicle_id]="record.vehicle_id"
        [has_reminders]="record.is_connected_to_vehicle_profile === '1'"
        [with_visits]="!!record.vehicle_id && !record.vehicle_service_status_data?.is_vehicle_inactive"
        [status_saved]="show_status"
      />
    </app-page>
  `,
})
export class ViewVehicleOnFileServicePage {
  readonly vehicle_filter = input.required<string>();

  protected readonly navigation = inject(VehicleNavigation);
  private readonly common = inject(CommonService);
  private readonly connections = inject(VehicleConnections);
  private readonly pages = inject(Pages);
  private readonly record_search = inject(RecordSearch);
  private readonly ui = inject(UiService);

  protected readonly vehicle = filtered_vehicle(() => this.vehicle_filter(), { leaves: true });
  protected readonly about = { name: '', open: () => this.pages.go('/active-vehicles') };
  protected readonly title = computed(
    () => capital_first_word_for_all(this.vehicle.value()?.ymm ?? listed_name(this.vehicle_filter())) || 'Vehicle',
  );
  protected readonly segments = computed(() => [
    ['record', 'Vehicle Record On File'] as const,
    ['history', 'Service History', this.vehicle.value()?.available_unlock_rebate_balance] as const,
  ]);

  constructor() {
    use_styles(cars);
    use_icons({ 'plus-circle': plusCircle });
  }

  protected async choose(): Promise<void> {
    const record = this.vehicle.value();
    const run = record && (await this.ui.choose(this.choices(record)));
    await run?.();
  }

  protected readonly show_status = (status: VehicleStatus): void => {
    this.vehicle.change((record) => with_status(record, status));
  };

  private choices(record: OstreVehicle): Choice<() => Promise<unknown>>[] {
    const { vehicle_id, vehicle_profile_id, ostre_vehicle_value: ostre_vehicle } = record;
    const { connections, navigation } = this;
    const view = { text: 'View Vehicle Profile', value: () => navigation.open_vehicle(vehicle_profile_id) };
    if (record.vehicle_type !== 'cust') {
      const find_customer = {
        text: 'Connect To Record On File',
        value: () => this.record_search.open({ back: 'history' }),
      };
      const connect = { text: 'Connect To Vehicle On File', value: () => this.connect_profile(vehicle_profile_id) };
      return [view, this.common.customer_id ? connect : find_customer];
    }
    if (record.is_connected_to_vehicle_profile === '1') {
      return [
        view,
        { text: 'Disconnect Profile', value: () => this.disconnect(vehicle_profile_id), destructive: true },
      ];
    }
    const connect = async () => {
      const profile = await connections.connect_record(vehicle_id, 'Add Vehicle Profile', ostre_vehicle);
      if (profile) await navigation.open_vehicle(profile);
    };
    return [
      { text: 'Create new vehicle profile', value: () => navigation.add_vehicle(ostre_vehicle) },
      { text: 'Connect to existing vehicle profile', value: connect },
    ];
  }

  private async connect_profile(vehicle_profile_id: string): Promise<void> {
    const is_done = await this.connections.connect_profile(vehicle_profile_id);
    if (is_done) await this.navigation.open_vehicle(vehicle_profile_id);
  }

  private async disconnect(vehicle_profile_id: string): Promise<void> {
    const is_done = await this.connections.disconnect(vehicle_profile_id);
    if (!is_done) return;
    this.vehicle.change((record) => ({ ...record, is_connected_to_vehicle_profile: '0' }));
    await this.navigation.open_history(this.vehicle.filter(), 'all');
  }
}
