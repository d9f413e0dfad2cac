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

/** Saves manual entries, and the member's ratings and reviews of visits. */
@Service()
export class ServiceRecords {
  private readonly api = inject(VehicleApi);
  private readonly ui = inject(UiService);

  /** Asks first. Returns whether the entry is removed and the page is still open. */
  async remove(entry: ServiceHistoryItem): Promise<boolean> {
    const question = { lines: ['Are you sure you want to remove this service record?'], destructive: true };
    const { manual_service_id } = entry;
    if (!manual_service_id || !(await this.ui.confirm(question, "Yes, I'm Sure"))) return false;
    // An earlier try may have removed it, although its reply was lost.
    const gone = 'service_details_not_found';
    const reply = await this.api.save('remove_manual_service_history', { manual_service_id }, [gone]);
    if (!reply.ok && reply.status !== gone) return false;
    remove_from_histories(entry);
    if (reply.ok) this.ui.show_success(reply.message);
    return reply.here;
  }

  /** Saves a changed rating or review. Returns whether that is done. */
  async save_feedback<A extends 'update_review' | 'save_checkout_rating_value'>(
    action: A,
    send: Actions[A]['send'],
  ): Promise<boolean> {
    const reply = await this.api.ask(action, send);
    if (reply.ok) this.ui.show_success(reply.message);
    return reply.ok;
  }

  /** Without a `manual_service_id` the entry is new. */
  entry_of({ vehicle_id, vehicle_profile_id }: OstreVehicle, draft: EntryDraft, manual_service_id = ''): Entry {
    const type = manual_service_id ? 'updated' : 'added';
    return { vehicle_id, vehicle_profile_id, ...draft.entry(), type, manual_service_id };
  }

  /** Reloads the history, and shows the server's message. Returns whether it is saved and the page is still open. */
  finish_save({ ok, here, status, message }: Saved): boolean {
    // After a lost reply the entry may be saved all the same.
    if (!is_refusal({ ok, status })) void invalidate_garage(ok ? 'keep' : 'empty');
    if (ok) this.ui.show_success(message);
    return ok && here;
  }
}
