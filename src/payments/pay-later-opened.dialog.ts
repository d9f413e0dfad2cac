import { Component, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import arrowSquareOut from '@phosphor-icons/core/regular/arrow-square-out.svg';

import { use_icons } from '../core/look/icons';
import { openLink } from '../core/pages/open-link';
import { closes } from '../core/popups/sheets';
import { AppSheet } from '../core/views/app-sheet';

/** Shown while the customer signs up for instalments in another window. */
@Component({
  selector: 'app-buy-now-pay-later-success',
  imports: [AppSheet, IonButton, IonIcon],
  template: `
    <app-sheet>
      <div class="section form">
        <h2 class="card-title">
          Ok, after you complete the quick and easy signup for interest free payments you'll be returned here.
        </h2>
        <ion-button fill="outline" expand="block" (click)="open_again()">
          <ion-icon name="arrow-square-out" aria-hidden="true" slot="start" />Open the signup
        </ion-button>
      </div>
      <div class="section">
        <p class="card-title quiet">Changed your mind?</p>
        <button class="link strong" type="button" (click)="close('link')">
          Click here to return to the payment options
        </button>
      </div>
    </app-sheet>
  `,
})
export class PayLaterOpened {
  /** The provider's page. A button opens it again, as browsers may block a window that opens without a tap. */
  readonly address = input.required<string>();
  readonly close = closes<'link' | 'cross'>();

  protected readonly open_again = (): void => openLink(this.address());

  constructor() {
    use_icons({ 'arrow-square-out': arrowSquareOut });
  }
}
