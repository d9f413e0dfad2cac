/*
 * Names the cache entries for recalls and maintenance intervals, and keeps a vehicle's lists and
 * details in step after a mark is set or removed. Pages and `DoneMarks` have to build names
 * through these functions, or a change would miss the entry on screen. An interval stays in its
 * list and is patched there, whereas a recall moves between the two lists. The last two functions
 * turn a record into the three states that the done buttons understand.
 */
import { cached_rows, cached_value, list_of, ListOf } from '../core/cache/cache';
import { in_garage } from '../vehicles/shared/garage';
import type { MaintenanceScheduleDetails, MaintenanceScheduleItem, RecallItem } from './actions';
import type { RecallType, ScheduleType } from './shown-segments';

declare module '../core/pages/pages' {
  interface HandOver {
    recall?: RecallItem;
  }
}

/** The cached recalls and maintenance schedules. A change updates the lists and the details. */

export function interval_list(vehicle_profile_id: string, segment: ScheduleType): ListOf<MaintenanceScheduleItem> {
  return list_of(in_garage(`maintenance/${vehicle_profile_id}/${segment}`));
}

/**
 * Shares its prefix with the lists: vehicle 7 has `maintenance/7/upcoming` for a list and
 * `maintenance/7/45000` for details. They stay apart because a mileage is never a segment's name.
 */
export const interval_name = (vehicle_profile_id: string, miles: string) =>
  in_garage(`maintenance/${vehicle_profile_id}/${miles}`);

/**
 * Hands `list_of` the recall number of a row, the same field by which `change_recall` recognises a
 * recall.
 */
export function recall_list(vehicle_profile_id: string, segment: RecallType): ListOf<RecallItem> {
  return list_of(in_garage(`recalls/${vehicle_profile_id}/${segment}`), (row) => row.recall_number);
}

export const recall_name = (vehicle_profile_id: string, number: string) =>
  in_garage(`recall/${vehicle_profile_id}/${number}`);

/**
 * Patches both lists, since the caller doesn't say which one holds the interval. Rows match on the
 * exact mileage string, and fields missing from `mark` keep their value: marking passes just the
 * day, so an existing `completed_id` survives.
 */
export function change_interval(
  vehicle_profile_id: string,
  miles: string,
  mark: Partial<Pick<MaintenanceScheduleItem, 'completed_id' | 'date_completed'>>,
): void {
  for (const segment of ['upcoming', 'previous'] as const) {
    cached_rows(interval_list(vehicle_profile_id, segment)).change((rows) =>
      rows.map((row) => (row.due_mileage === miles ? { ...row, ...mark } : row)),
    );
  }
  const details = cached_value<MaintenanceScheduleDetails>(interval_name(vehicle_profile_id, miles));
  details.change((interval) => ({ ...interval, ...mark }));
}

/** Moves the recall to the other list if it was resolved or opened again. */
export function change_recall(vehicle_profile_id: string, recall: RecallItem, mark: Partial<RecallItem>): void {
  const changed = { ...recall, ...mark };
  const is_other = ({ recall_number }: RecallItem) => recall_number !== recall.recall_number;
  for (const segment of ['0', '1'] as const) {
    // For a recall just resolved, this is false for '0', which drops it, and true for '1', which
    // takes it in.
    const belongs = !!changed.is_resolved === (segment === '1');
    cached_rows(recall_list(vehicle_profile_id, segment)).change((rows) => {
      if (!belongs) return rows.filter(is_other);
      // Goes on top if the list lacks it and otherwise replaces its row in place, so changing the
      // day of a mark neither duplicates nor moves the recall.
      return rows.every(is_other) ? [changed, ...rows] : rows.map((row) => (is_other(row) ? row : changed));
    });
  }
  cached_value<RecallItem>(recall_name(vehicle_profile_id, recall.recall_number)).change((cached) => ({
    ...cached,
    ...mark,
  }));
}

/** null: just marked. It can be undone once a reload brings the mark's id. */
type Done = boolean | null;

export function is_completed({ completed_id, date_completed }: Omit<MaintenanceScheduleItem, 'id'>): Done {
  return completed_id ? true : date_completed ? null : false;
}

export function is_resolved({ is_resolved, resolved_id }: RecallItem): Done {
  // A resolved recall with id "12" gives true. With an empty id, `!!resolved_id` is false and `||
  // null` turns that into null, which hides both buttons.
  return is_resolved ? !!resolved_id || null : false;
}
