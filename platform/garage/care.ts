import type { MaintenanceScheduleItem, RecallItem } from '../../src/vehicle_care/actions.ts';
import { in_days, iso } from '../dates.ts';
import { last_interval, plan, sample_recalls } from '../samples/car-care.ts';
import type { CarProfile } from '../samples/cars.ts';
import { state_of } from '../world.ts';
import { miles } from './mileage.ts';

export const recalls_of = state_of<CarProfile, RecallItem[]>(({ vin, model }) => (vin ? sample_recalls(model) : []));

/** The services that the member has marked as done: their day, by the mileage at which they were due. */
const completions_of = state_of<CarProfile, Map<number, string>>(({ model }) => {
  const done = model === 'Outback' ? [60_000, 66_000] : [];
  return new Map(done.map((due) => [due, iso(in_days(-15))]));
});

const interval = 6_000;

/** The maker's plan. A vehicle without a VIN has none. */
export function schedule_of(profile: CarProfile): MaintenanceScheduleItem[] {
  if (!profile.vin) return [];
  return Array.from({ length: last_interval / interval }, (_due, at) => schedule_item(profile, (at + 1) * interval));
}

export function schedule_item(profile: CarProfile, due: number): MaintenanceScheduleItem {
  const date_completed = completions_of(profile).get(due) ?? '';
  return {
    id: `${profile.id}-${due}`,
    due_mileage: String(due),
    due_mileage_display: `${miles(due)} Miles`,
    completed_id: date_completed && String(due),
    date_completed,
  };
}

export function complete(profile: CarProfile, due: number, day: string): void {
  completions_of(profile).set(due, day);
}

export function undo_completion(profile: CarProfile, due: number): boolean {
  return completions_of(profile).delete(due);
}

export function tasks_at(due: number) {
  return plan
    .filter(([every]) => due % every === 0)
    .map(([, [description, parts]]) => ({
      description,
      saved_parts_data_array: parts ? parts.map((desc) => ({ desc })) : ('' as const),
    }));
}
