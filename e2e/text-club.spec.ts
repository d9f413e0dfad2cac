/*
 * Confirms a cell number for text messages, once by a typed code during the sign-up and once by an
 * invite to reply to. Both tests start in the opened app with the same account and send the number
 * through one helper. On the way they leave the confirmation and come back, to check what the form
 * has kept.
 */
import type { Page } from '@playwright/test';

import { expect, test } from './shop.ts';

/**
 * For a string, exact compares the whole name and its case, so "Ok" doesn't find "OK". Playwright
 * ignores it for a regular expression.
 */
const tap = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).click();

async function send_opt_in(page: Page, phone: string): Promise<void> {
  await page.getByLabel('Cell number').fill(phone);
  await tap(page, 'Send Opt-in');
}

test.beforeEach(async ({ shop }) => {
  await shop.knows('nina@example.com');
  await shop.open();
});

test('a new member verifies the number with a code, and goes on with the sign-up', async ({ shop, page }) => {
  await shop.go('signupj');
  await send_opt_in(page, '9735550143');
  await tap(page, 'Send me a secure token to enter here');
  await expect(page.getByText('We sent you a code to 973-555-0143')).toBeVisible();
  await page.locator('ion-button').filter({ hasText: 'Back' }).click();
  await shop.shows('SignupjPage');
  await expect(page.getByLabel('Cell number')).toHaveValue('973-555-0143');

  // The number isn't typed again, so this sends what the form has kept.
  await tap(page, 'Send Opt-in');
  await tap(page, 'Send me a secure token to enter here');
  // This code is turned down, and the way to another try has to empty the field.
  await page.getByLabel('Verification Code').fill('654321');
  await tap(page, 'Verify');
  await tap(page, 'Try Another Code');
  await expect(page.getByLabel('Verification Code')).toHaveValue('');
  await page.getByLabel('Verification Code').fill('123456');
  await tap(page, 'Verify');
  await page.locator('ion-modal').getByRole('button', { name: 'Close' }).click();
  await shop.shows('SignupkPage');
});

test('a number stays in the form until the server accepts it', async ({ shop, page }) => {
  await shop.go('join-text-club');
  // A landline, and the number of another member.
  await send_opt_in(page, '9735550100');
  await expect(page.getByText('This number can’t get text messages.')).toBeVisible();
  await expect(page.getByLabel('Cell number')).toHaveValue('973-555-0100');
  await send_opt_in(page, '9735550188');
  await tap(page, 'Try Another Number');
  // Here the field is emptied, while the landline's number stayed in it.
  await expect(page.getByLabel('Cell number')).toHaveValue('');

  await send_opt_in(page, '9735550143');
  await tap(page, 'Send me text that I can reply JOIN too');
  await tap(page, 'Edit');
  await expect(page.getByLabel('Cell number')).toHaveValue('973-555-0143');
  await tap(page, 'Send Opt-in');
  await tap(page, 'Send me text that I can reply JOIN too');
  await tap(page, 'Ok');
  await expect(page.getByText('We have sent you an invite.')).toBeVisible();
  await shop.shows('ProfilePage');
});
