import { computed, inject, Signal } from '@angular/core';

import { CachedRecord, cached_record } from '../../core/cache/cached-record';
import { CachedValue, cached_value } from '../../core/cache/cache';
import { Pages } from '../../core/pages/pages';
import { records } from '../../core/cache/session-cache';
import { capital_first_word_for_all } from '../../core/text/text';
import type { Subject } from '../../frames/bars/subject-bar';
import type { VehicleProfile } from '../actions';
import { change_listed, listed_name, profile_name } from './garage';
import { unnamed, VehicleApi } from './vehicle-api';
import { VehicleNavigation } from './vehicle-navigation';

export interface MemberVehicle extends CachedRecord<VehicleProfile> {
  /** For the frame of a page about it. */
  readonly about: Signal<Subject>;
}

/**
 * A vehicle's profile: cached at first, then reloaded. If the server refuses it, the app opens the list of vehicles,
 * unless the page `stays`.
 */
export function member_vehicle(id: () => string, { stays = false, has_fields = false } = {}): MemberVehicle {
  const api = inject(VehicleApi);
  const pages = inject(Pages);
  const navigation = inject(VehicleNavigation);
  const record = cached_record(() => ({
    cache: profile_name(id()),
    action: 'get_subs_single_vehicle_details',
    send: { vehicle_profile_id: id() },
    // The server sends a text if there is no profile, or none yet.
    read: ({ vehicle_details }) => (typeof vehicle_details === 'object' ? vehicle_details : null),
    options: { handles: [unnamed] },
    refused: (status) => (stays ? api.handle_status(status) : pages.go('/active-vehicles')),
    has_fields,
  }));
  const about = computed(() => ({
    name: capital_first_word_for_all(record.value()?.ymm ?? listed_name(id())),
    open: () => navigation.open_vehicle(id()),
  }));
  return { ...record, about };
}

/** The id of the profile with this filter, if it is cached; otherwise empty. */
export function cached_profile_id(vehicle_filter: string): string {
  const profiles = [...records].flatMap(([name, cached]) =>
    name.startsWith(profile_name('')) ? [(cached as CachedValue<VehicleProfile>).value()] : [],
  );
  return profiles.find((vehicle) => vehicle?.return_vehicle_filter === vehicle_filter)?.vehicle_profile_id ?? '';
}

/** Whether the vehicle has a record on file, as far as the app knows; undefined if its profile hasn't loaded. */
export function is_connected(vehicle_profile_id: string): boolean | undefined {
  const vehicle = cached_value<VehicleProfile>(profile_name(vehicle_profile_id)).value();
  return vehicle ? vehicle.is_connected_to_vehicle === '1' : undefined;
}

/** Call it after a save, so that the next page has the new values before it reloads the vehicle. */
export function merge_into_vehicle(vehicle_profile_id: string, saved: Partial<VehicleProfile>): void {
  cached_value<VehicleProfile>(profile_name(vehicle_profile_id)).change((vehicle) => ({ ...vehicle, ...saved }));
}

/** Call it after connecting or disconnecting a vehicle, so that nothing on screen offers that again. */
export function show_connection(vehicle_profile_id: string, is_connected_to_vehicle: '1' | '0'): void {
  merge_into_vehicle(vehicle_profile_id, { is_connected_to_vehicle });
  const is_connected_to_vehicle_profile = is_connected_to_vehicle;
  change_listed(vehicle_profile_id, (row) => ({ ...row, is_connected_to_vehicle, is_connected_to_vehicle_profile }));
}
