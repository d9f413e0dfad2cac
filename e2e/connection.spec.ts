/*
 * Runs the app while its connection breaks or its cached files have gone bad, and checks what the
 * customer sees. The first group allows the service worker and starts each test only when the
 * files listed in `/ngsw.json` are cached, because its tests depend on a full cache. One helper
 * runs inside the page and the other inside the worker, so neither can use anything from this
 * module. The second group loads the app first, cuts the connection with `setOffline`, and expects
 * a notice, input that is kept, or a reload on return.
 */
import { expect, test } from './shop.ts';

const no_network = /Failed to load resource|net::ERR|ngsw|Failed to fetch/i;
const notice = "We've lost your connection.";

/** How many files of the app aren't cached yet. */
async function missing_files(): Promise<number> {
  // The keys of `hashTable` are the files' URLs. The relative address works because
  // `page.evaluate` runs this function in the app's own page.
  const { hashTable } = (await (await fetch('/ngsw.json')).json()) as { hashTable: object };
  // `caches.match` searches all caches of the origin and gives undefined for a file that is in
  // none of them, so the undefined entries are the ones to count.
  const cached = await Promise.all(Object.keys(hashTable).map((file) => caches.match(file)));
  return cached.filter((file) => !file).length;
}

/** Replaces a file in the service worker's cache by a reply without content, or removes that reply again. */
async function change_cached({ name, status }: { name: string; status?: number }): Promise<void> {
  for (const key of await caches.keys()) {
    const cache = await caches.open(key);
    const file = (await cache.keys()).find(({ url }) => url.includes(name));
    // With a status, an empty reply is stored under the same request, so the worker finds a broken
    // file there. Without one the entry is deleted, and the file has to come from the network
    // again.
    if (file) await (status ? cache.put(file, new Response('', { status })) : cache.delete(file));
  }
}

test.describe('with the files in the browser’s cache', () => {
  test.use({ expected_errors: [no_network], serviceWorkers: 'allow', saves_data: false });

  test.beforeEach(async ({ shop, page }) => {
    // The browser caches the files only when the page is idle.
    test.setTimeout(90_000);
    await shop.knows('dana@example.com');
    await shop.open();
    // These 50 seconds count towards the 90 of the test, so raising one limit means checking the
    // other. The full cache also implies a running worker, which the `!` in the first test relies
    // on.
    await expect.poll(() => page.evaluate(missing_files), { timeout: 50_000 }).toBe(0);
  });

  test('a new release loads if the host has deleted a file before it was cached', async ({ shop, page, context }) => {
    const [worker] = context.serviceWorkers();
    await worker!.evaluate(change_cached, { name: '/coupon-detail.page', status: 404 });
    await page.route('**/index.html', (route) => route.fulfill({ body: '<app-root><script src="main-new.js">' }));
    const pages: boolean[] = [];
    // Notes for each navigation whether the worker answered it. The listener must be there before
    // `shop.go`, or the reload could be missed.
    page.on('response', (response) => {
      if (response.request().isNavigationRequest()) pages.push(response.fromServiceWorker());
    });
    // The broken entry is removed only when the app asks for a page that bypasses the worker.
    // Removed any earlier, the file could load at the first attempt, and nothing would force the
    // reload that this test is about.
    await page.route('**/?ngsw-bypass', async (route) => {
      await worker!.evaluate(change_cached, { name: '/coupon-detail.page' });
      await route.continue();
    });
    await shop.go('coupon-detail?coupon_id=9001');
    await shop.shows('CouponDetailPage');
    // The worker would have replied with the old release.
    expect(pages).toEqual([false]);
    await expect(page).toHaveURL(/\/#\/coupon-detail/);
  });

  test('the app starts without a connection, and goes on by itself once it is online', async ({
    shop,
    page,
    context,
  }) => {
    await context.setOffline(true);
    // Offline, a reload can get its files only from the worker's cache. After the connection is
    // back the test touches nothing, so the home page has to appear by the app's own doing.
    await page.reload();
    await shop.shows('AppIssuePage');
    await context.setOffline(false);
    await shop.shows('MemberHomePage');
  });
});

test.describe('a connection that breaks', () => {
  test.use({ expected_errors: [no_network] });

  test('is announced once, and the page stays as it was', async ({ shop, page, context }) => {
    await shop.knows('dana@example.com');
    await shop.open();
    await shop.go('profile');
    await shop.shows('ProfilePage');
    await context.setOffline(true);
    // This also checks that there is just one notice, since the assertion fails when the locator
    // matches two elements.
    await expect(page.getByRole('alert')).toContainText(notice);
    await context.setOffline(false);
    await expect(page.getByRole('alert')).toHaveCount(0);
    await shop.shows('ProfilePage');
  });

  test('is announced in a dialog as well, when the customer sends something', async ({ shop, page, context }) => {
    await shop.knows('dana@example.com');
    await shop.open();
    await shop.raise('OPEN_MODEL:live_chat', { chat_id: 'chat-501' });
    const composer = page.getByRole('textbox', { name: 'message' });
    await composer.fill('Is it ready?');
    await context.setOffline(true);
    await composer.press('Enter');
    // The notice of the page is below the dialog.
    await expect(page.locator('ion-toast, .offline-notice.over-all')).toContainText(notice);
    // The message wasn't delivered, so its text has to stay in the box for another try.
    await expect(composer).toHaveValue('Is it ready?');
  });

  test('is announced in a dialog that changes something, too', async ({ shop, page, context }) => {
    await shop.knows('dana@example.com');
    await shop.open('profile');
    await page.getByRole('button', { name: 'Change Email' }).click();
    const email = page.locator('app-update-email').getByLabel('Email');
    await email.fill('dana@work.example');
    await page.getByRole('button', { name: 'Update' }).click();
    await page.getByLabel('Token').fill('123456');
    // The connection is cut only now, because the steps before it, up to the token, need replies.
    await context.setOffline(true);
    await page.getByRole('button', { name: 'Submit' }).click();
    // A request that fails doesn't tell whether it arrived, so the message must leave that open.
    await expect(page.locator('ion-toast', { hasText: 'this may have been saved' })).toBeVisible();
  });

  test('and returns reloads a list that has failed to load', async ({ shop, page, context }) => {
    await shop.knows('dana@example.com');
    // Only one request gets the error. The one made after the connection returns gets the normal
    // reply, so the rows can appear.
    await shop.replies({ get_coupons: { reply: { status: 'error', message: 'Not now' }, times: 1 } });
    await shop.open('unused-coupons');
    await expect(page.getByText('This didn’t load')).toBeVisible();
    await context.setOffline(true);
    await expect(page.getByText('No internet connection')).toBeVisible();
    await context.setOffline(false);
    await expect(page.locator('coupon-row').first()).toBeVisible();
  });

  test('and returns reloads the terms of a membership too', async ({ shop, page, context }) => {
    await shop.knows('dana@example.com');
    await shop.replies({ get_single_membership_data: 'drop' });
    await shop.open();
    await shop.raise('OPEN_MODEL:membership_terms', { type: 'perks', membership_id: '31' });
    const sheet = page.locator('app-membership-terms');
    await expect(sheet).toContainText('This didn’t load');
    // The reply is repaired before the connection is cut, while the sheet still shows its failure.
    // What makes the terms appear later is therefore the return of the connection.
    await shop.replies({ get_single_membership_data: {} });
    await context.setOffline(true);
    await expect(sheet).toContainText('No internet connection');
    await context.setOffline(false);
    await expect(sheet).toContainText('Members enjoy amazing VIP perks!');
  });
});
