import { computed } from '@angular/core';

import { entries } from '../core/cache/entries';
import { amount, dollars, written } from '../core/text/format';
import type { ServicedBy, ServiceItemLine } from './actions';
import type { ServiceRecord } from './service-record';

/** The choice that lets the member name a service themselves. */
export const other_service = 'other_service';

const blank = {
  manual_service_date: '',
  mileage: '',
  serviced_by: '' as ServicedBy | '',
  shop_name: '',
  city: '',
  state: '',
  service_item: [] as ServiceItemLine[],
};
const no_item = { service_name: '', other_service_item: '', service_price: '' };

/** A manual entry that the member is writing. It starts with the fields of `saved`, if there is such an entry. */
export class EntryDraft {
  readonly form;
  /** The service that is being added. */
  readonly item = entries(no_item, () => null);

  constructor(saved: () => Partial<ServiceRecord> | null = () => null) {
    this.form = entries(blank, saved);
  }

  /** The service being added, once it has a name and a price. */
  readonly new_line = computed((): ServiceItemLine | null => {
    const { service_name, other_service_item, service_price } = this.item;
    const name = service_name === other_service ? other_service_item.trim() : service_name;
    return name && amount(service_price) > 0 ? { service_name: name, service_price: `$${service_price}` } : null;
  });
  /** Includes a service that was typed but not added by a tap on "Add". */
  private readonly lines = computed(() => [...this.form.service_item, ...(this.new_line() ? [this.new_line()!] : [])]);
  readonly total = computed(() => this.lines().reduce((sum, line) => sum + amount(line.service_price), 0));

  readonly is_complete = computed(() => {
    const { manual_service_date, mileage, serviced_by, shop_name, city, state } = this.form;
    const names_shop = serviced_by !== 'other_shop' || [shop_name, city, state].every((text) => text.trim());
    return !!manual_service_date && /\d/.test(mileage) && !!serviced_by && names_shop && this.total() > 0;
  });

  add_line(): void {
    this.form.service_item = this.lines();
    Object.assign(this.item, no_item);
  }

  remove_line(line: ServiceItemLine): void {
    this.form.service_item = this.form.service_item.filter((other) => other !== line);
  }

  /** The fields to send. The other shop is only named if it did the work. */
  entry() {
    const { manual_service_date, mileage, serviced_by, shop_name, city, state } = this.form;
    const is_other = serviced_by === 'other_shop';
    return {
      manual_service_date,
      mileage: written(mileage),
      service_by: serviced_by as ServicedBy,
      shop_name: is_other ? shop_name : '',
      city: is_other ? city : '',
      state: is_other ? state : '',
      price_total: dollars(this.total()).slice(1),
      service_item: this.lines(),
    };
  }
}
