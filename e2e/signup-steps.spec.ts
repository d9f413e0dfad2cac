/*
 * Walks a browser through three stretches of an app: connecting a member to a customer record,
 * skipping the pages after a sign-up, and skipping the tour that completes a profile. The `shop`
 * fixture says who the member is, opens the app, moves to a path and sets the server's replies,
 * while `page` types and taps. The member is set before the app opens; replies are changed
 * afterwards, just before the step that they should affect.
 */
import type { Page } from '@playwright/test';

import { expect, test } from './shop.ts';

/**
 * `exact` applies to string names only. Playwright ignores it for a regular expression, so
 * /Complete your profile/ may match part of a longer label.
 */
const tap = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).click();
const close_popup = (page: Page) => page.locator('ion-modal').getByRole('button', { name: 'Close' }).click();
const search = (page: Page, text: string) => page.getByRole('searchbox').fill(text);

test.describe('the member’s record at the shop', () => {
  test.beforeEach(async ({ shop }) => {
    await shop.knows('nina@example.com');
    await shop.open();
  });

  test('a late reply to an earlier search doesn’t replace the results', async ({ shop, page }) => {
    await shop.go('connect-customer-step1');
    // Holds back one reply for two seconds, so the answer to "whitlock" comes after the one to
    // "park".
    await shop.replies({ get_customer_list: { delay: 2000, times: 1 } });
    const first = page.waitForResponse(/get_customer_list/);
    const asked = page.waitForRequest(/get_customer_list/);
    await search(page, 'whitlock');
    // The second text may be typed only once the first search has left; otherwise there might be
    // no earlier request whose reply could come late.
    await asked;
    await search(page, 'park');
    await page.getByText('Nina Park').waitFor();
    await first;
    await shop.settled();
    await expect(page.getByText('Nina Park')).toBeVisible();
    // This passes at once if the text is absent, so it has to follow the waiting.
    await expect(page.getByText(/Whitlock/)).toHaveCount(0);
  });

  test('the right number leads back to the page that needs the record', async ({ shop, page }) => {
    await shop.go('connect-customer-step1?return_url_type=history');
    await search(page, 'park');
    await page.getByText('Nina Park').click();
    await page.getByLabel('Phone number').fill('9735550100');
    await tap(page, 'Verify');
    await tap(page, 'Try Another Number');
    await expect(page.getByLabel('Phone number')).toHaveValue('');
    await page.locator('ion-button').filter({ hasText: 'Back' }).click();
    // Going back drops the choice of the record, so it is made again before the second number is
    // tried.
    await page.getByText('Nina Park').click();
    await page.getByLabel('Phone number').fill('9735550142');
    await tap(page, 'Verify');
    await close_popup(page);
    await shop.shows('HistoryPage');
  });

  test('a certain match is connected without a phone number, and stays disconnected later', async ({ shop, page }) => {
    await shop.go('connect-customer-step1');
    await search(page, 'park');
    await page.getByText('Nina A. Park').click();
    await tap(page, "Yes, I'm Sure");
    await close_popup(page);
    await shop.shows('ProfilePage');
    await shop.go('connected-customer');
    await tap(page, 'Disconnect');
    // The change must be visible before the member's record reloads.
    await shop.replies({ auto_login: { delay: 60_000 } });
    await tap(page, "Yes, I'm Sure");
    await shop.shows('ProfilePage');
    await shop.go('connect-customer-step1');
    await expect(page.getByText('Returning Customer?')).toBeVisible();
  });
});

test.describe('the steps after the sign-up', () => {
  // Covers requests that break off on the network. A reply with an error status is logged in other
  // words and doesn't match.
  test.use({ expected_errors: [/Failed to load resource: net::ERR/] });

  // The order counts: the loop expects these pages one after the other, each reached by skipping
  // the one before.
  const newcomer = [
    'SignuplPage',
    'SignupoPage',
    'EnrollRebateSignupStepPage',
    'EnrollMembershipSignupStepPage',
    'SignupiPage',
    'SavePushSignupStepPage',
    'SignupjPage',
    'SignupkPage',
    'SignuppPage',
    'SignupqPage',
  ];
  const has_all = ['SignuplPage', 'SignupiPage', 'SignupkPage', 'SignuppPage', 'SignupRandomGiftCodeDetailPage'];
  const refuses = { save_push_notification_value: 'refuse', save_preference: 'refuse' } as const;

  for (const [what, email, steps, line] of [
    ['a newcomer', 'nina@example.com', newcomer, 'good'],
    ['a member who has joined everything', 'dana@example.com', has_all, 'good'],
    ['a newcomer whose choices are refused', 'nina@example.com', newcomer, 'refusing'],
    ['a newcomer who loses the connection', 'nina@example.com', newcomer, 'lost'],
  ] as const) {
    test(`${what} can skip each one`, async ({ shop, page }) => {
      await shop.knows(email);
      await shop.open();
      if (line === 'refusing') await shop.replies(refuses);
      await shop.go('signupl');
      await shop.settled();
      // The connection goes only after the first step has settled, so the later steps have to open
      // without replies.
      if (line === 'lost') await shop.loses_replies();
      for (const step of steps) {
        await shop.shows(step);
        await page.locator('ion-header ion-button').filter({ hasText: 'Skip' }).click();
        // Skipping this step asks once more when the server replies normally. Of the four rows
        // only the first gets here, as the second has no such step.
        if (step === 'SavePushSignupStepPage' && line === 'good') await tap(page, 'Not Now');
      }
      await shop.shows('SignupFinishPage');
      await expect(page.getByRole('heading', { name: /^Welcome (Nina|Dana)!$/ })).toBeVisible();
      await tap(page, 'Go To Profile');
      await shop.shows('ProfilePage');
    });
  }
});

test('the tour of the profile leads through what a member lacks', async ({ shop, page }) => {
  await shop.knows('nina@example.com');
  await shop.open();
  await shop.go('signup-finish');
  await tap(page, /Complete your profile/);
  for (const step of [
    'ConnectCustomerStep1',
    'EnrollReward',
    'EnrollRebate',
    'EnrollMembership',
    'SaveBithday',
    'SavePush',
    'SaveVehicleProfile',
    'SaveProfileImage',
  ]) {
    // "EnrollReward", for example, is expected as "EnrollRewardTourStepPage".
    await shop.shows(`${step}TourStepPage`);
    await tap(page, 'Skip For Now');
  }
  await shop.shows('ProfilePage');
});
