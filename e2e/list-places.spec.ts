/*
 * Opens a row of a list, goes back and checks that the row stands at the same height on the screen
 * as before. The first test does this for several kinds of list with the phone's back button. The
 * second uses the browser's history for vehicles, and also checks that a cancelled choice leaves
 * no place to return to. Positions are measured only after scrolling and loading have settled.
 */
import type { Locator } from '@playwright/test';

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

// The query is cut from the title, so "recalls?vehicle_profile_id=7001" reads as "recalls".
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
    // Scrolling near the end can make the list load more, so the position is measured only after
    // things settle again.
    await row.evaluate((element) => element.scrollIntoView({ block: 'center' }));
    await shop.settled();
    const { x, y, height } = (await row.boundingBox())!;
    // A locator's click may scroll the row first and spoil the measured position, while a click at
    // a point doesn't. With a top of 200 and a height of 60 it lands at 230.
    await page.mouse.click(x + 100, y + height / 2);
    await shop.shows(opens);
    // The observer is in place before the back event, so it can't miss the moment the rows appear.
    // It disconnects first and thus raises a single resize, which must not disturb the restored
    // place.
    await page.evaluate(() => {
      // The phone's keyboard may close only when the list has opened.
      const opened = new MutationObserver(() => {
        if (!document.querySelector('list-rows ion-item')) return;
        opened.disconnect();
        dispatchEvent(new Event('resize'));
      });
      opened.observe(document, { childList: true, subtree: true });
      document.dispatchEvent(new Event('backbutton'));
    });
    // A row that isn't there yet counts as infinitely far away, so polling goes on. From 210, a
    // top of 212.4 passes and 213 doesn't.
    await expect.poll(async () => Math.abs(((await row.boundingBox())?.y ?? Infinity) - y)).toBeLessThan(3);
  });
}

test('a list of vehicles scrolls to the opened one again, but not after “Cancel”', async ({ shop, page }) => {
  await shop.knows('dana@example.com');
  await shop.open();
  await shop.go('active-vehicles');
  const rows = page.locator('list-rows ion-item');
  const top_of = async (row: Locator) => Math.round((await row.boundingBox())?.y ?? Infinity);
  await expect(rows.first()).toBeVisible();
  await shop.settled();
  const top = await top_of(rows.first());
  // The last one is only on file, so the app asks what to do.
  const on_file = rows.last();
  for (const [row, opens] of [
    [rows.nth(2), 'ViewVehicleDetailsPage'],
    [on_file, 'ViewVehicleOnFileServicePage'],
  ] as const) {
    // A centred row needs no more scrolling to be clicked, so the place measured next is still
    // right at the click.
    await row.evaluate((element) => element.scrollIntoView({ block: 'center' }));
    const place = await top_of(row);
    await row.click();
    // Comparing locators works because the array holds the very same object.
    if (row === on_file) await page.getByRole('button', { name: 'View vehicle record on file' }).click();
    await shop.shows(opens);
    await page.goBack();
    await expect.poll(() => top_of(row)).toBe(place);
  }

  // The list is still scrolled to its end from the last round. After "Cancel", coming back must
  // show it from the top instead.
  await on_file.click();
  await page.getByRole('button', { name: 'Cancel' }).click();
  await shop.go('member-home');
  await shop.shows('MemberHomePage');
  await page.goBack();
  await shop.shows('ActiveVehiclesPage');
  // The comparison below runs once without retrying, so a late scroll has to be over by then.
  await shop.settled();
  expect(await top_of(rows.first())).toBe(top);
});
