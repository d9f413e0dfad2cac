/*
 * Lists, shows, edits, connects and removes a member's vehicles. A vehicle may exist as a profile
 * that the member added, as a record on file with the shop, or as both. The link between them is
 * the vehicle_id in the profile, and a record is free while its row has no vehicle_profile_id. The
 * lists are rebuilt from the garage on each request, so a change to the link shows up in the next
 * one.
 */
import type { VehicleListItem } from '../../src/vehicles/actions.ts';
import { refuse, type Replies, type RequestContext, success } from '../contract.ts';
import {
  garage_of,
  profile_of,
  set_status,
  vehicle_by_filter,
  vehicle_of_profile,
  vehicle_on_file,
  ymm,
} from '../garage/garage.ts';
import { remove_manual_entries } from '../garage/service-entries.ts';
import { earn_for } from '../garage/stars.ts';
import { list_row, ostre_vehicle, vehicle_profile } from '../garage/views.ts';
import type { Member } from '../samples/members.ts';

/**
 * The handlers for care, photos and the tour share this refusal.
 */
export const vehicle_gone = () => refuse('Sorry! We don’t find this vehicle any more.', 'vehicle_not_found');
const nothing_named = () => refuse('', 'vehicle_filter_empty');

/**
 * Rows of both kinds have the same shape, so the lists below can join and filter them freely.
 */
const profiles = (member: Member) =>
  garage_of(member).profiles.map((profile) => list_row('subs', vehicle_of_profile(member, profile)));
const on_file = (member: Member) =>
  garage_of(member).on_file.map((record) => list_row('cust', vehicle_on_file(member, record)));

/**
 * Joined with the profiles, these rows show a connected vehicle once, as its profile.
 * get_subsciber_vehicle_list does the reverse: it takes all records and adds the profiles without
 * a vehicle_id.
 */
const without_profile = (member: Member) => on_file(member).filter((row) => !row.vehicle_profile_id);
const is_active = (row: VehicleListItem) => !row.is_vehicle_inactive;

/**
 * Turns a function that picks rows into a handler. The rows are computed when the request comes,
 * not when the table of handlers is built.
 */
function list(rows: (member: Member) => VehicleListItem[]) {
  return (_send: unknown, { member }: RequestContext) => success({ vehicle_list_data: rows(member) });
}

/** The member's vehicles in both forms, and the connections between them. */
export const vehicles = {
  get_active_vehicle_list_new: list((member) => [...profiles(member), ...without_profile(member)].filter(is_active)),
  get_not_active_vehicle_list: list((member) => profiles(member).filter((row) => !is_active(row))),
  get_not_connected_vehicle_list: list(without_profile),
  get_subs_added_vehicle_list: list(profiles),
  get_subsciber_vehicle_list: list((member) => [
    ...on_file(member),
    ...profiles(member).filter((row) => !row.vehicle_id),
  ]),

  get_subs_single_vehicle_details({ vehicle_profile_id }, { member }) {
    if (!vehicle_profile_id) return nothing_named();
    const profile = profile_of(member, vehicle_profile_id);
    return profile ? success({ vehicle_details: vehicle_profile(member, profile) }) : vehicle_gone();
  },

  get_vehicle_details({ vehicle_filter }, { member }) {
    if (!vehicle_filter) return nothing_named();
    const vehicle = vehicle_by_filter(member, vehicle_filter);
    return vehicle ? success({ vehicle_details: ostre_vehicle(member, vehicle) }) : vehicle_gone();
  },

  update_vehicle_profile_new({ vehicle_profile_id, license, vehicle_vin, fleet_number }, { member }) {
    const profile = profile_of(member, vehicle_profile_id);
    if (!profile) return vehicle_gone();
    // An empty VIN passes this check and the next one, and the update then clears the stored VIN.
    if (vehicle_vin && vehicle_vin.length !== 17) return refuse('This VIN doesn’t have 17 characters.', 'wrong_vin');
    // The profile itself is skipped, so saving it with an unchanged VIN isn't a conflict.
    if (vehicle_vin && garage_of(member).profiles.some((other) => other !== profile && other.vin === vehicle_vin)) {
      return refuse('You have a vehicle with this VIN already.', 'vehicle_already_added');
    }
    // All three fields are overwritten, so a request must also carry the values that should stay.
    Object.assign(profile, { license, vin: vehicle_vin, fleet_number });
    return success({}, 'Your vehicle is updated.');
  },

  save_vehicle_status({ vehicle_id, vehicle_profile_id, vehicle_status }, { member }) {
    const profile = profile_of(member, vehicle_profile_id ?? '');
    const record = garage_of(member).on_file.find(({ id }) => id === vehicle_id);
    if (!profile && !record) return vehicle_gone();
    // The profile takes precedence when both ids are found. The record is certain to exist in the
    // other branch, because the check above has returned if both were missing.
    set_status(profile ? vehicle_of_profile(member, profile) : vehicle_on_file(member, record!), vehicle_status);
    return success({}, `The vehicle is marked as ${vehicle_status}.`);
  },

  delete_vehicle_profile({ vehicle_profile_id }, { member }) {
    const garage = garage_of(member);
    if (!profile_of(member, vehicle_profile_id)) return vehicle_gone();
    // Filtering makes a new array, which has to be assigned to the garage to take effect.
    garage.profiles = garage.profiles.filter(({ id }) => id !== vehicle_profile_id);
    // Manual entries go with their profile. The id can be given out again: after 7102 is deleted
    // beside 7101, the next saved vehicle gets 7102 and would otherwise take over the old entries.
    remove_manual_entries(member, (entry) => entry.vehicle_profile_id === vehicle_profile_id);
    return success({}, 'The vehicle profile is removed.');
  },

  get_customer_notconnected_vehicle_list: (_send, { member }) =>
    success({ customer_notconnceted_vehicle_list: not_connected_records(member) }),

  get_subs_notconnected_vehicle_profile_list: (_send, { member }) =>
    success({
      subs_notconnected_vehicle_profile_list: garage_of(member)
        .profiles.filter(({ vehicle_id }) => !vehicle_id)
        .map((profile) => ({ ymm: ymm(profile), id: profile.id })),
    }),

  connect_vehicleprofile({ vehicle_id, vehicle_profile_id }, { member }) {
    const profile = profile_of(member, vehicle_profile_id);
    // A record is free if it is in the member's garage and no profile is connected to it.
    const free = not_connected_records(member).some(({ lVehicleExtID }) => lVehicleExtID === vehicle_id);
    // Both sides must be unconnected, which keeps the link one to one.
    if (!profile || !free || profile.vehicle_id) return refuse('Sorry! These two can’t be connected.');
    profile.vehicle_id = vehicle_id;
    return success(
      earn_for(member, profile, 'connect_vhcl_prfl_to_srvc_history_records'),
      'Your vehicle is connected to its record on file.',
    );
  },

  disconnect_vehicle_profile({ vehicle_profile_id }, { member }) {
    const profile = profile_of(member, vehicle_profile_id);
    // Covers an unknown profile as well as one without a connection.
    if (!profile?.vehicle_id) return refuse('Sorry! This vehicle isn’t connected.');
    profile.vehicle_id = '';
    return success({}, 'The connection is removed.');
  },
} satisfies Replies;

/**
 * Renames the fields of the free records for the tour and the connection screens.
 * connect_vehicleprofile uses the same list to decide which records it accepts.
 */
export function not_connected_records(member: Member) {
  return without_profile(member).map(({ vehicle_value, vehicle_display, vehicle_id }) => ({
    ostre_vehicle: vehicle_value,
    ymm: vehicle_display,
    id: vehicle_id,
    lVehicleExtID: vehicle_id,
  }));
}
