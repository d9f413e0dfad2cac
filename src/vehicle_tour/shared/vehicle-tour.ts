import { computed, effect, inject, untracked } from '@angular/core';

import { cached_value } from '../../core/cache/cache';
import { CommonService } from '../../core/common';
import { Pages } from '../../core/pages/pages';
import { tour, TourState } from '../../core/member/tour';
import { dashed } from '../../core/text/dashed';
import { VehicleApi } from '../../vehicles/shared/vehicle-api';
import { VehicleNavigation } from '../../vehicles/shared/vehicle-navigation';
import type { VehicleTour } from '../actions';

/** In their order. Each has its own page, and the server may open a later one than the next. */
const steps = [
  'save_vehicle_profile_image_tour_step',
  'connect_vprofile_to_vehicle_on_file_tour_step',
  'save_mileage_tour_step',
  'recall_alert_reminder_tour_step',
  'oil_change_reminder_tour_step',
  'tire_rotation_reminder_tour_step',
  'maintenance_schedule_reminder_tour_step',
  'registration_reminder_tour_step',
  'emission_reminder_tour_step',
  'save_vehicle_profile_manual_history_tour_step',
] as const;
type VehicleTourStep = (typeof steps)[number];

export interface VehicleTourState extends TourState<VehicleTourStep, VehicleTour> {
  /** Opens the step after the one on screen, which is done or skipped. After the last one, opens the vehicle. */
  readonly move_on: () => Promise<unknown>;
}

/** The member's progress in setting up a vehicle. */
export function vehicle_tour(vehicle_profile_id: () => string): VehicleTourState {
  const common = inject(CommonService);
  const pages = inject(Pages);
  const navigation = inject(VehicleNavigation);
  const vehicles = inject(VehicleApi);
  /** Shows the invitation at once when the member opens the vehicle again. Added later, it would move the page. */
  const cached = computed(() => cached_value<VehicleTour>(`vehicle_tour_${vehicle_profile_id()}`).value);

  const state = tour<VehicleTourStep, VehicleTour>({
    async ask(api, next_step, options) {
      const send = { vehicle_profile_id: vehicle_profile_id(), next_step };
      const progress = cached();
      const reply = await api.ask('get_vehicle_profile_process_tour_data', send, options);
      // If the vehicle is gone, no step can follow.
      if (next_step && reply.here) vehicles.handle_status(reply.status);
      if (!reply.ok || !reply.here) return null;
      const record = reply.vehicle_profile_tour_data || null;
      // Other vehicles on file may be connected by the next time.
      progress.set(record && { ...record, customer_notconnceted_vehicle_list: '' });
      return record;
    },
    async open(name) {
      const step = steps.find((step) => step === name);
      if (step) await pages.go(`/${dashed(step)}`, { vehicle_profile_id: vehicle_profile_id() });
      else if (!name) await navigation.open_vehicle(vehicle_profile_id());
    },
    async hide(api, type) {
      const send = { vehicle_profile_id: vehicle_profile_id(), type };
      const progress = cached();
      const reply = await api.ask('save_hide_vehicle_profile_tour_time', send, {
        purpose: 'background',
        overlay: true,
      });
      if (reply.ok) progress.set(null);
      return reply.ok;
    },
    // Not followed: when the member moves on, this page stays as it is until the next one has loaded.
    cached: () => untracked(cached()),
  });
  effect(() => {
    vehicle_profile_id();
    untracked(() => void state.reload());
  });
  const next = steps[steps.findIndex((step) => `/${dashed(step)}` === common.current_page_url) + 1];
  return {
    ...state,
    move_on: () => (next ? state.move(next) : navigation.open_vehicle(vehicle_profile_id())),
  };
}
