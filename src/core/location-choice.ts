import { inject, Service, signal } from '@angular/core';

import type { LocationList } from './actions';
import { ApiService } from './api';
import { ApplicationStorageService } from './application-storage';
import { CommonService } from './common';
import { forget_lists } from './run-memory';
import { ShopService } from './shop-details';

type Outcome = 'chosen' | 'choose' | 'refused' | 'lost';

/** Which of the shop's locations the app works with. */
@Service()
export class LocationChoice {
  private readonly api = inject(ApiService);
  private readonly common = inject(CommonService);
  private readonly shop = inject(ShopService);
  private readonly storage = inject(ApplicationStorageService);

  /** What the shop says of itself before a location is chosen. */
  readonly shop_basic_info = signal<LocationList['shop_basic_info'] | null>(null);

  /**
   * Asks for the shop's locations. "chosen": one is in use, the one from before or the only one; "choose": the customer
   * has to say which; "refused" and "lost": no list came.
   */
  async locate(limit?: number): Promise<Outcome> {
    const { outcome, only } = await this.find(limit);
    if (only) this.choose(only);
    return outcome;
  }

  /** The same, but leaves it to the caller to choose the `only` location. */
  async find(limit?: number): Promise<{ outcome: Outcome; only?: string }> {
    const reply = await this.api.ask('get_location_list', null, { kind: 'behind', ...(limit && { limit }) });
    if (!reply.ok) return { outcome: reply.status === 'lost' ? 'lost' : 'refused' };
    this.shop_basic_info.set(reply.shop_basic_info);
    const { is_multi_location, location_count, first_location_id, location_list_data_array: list } = reply;
    if (!is_multi_location || Number(location_count) === 1) {
      const only = is_multi_location ? String(first_location_id) : '0';
      this.common.location_list_data_array = [];
      if (only !== this.common.location_id) this.forget_location();
      return { outcome: 'chosen', only };
    }
    this.common.location_list_data_array = list;
    this.storage.save('location_list_key', list);
    const known = list.some((location) => String(location.location_id) === this.common.location_id);
    if (known) return { outcome: 'chosen' };
    this.forget_location();
    return { outcome: 'choose' };
  }

  /** The shop doesn't have it any more. */
  private forget_location(): void {
    this.common.location_id = '';
    this.storage.save('LOCATION_ID_KEY', null);
  }

  choose(id: string): void {
    // What was kept of one store isn't true of another.
    if (id !== this.common.location_id) forget_lists();
    this.shop.use_location(id);
    this.storage.save('LOCATION_ID_KEY', id);
  }
}
