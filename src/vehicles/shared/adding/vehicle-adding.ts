/*
 * Decides what happens when the member moves on from a step: the caller passes the step to `go_on`
 * and gets the next one, a result, or nothing if the step stays open. The record, VIN and type
 * steps each put a vehicle in the shared draft, the confirm step loads its trim levels, and the
 * trim step saves it. `draft.saved` and the member's list of vehicles together keep one vehicle
 * from being added twice.
 */
import { inject, Service } from '@angular/core';

import type { Actions } from '../../../core/server/actions';
import { is_refusal } from '../../../core/server/api';
import { CommonService } from '../../../core/common';
import { delivery } from '../../../core/server/delivery';
import { EventsService } from '../../../core/events';
import { cached_value } from '../../../core/cache/cache';
import type { RewardReply } from '../../../core/member/reward-popups';
import { rows_of } from '../../../core/server/server-values';
import { UiService } from '../../../core/popups/ui';
import type { NotConnectedVehicle } from '../../actions';
import { invalidate_garage, in_garage } from '../garage';
import { unnamed, VehicleApi } from '../vehicle-api';
import { vin_may_be_right, wrong_vin_notice } from '../vin';
import type { AddVehicleStep } from './steps';

/** Names the cached list of records on file that aren't connected to a profile. */
export const free_records = in_garage('free_records');

export interface SavedVehicle {
  vehicle_profile_id: string;
  /** What the save has earned. Missing if the reply was lost, or the member has seen it already. */
  reward?: RewardReply;
}

/** The next step, the saved vehicle, or the id of one that the member has already. Without any, the step stays open. */
type AfterStep = { step: AddVehicleStep } | { saved: SavedVehicle } | { existing: string } | undefined;

/** Adds a vehicle step by step, on pages or in a dialog. The draft stores the member's entries. */
@Service()
export class VehicleAdding {
  private readonly api = inject(VehicleApi);
  private readonly common = inject(CommonService);
  private readonly events = inject(EventsService);
  private readonly ui = inject(UiService);
  /**
   * The server finds duplicates only by VIN. For the others, the member's list shows whether a save has arrived.
   */
  private readonly new_profile = delivery(() => ({
    action: 'save_vehicle_profile',
    trace: {
      action: 'get_subs_added_vehicle_list',
      send: { data: { subscriber_id: this.common.subscriber_id } },
      // An id that wasn't in the list before the save shows that it arrived: '1' before and '1',
      // '2' after make '2' the new vehicle.
      ids: (reply) => rows_of(reply.vehicle_list_data).map((row) => row.vehicle_profile_id),
    },
    same: vehicle_key,
  }));

  /**
   * Read anew on each use, because `add_vehicle_data` can be replaced by a new object, and a kept
   * reference would then write to the old one.
   */
  private get draft() {
    return this.common.add_vehicle_data;
  }

  /**
   * `ready` may return any value, as `is_ready` only asks whether it is truthy. The functions read
   * the draft when called, not when this table is built.
   */
  private readonly steps: Record<AddVehicleStep, { ready: () => unknown; go_on: () => Promise<AfterStep> }> = {
    record: { ready: () => this.draft.ostre_vehicle, go_on: () => this.look_up_record() },
    vin: { ready: () => this.draft.manual_enter_vin.trim(), go_on: () => this.look_up_vin() },
    type: {
      ready: () => this.draft.year && this.draft.make && this.draft.model,
      go_on: () => this.use_type(),
    },
    confirm: { ready: () => true, go_on: () => this.find_trim_levels() },
    trim: { ready: () => this.draft.trim_level_with_carid, go_on: () => this.save() },
  };

  /** The first step has a next button only if there are records on file to choose from. */
  has_next(step: AddVehicleStep): boolean {
    // The record step loads this list. Until it is cached there is no value, and so no next
    // button.
    return step !== 'record' || !!cached_value<NotConnectedVehicle[]>(free_records).value()?.length;
  }

  is_ready(step: AddVehicleStep): boolean {
    return !!this.steps[step].ready();
  }

  go_on(step: AddVehicleStep): Promise<AfterStep> {
    return this.steps[step].go_on();
  }

  /**
   * Confirming goes back to the way the vehicle was found: with `page_type` 'vin' it returns to
   * the VIN step, and without one to the records. The VIN and type steps go back to the records
   * too.
   */
  before(step: AddVehicleStep): AddVehicleStep | undefined {
    if (step === 'record') return undefined;
    if (step === 'trim') return 'confirm';
    return (step === 'confirm' && this.draft.page_type) || 'record';
  }

  /** The last two steps need a vehicle that was found. */
  can_show(step: AddVehicleStep): boolean {
    // `find_trim_levels` and `save` read the found vehicle without a check, so they must not run
    // where this is false.
    return (step !== 'confirm' && step !== 'trim') || !!this.draft.single_vehicle_details_frm_api;
  }

  /**
   * Only publishes the event and doesn't touch the draft itself.
   */
  start_over(): { step: AddVehicleStep } {
    this.events.publish('clear_add_vehicle_data');
    return { step: 'record' };
  }

  private look_up_record(): Promise<AfterStep> {
    // ':88005' gives an empty VIN and the id 88005, so the notice says that the VIN is missing.
    // ':' or an empty choice gives neither and asks for a selection.
    const [vin = '', vehicle_id = ''] = this.draft.ostre_vehicle.split(':');
    if (vin) return this.look_up('record', vin, vehicle_id);
    this.ui.show_error(
      vehicle_id
        ? 'Sorry, this vehicle on file does not have a VIN#. Please try another option.'
        : 'You need to select proper option to go Next Step',
    );
    // Even ':' would count as ready, so the choice is emptied to require a new one.
    this.draft.ostre_vehicle = '';
    return Promise.resolve(undefined);
  }

  private look_up_vin(): Promise<AfterStep> {
    const vin = this.draft.manual_enter_vin;
    if (vin_may_be_right(vin)) return this.look_up('vin', vin, '');
    this.ui.show_error(wrong_vin_notice);
    return Promise.resolve(undefined);
  }

  private async look_up(by: 'record' | 'vin', vehicle_vin: string, vehicle_id: string): Promise<AfterStep> {
    const { draft } = this;
    const reply = await this.api.ask(
      'get_vehicle_details_using_vin_by_carmd_api',
      {
        ostre_vehicle: draft.ostre_vehicle,
        vehicle_vin,
        vehicle_id,
        api_call_for: by === 'record' ? 'ostres_vehicle' : 'add_by_vin',
      },
      { handles: ['wrong_vin'] },
    );
    // Without `here`, neither the draft nor the step changes.
    if (!reply.here) return undefined;
    if (reply.ok) {
      const found = reply.single_vehicle_details_frm_api;
      if (!found) return undefined;
      // `page_type` tells `before` where the back button leads from the confirm step.
      Object.assign(draft, { single_vehicle_details_frm_api: found, page_type: by });
      return { step: 'confirm' };
    }
    const { message: markup, status } = reply;
    // The question is asked only for a wrong VIN. Any answer but false keeps the entry, so the
    // member can correct it.
    const tries_again = status === 'wrong_vin' && (await this.ui.confirm({ markup }, 'Try Again')) !== false;
    // A refusal empties both entries, whichever step sent them. After another kind of failure they
    // stay and can be sent again.
    if (is_refusal(reply) && !tries_again) Object.assign(draft, { manual_enter_vin: '', ostre_vehicle: '' });
    return undefined;
  }

  private use_type(): Promise<AfterStep> {
    const { year, make, model } = this.draft;
    // The empty fields give it the shape of a vehicle that was looked up, so the later steps
    // needn't tell them apart.
    const single_vehicle_details_frm_api = { year, make, model, engine_url: '', vehicle_vin: '', vehicle_id: '' };
    Object.assign(this.draft, { single_vehicle_details_frm_api, page_type: 'type' });
    return Promise.resolve({ step: 'confirm' });
  }

  private async find_trim_levels(): Promise<AfterStep> {
    const { draft } = this;
    const { year, make, model } = draft.single_vehicle_details_frm_api!;
    const send = { vehicle_year: year, vehicle_make: make, vehicle_model: model };
    const reply = await this.api.ask('get_vehicle_engine_list_by_carmd_api', send);
    if (!reply.here) return undefined;
    // These two statuses lead back to the first step, so they come before the general check that
    // leaves the step open. Only this one also asks for the draft to be cleared.
    if (reply.status === 'engine_url_empty') return this.start_over();
    if (reply.status === 'empty_list') return { step: 'record' };
    if (!reply.ok) return undefined;
    draft.vehicle_trim_level_list = rows_of(reply.vehicle_trim_level_list);
    // The trim level may have been chosen for another vehicle.
    const is_offered = draft.vehicle_trim_level_list.some((trim) => trim.trim_value === draft.trim_level_with_carid);
    // With no trim level, `is_ready('trim')` is false until the member chooses one from the new
    // list.
    if (!is_offered) draft.trim_level_with_carid = '';
    this.new_profile.prepare();
    return { step: 'trim' };
  }

  /** Doesn't send a saved vehicle again when the member returns to this step. */
  private async save(): Promise<AfterStep> {
    const { draft } = this;
    const { year, make, model, engine_url: uri, vehicle_vin, vehicle_id } = draft.single_vehicle_details_frm_api!;
    const send = {
      ...{ vehicle_year: year, vehicle_make: make, vehicle_model: model, vehicle_vin, vehicle_id },
      ...{ uri, trim_level_with_carid: draft.trim_level_with_carid },
    };
    const vehicle = vehicle_key(send);
    // The key ignores the trim level, so choosing another one after a save returns the same saved
    // vehicle without a request.
    if (draft.saved?.vehicle === vehicle) return { saved: draft.saved };

    const reply = await this.new_profile.send(send, { overlay: true, handles: [unnamed] });
    if (reply.ok) {
      // `arrived` is the id found in the member's list after a lost reply. Otherwise the reply
      // itself has the id.
      const vehicle_profile_id = reply.arrived ?? reply.vehicle_profile_id!;
      // Stored before `here` is checked, so that a later return to this step finds the save even
      // if its result isn't passed on now.
      draft.saved = { vehicle, vehicle_profile_id };
      void invalidate_garage();
      if (reply.arrived || !reply.here) this.ui.show_success(reply.message);
      // When the save was found through the list, `reward` is left out altogether, since spreading
      // false adds nothing.
      if (reply.here) return { saved: { vehicle_profile_id, ...(!reply.arrived && { reward: reply }) } };
    }
    if (!reply.here) return undefined;
    this.api.handle_status(reply.status);
    // A duplicate leads to the vehicle the member has only if the reply names it. Any other
    // failure leaves the step open.
    return reply.status === 'already_added_vin' && reply.vehicle_profile_id
      ? { existing: reply.vehicle_profile_id }
      : undefined;
  }
}

/** Another trim level doesn't make it another vehicle. */
function vehicle_key(send: Actions['save_vehicle_profile']['send']): string {
  const { vehicle_year, vehicle_make, vehicle_model, vehicle_vin, vehicle_id } = send;
  // The fixed order makes equal vehicles give equal text, whatever the order of the properties in
  // `send`. As JSON, the values can't run into each other as they could if simply joined.
  return JSON.stringify([vehicle_year, vehicle_make, vehicle_model, vehicle_vin, vehicle_id]);
}
