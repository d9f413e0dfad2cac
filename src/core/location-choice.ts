import { inject, Service, signal } from '@angular/core';

import type { LocationList } from './actions';
import { ApiService } from './api';
import { ApplicationStorageService } from './application-storage';
import { CommonService } from './common';
import { forget_lists } from './run-memory';
import { SessionService } from './session';
import { ShopService } from './shop-details';

type Outcome = 'chosen' | 'choose' | 'refused' | 'lost';

/** Which of the shop's locations the app works with. */
@Service()
export class LocationChoice {
  private readonly api = inject(ApiService);
  private readonly common = inject(CommonService);
  private readonly session = inject(SessionService);
  private readonly shop = inject(ShopService);
  private readonly storage = inject(ApplicationStorageService);

  /** What the shop says of itself before a location is chosen. */
  readonly shop_basic_info = signal<LocationList['shop_basic_info'] | null>(null);

  /**
   * Asks for the shop's locations. "chosen": one is in use, the one from before or the only one; "choose": the customer
   * has to say which; "refused" and "lost": no list came.
   */
  async locate(limit?: number): Promise<Outcome> {
    const reply = await this.api.ask('get_location_list', null, { kind: 'behind', ...(limit && { limit }) });
    if (!reply.ok) return reply.status === 'lost' ? 'lost' : 'refused';
    const { common } = this;
    const { is_multi_location, location_count, first_location_id } = reply;
    const list = reply.location_list_data_array || [];
    const has_one = location_count === '1';
    const may_choose = is_multi_location && !has_one && list.length > 0;
    this.shop_basic_info.set(reply.shop_basic_info);
    common.location_list_data_array = may_choose ? list : [];
    if (!may_choose) {
      // A chain whose answer names no store says nothing against the one in use.
      const named = is_multi_location && ((has_one && first_location_id) || common.location_id);
      this.choose(named || '0');
      return 'chosen';
    }
    this.storage.save('location_list_key', list);
    if (list.some((location) => location.location_id === common.location_id)) return 'chosen';
    this.leave_store();
    return 'choose';
  }

  choose(id: string): void {
    if (id !== this.common.location_id) this.leave_store();
    this.shop.use_location(id);
    this.storage.save('LOCATION_ID_KEY', id);
  }

  /** A session belongs to its store, and so does all that was kept. */
  private leave_store(): void {
    if (this.common.signed_in && this.common.location_id) {
      // Not waited for: a store that has closed needn't answer any more.
      void this.api.ask('remove_device_entry_from_location', null, { kind: 'behind' });
      this.session.forget();
    }
    forget_lists();
    this.shop.forget();
  }
}
