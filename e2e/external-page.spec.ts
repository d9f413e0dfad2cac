/*
 * Raises the event for an external page twice, first with an address on the shop's site and then
 * with one elsewhere, and expects a dialog for the first alone.
 */
import { expect, test } from './shop.ts';

test('only pages of the shop’s own site open inside the app', async ({ shop, page }) => {
  await shop.open();
  await shop.raise('OPEN_MODEL:external_page', { url: 'http://www.marlowstreet.example/reservation' });
  const frame = page.frameLocator('ion-modal iframe');
  await expect(frame.getByRole('heading', { name: 'Book a visit' })).toBeVisible();
  await expect(page.locator('ion-modal ion-spinner')).toHaveCount(0);
  await page.locator('ion-modal').getByRole('button', { name: 'Close' }).click();
  await expect(page.locator('ion-modal')).toHaveCount(0);

  await shop.raise('OPEN_MODEL:external_page', { url: 'https://elsewhere.example/reservation' });
  // A count of zero would pass at once, before a dialog had time to appear.
  await shop.settled();
  await expect(page.locator('ion-modal')).toHaveCount(0);
});
