import type { VehicleServiceStatus, VehicleStatus } from '../actions';

/** The server may leave out the status. */
export function status_or_empty(status: Partial<VehicleServiceStatus> | undefined): Partial<VehicleServiceStatus> {
  return status ?? {};
}

/** The vehicle with its new status, to show until it reloads. */
export function with_status<Vehicle extends { vehicle_service_status_data?: VehicleServiceStatus }>(
  vehicle: Vehicle,
  vehicle_status: VehicleStatus,
): Vehicle {
  const { vehicle_service_status_data: status } = vehicle;
  return status ? { ...vehicle, vehicle_service_status_data: { ...status, vehicle_status } } : vehicle;
}
