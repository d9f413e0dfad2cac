import { expect, test } from './shop.ts';

// 1280 × 1024 pixels at 400 %.
test.use({ viewport: { width: 320, height: 256 } });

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
