import { Component, computed, inject } from '@angular/core';

import { CommonService } from '../core/common';
import { openLink } from '../core/pages/open-link';
import { AppSheet } from '../core/views/app-sheet';
import { settings } from '../settings';
import { PoweredBy } from './shared/powered-by';

/** Explains instalments, and names the providers. */
@Component({
  selector: 'app-buy-now-pay-later-info',
  imports: [AppSheet, PoweredBy],
  template: `
    <app-sheet>
      <div class="section form">
        <p class="question">Split your invoice into 4 interest free payments!</p>
        <p class="figure long">0% interest</p>
        <p class="strong">Quick & easy to signup with any of these buy now pay later options</p>
        @for (provider of providers(); track provider.name) {
          <p>
            <b class="strong">{{ provider.name }}</b><br />{{ provider.offer }}<br />
            <button class="link" type="button" (click)="open(provider.url)">
              Learn more<span class="sr-only"> about {{ provider.name }}</span>
            </button>
          </p>
        }
      </div>
      <div class="section form">
        <h2 class="card-title">How this works?</h2>
        <p class="small">
          Choose the buy now pay later payment method and you'll be prompted to open a new browser window where you can
          sign up quickly & easily for one of these options. Don't worry, no long forms (yay!) and you'll know instantly
          if you're approved.
        </p>
        <powered-by />
      </div>
    </app-sheet>
  `,
})
export class PayLaterInfo {
  private readonly shop = inject(CommonService).shop_info;

  protected readonly open = openLink;
  protected readonly providers = computed(() => [
    ...(this.shop.is_klarna_on
      ? [{ name: 'Klarna', offer: '4 interest-free payments', url: settings.klarna_url }]
      : []),
    ...(this.shop.is_affirm_on ? [{ name: 'Affirm', offer: 'Buy now, pay over time', url: settings.affirm_url }] : []),
  ]);
}
