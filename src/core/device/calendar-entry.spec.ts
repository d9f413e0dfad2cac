/*
 * Checks that openCalendar passes the device a moment that falls on the day named in the text, by
 * the phone's own clock.
 */
import { TestBed } from '@angular/core/testing';

import { CalendarService } from './calendar-entry';
import { DeviceCalendar } from './calendar';

test.each([
  ['2026-12-22', 'Dec 22, 2026, 12:00 AM'],
  ['2026-12-22T09:30:00-05:00', 'Dec 22, 2026, 9:30 AM'],
])('in America the calendar opens at %s on the day that it names', async (time, shown) => {
  // New York is behind UTC, so a bare date read as UTC midnight would show Dec 21, 2026, 7:00 PM.
  vi.stubEnv('TZ', 'America/New_York');
  const open_at = vi.fn();
  TestBed.configureTestingModule({ providers: [{ provide: DeviceCalendar, useValue: { open_at } }] });
  await TestBed.inject(CalendarService).openCalendar(time);
  const opened = new Date(open_at.mock.lastCall?.[0] as number);
  expect(opened.toLocaleString('en-US', { dateStyle: 'medium', timeStyle: 'short' })).toBe(shown);
  vi.unstubAllEnvs();
});
