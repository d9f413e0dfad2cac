import type { Page } from '@playwright/test';

import { expect, test } from './shop.ts';

const back = (page: Page) => page.evaluate(() => document.dispatchEvent(new Event('backbutton')));

test.beforeEach(async ({ shop }) => {
  await shop.knows('dana@example.com');
  await shop.open('member-home');
  await shop.shows('MemberHomePage');
  await shop.settled();
});

test('every navigation builds its page anew, the way back too', async ({ shop, page }) => {
  const mark = (element: string) => page.locator(element).evaluate((built) => built.classList.add('built-before'));
  const marked = page.locator('.built-before');

  await mark('app-member-home');
  await page.locator('ion-footer').getByRole('button', { name: 'Home' }).click();
  await expect(marked).toHaveCount(0);
  await shop.shows('MemberHomePage');

  await shop.go('unused-coupons');
  await mark('app-coupons');
  await shop.go('unused-coupons?from=mail');
  await expect(marked).toHaveCount(0);
  await mark('app-coupons');
  await shop.go('used-coupons');
  await expect(marked).toHaveCount(0);
  await page.goBack();
  await shop.shows('UnusedCouponsPage');
  expect(page.url()).toContain('unused-coupons?from=mail');
  await expect(marked).toHaveCount(0);
});

test('the phone’s back button goes up step by step, and asks before it leaves the app', async ({ shop, page }) => {
  await shop.go('unused-coupons');
  await page.locator('coupon-row ion-item').first().click();
  await shop.shows('CouponDetailPage');
  await back(page);
  await shop.shows('UnusedCouponsPage');
  await back(page);
  await shop.shows('MemberHomePage');
  await back(page);
  await expect(page.getByText('Do you want to Exit App?')).toBeVisible();
  await page.getByRole('button', { name: 'Cancel' }).click();
  await shop.shows('MemberHomePage');
});

test('the back button waits as long as the customer does', async ({ shop, page }) => {
  await shop.answers({ coupon_mark_as_used: { delay: 1000 } });
  await shop.go('coupon-detail?coupon_id=9001');
  await page.getByRole('button', { name: 'MARK AS USED' }).click();
  await page.getByRole('button', { name: "Yes, I'm Sure" }).click();
  await expect(page.locator('ion-loading')).toBeVisible();
  await back(page);
  await page.waitForTimeout(200);
  await shop.shows('CouponDetailPage');
  await shop.shows('UnusedCouponsPage');
});
