import { inject, Service, signal } from '@angular/core';

import type { LocationList } from '../core/actions';
import { ApiService } from '../core/api';
import { ApplicationStorageService } from '../core/application-storage';
import { CommonService } from '../core/common';
import { ShopService } from './shop';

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
  async locate(limit?: number): Promise<'chosen' | 'choose' | 'refused' | 'lost'> {
    const reply = await this.api.ask('get_location_list', null, { silent: true, keep: true, ...(limit && { limit }) });
    if (!reply.ok) return reply.status === 'lost' ? 'lost' : 'refused';
    this.shop_basic_info.set(reply.shop_basic_info);
    const { is_multi_location, location_count, first_location_id, location_list_data_array: list } = reply;
    if (!is_multi_location || Number(location_count) === 1) {
      this.common.location_list_data_array = [];
      this.choose(is_multi_location ? String(first_location_id) : '0');
      return 'chosen';
    }
    this.common.location_list_data_array = list;
    this.storage.save('location_list_key', list);
    const known = list.some((location) => String(location.location_id) === this.common.location_id);
    if (known) return 'chosen';
    this.common.location_id = '';
    this.storage.save('LOCATION_ID_KEY', null);
    return 'choose';
  }

  choose(id: string): void {
    this.shop.use_location(id);
    this.storage.save('LOCATION_ID_KEY', id);
  }
}
