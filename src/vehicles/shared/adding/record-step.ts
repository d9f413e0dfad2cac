/*
 * Loads the shop's records that aren't connected to a profile yet and offers them beside the two
 * other ways to add a vehicle. The chosen record goes straight into the draft, where
 * `VehicleAdding` reads it, while another way is only emitted to the parent. If the list has
 * neither a value nor a request under way, a button to reload it appears above the offer.
 */
import { Component, computed, inject, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import barcode from '@phosphor-icons/core/regular/barcode.svg';
import carProfile from '@phosphor-icons/core/regular/car-profile.svg';

import { cached_record } from '../../../core/cache/cached-record';
import { CommonService } from '../../../core/common';
import { use_icons } from '../../../core/look/icons';
import type { NotConnectedVehicle } from '../../actions';
import { VehicleOffer } from '../vehicle-offer';
import { free_records } from './vehicle-adding';

/** Offers the shop's records of the member's vehicles, and to add one by VIN or by type. */
@Component({
  selector: 'record-step',
  imports: [IonButton, VehicleOffer],
  template: `
    @if (!records.value() && !records.loading()) {
      <div class="section">
        <ion-button class="flush" fill="clear" (click)="records.reload()">
          Your records on file didn’t load. Try again
        </ion-button>
      </div>
    }
    <vehicle-offer
      head="ADD FROM SERVICE RECORDS ON FILE"
      or="-OR-"
      [vehicles]="vehicles()"
      [loading]="!records.value() && records.loading()"
      [(chosen)]="common.add_vehicle_data.ostre_vehicle"
      [other_options]="other_options"
      (other_option)="other_option.emit($event)"
    />
  `,
})
export class RecordStep {
  readonly other_option = output<'vin' | 'type'>();

  protected readonly common = inject(CommonService);
  /**
   * `VehicleAdding.has_next` reads the same cache entry by the same name and counts its rows, so
   * the name and the array form have to stay in step with it.
   */
  protected readonly records = cached_record(() => ({
    cache: free_records,
    action: 'get_customer_notconnected_vehicle_list',
    send: {},
    // A reply without a list becomes an empty array. That is truthy, so having no records doesn't
    // bring up the button for a failed load.
    read: (reply): NotConnectedVehicle[] => reply.customer_notconnceted_vehicle_list || [],
  }));
  /**
   * The value holds a VIN and a record id joined by a colon, which `look_up_record` splits again.
   */
  protected readonly vehicles = computed(() =>
    this.records.value()?.map(({ ostre_vehicle: value, ymm: text }) => ({ value, text })),
  );
  /**
   * Each row has the step to emit, its label and the name of an icon registered in the
   * constructor.
   */
  protected readonly other_options = [
    ['vin', 'Add By Vehicle Identification Number(VIN)', 'barcode'],
    ['type', 'Add By Vehicle Type', 'car-profile'],
  ] as const;

  constructor() {
    use_icons({ barcode, 'car-profile': carProfile });
  }
}
