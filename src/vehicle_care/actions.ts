/*
 * Describes the data of vehicle reminders, maintenance schedules and recalls, and types the server
 * actions that read and change them. It holds types alone: the `declare module` blocks merge their
 * entries into the app's shared `Actions`, `SubscriberData` and `ShopInfo`, so a call that names
 * one of these actions is checked for what it sends and what it gets back. Requests mostly pick
 * their fields from the item types, so renaming a field there also changes what is sent.
 */
import type { RewardEarnResult, Truth } from '../core/server/records';

/**
 * A setting holds exactly one of these strings. Email and app alert together are a value of their
 * own, not a list of two.
 */
export type AlertChannel = '' | 'none' | 'email' | 'app_alert' | 'email_app_alert';

/** Days are sent as YYYY-MM-DD. Mileages have commas, as in "45,000". */
export interface ReminderSettings {
  oil_change: string;
  oil_change_reminder_setting: AlertChannel;
  tire_rotation: string;
  tire_rotation_reminder_setting: AlertChannel;
  registration_date: string | null;
  registration_reminder_setting: AlertChannel;
  emission_reminder_date: string | null;
  emission_reminder_setting: AlertChannel;
  recall_alert_reminder_setting: AlertChannel;
  maintenance_schedule_reminder_setting: AlertChannel;
  maintenance_driving_habit: string;
}

/** One mileage of the maker's maintenance schedule. */
export interface MaintenanceScheduleItem {
  /**
   * The details lack this id. What links a row to its details is `due_mileage`, which
   * `change_interval` compares and the cache uses in its names.
   */
  id: string;
  due_mileage: string;
  due_mileage_display: string;
  /** Empty until the member marks it as done. */
  completed_id: string;
  /**
   * Can be filled while `completed_id` is still empty: that is the state right after marking,
   * which `is_completed` reports as null.
   */
  date_completed: string;
}

/** The same, with the services that are due. */
export interface MaintenanceScheduleDetails extends Omit<MaintenanceScheduleItem, 'id'> {
  /**
   * An empty string can stand in place of the list, here and for the parts below, so narrow the
   * type before calling array methods such as `map`.
   */
  maintenance_schedule_description_data_list:
    | ''
    | {
        description: string;
        saved_parts_data_array: { desc: string }[] | '';
      }[];
}

/**
 * Serves as a row of the recall lists and as the details of one recall, so the cache can put the
 * same object in both places.
 */
export interface RecallItem {
  recall_number: string;
  campaign_number: string;
  /** For display. */
  recall_date: string;
  /** The same date in the server's format. */
  recall_date_real: string;
  consequence_display: string;
  /** Markup. */
  consequence: string;
  /** Markup. */
  description: string;
  /**
   * Decides which of the two lists a recall belongs to. `DoneMarks` writes plain booleans here,
   * and `change_recall` reads the value by its truthiness.
   */
  is_resolved: Truth;
  is_unread_recall: Truth;
  /**
   * The id of the mark, which undoing needs. While it is empty on a resolved recall, `is_resolved`
   * returns null and no undo is offered.
   */
  resolved_id: string;
  date_resolved: string;
}

/**
 * Part of what every action below sends.
 */
interface OfVehicle {
  vehicle_profile_id: string;
}

/**
 * Each key is the name of an action, `send` is the request's data and `reply` is the answer's. A
 * reply typed `unknown` has to be narrowed before use.
 */
declare module '../core/server/actions' {
  interface Actions {
    get_vehicle_recall_alert_status: {
      send: OfVehicle;
      reply: Pick<ReminderSettings, 'recall_alert_reminder_setting'>;
    };
    get_vehicle_maintenance_alert_status: {
      send: OfVehicle;
      reply: Pick<ReminderSettings, 'maintenance_schedule_reminder_setting'>;
    };

    /** With `is_background_load` the server sends the rows of all pages up to this one. */
    get_maintenance_schedule_data_by_carmd_api: {
      send: OfVehicle & {
        maintenance_schedule_type: 'upcoming' | 'previous';
        page?: number;
        is_background_load?: boolean;
      };
      reply: {
        maintenance_schedule_list_data: MaintenanceScheduleItem[];
        is_more_data: Truth;
        /**
         * A string, although the request's `page` is a number, so it has to be converted before it
         * is sent back.
         */
        next_page: string;
        show_refetch_button: Truth;
      };
    };
    fetch_vehicle_maintenance_list_by_carmd_api: { send: OfVehicle; reply: unknown };
    save_maintenance_schedule_completed_new: {
      /**
       * `completed_id` goes along when saving too: it is empty for a first mark, and holds the
       * existing mark's id when the member picks another day.
       */
      send: OfVehicle & Pick<MaintenanceScheduleItem, 'due_mileage' | 'date_completed' | 'completed_id'>;
      reply: unknown;
    };
    undo_maintenance_schedule_completed_new: {
      /**
       * No mileage is sent: the mark is named by its id alone, so one whose id hasn't been loaded
       * yet can't be undone.
       */
      send: OfVehicle & Pick<MaintenanceScheduleItem, 'completed_id'>;
      reply: unknown;
    };
    get_single_maintenance_schedule_details_new: {
      send: OfVehicle & { miles: string };
      /**
       * An empty string takes the place of the details when there are none, so check for it before
       * reading fields.
       */
      reply: { single_maintenance_schedule_details: MaintenanceScheduleDetails | '' };
    };
    /** The app uses only its refusals. */
    get_maintenance_schedule_data: {
      send: OfVehicle & { type: 'only_button_options' };
      reply: { maintenance_schedule_options: unknown };
    };

    get_recalls_data_by_carmd_api: {
      /**
       * '0' asks for the unresolved recalls and '1' for the resolved ones. The segments of the
       * care bar and the names of the cached lists use the same two values.
       */
      send: OfVehicle & { recall_type: '0' | '1' };
      reply: { recall_list_data: RecallItem[] };
    };
    /** `recall_date` is `recall_date_real` of the recall. */
    save_recall_resolve_new: {
      /**
       * As with maintenance, `resolved_id` is empty for a first mark and filled when the day of an
       * existing one changes.
       */
      send: OfVehicle &
        Pick<RecallItem, 'date_resolved' | 'campaign_number' | 'recall_date' | 'recall_number' | 'resolved_id'>;
      reply: unknown;
    };
    undo_recall_resolve_new: { send: OfVehicle & Pick<RecallItem, 'resolved_id'>; reply: unknown };
    get_single_recall_details_new: {
      send: OfVehicle & Pick<RecallItem, 'recall_number' | 'campaign_number'>;
      reply: { single_recall_details: RecallItem | '' };
    };

    save_oil_change_reminder: {
      send: OfVehicle & Pick<ReminderSettings, 'oil_change' | 'oil_change_reminder_setting'>;
      /**
       * The saves for oil changes, recall alerts and maintenance schedules answer with a reward
       * result. Those for tires, registration and emissions have an untyped reply.
       */
      reply: RewardEarnResult;
    };
    save_tire_rotation_reminder: {
      send: OfVehicle & Pick<ReminderSettings, 'tire_rotation' | 'tire_rotation_reminder_setting'>;
      reply: unknown;
    };
    save_registration_reminder: {
      /**
       * `license` is added by hand because it isn't one of the reminder settings.
       */
      send: OfVehicle &
        Pick<ReminderSettings, 'registration_date' | 'registration_reminder_setting'> & { license: string };
      reply: unknown;
    };
    save_emission_reminder: {
      send: OfVehicle & Pick<ReminderSettings, 'emission_reminder_date' | 'emission_reminder_setting'>;
      reply: unknown;
    };
    save_recall_alert_reminder_new: {
      send: OfVehicle & Pick<ReminderSettings, 'recall_alert_reminder_setting'>;
      reply: RewardEarnResult;
    };
    save_maintenance_schedule_reminder_new: {
      /**
       * The driving habit travels with the alert channel, so a caller that changes one has to
       * supply the other as well.
       */
      send: OfVehicle & Pick<ReminderSettings, 'maintenance_schedule_reminder_setting' | 'maintenance_driving_habit'>;
      reply: RewardEarnResult;
    };
  }
}

/**
 * Adds fields to records declared elsewhere. The shop's are optional, so readers have to cope with
 * undefined.
 */
declare module '../core/server/records' {
  interface SubscriberData {
    is_EMISSIONS_REMINDER_TEMPLATE_on: Truth;
    is_REGISTRATION_REMINDER_TEMPLATE_on: Truth;
  }
  interface ShopInfo {
    /** The shop uses the vehicle-data service: recalls, maintenance schedules, stock photos. */
    is_vehicle_api_integration_done?: Truth;
    is_oem_template_on?: Truth;
    is_recall_template_on?: Truth;
    /** The last year for which a reminder can be set. */
    end_year_for_reminder?: number;
  }
}
