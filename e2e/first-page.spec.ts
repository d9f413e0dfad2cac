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
  const sizes: Promise<number>[] = [];
  const scripts: Promise<string>[] = [];
  page.on('response', (response) => {
    const size = async () => {
      await response.finished();
      const { responseBodySize, responseHeadersSize } = await response.request().sizes();
      return responseBodySize + responseHeadersSize;
    };
    sizes.push(size());
    if (response.url().endsWith('.js')) scripts.push(response.text());
  });
  await shop.open();
  await shop.shows('GuestHomePage');
  await page.waitForLoadState('networkidle');

  const total = (await Promise.all(sizes)).reduce((sum, size) => sum + size, 0);
  expect(total, 'bytes').toBeLessThanOrEqual(230_000);
  expect(sizes.length, 'requests').toBeLessThanOrEqual(20);

  const code = (await Promise.all(scripts)).join('\n');
  for (const [what, word] of Object.entries(not_yet)) expect(code.includes(word), what).toBe(false);
});

test('no other host is asked for anything', async ({ shop, page }) => {
  const hosts = new Set<string>();
  page.on('request', (request) => hosts.add(new URL(request.url()).host));
  await shop.open();
  await page.waitForLoadState('networkidle');
  expect([...hosts]).toEqual([new URL(page.url()).host]);
});
