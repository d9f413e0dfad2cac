import { computed, effect, inject, Signal, signal, untracked } from '@angular/core';

import { ApiService } from '../../core/api';
import { Pages } from '../../core/pages';
import { VehicleWays } from '../../vehicles/shared/vehicle-ways';
import type { VehicleTour } from '../actions';

/** In their order; each has a page of its own. Which one comes next is for the server to say. */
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
export type TourStep = (typeof steps)[number];

export interface TourState {
  /** null: no step is left, or none is known yet. */
  readonly record: Signal<VehicleTour | null>;
  readonly loading: Signal<boolean>;
  reload(): Promise<void>;
  /** Moves on to this step, and opens the page of whichever the server answers with. */
  move(step: TourStep): Promise<void>;
  /** Opens the page of the step that comes next. */
  go_on(): Promise<void>;
  /** Takes the invitation to go on out of sight. When it comes back is for the server to say. */
  hide(type: 'hide_some_days' | 'remind_next_time'): Promise<void>;
}

/** How far the member has come in setting up a vehicle, for the page that is being built. Its failures are silent. */
export function vehicle_tour(vehicle_profile_id: () => string): TourState {
  const api = inject(ApiService);
  const pages = inject(Pages);
  const ways = inject(VehicleWays);
  const record = signal<VehicleTour | null>(null);
  const loading = signal(true);
  let newest = 0;

  const ask = async (next_step: TourStep | ''): Promise<VehicleTour | null> => {
    const send = { vehicle_profile_id: vehicle_profile_id(), next_step };
    const options = { kind: 'behind', keep: false, overlay: !!next_step } as const;
    const reply = await api.ask('get_vehicle_profile_process_tour_data', send, options);
    return (reply.ok && reply.vehicle_profile_tour_data) || null;
  };

  const open = async (name: string): Promise<void> => {
    if (!name) await ways.open_vehicle(vehicle_profile_id());
    else if (steps.some((step) => step === name)) {
      await pages.go(`/${name.replaceAll('_', '-')}`, { vehicle_profile_id: vehicle_profile_id() });
    }
  };

  const reload = async (): Promise<void> => {
    const request = ++newest;
    const answer = await ask('');
    if (request !== newest) return;
    record.set(answer?.next_step_name ? answer : null);
    loading.set(false);
  };
  effect(() => {
    vehicle_profile_id();
    untracked(() => void reload());
  });

  return {
    record: computed(record),
    loading: computed(loading),
    reload,
    async move(step) {
      const answer = await ask(step);
      if (answer) await open(answer.next_step_name);
    },
    go_on: () => open(record()?.next_step_name ?? ''),
    async hide(type) {
      const send = { vehicle_profile_id: vehicle_profile_id(), type };
      const reply = await api.ask('save_hide_vehicle_profile_tour_time', send, { kind: 'behind', overlay: true });
      if (!reply.ok) return;
      newest++;
      record.set(null);
    },
  };
}
