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
  }
}
