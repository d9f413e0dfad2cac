/*
 * Draws the two mileage inputs and writes what is typed straight into the draft that the parent
 * page owns. It neither saves nor reports anything itself: the parent reads the draft's
 * is_complete and calls its save(). An earlier reading is shown with its date only if the vehicle
 * has one. Both the tour step and the separate mileage page use this form.
 */
import { Component, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import speedometer from '@phosphor-icons/core/regular/speedometer.svg';

import { CommonService } from '../core/common';
import { use_icons } from '../core/look/icons';
import { Field } from '../core/views/field.directive';
import type { VehicleProfile } from '../vehicles/actions';
import type { MileageDraft } from './mileage-draft';

/** The fields for the odometer and the daily miles. All estimates and reminders depend on them. */
@Component({
  selector: 'mileage-form',
  imports: [Field, IonIcon, IonInput],
  template: `
    @let entries = draft().entries;
    <div class="section" [class.top-module-class]="!in_tour()">
      <h2 [class]="in_tour() ? 'question' : 'card-title'">Current Odometer Mileage</h2>
      <p class="small quiet">PLEASE PROVIDE CURRENT ODOMETER READING FOR YOUR VEHICLE.</p>
      <ion-input
        class="odometer"
        field="mileage"
        aria-label="Current Odometer Mileage"
        placeholder="Current Odometer Mileage"
        [(text)]="entries.mileage"
      />
      @if (vehicle()?.mileage; as mileage) {
        <p class="small quiet last-entry">
          <ion-icon name="speedometer" aria-hidden="true" />
          Last Entry On {{ vehicle()?.mileage_updated_date }} <b class="strong">{{ mileage }}</b>
        </p>
      }
    </div>
    <div class="section">
      <h2 class="card-title">Estimated Daily Mileage</h2>
      <p class="small quiet">
        PLEASE PROVIDE YOUR AVERAGE DAILY {{ common.shop_info.is_km_case ? 'KILOMETERS' : 'MILES' }} DRIVEN.
      </p>
      <ion-input
        field="mileage"
        aria-label="Average Daily Mileage"
        placeholder="Average Daily Mileage"
        [(text)]="entries.daily_miles"
      />
    </div>
  `,
})
export class MileageForm {
  /**
   * The inputs change this object's entries in place, so it has to be the same draft that the
   * parent saves. With another one, the typed values would be lost to the parent.
   */
  readonly draft = input.required<MileageDraft>();
  /** null until its record has loaded. */
  readonly vehicle = input.required<VehicleProfile | null>();
  /** A step of the tour has a larger heading. */
  readonly in_tour = input(false);

  /**
   * Read by the template to choose between KILOMETERS and MILES, so it can't be private.
   */
  protected readonly common = inject(CommonService);

  constructor() {
    // The key has to match the icon name in the template.
    use_icons({ speedometer });
  }
}
