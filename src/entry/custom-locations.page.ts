import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import addressBook from '@phosphor-icons/core/regular/address-book.svg';
import phone from '@phosphor-icons/core/regular/phone.svg';

import { CommonService } from '../core/common';
import { use_icons } from '../core/look/icons';
import { openLink } from '../core/pages/open-link';
import { AppPage } from '../frames/app-page';

/** The shop's drop-off locations. */
@Component({
  selector: 'app-custom-locations',
  imports: [AppPage, IonButton, IonIcon],
  templateUrl: './custom-locations.page.html',
})
export class CustomLocationsPage {
  protected readonly common = inject(CommonService);
  protected readonly openLink = openLink;

  constructor() {
    use_icons({ 'address-book': addressBook, phone });
  }
}
