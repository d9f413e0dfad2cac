import type { AppointmentItem } from './actions';

export type AppointmentOption = 'add_event' | 'view_event' | 'cancel_appt' | 'confirm_appt';

/** What a member can do with an appointment, in this order. */
export function options_of(
  { resp_status, is_calendar_event_created }: AppointmentItem,
  lies_ahead: boolean,
): AppointmentOption[] {
  const offers: Record<AppointmentOption, boolean> = {
    add_event: lies_ahead,
    view_event: is_calendar_event_created === '1',
    cancel_appt: lies_ahead && ['null', '', 'confirm'].includes(resp_status),
    confirm_appt: lies_ahead && ['null', '', 'cancel'].includes(resp_status),
  };
  return (Object.keys(offers) as AppointmentOption[]).filter((option) => offers[option]);
}
