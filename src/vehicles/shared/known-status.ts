import type { VehicleServiceStatus } from '../actions';

/** What is known of a vehicle's visits. It may come without a word on them. */
export function known_status(status: Partial<VehicleServiceStatus> | undefined): Partial<VehicleServiceStatus> {
  return status ?? {};
}
