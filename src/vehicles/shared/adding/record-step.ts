import { Component, inject, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import barcode from '@phosphor-icons/core/regular/barcode.svg';
import carProfile from '@phosphor-icons/core/regular/car-profile.svg';
import caretRight from '@phosphor-icons/core/regular/caret-right.svg';

import { cached_record } from '../../../core/cached-record';
import { CommonService } from '../../../core/common';
import { use_icons } from '../../../core/icons';
import { PlaceholderRows } from '../../../core/views/placeholder-rows';
import type { NotConnectedVehicle } from '../../actions';
import { free_records } from './vehicle-adding';

/** Offers the shop's records of the member's vehicles, and the other ways to add one. */
@Component({
  selector: 'record-step',
  imports: [IonIcon, IonItem, IonLabel, IonList, IonRadio, IonRadioGroup, PlaceholderRows],
  template: `
    @let rows = records.value();
    @if (rows?.length) {
      <div class="section top-module-class">
        <h2 class="list-head" id="on-file">ADD FROM SERVICE RECORDS ON FILE</h2>
        <ion-radio-group
          aria-labelledby="on-file"
          [value]="common.add_vehicle_data.ostre_vehicle"
          (ionChange)="common.add_vehicle_data.ostre_vehicle = $event.detail.value"
        >
          <ion-list role="none">
            @for (record of rows; track record.ostre_vehicle) {
              <ion-item>
                <ion-radio labelPlacement="end" justify="start" [value]="record.ostre_vehicle">
                  <span class="card-title">{{ record.ymm }}</span>
                </ion-radio>
              </ion-item>
            }
          </ion-list>
        </ion-radio-group>
      </div>
      <h2 class="or">-OR-</h2>
    } @else if (!rows && records.loading()) {
      <placeholder-rows />
    }
    <ion-list>
      <ion-item button [detail]="false" (click)="other_way.emit('vin')">
        <ion-icon name="barcode" aria-hidden="true" slot="start" />
        <ion-label><h2>Add By Vehicle Identification Number(VIN)</h2></ion-label>
        <ion-icon name="caret-right" aria-hidden="true" slot="end" />
      </ion-item>
      <ion-item button [detail]="false" (click)="other_way.emit('type')">
        <ion-icon name="car-profile" aria-hidden="true" slot="start" />
        <ion-label><h2>Add By Vehicle Type</h2></ion-label>
        <ion-icon name="caret-right" aria-hidden="true" slot="end" />
      </ion-item>
    </ion-list>
  `,
})
export class RecordStep {
  readonly other_way = output<'vin' | 'type'>();

  protected readonly common = inject(CommonService);
  protected readonly records = cached_record(() => ({
    cache: free_records,
    action: 'get_customer_notconnected_vehicle_list',
    send: {},
    read: (reply): NotConnectedVehicle[] => reply.customer_notconnceted_vehicle_list || [],
  }));

  constructor() {
    use_icons({ barcode, 'car-profile': carProfile, 'caret-right': caretRight });
  }
}
