import type { Numeric, RewardEarnResult } from '../core/records';
import type { NotConnectedVehicle } from '../vehicles/actions';

/** How far the member has come in setting up a vehicle. */
export interface VehicleTour {
  /** Empty when no step is left. */
  next_step_name: string;
  /** In per cent. */
  process_bar_percent: Numeric;
  /** For the step that connects the vehicle. */
  customer_notconnceted_vehicle_list?: NotConnectedVehicle[] | '';
}

declare module '../core/actions' {
  interface Actions {
    /** With a step's name the member moves on to it, or to whichever the server answers with. */
    get_vehicle_profile_process_tour_data: {
      send: { vehicle_profile_id: string; next_step: string };
      reply: { vehicle_profile_tour_data: VehicleTour | '' };
    };
    save_hide_vehicle_profile_tour_time: {
      send: { vehicle_profile_id: string; type: 'hide_some_days' | 'remind_next_time' };
      reply: unknown;
    };
    save_vehicle_profile_mileage: {
      send: { vehicle_profile_id: string; mileage: string; daily_miles: string };
      reply: RewardEarnResult;
    };
  }
}
