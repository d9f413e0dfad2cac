import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { ApiService } from '../../core/server/api';
import { CommonService } from '../../core/common';
import { Pages } from '../../core/pages/pages';
import { clear_cache } from '../../core/cache/session-cache';
import { member_vehicle, merge_into_vehicle } from './member-vehicle';

interface Request {
  vehicle_profile_id: string;
  answer: (reply: object) => Promise<void>;
}

describe('the member’s record of a vehicle', () => {
  let requests: Request[];
  let go: ReturnType<typeof vi.spyOn>;

  beforeEach(() => {
    clear_cache();
    requests = [];
    go = vi.spyOn(TestBed.inject(Pages), 'go').mockResolvedValue(true);
    vi.spyOn(TestBed.inject(ApiService), 'ask').mockImplementation((_action, send) => {
      return new Promise((resolve) =>
        requests.push({
          vehicle_profile_id: (send as Request).vehicle_profile_id,
          answer: async (reply) => {
            resolve({ ok: true, here: true, status: 'success', message: '', ...reply });
            await new Promise((later) => setTimeout(later));
          },
        }),
      );
    });
  });

  function open(id: string, options = {}) {
    const shown = signal(id);
    const vehicle = TestBed.runInInjectionContext(() => member_vehicle(shown, options));
    TestBed.tick();
    return { vehicle, shown };
  }
  const record = (ymm: string, more = {}) => ({ vehicle_details: { ymm, ...more } });

  it('that comes late is kept, and shown for its own vehicle only', async () => {
    const { vehicle, shown } = open('1');
    shown.set('2');
    TestBed.tick();
    await requests[1]!.answer(record('2014 HONDA fit'));
    await requests[0]!.answer(record('2019 Subaru Outback'));
    expect(vehicle.about().name).toBe('2014 Honda Fit');
    expect(open('1').vehicle.value()?.ymm).toBe('2019 Subaru Outback');
  });

  it.each(['', 'vehicle_not_found', 'need_to_refresh'])('isn’t replaced by "%s"', async (vehicle_details) => {
    const { vehicle } = open('1');
    await requests[0]!.answer(record('2019 Subaru Outback'));
    void vehicle.reload();
    await requests[1]!.answer({ vehicle_details });
    expect(vehicle.value()?.ymm).toBe('2019 Subaru Outback');
  });

  it('keeps what was saved while an older answer was on its way', async () => {
    const { vehicle } = open('1');
    await requests[0]!.answer(record('2019 Subaru Outback', { daily_miles: '' }));
    void vehicle.reload();
    merge_into_vehicle('1', { daily_miles: '30' });
    await requests[1]!.answer(record('2019 Subaru Outback', { daily_miles: '' }));
    expect(vehicle.value()?.daily_miles).toBe('30');
  });

  it.each([
    ['leads to the list when it is refused', 'vehicle_not_found', {}, 1],
    ['leads there for any refusal', 'error', {}, 1],
    ['leaves a page that stays', 'error', { stays: true }, 0],
    ['but not when there is no vehicle', 'vehicle_filter_empty', { stays: true }, 1],
  ])('%s', async (_what, status, options, times) => {
    open('1', options);
    await requests[0]!.answer({ ok: false, status });
    expect(go).toHaveBeenCalledTimes(times);
  });

  it('moves nobody who has left its page', async () => {
    open('1');
    TestBed.inject(CommonService).page_number++;
    await requests[0]!.answer({ ok: false, status: 'vehicle_not_found' });
    expect(go).not.toHaveBeenCalled();
  });
});
