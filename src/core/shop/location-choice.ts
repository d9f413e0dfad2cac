import { inject, Service, signal } from '@angular/core';

import type { LocationList } from '../server/actions';
import { ApiService } from '../server/api';
import { ApplicationStorageService } from '../device/application-storage';
import { CommonService } from '../common';
import { reload_what_is_shown } from '../cache/cache';
import { clear_cache } from '../cache/session-cache';
import { ShopService } from './shop-details';

type Outcome = 'chosen' | 'choose' | 'refused' | 'lost';

/** Which of the shop's locations the app works with. */
@Service()
export class LocationChoice {
  private readonly api = inject(ApiService);
  private readonly common = inject(CommonService);
  private readonly shop = inject(ShopService);
  private readonly storage = inject(ApplicationStorageService);

  /** The shop's details that the app can show before a location is chosen. */
  readonly shop_basic_info = signal<LocationList['shop_basic_info'] | null>(null);

  /**
   * Loads the shop's locations. "chosen": the app uses the `wanted` one, the one from before, or the only one.
   * "choose": the customer has to choose one. "refused" and "lost": the list didn't load.
   */
  async locate(limit?: number, wanted?: string): Promise<Outcome> {
    const reply = await this.api.ask('get_location_list', null, { purpose: 'background', ...(limit && { limit }) });
    if (!reply.ok) return reply.status === 'lost' ? 'lost' : 'refused';
    const { common } = this;
    const { is_multi_location, location_count, first_location_id } = reply;
    const has_one = location_count === '1';
    const list = (is_multi_location && !has_one && reply.location_list_data_array) || [];
    this.shop_basic_info.set(reply.shop_basic_info);
    common.location_list_data_array = list;
    this.storage.save('location_list_key', list);
    if (!list.length) {
      // If the reply of a chain names no store, the app stays with the one in use.
      const named = is_multi_location && ((has_one && first_location_id) || common.location_id);
      this.use(named || '0');
      return 'chosen';
    }
    const available = [wanted, common.location_id].find((id) => list.some(({ location_id }) => location_id === id));
    if (!available) {
      this.forget_store();
      return 'choose';
    }
    this.use(available);
    return 'chosen';
  }

  /** Doesn't end the session. When members choose another store themselves, that page does. */
  choose(id: string): void {
    if (id !== this.common.location_id) this.forget_store();
    this.use(id);
  }

  /** What is on screen stays until the new store's data has loaded. */
  private use(id: string): void {
    const is_other = id !== this.common.location_id;
    this.shop.use_location(id);
    this.storage.save('LOCATION_ID_KEY', id);
    if (!is_other) return;
    this.storage.save('APP_DATA_KEY', null);
    reload_what_is_shown();
  }

  private forget_store(): void {
    clear_cache();
    this.shop.forget();
  }
}
