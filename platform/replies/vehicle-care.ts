/*
 * Answers requests about the upkeep of one vehicle: its reminders, maintenance schedule and
 * recalls. The handlers that work on a vehicle are built with about, which finds the profile first
 * and passes on the remaining fields of the request. save_reminder and on_recall add a shared
 * routine on top, so that several entries differ only in a star action or in the change to make.
 * Changes are written into the profile's own data or handed to the care functions.
 */
import type { RecallItem, ReminderSettings } from '../../src/vehicle_care/actions.ts';
import type { VehicleStarAction } from '../../src/vehicles/actions.ts';
import { refuse, type Replies, success } from '../contract.ts';
import { complete, recalls_of, schedule_item, schedule_of, tasks_at, undo_completion } from '../garage/care.ts';
import { profile_of } from '../garage/garage.ts';
import { miles_today } from '../garage/mileage.ts';
import { earn_for } from '../garage/stars.ts';
import type { CarProfile } from '../samples/cars.ts';
import type { Member } from '../samples/members.ts';
import { earn } from './rewards.ts';
import { vehicle_gone } from './vehicles.ts';
import { page_of } from '../page-of.ts';

interface OfVehicle {
  vehicle_profile_id: string;
}

/** A handler for requests about one vehicle of the member. */
function about<Rest extends object, Reply>(reply_to: (profile: CarProfile, rest: Rest, member: Member) => Reply) {
  // The profile id is taken out of the request here, so reply_to sees only the other fields. That
  // matters to save_reminder, which copies what is left into the reminders.
  return ({ vehicle_profile_id, ...rest }: OfVehicle & Rest, { member }: { member: Member }) => {
    const profile = profile_of(member, vehicle_profile_id);
    // With an unknown id reply_to isn't called, so handlers can rely on a profile. The cast is
    // there because TypeScript can't prove that the remaining fields are exactly Rest.
    return profile ? reply_to(profile, rest as unknown as Rest, member) : vehicle_gone();
  };
}

type Settings = Partial<ReminderSettings> & { license?: string };

/** Saves the settings in the request. The first alert may earn stars. */
function save_reminder(action?: VehicleStarAction) {
  // The license is split off because it belongs to the profile and not to its reminders.
  return about((profile, { license, ...settings }: Settings, member) => {
    Object.assign(profile.reminders, settings);
    // Only an absent license leaves the old one alone. An empty string clears it.
    if (license !== undefined) profile.license = license;
    // Looks at the settings in this request, not at those stored earlier. A request with just
    // oil_change_reminder_setting: 'none' is saved but takes the branch with 0 stars.
    const is_on = Object.entries(settings).some(([name, value]) => name.endsWith('_setting') && value !== 'none');
    const stars = action && is_on ? earn_for(member, profile, action) : earn(member, 0);
    return success(stars, 'Your reminder is saved.');
  });
}

/**
 * Finds one recall by its number or by the id it got when it was resolved, then lets change alter
 * it in place. An open recall may have an empty resolved_id, so that is tested first. Otherwise an
 * empty id in the request would match it.
 */
const on_recall = (change: (recall: RecallItem, send: Partial<RecallItem>) => void) =>
  about((profile, send: Partial<RecallItem>) => {
    const recall = recalls_of(profile).find(
      ({ recall_number, resolved_id }) =>
        recall_number === send.recall_number || (resolved_id && resolved_id === send.resolved_id),
    );
    if (!recall) return refuse('Sorry! We don’t find this recall any more.');
    change(recall, send);
    return success({}, 'The recall is updated.');
  });

export const vehicle_care = {
  get_vehicle_recall_alert_status: about(({ reminders: { recall_alert_reminder_setting } }) =>
    success({ recall_alert_reminder_setting }),
  ),
  get_vehicle_maintenance_alert_status: about(({ reminders: { maintenance_schedule_reminder_setting } }) =>
    success({ maintenance_schedule_reminder_setting }),
  ),

  get_maintenance_schedule_data_by_carmd_api: about((profile, { maintenance_schedule_type, ...paging }) => {
    // Falls back on the stored mileage when there is no estimate for today.
    const today = miles_today(profile) || profile.mileage;
    const upcoming = maintenance_schedule_type === 'upcoming';
    // The comparison with today runs first, and its result is then compared with the wanted kind.
    // At 42,000 miles a service due at 45,000 is upcoming, while one due at exactly 42,000 falls
    // in the other list.
    const rows = schedule_of(profile).filter(({ due_mileage }) => Number(due_mileage) > today === upcoming);
    return success({
      ...page_of(rows, paging, 'maintenance_schedule_list_data', 'is_more_data'),
      show_refetch_button: !!profile.vin && !rows.length,
    });
  }),
  fetch_vehicle_maintenance_list_by_carmd_api: about(() => success({}, 'The maintenance schedule is up to date.')),
  save_maintenance_schedule_completed_new: about((profile, { due_mileage, date_completed }) => {
    complete(profile, Number(due_mileage), date_completed);
    return success({}, 'The service is marked as completed.');
  }),
  undo_maintenance_schedule_completed_new: about((profile, { completed_id }) =>
    undo_completion(profile, Number(completed_id))
      ? success({}, 'The service is open again.')
      : refuse('Sorry! This service isn’t marked as completed.'),
  ),
  get_single_maintenance_schedule_details_new: about((profile, { miles }) => {
    const due = Number(miles);
    // Without a VIN there are no tasks, and the reply then holds an empty string in place of the
    // details.
    const tasks = profile.vin ? tasks_at(due) : [];
    return success({
      single_maintenance_schedule_details: tasks.length
        ? { ...schedule_item(profile, due), maintenance_schedule_description_data_list: tasks }
        : '',
    });
  }),
  get_maintenance_schedule_data: about(() => success({ maintenance_schedule_options: '' })),

  get_recalls_data_by_carmd_api: about((profile, { recall_type }) =>
    success({
      recall_list_data: recalls_of(profile).filter(({ is_resolved }) => !!is_resolved === (recall_type === '1')),
    }),
  ),
  save_recall_resolve_new: on_recall((recall, { date_resolved = '' }) =>
    Object.assign(recall, { is_resolved: true, date_resolved, resolved_id: recall.resolved_id || `r${Date.now()}` }),
  ),
  undo_recall_resolve_new: on_recall((recall) =>
    Object.assign(recall, { is_resolved: false, date_resolved: '', resolved_id: '' }),
  ),
  get_single_recall_details_new: about((profile, send) => {
    const recall = recalls_of(profile).find(({ recall_number }) => recall_number === send.recall_number);
    // Opening the details marks the recall as read, before the reply is built from the same
    // object.
    if (recall) recall.is_unread_recall = false;
    return success({ single_recall_details: recall ?? '' });
  }),

  save_oil_change_reminder: save_reminder('set_oil_change_reminder'),
  save_tire_rotation_reminder: save_reminder(),
  save_registration_reminder: save_reminder(),
  save_emission_reminder: save_reminder(),
  save_recall_alert_reminder_new: save_reminder('turn_on_recall_alert_reminder'),
  save_maintenance_schedule_reminder_new: save_reminder('turn_on_oem_maintenance_reminder'),
} satisfies Replies;
