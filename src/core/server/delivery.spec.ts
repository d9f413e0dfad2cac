/*
 * Runs `delivery` against a simulated server that loses or delays requests, replies and looks at
 * its list. `shop` keeps the taken days in an array and supplies a fake `ask`; its bookings end as
 * the test lists them, in the order in which they are sent, and the tests compare outcomes,
 * notices and the array. `play` replaces the listed ends with pseudo-random ones and books three
 * days at once. Open requests live in the session cache, not in a page, so attempts from separate
 * `delivery` objects find each other, and the cache must be cleared between runs.
 */
import { Injector, runInInjectionContext } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { ApiService, AskOptions } from './api';
import { delivery } from './delivery';
import { clear_cache } from '../cache/session-cache';
import { UiService } from '../popups/ui';

/**
 * The outcome of an appointment request: it is lost, or only its reply, at once or after a minute, or the connection too;
 * or the shop refuses it, or accepts it.
 */
type End =
  'lost' | 'lost late' | 'reply lost' | 'reply lost late' | 'connection lost' | 'refused' | 'fine' | 'fine late';

const reply = (status: string, more = {}) => ({
  status,
  message: '',
  ok: status === 'success',
  here: true,
  ...more,
});

/**
 * Successes and errors go to the same `say`, so a test sees all notices in the order in which they
 * appear.
 */
const providers = (ask: unknown, say: (text: string) => unknown) => [
  { provide: ApiService, useValue: { ask } },
  { provide: UiService, useValue: { show_error: say, show_success: say } },
];

const ids = ({ days }: { days: string[] }) => days;

/** A shop that takes appointments over a weak connection. */
function shop(...ends: End[]) {
  const taken = ['tuesday'];
  const notices: string[] = [];
  /** `looks` are the milliseconds that the next looks at the list take. */
  const connection = { is_up: true, looks: [] as number[] };
  /** The list of what the customer looks at, and what they open while a request is on its way. */
  const opened = { list: 'list', meanwhile: 'list' };
  let sent = 0;
  const ask = async (action: string, { day = '' }: { day?: string }) => {
    if (!connection.is_up) return reply('lost');
    if (action === 'list') {
      const duration = connection.looks.shift();
      if (duration) await new Promise((later) => setTimeout(later, duration));
      // The list is read after the wait, so a slow look also shows what was added in the meantime.
      return reply('success', { days: [...taken] });
    }
    if (action === 'other list') return reply('success', { days: ['sunday'] });
    sent++;
    // Switches what `config` returns as soon as a booking is sent, to show whether the settings
    // are read again after the reply.
    opened.list = opened.meanwhile;
    const end = ends.shift();
    if (end === 'refused') return reply('error');
    // “reply lost” doesn't begin with “lost”, so the day is taken and only the answer goes
    // missing. It is added before the minute's wait, so the list shows it while the reply is still
    // on its way.
    if (!end?.startsWith('lost')) taken.push(day);
    if (end?.endsWith('late')) await new Promise((later) => setTimeout(later, 60_000));
    if (end === 'connection lost') connection.is_up = false;
    return end?.startsWith('fine') ? reply('success', { message: 'Thank you!' }) : reply('lost');
  };
  TestBed.configureTestingModule({ providers: providers(ask, (text) => notices.push(text)) });
  const config = () => ({ action: 'book', trace: { action: opened.list, send: {}, ids } });
  const open = () => TestBed.runInInjectionContext(() => delivery(config as never));
  /** Each attempt comes from a newly opened page. */
  const book = (day: string) => open().send({ day });
  // `sent` is a function because the counter changes after `shop` has returned.
  return { open, book, taken, notices, connection, opened, sent: () => sent };
}

// Every test books with the same action and trace data, hence under the same cache key, and would
// otherwise inherit open requests.
beforeEach(clear_cache);

it('a request that has arrived is a success even if its reply was lost', async () => {
  const { book, sent } = shop('reply lost');
  expect(await book('monday')).toMatchObject({ ok: true, arrived: 'monday' });
  expect(sent()).toBe(1);
});

it('a retry first looks whether the last attempt has arrived', async () => {
  const { book, notices, connection, sent } = shop('connection lost');
  expect(await book('monday')).toMatchObject({ ok: false, status: 'lost' });
  expect(notices.at(-1)).toContain('may have arrived');
  connection.is_up = true;
  expect(await book('monday')).toMatchObject({ ok: true, arrived: 'monday' });
  expect(sent()).toBe(1);
});

it('a different request is sent even if the last attempt has arrived', async () => {
  const { book, notices, connection, taken } = shop('connection lost', 'fine');
  await book('monday');
  connection.is_up = true;
  expect(await book('friday')).toMatchObject({ ok: true });
  expect(taken).toEqual(['tuesday', 'monday', 'friday']);
  // Friday's look finds Monday and announces it; Friday's own success adds no notice.
  expect(notices.at(-1)).toContain('has arrived, too');
});

it('what the customer enters again, knowing that it has arrived, is sent again', async () => {
  const { open, book, connection, taken } = shop('connection lost', 'fine', 'fine');
  await book('monday');
  connection.is_up = true;
  await book('friday');
  const form = open();
  // `prepare` notes that Monday is known to have arrived, so `send` drops that request instead of
  // answering with it.
  form.prepare();
  expect(await form.send({ day: 'monday' })).toMatchObject({ ok: true });
  expect(taken).toEqual(['tuesday', 'monday', 'friday', 'monday']);
});

it('the same request from a reopened page is sent once', async () => {
  const { book, sent } = shop('fine');
  // The second call finds the open request and awaits the same promise.
  const [first, second] = await Promise.all([book('monday'), book('monday')]);
  expect([first.ok, second.ok, sent()]).toEqual([true, true, 1]);
});

it('a second request is sent once and not taken for the first, though both are on their way', async () => {
  const { book, taken, sent } = shop('fine', 'lost');
  const [monday, friday] = [book('monday'), book('friday')];
  expect(await monday).toMatchObject({ ok: true });
  const again = book('friday');
  expect([(await friday).ok, (await again).ok, sent()]).toEqual([false, false, 2]);
  expect(taken).toEqual(['tuesday', 'monday']);
});

it('a request that gets no reply doesn’t hold up the next one, and isn’t taken for it', async () => {
  vi.useFakeTimers();
  const { book, notices, taken } = shop('lost late', 'reply lost');
  const [monday, friday] = [book('monday'), book('friday')];
  // Friday stops waiting after 5 seconds and is sent while Monday is still on its way. Neither can
  // then claim a new id, so both customers are told to ask the shop.
  await vi.advanceTimersByTimeAsync(10_000);
  expect(taken).toEqual(['tuesday', 'friday']);
  expect(await friday).toMatchObject({ ok: false, status: 'lost' });
  await vi.advanceTimersByTimeAsync(60_000);
  expect(await monday).toMatchObject({ ok: false, status: 'lost' });
  expect(notices.filter((notice) => notice.includes('Please ask the shop'))).toHaveLength(2);
  vi.useRealTimers();
});

it('a lost request isn’t taken for one that is sent while the app looks for it', async () => {
  vi.useFakeTimers();
  const { book, connection, taken } = shop('lost late', 'fine late');
  const monday = book('monday');
  await vi.advanceTimersByTimeAsync(57_000);
  const friday = book('friday');
  // This slows Monday's look, which runs from 60 to 64 seconds. Friday stops waiting at 62 and is
  // added, so Monday's list contains it. Monday doesn't claim it, because Friday has cleared
  // Monday's `before` by then.
  connection.looks = [4000];
  await vi.advanceTimersByTimeAsync(70_000);
  expect([await monday, await friday]).toMatchObject([{ ok: false, status: 'lost' }, { ok: true }]);
  expect(taken).toEqual(['tuesday', 'friday']);
  vi.useRealTimers();
});

it('a lost request isn’t taken for a third one that the second finds', async () => {
  vi.useFakeTimers();
  const { book, connection, taken } = shop('lost late', 'fine', 'fine');
  const sunday = book('sunday');
  await vi.advanceTimersByTimeAsync(54_000);
  void book('monday');
  await vi.advanceTimersByTimeAsync(500);
  void book('friday');
  // Monday's look starts at 59 seconds, Friday's at 59.5 and Sunday's at 60. Friday is sent at
  // once, so Monday's list is outdated when it comes at 62 and is loaded again. Sunday's list
  // comes at 64 with both days in it, but its `before` is gone.
  connection.looks = [3000, 0, 4000];
  await vi.advanceTimersByTimeAsync(70_000);
  expect(await sunday).toMatchObject({ ok: false, status: 'lost' });
  expect(taken).toEqual(['tuesday', 'friday', 'monday']);
  vi.useRealTimers();
});

it('a request that has arrived is found, though the next one is about to be sent', async () => {
  vi.useFakeTimers();
  const { book, connection } = shop('reply lost late', 'fine');
  const monday = book('monday');
  await vi.advanceTimersByTimeAsync(57_000);
  void book('friday');
  // Monday's look runs from 60 to 62.5 seconds, Friday's from 62 to 64.5. Friday clears Monday's
  // `before` only after its own look, so Monday still finds itself.
  connection.looks = [2500, 2500];
  await vi.advanceTimersByTimeAsync(10_000);
  expect(await monday).toMatchObject({ ok: true, arrived: 'monday' });
  vi.useRealTimers();
});

it.each([
  ['comes', 'fine late'],
  ['gets lost', 'reply lost late'],
] as const)(
  'a request that the next one has found is a quiet success, however late its reply %s',
  async (_how, end) => {
    vi.useFakeTimers();
    const { book, notices } = shop(end, 'fine');
    const [monday, friday] = [book('monday'), book('friday')];
    await vi.advanceTimersByTimeAsync(70_000);
    expect(await friday).toMatchObject({ ok: true });
    // The message is empty even if the shop said “Thank you!”, since Friday's look has already
    // announced Monday.
    expect(await monday).toMatchObject({ ok: true, arrived: 'monday', message: '' });
    expect(notices).toEqual(['What you sent before has arrived, too.']);
    vi.useRealTimers();
  },
);

it('a lost request isn’t found in the list of something that was opened meanwhile', async () => {
  const { book, opened } = shop('lost');
  // If the settings were read again, “sunday” in the other list would pass for the new id.
  opened.meanwhile = 'other list';
  expect(await book('monday')).toMatchObject({ ok: false, status: 'lost' });
});

it('a refusal counts, and nothing is sent while the server’s list can’t be loaded', async () => {
  const { book, connection, sent } = shop('refused');
  expect(await book('monday')).toMatchObject({ ok: false, status: 'error' });
  connection.is_up = false;
  // The look before sending fails, so the request never reaches the counter.
  expect(await book('monday')).toMatchObject({ ok: false, status: 'lost' });
  expect(sent()).toBe(1);
});

/**
 * Requests three days over a line that delays and loses requests, replies and looks at the list, each seed in another way.
 * The customer tries until each day has arrived, and then enters it once more on purpose. Returns what the shop has taken.
 */
async function play(seed: number): Promise<string> {
  // Each number follows from the one before, so a failing seed can be replayed exactly. Seed 1
  // first gives 16807 / 2147483647, about 0.000008.
  const roll = () => (seed = (seed * 16_807) % 2_147_483_647) / 2_147_483_647;
  const pause = (longest: number) => new Promise((later) => setTimeout(later, roll() * longest));
  const taken: string[] = [];
  let notice = '';
  const ask = async (action: string, { day = '' }: { day?: string }, { purpose }: AskOptions) => {
    await pause(3000);
    const is_lost = roll() < 0.3;
    const days = [...taken];
    // The position makes each id unique, as in “friday 0” and “friday 3”; a repeated day would
    // otherwise not count as new in the list.
    if (action === 'book' && !is_lost) taken.push(`${day} ${taken.length}`);
    await pause(3000);
    // About 56% of the requests get a reply (0.7 × 0.8); another 14% are carried out, but their
    // reply is lost.
    if (!is_lost && roll() < 0.8) return reply('success', { days });
    // Replaces an older notice, so that an earlier advice to ask the shop doesn't count for this
    // attempt.
    if (purpose === 'save') notice = 'No connection';
    return reply('lost');
  };
  const parent = TestBed.inject(Injector);
  const injector = Injector.create({ parent, providers: providers(ask, (text) => (notice = text)) });
  const config = () => ({ action: 'book', trace: { action: 'list', send: {}, ids } });

  const book_twice = async (day: string) => {
    for (const wanted of [1, 2]) {
      await pause(9000);
      const form = runInInjectionContext(injector, () => delivery(config as never));
      form.prepare();
      for (let is_done = false; !is_done; await pause(3000)) {
        const { ok } = await form.send({ day });
        const has_arrived = taken.filter((one) => one.startsWith(day)).length === wanted;
        // A customer who is told to ask the shop stops only if the day is really there; otherwise
        // they try again.
        is_done = ok || (notice.includes('ask the shop') && has_arrived);
      }
    }
  };
  await Promise.all(['friday', 'monday', 'sunday'].map(book_twice));
  return taken
    .map((one) => one.split(' ')[0])
    .sort()
    .join();
}

it('whatever gets lost, each request arrives as often as the customer wants', async () => {
  vi.useFakeTimers();
  for (let seed = 1; seed <= 200; seed++) {
    clear_cache();
    const course = play(seed);
    // `play` waits on fake timers, so they must run before its result is awaited.
    await vi.runAllTimersAsync();
    expect(await course, `seed ${seed}`).toBe('friday,friday,monday,monday,sunday,sunday');
  }
  vi.useRealTimers();
});
