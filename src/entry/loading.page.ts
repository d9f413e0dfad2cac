import { Component, inject } from '@angular/core';

import { CommonService } from '../core/common';
import { Pages } from '../core/pages';
import { StartUp } from '../shell/start-up';

/** Starts the app on the store that was just chosen. The start-up screen stands above it meanwhile. */
@Component({
  selector: 'app-loading',
  template: '<div class="ion-page loading-background"></div>',
})
export class LoadingPage {
  constructor() {
    const common = inject(CommonService);
    const pages = inject(Pages);
    void inject(StartUp).start_anew(() => pages.go(common.signed_in ? '/profile' : '/guest-home'), 'app_unavailable');
  }
}
