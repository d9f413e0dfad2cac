/*
 * Binds a text field to the VIN in the draft and shows help below it. The entry isn't checked
 * here: `VehicleAdding` does that when the member goes on to the next step.
 */
import { Component, inject } from '@angular/core';
import { IonInput } from '@ionic/angular/ion-input';

import { CommonService } from '../../../core/common';
import { Field } from '../../../core/views/field.directive';
import { VinHelp } from '../vin-help';

@Component({
  selector: 'vin-step',
  imports: [Field, IonInput, VinHelp],
  template: `
    <div class="section form">
      <ion-input
        field="vin"
        label="Vehicle Identification Number(VIN)"
        labelPlacement="floating"
        [(text)]="common.add_vehicle_data.manual_enter_vin"
      />
      <vin-help />
    </div>
  `,
})
export class VinStep {
  protected readonly common = inject(CommonService);
}
