import { Component, inject } from '@angular/core';
import { IonItem } from '@ionic/angular/ion-item';
import { IonList } from '@ionic/angular/ion-list';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';

import { CommonService } from '../../../core/common';

@Component({
  selector: 'trim-step',
  imports: [IonItem, IonList, IonRadio, IonRadioGroup],
  template: `
    <div class="section top-module-class">
      <h2 class="list-head" id="trim-levels">SELECT YOUR VEHICLE'S TRIM LEVEL</h2>
      <ion-radio-group
        aria-labelledby="trim-levels"
        [value]="common.add_vehicle_data.trim_level_with_carid"
        (ionChange)="common.add_vehicle_data.trim_level_with_carid = $event.detail.value"
      >
        <ion-list role="none">
          @for (trim of common.add_vehicle_data.vehicle_trim_level_list; track trim.trim_value) {
            <ion-item>
              <ion-radio labelPlacement="end" justify="start" [value]="trim.trim_value">
                <span class="card-title">{{ trim.trim_name }}</span>
              </ion-radio>
            </ion-item>
          }
        </ion-list>
      </ion-radio-group>
    </div>
  `,
})
export class TrimStep {
  protected readonly common = inject(CommonService);
}
