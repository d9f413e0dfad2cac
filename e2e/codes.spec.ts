import type { Page } from '@playwright/test';

import { expect, test } from './shop.ts';

async function choose(page: Page, label: string, choice: string): Promise<void> {
  await page.locator('ion-select', { hasText: label }).click();
  await page.getByRole('radio', { name: choice, exact: true }).click();
  await page.getByRole('button', { name: 'OK' }).click();
}

test.describe('the birthday club', () => {
  for (const [address, button, next] of [
    ['join-birthday-club', 'Join', 'ProfilePage'],
    ['signupi', 'Next', 'SavePushSignupStepPage'],
    ['save-bithday-tour-step', 'Join', 'SavePushTourStepPage'],
  ] as const) {
    test(`is joined at ${address}, though the member's record loads late`, async ({ shop, page }) => {
      await shop.knows('nina@example.com');
      await shop.open('member-home');
      await shop.replies({ auto_login: { delay: 1500 } });
      await shop.go(address);
      await choose(page, 'Month', 'MAR');
      await shop.settled();
      await expect(page.getByRole('button', { name: button, exact: true })).toBeDisabled();
      await choose(page, 'Date', '07');

      const sent = page.waitForRequest('**/update_birthdate');
      await page.getByRole('button', { name: button, exact: true }).click();
      expect((await sent).postDataJSON()).toMatchObject({ post_data: { birthdate_data: { birth_date: '03/07' } } });
      await page.getByRole('button', { name: 'Continue what I was doing' }).click();
      await shop.shows(next);
    });
  }
});

test.describe('a promo code', () => {
  const places: [address: string, leave: string, after_leaving: string, after_activation: string][] = [
    ['member-home', 'Cancel', 'MemberHomePage', 'UnusedCouponsPage'],
    ['activate-code?prev_page_type=used', 'Cancel', 'UsedCouponsPage', 'UnusedCouponsPage'],
    ['signupp', 'Skip', 'SignupqPage', 'SignupqPage'],
  ];
  for (const [address, leave, after_leaving, after_activation] of places) {
    test(`typed at ${address.split('?')[0]!} adds a coupon, or can be typed again`, async ({ shop, page }) => {
      await shop.knows('nina@example.com');
      const code = page.getByRole('textbox', { name: 'Promo Code' });
      const open = async (): Promise<void> => {
        await shop.go('vehicles');
        await shop.shows('VehiclesPage');
        await shop.go(address);
        if (address === 'member-home') await page.locator('.promo').evaluate((card) => card.scrollIntoView());
      };
      await shop.open('member-home');
      await open();
      const message = 'This code isn&#39;t valid <b>any more</b>.';
      await shop.replies({ activate_voucher_code_new: { reply: { status: 'error', message }, times: 1 } });
      await code.fill('WINTER');
      await code.press('Enter');
      await expect(page.getByText("This code isn't valid any more.")).toBeVisible();
      await page.getByRole('button', { name: 'Try Another Code' }).click();
      await expect(code).toHaveValue('');

      await code.fill('oil');
      await shop.replies({
        activate_voucher_code_new: { reply: { status: 'no_vehicle', code: 'OILFORLIFE' }, times: 1 },
      });
      await code.press('Enter');
      await page.getByRole('button', { name: 'Close' }).click();
      await expect(page.locator('ion-modal')).toHaveCount(0);

      await expect(code).toHaveValue('oil');
      await code.press('Enter');
      await page.locator('ion-alert').getByRole('button', { name: leave }).click();
      await shop.shows(after_leaving);

      await open();
      await code.fill('WINTER10');
      await code.press('Enter');
      await expect(page.locator('ion-toast.success')).toContainText('Your code is activated.');
      await shop.shows(after_activation);
    });
  }
});

test('a code for one vehicle is activated, though the reply doesn’t name the vehicle', async ({ shop, page }) => {
  await shop.knows('dana@example.com');
  await shop.open('activate-code');
  await page.getByRole('textbox', { name: 'Promo Code' }).fill('OILFORLIFE');
  await page.getByRole('button', { name: 'Activate Code' }).click();
  const choose = page.getByRole('button', { name: 'Choose an existing vehicle profile' });
  await expect(choose).toBeVisible();
  await shop.replies({ activate_voucher_code_new: { reply: { status: 'success', vehicle_profile_year: null } } });
  await choose.click();
  await page.locator('ion-action-sheet button').first().click();
  await expect(page.getByText('Your coupons are now ready to use for your vehicle')).toBeVisible();
});

test.describe('a gift code', () => {
  test.beforeEach(async ({ shop }) => {
    await shop.knows('dana@example.com');
  });

  async function invite(page: Page): Promise<void> {
    await page.getByRole('textbox', { name: 'Email' }).fill('ruth@example.com');
    await page.getByText('Text', { exact: true }).click();
    await page.getByRole('textbox', { name: 'Cell Number' }).fill('9735550188');
    await page.getByLabel('First Name').fill('Ruth');
    await page.getByLabel('Last Name').fill('Adler');
  }

  const openers: [
    address: string,
    open: (page: Page) => Promise<unknown>,
    after_cancel: string,
    after_sending: string,
  ][] = [
    [
      'not-shared-code',
      async (page) => {
        const row = page.locator('gift-code-row ion-item-sliding').first();
        await row.evaluate((element) => (element as HTMLIonItemSlidingElement).open('end'));
        await row.getByRole('button', { name: 'Share Gift' }).click();
      },
      'NotSharedCodePage',
      'NotSharedCodePage',
    ],
    [
      'gift-code-detail?voucher_code_id=7101',
      (page) => page.getByRole('button', { name: 'Share', exact: true }).click(),
      'GiftCodeDetailPage',
      'GiftCodeDetailPage',
    ],
    [
      'signup-random-gift-code-detail?voucher_code_id=7101',
      (page) => page.getByText('OR LET US SEND THE INVITE FOR YOU').click(),
      'SignupRandomGiftCodeDetailPage',
      'SignupFinishPage',
    ],
  ];
  for (const [address, open, after_cancel, after_sending] of openers) {
    test(`sent from ${address.split('?')[0]!} goes out by text message only`, async ({ shop, page }) => {
      await shop.open('member-home');
      await shop.go(address);
      await open(page);
      await page.getByRole('button', { name: 'Cancel' }).click();
      await shop.shows(after_cancel);
      await open(page);
      await invite(page);

      await shop.replies({ share_gift_code: { reply: { status: 'error', message: 'Not now' }, times: 1 } });
      const send = page.getByRole('button', { name: 'Send Invite' });
      await send.click();
      await expect(page.locator('ion-toast.error')).toContainText('Not now');
      const sent = page.waitForRequest('**/share_gift_code');
      await send.click();
      expect((await sent).postDataJSON()).toMatchObject({
        post_data: { name: 'Ruth Adler', email: '', phone: '973-555-0188', invite_method: 'text' },
      });
      await page.getByRole('button', { name: 'Continue what I was doing' }).click();
      await shop.shows(after_sending);
    });
  }

  test('that a friend has activated can’t be shared again', async ({ shop, page }) => {
    await shop.open('gift-code-detail?voucher_code_id=7104');
    await expect(page.getByText('Activated by Tom')).toBeVisible();
    await expect(page.getByText('tom.ferris@example.com')).toBeVisible();
    await expect(page.getByRole('button', { name: /share|resend|invite/i })).toHaveCount(0);
  });

  test('of a program that has ended leads home', async ({ shop, page }) => {
    await shop.replies({
      get_referral_code_list: { reply: { status: 'referral_coupon_off', message: 'It has ended.' } },
    });
    await shop.open('shared-code');
    await expect(page.locator('ion-toast.error')).toContainText('It has ended.');
    await shop.shows('MemberHomePage');
  });
});
