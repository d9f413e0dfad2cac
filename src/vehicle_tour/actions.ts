import type { RewardEarnResult, TourPause, TourRecord } from '../core/server/records';
import type { NotConnectedVehicle } from '../vehicles/actions';

/** The member's progress in setting up a vehicle. */
export interface VehicleTour extends TourRecord {
  /** For the step that connects the vehicle. */
  customer_notconnceted_vehicle_list?: NotConnectedVehicle[] | '';
}

declare module '../core/server/actions' {
  interface Actions {
    /** `next_step` requests a step. The reply names the step to open, which may be another one. */
    get_vehicle_profile_process_tour_data: {
      send: { vehicle_profile_id: string; next_step: string };
      reply: { vehicle_profile_tour_data: VehicleTour | '' };
    };
    save_hide_vehicle_profile_tour_time: {
      send: { vehicle_profile_id: string; type: TourPause };
      reply: unknown;
    };
    save_vehicle_profile_mileage: {
      send: { vehicle_profile_id: string; mileage: string; daily_miles: string };
      reply: RewardEarnResult;
    };
  }
}
