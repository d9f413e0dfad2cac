/*
 * Checks on which page an app starts, what it requests on the way and what survives a bad start.
 * The tests first set the conditions, such as the kind of shop, the stored keys, the replies or a
 * restricted browser, and then load the page, because the start reads them only once. Many reload
 * afterwards, so that a second start meets what the first has stored. Tables of rows feed loops
 * that make one test from each row.
 */
import type { Page } from '@playwright/test';

import { settings } from '../src/settings.ts';
import { Phone } from './phone.ts';
import { expect, type Shop, test } from './shop.ts';

test.describe('the start', () => {
  test.use({ expected_errors: [/Failed to load resource/] });

  const starts: [what: string, shop: string, lost: string, page: string][] = [
    ['a shop with one location', 'one', '', 'GuestHomePage'],
    ['a chain with one location', 'one_of_a_chain', '', 'GuestHomePage'],
    ['a chain with several locations', 'several', '', 'LocationListPage'],
    ['a shop whose app is not connected', 'not_connected', '', 'AppIssuePage'],
    ['a lost list of locations', 'one', 'get_location_list', 'AppIssuePage'],
    ['lost shop details', 'one', 'shopdetails', 'AppIssuePage'],
  ];
  for (const [what, kind, lost, name] of starts) {
    test(`${what} leads to ${name}`, async ({ shop }) => {
      await shop.is(kind);
      // The row's action becomes the key: the fifth row gives { get_location_list: 'drop' }, while
      // the first four leave the replies as they are.
      if (lost) await shop.replies({ [lost]: 'drop' });
      await shop.open();
      await shop.shows(name);
    });
  }

  test('opens for a new visitor though a reply takes more than half of the time limit', async ({ shop, page }) => {
    // All limits are a tenth of the real ones, so that the test is short.
    await page.addInitScript(() => {
      // Keeps the built-in function before it is replaced. A replacement that looked up
      // AbortSignal.timeout itself would call itself without end.
      const timeout = AbortSignal.timeout.bind(AbortSignal);
      AbortSignal.timeout = (limit) => timeout(limit / 10);
    });
    // With limits cut to a tenth, 1200 ms weigh as much as 12 seconds would against the real ones.
    await shop.replies({ shopdetails: { delay: 1200 } });
    await shop.open();
    await shop.shows('GuestHomePage');
  });

  test('opens for a new visitor though the first request gets no reply', async ({ shop, page }) => {
    // The clock has to be in place before the page loads, so that the timers of the app's start
    // run on it.
    await page.clock.install();
    await shop.replies({ get_location_list: { delay: 60_000, times: 1 } });
    const asked = page.waitForRequest(/get_location_list/);
    await page.goto('/');
    // The jump in time must come after the request has left, or the wait for its reply might not
    // have begun.
    await asked;
    // Only the page's clock moves. The held reply is still far off, so the home page can't depend
    // on it.
    await page.clock.fastForward(10_000);
    await shop.shows('GuestHomePage');
  });

  test('doesn’t hang when the shop’s details are empty', async ({ shop }) => {
    // The reply arrives and is well formed, but both of its sections are null, which is a
    // different case from a lost reply.
    await shop.replies({ shopdetails: { reply: { shop_info: null, css_info: null } } });
    await shop.open();
    await shop.shows('AppIssuePage');
  });

  test('keeps a returning customer’s page open when the shop’s details don’t load', async ({ shop, page }) => {
    // This first, undisturbed visit makes the customer a returning one. It has to settle before
    // the replies change.
    await shop.open();
    await shop.settled();
    await shop.replies({ get_location_list: 'refuse', shopdetails: { drop: true, delay: 500 } });
    await page.reload();
    await shop.shows('GuestHomePage');
    await shop.go('signupa');
    await page.getByLabel('First Name').fill('Tina');
    // The name is typed before this wait, so a late failure that redraws or leaves the page would
    // lose it and fail the next check.
    await shop.settled();
    await expect(page.getByLabel('First Name')).toHaveValue('Tina');
  });

  test('keeps a member signed in when only the check for updates doesn’t know them', async ({ shop }) => {
    // Only this action denies the member; the replies to the others, auto_login among them, stay
    // as they were.
    await shop.replies({ check_app_updates: { reply: { status: 'member_not_found', message: 'Who?' } } });
    await shop.knows('dana@example.com');
    await shop.open();
    await shop.go('profile');
    await shop.settled();
    await shop.shows('ProfilePage');
  });

  test('goes on after “Try again” once the server replies', async ({ shop, page }) => {
    await shop.replies({ shopdetails: 'drop' });
    await shop.open();
    await shop.shows('AppIssuePage');
    // An entry without options replaces 'drop', and the action gets its usual reply again.
    await shop.replies({ shopdetails: {} });
    await page.getByRole('button', { name: 'Try again' }).click();
    await shop.shows('GuestHomePage');
  });
});

test.describe('a member stays signed in', () => {
  test.use({ expected_errors: [/Failed to load resource/] });

  /** Replies without usable data. */
  const unusable = [{ message: 'Internal error' }, [], { status: 'success' }];
  const asked = ['get_location_list', 'shopdetails', 'auto_login', 'get_subs_earned_offer_list'];
  for (const action of asked) {
    test(`whatever the server replies to ${action} at the start`, async ({ shop, page }) => {
      await shop.is('several');
      await shop.knows('dana@example.com');
      // Without a remembered store, a shop with several could start with the list of locations
      // instead of the member's home page.
      await shop.remember({ LOCATION_ID_KEY: '11' });
      await shop.open();
      for (const reply of unusable) {
        await shop.replies({ [action]: { reply } });
        const replied = page.waitForResponse(`**/${action}`);
        await page.reload();
        await replied;
        // The home page may already be showing when the reply arrives. The pause gives the app
        // time to react wrongly before the check.
        await page.waitForTimeout(300);
        await shop.shows('MemberHomePage');
      }
      await shop.replies({ [action]: {} });
      // The address shows that the app still logs the member in, and still at store 11, after the
      // three unusable replies.
      const asked_at = page.waitForRequest('**/101/11/auto_login');
      await page.reload();
      await asked_at;
      await shop.shows('MemberHomePage');
    });
  }

  /** The store in the member's account, the store of the last session, and where the app starts. */
  const places: [what: string, shop: string, account: string, ran: string, page: string, store: string][] = [
    ['in a shop with one location, whatever the account carries', 'one', '7', '7', 'MemberHomePage', '0'],
    ['at the store of the account', 'several', '12', '11', 'MemberHomePage', '12'],
    ['where the session ran when the account’s store is gone', 'several', '13', '11', 'MemberHomePage', '11'],
    ['and chooses when both are gone', 'several', '13', '14', 'LocationListPage', ''],
    ['at the only store that is left of a chain', 'one_of_a_chain', '12', '12', 'MemberHomePage', '11'],
  ];
  for (const [what, kind, account, ran, name, store] of places) {
    test(what, async ({ shop, page }) => {
      await shop.is(kind);
      const { subscriber_data } = await shop.knows('dana@example.com');
      // The two sources are set apart on purpose: the key holds the last session's store, the
      // account its own. In the third row the account says 13, which is gone, and the session 11,
      // so the app starts at 11.
      await shop.remember({ LOCATION_ID_KEY: ran, subscriber_data: { ...subscriber_data, location_id: account } });
      await shop.open();
      await shop.shows(name);
      await shop.settled();
      // The callback runs in the browser and can't see this file's variables, so the database name
      // is passed in as an argument.
      const stored = await page.evaluate(
        (name) => ['TOKEN_DATA_KEY', 'LOCATION_ID_KEY'].map((key) => localStorage.getItem(`${name}/${key}`)),
        settings.database_name,
      );
      // Values are stored as JSON, so store 11 is read as "11" with its quotes. The token must be
      // there even in the row that ends without a store, since choosing again is no sign-out.
      expect(stored).toEqual([expect.any(String), store ? `"${store}"` : null]);
      if (store) return;
      await page.getByRole('button', { name: 'Maplewood' }).click();
      await shop.shows('MemberHomePage');
    });
  }
});

test.describe('while the app’s code is loading', () => {
  const [list, details] = ['101/get_location_list', '101/0/shopdetails'];

  type Prepare = (shop: Shop, page: Page) => Promise<unknown>;
  // Only the browser's report of its state changes. The network still works, so a request sent
  // regardless would be recorded.
  const go_offline: Prepare = (_shop, page) =>
    page.addInitScript(() => Object.defineProperty(navigator, 'onLine', { value: false }));

  /** What the app requests before its code has loaded, and what after that. */
  const starts: [what: string, prepare: Prepare, before: string[], after: string[]][] = [
    ['a new visitor’s requests leave', (shop) => shop.is('one'), [list, details], []],
    ['a chain’s list leaves', (shop) => shop.is('several'), [list], []],
    ['a single store’s list leaves', (shop) => shop.is('one_of_a_chain'), [list], ['101/11/shopdetails']],
    ['nothing leaves for a known shop', (shop) => shop.remember({ LOCATION_ID_KEY: '0' }), [], [list, details]],
    ['nothing leaves for a member', (shop) => shop.remember({ TOKEN_DATA_KEY: 'token' }), [], [list, details]],
    ['nothing leaves on a phone', (_shop, page) => Phone.around(page, 'android'), [], [list, details]],
    ['nothing leaves without a connection', go_offline, [], []],
  ];
  for (const [what, prepare, before, after] of starts) {
    test(what, async ({ shop, page }) => {
      const requests: string[] = [];
      page.on('request', (request) => {
        // Cuts the host off, so that an entry reads like '101/11/shopdetails', the form used in
        // the table.
        const action = /101\/.*(get_location_list|shopdetails)$/.exec(request.url());
        if (action) requests.push(action[0]);
      });
      let load_code = (): void => undefined;
      // A promise runs its callback at once, so `load_code` is already the resolver when the route
      // below is set up.
      const may_load = new Promise<void>((resolve) => (load_code = resolve));
      // Holds back the main script alone. Whatever is requested meanwhile is sent without it.
      await page.route(/main-\w+\.js/, async (route) => {
        await may_load;
        await route.continue();
      });
      await prepare(shop, page);
      // Not awaited yet, as the page may not finish opening while its main script is held back.
      const opened = shop.open();
      // Where `before` is empty this passes immediately, so the second check after the pause is
      // the one that counts there.
      await expect.poll(() => requests).toEqual(before);
      // Time for a request that shouldn't leave yet.
      await page.waitForTimeout(300);
      expect(requests).toEqual(before);
      load_code();
      await opened;
      await shop.settled();
      // Compares the whole list in order, so an early request that the app repeats also fails. In
      // the first row both requests leave early and nothing may follow.
      expect(requests).toEqual([...before, ...after]);
    });
  }
});

test('an app that the shop has switched off stays closed while the details are loading', async ({ shop, page }) => {
  await shop.is('not_connected');
  await shop.open();
  await shop.shows('AppIssuePage');
  await shop.replies({ shopdetails: { delay: 1000 } });
  // The second start has the first one's stored data, but has to wait a second for fresh details.
  await page.reload();
  await shop.shows('AppIssuePage');
});

for (const [what, restrict] of [
  [
    'the browser’s storage is blocked',
    () =>
      Object.defineProperty(window, 'localStorage', {
        // Even touching `localStorage` throws here, before any key is read or written.
        get() {
          throw new DOMException('Access is denied', 'SecurityError');
        },
      }),
  ],
  [
    'the browser’s storage is full',
    () =>
      (Storage.prototype.setItem = () => {
        // Reading still works in this case; only writing fails.
        throw new DOMException('The quota has been exceeded', 'QuotaExceededError');
      }),
  ],
  // Over plain http browsers lack this function.
  ['the page came over plain http', () => Reflect.deleteProperty(Crypto.prototype, 'randomUUID')],
] as const) {
  test(`the app runs where ${what}`, async ({ context, shop }) => {
    const page = await context.newPage();
    // The script applies to this new page alone and runs before the page's own scripts. It is sent
    // as source text, so the functions in the table can't use variables from outside.
    await page.addInitScript(restrict);
    await page.goto('/');
    await page.getByRole('button', { name: 'Continue as guest' }).click();
    await expect(page.locator('#mainContent')).toHaveAttribute('data-page', 'GuestHomePage');
    await shop.open();
  });
}
