import { Component, computed, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import checkCircle from '@phosphor-icons/core/regular/check-circle.svg';
import pencilSimple from '@phosphor-icons/core/regular/pencil-simple.svg';

import { cached_record } from '../core/cache/cached-record';
import { show_day } from '../core/text/days';
import { use_icons } from '../core/look/icons';
import { use_styles } from '../core/look/styles';
import { UiService } from '../core/popups/ui';
import { RecordOf } from '../core/views/record.directive';
import { AppPage } from '../frames/app-page';
import cars from '../theme/cars.css';
import { member_vehicle } from '../vehicles/shared/member-vehicle';
import { VehicleNavigation } from '../vehicles/shared/vehicle-navigation';
import type { MaintenanceScheduleDetails } from './actions';
import { DoneBar } from './done-bar';
import { DoneMarks } from './done-marks';
import { interval_name, is_completed } from './cached-care';

/** The services that are due at one mileage. */
@Component({
  selector: 'app-single-maintenance-schedule-details',
  imports: [AppPage, DoneBar, IonIcon, IonItem, IonLabel, IonList, IonTitle, IonToolbar, RecordOf],
  templateUrl: './maintenance-interval.page.html',
})
export class MaintenanceIntervalPage {
  readonly vehicle_profile_id = input.required<string>();
  readonly miles = input.required<string>();

  private readonly marks = inject(DoneMarks);
  private readonly ui = inject(UiService);
  private readonly navigation = inject(VehicleNavigation);

  protected readonly vehicle = member_vehicle(this.vehicle_profile_id);
  protected readonly interval = cached_record(() => ({
    cache: interval_name(this.vehicle_profile_id(), this.miles()),
    action: 'get_single_maintenance_schedule_details_new',
    send: { vehicle_profile_id: this.vehicle_profile_id(), miles: this.miles() },
    read: ({ single_maintenance_schedule_details }) => single_maintenance_schedule_details || null,
    refused: () => this.navigation.open_vehicle(this.vehicle_profile_id()),
    missing: () => this.leave(),
  }));
  protected readonly is_done = computed(() => {
    const interval = this.interval.value();
    return interval && is_completed(interval);
  });
  protected readonly is_completed = is_completed;
  protected readonly show_day = show_day;

  protected readonly refresh = () => Promise.all([this.vehicle.reload(), this.interval.reload()]);

  constructor() {
    use_styles(cars);
    use_icons({ 'check-circle': checkCircle, 'pencil-simple': pencilSimple });
  }

  protected can_change_day({ completed_id, date_completed }: MaintenanceScheduleDetails): boolean {
    return !!completed_id && !!date_completed;
  }

  protected services({ maintenance_schedule_description_data_list: services }: MaintenanceScheduleDetails) {
    return (services || []).map(({ description, saved_parts_data_array: parts }) => ({
      description,
      parts: (parts || []).map(({ desc }) => desc).join(', '),
    }));
  }

  protected readonly complete = async (): Promise<void> => {
    if (await this.marks.complete(this.vehicle_profile_id(), this.interval.value()!)) await this.interval.reload();
  };

  protected readonly undo = async (): Promise<void> => {
    if (await this.marks.undo_complete(this.vehicle_profile_id(), this.interval.value()!)) await this.interval.reload();
  };

  private leave(): void {
    this.ui.show_error('Sorry, no maintenance schedule at this time.');
    void this.navigation.open_vehicle(this.vehicle_profile_id());
  }
}
