import { Component, inject, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';
import { IonThumbnail } from '@ionic/angular/ion-thumbnail';
import caretRight from '@phosphor-icons/core/regular/caret-right.svg';

import { CommonService } from '../../core/common';
import { use_icons } from '../../core/look/icons';

/** Lets the customer choose one of the shop's drop-off locations. */
@Component({
  selector: 'drop-off-rows',
  imports: [IonIcon, IonItem, IonLabel, IonList, IonThumbnail],
  template: `
    @if (common.has_drop_off_locations) {
      <ion-list>
        <h2 class="list-head">SELECT LOCATION</h2>
        @for (place of common.shop_info.drop_off_location_list; track place.drop_off_location_id || place.location_id) {
          <ion-item button [detail]="false" (click)="chosen.emit(place.drop_off_location_id)">
            @if (place.drop_off_location_logo_url; as logo) {
              <ion-thumbnail class="place" slot="start">
                <img class="normal-mode-logo" [src]="logo" [alt]="place.location_name" />
                <img
                  class="dark-mode-logo"
                  [src]="place.dark_mode_drop_off_location_logo_url || logo"
                  [alt]="place.location_name"
                />
              </ion-thumbnail>
            }
            <ion-label>
              <h2>{{ place.location_name }}</h2>
              <p>{{ place.address }}<br />{{ place.city }}, {{ place.state }} {{ place.zip }}</p>
              <p>{{ place.drop_off_service_hour_one_line }}</p>
            </ion-label>
            <ion-icon name="caret-right" aria-hidden="true" slot="end" />
          </ion-item>
        }
      </ion-list>
    }
  `,
})
export class DropOffRows {
  /** The location's id, or "own" for the shop itself. */
  readonly chosen = output<string>();

  protected readonly common = inject(CommonService);

  constructor() {
    use_icons({ 'caret-right': caretRight });
  }
}
