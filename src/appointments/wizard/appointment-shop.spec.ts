import { TestBed } from '@angular/core/testing';

import { ApiService } from '../../core/server/api';
import { ScheduleState } from '../../core/drafts';
import { clear_cache } from '../../core/cache/session-cache';
import { AppointmentShop, appointment_shop } from './appointment-shop';

describe('what the shop says of appointments', () => {
  let asked: { action: string; send: object; answer: (reply: object) => Promise<void> }[];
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

  beforeEach(() => {
    clear_cache();
    asked = [];
    vi.spyOn(TestBed.inject(ApiService), 'ask').mockImplementation((action, send) => {
      let resolve!: (reply: object) => void;
      const promise = new Promise<object>((later) => (resolve = later));
      const answer = async (reply: object) => {
        resolve({ ok: true, status: 'success', ...reply });
        await new Promise((later) => setTimeout(later));
        TestBed.tick();
      };
      asked.push({ action, send: send!, answer });
      return promise as Promise<never>;
    });
    draft = new ScheduleState();
    shop = TestBed.runInInjectionContext(() => appointment_shop(draft, vi.fn()));
    TestBed.tick();
  });

  it('belongs to the day that is chosen now, whatever answer comes last', async () => {
    draft.appt_date = '12/29/2026';
    TestBed.tick();
    draft.appt_date = '12/30/2026';
    TestBed.tick();
    const [, first, second] = asked;
    await second!.answer(times('9:00 AM'));
    await first!.answer(times('4:00 PM'));
    expect(shop.times.value()).toMatchObject([{ time: '9:00 AM' }]);
  });

  it('belongs to the way in which the key comes', async () => {
    draft.is_drop_off_selected = true;
    TestBed.tick();
    const [by_day, after_hours] = asked;
    await after_hours!.answer(settings());
    await by_day!.answer(settings('2026-12-28'));
    expect(shop.current()?.exclude_appt_date_final_array).toEqual([]);
  });

  it('takes back a day and a time that it doesn’t offer any more', async () => {
    Object.assign(draft, { appt_date: '12/30/2026', appt_time: '9:00 AM' });
    TestBed.tick();
    await asked[1]!.answer(times('4:00 PM'));
    expect([draft.appt_date, draft.appt_time]).toEqual(['12/30/2026', '']);
    await asked[0]!.answer(settings('2026-12-30'));
    expect(draft.appt_date).toBe('');
  });

  it('is asked for at the place where the key is dropped off', () => {
    draft.selected_drop_off_location_id = '71';
    TestBed.tick();
    expect(asked.at(-1)).toMatchObject({
      action: 'get_drop_off_location_request_appt_settings',
      send: { drop_off_location_id: '71' },
    });
  });
});
