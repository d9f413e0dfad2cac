import type { Page } from '@playwright/test';

import { expect, test } from './shop.ts';

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();
const newsletter = (page: Page) => page.getByRole('checkbox', { name: 'eNewsletter, Email' }).first();

test.beforeEach(async ({ shop }) => {
  await shop.knows('dana@example.com');
});

test('changes to a profile survive a late reply and a refusal, and are then saved', async ({ shop, page }) => {
  await shop.replies({ auto_login: { delay: 1500, times: 2 } });
  await shop.open('edit-profile');
  await page.getByLabel('Last Name').fill('Moss');
  await shop.settled();
  await expect(page.getByLabel('Last Name')).toHaveValue('Moss');

  await page.getByLabel('Phone').fill('973-555-0100');
  await expect(page.getByText('This number can’t get text messages.')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Done' })).toBeDisabled();
  await page.getByLabel('Phone').fill('973-555-0177');
  await page.getByLabel('Password', { exact: true }).fill('garage2');
  await page.getByLabel('Verify Password').fill('garage2');

  // A tap beside the question cancels the save.
  const saved = page.waitForRequest(/save_profile_data/);
  await press(page, 'Done');
  await expect(page.getByRole('button', { name: 'No', exact: true })).toBeVisible();
  await page.locator('ion-alert ion-backdrop').click({ position: { x: 195, y: 20 } });
  await expect(page.locator('ion-alert')).toHaveCount(0);
  await shop.replies({ save_profile_data: { reply: { status: 'error', message: 'Not now' }, times: 1 } });
  await press(page, 'Done');
  await press(page, 'No');
  expect((await saved).postDataJSON()).toMatchObject({ post_data: { profile_data: { auto_logout: '0' } } });
  await expect(page.getByText('Not now')).toBeVisible();
  await shop.shows('EditProfilePage');
  await press(page, 'Done');
  await press(page, 'No');
  await shop.shows('ProfilePage');
  await expect(page.getByRole('heading', { name: 'Dana Moss' })).toBeVisible();
  await expect(page.getByText('973-555-0177PENDING')).toBeVisible();
});

for (const [context, address, button, next] of [
  ['the menu', 'communication-preferences', 'Update', 'ProfilePage'],
  ['the sign-up', 'signupk', 'Skip', 'SignuppPage'],
] as const) {
  test(`preferences from ${context} don’t undo what was chosen on another device`, async ({ shop, page }) => {
    const session = await shop.session('dana@example.com');
    const subscriber_data = { ...session.subscriber_data, enewsletter: '' };
    const old = { status: 'success', message: '', ...session, subscriber_data };
    await shop.replies({ auto_login: { reply: old } });
    await shop.open();
    await shop.settled();
    await shop.replies({ auto_login: { delay: 3000 } });
    await shop.go(address);
    await expect(newsletter(page)).not.toBeChecked();
    await press(page, button);
    await shop.shows(next);
    expect((await shop.session('dana@example.com')).subscriber_data.enewsletter).toBe('email');
  });
}

test('preferences that are refused stay on the page', async ({ shop, page }) => {
  await shop.open('communication-preferences');
  await newsletter(page).click();
  await shop.replies({ save_preference: 'refuse' });
  await press(page, 'Update');
  await expect(page.getByText('Not now')).toBeVisible();
  await shop.shows('CommunicationPreferencesPage');
  await expect(newsletter(page)).not.toBeChecked();
});

test('Face ID turns on only if the phone accepts it, and turns off with “Remember Me”', async ({ shop, page }) => {
  await page.addInitScript(() => localStorage.setItem('stand-in:biometry', 'face'));
  await shop.open('profile');
  const face = page.getByRole('switch', { name: 'Face ID' });
  const remember = page.getByRole('switch', { name: 'Remember Me' });
  await page.evaluate(() => localStorage.setItem('stand-in:locked', 'yes'));
  await face.click();
  await expect(page.getByText('Sorry! Face ID could not be enabled.')).toBeVisible();
  await expect(face).not.toBeChecked();
  await page.evaluate(() => localStorage.removeItem('stand-in:locked'));
  await face.click();
  await expect(page.getByText('Login with Face ID Enabled')).toBeVisible();

  await remember.click();
  await press(page, 'Cancel');
  await expect(remember).toBeChecked();
  await remember.click();
  await press(page, "Yes, I'm Sure");
  await expect(remember).not.toBeChecked();
  await expect(face).not.toBeChecked();
});

test('a new email address replaces the old one once the member enters its token', async ({ shop, page }) => {
  await shop.open('profile');
  await press(page, 'Change Email');
  const sheet = page.locator('app-update-email');
  await sheet.getByLabel('Email').fill('dana@work.example');
  await press(page, 'Update');
  await sheet.getByLabel('Token').fill('000000');
  await press(page, 'Submit');
  await expect(page.getByText('This token isn’t right.')).toBeVisible();
  await expect(sheet.getByLabel('Token')).toHaveValue('');
  await sheet.getByLabel('Token').fill('123456');
  await press(page, 'Submit');
  await expect(page.locator('app-profile').getByText('dana@work.example')).toBeVisible();
});

test('a member leaves the birthday club, and then deletes the account', async ({ shop, page }) => {
  await shop.open('profile');
  await shop.replies({ bithday_club_opt_out: { reply: { status: 'error', message: 'Not now' }, times: 1 } });
  for (const message of ['Not now', 'You have left the birthday club.']) {
    await page.getByText('Birthday Club: April 12th').click();
    await press(page, "Yes, I'm Sure");
    await expect(page.getByText(message)).toBeVisible();
  }
  await expect(page.getByText('Join Birthday Club')).toBeVisible();

  await press(page, 'Cancel Account');
  await press(page, 'Delete my account and all personal data');
  await press(page, "Yes, I'm Sure");
  await shop.shows('GuestHomePage');
  await shop.go('login');
  await expect(page.getByText('dana', { exact: false })).toHaveCount(0);
});
