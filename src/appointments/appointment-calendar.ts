/*
 * Creates the calendar entry on the device first, then reports it to the server, and only after an
 * ok reply marks the cached appointment. That mark is what makes options_of offer "view_event".
 */
import { inject, Service } from '@angular/core';

import { ApiService } from '../core/server/api';
import { CalendarService } from '../core/device/calendar-entry';
import type { AppointmentItem, AppointmentKind } from './actions';
import { is_request } from './appointment-kind';
import { change_appointment } from './shared/cached-appointments';

/** Adds appointments to the phone's calendar, and reports that to the server. */
@Service()
export class AppointmentCalendar {
  private readonly api = inject(ApiService);
  private readonly calendar = inject(CalendarService);

  async add(appointment: AppointmentItem): Promise<void> {
    // Without an entry there is nothing to report or to mark.
    if (!(await this.calendar.create_calendar_event(appointment))) return;
    const { appt_id, schedule_id, appt_request_id } = appointment;
    const send = { request_type: kind_of(appointment), appt_request_id, appt_id, schedule_id };
    const reply = await this.api.ask('update_appt_calendar_event_tracking', send, { purpose: 'background' });
    if (reply.ok) change_appointment(appointment, { is_calendar_event_created: '1' });
  }

  async view({ appt_date_only_for_js }: AppointmentItem): Promise<void> {
    await this.calendar.openCalendar(appt_date_only_for_js);
  }
}

/**
 * The order matters, as a row can have several ids: a request with schedule_id "s" is still
 * "appt_request", and with both "s" and appt_id "a" the result is "ostres_schedule".
 */
function kind_of(appointment: AppointmentItem): AppointmentKind {
  if (is_request(appointment)) return 'appt_request';
  if (appointment.schedule_id) return 'ostres_schedule';
  return appointment.appt_id ? 'manual_schedule' : 'appt_request';
}
