/*
 * Checks which days are open, in a range that crosses the new year and mixes two ways to write a
 * date.
 */
import { first_open_day, is_open_on, open_days } from './open-days';

const days = open_days({
  appt_start_date: '2026-12-24',
  appt_end_date: '01-02-2027',
  exclude_appt_date_final_array: ['2026-12-24', '12-25-2026', '2027-01-01'],
});

// The 24th and 25th are closed, which leaves the 26th. If the range ends on the 25th, no day is
// left.
it('a calendar opens on the first day that isn’t closed', () => {
  expect(first_open_day(days)).toEqual(new Date(2026, 11, 26));
  expect(first_open_day({ ...days, toDate: new Date(2026, 11, 25) })).toBeNull();
});

it.each([
  [new Date(2026, 11, 23), false],
  [new Date(2026, 11, 25), false],
  [new Date(2026, 11, 31), true],
  [new Date(2027, 0, 2), true],
  [new Date(2027, 0, 3), false],
])('%s can be requested: %s', (day, is_open) => {
  expect(is_open_on(day, days)).toBe(is_open);
});
