import type { AppointmentItem } from './actions';

/** The member's request, or the shop's reply to it: it isn't scheduled yet. */
export function is_request({ is_appt_request, is_appt_request_reply }: AppointmentItem): boolean {
  return is_appt_request === '1' || is_appt_request_reply === '1';
}
