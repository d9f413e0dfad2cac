/*
 * Simulates a customer who returns to a tab after minutes, hours or days, and checks that the app
 * refreshes what is out of date without losing what was typed. Time is faked: the clock is
 * installed before the app opens, then jumps ahead while the page claims to be hidden. Changes at
 * the shop are made after the page has loaded and before the customer looks away, so only the
 * return can reveal them.
 */
import type { Page } from '@playwright/test';

import { press, request_visit } from './requests.ts';
import { expect, test } from './shop.ts';

const hour = 3_600_000;

/** The customer looks at another tab for so many milliseconds. */
async function look_away(page: Page, duration: number): Promise<void> {
  const hide = (hidden: boolean) =>
    page.evaluate((hidden) => {
      // Defines the property on the document itself, over the browser's own getter. It must be
      // configurable, or the second call couldn't change the value back and would throw.
      Object.defineProperty(document, 'hidden', { configurable: true, value: hidden });
      // Changing the property raises no event, so it is dispatched by hand.
      document.dispatchEvent(new Event('visibilitychange'));
    }, hidden);
  await hide(true);
  // Time jumps while the page is hidden. The fast-forward fires a due timer at most once, however
  // many intervals have passed.
  await page.clock.fastForward(duration);
  await hide(false);
}

test.use({ expected_errors: [/ERR_INTERNET_DISCONNECTED|ERR_EMPTY_RESPONSE/] });

test.beforeEach(async ({ shop, page }) => {
  // Starts at 20:30, so 11 hours later it is 7:30 the next day. That changes both the greeting and
  // the date.
  await page.clock.install({ time: new Date().setHours(20, 30) });
  await shop.knows('dana@example.com');
  await shop.open();
});

test('a tab that was hidden for a night shows what is true now', async ({ shop, page }) => {
  const yesterday = await page.locator('.date').textContent();
  await expect(page.getByText('Good Evening')).toBeVisible();
  await look_away(page, 11 * hour);
  await expect(page.getByText('Good Morning')).toBeVisible();
  await expect(page.locator('.date')).not.toHaveText(yesterday!);

  await shop.go('invoice-list');
  const due = page.getByText('$50.00 due');
  await expect(due).toBeVisible();
  await shop.settled();
  // One invoice is paid in full and another is added, so a fresh list differs in two ways: $50.00
  // goes and $30.00 appears.
  await shop.at_counter('48377', { paid: 50 });
  await shop.at_counter('90001', { total: 30, email: 'dana@example.com' });
  // A short look at another tab sends no requests.
  await look_away(page, 30_000);
  await shop.settled();
  await expect(due).toBeVisible();
  await look_away(page, 11 * hour);
  await expect(page.getByText('$30.00 due')).toBeVisible();
  await expect(due).toHaveCount(0);
});

test('a list that was reloaded without a connection is reloaded once there is one', async ({ shop, page, context }) => {
  await shop.go('invoice-list');
  await page.getByText('$50.00 due').waitFor();
  await shop.settled();
  await shop.at_counter('48377', { paid: 50 });
  await context.setOffline(true);
  await look_away(page, 11 * hour);
  // The failed reload must not empty the list; the old amount stays until there is something
  // newer.
  await expect(page.getByText('$50.00 due')).toBeVisible();
  // Nobody looks away again here, so the returning connection alone has to bring the reload.
  await context.setOffline(false);
  await expect(page.getByText('$50.00 due')).toHaveCount(0);
});

test('a visit isn’t requested for a day that has passed', async ({ shop, page }) => {
  await request_visit(page, shop);
  await press(page, 'Next');
  await shop.settled();
  let requests = 0;
  // Number turns a match into 1 and anything else into 0, so the sum counts the requests that save
  // a visit.
  page.on('request', (request) => (requests += Number(request.url().endsWith('/save_appt_form'))));
  await shop.loses_replies();
  // Ten days pass between filling in the form and sending it, so the chosen day is over. The app
  // has to notice this itself: it clears the date and sends nothing.
  await look_away(page, 240 * hour);
  await shop.settled();
  await press(page, 'Send');
  await expect(page.getByText('has passed')).toBeVisible();
  await expect(page.getByLabel('Date')).toHaveValue('');
  expect(requests).toBe(0);
});

test('a device whose clock is days ahead can request the shop’s first open day', async ({ shop, page }) => {
  // Moves the page's clock three days ahead of the test's own time without firing timers. The
  // first open day may then seem past to the device, yet must be accepted.
  await page.clock.setSystemTime(Date.now() + 72 * hour);
  await request_visit(page, shop);
  await press(page, 'Next', 'Send');
  await shop.shows('UpcomingApptPage');
});

const gone = { reply: { status: 'error', message: 'This is gone' } };

test('a coupon that was used at the counter meanwhile is no longer offered', async ({ shop, page }) => {
  await shop.go('coupon-detail?coupon_id=9001');
  await expect(page.getByRole('button', { name: 'Mark As Used' })).toBeVisible();
  // The coupon is withdrawn while its print dialog is open, so the app has to leave from there
  // too.
  await page.getByRole('button', { name: 'Print' }).click();
  await expect(page.getByRole('dialog', { name: 'Print Coupon' })).toBeVisible();
  await shop.settled();
  await shop.replies({ get_single_coupon_details: gone });
  await look_away(page, hour);
  await shop.shows('UnusedCouponsPage');
  // Leaving for the list is answer enough here. On the forms below the message does appear,
  // because the customer stays on the page.
  await expect(page.getByText('This is gone')).toHaveCount(0);
});

test.describe('what was typed stays when the shop has removed its record meanwhile:', () => {
  // The last value names the request whose reply turns into an error once the form is filled in.
  // The text typed is the same everywhere, since only its survival matters.
  for (const [what, address, label, action] of [
    ['the payer of an invoice', 'pay-invoice?invoice_id=inv-6001', 'Email Address', 'get_invoice_details'],
    ['a card', 'edit-card?card_id=card-1', 'Name On Card', 'get_subscriber_card_details'],
    ['a vehicle', 'edit-vehicle-profile?vehicle_profile_id=7001', 'Fleet', 'get_subs_single_vehicle_details'],
    ['an invitation', 'share-gift-code?voucher_code_id=7101', 'First Name', 'get_voucher_code_data'],
    [
      'a service done elsewhere',
      'edit-manual-service?vehicle_filter=4S4BSAFC8K3312087:88001&manual_service_id=501',
      'Other Shop Name',
      'get_single_service_details',
    ],
  ] as const) {
    test(what, async ({ shop, page }) => {
      await shop.go(address);
      const field = page.getByLabel(label);
      await field.fill('me@example.com');
      await shop.settled();
      await shop.replies({ [action]: gone });
      await look_away(page, hour);
      await expect(page.getByText('This is gone')).toBeVisible();
      // The message may show before the app has finished reacting, so the field is checked only
      // after that, when a late reset would be visible.
      await shop.settled();
      await expect(field).toHaveValue('me@example.com');
    });
  }

  test('a visit', async ({ shop, page }) => {
    await request_visit(page, shop);
    await shop.settled();
    await shop.replies({ get_request_appt_settings_new: gone });
    await look_away(page, hour);
    await expect(page.getByText('This is gone')).toBeVisible();
    await shop.settled();
    // This form has several steps, so the typed text is looked for on the step after "Next"
    // instead of in a field.
    await press(page, 'Next');
    await expect(page.getByText('Noise when braking')).toBeVisible();
  });
});
