import { inject, Service } from '@angular/core';

import { cached_rows } from '../../core/cache/cache';
import { UiService } from '../../core/popups/ui';
import type { VehicleListItem, VehicleStatus } from '../actions';
import { change_listed, invalidate_garage, invalidate_vehicles, vehicle_lists } from './garage';
import { VehicleApi } from './vehicle-api';

/** Changes a vehicle's status, and removes its profile. */
@Service()
export class VehicleChanges {
  private readonly api = inject(VehicleApi);
  private readonly ui = inject(UiService);

  /**
   * Saves a new status, after a warning if that turns reminders off. `vehicle_id` names the record on file; the page of
   * a profile sends the profile's id too. `saved` updates the page at once; the rest reloads.
   */
  async set_status(
    vehicle_status: VehicleStatus,
    vehicle: { vehicle_id: string; vehicle_profile_id?: string },
    { has_reminders, saved }: { has_reminders: boolean; saved: () => unknown },
  ): Promise<void> {
    if (has_reminders && vehicle_status !== 'active') {
      const lines = [
        `Are you sure you want to change the status to ${vehicle_status}?`,
        `All reminders for this vehicle will be turned off if you change status to ${vehicle_status}.`,
      ];
      if (!(await this.ui.confirm({ title: 'WARNING:', lines }))) return;
    }
    await this.api.change('save_vehicle_status', { ...vehicle, vehicle_status }, () => {
      saved();
      const left = vehicle_status === 'active' ? 'get_not_active_vehicle_list' : 'get_active_vehicle_list_new';
      const is_other = (row: VehicleListItem) => row.vehicle_profile_id !== vehicle.vehicle_profile_id;
      cached_rows(vehicle_lists[left]).change((rows) => rows.filter(is_other));
      void invalidate_vehicles();
    });
  }

  /** Asks first. Returns whether the profile is removed and the page is still open. */
  async remove_profile(vehicle_profile_id: string): Promise<boolean> {
    const lines = [
      'Are you sure you want to REMOVE this vehicle profile?',
      "All 'manually' entered service records, reminders, alerts and maintenance schedule information will be lost and cannot be retrieved.",
    ];
    if (!(await this.ui.confirm({ title: 'WARNING:', lines, destructive: true }, "Yes, I'm Sure"))) return false;
    return this.api.change('delete_vehicle_profile', { vehicle_profile_id }, () => {
      // A record on file stays when its profile is removed.
      change_listed(vehicle_profile_id, (row) => (row.vehicle_type === 'cust' ? row : undefined));
      // The removed profile can't reload, so only the lists do.
      void invalidate_garage();
    });
  }
}
