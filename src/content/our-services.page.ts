/*
 * Shows the shop's services as cards in columns. The cached list is the single source for the
 * page: list-rows draws its rows, and the refresh of the page frame reloads it.
 */
import { Component } from '@angular/core';

import { cached_list } from '../core/cache/cached-list';
import { list_of } from '../core/cache/cache';
import { use_styles } from '../core/look/styles';
import { ListRows, RowOf } from '../core/views/list-rows';
import { AppPage } from '../frames/app-page';
import shop from '../theme/shop.css';
import type { AutoService } from './actions';
import { ServiceCard } from './service-card';

/**
 * No key function is given here, unlike the list of specials.
 */
const services = list_of<AutoService>('auto_services_data');

@Component({
  selector: 'app-our-services',
  imports: [AppPage, ListRows, RowOf, ServiceCard],
  template: `
    <app-page title="Services" look="on-cover" refresh_text="Refresh Our Services list" [refresh]="() => list.reload()">
      <list-rows [list]="list" none="No Services added at this time." [in_columns]="true">
        <service-card *row="let service of list" [service]="service" />
      </list-rows>
    </app-page>
  `,
})
export class OurServicesPage {
  /**
   * The string in rows must match the field of the get_auto_services reply that holds the rows.
   */
  protected readonly list = cached_list(() => ({
    list: services,
    action: 'get_auto_services',
    rows: 'auto_services_data',
  }));

  constructor() {
    use_styles(shop);
  }
}
