import { Component, inject, model } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import mapPin from '@phosphor-icons/core/regular/map-pin.svg';

import { CommonService } from '../../core/common';
import { use_icons } from '../../core/look/icons';

/** The field that changes the drop-off location. Hidden if the shop has none. */
@Component({
  selector: 'drop-off-select',
  imports: [IonIcon, IonSelect, IonSelectOption],
  template: `
    @if (common.has_drop_off_locations) {
      <ion-select
        aria-label="Drop-off Location"
        placeholder="-Drop-off Location"
        interface="alert"
        [interfaceOptions]="{ header: 'Select Drop Off Location' }"
        [value]="value()"
        (ionChange)="value.set($event.detail.value)"
      >
        <ion-icon name="map-pin" aria-hidden="true" slot="start" />
        @for (place of common.shop_info.drop_off_location_list; track place.drop_off_location_id) {
          <ion-select-option [value]="place.drop_off_location_id">
            {{ place.location_name_for_dropdown }}
          </ion-select-option>
        }
      </ion-select>
    }
  `,
})
export class DropOffSelect {
  /** The location's id, or "own" for the shop itself. */
  readonly value = model('');

  protected readonly common = inject(CommonService);

  constructor() {
    use_icons({ 'map-pin': mapPin });
  }
}
