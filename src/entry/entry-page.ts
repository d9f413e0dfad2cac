import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import question from '@phosphor-icons/core/regular/question.svg';
import x from '@phosphor-icons/core/regular/x.svg';

import { EventsService } from '../core/events';
import { use_icons } from '../core/look/icons';
import type { LogoPlace, ShopInfo } from '../core/server/records';
import { ShopLogo } from '../core/views/shop-logo';

/** The frame of the pages before the app itself. Elements with the attribute `footer` go below the content. */
@Component({
  selector: 'entry-page',
  imports: [IonButton, IonButtons, IonContent, IonFooter, IonHeader, IonIcon, IonToolbar, ShopLogo],
  template: `
    <ion-header class="ion-no-border">
      <ion-toolbar>
        <shop-logo [place]="logo()" [shop]="shop()" />
        @if (close(); as close) {
          <ion-buttons slot="end">
            <ion-button class="close-button" fill="clear" aria-label="Close" (click)="close()">
              <ion-icon name="x" aria-hidden="true" slot="icon-only" />
            </ion-button>
          </ion-buttons>
        }
      </ion-toolbar>
    </ion-header>
    <ion-content class="on-cover"><ng-content /></ion-content>
    <ion-footer class="ion-no-border">
      <div class="sheet-foot">
        <ng-content select="[footer]" />
        @if (about_app(); as text) {
          <ion-button expand="block" fill="clear" (click)="events.publish('OPEN_MODEL:appQuestion')">
            <ion-icon name="question" aria-hidden="true" slot="start" />{{ text }}
          </ion-button>
        }
      </div>
    </ion-footer>
  `,
  host: { class: 'ion-page' },
})
export class EntryPage {
  readonly logo = input.required<LogoPlace>();
  /** The shop for the logo, on pages that may render before its details have loaded. */
  readonly shop = input<ShopInfo>();
  /** What the close button does. Without it there is no such button. */
  readonly close = input<() => unknown>();
  /** The text of the button that explains the app. Without it there is no such button. */
  readonly about_app = input('');

  protected readonly events = inject(EventsService);

  constructor() {
    use_icons({ question, x });
  }
}
