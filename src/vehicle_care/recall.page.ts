import { Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import checkCircle from '@phosphor-icons/core/regular/check-circle.svg';
import pencilSimple from '@phosphor-icons/core/regular/pencil-simple.svg';
import warning from '@phosphor-icons/core/regular/warning.svg';

import { cached_record } from '../core/cache/cached-record';
import { show_day } from '../core/text/days';
import { use_icons } from '../core/look/icons';
import { handed_over } from '../core/pages/pages';
import { ServerHtml } from '../core/markup/server-html';
import { use_styles } from '../core/look/styles';
import { UiService } from '../core/popups/ui';
import { RecordOf } from '../core/views/record.directive';
import { Run } from '../core/views/run.directive';
import { AppPage } from '../frames/app-page';
import cars from '../theme/cars.css';
import { member_vehicle } from '../vehicles/shared/member-vehicle';
import { VehicleNavigation } from '../vehicles/shared/vehicle-navigation';
import { DoneBar } from './done-bar';
import { DoneMarks } from './done-marks';
import { is_resolved, recall_name } from './cached-care';

@Component({
  selector: 'app-single-recall-details',
  imports: [AppPage, DoneBar, IonButton, IonIcon, RecordOf, Run, ServerHtml],
  templateUrl: './recall.page.html',
})
export class RecallPage {
  readonly vehicle_profile_id = input.required<string>();
  readonly recall_number = input.required<string>();
  readonly campaign_number = input.required<string>();

  private readonly marks = inject(DoneMarks);
  private readonly ui = inject(UiService);
  private readonly navigation = inject(VehicleNavigation);

  protected readonly vehicle = member_vehicle(this.vehicle_profile_id);
  private readonly tapped = handed_over().recall;
  protected readonly recall = cached_record(() => ({
    cache: recall_name(this.vehicle_profile_id(), this.recall_number()),
    action: 'get_single_recall_details_new',
    send: {
      vehicle_profile_id: this.vehicle_profile_id(),
      recall_number: this.recall_number(),
      campaign_number: this.campaign_number(),
    },
    read: ({ single_recall_details }) => single_recall_details || null,
    row: this.tapped,
    also_shows: ['consequence', 'description'],
    missing: () => this.leave(),
  }));
  protected readonly is_done = computed(() => {
    const recall = this.recall.value();
    return recall && is_resolved(recall);
  });
  protected readonly show_day = show_day;

  protected readonly refresh = () => Promise.all([this.vehicle.reload(), this.recall.reload()]);

  constructor() {
    use_styles(cars);
    use_icons({ 'check-circle': checkCircle, 'pencil-simple': pencilSimple, warning });
  }

  protected readonly resolve = async (): Promise<void> => {
    if (await this.marks.resolve(this.vehicle_profile_id(), this.recall.value()!)) await this.recall.reload();
  };

  protected readonly undo = async (): Promise<void> => {
    if (await this.marks.undo_resolve(this.vehicle_profile_id(), this.recall.value()!)) await this.recall.reload();
  };

  private leave(): void {
    this.ui.show_error('No recalls & notices reported for this vehicle.');
    void this.navigation.open_vehicle(this.vehicle_profile_id());
  }
}
