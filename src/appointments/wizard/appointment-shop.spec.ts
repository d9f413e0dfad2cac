/*
 * Tests how the shop's settings and free times follow the draft, and when a past day is still
 * accepted. A replaced `ask` records the requests and leaves their promises open, so that a test
 * decides when and in which order the replies arrive. A test changes the draft, lets the effects
 * run with `TestBed.tick()`, responds, and then reads the shop or the draft. The first request is
 * for the settings; one for times follows only once a day is set.
 */
import { TestBed } from '@angular/core/testing';

import { ApiService } from '../../core/server/api';
import { ScheduleState } from '../../core/drafts';
import { clear_cache } from '../../core/cache/session-cache';
import { UiService } from '../../core/popups/ui';
import { AppointmentShop, appointment_shop } from './appointment-shop';

describe('the shop’s settings and times', () => {
  let requests: { action: string; send: object; respond: (reply: object) => Promise<void> }[];
  let draft: ScheduleState;
  let shop: AppointmentShop;

  const settings = (...closed: string[]) => ({
    app_settings_data: {
      appt_start_date: '2026-12-24',
      appt_end_date: '2026-12-31',
      exclude_appt_date_final_array: closed,
    },
  });
  const times = (...free: string[]) => ({
    appt_time_data_list_new: free.map((time) => ({ time, time_display: time })),
  });

  // The cache must be empty, because the tests begin with equal drafts and so with equal cache
  // keys: a reply kept from an earlier test could take the place of a request.
  beforeEach(() => {
    clear_cache();
    requests = [];
    vi.spyOn(TestBed.inject(ApiService), 'ask').mockImplementation((action, send) => {
      let resolve!: (reply: object) => void;
      const promise = new Promise<object>((later) => (resolve = later));
      const respond = async (reply: object) => {
        resolve({ ok: true, status: 'success', ...reply });
        await new Promise((later) => setTimeout(later));
        TestBed.tick();
      };
      requests.push({ action, send: send!, respond });
      return promise as Promise<never>;
    });
    // Its code would load only after the test.
    vi.spyOn(TestBed.inject(UiService), 'showLoading').mockResolvedValue();
    draft = new ScheduleState();
    shop = TestBed.runInInjectionContext(() => appointment_shop(draft, () => true, vi.fn()));
    TestBed.tick();
  });

  afterEach(() => vi.useRealTimers());

  // The first request is the one for the settings and is skipped. The reply for the 29th comes
  // last and must not replace the 9:00 AM of the 30th.
  it('the times belong to the chosen day, whichever reply arrives last', async () => {
    draft.appt_date = '12/29/2026';
    TestBed.tick();
    draft.appt_date = '12/30/2026';
    TestBed.tick();
    const [, first, second] = requests;
    await second!.respond(times('9:00 AM'));
    await first!.respond(times('4:00 PM'));
    expect(shop.times.value()).toMatchObject([{ time: '9:00 AM' }]);
  });

  // Only the outdated reply closes a day, so an empty list shows that it was ignored.
  it('the settings belong to the chosen way to drop off the key', async () => {
    draft.is_drop_off_selected = true;
    TestBed.tick();
    const [by_day, after_hours] = requests;
    await after_hours!.respond(settings());
    await by_day!.respond(settings('2026-12-28'));
    expect(shop.current()?.exclude_appt_date_final_array).toEqual([]);
  });

  // The first reply offers 4:00 PM alone, so 9:00 AM goes and the day stays. Then the settings
  // close the 30th, and the day goes too.
  it('a day and a time that the shop no longer offers are cleared', async () => {
    Object.assign(draft, { appt_date: '12/30/2026', appt_time: '9:00 AM' });
    TestBed.tick();
    await requests[1]!.respond(times('4:00 PM'));
    expect([draft.appt_date, draft.appt_time]).toEqual(['12/30/2026', '']);
    await requests[0]!.respond(settings('2026-12-30'));
    expect(draft.appt_date).toBe('');
  });

  it.each([
    ['the shop offers the day, which has passed on the device', '2026-12-24', settings(), true],
    ['the day has passed for the shop', '2026-12-23', settings(), false],
    ['the shop has closed on the day', '2026-12-24', settings('2026-12-24'), false],
    ['no reply comes, and the day has passed on the device', '2026-12-24', { ok: false, status: 'lost' }, false],
    ['no reply is needed on the day itself', '2026-12-25', { ok: false, status: 'lost' }, true],
  ])('before the request is sent: %s', async (_what, day, reply, is_accepted) => {
    // Only `Date` is replaced, because `respond` waits for a real `setTimeout`. The device's day
    // is 25 December.
    vi.useFakeTimers({ now: new Date(2026, 11, 25), toFake: ['Date'] });
    // These settings still allow the 23rd, so a refusal of that day can come only from the
    // reloaded ones, which start on the 24th.
    await requests[0]!.respond({
      app_settings_data: { ...settings().app_settings_data, appt_start_date: '2026-12-23' },
    });
    const accepted = shop.accepts(day);
    // For the day itself `accepts` sends nothing, so there is no second request to answer.
    await requests[1]?.respond(reply);
    expect(await accepted).toBe(is_accepted);
  });

  it('the settings are requested for the chosen drop-off place', () => {
    draft.selected_drop_off_location_id = '71';
    TestBed.tick();
    expect(requests.at(-1)).toMatchObject({
      action: 'get_drop_off_location_request_appt_settings',
      send: { drop_off_location_id: '71' },
    });
  });
});
