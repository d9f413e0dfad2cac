import { type CarOnFile, type CarProfile, sample_cars_on_file, sample_profiles } from '../samples/cars.ts';
import type { Member } from '../samples/members.ts';
import { state_of } from '../world.ts';

/** A member's vehicles in both forms. Every list and record that the app sees is a view of them. */
export interface Garage {
  profiles: CarProfile[];
  on_file: CarOnFile[];
}

export const garage_of = state_of<Member, Garage>((member) =>
  member.customer ? { profiles: sample_profiles(), on_file: sample_cars_on_file() } : { profiles: [], on_file: [] },
);

export function profile_of(member: Member, id: string): CarProfile | undefined {
  return garage_of(member).profiles.find((profile) => profile.id === id);
}

/** The vehicle of a filter: one of its two forms, or both if they are connected. */
export interface Vehicle {
  profile?: CarProfile | undefined;
  record?: CarOnFile | undefined;
}

export function vehicle_of_profile(member: Member, profile: CarProfile): Vehicle {
  return { profile, record: garage_of(member).on_file.find(({ id }) => id === profile.vehicle_id) };
}

export function vehicle_on_file(member: Member, record: CarOnFile): Vehicle {
  return { record, profile: garage_of(member).profiles.find(({ vehicle_id }) => vehicle_id === record.id) };
}

export function filter_of({ profile, record }: Vehicle): string {
  return record ? `${record.vin}:${record.id}` : `profile-${profile!.id}`;
}

/** Finds a connected vehicle by the filter of its profile too. */
export function vehicle_by_filter(member: Member, filter: string): Vehicle | undefined {
  const { profiles, on_file } = garage_of(member);
  const profile = profiles.find(({ id }) => filter === `profile-${id}`);
  if (profile) return vehicle_of_profile(member, profile);
  const record = on_file.find((record) => filter === filter_of({ record }));
  return record && vehicle_on_file(member, record);
}

/** Connected forms have the same status. A vehicle that isn't active gets no reminders. */
export function set_status({ profile, record }: Vehicle, status: CarProfile['status']): void {
  if (record) record.status = status;
  if (!profile) return;
  profile.status = status;
  if (status === 'active') return;
  for (const [name, value] of Object.entries(profile.reminders)) {
    if (name.endsWith('_setting') && value) Object.assign(profile.reminders, { [name]: 'none' });
  }
}

export function ymm({ year, make, model }: Pick<CarProfile, 'year' | 'make' | 'model'>): string {
  return `${year} ${make} ${model}`;
}
