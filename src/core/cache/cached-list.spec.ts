import { signal } from '@angular/core';

import type { Actions } from '../server/actions';
import type { ApiService } from '../server/api';
import { CachedList, ListConfig } from './cached-list';
import { cached_rows, list_of, reload_what_is_shown } from './cache';
import { clear_cache } from './session-cache';

type CouponItem = Actions['get_coupons']['reply']['coupon_list_data'][number];

interface Row {
  id: number;
}
type Reply = Record<string, unknown>;

/** A server that replies when the test says so. */
class Server {
  readonly requests: { page?: number; is_background_load?: boolean; reply: (reply: Reply) => Promise<void> }[] = [];

  ask = (_action: string, send: object): Promise<Reply> =>
    new Promise((resolve) =>
      this.requests.push({
        ...send,
        reply: async (reply) => {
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

test('loads the next page at its end, and shows a row that is on both pages once', async () => {
  const list = open_list();
  await server.last.reply({ ...page(1, 10), next_page: '2' });
  void list.next();
  expect(server.last).toMatchObject({ page: 2, is_background_load: false });
  await server.last.reply({ coupon_list_data: [{ id: 10 }, ...rows(11, 15)], is_more_coupon: false });
  expect(ids(list)).toEqual(numbers(1, 15));
  expect(list.more()).toBe(false);
});

test('reopens with twenty rows, and reloads only the pages that they fill', async () => {
  await visit_four_pages();
  const again = open_list();
  expect(ids(again)).toEqual(numbers(1, 20));
  expect(server.last).toMatchObject({ page: 2, is_background_load: true });
  await server.last.reply(page(1, 30));
  expect(ids(again)).toEqual(numbers(1, 30));
  void again.next();
  expect(server.last).toMatchObject({ page: 3, is_background_load: false });
});

test.each(['cached', 'stale'])('leaves out no row after the reload of %s rows was lost', async (state) => {
  await visit_four_pages();
  if (state === 'stale') await cached_rows(whole.list).invalidate();
  const again = open_list();
  await server.last.reply(lost);
  expect(ids(again)).toEqual(numbers(1, 20));
  void again.next();
  expect(server.last).toMatchObject({ page: 3, is_background_load: true });
  await server.last.reply(page(1, 45));
  expect(ids(again)).toEqual(numbers(1, 45));
});

test('shows every row, and once the old scroll position, when the user comes back from a row', async () => {
  await visit_four_pages();
  cached_rows(whole.list).scroll_position = 640;
  const again = new_list();
  expect(again.open()).toBe(640);
  expect(ids(again)).toEqual(numbers(1, 60));
  expect(server.last).toMatchObject({ page: 4, is_background_load: true });
  expect(again.open()).toBe(0);
});

async function visit_four_pages(): Promise<void> {
  const list = open_list();
  await server.last.reply(page(1, 15));
  for (const first of [16, 31, 46]) {
    void list.next();
    await server.last.reply(page(first, first + 14));
  }
}

test('a reload drops the pending next page, so that no page is skipped', async () => {
  const list = open_list();
  await server.last.reply(page(1, 10));
  void list.next();
  const second_page = server.last;
  void list.reload();
  await server.last.reply(page(1, 10));
  await second_page.reply(page(11, 20));
  expect(ids(list)).toEqual(numbers(1, 10));
  void list.next();
  expect(server.last.page).toBe(2);
});

test('a refresh reloads all pages that are shown, and lets `renew` adjust the rows', async () => {
  const renew = vi.fn((loaded: CouponItem[]) => loaded.slice(1));
  const list = open_list({ ...paged, renew });
  await server.last.reply(page(1, 15));
  void list.next();
  await server.last.reply(page(16, 30));
  expect(renew).not.toHaveBeenCalled();

  const has_replied = list.refresh();
  expect(server.last).toMatchObject({ page: 2, is_background_load: true });
  await server.last.reply(page(0, 30));
  expect(await has_replied).toBe(true);
  expect(renew).toHaveBeenCalledWith(rows(0, 30), rows(1, 30));
  expect(ids(list)).toEqual(numbers(1, 30));

  const is_lost = list.refresh();
  await server.last.reply(lost);
  expect(await is_lost).toBe(false);
});

describe('on screen', () => {
  function show(list: ReturnType<typeof open_list>, { list: name } = whole): void {
    cached_rows(name).show({ load: () => list.refresh(), arrived: () => Promise.resolve() });
  }

  test('a reload that a change has made stale ends with the next one', async () => {
    const list = open_list(whole);
    show(list);
    const refreshed = list.refresh();
    const stale = server.last;
    void cached_rows(whole.list).invalidate();
    await stale.reply(page(1, 2));
    await vi.waitFor(() => expect(server.last).not.toBe(stale));
    await server.last.reply(page(1, 1));
    expect(await refreshed).toBe(true);
    expect(ids(list)).toEqual([1]);
  });

  test('a list that has nothing to load yet isn’t loading after a change of the store', async () => {
    const nothing = { ...whole, list: list_of<CouponItem>('') };
    const list = open_list(nothing);
    show(list, nothing);
    reload_what_is_shown();
    await new Promise((resolve) => setTimeout(resolve, 10));
    expect([list.loading(), server.requests]).toEqual([false, []]);
  });
});

test('loads the next page after a pending reload', async () => {
  const list = open_list();
  await server.last.reply(page(1, 10));
  void list.reload();
  void list.next();
  expect(server.requests).toHaveLength(2);
  await server.last.reply(page(1, 10));
  await vi.waitFor(() => expect(server.last.page).toBe(2));
});

test.each<[string, unknown, unknown, number[]]>([
  ['null', null, true, []],
  ['nothing', '', true, []],
  ['a row twice', [{ id: 1 }, { id: 1 }, { id: 2 }], false, [1, 2]],
  ['rows without an id', [{ id: '' }, { id: null }, {}], false, [NaN, NaN, NaN]],
])('handles a reply with %s', async (_what, coupon_list_data, is_more_coupon, shown) => {
  const list = open_list();
  await server.last.reply({ coupon_list_data, is_more_coupon });
  expect(list.rows()?.map(({ id }) => Number(id || NaN))).toEqual(shown);
  expect(list.more()).toBe(false);
});

test('a late reply for the previous list of a page doesn’t change the new one', async () => {
  const name = signal('first');
  const list = new CachedList(() => ({ ...paged, list: list_of<CouponItem>(name()) }), server as unknown as ApiService);
  list.open();
  const first = server.last;
  name.set('second');
  list.open();
  await first.reply(lost);
  expect([list.rows(), list.failed(), list.loading()]).toEqual([null, false, true]);
  await server.last.reply(page(5, 6));
  expect(ids(list)).toEqual([5, 6]);
});

test('a first load that failed shows neither placeholders nor an empty list', async () => {
  const list = open_list();
  await server.last.reply(lost);
  expect([list.rows(), list.failed()]).toEqual([null, true]);
  void list.reload();
  await server.last.reply(page(1, 2, false));
  expect([ids(list), list.failed()]).toEqual([[1, 2], false]);
});

test('a list with a single page is requested without a page number, and reopens with all rows', async () => {
  open_list(whole);
  expect(server.last).not.toHaveProperty('page');
  await server.last.reply(page(1, 30));
  expect(ids(open_list(whole))).toHaveLength(30);
});

describe('a removed row', () => {
  test('can be put back between its neighbours, whatever else was removed or loaded', async () => {
    const list = open_list();
    await server.last.reply(page(1, 4));
    const [first, second, , fourth] = list.rows()!;
    const put_back = [first, second, fourth].map((row) => list.remove(row!));
    void list.next();
    // The server has one less on its first page too, so the second one alone would leave a row out.
    expect(server.last).toMatchObject({ page: 2, is_background_load: true });
    await server.last.reply({ coupon_list_data: [{ id: 3 }, { id: 5 }, { id: 6 }], is_more_coupon: false });
    for (const undo of put_back) undo();
    expect(ids(list)).toEqual(numbers(1, 6));
  });

  test('stays removed after the reply to an older request', async () => {
    const list = open_list();
    await server.last.reply(page(1, 3));
    void list.reload();
    const put_back = list.remove(list.rows()![1]!);
    await server.last.reply(page(1, 3));
    expect(ids(list)).toEqual([1, 3]);
    put_back();
    expect(ids(list)).toEqual([1, 2, 3]);
  });

  test('can be put back even if the user has left the page', async () => {
    const list = open_list();
    await server.last.reply(page(1, 3));
    const put_back = list.remove(list.rows()![0]!);
    const next_visit = open_list();
    expect(ids(next_visit)).toEqual([2, 3]);
    put_back();
    expect(ids(next_visit)).toEqual([1, 2, 3]);
  });

  test.each([
    ['stays removed after a reply from before the server saved the change', true, [1, 3]],
    ['is back in the next reply after a refusal', false, [1, 2, 3]],
  ])('%s', async (_what, is_saved, shown) => {
    const list = open_list();
    await server.last.reply(page(1, 3));
    let confirm!: (is_saved: boolean) => void;
    const saved = new Promise<boolean>((resolve) => (confirm = resolve));
    cached_rows(paged.list).change((rows) => rows.filter(({ id }) => Number(id) !== 2), saved);
    void list.reload();
    await server.last.reply(page(1, 3));
    expect(ids(list)).toEqual([1, 3]);
    void list.reload();
    confirm(is_saved);
    await saved;
    await server.last.reply(page(1, 3));
    expect(ids(list)).toEqual(shown);
  });
});
