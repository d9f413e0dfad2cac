import { computed, inject, Signal } from '@angular/core';

import { CachedRecord, cached_record } from '../../core/cache/cached-record';
import { Pages } from '../../core/pages/pages';
import { capital_first_word_for_all } from '../../core/text/text';
import type { Subject } from '../../frames/bars/subject-bar';
import type { OstreVehicle } from '../actions';
import { in_garage } from './garage';
import { cached_profile_id } from './member-vehicle';
import { unnamed, VehicleApi } from './vehicle-api';
import { VehicleNavigation } from './vehicle-navigation';

interface FilteredVehicle extends CachedRecord<OstreVehicle> {
  /** For the page's other requests and links: the server may have given the vehicle a new filter. */
  readonly filter: Signal<string>;
  /** For the frame of a page about it. */
  readonly about: Signal<Subject>;
}

/** The vehicle that a vehicle filter names. With `leaves`, a refusal opens the list of vehicles. */
export function filtered_vehicle(filter: () => string, { leaves = false, has_fields = false } = {}): FilteredVehicle {
  const api = inject(VehicleApi);
  const pages = inject(Pages);
  const navigation = inject(VehicleNavigation);
  const record = cached_record(() => ({
    cache: in_garage(`vehicle_${filter()}`),
    action: 'get_vehicle_details',
    send: { vehicle_filter: filter() },
    read: ({ vehicle_details }) => vehicle_details,
    options: { handles: [unnamed] },
    refused: (status) => (leaves ? pages.go('/active-vehicles') : api.handle_status(status)),
    has_fields,
  }));
  const about = computed(() => {
    const vehicle = record.value();
    return { name: name_of(vehicle), open: () => open(navigation, vehicle, filter()) };
  });
  return { ...record, about, filter: computed(() => record.value()?.return_vehicle_filter || filter()) };
}

/** A connected vehicle has the name from the member's profile. */
function name_of(vehicle: OstreVehicle | null): string {
  if (!vehicle) return '';
  const words = vehicle.vehicle_profile_id
    ? [vehicle.vehicle_profile_year, vehicle.vehicle_profile_make, vehicle.vehicle_profile_model]
    : [vehicle.ostres_vehicle_year, vehicle.ostres_vehicle_make, vehicle.ostres_vehicle_model];
  return capital_first_word_for_all(words.filter(Boolean).join(' '));
}

/** Opens the member's profile, or else the record on file. Until the vehicle loads, the cache may know the profile. */
function open(navigation: VehicleNavigation, vehicle: OstreVehicle | null, filter: string): Promise<boolean> {
  const id = vehicle ? vehicle.vehicle_profile_id : cached_profile_id(filter);
  return id ? navigation.open_vehicle(id) : navigation.open_record(filter);
}
