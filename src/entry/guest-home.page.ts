import { Component, computed, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import question from '@phosphor-icons/core/regular/question.svg';

import { CommonService } from '../core/common';
import { EventsService } from '../core/events';
import { use_icons } from '../core/look/icons';
import { AppPage } from '../frames/app-page';
import { HomeCards } from './home-cards';
import { ProgramTabs } from './program-tabs';
import { ShopHeading } from './shop-heading';
import { shown_cards, steady } from './shown-cards';

/** The home page of visitors who haven't signed in. */
@Component({
  selector: 'app-guest-home',
  imports: [AppPage, HomeCards, IonButton, IonIcon, ProgramTabs, ShopHeading],
  template: `
    <app-page class="guest-home">
      <program-tabs header />
      <shop-heading />
      <home-cards [cards]="cards()" />
      <ion-button class="app-question" expand="block" fill="clear" (click)="events.publish('OPEN_MODEL:appQuestion')">
        <ion-icon name="question" aria-hidden="true" slot="start" />Question about our app?
      </ion-button>
    </app-page>
  `,
})
export class GuestHomePage {
  protected readonly events = inject(EventsService);
  private readonly common = inject(CommonService);

  protected readonly cards = steady(computed(() => shown_cards(this.common)));

  constructor() {
    use_icons({ question });
    if (!this.common.just_started) this.events.publish('Refresh:get_main_api_data');
  }
}
