import { Component, inject } from '@angular/core';

import { EventsService } from '../core/events';

/** Restarts the app with the store that was just chosen. The start-up screen covers this page meanwhile. */
@Component({
  selector: 'app-loading',
  template: '<div class="ion-page loading-background"></div>',
})
export class LoadingPage {
  constructor() {
    inject(EventsService).publish('store_chosen');
  }
}
