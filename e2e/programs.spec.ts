import { expect, test } from './shop.ts';

/** A member is known to the shop, and hasn't joined any of its programs. */
const omar = 'omar@example.com';

const ways_to_join: [path: string, after: string][] = [
  ['enroll-reward', 'RewardListPage'],
  ['signupo', 'EnrollRebateSignupStepPage'],
  ['enroll-reward-tour-step', 'EnrollRebateTourStepPage'],
  ['enroll-rebate', 'RebateListPage'],
  ['enroll-rebate-signup-step', 'EnrollMembershipSignupStepPage'],
  ['enroll-rebate-tour-step', 'EnrollMembershipTourStepPage'],
];

for (const [path, after] of ways_to_join) {
  test(`${path} leads whoever has joined on to ${after}`, async ({ shop, page }) => {
    await shop.knows(omar);
    await shop.open();
    await shop.go(path);
    await page.getByRole('button', { name: 'Tap Here to Enroll' }).click();
    const join = page.getByRole('button', { name: 'Click Here To Enroll' });
    await expect(join).toBeDisabled();
    await page.getByRole('switch').click();
    await join.click();
    await page.locator('ion-modal').getByRole('button', { name: 'Close' }).click();
    await shop.shows(after);
  });
}

test.describe('without an answer', () => {
  test.use({ expected_errors: [/Failed to load resource: net::ERR/] });

  test('nobody is asked to join, and the page offers to ask again', async ({ shop, page }) => {
    await shop.knows(omar);
    await shop.answers({ check_reward_enrolled: 'drop' });
    await shop.open();
    await shop.go('enroll-reward');
    await expect(page.getByText('This didn’t load')).toBeVisible();
  });
});

test('a member without a record at the shop finds it first, and then the rebate', async ({ shop, page }) => {
  await shop.knows('nina@example.com');
  await shop.open();
  await shop.go('enroll-rebate');
  await page.getByRole('button', { name: 'Tap Here to Enroll' }).click();
  await page.getByRole('button', { name: 'Search by Nina Park' }).click();
  await shop.shows('ConnectCustomerStep1Page');
  expect(page.url()).toContain('return_url_type=enroll_rebate');
});
