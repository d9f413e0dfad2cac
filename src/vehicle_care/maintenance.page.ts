import { Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import checkCircle from '@phosphor-icons/core/regular/check-circle.svg';
import repeat from '@phosphor-icons/core/regular/repeat.svg';

import { cached_list } from '../core/cache/cached-list';
import { use_icons } from '../core/look/icons';
import { use_styles } from '../core/look/styles';
import { ListRows, RowOf } from '../core/views/list-rows';
import { Run } from '../core/views/run.directive';
import { AppPage } from '../frames/app-page';
import cars from '../theme/cars.css';
import { member_vehicle } from '../vehicles/shared/member-vehicle';
import { VehicleApi } from '../vehicles/shared/vehicle-api';
import type { MaintenanceScheduleItem } from './actions';
import { CareBar } from './care-bar';
import { DoneMarks } from './done-marks';
import { DoneRow } from './done-row';
import { interval_list, is_completed } from './cached-care';
import { ScheduleType, ShownSegments } from './shown-segments';

/** The maker's maintenance schedule: the mileages at which a vehicle is due for service. */
@Component({
  selector: 'app-maintenance-schedule-data',
  imports: [AppPage, CareBar, DoneRow, IonButton, IonIcon, IonItem, IonLabel, ListRows, RowOf, Run],
  templateUrl: './maintenance.page.html',
})
export class MaintenancePage {
  readonly vehicle_profile_id = input.required<string>();
  readonly maintenance_schedule_type = input<ScheduleType>();

  private readonly api = inject(VehicleApi);
  private readonly marks = inject(DoneMarks);
  private readonly shown = inject(ShownSegments);

  protected readonly segment = computed(() => this.maintenance_schedule_type() ?? this.shown.maintenance);
  protected readonly vehicle = member_vehicle(this.vehicle_profile_id);
  protected readonly intervals = cached_list(() => ({
    list: interval_list(this.vehicle_profile_id(), this.segment()),
    action: 'get_maintenance_schedule_data_by_carmd_api',
    send: { vehicle_profile_id: this.vehicle_profile_id(), maintenance_schedule_type: this.segment() },
    rows: 'maintenance_schedule_list_data',
    more: 'is_more_data',
    refused: (status) => this.api.handle_status(status),
  }));
  protected readonly is_completed = is_completed;

  protected readonly refresh = () => Promise.all([this.vehicle.reload(), this.intervals.reload()]);

  constructor() {
    use_styles(cars);
    use_icons({ 'check-circle': checkCircle, repeat });
  }

  protected open({ due_mileage: miles }: MaintenanceScheduleItem): Promise<void> {
    const vehicle_profile_id = this.vehicle_profile_id();
    return this.intervals.open_row('/single-maintenance-schedule-details', { vehicle_profile_id, miles });
  }

  protected async complete(interval: MaintenanceScheduleItem): Promise<void> {
    if (await this.marks.complete(this.vehicle_profile_id(), interval)) await this.intervals.refresh();
  }

  protected async undo(interval: MaintenanceScheduleItem): Promise<void> {
    if (await this.marks.undo_complete(this.vehicle_profile_id(), interval)) await this.intervals.refresh();
  }

  /** The server requests the schedule from the vehicle-data service again. */
  protected async fetch_again(): Promise<void> {
    const send = { vehicle_profile_id: this.vehicle_profile_id() };
    const reply = await this.api.ask('fetch_vehicle_maintenance_list_by_carmd_api', send);
    if (reply.ok) await this.intervals.reload();
  }
}
