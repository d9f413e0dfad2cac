/*
 * Builds the appointments of a sample member around the current day, so some always lie ahead and
 * others behind. new_appointment derives times, mode and defaults from a date and a time of day,
 * and the list overrides what differs. It starts with a reply, a request and three scheduled
 * visits. Then come 24 past visits at steps of 90 days, from 15 to 2,085 days ago, with ids
 * falling from 299 to 276.
 */
import type { AppointmentItem } from '../../src/appointments/actions.ts';
import { in_days, iso, slashed } from '../dates.ts';

const on_calendar = {
  calendar_event_name: 'Marlow Street Garage',
  calendar_event_description: 'Please bring your key and your registration.',
  event_location: '218 Marlow Street, Maplewood, NJ 07040',
  shop_url: 'https://www.marlowstreet.example/',
};

/** An appointment of an hour, at a time such as "8:30 AM". */
export function new_appointment(
  date: Date,
  sch_time: string,
  fields: Pick<AppointmentItem, 'id'> & Partial<AppointmentItem>,
): AppointmentItem {
  // The text is parsed in the local time zone of the process, and toISOString below converts it to
  // UTC. A time that can't be parsed makes toISOString throw.
  const start = new Date(`${slashed(date)} ${sch_time}`);
  const end = new Date(start.getTime() + 60 * 60 * 1000);
  // The start decides, so a visit that is under way already counts as history.
  const is_past = start < new Date();
  // The given fields come last and override any default or derived value, including the mode.
  return {
    appt_id: '',
    schedule_id: '',
    appt_request_id: '',
    is_appt_request: '0',
    is_appt_request_reply: '0',
    request_text: '',
    appt_reply_text: '',
    is_upcoming_appt: !is_past,
    resp_status: 'null',
    sch_date: slashed(date),
    sch_time,
    ymm: '2019 Subaru Outback',
    service: '',
    drop_off_location_address: '',
    is_calendar_event_created: '0',
    appt_date_only_for_js: iso(date),
    appt_start_date_time_for_js: start.toISOString(),
    appt_end_date_time_for_js: end.toISOString(),
    ...on_calendar,
    mode: is_past ? 'history' : 'upcoming',
    ...fields,
  };
}

/** The appointments of a regular of the shop. */
export const sample_appointments = (subscriber_id: string): AppointmentItem[] => [
  new_appointment(in_days(14), '8:30 AM', {
    id: 'reply-1',
    appt_request_id: 'request-1',
    is_appt_request_reply: '1',
    appt_reply_text: `${in_days(14).toLocaleDateString('en-US', { weekday: 'long' })} works. Luis has the lift ready for you.`,
    service: 'Brake inspection, Tire rotation',
  }),
  new_appointment(in_days(27), '7:30 AM', {
    id: 'request-2',
    appt_request_id: 'request-2',
    is_appt_request: '1',
    request_text: 'Your request is with the shop',
    drop_off_location_address: 'Maplewood Station',
  }),
  new_appointment(in_days(5), '10:00 AM', {
    id: '301',
    appt_id: '301',
    resp_status: 'confirm',
    service: 'Winter check',
  }),
  new_appointment(in_days(82), '8:30 AM', {
    id: '302',
    schedule_id: `visit-${subscriber_id}`,
    service: 'Oil Change, Tire Rotation',
  }),
  new_appointment(in_days(100), '2:00 PM', {
    id: '303',
    schedule_id: 'visit-303',
    resp_status: 'cancel',
    service: 'State Inspection',
  }),
  ...Array.from({ length: 24 }, (_visit, at) =>
    new_appointment(in_days(-15 - 90 * at), at % 3 ? '8:00 AM' : '1:30 PM', {
      id: String(299 - at),
      schedule_id: `visit-${299 - at}`,
      resp_status: at === 2 ? 'cancel' : 'confirm',
      service: at % 2 ? 'Oil Change' : 'Oil Change, Tire Rotation',
    }),
  ),
];
