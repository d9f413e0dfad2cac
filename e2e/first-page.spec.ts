import type { Response } from '@playwright/test';

import { expect, test } from './shop.ts';

/** What the first page must not bring along, by a word that stands in its code. */
const not_yet = {
  payment: 'js.stripe.com',
  chat: 'twilsock',
  map: 'maps.googleapis',
  cropper: 'image-cropper',
  slider: 'swiper',
  'date control': 'calendar-day',
};

test('a guest’s first page is light', async ({ shop, page }) => {
  const responses: Response[] = [];
  page.on('response', (response) => responses.push(response));
  await shop.open();
  await shop.shows('GuestHomePage');
  await page.waitForLoadState('networkidle');

  const sizes = responses.map(async (response) => {
    await response.finished();
    const { responseBodySize, responseHeadersSize } = await response.request().sizes();
    return responseBodySize + responseHeadersSize;
  });
  const total = (await Promise.all(sizes)).reduce((sum, size) => sum + size, 0);
  expect(total, 'bytes').toBeLessThanOrEqual(230_000);
  expect(sizes.length, 'requests').toBeLessThanOrEqual(20);

  const scripts = responses.filter((response) => response.url().endsWith('.js'));
  const code = (await Promise.all(scripts.map((script) => script.text()))).join('\n');
  for (const [what, word] of Object.entries(not_yet)) expect(code.includes(word), what).toBe(false);
});

test('no other host is asked for anything', async ({ shop, page }) => {
  const hosts = new Set<string>();
  page.on('request', (request) => hosts.add(new URL(request.url()).host));
  await shop.open();
  await page.waitForLoadState('networkidle');
  expect([...hosts]).toEqual([new URL(page.url()).host]);
});

test.describe('on a line with something to spare', () => {
  test.use({ saves_data: false });

  test('the code of the next pages is there before the tap', async ({ shop, page }) => {
    const pieces: string[] = [];
    page.on('request', (request) => request.url().endsWith('.js') && pieces.push(request.url()));
    const last_piece = page.waitForRequest(/check-out\.dialog/);
    await shop.knows('dana@example.com');
    await shop.open();
    await last_piece;
    // A busy machine takes its time to ask for the pieces that these import.
    await page.evaluate((pieces) => Promise.all(pieces.map((piece) => import(piece))), pieces);

    await page.route('**/*.js', (route) => route.abort());
    await shop.go('unused-coupons');
    await shop.shows('UnusedCouponsPage');
    await page.locator('ion-footer').getByRole('button', { name: 'More' }).click();
    await expect(page.locator('ion-action-sheet')).toBeVisible();
  });
});
