import type { RewardEarnResult } from '../../src/core/server/records.ts';
import type { VehicleProfile, VehicleStarAction } from '../../src/vehicles/actions.ts';
import type { CarProfile } from '../samples/cars.ts';
import { earn } from '../replies/rewards.ts';
import type { Member } from '../samples/members.ts';

const stars = 5;
const actions: VehicleStarAction[] = [
  'upload_vehicle_profile_photo',
  'connect_vhcl_prfl_to_srvc_history_records',
  'miles_driven_daily_estimate_of_miles',
  'turn_on_recall_alert_reminder',
  'turn_on_oem_maintenance_reminder',
  'set_oil_change_reminder',
];

export function star_offers({ starred }: CarProfile): Partial<VehicleProfile> {
  return Object.fromEntries(
    actions.flatMap((action) => [
      [`${action}_earn_star_status`, starred.includes(action) ? '0' : '1'],
      [`${action}_earn_star_val`, stars],
    ]),
  ) as Partial<VehicleProfile>;
}

/** Each action earns stars once per vehicle. */
export function earn_for(member: Member, profile: CarProfile, action: VehicleStarAction): RewardEarnResult {
  if (profile.starred.includes(action)) return earn(member, 0);
  profile.starred.push(action);
  return earn(member, stars);
}
