import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import mapTrifold from '@phosphor-icons/core/regular/map-trifold.svg';

import { CommonService } from '../core/common';
import { use_icons } from '../core/look/icons';
import { closes } from '../core/popups/sheets';
import { AppSheet } from '../core/views/app-sheet';
import type { NextStep } from './shared/next-steps';

/** Asks the member to share the phone's location, so that the app can offer the check-in at the shop. */
@Component({
  selector: 'app-location-setting',
  imports: [AppSheet, IonButton, IonIcon],
  template: `
    <app-sheet title="Location Setting">
      <div class="section">
        <h2 class="card-value">Let us know you're here!<ion-icon name="map-trifold" aria-hidden="true" /></h2>
        <p>
          Go to device location settings and select
          <b class="strong"><i>Location &gt; While Using the App</i></b> to allow
          <b class="strong">{{ common.shop_info.shop_name }}</b> to prompt you to check-in for your next visit to our
          shop.
        </p>
      </div>
      <div footer class="sheet-foot">
        <ion-button expand="block" (click)="close('open_device_setting')">Go To Device Settings</ion-button>
      </div>
    </app-sheet>
  `,
})
export class LocationSettingPage {
  readonly close = closes<NextStep>();
  protected readonly common = inject(CommonService);

  constructor() {
    use_icons({ 'map-trifold': mapTrifold });
  }
}
