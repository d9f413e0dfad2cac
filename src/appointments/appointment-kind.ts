import type { AppointmentItem } from './actions';

/** The member has asked for it, and the shop may have replied; it isn't scheduled yet. */
export function is_request({ is_appt_request, is_appt_request_reply }: AppointmentItem): boolean {
  return is_appt_request === '1' || is_appt_request_reply === '1';
}
