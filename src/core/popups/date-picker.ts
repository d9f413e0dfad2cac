import { inject, Service } from '@angular/core';

import { day_value, read_day } from '../text/days';
import type { DateLimits } from './date-picker.dialog';
import { Sheets } from './sheets';

/** Lets the customer choose a day from a calendar. */
@Service()
export class DatePicker {
  private readonly sheets = inject(Sheets);

  /** Returns midnight of the chosen day in the device's time zone, or nothing when the user closed the calendar. */
  async choose_date(selectedDate: Date | null, objConfig: DateLimits = {}): Promise<Date | undefined> {
    const load = async () => (await import('./date-picker.dialog')).DatePickerPage;
    const answer = await this.sheets.open(load, { selectedDate, objConfig });
    return (answer && read_day(answer.date)) ?? undefined;
  }

  /** The same for a day as the app stores it: YYYY-MM-DD, or empty. */
  async choose_day(day: string, limits?: DateLimits): Promise<string | undefined> {
    const chosen = await this.choose_date(read_day(day), limits);
    return chosen && day_value(chosen);
  }
}
