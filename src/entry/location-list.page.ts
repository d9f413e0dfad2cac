import { Component, computed, inject } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';
import { IonThumbnail } from '@ionic/angular/ion-thumbnail';
import caretRight from '@phosphor-icons/core/regular/caret-right.svg';

import { ApiService } from '../core/server/api';
import { CommonService } from '../core/common';
import { EventsService } from '../core/events';
import { use_icons } from '../core/look/icons';
import { Pages } from '../core/pages/pages';
import type { ShopInfo } from '../core/server/records';
import { LocationChoice } from '../core/shop/location-choice';
import { EntryPage } from './entry-page';

/** Lets the customer choose one of the shop's stores. */
@Component({
  selector: 'app-location-list',
  imports: [EntryPage, IonIcon, IonItem, IonLabel, IonList, IonThumbnail],
  templateUrl: './location-list.page.html',
})
export class LocationListPage {
  protected readonly common = inject(CommonService);
  private readonly api = inject(ApiService);
  private readonly events = inject(EventsService);
  private readonly locations = inject(LocationChoice);
  protected readonly pages = inject(Pages);

  /** The shop's name and logo from the list of stores: its details load only after a store is chosen. */
  protected readonly shop = computed<ShopInfo | undefined>(() => {
    const shop = this.locations.shop_basic_info();
    return shop
      ? { ...shop, logo_src: shop.logo, logo_b_src: shop.logo_b, dark_mode_logo_src: shop.dark_mode_logo }
      : undefined;
  });

  constructor() {
    use_icons({ 'caret-right': caretRight });
    if (!this.common.just_started) void this.get_shop_location_list();
  }

  protected async select_location(id: string): Promise<void> {
    const { signed_in, location_id } = this.common;
    if (signed_in && location_id && location_id !== id) {
      // An account belongs to one store. Sign out only after the server has removed the device from the current store.
      const options = { overlay: true, handles: 'refusals' } as const;
      const { here, status } = await this.api.ask('remove_device_entry_from_location', null, options);
      if (!here || status === 'lost') return;
      this.events.publish('on_logout', { message: 'just_remove_data' });
    }
    this.locations.choose(id);
    await this.load_store();
  }

  private load_store(): Promise<unknown> {
    return this.pages.go('/loading', {}, { keep_address: true });
  }

  private async get_shop_location_list(): Promise<void> {
    const { common, pages } = this;
    const { page_number } = common;
    const located = await this.locations.locate();
    if (page_number !== common.page_number || common.location_list_data_array.length) return;
    if (located === 'chosen') await this.load_store();
    else if (located === 'lost') await pages.show_issue('technical_issue');
  }
}
