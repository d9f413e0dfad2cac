import type { ActionKinds } from '../core/actions';
import type { Flag, Numeric } from '../core/records';

/** A member's answer to an appointment that the shop has scheduled. */
export interface AppointmentAnswer {
  appt_id: string;
  schedule_id: string;
  /** Where it was given: on a page of the app, in a message, or in a mail. */
  type: 'web' | 'push' | 'email';
  /** A mail names the member itself. */
  subscriber_id?: string;
  customer_id?: '';
}

interface AnsweredAppointment {
  manual_schedule_id: string;
  ostres_schedule_id: string;
}

declare module '../core/actions' {
  interface Actions {
    confirm_appt: { send: AppointmentAnswer; reply: AnsweredAppointment };
    cancel_appt: { send: AppointmentAnswer; reply: AnsweredAppointment };

    /** Refuses with "invalid" a make that the shop doesn't serve. */
    check_vehicle_custom_make: { send: { custom_make: string }; reply: unknown };
  }
}

/** A reason for a visit. A common one has a button of its own. */
interface SymptomTag {
  id: Numeric;
  symptom_id: string;
  name: string;
  common_status: Flag;
}

interface ServiceTagOption {
  id: Numeric;
  tag_id: string;
  tag_name: string;
  popular_status: Flag;
}

declare module '../core/records' {
  interface ShopInfo {
    symptoms_list?: SymptomTag[];
    service_tag_list?: ServiceTagOption[];
    /** Only vehicles of a certain year or newer are served. */
    year_res_forms_status?: Flag;
    year_res_forms_year?: Numeric;
  }
}

export const action_kinds: ActionKinds = {
  check_vehicle_custom_make: 'open',
};
