/*
 * Shows the current specials as cards in columns. A cached list fetches the rows, list-rows
 * renders one card for each of them or the text for an empty list, and the page's refresh reloads
 * that same list.
 */
import { Component } from '@angular/core';

import { cached_list } from '../core/cache/cached-list';
import { list_of } from '../core/cache/cache';
import { use_styles } from '../core/look/styles';
import { ListRows, RowOf } from '../core/views/list-rows';
import { AppPage } from '../frames/app-page';
import shop from '../theme/shop.css';
import type { Special } from './actions';
import { SpecialCard } from './shared/special-card';

/**
 * The second argument identifies a row by its special_id.
 */
const specials = list_of<Special>('specialslist_data', ({ special_id }) => special_id);

@Component({
  selector: 'app-online-specials',
  imports: [AppPage, ListRows, RowOf, SpecialCard],
  template: `
    <app-page title="Specials" look="on-cover" refresh_text="Refresh Special list" [refresh]="() => list.reload()">
      <list-rows [list]="list" none="No active specials" look="columns">
        <special-card role="listitem" *row="let special of list" [special]="special" title="Online Specials" />
      </list-rows>
    </app-page>
  `,
})
export class OnlineSpecialsPage {
  /**
   * The names rows and more must match the fields of the get_specials_list reply.
   */
  protected readonly list = cached_list(() => ({
    list: specials,
    action: 'get_specials_list',
    rows: 'specialslist_data',
    more: 'is_more_specials',
  }));

  constructor() {
    use_styles(shop);
  }
}
