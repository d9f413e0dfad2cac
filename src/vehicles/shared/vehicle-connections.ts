import { inject, Service } from '@angular/core';

import { CommonService } from '../../core/common';
import { RewardPopups } from '../../core/member/reward-popups';
import { UiService } from '../../core/popups/ui';
import { RecordSearch } from '../../signup_steps/shared/record-search';
import { invalidate_vehicles } from './garage';
import { is_connected, show_connection } from './member-vehicle';
import { VehicleApi } from './vehicle-api';
import { VehicleNavigation } from './vehicle-navigation';

const no_records = 'There are no vehicle service records on file available for connection to a vehicle profile.';
const needs_customer =
  "To connect this vehicle's service records you must first connect to your customer record on file.";

/**
 * Connects a vehicle's profile to the shop's record on file, and disconnects them. What is on screen reloads by itself.
 * The methods that return true or false tell whether it is done and the page is still open.
 */
@Service()
export class VehicleConnections {
  private readonly api = inject(VehicleApi);
  private readonly common = inject(CommonService);
  private readonly record_search = inject(RecordSearch);
  private readonly rewards = inject(RewardPopups);
  private readonly ui = inject(UiService);
  private readonly navigation = inject(VehicleNavigation);

  /** For the page of a profile. If there is no record to connect, `open_entries` shows the manual entries. */
  async connect_shown_profile(vehicle_profile_id: string, open_entries: () => unknown): Promise<boolean> {
    if (!this.common.customer_id) {
      const search = await this.record_search.choose(needs_customer);
      if (search) await this.record_search.open({ search, back: 'vehicle_details_page', vehicle_profile_id });
      return false;
    }
    const records = await this.free_records();
    if (!records) return false;
    if (!records.length) {
      const choices = [{ text: 'View Manual Entries', value: true }];
      const question = { title: 'Sorry!', lines: [no_records] };
      if (await this.ui.ask(question, choices, 'Stay On Profile')) open_entries();
      return false;
    }
    const vehicle_id = await this.ui.choose(records, 'Choose one of these vehicle records on file to connect');
    return !!vehicle_id && this.connect(vehicle_id, vehicle_profile_id);
  }

  /** For a list of vehicles, or the page of a record on file. */
  async connect_profile(vehicle_profile_id: string): Promise<boolean> {
    if (!this.common.customer_id) {
      const question = 'You must connect to a customer record on file before connect to record on file.';
      if (await this.ui.confirm(question, 'Connect Account')) await this.record_search.open({ back: 'history' });
      return false;
    }
    const records = await this.free_records();
    if (records && !records.length) this.ui.show_error(no_records);
    if (!records?.length) return false;
    const vehicle_id = await this.ui.choose(records, 'Choose one of these existing record on file to connect');
    return !!vehicle_id && this.connect(vehicle_id, vehicle_profile_id);
  }

  /**
   * Connects a record on file to a profile that the member chooses, and returns the profile's id. Without profiles it
   * offers to `add` one; `ostre_vehicle` preselects the record there.
   */
  async connect_record(
    vehicle_id: string,
    add: 'Create new vehicle profile' | 'Add Vehicle Profile',
    ostre_vehicle?: string,
  ): Promise<string | undefined> {
    const reply = await this.api.ask('get_subs_notconnected_vehicle_profile_list', {});
    if (!reply.ok || !reply.here) return undefined;
    const profiles = reply.subs_notconnected_vehicle_profile_list || [];
    if (!profiles.length) {
      const question = { title: 'Sorry!', lines: ['There are no vehicle profiles available for connection.'] };
      if (await this.ui.confirm(question, add)) await this.navigation.add_vehicle(ostre_vehicle);
      return undefined;
    }
    const profile = await this.ui.choose(
      profiles.map(({ ymm, id }) => ({ text: ymm, value: id })),
      'Choose one of these existing vehicle profile to connect',
    );
    return profile && (await this.connect(vehicle_id, profile)) ? profile : undefined;
  }

  /** With `silent`, the server's message isn't shown. */
  async connect(vehicle_id: string, vehicle_profile_id: string, { silent = false } = {}): Promise<boolean> {
    if (!vehicle_id || !vehicle_profile_id) {
      this.ui.show_error('Sorry! We have some technical issue.');
      return false;
    }
    const reply = await this.api.save('connect_vehicleprofile', { vehicle_id, vehicle_profile_id });
    // After a lost reply `save` has reloaded the vehicle.
    if (reply.status === 'lost') return reply.here && is_connected(vehicle_profile_id) === true;
    if (!reply.ok) return false;
    show_connection(vehicle_profile_id, '1');
    void invalidate_vehicles();
    return this.rewards.open_reward_earn_success_popup(reply, { silent: silent && reply.here });
  }

  /** Asks first. */
  async disconnect(vehicle_profile_id: string): Promise<boolean> {
    if (!(await this.ui.confirm('Are you sure you want to remove this connection?', "Yes, I'm Sure"))) return false;
    const reply = await this.api.save('disconnect_vehicle_profile', { vehicle_profile_id });
    if (reply.status === 'lost') return reply.here && is_connected(vehicle_profile_id) === false;
    if (!reply.ok) return false;
    show_connection(vehicle_profile_id, '0');
    void invalidate_vehicles();
    this.ui.show_success(reply.message);
    return reply.here;
  }

  /** The records on file without a profile, as choices. Returns undefined if the member can't choose now. */
  async free_records(): Promise<{ text: string; value: string }[] | undefined> {
    const reply = await this.api.ask('get_customer_notconnected_vehicle_list', {});
    if (!reply.ok || !reply.here) return undefined;
    const records = reply.customer_notconnceted_vehicle_list || [];
    return records.map(({ ymm, lVehicleExtID }) => ({ text: ymm, value: lVehicleExtID }));
  }
}
