import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';

import { CommonService } from '../core/common';
import { connection_lost, UiService } from '../core/popups/ui';
import { ShopLogo } from '../core/views/shop-logo';
import { SecondTry } from './second-try';

/** The start-up screen: the shop's logo, until the first page opens. */
@Component({
  selector: 'app-splash',
  imports: [IonButton, ShopLogo],
  template: `
    <div class="loading loading-background" [class.fade-out]="!common.show_loading_text">
      <shop-logo place="loading_page" />
      @if (second_try.is_offered()) {
        <ion-button fill="clear" (click)="try_again()">Try again</ion-button>
      } @else {
        <div class="loading-bar" role="progressbar" aria-label="Loading"></div>
      }
    </div>
  `,
})
export class Splash {
  protected readonly common = inject(CommonService);
  protected readonly second_try = inject(SecondTry);
  private readonly ui = inject(UiService);

  protected async try_again(): Promise<void> {
    if (this.common.is_internet_available) await this.second_try.begin();
    else this.ui.show_error(connection_lost);
  }
}
