import { inject, Service } from '@angular/core';

import { Answer, is_refusal } from '../core/api';
import { amount } from '../core/format';
import { UiService } from '../core/ui';
import type { OstreVehicle } from '../vehicles/actions';
import { forget_garage } from '../vehicles/shared/garage';
import { VehicleApi } from '../vehicles/shared/vehicle-api';
import type { Actions } from '../core/actions';
import type { ServiceHistoryItem } from './actions';
import type { EntryDraft } from './entry-draft';
import { remove_from_histories } from './visits';

type Entry = Actions['save_manual_service']['send'];

/** What the member adds to a vehicle's history: entries of their own, and how a visit was. */
@Service()
export class ServiceRecords {
  private readonly api = inject(VehicleApi);
  private readonly ui = inject(UiService);

  /** After a question. Returns whether the entry is gone. */
  async remove(entry: ServiceHistoryItem): Promise<boolean> {
    const question = 'Are you sure you want to remove this service record?';
    const { manual_service_id } = entry;
    if (!manual_service_id || !(await this.ui.confirm(question, "Yes, I'm Sure"))) return false;
    // Whoever deletes it again, because the first answer was lost, has what they want.
    const gone = 'service_details_not_found';
    const reply = await this.api.ask('remove_manual_service_history', { manual_service_id }, { own: [gone] });
    if (!reply.ok && reply.status !== gone) return false;
    remove_from_histories(entry);
    if (reply.ok) this.ui.show_success(reply.message);
    return true;
  }

  /** Changes what the member has said about a visit. Returns whether that is saved. */
  async answer<A extends 'update_review' | 'save_checkout_rating_value'>(
    action: A,
    send: Actions[A]['send'],
  ): Promise<boolean> {
    const reply = await this.api.ask(action, send);
    if (reply.ok) this.ui.show_success(reply.message);
    return reply.ok;
  }

  /** Of a new entry when it has no id yet. */
  entry_of({ vehicle_id, vehicle_profile_id }: OstreVehicle, draft: EntryDraft, manual_service_id = ''): Entry {
    const type = manual_service_id ? 'updated' : 'added';
    return { vehicle_id, vehicle_profile_id, ...draft.entry(), type, manual_service_id };
  }

  async save(entry: Entry): Promise<Answer<unknown>> {
    const reply = await this.api.ask('save_manual_service', entry);
    // Without an answer it may be stored all the same.
    if (!is_refusal(reply)) forget_garage();
    if (reply.ok) this.ui.show_success(reply.message);
    return reply;
  }

  /** Whether the server has an entry whose answer was lost; undefined when it doesn't say. */
  async is_stored(entry: Entry, vehicle_filter: string): Promise<boolean | undefined> {
    for (let page = 1, more = true; more;) {
      const send = { vehicle_filter, mode: 'manual', service_history_page: page } as const;
      const reply = await this.api.ask('get_vehicle_service_history', send);
      if (!reply.ok) return undefined;
      const rows = reply.service_history_data;
      if (rows.some((row) => is_same(row, entry))) return true;
      more = !!reply.is_more_service_history && rows.length > 0;
      page = Number(reply.next_page) || page + 1;
    }
    return false;
  }
}

/** No vehicle is served twice at one mileage for the same money. */
function is_same({ mileage, price_total }: ServiceHistoryItem, entry: Entry): boolean {
  return amount(mileage) === amount(entry.mileage) && amount(price_total) === amount(entry.price_total);
}
