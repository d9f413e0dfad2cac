/*
 * Works out the options from the member's answer, the calendar flag and whether the appointment is
 * upcoming.
 */
import type { AppointmentItem } from './actions';

export type AppointmentOption = 'add_event' | 'view_event' | 'cancel_appt' | 'confirm_appt';

/** What a member can do with an appointment, in this order. */
export function options_of(
  { resp_status, is_calendar_event_created }: AppointmentItem,
  is_upcoming: boolean,
): AppointmentOption[] {
  const offers: Record<AppointmentOption, boolean> = {
    add_event: is_upcoming,
    view_event: is_calendar_event_created === '1',
    cancel_appt: is_upcoming && ['null', '', 'confirm'].includes(resp_status),
    confirm_appt: is_upcoming && ['null', '', 'cancel'].includes(resp_status),
  };
  // Keys keep the order written above: an upcoming, confirmed appointment without a calendar entry
  // gives add_event, cancel_appt.
  return (Object.keys(offers) as AppointmentOption[]).filter((option) => offers[option]);
}
