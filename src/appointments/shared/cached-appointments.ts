/*
 * Keeps the cached upcoming list and the cached details of an appointment in line after an answer.
 * One function invalidates both entries, and the other writes a known change into them. Neither
 * touches the history list.
 */
import { invalidate_all, cached_rows, cached_value, list_of, WithoutReply } from '../../core/cache/cache';
import type { AppointmentIds, AppointmentItem } from '../actions';

/**
 * Merges a field into an interface of the pages module, so the type of an appointment can stay on
 * this side.
 */
declare module '../../core/pages/pages' {
  interface HandOver {
    appointment?: AppointmentItem;
  }
}

export const appointment_lists = {
  upcoming: list_of<AppointmentItem>('upcoming_appt_list_data'),
  history: list_of<AppointmentItem>('history_appt_list_data'),
};

const ids = ['appt_id', 'schedule_id', 'appt_request_id'] as const;

/**
 * The cache key of the details. An `appt_id` of 12 without a schedule gives
 * "appt_id12-schedule_id_appt_details"; `appt_request_id` plays no part.
 */
export function appointment_record({ appt_id, schedule_id }: AppointmentIds): string {
  return `appt_id${appt_id || ''}-schedule_id${schedule_id || ''}_appt_details`;
}

/** Returns false if a reload on screen got no reply. */
export function invalidate_appointment(of: AppointmentIds, without_reply: WithoutReply): Promise<boolean> {
  const changed = [cached_rows(appointment_lists.upcoming), cached_value(appointment_record(of))];
  return invalidate_all(changed, without_reply);
}

/** Updates the appointment on every page that shows it. */
export function change_appointment(of: AppointmentIds, change: Partial<AppointmentItem>): void {
  // All three ids must agree, with a missing one equal to an empty one. `appt_id` 5 alone doesn't
  // match a row that also has `schedule_id` 9.
  const is_same = (row: AppointmentIds) => ids.every((name) => (row[name] || '') === (of[name] || ''));
  cached_rows(appointment_lists.upcoming).change((rows) =>
    rows.map((row) => (is_same(row) ? { ...row, ...change } : row)),
  );
  cached_value<AppointmentItem>(appointment_record(of)).change((shown) => ({ ...shown, ...change }));
}
