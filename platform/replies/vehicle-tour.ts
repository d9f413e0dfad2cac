/*
 * Guides a member through completing a vehicle profile. Whether a step is done is worked out from
 * the profile and its history on each request, and only the position and the hidden flag are
 * stored. The tour handler finds the next open step from that position. The mileage handler fills
 * in the data that one of the steps looks for.
 */
import { refuse, type Replies, success } from '../contract.ts';
import { iso, in_days } from '../dates.ts';
import { profile_of, vehicle_of_profile } from '../garage/garage.ts';
import { read_miles } from '../garage/mileage.ts';
import { history_of } from '../garage/service-entries.ts';
import { earn_for } from '../garage/stars.ts';
import type { CarProfile } from '../samples/cars.ts';
import type { Member } from '../samples/members.ts';
import { not_connected_records, vehicle_gone } from './vehicles.ts';

/** The steps in their order. The tour skips those that the member has already done elsewhere. */
const steps: [name: string, done: (profile: CarProfile, member: Member) => unknown][] = [
  ['save_vehicle_profile_image', ({ photo }) => photo],
  ['connect_vprofile_to_vehicle_on_file', ({ vehicle_id }) => vehicle_id],
  ['save_mileage', ({ daily_miles }) => daily_miles],
  ['recall_alert_reminder', ({ reminders }) => reminders.recall_alert_reminder_setting],
  ['oil_change_reminder', ({ reminders }) => reminders.oil_change_reminder_setting],
  ['tire_rotation_reminder', ({ reminders }) => reminders.tire_rotation_reminder_setting],
  ['maintenance_schedule_reminder', ({ reminders }) => reminders.maintenance_schedule_reminder_setting],
  ['registration_reminder', ({ reminders }) => reminders.registration_reminder_setting],
  ['emission_reminder', ({ reminders }) => reminders.emission_reminder_setting],
  [
    'save_vehicle_profile_manual_history',
    (profile, member) =>
      history_of(member, vehicle_of_profile(member, profile)).some((entry) => entry.is_manual === '1'),
  ],
];
/**
 * Any position outside the list gives an empty name. That covers both -1 from findIndex and
 * steps.length, which is stored when the tour is finished.
 */
const name_of = (at: number) => (steps[at] ? `${steps[at][0]}_tour_step` : '');

export const vehicle_tour = {
  get_vehicle_profile_process_tour_data({ vehicle_profile_id, next_step }, { member }) {
    const profile = profile_of(member, vehicle_profile_id);
    if (!profile) return vehicle_gone();
    const wanted = steps.findIndex((_step, at) => name_of(at) === next_step);
    // An empty next_step isn't an error but means to resume at the stored position.
    if (next_step && wanted < 0) return refuse('Sorry! There is no such step.');
    const from = next_step ? wanted : profile.tour_step;
    // Steps before the starting point aren't looked at again, even when they are undone. A
    // reminder step counts as done with any non-empty setting, including 'none'.
    const open = steps.findIndex(([, done], at) => at >= from && !done(profile, member));
    // Only a request that names a step moves the stored position. With no open step left it
    // becomes 10, the length of the list, so later requests find nothing open.
    if (next_step) profile.tour_step = open < 0 ? steps.length : open;
    // Naming a step shows the tour even if it is hidden, without clearing the flag.
    const hidden = profile.tour_hidden && !next_step;
    // The percentage is the position of the open step in the list: the fourth step, at 3 of 10,
    // gives 30, and no open step gives 100.
    return success({
      vehicle_profile_tour_data: {
        next_step_name: hidden ? '' : name_of(open),
        process_bar_percent: Math.round((100 * (open < 0 ? steps.length : open)) / steps.length),
        customer_notconnceted_vehicle_list: not_connected_records(member),
      },
    });
  },

  save_hide_vehicle_profile_tour_time({ vehicle_profile_id, type }, { member }) {
    const profile = profile_of(member, vehicle_profile_id);
    if (!profile) return vehicle_gone();
    // Any other type shows the tour again.
    profile.tour_hidden = type === 'hide_some_days';
    return success({});
  },

  save_vehicle_profile_mileage({ vehicle_profile_id, mileage, daily_miles }, { member }) {
    const profile = profile_of(member, vehicle_profile_id);
    if (!profile) return vehicle_gone();
    // Without a mileage the old reading keeps its day. A new reading is dated today, so the two
    // stay a pair.
    if (mileage) Object.assign(profile, { mileage: read_miles(mileage), mileage_day: iso(in_days(0)) });
    profile.daily_miles = read_miles(daily_miles);
    return success(earn_for(member, profile, 'miles_driven_daily_estimate_of_miles'), 'Your mileage is saved.');
  },
} satisfies Replies;
