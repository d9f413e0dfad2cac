/*
 * Checks that an `online` event is reported only after a delay, and not at all if navigator.onLine
 * is false.
 */
import { on_network_change } from './network';

it.each([
  ['lasts', true, [true]],
  ['breaks again at once', false, []],
])('a new connection that %s is reported only when requests get through', async (_what, lasts, reports) => {
  vi.useFakeTimers();
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(lasts);
  const reported: boolean[] = [];
  await on_network_change((connected) => reported.push(connected));
  window.dispatchEvent(new Event('online'));
  await vi.advanceTimersByTimeAsync(100);
  // After 100 ms it is too early for a report; by 1100 ms the outcome must be settled.
  expect(reported).toEqual([]);
  await vi.advanceTimersByTimeAsync(1000);
  expect(reported).toEqual(reports);
  vi.useRealTimers();
  vi.restoreAllMocks();
});
