import { expect, test } from './shop.ts';

test.beforeEach(async ({ shop }) => {
  await shop.knows('dana@example.com');
});

test('a record on file goes with a vehicle of the member’s, and every list says so', async ({ shop, page }) => {
  await shop.open('history');
  await expect(page.getByText('2011 Jeep Wrangler')).toBeVisible();
  await expect(page.getByText('2017 Toyota Tacoma')).toBeVisible();

  await shop.go('active-vehicles');
  await page.getByText('2011 Jeep Wrangler').click();
  await page.getByRole('button', { name: 'Connect to existing vehicle profile' }).click();
  await page.getByRole('button', { name: '2017 Toyota Tacoma', exact: true }).click();
  await page.getByRole('button', { name: 'Continue what I was doing' }).click();
  await expect(page.getByText('2011 Jeep Wrangler')).toHaveCount(0);
  await expect(page.getByText('2017 Toyota Tacoma')).toBeVisible();

  // The record on file stands for both now; what was kept from before isn't shown for a moment even.
  await shop.answers({ get_subsciber_vehicle_list: { delay: 1000 } });
  await shop.go('history');
  await shop.shows('HistoryPage');
  await expect(page.getByText('Loading')).toBeAttached();
  await expect(page.getByText('2017 Toyota Tacoma')).toHaveCount(0);
  await expect(page.getByText('2011 Jeep Wrangler')).toBeVisible();
});

test('a vehicle is removed after a warning, and stays when that is refused', async ({ shop, page }) => {
  await shop.open('vehicles');
  const row = page.locator('ion-item-sliding').filter({ hasText: '2014 Honda Fit' });
  const remove = async () => {
    await row.evaluate((sliding: HTMLIonItemSlidingElement) => sliding.open('end'));
    await row.getByText('Delete').click();
    await page.getByRole('button', { name: "Yes, I'm Sure" }).click();
  };
  await shop.answers({ delete_vehicle_profile: { reply: { status: 'error', message: 'Not now' }, times: 1 } });
  await remove();
  await expect(page.getByText('Not now')).toBeVisible();
  await expect(row).toBeVisible();
  await remove();
  await expect(page.getByText('The vehicle profile is removed.')).toBeVisible();
  await expect(row).toHaveCount(0);
});

test('a page about a vehicle goes on with the one before, and leads to the list without one', async ({
  shop,
  page,
}) => {
  await shop.open('recalls?vehicle_profile_id=7002');
  await shop.go('manage-vehicle-reminders');
  await shop.shows('ManageVehicleRemindersPage');
  await expect(page).toHaveURL(/vehicle_profile_id=7002/);
  await shop.go('active-vehicles');
  await shop.shows('ActiveVehiclesPage');
  await shop.go('recalls');
  await shop.shows('ActiveVehiclesPage');
});
