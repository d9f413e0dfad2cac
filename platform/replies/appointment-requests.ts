import type { AppointmentRequest, AppointmentSettings, AppointmentTime } from '../../src/appointments/actions.ts';
import { refuse, type Replies, success } from '../contract.ts';
import { in_days, iso } from '../dates.ts';
import { new_appointment } from '../samples/appointments.ts';
import { drop_off_locations } from '../samples/drop-off-locations.ts';
import type { Shop } from '../samples/shops.ts';
import { appointments_of } from './appointments.ts';
import { earn } from './rewards.ts';

const days_ahead = 60;

/** Customers can leave a key on any day. Otherwise the shop is closed on Sundays and on a holiday. */
function closed_days(after_hours: boolean): Date[] {
  const days = Array.from({ length: days_ahead }, (_day, at) => in_days(at + 1));
  return after_hours ? [] : [in_days(3), ...days.filter((day) => day.getDay() === 0)];
}

const usual_places = ['At home', 'At work, I need a ride', 'In your waiting room', "I'll drop off after hours*"];

function settings(after_hours: boolean, { places_to_wait: places = usual_places }: Shop): AppointmentSettings {
  return {
    scheduling_instruction: 'Please come ten minutes early, so that Luis can look at the car with you.',
    my_locations: places.map((name) => ({ name })),
    dropoff_form_link: after_hours ? 'https://www.marlowstreet.example/drop-off-form.pdf' : '',
    drop_off_instruction: after_hours
      ? 'Put the form and the key into an envelope, and that into the box by the door.'
      : '',
    appt_start_date: iso(in_days(1)),
    appt_end_date: iso(in_days(days_ahead)),
    exclude_appt_date_final_array: closed_days(after_hours).map(iso),
  };
}

const after_hours_slot = { time: 'After hours', time_display: 'After 5:30 PM', is_disable: false };

/** From 8:00 AM to 4:30 PM. Which times are taken depends on the day. */
function times(appt_date: string, after_hours: boolean): AppointmentTime[] {
  if (after_hours) return [after_hours_slot];
  const day = Number(appt_date.slice(3, 5));
  return Array.from({ length: 18 }, (_slot, at) => {
    const hour = 8 + Math.floor(at / 2);
    const time = `${hour > 12 ? hour - 12 : hour}:${at % 2 ? '30' : '00'} ${hour < 12 ? 'AM' : 'PM'}`;
    return { time, time_display: time, is_disable: (at + day) % 4 === 0 };
  });
}

/** The request's row in the member's list until the shop confirms it. */
function request_row(id: string, request: AppointmentRequest) {
  const place = drop_off_locations.find((row) => row.drop_off_location_id === request.drop_off_location_id);
  const time = request.appt_time === after_hours_slot.time ? '5:30 PM' : request.appt_time;
  return new_appointment(new Date(request.appt_date), time, {
    id,
    appt_request_id: id,
    is_appt_request: '1',
    request_text: 'Your request is with the shop',
    sch_time: request.appt_time,
    ymm: `${request.appt_year} ${request.appt_make} ${request.appt_model}`,
    service: (request.service_list || []).map(({ tag_name }) => tag_name).join(', '),
    drop_off_location_address: place?.location_name ?? '',
  });
}

const thanks = 'Thank you! We will confirm your appointment soon.';

export const appointment_requests = {
  get_request_appt_settings_new: ({ is_drop_off_selected }, { world }) =>
    success({ app_settings_data: settings(is_drop_off_selected, world.shop) }),

  get_drop_off_location_request_appt_settings({ drop_off_location_id, is_drop_off_selected }, { world }) {
    const place = drop_off_locations.find((row) => row.drop_off_location_id === drop_off_location_id);
    if (!place) return refuse('Sorry! Nobody takes your key there any more.');
    return success({
      drop_off_location_data: {
        service_hour_title: 'Drop-Off Hours',
        shop_status: `<b>${place.location_name}</b>: ${place.drop_off_service_hour_one_line}`,
        app_settings_data: settings(is_drop_off_selected, world.shop),
      },
    });
  },

  get_appt_time_list: ({ appt_date, is_drop_off_selected }) =>
    success({ appt_time_data_list_new: times(appt_date, is_drop_off_selected) }),
  get_drop_off_location_appt_time_list: ({ appt_date, is_drop_off_selected }) =>
    success({ appt_time_data_list_new: times(appt_date, is_drop_off_selected).slice(0, 4) }),

  save_appt_form({ appt_data }, { visitor }) {
    if (!visitor) return success({}, thanks);
    const appointments = appointments_of(visitor);
    appointments.unshift(request_row(`request-${appointments.length + 1}`, appt_data));
    return success(earn(visitor, Number(visitor.subscriber.schedule_appointment_earn_star_val!) || 0), thanks);
  },
} satisfies Replies;
