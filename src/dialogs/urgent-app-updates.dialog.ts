import { Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import warning from '@phosphor-icons/core/regular/warning.svg';

import { CommonService } from '../core/common';
import { use_icons } from '../core/look/icons';
import { openLink } from '../core/pages/open-link';
import { closes } from '../core/popups/sheets';
import { ShopLogo } from '../core/views/shop-logo';

/** Asks the customer to update the app. They can skip it unless the update is forced. */
@Component({
  selector: 'app-urgent-app-updates',
  imports: [IonButton, IonContent, IonIcon, ShopLogo],
  template: `
    <ion-content>
      <div class="menu-shop"><shop-logo place="loading_page" /></div>
      <div class="section">
        <h1 class="card-value">Our app has a newer version!<ion-icon name="warning" aria-hidden="true" /></h1>
      </div>
      @for (text of texts(); track text) {
        <div class="section form">
          <p>{{ text }}</p>
          <ion-button expand="block" (click)="open_app_store_url()">Click here to update</ion-button>
        </div>
      }
      @if (optional()) {
        <div class="section">
          <ion-button class="flush" fill="clear" (click)="close()">Let me skip this warning</ion-button>
        </div>
      }
    </ion-content>
  `,
  host: { class: 'ion-page' },
})
export class UrgentAppUpdatesPage {
  readonly is_app_optional_update = input(false);
  readonly is_app_forcefully_update = input(false);

  readonly close = closes();
  private readonly common = inject(CommonService);

  /** If the server names neither kind, the customer can skip the update. */
  protected readonly optional = computed(() => this.is_app_optional_update() || !this.is_app_forcefully_update());
  protected readonly texts = computed(() =>
    [
      this.optional() &&
        "Our app has a newer version, and therefore if you don't update it features may NOT work as expected.",
      this.is_app_forcefully_update() && 'Our app will not work as expected until you update the app.',
    ].filter((text) => text !== false),
  );

  constructor() {
    use_icons({ warning });
  }

  protected open_app_store_url(): void {
    const { android_app_url = '', iphone_app_url = '' } = this.common.shop_info;
    openLink(this.common.device_type === 'ios' ? iphone_app_url : android_app_url);
  }
}
