import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import printer from '@phosphor-icons/core/regular/printer.svg';
import shareNetwork from '@phosphor-icons/core/regular/share-network.svg';

import { use_icons } from '../../core/look/icons';
import { Sheets } from '../../core/popups/sheets';
import { use_styles } from '../../core/look/styles';
import shop from '../../theme/shop.css';
import type { Special } from '../actions';
import { SpecialOffer } from './special-offer';

/** One of the shop's specials, to be printed or sent to a phone. */
@Component({
  selector: 'special-card',
  imports: [IonButton, IonIcon, SpecialOffer],
  template: `
    @let offer = special();
    <special-offer [offer]="offer" [image]="special().special_image_url" />
    <div class="slip">
      <p class="small quiet">
        OFFICE USE ONLY: <code>{{ offer.promo_code }}</code>
      </p>
      <div class="answers">
        @if (offer.enable_sendtophone !== '0') {
          <ion-button [fill]="stands_out() ? 'solid' : 'outline'" (click)="send_to_phone()">
            <ion-icon name="share-network" aria-hidden="true" slot="start" />SEND TO PHONE
          </ion-button>
        }
        <ion-button [fill]="stands_out() ? 'outline' : 'clear'" (click)="print()">
          <ion-icon name="printer" aria-hidden="true" slot="start" />Print
        </ion-button>
      </div>
    </div>
  `,
  host: { class: 'strip special' },
})
export class SpecialCard {
  readonly special = input.required<Special>();
  /** The title of the dialogs that the buttons open. */
  readonly title = input.required<string>();
  /** Whether this special is the page's main action, not one of a list. */
  readonly stands_out = input(false);

  private readonly sheets = inject(Sheets);

  constructor() {
    use_styles(shop);
    use_icons({ printer, 'share-network': shareNetwork });
  }

  protected async print(): Promise<void> {
    await this.sheets.open(async () => (await import('../print-special.dialog')).PrintSpecialDialog, this.about());
  }

  protected async send_to_phone(): Promise<void> {
    await this.sheets.open(async () => (await import('../send-special.dialog')).SendSpecialDialog, this.about());
  }

  private about() {
    return { special_id: this.special().special_id, title: this.title() };
  }
}
