/*
 * Checks that repeated timeouts request a pending script only once more.
 */
import { in_time } from './in-time';

it('a customer who tries again and again doesn’t fill a weak line with requests for the same script', async () => {
  vi.useFakeTimers();
  const address = 'https://service.example/script.js';
  document.head.append(Object.assign(document.createElement('script'), { src: address }));
  for (let tries = 0; tries < 3; tries++) {
    // The expectation is attached before the clock moves, so the rejection at 15 seconds already
    // has a handler.
    const failed = expect(in_time(new Promise(() => undefined), address)).rejects.toThrow();
    await vi.advanceTimersByTimeAsync(15_000);
    await failed;
  }
  // The library's element and one repeat, which matches too because `again=1` only extends the
  // address.
  expect(document.querySelectorAll(`script[src^="${address}"]`)).toHaveLength(2);
  vi.useRealTimers();
});
