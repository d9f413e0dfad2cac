/*
 * Renders a short remark with one or two buttons: the first opens the card service's address from
 * the settings as a link, and the second, present only while `with_policy` is set, opens the
 * policy as a sheet. Opening the sheet is a free function, so other code can do it without this
 * component.
 */
import { Component, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import lockSimple from '@phosphor-icons/core/regular/lock-simple.svg';

import { use_icons } from '../../core/look/icons';
import { openLink } from '../../core/pages/open-link';
import { Sheets } from '../../core/popups/sheets';
import { settings } from '../../settings';

/** Names the card service, and links to the shop's refund policy. */
@Component({
  selector: 'powered-by',
  imports: [IonIcon],
  template: `
    <p class="small quiet remark">
      <ion-icon name="lock-simple" aria-hidden="true" />
      <span>
        <button class="link" type="button" (click)="open_service()">Powered by Stripe</button>
        @if (with_policy()) {
          <br /><button class="link" type="button" (click)="open_policy()">Sales & Refund Policy</button>
        }
      </span>
    </p>
  `,
})
export class PoweredBy {
  readonly with_policy = input(false);

  private readonly sheets = inject(Sheets);

  constructor() {
    // The key has to match the `name` of the `ion-icon` in the template.
    use_icons({ 'lock-simple': lockSimple });
  }

  protected open_service(): void {
    openLink(settings.card_service_url);
  }

  protected open_policy(): Promise<void> {
    return open_policy(this.sheets);
  }
}

export async function open_policy(sheets: Sheets): Promise<void> {
  // The import sits inside a function, so the dialog's code loads when `sheets` calls it, not
  // together with this module.
  await sheets.open(async () => (await import('./sales-refund-policy.dialog')).SalesRefundPolicy);
}
