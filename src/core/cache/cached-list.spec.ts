import { signal } from '@angular/core';

import type { Actions } from '../server/actions';
import type { ApiService } from '../server/api';
import { CachedList, ListConfig } from './cached-list';
import { cached_rows, list_of } from './cache';
import { clear_cache } from './session-cache';

type CouponItem = Actions['get_coupons']['reply']['coupon_list_data'][number];

interface Row {
  id: number;
}
type Reply = Record<string, unknown>;

/** A server whose answers come when the test gives them. */
class Server {
  readonly requests: { page?: number; is_background_load?: boolean; answer: (reply: Reply) => Promise<void> }[] = [];

  ask = (_action: string, send: object): Promise<Reply> =>
    new Promise((resolve) =>
      this.requests.push({
        ...send,
        answer: async (reply) => {
          resolve({ ok: reply['status'] === undefined, message: '', ...reply });
          await Promise.resolve().then(() => Promise.resolve());
        },
      }),
    );

  get last() {
    return this.requests.at(-1)!;
  }
}

const rows = (from: number, to: number): Row[] => Array.from({ length: to - from + 1 }, (_, at) => ({ id: from + at }));
const page = (from: number, to: number, more = true) => ({ coupon_list_data: rows(from, to), is_more_coupon: more });
const lost = { status: 'lost' };

const whole: ListConfig<'get_coupons'> = {
  list: list_of<CouponItem>('test'),
  action: 'get_coupons',
  send: { mode: 'unused' },
  rows: 'coupon_list_data',
};
const paged: typeof whole = { ...whole, more: 'is_more_coupon' };

function new_list(config = paged) {
  return new CachedList(() => config, server as unknown as ApiService);
}
function open_list(config = paged) {
  const list = new_list(config);
  list.open();
  return list;
}
const ids = (list: { rows(): { id: unknown }[] | null }) => list.rows()?.map(({ id }) => id);
const numbers = (from: number, to: number) => rows(from, to).map(({ id }) => id);

let server: Server;
beforeEach(() => {
  clear_cache();
  server = new Server();
});

test('goes on at its end, and shows a row that comes with two pages once', async () => {
  const list = open_list();
  await server.last.answer({ ...page(1, 10), next_page: '2' });
  void list.next();
  expect(server.last).toMatchObject({ page: 2, is_background_load: false });
  await server.last.answer({ coupon_list_data: [{ id: 10 }, ...rows(11, 15)], is_more_coupon: false });
  expect(ids(list)).toEqual(numbers(1, 15));
  expect(list.more()).toBe(false);
});

test('opens again with twenty rows and reloads every page behind them', async () => {
  await visit_two_pages();
  const again = open_list();
  expect(ids(again)).toEqual(numbers(1, 20));
  expect(server.last).toMatchObject({ page: 2, is_background_load: true });
  await server.last.answer(page(1, 30, false));
  expect(ids(again)).toEqual(numbers(1, 30));
});

test('misses no row after the reload of kept rows was lost', async () => {
  await visit_two_pages();
  const again = open_list();
  await server.last.answer(lost);
  expect(ids(again)).toEqual(numbers(1, 20));
  void again.next();
  expect(server.last).toMatchObject({ page: 3, is_background_load: true });
  await server.last.answer(page(1, 30, false));
  expect(ids(again)).toEqual(numbers(1, 30));
});

test('keeps every row, and the place once, for the way back from a row', async () => {
  await visit_two_pages();
  cached_rows(whole.list).place = 640;
  const again = new_list();
  expect(again.open()).toBe(640);
  expect(ids(again)).toEqual(numbers(1, 30));
  expect(again.open()).toBe(0);
});

async function visit_two_pages(): Promise<void> {
  const list = open_list();
  await server.last.answer(page(1, 15));
  void list.next();
  await server.last.answer(page(16, 30, false));
}

test('a refresh makes the page under way void, so that none is skipped', async () => {
  const list = open_list();
  await server.last.answer(page(1, 10));
  void list.next();
  const second_page = server.last;
  void list.reload();
  await server.last.answer(page(1, 10));
  await second_page.answer(page(11, 20));
  expect(ids(list)).toEqual(numbers(1, 10));
  void list.next();
  expect(server.last.page).toBe(2);
});

test('loads all that is shown behind it, and lets whoever shows it look through the new rows', async () => {
  const renew = vi.fn((come: CouponItem[]) => come.slice(1));
  const list = open_list({ ...paged, renew });
  await server.last.answer(page(1, 15));
  void list.next();
  await server.last.answer(page(16, 30));
  expect(renew).not.toHaveBeenCalled();

  const has_come = list.refresh();
  expect(server.last).toMatchObject({ page: 2, is_background_load: true });
  await server.last.answer(page(0, 30));
  expect(await has_come).toBe(true);
  expect(renew).toHaveBeenCalledWith(rows(0, 30), rows(1, 30));
  expect(ids(list)).toEqual(numbers(1, 30));

  const is_lost = list.refresh();
  await server.last.answer(lost);
  expect(await is_lost).toBe(false);
});

test('goes on after a refresh that was under way when the end came in sight', async () => {
  const list = open_list();
  await server.last.answer(page(1, 10));
  void list.reload();
  void list.next();
  expect(server.requests).toHaveLength(2);
  await server.last.answer(page(1, 10));
  await vi.waitFor(() => expect(server.last.page).toBe(2));
});

test.each<[string, unknown, unknown, number[]]>([
  ['null', null, true, []],
  ['nothing', '', true, []],
  ['a row twice', [{ id: 1 }, { id: 1 }, { id: 2 }], false, [1, 2]],
  ['rows without an id', [{ id: '' }, { id: null }, {}], false, [NaN, NaN, NaN]],
])('takes %s for what it is', async (_what, coupon_list_data, is_more_coupon, shown) => {
  const list = open_list();
  await server.last.answer({ coupon_list_data, is_more_coupon });
  expect(list.rows()?.map(({ id }) => Number(id || NaN))).toEqual(shown);
  expect(list.more()).toBe(false);
});

test('an answer for another list, which its page showed before, goes there', async () => {
  const name = signal('first');
  const list = new CachedList(() => ({ ...paged, list: list_of<CouponItem>(name()) }), server as unknown as ApiService);
  list.open();
  const first = server.last;
  name.set('second');
  list.open();
  await first.answer(lost);
  expect([list.rows(), list.failed(), list.loading()]).toEqual([null, false, true]);
  await server.last.answer(page(5, 6));
  expect(ids(list)).toEqual([5, 6]);
});

test('a first load that failed shows neither placeholders nor an empty list', async () => {
  const list = open_list();
  await server.last.answer(lost);
  expect([list.rows(), list.failed()]).toEqual([null, true]);
  void list.reload();
  await server.last.answer(page(1, 2, false));
  expect([ids(list), list.failed()]).toEqual([[1, 2], false]);
});

test('a list that comes whole is asked for without a page and kept whole', async () => {
  open_list(whole);
  expect(server.last).not.toHaveProperty('page');
  await server.last.answer(page(1, 30));
  expect(ids(open_list(whole))).toHaveLength(30);
});

describe('a row that was taken out', () => {
  test('comes back between its neighbours, whatever else has gone and come', async () => {
    const list = open_list();
    await server.last.answer(page(1, 4));
    const [first, second, , fourth] = list.rows()!;
    const put_back = [first, second, fourth].map((row) => list.remove(row!));
    void list.next();
    // The server has one less on its first page too, so the second one alone would leave a row out.
    expect(server.last).toMatchObject({ page: 2, is_background_load: true });
    await server.last.answer({ coupon_list_data: [{ id: 3 }, { id: 5 }, { id: 6 }], is_more_coupon: false });
    for (const undo of put_back) undo();
    expect(ids(list)).toEqual(numbers(1, 6));
  });

  test('stays out when an answer comes that was asked for before', async () => {
    const list = open_list();
    await server.last.answer(page(1, 3));
    void list.reload();
    const put_back = list.remove(list.rows()![1]!);
    await server.last.answer(page(1, 3));
    expect(ids(list)).toEqual([1, 3]);
    put_back();
    expect(ids(list)).toEqual([1, 2, 3]);
  });

  test('comes back also when its page was left meanwhile', async () => {
    const list = open_list();
    await server.last.answer(page(1, 3));
    const put_back = list.remove(list.rows()![0]!);
    const next_visit = open_list();
    expect(ids(next_visit)).toEqual([2, 3]);
    put_back();
    expect(ids(next_visit)).toEqual([1, 2, 3]);
  });

  test.each([
    ['stays out of answers that come before the server has taken the change', true, [1, 3]],
    ['is there again in the answer after a refusal', false, [1, 2, 3]],
  ])('%s', async (_what, is_saved, shown) => {
    const list = open_list();
    await server.last.answer(page(1, 3));
    let answer!: (is_saved: boolean) => void;
    const saved = new Promise<boolean>((resolve) => (answer = resolve));
    cached_rows(paged.list).change((rows) => rows.filter(({ id }) => Number(id) !== 2), saved);
    void list.reload();
    await server.last.answer(page(1, 3));
    expect(ids(list)).toEqual([1, 3]);
    void list.reload();
    answer(is_saved);
    await saved;
    await server.last.answer(page(1, 3));
    expect(ids(list)).toEqual(shown);
  });
});
