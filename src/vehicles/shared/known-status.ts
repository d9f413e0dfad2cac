import type { VehicleServiceStatus, VehicleStatus } from '../actions';

/** What is known of a vehicle's visits. It may come without a word on them. */
export function known_status(status: Partial<VehicleServiceStatus> | undefined): Partial<VehicleServiceStatus> {
  return status ?? {};
}

/** A record on file with its new status, as it is shown until it has been loaded anew. */
export function with_status<Vehicle extends { vehicle_service_status_data?: VehicleServiceStatus }>(
  vehicle: Vehicle,
  vehicle_status: VehicleStatus,
): Vehicle {
  const { vehicle_service_status_data: known } = vehicle;
  return known ? { ...vehicle, vehicle_service_status_data: { ...known, vehicle_status } } : vehicle;
}
