import { invalidate_named, cached_rows, list_of, WithoutReply } from '../../core/cache/cache';
import type { VehicleListItem } from '../actions';

const garage = 'garage/';
const profiles = 'profile/';

/** Names a cached list or record that is stale after a vehicle is connected or removed, or has a new status. */
export function in_garage(name: string): string {
  return garage + name;
}

/** Names the cached profile of a vehicle. */
export function profile_name(vehicle_profile_id: string): string {
  return profiles + vehicle_profile_id;
}

/** A connected record on file has the id of its profile. One without a profile has only its filter. */
function row_id({ vehicle_profile_id, vehicle_type, vehicle_value }: VehicleListItem): string {
  const id = vehicle_profile_id || vehicle_value;
  return id && `${vehicle_type} ${id}`;
}

/** The member's vehicles, by the action that loads them. */
export const vehicle_lists = {
  get_active_vehicle_list_new: list_of(in_garage('active'), row_id),
  get_not_active_vehicle_list: list_of(in_garage('not_active'), row_id),
  get_not_connected_vehicle_list: list_of(in_garage('not_connected'), row_id),
  get_subs_added_vehicle_list: list_of(in_garage('profiles'), row_id),
  get_subsciber_vehicle_list: list_of(in_garage('history'), row_id),
};

/**
 * A vehicle's name in the cached lists, until its record loads. `id` is a profile's id or a vehicle filter.
 */
export function listed_name(id: string): string {
  const rows = Object.values(vehicle_lists).flatMap((list) => cached_rows(list).rows() ?? []);
  return rows.find((row) => id && (row.vehicle_profile_id === id || row.vehicle_value === id))?.vehicle_display ?? '';
}

/** Edits the rows of a profile in all cached lists. A row for which `edit` returns undefined is removed. */
export function change_listed(id: string, edit: (row: VehicleListItem) => VehicleListItem | undefined): void {
  for (const list of Object.values(vehicle_lists)) {
    cached_rows(list).change((rows) =>
      rows.flatMap((row) => (row.vehicle_profile_id === id ? (edit(row) ?? []) : row)),
    );
  }
}

/** Makes everything named by `in_garage` reload. Returns false if a reload on screen got no reply. */
export function invalidate_garage(without_reply?: WithoutReply): Promise<boolean> {
  return invalidate_named([garage], without_reply);
}

/** The same, and the vehicles' profiles. */
export function invalidate_vehicles(without_reply?: WithoutReply): Promise<boolean> {
  return invalidate_named([garage, profiles], without_reply);
}
