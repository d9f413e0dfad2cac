import { Component, computed, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonNote } from '@ionic/angular/ion-note';
import checkCircle from '@phosphor-icons/core/regular/check-circle.svg';
import warningCircle from '@phosphor-icons/core/regular/warning-circle.svg';

import { cached_list } from '../core/cache/cached-list';
import { use_icons } from '../core/look/icons';
import { use_styles } from '../core/look/styles';
import { ListRows, RowOf } from '../core/views/list-rows';
import { AppPage } from '../frames/app-page';
import cars from '../theme/cars.css';
import { member_vehicle } from '../vehicles/shared/member-vehicle';
import { VehicleApi } from '../vehicles/shared/vehicle-api';
import type { RecallItem } from './actions';
import { CareBar } from './care-bar';
import { DoneMarks } from './done-marks';
import { DoneRow } from './done-row';
import { is_resolved, recall_list } from './cached-care';
import { RecallType, ShownSegments } from './shown-segments';

@Component({
  selector: 'app-recalls',
  imports: [AppPage, CareBar, DoneRow, IonIcon, IonItem, IonLabel, IonNote, ListRows, RowOf],
  templateUrl: './recalls.page.html',
})
export class RecallsPage {
  readonly vehicle_profile_id = input.required<string>();
  readonly recall_type = input<RecallType>();

  private readonly api = inject(VehicleApi);
  private readonly marks = inject(DoneMarks);
  private readonly shown = inject(ShownSegments);

  protected readonly segment = computed(() => this.recall_type() ?? this.shown.recalls);
  protected readonly vehicle = member_vehicle(this.vehicle_profile_id, { stays: true });
  protected readonly recalls = cached_list(() => ({
    list: recall_list(this.vehicle_profile_id(), this.segment()),
    action: 'get_recalls_data_by_carmd_api',
    send: { vehicle_profile_id: this.vehicle_profile_id(), recall_type: this.segment() },
    rows: 'recall_list_data',
    refused: (status) => this.api.handle_status(status),
  }));
  protected readonly is_resolved = is_resolved;

  protected readonly refresh = () => Promise.all([this.vehicle.reload(), this.recalls.reload()]);

  constructor() {
    use_styles(cars);
    use_icons({ 'check-circle': checkCircle, 'warning-circle': warningCircle });
  }

  protected open(recall: RecallItem): Promise<void> {
    const { recall_number, campaign_number } = recall;
    const params = { vehicle_profile_id: this.vehicle_profile_id(), recall_number, campaign_number };
    return this.recalls.open_row('/single-recall-details', params, { recall });
  }

  protected async resolve(recall: RecallItem): Promise<void> {
    if (await this.marks.resolve(this.vehicle_profile_id(), recall)) await this.recalls.reload();
  }

  protected async undo(recall: RecallItem): Promise<void> {
    if (await this.marks.undo_resolve(this.vehicle_profile_id(), recall)) await this.recalls.reload();
  }
}
