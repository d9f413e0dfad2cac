import { Component, computed, effect, inject, untracked } from '@angular/core';
import floppyDisk from '@phosphor-icons/core/regular/floppy-disk.svg';

import { delivery } from '../core/server/delivery';
import { use_icons } from '../core/look/icons';
import { rows_of } from '../core/server/server-values';
import { RecordOf } from '../core/views/record.directive';
import { StepPage } from '../frames/step-page';
import { filtered_vehicle } from '../vehicles/shared/filtered-vehicle';
import { VehicleNavigation } from '../vehicles/shared/vehicle-navigation';
import { EntryDraft } from './entry-draft';
import { EntryFields } from './entry-fields';
import { ServiceRecords } from './service-records';
import { VisitPage } from './visit-page';

/** The server sends the rows of all pages up to this one. */
const every_page = 1000;

/** Adds an entry for a service of which the shop has no record. */
@Component({
  selector: 'app-add-manual-service',
  imports: [EntryFields, RecordOf, StepPage],
  template: `
    <step-page
      title="Add Manual Entry"
      back="Cancel"
      next_label="Save"
      next_icon="floppy-disk"
      [about]="{ name: vehicle.about().name, open: back }"
      [next]="save"
      [refresh]="() => vehicle.reload()"
      [ready]="!!vehicle.value() && draft.is_complete()"
    >
      <entry-fields *record="let car of vehicle" [draft]="draft" [services]="car.autoservices" />
    </step-page>
  `,
})
export class AddManualServicePage extends VisitPage {
  private readonly records = inject(ServiceRecords);
  private readonly navigation = inject(VehicleNavigation);

  protected readonly vehicle = filtered_vehicle(() => this.vehicle_filter(), { has_fields: true });
  protected readonly draft = new EntryDraft();
  protected readonly back = () => this.navigation.open_history(this.vehicle.filter(), this.mode());
  /** The list is sorted by day, so the new entry can be on any page. */
  private readonly sending = delivery(() => ({
    action: 'save_manual_service',
    trace: {
      action: 'get_vehicle_service_history',
      send: {
        vehicle_filter: this.vehicle.filter(),
        mode: 'manual',
        service_history_page: every_page,
        is_background_load: true,
      },
      ids: (reply) => rows_of(reply.service_history_data).map((entry) => entry.manual_service_id),
    },
  }));

  constructor() {
    super();
    use_icons({ 'floppy-disk': floppyDisk });
    this.pages.on_back(this.back);
    const filter = computed(() => this.vehicle.value() && this.vehicle.filter());
    effect(() => {
      if (filter()) untracked(() => this.sending.prepare());
    });
  }

  protected readonly save = async (): Promise<void> => {
    const vehicle = this.vehicle.value();
    if (!vehicle) return;
    const entry = this.records.entry_of(vehicle, this.draft);
    if (this.records.finish_save(await this.sending.send(entry, { overlay: true }))) await this.back();
  };
}
