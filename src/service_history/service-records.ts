import { inject, Service } from '@angular/core';

import { ApiReply, is_refusal } from '../core/server/api';
import { UiService } from '../core/popups/ui';
import type { OstreVehicle } from '../vehicles/actions';
import { invalidate_garage } from '../vehicles/shared/garage';
import { VehicleApi } from '../vehicles/shared/vehicle-api';
import type { Actions } from '../core/server/actions';
import type { ServiceHistoryItem } from './actions';
import type { EntryDraft } from './entry-draft';
import { remove_from_histories } from './visits';

type Entry = Actions['save_manual_service']['send'];
type Saved = Pick<ApiReply<unknown>, 'ok' | 'here' | 'status' | 'message'>;

/** What the member adds to a vehicle's history: entries of their own, and how a visit was. */
@Service()
export class ServiceRecords {
  private readonly api = inject(VehicleApi);
  private readonly ui = inject(UiService);

  /** After a question. Returns whether the entry is gone, and the member goes on from its page. */
  async remove(entry: ServiceHistoryItem): Promise<boolean> {
    const question = 'Are you sure you want to remove this service record?';
    const { manual_service_id } = entry;
    if (!manual_service_id || !(await this.ui.confirm(question, "Yes, I'm Sure"))) return false;
    // Whoever deletes it again, because the first answer was lost, has what they want.
    const gone = 'service_details_not_found';
    const reply = await this.api.save('remove_manual_service_history', { manual_service_id }, [gone]);
    if (!reply.ok && reply.status !== gone) return false;
    remove_from_histories(entry);
    if (reply.ok) this.ui.show_success(reply.message);
    return reply.here;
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

  /** Takes over that an entry was saved, and says so. Returns whether the member goes on from its page. */
  take_saved({ ok, here, status, message }: Saved): boolean {
    // Without an answer it may be stored all the same.
    if (!is_refusal({ ok, status })) void invalidate_garage();
    if (ok) this.ui.show_success(message);
    return ok && here;
  }
}
