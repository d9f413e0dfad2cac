/*
 * Tests how the app starts when script files are missing, blocked or cut off by a lost connection.
 * `release` plays an old release by answering 404 for chosen files until enough page loads have
 * happened, and each test then checks which page opens and whether the address survived. The
 * routes must be in place before the first navigation, as they act on the start itself.
 */
import type { Page } from '@playwright/test';

import { expect, test } from './shop.ts';

// The blocked files make the browser log errors, and the `shop` fixture would fail the test for
// them.
test.use({ expected_errors: [/Failed to load resource|dynamically imported module|net::ERR/] });

/** Until the page has loaded more than `loads` times, it is that of an old release, whose files are gone. */
async function release(page: Page, gone: RegExp, loads = 1): Promise<() => number> {
  let loaded = 0;
  page.on('request', (request) => {
    if (request.isNavigationRequest()) loaded++;
  });
  // With `loads` = 2 the first two documents get 404 for these files, and the third gets the real
  // ones.
  await page.route(gone, (route) => (loaded > loads ? route.continue() : route.fulfill({ status: 404 })));
  await page.route('**/index.html', async (route) => {
    const response = await route.fetch();
    await route.fulfill({ response, body: (await response.text()).replace(/main-\w+/, 'main-new') });
  });
  // A function, so that the caller reads the count at that moment and not the 0 from before the
  // first load.
  return () => loaded;
}

/**
 * Matches `/coupon-detail-X1.js` but not `/main-X1.js`, so the app itself starts and only code
 * that it loads later is gone.
 */
const pages_code = /\/(?!main|polyfills)[^/]*\.js$/;

const mail = 'forget-password/dana%40example.com';

for (const [what, gone, opens] of [
  ['at the same address', /\/main-/, 'ForgetPasswordPage'],
  ['even if no script has loaded', /\/(main|polyfills)-/, 'GuestHomePage'],
] as const) {
  test(`After 20 seconds the start-up screen offers another try, and then one more, ${what}`, async ({
    shop,
    page,
  }) => {
    await release(page, gone, 2);
    await page.goto(`/#/${mail}`);
    const again = page.getByRole('button', { name: 'Try again' });
    // Moves the page's animations to this time, so the test needn't really wait 20 seconds.
    const wait_until = (seconds: number) =>
      page.evaluate((time) => document.getAnimations().forEach((one) => (one.currentTime = time)), seconds * 1000);
    await wait_until(19);
    await expect(again).toBeHidden();
    await wait_until(21);
    await again.click();
    // The first address has no query. Without this wait the next step could still move the
    // animations of the old document.
    await page.waitForURL(/\?/);
    await wait_until(21);
    await again.click();
    await shop.shows(opens);
  });
}

for (const [who, email, address, name, gone] of [
  ['a member', 'dana@example.com', 'coupon-detail?coupon_id=9001', 'CouponDetailPage', /\/coupon-detail/],
  ['a guest with a mail’s link', '', mail, 'ForgetPasswordPage', pages_code],
] as const) {
  test(`A new release loads during the start of ${who}, at the same address`, async ({ shop, page }) => {
    if (email) await shop.knows(email);
    await release(page, gone);
    await shop.open(address);
    await shop.shows(name);
  });
}

test('A new release loads during the start from a verification mail, and the mail still signs in', async ({
  shop,
  page,
}) => {
  // The session isn't stored on the device, so only the address can sign the member in.
  const { token, subscriber_id } = await shop.session('nina@example.com');
  await release(page, pages_code);
  await shop.open(`_verificationSuccess/${token}/${subscriber_id}`);
  await shop.shows('MemberHomePage');
  expect(page.url()).not.toContain(token);
});

test('The app restarts only once by itself, and then offers another try', async ({ shop, page }) => {
  const loaded = await release(page, pages_code, 2);
  await page.goto(`/#/${mail}`);
  const again = page.getByRole('button', { name: 'Try again' });
  await expect(again).toBeVisible();
  // The first start and one restart; a third load would be a loop.
  expect(loaded()).toBe(2);
  expect(page.url()).toContain(mail);
  // The service worker would reply with the old release again.
  const new_release = page.waitForRequest(/\?ngsw-bypass/);
  await again.click();
  await new_release;
  await shop.shows('ForgetPasswordPage');
});

test('“Try again” opens a page whose code got lost on the way', async ({ shop, page }) => {
  await shop.knows('dana@example.com');
  await page.route('**/coupon-detail*.js', (route) => route.abort(), { times: 1 });
  await shop.open('coupon-detail?coupon_id=9001');
  await shop.shows('AppIssuePage');
  await page.getByRole('button', { name: 'Try again' }).click();
  await shop.shows('CouponDetailPage');
});

test('A first start that loses the connection goes on when it is back, at the same address', async ({
  shop,
  page,
  context,
}) => {
  // Neither the page nor the one that reports the lost connection can load.
  await page.route(pages_code, async (route) => {
    await context.setOffline(true);
    await route.abort();
  });
  await page.goto(`/#/${mail}`);
  await expect(page.getByRole('button', { name: 'Try again' })).toBeVisible();
  // This comes before going online, or the next request for code would cut the connection again.
  await page.unroute(pages_code);
  await context.setOffline(false);
  await shop.shows('ForgetPasswordPage');
});
