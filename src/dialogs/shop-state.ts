import { Component, input } from '@angular/core';

import { ServerHtml } from '../core/markup/server-html';

/** The footer of a dialog, which says whether the shop or a drop-off location is open. */
@Component({
  selector: 'shop-state',
  imports: [ServerHtml],
  template: '<server-html [html]="status()" />',
  host: { class: 'sheet-foot', '[class.is-open]': "state() === 'open'", '[class.is-closed]': "state() !== 'open'" },
})
export class ShopState {
  /** The shop's text about its hours and holidays. */
  readonly status = input.required<string>();
  readonly state = input.required<string | undefined>();
}
