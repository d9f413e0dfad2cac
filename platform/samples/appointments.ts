import type { AppointmentItem } from '../../src/appointments/actions.ts';
import { in_days, iso, slashed } from '../dates.ts';

const on_calendar = {
  calendar_event_name: 'Marlow Street Garage',
  calendar_event_description: 'Please bring your key and your registration.',
  event_location: '218 Marlow Street, Maplewood, NJ 07040',
  shop_url: 'https://www.marlowstreet.example/',
};

/** "08:30" as the app shows it: "8:30 AM" */
function show_time(time: string): string {
  const [hours = 0, minutes = 0] = time.split(':').map(Number);
  return `${hours % 12 || 12}:${String(minutes).padStart(2, '0')} ${hours < 12 ? 'AM' : 'PM'}`;
}

/** An appointment so many days from now; it takes an hour. */
export function new_appointment(
  days: number,
  time: string,
  fields: Pick<AppointmentItem, 'id'> & Partial<AppointmentItem>,
): AppointmentItem {
  const date = in_days(days);
  const end = `${String(Number(time.slice(0, 2)) + 1).padStart(2, '0')}${time.slice(2)}`;
  return {
    appt_id: '',
    schedule_id: '',
    appt_request_id: '',
    is_appt_request: '0',
    is_appt_request_reply: '0',
    request_text: '',
    appt_reply_text: '',
    is_upcoming_appt: days >= 0,
    resp_status: 'null',
    sch_date: slashed(date),
    sch_time: show_time(time),
    ymm: '2019 Subaru Outback',
    service: '',
    drop_off_location_address: '',
    is_calendar_event_created: '0',
    appt_date_only_for_js: iso(date),
    appt_start_date_time_for_js: `${iso(date)}T${time}:00`,
    appt_end_date_time_for_js: `${iso(date)}T${end}:00`,
    ...on_calendar,
    mode: days < 0 ? 'history' : 'upcoming',
    ...fields,
  };
}

/** What a member who has been with the shop for a while has in their calendar. */
export const sample_appointments = (subscriber_id: string): AppointmentItem[] => [
  new_appointment(14, '08:30', {
    id: 'reply-1',
    appt_request_id: 'request-1',
    is_appt_request_reply: '1',
    appt_reply_text: 'Wednesday works. Luis has the lift ready for you.',
    service: 'Brake inspection, Tire rotation',
  }),
  new_appointment(27, '07:30', {
    id: 'request-2',
    appt_request_id: 'request-2',
    is_appt_request: '1',
    request_text: 'Your request is with the shop',
    drop_off_location_address: 'Maplewood Station',
  }),
  new_appointment(5, '10:00', { id: '301', appt_id: '301', resp_status: 'confirm', service: 'Winter check' }),
  new_appointment(82, '08:30', {
    id: '302',
    schedule_id: `visit-${subscriber_id}`,
    service: 'Oil Change , Tire Rotation',
  }),
  new_appointment(100, '14:00', {
    id: '303',
    schedule_id: 'visit-303',
    resp_status: 'cancel',
    service: 'State Inspection',
  }),
  ...Array.from({ length: 24 }, (_visit, at) =>
    new_appointment(-15 - 90 * at, at % 3 ? '08:00' : '13:30', {
      id: String(299 - at),
      schedule_id: `visit-${299 - at}`,
      resp_status: at === 2 ? 'cancel' : 'confirm',
      service: at % 2 ? 'Oil Change' : 'Oil Change , Tire Rotation',
    }),
  ),
];
