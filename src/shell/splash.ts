import { Component, inject } from '@angular/core';

import { CommonService } from '../core/common';
import { ShopLogo } from '../core/views/shop-logo';

/** The start-up screen: the shop's logo, until the first page opens. */
@Component({
  selector: 'app-splash',
  imports: [ShopLogo],
  template: `
    <div class="loading loading-background" [class.fade-out]="!common.show_loading_text">
      <shop-logo place="loading_page" />
      <div class="loading-bar" role="progressbar" aria-label="Loading"></div>
    </div>
  `,
})
export class Splash {
  protected readonly common = inject(CommonService);
}
