import { Component, input } from '@angular/core';

import { ServerHtml } from '../core/markup/server-html';

/** The foot of a dialog that says whether a place is open. */
@Component({
  selector: 'shop-state',
  imports: [ServerHtml],
  template: '<server-html [html]="status()" />',
  host: { class: 'sheet-foot', '[class.is-open]': "state() === 'open'", '[class.is-closed]': "state() !== 'open'" },
})
export class ShopState {
  /** What the shop writes about its hours and holidays. */
  readonly status = input.required<string>();
  readonly state = input.required<string | undefined>();
}
