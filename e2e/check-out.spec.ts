import type { Page, Request } from '@playwright/test';

import { read_barcode } from './code128.ts';
import { expect, test } from './shop.ts';

async function open_check_out(page: Page, tab: 'Membership' | 'Rebate' | 'Coupons'): Promise<void> {
  await page.getByRole('button', { name: /Checkout scan/ }).click();
  await page.locator('app-check-out-vehicle ion-segment-button', { hasText: tab }).click();
}

/** What was sent with an action, so far and from now on. */
function sent_with(page: Page, action: string): object[] {
  const sent: object[] = [];
  page.on('request', (request: Request) => {
    if (request.url().endsWith(`/${action}`)) {
      sent.push((request.postDataJSON() as { post_data: object }).post_data);
    }
  });
  return sent;
}

const balance = (page: Page) => page.locator('check-out-rebate .figure');
const yes = (page: Page) => page.getByRole('button', { name: "Yes, I'm Sure" });

async function enter_amount(page: Page, digits: string): Promise<void> {
  await page.getByLabel('Enter $ Amount').pressSequentially(digits);
}

test.beforeEach(async ({ shop }) => {
  await shop.knows('dana@example.com');
  await shop.open('member-home');
});

test('the membership’s discount can be scanned', async ({ page }) => {
  await open_check_out(page, 'Membership');
  await expect(page.locator('check-out-membership')).toContainText('10% OFF');
  expect(await read_barcode(page.locator('bar-code img'))).toBe('CARE501');
});

test('a balance is redeemed once, however often it is tapped and however late the answer comes', async ({
  shop,
  page,
}) => {
  const sent = sent_with(page, 'redeem_rebate_balance');
  await open_check_out(page, 'Rebate');
  await enter_amount(page, '1000');
  await expect(page.locator('check-out-rebate')).toContainText('Your remaining rebate balance will be $8.50');
  await shop.answers({ redeem_rebate_balance: { delay: 1500 } });

  const redeem = page.locator('ion-button', { hasText: 'Redeem Dollars' });
  await redeem.evaluate((button: HTMLElement) => {
    button.click();
    button.click();
  });
  await expect(page.locator('confirm-with-code')).toHaveCount(1);
  await expect(page.locator('confirm-with-code')).toContainText('redeem $10.00 today?');
  expect(await read_barcode(page.locator('confirm-with-code bar-code img'))).toBe('REBATE5');
  await yes(page).evaluate((button: HTMLElement) => {
    button.click();
    button.click();
  });
  await redeem.evaluate((button: HTMLElement) => button.click());
  await expect(balance(page)).toHaveText('$8.50');
  await shop.settled();
  await expect(page.locator('confirm-with-code')).toHaveCount(0);
  expect(sent).toEqual([expect.objectContaining({ redeem_amount: '10.00' })]);
});

test('a refresh that was under way doesn’t bring back what has been redeemed', async ({ shop, page }) => {
  const before = await shop.knows('dana@example.com');
  await shop.settled();
  await shop.answers({ auto_login: { delay: 1500, times: 1, reply: { status: 'success', message: '', ...before } } });
  await open_check_out(page, 'Rebate');
  await enter_amount(page, '1000');
  await page.locator('ion-button', { hasText: 'Redeem Dollars' }).click();
  await yes(page).click();
  await expect(balance(page)).toHaveText('$8.50');
  await shop.settled();
  await expect(balance(page)).toHaveText('$8.50');
});

test('a photo that can’t be removed stays, and the shop says why', async ({ shop, page }) => {
  await open_check_out(page, 'Membership');
  const photo = page.getByRole('button', { name: 'Change your photo' });
  for (const [answers, pictures] of [
    [
      { remove_profile_photo_or_vehicle_profile_photo: { times: 1, reply: { status: 'error', message: 'Not now' } } },
      1,
    ],
    [{}, 0],
  ] as const) {
    await shop.answers(answers);
    await photo.click();
    await page.getByRole('button', { name: 'Remove Photo' }).click();
    await yes(page).click();
    await expect(page.locator(`ion-toast.${pictures ? 'error' : 'success'}`)).toBeVisible();
    await shop.settled();
    await expect(photo.locator('img')).toHaveCount(pictures);
  }
});

test('a check-out names every redemption in its order, and ends at home', async ({ shop, page }) => {
  const sent = sent_with(page, 'save_checkout_vehicle');
  await open_check_out(page, 'Rebate');
  for (const [digits, rest] of [
    ['500', '$13.50'],
    ['350', '$10.00'],
  ] as const) {
    await enter_amount(page, digits);
    await page.locator('ion-button', { hasText: 'Redeem Dollars' }).click();
    await yes(page).click();
    await expect(balance(page)).toHaveText(rest);
    await shop.settled();
  }

  await page.getByRole('button', { name: /I've Paid/ }).click();
  const check_out = page.locator('app-check-out-vehicle-step2 ion-button', { hasText: 'Checkout' });
  await page.getByRole('button', { name: 'Met my expectations' }).click();
  await page.getByLabel('Invoice #').fill('   ');
  await expect(check_out).toHaveAttribute('aria-disabled', 'true');
  await page.getByLabel('Invoice #').fill('48213');
  await check_out.click();
  await page.getByRole('button', { name: 'Continue what I was doing' }).click();
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await shop.shows('MemberHomePage');
  expect(sent).toEqual([
    expect.objectContaining({
      rating: 'met',
      invoice_number: '48213',
      redeem_rebate_saved_id: ['redemption-1', 'redemption-2'],
    }),
  ]);
});

test.describe('after a lost answer', () => {
  test.use({ expected_errors: [/Failed to load resource/] });

  test('the same amount isn’t sent again with one tap', async ({ shop, page }) => {
    await open_check_out(page, 'Rebate');
    await enter_amount(page, '1000');
    await shop.answers({ redeem_rebate_balance: 'drop' });
    await page.locator('ion-button', { hasText: 'Redeem Dollars' }).click();
    await yes(page).click();
    await expect(page.locator('ion-toast')).toContainText('check your balance');
    await expect(page.getByLabel('Enter $ Amount')).toHaveValue('');
    await expect(page.locator('ion-button', { hasText: 'Redeem Dollars' })).toHaveCount(0);
  });

  test('nothing more is redeemed before the true balance is there', async ({ shop, page }) => {
    await open_check_out(page, 'Rebate');
    await shop.settled();
    await enter_amount(page, '1000');
    await shop.answers({ redeem_rebate_balance: 'drop', auto_login: 'drop' });
    await page.locator('ion-button', { hasText: 'Redeem Dollars' }).click();
    await yes(page).click();
    await expect(page.getByLabel('Enter $ Amount')).toHaveCount(0);

    // Also not from another check-out.
    await page.locator('app-check-out-vehicle').getByRole('button', { name: 'Close' }).click();
    await open_check_out(page, 'Rebate');
    await shop.settled();
    await expect(page.getByLabel('Enter $ Amount')).toHaveCount(0);

    await shop.answers({ auto_login: { times: 1 } });
    await page.getByRole('button', { name: 'Load my balance' }).click();
    await expect(page.getByLabel('Enter $ Amount')).toHaveValue('');
    await expect(balance(page)).toHaveText('$18.50');
  });
});

test('sheets over sheets, the back button and another page leave nothing behind', async ({ shop, page }) => {
  const button = page.getByRole('button', { name: /Checkout scan/ });
  const back = () => page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
  const dialogs = page.locator('ion-modal, ion-backdrop:visible');

  await button.dblclick();
  await expect(page.locator('app-check-out-vehicle')).toHaveCount(1);
  await page.locator('app-check-out-vehicle ion-segment-button', { hasText: 'Coupons' }).click();
  await page.getByText('Mark As Used').first().click();
  await expect(page.locator('confirm-with-code')).toBeVisible();
  await back();
  await expect(page.locator('confirm-with-code')).toHaveCount(0);
  await expect(page.locator('app-check-out-vehicle')).toBeVisible();

  await page.getByRole('button', { name: /I've Paid/ }).click();
  await expect(page.locator('app-check-out-vehicle-step2')).toBeVisible();
  await back();
  await expect(dialogs).toHaveCount(0);
  await expect(button).toBeFocused();

  await open_check_out(page, 'Coupons');
  await page.getByText('View details').first().click();
  await expect(page.locator('app-print-coupon')).toBeVisible();
  await shop.go('unused-coupons');
  await shop.shows('UnusedCouponsPage');
  await expect(dialogs).toHaveCount(0);
  await page.locator('coupon-row').first().click();
  await shop.shows('CouponDetailPage');
});
