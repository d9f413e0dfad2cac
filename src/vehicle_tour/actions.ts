import type { RewardEarnResult, TourPause, TourRecord } from '../core/server/records';
import type { NotConnectedVehicle } from '../vehicles/actions';

/** How far the member has come in setting up a vehicle. */
export interface VehicleTour extends TourRecord {
  /** For the step that connects the vehicle. */
  customer_notconnceted_vehicle_list?: NotConnectedVehicle[] | '';
}

declare module '../core/server/actions' {
  interface Actions {
    /** With a step's name the member moves on to it, or to whichever the server answers with. */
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
