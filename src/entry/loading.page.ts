import { Component, inject } from '@angular/core';

import { EventsService } from '../core/events';

/** Starts the app on the store that was just chosen. The start-up screen stands above it meanwhile. */
@Component({
  selector: 'app-loading',
  template: '<div class="ion-page loading-background"></div>',
})
export class LoadingPage {
  constructor() {
    inject(EventsService).publish('store_chosen');
  }
}
