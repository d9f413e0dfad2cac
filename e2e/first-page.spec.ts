/*
 * Measures what the app loads over the network: the weight and the code of a guest's first page,
 * the hosts that are asked, and the code that is fetched ahead for later pages. The listeners are
 * registered before the app opens, as earlier requests would be missed. The last test turns data
 * saving off, lets the preloading finish and then blocks scripts, so that the next page has to
 * work with what is already there.
 */
import type { Response } from '@playwright/test';

import { expect, test } from './shop.ts';

/** Code that the first page must not load, each with a word that is in it. */
const not_yet = {
  payment: 'js.stripe.com',
  chat: 'twilsock',
  map: 'maps.googleapis',
  cropper: 'imageCropped',
  slider: 'swiper',
  'date control': 'calendar-day-active',
};

test('a guest’s first page is light', async ({ shop, page }) => {
  const responses: Response[] = [];
  page.on('response', (response) => responses.push(response));
  await shop.open();
  await shop.shows('GuestHomePage');
  await page.waitForLoadState('networkidle');

  // Sizes are known only once a response has finished. Headers count too, so many tiny files also
  // use up the budget.
  const sizes = responses.map(async (response) => {
    await response.finished();
    const { responseBodySize, responseHeadersSize } = await response.request().sizes();
    return responseBodySize + responseHeadersSize;
  });
  const total = (await Promise.all(sizes)).reduce((sum, size) => sum + size, 0);
  expect(total, 'bytes').toBeLessThanOrEqual(240_000);
  expect(sizes.length, 'requests').toBeLessThanOrEqual(24);

  const scripts = responses.filter((response) => response.url().endsWith('.js'));
  const code = (await Promise.all(scripts.map((script) => script.text()))).join('\n');
  for (const [what, word] of Object.entries(not_yet)) expect(code.includes(word), what).toBe(false);
});

test('the app sends no request to any other host', async ({ shop, page }) => {
  const hosts = new Set<string>();
  page.on('request', (request) => hosts.add(new URL(request.url()).host));
  await shop.open();
  await page.waitForLoadState('networkidle');
  expect([...hosts]).toEqual([new URL(page.url()).host]);
});

test.describe('without data saving', () => {
  test.use({ saves_data: false });

  test('the code of the next pages loads before the tap', async ({ shop, page }) => {
    const files: string[] = [];
    page.on('request', (request) => request.url().endsWith('.js') && files.push(request.url()));
    // Starts to wait before the app opens, or the request could pass unnoticed.
    const last_preload = page.waitForRequest(/check-out\.dialog/);
    await shop.knows('dana@example.com');
    await shop.open();
    await last_preload;
    // On a busy machine the files that these import are requested later.
    await page.evaluate((files) => Promise.all(files.map((file) => import(file))), files);

    // From here on no script arrives, so the page and its action sheet can open only with code
    // that was loaded ahead.
    await page.route('**/*.js', (route) => route.abort());
    await shop.go('unused-coupons');
    await shop.shows('UnusedCouponsPage');
    await page.locator('ion-footer').getByRole('button', { name: 'More' }).click();
    await expect(page.locator('ion-action-sheet')).toBeVisible();
  });
});
