import { expect, test } from './shop.ts';

const outback = 'vehicle_profile_id=7001';

/** A list of each kind, and the page that its rows open. */
const lists = [
  ['unused-coupons', 'CouponDetailPage'],
  ['inbox-messages', 'MessageDetailsPage'],
  ['invoice-list?invoice_list_status=all', 'InvoiceDetailPage'],
  ['upcoming-appt', 'ApptDetailsPage'],
  ['history-appt', 'ApptDetailsPage'],
  ['vehicle-service-history?vehicle_filter=4S4BSAFC8K3312087:88001', 'ViewSingleServiceDetailsPage'],
  [`maintenance-schedule-data?${outback}`, 'SingleMaintenanceScheduleDetailsPage'],
  [`recalls?${outback}`, 'SingleRecallDetailsPage'],
  ['not-shared-code', 'GiftCodeDetailPage'],
] as const;

// Low enough that each list scrolls.
test.use({ viewport: { width: 390, height: 480 } });

for (const [address, opens] of lists) {
  test(`a row of ${address.replace(/\?.*/, '')} opens, and “back” scrolls to it again`, async ({ shop, page }) => {
    await shop.knows('dana@example.com');
    await shop.open();
    await shop.go(address);
    const rows = page.locator('list-rows ion-item');
    await expect(rows.first()).toBeVisible();
    await shop.settled();
    // The list may load more rows below this one.
    const row = rows.nth((await rows.count()) - 1);
    await row.evaluate((element) => element.scrollIntoView({ block: 'center' }));
    await shop.settled();
    const { x, y, height } = (await row.boundingBox())!;
    await page.mouse.click(x + 100, y + height / 2);
    await shop.shows(opens);
    await page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
    await expect.poll(async () => Math.abs(((await row.boundingBox())?.y ?? Infinity) - y)).toBeLessThan(3);
  });
}
