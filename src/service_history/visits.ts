import { amount } from '../core/text/format';
import { CachedRows, list_of, ListOf } from '../core/cache/cache';
import { lists } from '../core/cache/session-cache';
import { in_garage } from '../vehicles/shared/garage';
import type { HistoryMode, ServiceHistoryItem, ServiceTag } from './actions';

declare module '../core/pages/pages' {
  interface HandOver {
    visit?: ServiceHistoryItem;
  }
}

/** Reads the fields of a visit: repair orders and manual entries have the same things in different fields. */

type Visit = ServiceHistoryItem;

export const is_manual_entry = ({ is_manual }: Visit) => is_manual === '1';

export const total_of = (visit: Visit) => visit.price_total || visit.fTransactionTotal;

export const day_of = (visit: Visit) => visit.service_date || visit.dtTransactionDate;

/** Empty when none was entered. */
export function odometer_of(visit: Visit): string {
  const reading = is_manual_entry(visit) ? visit.mileage : visit.nOdometer;
  return amount(reading) > 0 ? reading : '';
}

export function tags_of({ already_added_tag_data: tags }: Visit): ServiceTag[] {
  return Array.isArray(tags) ? tags : [];
}

export const tag_names = (visit: Visit) =>
  tags_of(visit)
    .map(({ tag_name }) => tag_name)
    .join(', ');

/** Reads the query parameter. Any unknown word means "all". */
export function history_mode(word: string | undefined): HistoryMode {
  return word === 'on_file' || word === 'manual' ? word : 'all';
}

const histories = in_garage('history_of_');

/** Names a visit: by the id of a manual entry, or by the number of a repair order. */
export interface VisitKey {
  manual_service_id: string;
  ronumber: string;
}

/** A manual entry and a repair order may have the same number. A visit without a number has no id. */
function visit_id({ manual_service_id, ronumber }: VisitKey): string {
  return manual_service_id ? `entry ${manual_service_id}` : ronumber && `order ${ronumber}`;
}

function row_id(visit: Visit): string {
  const { manual_service_id, RONumber: ronumber } = visit;
  return visit_id(is_manual_entry(visit) ? { manual_service_id, ronumber: '' } : { manual_service_id: '', ronumber });
}

/** Without a filter there is nothing to load yet. */
export function history_list(vehicle_filter: string, mode: HistoryMode): ListOf<Visit> {
  return list_of(vehicle_filter && `${histories}${mode}_${vehicle_filter}`, row_id);
}

/** All cached lists of visits. A visit can be in several. */
function cached_histories(): CachedRows<Visit>[] {
  return [...lists].flatMap(([name, cached]) => (name.startsWith(histories) ? [cached as CachedRows<Visit>] : []));
}

export function remove_from_histories(visit: Visit): void {
  for (const list of cached_histories()) list.remove(visit);
}

export function change_in_histories(key: VisitKey, changes: Partial<Visit>): void {
  for (const list of cached_histories()) list.change_row(visit_id(key), (row) => ({ ...row, ...changes }));
}
