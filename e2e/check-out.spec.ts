import type { Page, Request } from '@playwright/test';

import { read_barcode } from './code128.ts';
import { expect, type Shop, test } from './shop.ts';

async function open_check_out(page: Page, tab: 'Membership' | 'Rebate' | 'Coupons'): Promise<void> {
  await page.getByRole('button', { name: /Checkout scan/ }).click();
  await page.locator('app-check-out-vehicle ion-segment-button', { hasText: tab }).click();
}

/** Collects the data of all requests for an action from now on. */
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

/** Dana's session, with another balance on the star card of the home page. */
async function session_with_stars(shop: Shop, rewardbalance: string): Promise<object> {
  const session = await shop.session('dana@example.com');
  const { subscriber_data: member } = session;
  const cards = member.home_page_new_module_card_list;
  const home_page_new_module_card_list = cards.map((card) =>
    card.type === 'reward' ? { ...card, rewardbalance } : card,
  );
  return { ...session, status: 'success', message: '', subscriber_data: { ...member, home_page_new_module_card_list } };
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

test('a balance is redeemed once, however often the member taps', async ({ shop, page }) => {
  const sent = sent_with(page, 'redeem_rebate_balance');
  await open_check_out(page, 'Rebate');
  await enter_amount(page, '1000');
  await expect(page.locator('check-out-rebate')).toContainText('Your remaining rebate balance will be $8.50');
  await shop.replies({ redeem_rebate_balance: { delay: 1500 } });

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

test('a pending refresh doesn’t restore a redeemed balance', async ({ shop, page }) => {
  const before = await shop.knows('dana@example.com');
  await shop.settled();
  await shop.replies({ auto_login: { delay: 1500, times: 1, reply: { status: 'success', message: '', ...before } } });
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
  for (const [replies, pictures] of [
    [
      { remove_profile_photo_or_vehicle_profile_photo: { times: 1, reply: { status: 'error', message: 'Not now' } } },
      1,
    ],
    [{}, 0],
  ] as const) {
    await shop.replies(replies);
    await photo.click();
    await page.getByRole('button', { name: 'Remove Photo' }).click();
    await yes(page).click();
    await expect(page.locator(`ion-toast.${pictures ? 'error' : 'success'}`)).toBeVisible();
    await shop.settled();
    await expect(photo.locator('img')).toHaveCount(pictures);
  }
});

test('a check-out sends all redemptions in their order, and then opens the home page', async ({ shop, page }) => {
  const sent = sent_with(page, 'save_checkout_vehicle');
  const tab = (name: string) => page.locator('app-check-out-vehicle ion-segment-button', { hasText: name });
  await open_check_out(page, 'Rebate');
  for (const [digits, rest] of [
    ['500', '$13.50'],
    ['350', '$10.00'],
  ] as const) {
    await enter_amount(page, digits);
    await tab('Coupons').click();
    await tab('Rebate').click();
    await page.locator('ion-button', { hasText: 'Redeem Dollars' }).click();
    await shop.replies({ redeem_rebate_balance: { delay: 1000 } });
    await yes(page).click();
    // A quick customer taps for the next step while the last redemption is pending.
    if (digits === '350') await page.locator('ion-button', { hasText: "I've Paid" }).dispatchEvent('click');
    await expect(balance(page)).toHaveText(rest);
    await shop.settled();
  }

  const check_out = page.locator('app-check-out-vehicle-step2 ion-button', { hasText: 'Checkout' });
  await page.getByRole('button', { name: 'Met my expectations' }).click();
  await page.getByLabel('Invoice #').fill('   ');
  await expect(check_out).toHaveAttribute('aria-disabled', 'true');
  await page.getByLabel('Invoice #').fill('48213');
  await shop.replies({ auto_login: { reply: await session_with_stars(shop, '41') } });
  await check_out.click();
  await page.getByRole('button', { name: 'Continue what I was doing' }).click();
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await shop.shows('MemberHomePage');
  // The visit has earned stars.
  await expect(page.locator('home-cards .figure').first()).toContainText('41');
  expect(sent).toEqual([
    expect.objectContaining({
      rating: 'met',
      invoice_number: '48213',
      redeem_rebate_saved_id: ['redemption-1', 'redemption-2'],
    }),
  ]);
});

test.describe('after a lost reply', () => {
  test.use({ expected_errors: [/Failed to load resource/] });

  test('a member can’t redeem again until the app knows what was redeemed', async ({ shop, page }) => {
    await page.clock.install();
    await open_check_out(page, 'Rebate');
    await shop.settled();
    await enter_amount(page, '1000');
    await shop.replies({ redeem_rebate_balance: { delay: 500, drop: true } });
    await page.locator('ion-button', { hasText: 'Redeem Dollars' }).click();
    const sent = page.waitForRequest(/redeem_rebate_balance/);
    await yes(page).click();
    await sent;
    await shop.replies({ get_coupons: 'drop' });
    await page.locator('ion-alert', { hasText: 'your rebate may have been used' }).getByRole('button').click();
    await expect(page.getByLabel('Enter $ Amount')).toHaveCount(0);

    // A new check-out doesn't offer it either.
    await page.locator('app-check-out-vehicle').getByRole('button', { name: 'Close' }).click();
    await open_check_out(page, 'Rebate');
    await shop.settled();
    await expect(page.getByLabel('Enter $ Amount')).toHaveCount(0);

    await shop.replies({ get_coupons: { times: 1 } });
    await page.getByRole('button', { name: 'Load my balance' }).click();
    await shop.settled();
    await page.clock.runFor(30_000);
    await page.locator('ion-alert', { hasText: 'your rebate wasn’t used' }).getByRole('button').click();
    await expect(page.getByLabel('Enter $ Amount')).toHaveValue('');
    await expect(balance(page)).toHaveText('$18.50');
  });
});

test('stacked sheets close with the back button and with a navigation', async ({ shop, page }) => {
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
