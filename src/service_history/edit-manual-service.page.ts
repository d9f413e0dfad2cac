import { Component, inject } from '@angular/core';
import check from '@phosphor-icons/core/regular/check.svg';

import { use_icons } from '../core/look/icons';
import { RecordOf } from '../core/views/record.directive';
import { StepPage } from '../frames/step-page';
import { filtered_vehicle } from '../vehicles/shared/filtered-vehicle';
import { VehicleApi } from '../vehicles/shared/vehicle-api';
import { EntryDraft } from './entry-draft';
import { EntryFields } from './entry-fields';
import { service_record } from './service-record';
import { ServiceRecords } from './service-records';
import { VisitPage } from './visit-page';

@Component({
  selector: 'app-edit-manual-service',
  imports: [EntryFields, RecordOf, StepPage],
  template: `
    <step-page
      title="Edit Manual Entry"
      back="Cancel"
      next_label="Done"
      next_icon="check"
      [about]="{ name: vehicle.about().name, open: back }"
      [next]="save"
      [refresh]="reload"
      [ready]="!!vehicle.value() && !!record.value() && draft.is_complete()"
    >
      <entry-fields *record="let _ of record" [draft]="draft" [services]="vehicle.value()?.autoservices" />
    </step-page>
  `,
})
export class EditManualServicePage extends VisitPage {
  private readonly api = inject(VehicleApi);
  private readonly records = inject(ServiceRecords);

  protected readonly vehicle = filtered_vehicle(() => this.vehicle_filter(), { has_fields: true });
  protected readonly record = service_record(() => this.key(), { has_fields: true });
  protected readonly draft = new EntryDraft(() => this.record.value());
  protected readonly reload = () => Promise.all([this.vehicle.reload(), this.record.reload()]);
  protected readonly back = () => this.go_to('/view-single-service-details');

  constructor() {
    super();
    use_icons({ check });
    this.pages.on_back(this.back);
  }

  protected readonly save = async (): Promise<void> => {
    const vehicle = this.vehicle.value();
    if (!vehicle) return;
    const entry = this.records.entry_of(vehicle, this.draft, this.manual_service_id());
    const reply = await this.api.ask('save_manual_service', entry);
    if (this.records.finish_save(reply)) await this.go_to('/view-single-service-details');
  };
}
