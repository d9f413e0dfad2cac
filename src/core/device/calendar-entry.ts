import { inject, Service } from '@angular/core';

import { DeviceCalendar } from './calendar';
import type { CalendarRecord } from '../server/records';
import { UiService } from '../popups/ui';

/** Adds appointments to the phone's calendar. */
@Service()
export class CalendarService {
  private readonly device = inject(DeviceCalendar);
  private readonly ui = inject(UiService);

  /** Tells the customer the result, and returns whether the appointment is in the calendar. */
  async create_calendar_event(record: CalendarRecord): Promise<boolean> {
    try {
      if (!(await this.device.access())) {
        this.ui.show_error('Sorry! Event Not Created. Permission denied.');
        return false;
      }
      await this.device.create({
        title: record.calendar_event_name,
        location: record.event_location,
        description: record.calendar_event_description,
        startDate: time_of(record.appt_start_date_time_for_js),
        endDate: time_of(record.appt_end_date_time_for_js),
        ...(record.shop_url && { url: record.shop_url }),
      });
    } catch (error) {
      console.warn('The calendar took no event', error);
      this.ui.show_error('Sorry! Event Not Created.');
      return false;
    }
    this.ui.show_success('Ok, appointment added to your calendar successfully.');
    return true;
  }

  /** Opens the calendar at a day, or at the day of a time. */
  async openCalendar(time: string): Promise<boolean> {
    try {
      await this.device.open_at(time_of(time));
      return true;
    } catch (error) {
      console.warn('The calendar didn’t open', error);
      return false;
    }
  }
}

/** A day without a time starts at midnight on the device, not in UTC. */
function time_of(text: string): number {
  return Date.parse(/^\d{4}-\d{2}-\d{2}$/.test(text) ? `${text}T00:00` : text);
}
