/*
 * Checks the coupon list, the detail page, the barcode and above all what happens to a coupon when
 * it is marked as used. Each test starts with a known member. The tests about marking set the
 * server's replies first, then mark a coupon in one place and look for it in others. Where they
 * make the lists fail to load, the result must come from what the app itself remembers. A coupon
 * whose use fails has to return, and one whose use succeeds has to disappear from the unused ones
 * at once.
 */
import type { Locator, Page } from '@playwright/test';

import { read_barcode } from './code128.ts';
import { expect, test } from './shop.ts';

const brakes = 'Any brake service over $200';

const row = (page: Page, title: string): Locator => page.locator('coupon-row', { hasText: title });

/** Swipes a coupon, and marks it as used. */
async function mark_as_used(page: Page, title: string): Promise<void> {
  const sliding = row(page, title).locator('ion-item-sliding');
  // Opens the row with Ionic's own method instead of a gesture, which spares the test the timing
  // of a swipe. The button sits on the `end` side.
  await sliding.evaluate((element) => (element as HTMLIonItemSlidingElement).open('end'));
  await sliding.getByRole('button', { name: 'Mark As Used' }).click();
  // The dialog must name this coupon before the test confirms, so a mix-up of rows shows here.
  await expect(page.locator('confirm-with-code')).toContainText(title);
  await page.getByRole('button', { name: "Yes, I'm Sure" }).click();
}

test.beforeEach(async ({ shop }) => {
  await shop.knows('dana@example.com');
});

test('going back from a coupon restores the scroll position, and the coupon is read', async ({ shop, page }) => {
  await shop.open('unused-coupons');
  const last = row(page, 'Seasonal tire change');
  // More rows load when the end of the list is reached. `isVisible` answers at once without
  // waiting, so each round has to let the loading settle before it asks again.
  while (!(await last.isVisible())) {
    await page.locator('coupon-row').last().scrollIntoViewIfNeeded();
    await shop.settled();
  }
  await row(page, 'Battery test').click();
  await shop.shows('CouponDetailPage');
  await page.getByRole('button', { name: 'Coupons', exact: true }).click();
  await shop.shows('UnusedCouponsPage');
  await expect(row(page, 'Battery test')).toBeInViewport();
  await shop.settled();
  // Checked a second time because rows that arrive late could still move the list after its
  // position was restored.
  await expect(row(page, 'Battery test')).toBeInViewport();

  await expect(row(page, brakes).getByRole('img', { name: 'New' })).toHaveCount(1);
  await row(page, brakes).click();
  await shop.settled();
  // The list's reply now takes 2 seconds, but the row must be visible within 1. It can only come
  // from the rows that the app already has.
  await shop.replies({ get_coupons: { delay: 2000 } });
  await page.getByRole('button', { name: 'Coupons', exact: true }).click();
  await expect(row(page, brakes)).toBeVisible({ timeout: 1000 });
  await expect(row(page, brakes).getByRole('img', { name: 'New' })).toHaveCount(0);
});

test.describe('a list doesn’t end before its last row', () => {
  test.use({ expected_errors: [/Failed to load resource/] });

  test('when the first rows fit on the screen, and the next ones don’t load at first', async ({ shop, page }) => {
    // On a screen this tall the first rows leave space below them, so the customer has nothing to
    // scroll and needs a button to get more.
    await page.setViewportSize({ width: 390, height: 6000 });
    let requests = 0;
    // Counts the requests: the first passes, the second is aborted, and from the third on they
    // pass again. “Show More” therefore has to work as a retry.
    await page.route('**/get_coupons', (route) => (++requests === 2 ? route.abort() : route.continue()));
    await shop.open('unused-coupons');
    const more = page.getByRole('button', { name: 'Show More' });
    await more.click();
    await expect(row(page, 'Seasonal tire change')).toBeVisible();
    await expect(more).toHaveCount(0);
    await expect(page.locator('list-end')).toHaveCount(0);
  });
});

test('the barcode of a coupon can be scanned in both colour schemes', async ({ shop, page }) => {
  await shop.open('coupon-detail?coupon_id=9001');
  for (const colorScheme of ['light', 'dark'] as const) {
    await page.emulateMedia({ colorScheme });
    await page.getByRole('button', { name: 'MARK AS USED' }).click();
    // Decodes the image as it is drawn in each colour scheme. Coupon 9001 must read as `MSG9001`
    // in both.
    expect(await read_barcode(page.locator('bar-code img'))).toBe('MSG9001');
    await page.getByRole('button', { name: 'Cancel' }).click();
    // The dialog must be gone before the next round, which presses the button beneath it.
    await expect(page.locator('ion-modal')).toHaveCount(0);
  }
});

test('a coupon without a code shows no barcode', async ({ shop, page }) => {
  await shop.open('coupon-detail?coupon_id=9006');
  await page.getByRole('button', { name: 'MARK AS USED' }).click();
  await expect(page.locator('confirm-with-code')).toContainText('This cannot be undone');
  await expect(page.locator('bar-code')).toHaveCount(0);
});

test.describe('a coupon is never lost', () => {
  test.use({ expected_errors: [/Failed to load resource/] });

  for (const [how, reply] of [
    ['refused', 'refuse'],
    ['lost', 'drop'],
  ] as const) {
    test(`when its use was ${how}`, async ({ shop, page }) => {
      await shop.open('unused-coupons');
      const titles = page.locator('coupon-row h3');
      await expect(titles).toHaveCount(10);
      // The titles are kept in their order, so the comparison below also fails if the coupon comes
      // back in another place.
      const before = await titles.allTextContents();
      await shop.replies({ coupon_mark_as_used: reply });
      await mark_as_used(page, 'Tire rotation');
      await expect(page.locator('ion-toast.error')).toBeVisible();
      await shop.settled();
      // While the coupon was hidden, the list may have loaded more rows.
      expect((await titles.allTextContents()).slice(0, before.length)).toEqual(before);
    });
  }

  test('when its use is refused after the page was left', async ({ shop, page }) => {
    await shop.open('unused-coupons');
    await expect(row(page, brakes)).toBeVisible();
    await shop.settled();
    // The list can't be loaded again from here on, and the refusal takes 1.5 seconds. The row
    // therefore vanishes first, the page is left, and the app has to put the coupon back from its
    // own data.
    await shop.replies({
      get_coupons: 'drop',
      coupon_mark_as_used: { delay: 1500, reply: { status: 'error', message: 'Not now' } },
    });
    await mark_as_used(page, brakes);
    await expect(row(page, brakes)).toHaveCount(0);
    await shop.go('used-coupons');
    await shop.shows('UsedCouponsPage');
    await shop.go('unused-coupons');
    await expect(row(page, 'Tire rotation')).toBeVisible();
    await expect(row(page, brakes)).toBeVisible();
  });
});

test.describe('a coupon that was used', () => {
  test.use({ expected_errors: [/Failed to load resource/] });

  // Each entry pairs a route with the way to mark the coupon there. A new place needs only a new
  // entry, and the loop below runs the whole test for it.
  const places: [where: string, use: (page: Page) => Promise<void>][] = [
    ['unused-coupons', (page) => mark_as_used(page, brakes)],
    [
      'coupon-detail?coupon_id=9001',
      async (page) => {
        await page.getByRole('button', { name: 'MARK AS USED' }).click();
        await page.getByRole('button', { name: "Yes, I'm Sure" }).click();
      },
    ],
    [
      'member-home',
      async (page) => {
        await open_check_out_coupons(page);
        await page.locator('check-out-coupons ion-item', { hasText: brakes }).getByText('Mark As Used').click();
        await page.getByRole('button', { name: "Yes, I'm Sure" }).click();
      },
    ],
  ];
  for (const [where, use] of places) {
    test(`in ${where.split('?')[0]!} is shown as used everywhere, before anything reloads`, async ({ shop, page }) => {
      await shop.open('unused-coupons');
      await shop.settled();
      // All three places are opened while the replies still work, so that each has loaded the
      // coupon before it is used.
      await shop.go('coupon-detail?coupon_id=9001');
      await expect(page.locator('app-coupon-detail')).toContainText(brakes);
      await shop.go('member-home');
      await open_check_out_coupons(page);
      await expect(page.locator('check-out-coupons')).toContainText(brakes);
      await shop.settled();

      // Lists and details fail from here on. A place that shows the coupon as used can't have
      // learned it from the server.
      await shop.replies({ get_coupons: 'drop', get_single_coupon_details: 'drop' });
      await shop.go('used-coupons');
      await shop.shows('UsedCouponsPage');
      await shop.go(where);
      await use(page);
      await expect(page.locator('ion-toast.success')).toBeVisible();

      await shop.go('unused-coupons');
      // Another coupon is awaited first. Without it, the check for the missing row would also pass
      // on a list that hasn't been drawn yet.
      await expect(row(page, 'Tire rotation')).toBeVisible();
      await expect(row(page, brakes)).toHaveCount(0);
      await shop.go('coupon-detail?coupon_id=9001');
      await expect(page.locator('app-coupon-detail')).toContainText(brakes);
      await expect(page.getByRole('button', { name: 'MARK AS USED' })).toHaveCount(0);
      await shop.go('member-home');
      await open_check_out_coupons(page);
      await expect(page.locator('check-out-coupons')).toContainText('Tire rotation');
      await expect(page.locator('check-out-coupons')).not.toContainText(brakes);
    });
  }
});

async function open_check_out_coupons(page: Page): Promise<void> {
  await page.getByRole('button', { name: /Checkout scan/ }).click();
  await page.locator('app-check-out-vehicle').locator('ion-segment-button', { hasText: 'Coupons' }).click();
}

test.describe('on a weak connection', () => {
  test.use({ expected_errors: [/ERR_CONTENT_LENGTH_MISMATCH|ERR_EMPTY_RESPONSE/] });

  test('a coupon that was used stays used, though the reply got lost', async ({ shop, page }) => {
    await shop.open('unused-coupons');
    // The reply to the first attempt gets lost, yet the customer must see a success and no error.
    await shop.replies({ coupon_mark_as_used: { lose: true, times: 1 } });
    await mark_as_used(page, brakes);
    await expect(page.getByText('This coupon is marked as used')).toBeVisible();
    await expect(row(page, brakes)).toHaveCount(0);
    await page.locator('ion-segment-button', { hasText: 'Used/Exp.' }).click();
    // The list loads normally in this test, so the coupon has to turn up among the used ones as
    // well.
    await expect(row(page, brakes)).toBeVisible();
  });
});
