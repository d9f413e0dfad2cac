import { inject, Service } from '@angular/core';

import { UiService } from '../../core/popups/ui';
import type { VehicleStatus } from '../actions';
import { invalidate_garage, invalidate_vehicles } from './garage';
import { VehicleApi } from './vehicle-api';

/** Whether the member still has a vehicle: in use, out of use, sold, or not to be kept at all. */
@Service()
export class VehicleChanges {
  private readonly api = inject(VehicleApi);
  private readonly ui = inject(UiService);

  /**
   * Saves a new status, of a vehicle that `is_used` after a warning. `vehicle_id` is the record on file whose status it
   * is; the page of a profile names that too. `saved` shows it at once; the rest of its effect is reloaded.
   */
  async set_status(
    vehicle_status: VehicleStatus,
    vehicle: { vehicle_id: string; vehicle_profile_id?: string },
    { is_used, saved }: { is_used: boolean; saved: () => unknown },
  ): Promise<void> {
    if (is_used && vehicle_status !== 'active') {
      const lines = [
        `Are you sure you want to change the status to ${vehicle_status}?`,
        `All reminders for this vehicle will be turned off if you change status to ${vehicle_status}.`,
      ];
      if (!(await this.ui.confirm({ title: 'WARNING:', lines }))) return;
    }
    await this.api.change('save_vehicle_status', { ...vehicle, vehicle_status }, () => {
      saved();
      void invalidate_vehicles();
    });
  }

  /** After a warning. Returns whether the profile is gone, and the member goes on from here. */
  async remove_profile(vehicle_profile_id: string): Promise<boolean> {
    const lines = [
      'Are you sure you want to REMOVE this vehicle profile?',
      "All 'manually' entered service records, reminders, alerts and maintenance schedule information will be lost and cannot be retrieved.",
    ];
    if (!(await this.ui.confirm({ title: 'WARNING:', lines }, "Yes, I'm Sure"))) return false;
    // The vehicle's own page has nothing left to reload.
    return this.api.change('delete_vehicle_profile', { vehicle_profile_id }, invalidate_garage);
  }
}
