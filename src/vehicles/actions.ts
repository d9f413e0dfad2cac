import type {
  CarChoice,
  Flag,
  RewardEarnResult,
  StarsFor,
  TrimLevel,
  Truth,
  VehicleApiDetails,
} from '../core/server/records';
import type { ReminderSettings } from '../vehicle_care/actions';

/**
 * A vehicle has two forms: the member's profile (`vehicle_profile_id`), and the shop's record on file (`vehicle_id`).
 * They can be connected. A vehicle filter names either; only the server knows how to read it.
 */

export type VehicleStatus = 'active' | 'inactive' | 'sold';

export interface VehicleServiceStatus {
  is_vehicle_last_serviced: Truth;
  is_vehicle_inactive: Truth;
  vehicle_service_status_text: string;
  is_upcoming_appt: Truth;
  upcoming_appt_text: string;
  /** The record on file that has this status. */
  ostres_vehicle_id: string;
  vehicle_status: VehicleStatus | '';
}

/** One row of the vehicle lists: a profile, or a record on file. */
export interface VehicleListItem {
  /** The vehicle filter. */
  vehicle_value: string;
  vehicle_display: string;
  vehicle_type: 'subs' | 'cust';
  /** Empty for a record on file. */
  vehicle_profile_id: string;
  vehicle_id: string;
  make_logo_img: string;
  trim: string;
  vin: string;
  license: string;
  est_miles_display: string;
  fleet_number: string;
  is_vehicle_inactive: Truth;
  vehicle_inactive_status_text: string;
  /** For a profile: it is connected to a record on file. */
  is_connected_to_vehicle: Flag;
  /** For a record on file: it is connected to a profile. */
  is_connected_to_vehicle_profile: Flag;
  vehicle_service_status_data?: VehicleServiceStatus;
}

export type VehicleStarAction =
  | 'upload_vehicle_profile_photo'
  | 'connect_vhcl_prfl_to_srvc_history_records'
  | 'miles_driven_daily_estimate_of_miles'
  | 'turn_on_recall_alert_reminder'
  | 'turn_on_oem_maintenance_reminder'
  | 'set_oil_change_reminder';

export interface VehicleProfile extends ReminderSettings, StarsFor<VehicleStarAction> {
  vehicle_profile_id: string;
  vehicle_year: string;
  vehicle_make: string;
  vehicle_model: string;
  /** Year, make and model. */
  ymm: string;
  vehicle_engine: string;
  vehicle_vin: string;
  license: string;
  fleet_number: string;
  car_id: string;
  make_logo_img: string;
  vehicle_profile_img: string;
  vehicle_profile_image_type: '' | 'stock' | 'uploaded';
  vehicle_status: VehicleStatus;
  tvx_vehicle_status: VehicleStatus | '';
  vehicle_service_status_data?: VehicleServiceStatus;

  is_connected_to_vehicle: Flag;
  connected_vehicle_data: { ostres_ymm: string; last_odometer: string } | null;
  /** The connected record on file. */
  vehicle_id: string;
  dtTransactionDate: string;
  return_vehicle_filter: string;
  available_unlock_rebate_balance: string;

  /** Today's odometer, estimated from the member's daily miles; empty without them. */
  est_miles: string;
  daily_miles: string;
  mileage: string;
  mileage_updated_date: string;

  is_show_oil_change_notice: Truth;
  is_show_tire_rotation_notice: Truth;
  is_show_registration_renewal_notice: Truth;
  is_show_emission_reminder_notice: Truth;
  is_unread_recalls: Truth;
}

/** What a vehicle filter names: a record on file, its connected profile, or a profile alone. */
export interface OstreVehicle {
  ymm: string;
  strEngine: string;
  strVehicleVIN: string;
  strVehicleLicense: string;
  last_odometer: string;
  /** Empty for a profile alone. */
  vehicle_id: string;
  /** Empty for a record on file alone. */
  vehicle_profile_id: string;
  vehicle_type: 'subs' | 'cust';
  is_connected_to_vehicle_profile: Flag;
  available_unlock_rebate_balance: string;
  /** The filter to use for this vehicle from now on. */
  return_vehicle_filter: string;
  /** The record in the first step of adding a vehicle. */
  ostre_vehicle_value: string;
  ostres_vehicle_year: string;
  ostres_vehicle_make: string;
  ostres_vehicle_model: string;
  vehicle_profile_year: string;
  vehicle_profile_make: string;
  vehicle_profile_model: string;
  /** The services to choose from in a manual entry. */
  autoservices: { service_name: string }[];
  vehicle_service_status_data?: VehicleServiceStatus;
}

/** A record on file without a profile. */
export interface NotConnectedVehicle {
  /** VIN and id, joined by a colon. The VIN may be empty. */
  ostre_vehicle: string;
  ymm: string;
  id: string;
  lVehicleExtID: string;
}

/** A profile without a record on file. */
interface NotConnectedProfile {
  ymm: string;
  id: string;
}

interface OfVehicle {
  vehicle_profile_id: string;
}
interface MakeList {
  kind: 'open';
  send: { year_data: { vehicle_year: string } };
  reply: { vehicle_make_list_data: CarChoice[] };
}
interface ModelList {
  kind: 'open';
  send: { vehicle_make_data: { vehicle_make: string; vehicle_year: string; from?: 'vehicle_pages' } };
  reply: { vehicle_model_list_data: CarChoice[] };
}
interface VehicleList {
  kind: 'own_ids';
  send: { data: { subscriber_id: string } };
  reply: { vehicle_list_data: VehicleListItem[] };
}

declare module '../core/server/actions' {
  interface Actions {
    get_active_vehicle_list_new: VehicleList;
    get_not_active_vehicle_list: VehicleList;
    get_not_connected_vehicle_list: VehicleList;
    get_subs_added_vehicle_list: VehicleList;
    get_subsciber_vehicle_list: VehicleList;

    /** If there is no record to send, the server sends one of the texts. */
    get_subs_single_vehicle_details: {
      send: OfVehicle;
      reply: { vehicle_details: VehicleProfile | '' | 'vehicle_not_found' | 'need_to_refresh' };
    };
    get_vehicle_details: { send: { vehicle_filter: string }; reply: { vehicle_details: OstreVehicle } };
    update_vehicle_profile_new: {
      send: OfVehicle & Pick<VehicleProfile, 'license' | 'vehicle_vin' | 'car_id' | 'fleet_number'>;
      reply: unknown;
    };
    save_vehicle_status: {
      send: { vehicle_id: string; vehicle_status: VehicleStatus; vehicle_profile_id?: string };
      reply: unknown;
    };
    delete_vehicle_profile: { send: OfVehicle; reply: unknown };

    get_customer_notconnected_vehicle_list: {
      send: object;
      reply: { customer_notconnceted_vehicle_list: NotConnectedVehicle[] | '' };
    };
    get_subs_notconnected_vehicle_profile_list: {
      send: object;
      reply: { subs_notconnected_vehicle_profile_list: NotConnectedProfile[] | '' };
    };
    connect_vehicleprofile: { send: OfVehicle & { vehicle_id: string }; reply: RewardEarnResult };
    disconnect_vehicle_profile: { send: OfVehicle; reply: unknown };

    /** The picture is a JPEG data URL. */
    upload_vehicle_profile_image_webview: {
      send: OfVehicle & { vehicle_profile_img: string; vehicle_profile_image_type: 'stock' | 'uploaded' };
      reply: RewardEarnResult;
    };
    use_stock_photo_for_vehicle_by_carmd_api: {
      send: OfVehicle & { vehicle_vin: string };
      reply: { vehicle_stock_photo_url: string };
    };
    remove_vehicle_profile_photo: { send: OfVehicle & { type: 'vehicle' }; reply: unknown };

    get_vehicle_details_using_vin_by_carmd_api: {
      send: {
        ostre_vehicle: string;
        vehicle_vin: string;
        vehicle_id: string;
        api_call_for: 'ostres_vehicle' | 'add_by_vin';
      };
      reply: { single_vehicle_details_frm_api: VehicleApiDetails | '' };
    };
    get_vehicle_make_list_by_carmd_api: MakeList;
    get_vehicle_model_list_by_carmd_api: ModelList;
    /** The same for a request to the shop. */
    get_vehicle_make_list_new: MakeList;
    get_vehicle_model_list_new: ModelList;
    get_vehicle_make_logo: { send: { vehicle_make: string }; reply: { make_logo_img: string } };
    get_vehicle_engine_list_by_carmd_api: {
      send: Pick<VehicleProfile, 'vehicle_year' | 'vehicle_make' | 'vehicle_model'>;
      reply: { vehicle_trim_level_list: TrimLevel[] };
    };
    save_vehicle_profile: {
      send: Pick<VehicleProfile, 'vehicle_year' | 'vehicle_make' | 'vehicle_model' | 'vehicle_vin' | 'vehicle_id'> & {
        uri: string;
        trim_level_with_carid: string;
      };
      reply: OfVehicle & RewardEarnResult;
    };
  }
}

declare module '../core/server/records' {
  interface SubscriberData {
    /** The member has a profile without a record on file. */
    is_standalone_vehicle_profile_available: Truth;
  }
  interface ShopInfo {
    /** The years of the vehicles that the shop serves. */
    vehicle_year_list?: CarChoice[];
    v_yearmake_disable_notice_msg_forms_page?: string;
  }
}
