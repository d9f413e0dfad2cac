import { Component, inject } from '@angular/core';
import floppyDisk from '@phosphor-icons/core/regular/floppy-disk.svg';

import { use_icons } from '../core/icons';
import { RecordOf } from '../core/views/record.directive';
import { StepPage } from '../frames/step-page';
import { filtered_vehicle } from '../vehicles/shared/filtered-vehicle';
import { VehicleWays } from '../vehicles/shared/vehicle-ways';
import { EntryDraft } from './entry-draft';
import { EntryFields } from './entry-fields';
import { ServiceRecords } from './service-records';
import { VisitPage } from './visit-page';

/** Writes down a service of which the shop has no record. */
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
  private readonly ways = inject(VehicleWays);

  protected readonly vehicle = filtered_vehicle(() => this.vehicle_filter());
  protected readonly draft = new EntryDraft();
  protected readonly back = () => this.ways.open_history(this.vehicle.filter(), this.mode());
  /** The entry was sent and no answer came: it may be stored. */
  private is_unsure = false;

  constructor() {
    super();
    use_icons({ 'floppy-disk': floppyDisk });
    this.pages.on_back(this.back);
  }

  protected readonly save = async (): Promise<void> => {
    const vehicle = this.vehicle.value();
    if (!vehicle) return;
    const entry = this.records.entry_of(vehicle, this.draft);
    if (this.is_unsure) {
      const is_stored = await this.records.is_stored(entry, this.vehicle.filter());
      if (is_stored) await this.back();
      if (is_stored !== false) return;
    }
    const reply = await this.records.save(entry);
    this.is_unsure = reply.status === 'lost';
    if (reply.ok) await this.back();
  };
}
