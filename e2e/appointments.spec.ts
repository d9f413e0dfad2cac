import { expect, test } from './shop.ts';

test.beforeEach(async ({ shop }) => {
  await shop.knows('dana@example.com');
});

test('a member confirms and cancels an appointment, and a refusal changes nothing', async ({ shop, page }) => {
  await shop.open('upcoming-appt');
  const row = page.locator('ion-item-sliding').filter({ hasText: '8:30 AM' });
  const answer = async (option: string) => {
    await expect(row).not.toHaveClass(/item-sliding-active-slide/);
    await row.evaluate((element) => (element as HTMLIonItemSlidingElement).open('end'));
    await row.getByText(option).click();
  };
  await answer('Confirm');
  await page.getByRole('button', { name: 'Cancel', exact: true }).click();
  await expect(row.getByRole('img', { name: 'Not confirmed' })).toBeVisible();

  await answer('Confirm');
  await page.getByRole('button', { name: "Yes, I'm Sure" }).click();
  await expect(row.getByRole('img', { name: 'Confirmed', exact: true })).toBeVisible();

  await row.getByText('8:30 AM').click();
  await expect(page.getByText('Confirmed', { exact: true })).toBeVisible();
  await page.getByRole('button', { name: 'CANCEL', exact: true }).click();
  await page.getByRole('button', { name: "Yes, I'm Sure" }).click();
  await expect(page.getByText('Cancelled', { exact: true })).toBeVisible();

  // Meanwhile the shop has removed the appointment.
  await shop.replies({ confirm_appt: 'refuse' });
  await page.getByRole('button', { name: 'CONFIRM', exact: true }).click();
  await page.getByRole('button', { name: "Yes, I'm Sure" }).click();
  await expect(page.getByText('Not now')).toBeVisible();
  await expect(row.getByRole('img', { name: 'Cancelled' })).toBeVisible();
});

test('going back from a past appointment restores the scroll position of the list', async ({ shop, page }) => {
  await shop.open('history-appt');
  await shop.settled();
  const row = page.locator('appointment-row').nth(15);
  await row.scrollIntoViewIfNeeded();
  const place = (await row.boundingBox())!.y;
  await row.click();
  await shop.shows('ApptDetailsPage');
  await page.goBack();
  await shop.shows('HistoryApptPage');
  await shop.settled();
  expect((await row.boundingBox())!.y).toBeCloseTo(place, 0);
});

test('a confirmation updates the list, though the member has left the page', async ({ shop, page }) => {
  await shop.open('upcoming-appt');
  const row = page.locator('appointment-row').filter({ hasText: '2:00 PM' });
  await row.click();
  await page.getByRole('button', { name: 'CONFIRM', exact: true }).click();
  await shop.replies({ confirm_appt: { delay: 1500 } });
  await page.getByRole('button', { name: "Yes, I'm Sure" }).click();
  await shop.go('upcoming-appt');
  await expect(row.getByRole('img', { name: 'Cancelled' })).toBeVisible();
  await expect(page.getByText('Your appointment is confirmed.')).toBeVisible();
  await expect(row.getByRole('img', { name: 'Confirmed', exact: true })).toBeVisible();
});
