import { Component, inject } from '@angular/core';

import { CommonService } from '../core/common';
import { Pages } from '../core/pages';

/** At the start it keeps the background until it is known which page comes; later it leads home. */
@Component({
  selector: 'app-default-redirect',
  template: '<div class="ion-page loading-background"></div>',
})
export class DefaultRedirectPage {
  constructor() {
    const pages = inject(Pages);
    if (inject(CommonService).page_number) void pages.go_home();
  }
}
