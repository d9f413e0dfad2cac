import type { Page } from '@playwright/test';

import { expect, test } from './shop.ts';

test.use({ expected_errors: [/Failed to load resource/] });
test.beforeEach(async ({ shop }) => {
  await shop.knows('dana@example.com');
});

const outback = 'vehicle_filter=4S4BSAFC8K3312087:88001';

async function write_entry(page: Page): Promise<void> {
  const choose = async (field: string, choice: string) => {
    await page.locator(`ion-select[label="${field}"]`).click();
    await page.getByRole('radio', { name: choice }).click();
    await page.getByRole('button', { name: 'OK', exact: true }).click();
  };
  await page.getByText('Date of Service').click();
  await page.locator('ion-datetime .calendar-day-today').click();
  await page.getByRole('button', { name: 'OK', exact: true }).click();
  await page.getByLabel('Odometer').fill('61500');
  await choose('Serviced By', 'DIY');
  await choose('Service', 'Battery');
  await page.getByLabel('Price').fill('4550');
}

test('an entry is added, edited, tagged and deleted, and every list tells the same of it', async ({ shop, page }) => {
  const row = page.locator('ion-item-sliding').filter({ hasText: 'Manual Entry: Self' }).first();
  const in_every_list = async (text: string | RegExp, count = 1) => {
    for (const part of ['Manual Entry', 'All']) {
      await page.locator('ion-segment-button').filter({ hasText: part }).click();
      await expect(page.locator('ion-item-sliding').first()).toBeVisible();
      await expect(page.locator('ion-item-sliding').filter({ hasText: text })).toHaveCount(count);
    }
  };
  // Both lists are kept from here on.
  await shop.open(`vehicle-service-history?${outback}`);
  await in_every_list('$45.50', 0);

  await page.getByRole('button', { name: 'New', exact: true }).click();
  await write_entry(page);
  await page.getByRole('button', { name: 'Save' }).click();
  await shop.shows('VehicleServiceHistoryPage');
  await in_every_list('$45.50');

  await row.click();
  await page.getByRole('button', { name: 'Edit', exact: true }).click();
  await page.getByLabel('Odometer').fill('61600');
  await page.getByRole('button', { name: 'Done' }).click();
  await shop.shows('ViewSingleServiceDetailsPage');
  await expect(page.getByText('61,600 miles')).toBeVisible();

  await page.getByRole('button', { name: /^Tag/ }).click();
  await page.getByRole('button', { name: 'Road Trip' }).click();
  await page.getByRole('button', { name: 'Done' }).click();
  await page.getByRole('button', { name: 'Continue what I was doing' }).click();
  await expect(page.getByText('Tag: Road Trip')).toBeVisible();
  await page.getByRole('button', { name: '2019 Subaru Outback' }).click();
  await in_every_list(/61,600.*Road Trip/s);

  await row.evaluate((sliding: HTMLIonItemSlidingElement) => sliding.open('end'));
  await row.getByText('Delete').click();
  await page.getByRole('button', { name: "Yes, I'm Sure" }).click();
  await expect(page.getByText('The service record is removed.')).toBeVisible();
  await in_every_list('$45.50', 0);
});

test('an entry whose answer was lost isn’t stored twice', async ({ shop, page }) => {
  await shop.open();
  await shop.go(`add-manual-service?${outback}&mode=manual`);
  await write_entry(page);
  const save = page.getByRole('button', { name: 'Save' });

  // It never came there: it is sent again.
  await page.route('**/save_manual_service', (route) => route.abort(), { times: 1 });
  await save.click();
  await expect(page.getByText("We've lost your connection")).toBeVisible();
  // It came there, and the answer got lost on the way back.
  await page.route(
    '**/save_manual_service',
    async (route) => {
      await route.fetch();
      await route.abort();
    },
    { times: 1 },
  );
  await save.click();
  await expect(page.getByText("We've lost your connection")).toBeVisible();
  await save.click();

  await shop.shows('VehicleServiceHistoryPage');
  await expect(page.locator('ion-item-sliding').filter({ hasText: '$45.50' })).toHaveCount(1);
});

test('a late answer for another part or another car changes nothing on screen', async ({ shop, page }) => {
  const late = () => shop.answers({ get_vehicle_service_history: { delay: 1500, times: 1 } });
  const answered = () => page.waitForResponse('**/get_vehicle_service_history');
  await shop.open(`vehicle-service-history?${outback}&mode=on_file`);
  await expect(page.getByText('Odometer: 61,112')).toBeVisible();
  await shop.settled();

  await late();
  const own_entries = answered();
  await page.locator('ion-segment-button').filter({ hasText: 'Manual Entry' }).click();
  await page.locator('ion-segment-button').filter({ hasText: 'On File' }).click();
  await own_entries;
  await shop.settled();
  await expect(page.getByText('Odometer: 61,112')).toBeVisible();
  await expect(page.getByText('Route 9 Quick Lube')).toHaveCount(0);

  await late();
  await shop.go(`vehicle-service-history?${outback}&mode=manual`);
  await shop.go('vehicle-service-history?vehicle_filter=profile-7002&mode=all');
  await expect(page.getByText('Odometer: 98,020')).toBeVisible();
  await shop.settled();
  await expect(page.locator('ion-item-sliding')).toHaveCount(1);
});
