/*
 * Shows the shop's staff, one card for each member, from a cached list. The page's refresh reloads
 * that list, and the card of the first row gets an extra class.
 */
import { Component } from '@angular/core';

import { cached_list } from '../core/cache/cached-list';
import { list_of } from '../core/cache/cache';
import { use_styles } from '../core/look/styles';
import { ListRows, RowOf } from '../core/views/list-rows';
import { AppPage } from '../frames/app-page';
import shop from '../theme/shop.css';
import type { TeamMember } from './actions';
import { StaffCard } from './staff-card';

const team = list_of<TeamMember>('team_list_data');

/**
 * The first card is found by object identity with the first row. The non-null assertion on rows()
 * holds because a card is drawn only for an existing row.
 */
@Component({
  selector: 'app-our-team',
  imports: [AppPage, ListRows, RowOf, StaffCard],
  template: `
    <app-page title="Team" refresh_text="Refresh Team List" [refresh]="() => list.reload()">
      <list-rows [list]="list" none="No Staff added at this time." look="sections">
        <staff-card *row="let member of list" [member]="member" [class.top-module-class]="member === list.rows()![0]" />
      </list-rows>
    </app-page>
  `,
})
export class OurTeamPage {
  protected readonly list = cached_list(() => ({ list: team, action: 'get_autoteam', rows: 'team_list_data' }));

  constructor() {
    use_styles(shop);
  }
}
