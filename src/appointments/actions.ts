import type { ReachBy, VehicleOption } from '../core/drafts';
import type { CalendarRecord, Flag, RewardEarnResult, Truth } from '../core/server/records';
import type { sent_reasons, sent_services } from './steps/tags';

/** An appointment that the shop has entered by hand has an `appt_id`; one from its own system, a `schedule_id`. */
export interface AppointmentIds {
  appt_id: string;
  schedule_id: string;
  /** Of a request that has no appointment yet. */
  appt_request_id?: string;
}

/** An appointment, a request for one, or the shop's reply to that. */
export interface AppointmentItem extends AppointmentIds, CalendarRecord {
  id: string;
  appt_request_id: string;
  is_appt_request: Flag;
  is_appt_request_reply: Flag;
  request_text: string;
  appt_reply_text: string;
  is_upcoming_appt: Truth;
  /** The member's answer; "null" until there is one. */
  resp_status: 'null' | 'confirm' | 'cancel' | '';
  sch_date: string;
  sch_time: string;
  ymm: string;
  service: string;
  drop_off_location_address: string;
  is_calendar_event_created: Flag;
  appt_date_only_for_js: string;
  mode: AppointmentMode;
}

export type AppointmentMode = 'upcoming' | 'history';
export type AppointmentKind = 'appt_request' | 'ostres_schedule' | 'manual_schedule';

/** A member's answer to an appointment that the shop has scheduled. */
export interface AppointmentAnswer extends Omit<AppointmentIds, 'appt_request_id'> {
  /** Where the member answered: on a page of the app, in a message, or in a mail. */
  type: 'web' | 'push' | 'email';
  /** Sent only from a mail, whose link names the member. */
  subscriber_id?: string;
  customer_id?: '';
}

interface AnsweredAppointment {
  manual_schedule_id: string;
  ostres_schedule_id: string;
}

/** The shop's settings for appointments at one place. Days are YYYY-MM-DD or MM-DD-YYYY. */
export interface AppointmentSettings {
  scheduling_instruction: string;
  /** Where the customer can wait. */
  my_locations: { name: string }[];
  /** The form for keys that are dropped off after hours, and what to do with it. */
  dropoff_form_link: string;
  drop_off_instruction: string;
  appt_start_date: string;
  appt_end_date: string;
  exclude_appt_date_final_array: string[];
}

/** The server sends a text if the settings aren't available. */
type SettingsReply = AppointmentSettings | '' | 'need_to_refresh';

export interface AppointmentTime {
  time: string;
  time_display: string;
  /** It is taken. */
  is_disable?: Truth;
}

export interface AppointmentRequest {
  appt_name: string;
  appt_email: string;
  appt_phone: string;
  /** MM/DD/YYYY */
  appt_date: string;
  appt_time: string;
  appt_reach_by: ReachBy | '';
  appt_year: string;
  appt_make: string;
  appt_model: string;
  appt_drop_off: string;
  shuttle_loaner: string;
  service_list?: ReturnType<typeof sent_services>;
  my_location: string;
  symptoms_list?: ReturnType<typeof sent_reasons>;
  optional_symptom_notes: string;
  optional_service_notes: string;
  drop_off_location_id: string;
  /** The filter of one of the member's vehicles. One of the two ids goes with it. */
  search_vehicle: string;
  vehicleprofile_id: string;
  vehicle_id: string;
}

/** A question to the shop, or a request for a quote. */
export interface ContactRequest {
  contact_name: string;
  contact_email: string;
  contact_phone: string;
  contact_subject: 'question' | 'quote';
  reach_by: ReachBy | '';
  year: string;
  make: string;
  model: string;
  contact_text: string;
  /** The services to quote. */
  service_text: ReturnType<typeof sent_services> | '';
  service_notes: string;
  vehicle_option: VehicleOption | '';
  is_request_referral_code_case: boolean;
}

declare module '../core/server/actions' {
  interface Actions {
    confirm_appt: { send: AppointmentAnswer; reply: AnsweredAppointment };
    cancel_appt: { send: AppointmentAnswer; reply: AnsweredAppointment };

    get_subscriber_appts: {
      send: { mode: AppointmentMode; page?: number; is_background_load?: boolean };
      reply: { appt_list_data: AppointmentItem[]; is_more_appt: Truth; next_page: string };
    };
    get_single_appt_details: {
      send: AppointmentIds & { mode: AppointmentMode | '' };
      reply: { single_appt_data: AppointmentItem };
    };
    /** Reports that the member has added it to the phone's calendar. */
    update_appt_calendar_event_tracking: {
      send: Required<AppointmentIds> & { request_type: AppointmentKind };
      reply: unknown;
    };

    save_contact_us_form: { kind: 'open'; send: { contact_us_data: ContactRequest }; reply: Partial<RewardEarnResult> };

    /** Refuses with "invalid" a make that the shop doesn't serve. */
    check_vehicle_custom_make: { kind: 'open'; send: { custom_make: string }; reply: unknown };

    get_request_appt_settings_new: {
      kind: 'open';
      send: { is_drop_off_selected: boolean };
      reply: { app_settings_data: SettingsReply };
    };
    get_drop_off_location_request_appt_settings: {
      kind: 'open';
      send: { location_id: string; drop_off_location_id: string; is_drop_off_selected: boolean };
      reply: {
        drop_off_location_data: { service_hour_title: string; shop_status: string; app_settings_data: SettingsReply };
      };
    };
    get_appt_time_list: {
      kind: 'open';
      send: { appt_date: string; is_drop_off_selected: boolean };
      reply: { appt_time_data_list_new: AppointmentTime[] };
    };
    get_drop_off_location_appt_time_list: {
      kind: 'open';
      send: { appt_date: string; drop_off_location_id: string; is_drop_off_selected: boolean };
      reply: { appt_time_data_list_new: AppointmentTime[] };
    };
    save_appt_form: { kind: 'open'; send: { appt_data: AppointmentRequest }; reply: Partial<RewardEarnResult> };
  }
}

/** A reason for a visit. A common one has a button of its own. */
interface SymptomTag {
  id: string;
  symptom_id: string;
  name: string;
  common_status: Flag;
}

interface ServiceTagOption {
  id: string;
  tag_id: string;
  tag_name: string;
  popular_status: Flag;
}

declare module '../core/server/records' {
  interface ShopInfo {
    symptoms_list?: SymptomTag[];
    service_tag_list?: ServiceTagOption[];
    /** Only vehicles of a certain year or newer are served. */
    year_res_forms_status?: Flag;
    year_res_forms_year?: string;
  }
}
