/*
 * Checks that pages stay usable when the screen has little height, whether through magnification,
 * a turned phone or an open keyboard. The tests scroll or focus something, many of them change the
 * size of the window, and then they ask whether an element is on screen, uncovered or at its old
 * height. The keyboard and the turn are imitated by resizing alone, so a field has to be focused
 * first for a smaller window to resemble typing.
 */
import type { Locator, Page } from '@playwright/test';

import { expect, test } from './shop.ts';

// 1280 × 1024 pixels at 400 %.
const magnified = { width: 320, height: 256 };
const upright = { width: 390, height: 844 };
const sideways = { width: 844, height: 280 };
const landscape = { width: 667, height: 375 };
/**
 * Same width as landscape, with 375 − 190 = 185 pixels gone to the keyboard.
 */
const landscape_with_keyboard = { width: 667, height: 190 };
// At 400 % the window shrinks to a quarter: 1280 / 4 = 320 and 1024 / 4 = 256. The phone tests
// change this size before they open the app.
test.use({ viewport: magnified });

/** Fails if something else covers the middle of the element. */
const expect_uncovered = (element: Locator): Promise<void> => element.click({ trial: true });

/** Turns the phone, or opens its keyboard. */
async function resize(page: Page, size: { width: number; height: number }): Promise<void> {
  await page.setViewportSize(size);
  // Passes resolve to requestAnimationFrame, so the call ends with the next frame. By then the
  // page has had its resize event.
  await page.evaluate(() => new Promise(requestAnimationFrame));
}

/** Resolves when the app knows that the scroll has ended. */
const scroll_to = (element: Locator): Promise<void> =>
  element.evaluate(
    (element) =>
      new Promise((done) => {
        // Whichever event comes first resolves the promise. Listening starts before the scroll,
        // and in the capture phase, since scroll events of inner elements don't bubble. The
        // element must not be in place already, or there is no event to wait for.
        for (const end of ['ionScrollEnd', 'scroll'])
          document.addEventListener(end, () => done(), { capture: true, once: true });
        element.scrollIntoView({ block: 'center' });
      }),
  );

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
  // Ionic handles this event as the phone's own back button.
  await page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
  // The row may have no box while the pages change; Infinity then keeps the poll going. A
  // difference below 3 pixels counts as the same place.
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
    // A trial click does everything but the click: it scrolls the text into view and fails if
    // another element would receive it.
    await expect_uncovered(page.locator('#mainContent ion-content').getByText(text));
  });
}

test('a field stays on screen while the phone’s keyboard grows and closes', async ({ shop, page }) => {
  await resize(page, upright);
  await shop.knows('dana@example.com');
  await shop.open('edit-profile');
  const field = page.getByLabel('Verify Password');
  await field.click();
  // The window was 844 high, so 290 leaves 554 for the keyboard; 844 at the end means it is
  // closed. The width stays, which sets this apart from a turn.
  for (const height of [290, 380, 290, 844]) {
    await resize(page, { width: 390, height });
    await expect(field, `${height} pixels`).toBeInViewport();
  }
});

test('a closed keyboard leaves the customer where they read on', async ({ shop, page }) => {
  await resize(page, landscape);
  await shop.knows('dana@example.com');
  await shop.open('edit-profile');
  await page.getByLabel('First Name').click();
  await resize(page, landscape_with_keyboard);
  const text = page.getByText('By maintaining an active subscription');
  // The customer reads on while First Name still has the focus. When the keyboard closes, the page
  // must not jump back to that field.
  await scroll_to(text);
  await resize(page, landscape);
  await expect(text).toBeInViewport();
});

// An init script applies to pages loaded after it, so it is added before the app opens. Its
// capturing listener on the window comes first and stops scrollend before the app's own listeners.
test('a turned phone shows the same row of a list', async ({ shop, page }) => {
  // Older iPhones don't have this event.
  await page.addInitScript(() => addEventListener('scrollend', (event) => event.stopImmediatePropagation(), true));
  await resize(page, upright);
  await shop.knows('dana@example.com');
  await shop.open();
  await shop.go('invoice-list?invoice_list_status=all');
  const rows = page.locator('list-rows ion-item');
  await expect(rows.first()).toBeVisible();
  await shop.settled();
  // Rows 12 and 6 differ, so scroll_to has a real distance to go in both rounds.
  for (const [number, from, to] of [
    [12, upright, sideways],
    [6, sideways, upright],
  ] as const) {
    await resize(page, from);
    const row = rows.nth(number);
    await scroll_to(row);
    await resize(page, to);
    await expect(row).toBeInViewport();
  }
});

test('a list keeps its place while somebody types into a dialog', async ({ shop, page }) => {
  await resize(page, landscape);
  await shop.knows('dana@example.com');
  await shop.open();
  await shop.go('invoice-list?invoice_list_status=all');
  const row = page.locator('list-rows ion-item').nth(8);
  await expect(row).toBeVisible();
  await shop.settled();
  await scroll_to(row);
  const { y } = (await row.boundingBox())!;
  await shop.raise('OPEN_MODEL:open_call_text_request_modal', { type: 'call_me_back' });
  await page.locator('ion-modal input').click();
  // The list lies behind the dialog, yet its window shrinks and grows too; neither that nor the
  // moving focus may shift it.
  await resize(page, landscape_with_keyboard);
  await page.keyboard.press('Tab');
  await resize(page, landscape);
  expect(Math.abs((await row.boundingBox())!.y - y)).toBeLessThan(3);
});

test('sideways, a visit’s receipt scrolls with its header and its rebate', async ({ shop, page }) => {
  await resize(page, { width: 844, height: 390 });
  await shop.knows('dana@example.com');
  await shop.open();
  await shop.go('view-single-service-details?vehicle_filter=4S4BSAFC8K3312087:88001&ronumber=48213');
  const total = page.getByText('Total', { exact: true });
  await expect(total).toBeVisible();
  await shop.settled();
  await page.mouse.move(400, 300);
  await page.mouse.wheel(0, 300);
  await expect(page.locator('#mainContent ion-header')).not.toBeInViewport();
  await expect_uncovered(total);
});
