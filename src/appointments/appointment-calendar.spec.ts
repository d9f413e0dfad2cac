/*
 * Tests how an appointment gets into the phone's calendar and which options a row then offers. The
 * server and the device calendar are replaced by mocks, while AppointmentCalendar, the cached list
 * and options_of are the real ones, so a test follows the change from the add call to the row's
 * options.
 */
import { TestBed } from '@angular/core/testing';

import { ApiService } from '../core/server/api';
import { DeviceCalendar } from '../core/device/calendar';
import { cached_rows } from '../core/cache/cache';
import type { AppointmentItem } from './actions';
import { AppointmentCalendar } from './appointment-calendar';
import { options_of } from './appointment-options';
import { appointment_lists } from './shared/cached-appointments';

/**
 * The base row, with no ids and no answer; the tests spread their own fields over it. The cast
 * allows the other fields to be left out.
 */
const appointment = {
  id: '1',
  appt_id: '',
  schedule_id: '',
  appt_request_id: '',
  resp_status: 'null',
} as AppointmentItem;

describe('an appointment in the phone’s calendar', () => {
  const ask = vi.fn();
  const access = vi.fn();

  beforeEach(() => {
    // The reset drops the calls of earlier tests, which `lastCall` and `not.toHaveBeenCalled`
    // would otherwise see.
    ask.mockReset().mockResolvedValue({ ok: true });
    access.mockResolvedValue(true);
    TestBed.configureTestingModule({
      providers: [
        { provide: ApiService, useValue: { ask } },
        { provide: DeviceCalendar, useValue: { access, create: vi.fn() } },
      ],
    });
  });

  // The first two cases carry more than one id, which pins the order of the checks: a reply to a
  // request wins over its schedule_id, and a schedule_id wins over an appt_id.
  it.each([
    ['appt_request', { is_appt_request_reply: '1', appt_request_id: '7', schedule_id: 's' }],
    ['ostres_schedule', { schedule_id: 's', appt_id: 'a' }],
    ['manual_schedule', { appt_id: 'a' }],
  ] as const)('is reported to the server as "%s", and can be viewed', async (request_type, fields) => {
    const list = cached_rows(appointment_lists.upcoming);
    const row = { ...appointment, ...fields };
    // The second row has another schedule_id and must stay unchanged.
    list.rows.set([row, { ...appointment, id: '2', schedule_id: 'other' }]);
    await TestBed.inject(AppointmentCalendar).add(row);
    expect(ask.mock.lastCall?.[1]).toMatchObject({ request_type, appt_request_id: row.appt_request_id });
    // With `false` for upcoming, only the calendar flag can yield an option, so this shows which
    // rows were marked.
    expect(list.rows()!.map((row) => options_of(row, false))).toEqual([['view_event'], []]);
  });

  it('isn’t reported without access to the calendar', async () => {
    access.mockResolvedValue(false);
    await TestBed.inject(AppointmentCalendar).add(appointment);
    expect(ask).not.toHaveBeenCalled();
  });
});

it.each([
  ['null', ['cancel_appt', 'confirm_appt']],
  ['', ['cancel_appt', 'confirm_appt']],
  ['confirm', ['cancel_appt']],
  ['cancel', ['confirm_appt']],
] as const)('an appointment answered with "%s" can be answered with %s', (resp_status, answers) => {
  expect(options_of({ ...appointment, resp_status }, true)).toEqual(['add_event', ...answers]);
  expect(options_of({ ...appointment, resp_status }, false)).toEqual([]);
});
