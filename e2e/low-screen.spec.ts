import type { Locator } from '@playwright/test';

import { expect, test } from './shop.ts';

// 1280 × 1024 pixels at 400 %.
test.use({ viewport: { width: 320, height: 256 } });

/** Fails if something else covers the middle of the element. */
const expect_uncovered = (element: Locator): Promise<void> => element.click({ trial: true });

test('at 400 % the whole page scrolls, and “back” leads to the same row', async ({ shop, page }) => {
  await shop.knows('dana@example.com');
  await shop.open();
  await shop.go('invoice-list?invoice_list_status=all');
  const rows = page.locator('list-rows ion-item');
  await expect(rows.first()).toBeVisible();
  await shop.settled();
  await page.mouse.move(160, 240);
  await page.mouse.wheel(0, 700);
  await expect(page.locator('#mainContent ion-header')).not.toBeInViewport();
  await expect(page.locator('#mainContent ion-footer')).not.toBeInViewport();

  const row = rows.nth(4);
  await row.evaluate((element) => element.scrollIntoView({ block: 'center' }));
  const { y } = (await row.boundingBox())!;
  await row.click();
  await shop.shows('InvoiceDetailPage');
  await page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
  await expect.poll(async () => Math.abs(((await row.boundingBox())?.y ?? Infinity) - y)).toBeLessThan(3);
});

for (const [address, text] of [
  ['member-home', 'Auto repair in Maplewood since 1987'],
  ['schedule-new-step', "What's your vehicle?"],
  ['message-details?msg_id=1', 'Your Outback is ready'],
  ['view-vehicle-details?vehicle_profile_id=7001', 'Personalize your vehicle'],
] as const) {
  test(`at 400 % nothing covers “${text}”`, async ({ shop, page }) => {
    await shop.knows('dana@example.com');
    await shop.open();
    await shop.go(address);
    await expect_uncovered(page.locator('#mainContent ion-content').getByText(text));
  });
}
