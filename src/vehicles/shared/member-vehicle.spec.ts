/*
 * Runs `member_vehicle` against a fake server and checks which replies reach the cache, the screen
 * and the navigation. The faked `ask` answers nothing by itself: it queues each request in
 * `requests`, in the order sent, and a test settles them by index, in whatever order it wants to
 * try. `Pages.go` is mocked, so leaving the page shows only as a count of calls. A test must
 * therefore open a vehicle first, then respond, then look.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { ApiService } from '../../core/server/api';
import { CommonService } from '../../core/common';
import { Pages } from '../../core/pages/pages';
import { clear_cache } from '../../core/cache/session-cache';
import { invalidate_shown } from '../../core/cache/cache';
import { invalidate_vehicles } from './garage';
import { member_vehicle, merge_into_vehicle } from './member-vehicle';

interface Request {
  vehicle_profile_id: string;
  respond: (reply: object) => Promise<void>;
}

describe('a vehicle’s profile', () => {
  let requests: Request[];
  let go: ReturnType<typeof vi.spyOn>;

  beforeEach(() => {
    // The cache outlives a single test, so a vehicle loaded by one would otherwise show up in the
    // next.
    clear_cache();
    requests = [];
    go = vi.spyOn(TestBed.inject(Pages), 'go').mockResolvedValue(true);
    vi.spyOn(TestBed.inject(ApiService), 'ask').mockImplementation((_action, send) => {
      return new Promise((resolve) =>
        requests.push({
          vehicle_profile_id: (send as Request).vehicle_profile_id,
          respond: async (reply) => {
            // `reply` is spread last, so a refusal such as `{ ok: false, status: 'error' }`
            // overrides the successful defaults.
            resolve({ ok: true, here: true, status: 'success', message: '', ...reply });
            // Waits for a timer, so that the promise callbacks set off by the reply have run
            // before the test checks anything.
            await new Promise((later) => setTimeout(later));
          },
        }),
      );
    });
  });

  function open(id: string, options = {}) {
    const shown = signal(id);
    const vehicle = TestBed.runInInjectionContext(() => member_vehicle(shown, options));
    // Runs the pending effects, so that the first request is in the queue when `open` returns.
    TestBed.tick();
    return { vehicle, shown };
  }
  const record = (ymm: string, more = {}) => ({ vehicle_details: { ymm, ...more } });

  it('caches a late reply, and shows it only for its own vehicle', async () => {
    const { vehicle, shown } = open('1');
    shown.set('2');
    TestBed.tick();
    // Vehicle 2 answers first, although its request was sent second.
    await requests[1]!.respond(record('2014 HONDA fit'));
    await requests[0]!.respond(record('2019 Subaru Outback'));
    expect(vehicle.about().name).toBe('2014 Honda Fit');
    // The request of this second `open` stays unanswered, so the value can only come from the
    // cache.
    expect(open('1').vehicle.value()?.ymm).toBe('2019 Subaru Outback');
  });

  it.each(['', 'vehicle_not_found', 'need_to_refresh'])('isn’t replaced by "%s"', async (vehicle_details) => {
    const { vehicle } = open('1');
    await requests[0]!.respond(record('2019 Subaru Outback'));
    void vehicle.reload();
    // These replies count as successful, but their details are a text, which `read` turns into
    // null.
    await requests[1]!.respond({ vehicle_details });
    expect(vehicle.value()?.ymm).toBe('2019 Subaru Outback');
  });

  it('keeps a save that a pending reply doesn’t know yet', async () => {
    const { vehicle } = open('1');
    await requests[0]!.respond(record('2019 Subaru Outback', { daily_miles: '' }));
    void vehicle.reload();
    merge_into_vehicle('1', { daily_miles: '30' });
    await requests[1]!.respond(record('2019 Subaru Outback', { daily_miles: '' }));
    expect(vehicle.value()?.daily_miles).toBe('30');
  });

  // With `stays`, `handle_status` decides: it opens the list for 'vehicle_filter_empty', but not
  // for 'error'.
  it.each([
    ['opens the list of vehicles if the vehicle is gone', 'vehicle_not_found', {}, 1],
    ['opens the list after any other refusal', 'error', {}, 1],
    ['with `stays`, leaves the page open', 'error', { stays: true }, 0],
    ['opens the list even with `stays` if the request named no vehicle', 'vehicle_filter_empty', { stays: true }, 1],
  ])('%s', async (_what, status, options, times) => {
    open('1', options);
    await requests[0]!.respond({ ok: false, status });
    expect(go).toHaveBeenCalledTimes(times);
  });

  it.each([
    ['opens the list when the member returns and the vehicle is gone', invalidate_shown, {}, 1],
    ['with `has_fields`, stays open then', invalidate_shown, { has_fields: true }, 0],
    ['with `has_fields`, opens the list after the member’s own change', invalidate_vehicles, { has_fields: true }, 1],
  ])('%s', async (_what, reload, options, times) => {
    open('1', options);
    await requests[0]!.respond(record('2019 Subaru Outback'));
    void reload();
    await vi.waitFor(() => expect(requests).toHaveLength(2));
    await requests[1]!.respond({ ok: false, status: 'vehicle_not_found' });
    expect(go).toHaveBeenCalledTimes(times);
  });

  it('doesn’t navigate if the member has left the page', async () => {
    open('1');
    // The fake reply still says `here`, so the changed page number is what has to prevent the
    // navigation.
    TestBed.inject(CommonService).page_number++;
    await requests[0]!.respond({ ok: false, status: 'vehicle_not_found' });
    expect(go).not.toHaveBeenCalled();
  });
});
