import { inject, Service } from '@angular/core';

import type { DateLimits } from './popups/date-picker.dialog';
import { Sheets } from './sheets';

/** Lets the customer choose a day from a calendar. */
@Service()
export class DatePicker {
  private readonly sheets = inject(Sheets);

  /** The day at midnight of the device's time; nothing when the calendar was closed. */
  async choose_date(selectedDate: Date | null, objConfig: DateLimits = {}): Promise<Date | undefined> {
    const load = async () => (await import('./popups/date-picker.dialog')).DatePickerPage;
    const answer = await this.sheets.open(load, { selectedDate, objConfig });
    if (!answer) return undefined;
    const [month = 0, day, year = 0] = answer.date.split('-').map(Number);
    return new Date(year, month - 1, day);
  }
}
