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
  await expect(page).toHaveURL(/unused-coupons\?from=mail/);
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

test('the way back from a page about a vehicle leads to that vehicle', async ({ shop, page }) => {
  await shop.go('manage-vehicle-reminders?vehicle_profile_id=7001');
  await shop.shows('ManageVehicleRemindersPage');
  await back(page);
  await shop.shows('ViewVehicleDetailsPage');
  await expect(page).toHaveURL(/vehicle_profile_id=7001/);
});

test('the header never leads back to the page on screen', async ({ shop, page }) => {
  const messages = page.locator('ion-footer').getByRole('button', { name: 'Messages' });
  const header_back = page.locator('ion-header').getByRole('button', { name: 'Back' });
  await shop.go('unused-coupons');
  await shop.shows('UnusedCouponsPage');
  await messages.click();
  await shop.shows('InboxMessagesPage');
  await messages.click();
  await shop.settled();
  await header_back.click();
  await shop.shows('UnusedCouponsPage');

  await shop.raise('OPEN_SCHEDULE_STEPS');
  await shop.shows('ScheduleNewStepPage');
  await back(page);
  await shop.shows('UnusedCouponsPage');
  await header_back.click();
  await shop.shows('MemberHomePage');
});

test('a question ends with its page, and does nothing on the next one', async ({ shop, page }) => {
  await page.getByRole('button', { name: /Account menu/ }).click();
  await page.getByRole('button', { name: 'Signout' }).click();
  await expect(page.getByText('Are you sure you want to log out?')).toBeVisible();
  await shop.go('unused-coupons');
  await shop.shows('UnusedCouponsPage');
  await expect(page.locator('ion-alert')).toHaveCount(0);
  await shop.go('profile');
  await shop.shows('ProfilePage');

  // The welcome leads on after a "No", but not when it was never answered.
  const { token, subscriber_id } = await shop.session('nina@example.com');
  await shop.raise('email_verified', { token, subscriber_id });
  await page.getByRole('button', { name: 'Yes', exact: true }).click();
  await expect(page.getByRole('button', { name: 'Maybe later' })).toBeVisible();
  await shop.go('unused-coupons');
  await expect(page.locator('ion-alert')).toHaveCount(0);
  await shop.settled();
  await shop.shows('UnusedCouponsPage');
});

test('quick taps open one action sheet', async ({ page }) => {
  const tab = (name: string) => page.locator('ion-footer').getByRole('button', { name });
  await tab('More').dblclick();
  await tab('Phone').dispatchEvent('click');
  await expect(page.locator('ion-action-sheet')).toBeVisible();
  await page.waitForTimeout(300);
  await expect(page.locator('ion-action-sheet')).toHaveCount(1);
});

test('a menu gives way to what opens from it, and to what comes by itself', async ({ shop, page }) => {
  const open_menu = page.locator('ion-menu.show-menu');
  await page.getByRole('button', { name: 'Menu', exact: true }).click();
  await expect(open_menu).toBeVisible();
  await page.getByRole('button', { name: 'Privacy' }).click();
  await expect(page.getByRole('heading', { name: 'Privacy Policy' })).toBeVisible();
  await expect(open_menu).toHaveCount(0);
  await back(page);
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await shop.shows('MemberHomePage');

  await page.getByRole('button', { name: 'Menu', exact: true }).click();
  await expect(open_menu).toBeVisible();
  await shop.go('unused-coupons');
  await shop.shows('UnusedCouponsPage');
  await expect(open_menu).toHaveCount(0);
});

test('a forced update covers whichever page comes while it loads', async ({ shop, page }) => {
  await page.route('**/*.js', async (route) => {
    await new Promise((resolve) => setTimeout(resolve, 300));
    await route.continue();
  });
  const forced = { is_app_optional_update: false, is_app_forcefully_update: true };
  await shop.raise('OPEN_MODEL:app_update', forced);
  await shop.go('profile');
  await shop.shows('ProfilePage');
  await expect(page.getByText('Our app will not work as expected')).toBeVisible();
});

test.describe('code that doesn’t load', () => {
  // The framework writes down that a card of the home has to do without its code.
  test.use({ expected_errors: [/Failed to load resource|NG0750/] });

  test('leaves everything as it is, and says that the connection is lost', async ({ shop, page }) => {
    const lost = page.getByText(/We've lost your connection/);
    const home = page.locator('ion-footer').getByRole('button', { name: 'Home' });
    await page.route('**/*.js', (route) => route.abort());
    await shop.go('unused-coupons');
    await expect(lost).toBeVisible();
    await shop.shows('MemberHomePage');
    await expect(home).toHaveAttribute('aria-current', 'page');
    await expect(lost).toHaveCount(0);
    await shop.raise('OPEN_MODEL:store_info');
    await expect(lost).toBeVisible();
    await expect(lost).toHaveCount(0);
    await page.locator('ion-footer').getByRole('button', { name: 'More' }).click();
    await expect(lost).toBeVisible();

    await page.unroute('**/*.js');
    await shop.raise('OPEN_MODEL:store_info');
    await expect(page.locator('ion-modal')).toBeVisible();
    await shop.go('unused-coupons');
    await shop.shows('UnusedCouponsPage');
  });

  test.describe('after a new release', () => {
    const page_of_the_release = '<app-root></app-root><script src="main-new.js"></script>';
    test.beforeEach(async ({ page }) => {
      let begun_anew = false;
      page.on('request', (request) => (begun_anew ||= request.isNavigationRequest()));
      await page.route('**/*.js', (route) => (begun_anew ? route.continue() : route.fulfill({ status: 404 })));
      await page.route('**/index.html', (route) =>
        route.fulfill({ contentType: 'text/html', body: page_of_the_release }),
      );
    });

    test('brings that release, at the page that was asked for', async ({ shop, page }) => {
      await shop.go('coupon-detail?coupon_id=9001');
      await shop.shows('CouponDetailPage');
      await expect(page).toHaveURL(/coupon_id=9001/);
    });

    test('is asked about first when a dialog was wanted, as a half-filled form may be open', async ({ shop, page }) => {
      const question = page.getByRole('dialog', { name: 'There is a new version' });
      await shop.raise('OPEN_MODEL:store_info');
      await question.getByRole('button', { name: 'Not now' }).click();
      await expect(question).toHaveCount(0);
      await shop.raise('OPEN_MODEL:store_info');
      const reloaded = page.waitForEvent('load');
      await question.getByRole('button', { name: 'Load it now' }).click();
      await reloaded;
      await shop.shows('MemberHomePage');
      await shop.raise('OPEN_MODEL:store_info');
      await expect(page.locator('ion-modal')).toBeVisible();
    });
  });
});

test('an address that no page has leads home', async ({ shop }) => {
  for (const address of ['no-such-page', 'constructor']) {
    await shop.go('unused-coupons');
    await shop.shows('UnusedCouponsPage');
    await shop.go(address);
    await shop.shows('MemberHomePage');
  }
  await shop.open('toString');
  await shop.shows('MemberHomePage');
});
