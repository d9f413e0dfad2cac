/*
 * Turns the shop's date strings into a range with closed days, against which single days are
 * tested.
 */
import { day_value, read_day } from '../../core/text/days';
import type { AppointmentSettings } from '../actions';

/** The days on which the shop accepts vehicles. */
export interface OpenDays {
  fromDate: Date | '';
  toDate: Date | '';
  disabledDates: Date[];
}

/**
 * A bound without a readable date becomes '', which `is_open_on` takes as no limit.
 */
export function open_days(settings: Partial<AppointmentSettings>): OpenDays {
  const { appt_start_date = '', appt_end_date = '', exclude_appt_date_final_array } = settings;
  return {
    fromDate: read_day(appt_start_date) ?? '',
    toDate: read_day(appt_end_date) ?? '',
    disabledDates: (exclude_appt_date_final_array || []).map(read_day).filter((day) => day !== null),
  };
}

export function is_open_on(date: Date, { fromDate, toDate, disabledDates }: OpenDays): boolean {
  const day = day_value(date);
  return (
    (!fromDate || day >= day_value(fromDate)) &&
    (!toDate || day <= day_value(toDate)) &&
    !disabledDates.some((closed) => day_value(closed) === day)
  );
}

export function first_open_day(days: OpenDays): Date | null {
  const { fromDate, toDate } = days;
  // The search needs a start, and an end at which to stop.
  if (!fromDate || !toDate) return null;
  // Steps through a copy, since `setDate` would move the range's own start. It also carries 31
  // December over to 1 January.
  for (const day = new Date(fromDate); day <= toDate; day.setDate(day.getDate() + 1)) {
    if (is_open_on(day, days)) return day;
  }
  return null;
}
