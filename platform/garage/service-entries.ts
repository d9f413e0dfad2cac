import { type ServiceEntry, sample_entries } from '../samples/service-entries.ts';
import type { Member } from '../samples/members.ts';
import { state_of } from '../world.ts';
import type { Vehicle } from './garage.ts';

const entries_of = state_of<Member, { all: ServiceEntry[] }>((member) => ({
  all: member.customer ? sample_entries() : [],
}));

/** The entries of a vehicle in both forms, the latest first. */
export function history_of(member: Member, { profile, record }: Vehicle): ServiceEntry[] {
  return entries_of(member)
    .all.filter(
      ({ vehicle_id, vehicle_profile_id }) =>
        (vehicle_id && vehicle_id === record?.id) || (vehicle_profile_id && vehicle_profile_id === profile?.id),
    )
    .sort((one, other) => other.day.getTime() - one.day.getTime());
}

export function entry_by(member: Member, name: 'manual_service_id' | 'RONumber' | 'vehicle_checkout_id', id: string) {
  return id ? entries_of(member).all.find((entry) => entry[name] === id) : undefined;
}

export function add_entry(member: Member, entry: ServiceEntry): void {
  entries_of(member).all.push(entry);
}

/** Returns whether it has removed any. */
export function remove_manual_entries(member: Member, which: (entry: ServiceEntry) => boolean): boolean {
  const entries = entries_of(member);
  const remaining = entries.all.filter((entry) => entry.is_manual !== '1' || !which(entry));
  const removed = remaining.length < entries.all.length;
  entries.all = remaining;
  return removed;
}

/** The rebate that the member can unlock with a short survey. */
export function locked_rebate(member: Member, vehicle: Vehicle): number {
  return history_of(member, vehicle).reduce((sum, entry) => sum + Number(entry.available_unlock_rebate_balance), 0);
}
