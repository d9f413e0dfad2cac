/*
 * Adds, connects, disconnects, sells and removes vehicles, and checks after each change that the
 * other lists agree with it. The tests drive the app through its buttons and move between pages
 * with shop.go, so that a list kept from before the change would show up as a wrong row. Three
 * ways to add a vehicle share one test, fed from a table. Several tests make the server slow or
 * let it refuse once, to check that a second attempt neither fails nor adds a vehicle twice.
 */
import type { Page } from '@playwright/test';

import { expect, test } from './shop.ts';

test.beforeEach(async ({ shop }) => {
  await shop.knows('dana@example.com');
});

test('a member connects a record on file with their vehicle, and every list shows it', async ({ shop, page }) => {
  await shop.open('history');
  await expect(page.getByText('2011 Jeep Wrangler')).toBeVisible();
  await expect(page.getByText('2017 Toyota Tacoma')).toBeVisible();

  await shop.go('active-vehicles');
  await page.getByText('2011 Jeep Wrangler').click();
  await page.getByRole('button', { name: 'Connect to existing vehicle profile' }).click();
  await page.getByRole('button', { name: '2017 Toyota Tacoma', exact: true }).click();
  await page.getByRole('button', { name: 'Continue what I was doing' }).click();
  // The two rows have become one, which goes by the name of the member's vehicle here. The history
  // below uses the name of the record instead.
  await expect(page.getByText('2011 Jeep Wrangler')).toHaveCount(0);
  await expect(page.getByText('2017 Toyota Tacoma')).toBeVisible();

  // One row now stands for both. The stale list in the cache isn't shown, not even while the new one loads.
  await shop.replies({ get_subsciber_vehicle_list: { delay: 1000 } });
  await shop.go('history');
  await shop.shows('HistoryPage');
  // The word has to be in the page, but it needn't be visible.
  await expect(page.getByText('Loading')).toBeAttached();
  await expect(page.getByText('2017 Toyota Tacoma')).toHaveCount(0);
  await expect(page.getByText('2011 Jeep Wrangler')).toBeVisible();
});

test('a vehicle is removed after a warning, and stays if the server refuses', async ({ shop, page }) => {
  await shop.open('vehicles');
  const row = page.locator('ion-item-sliding').filter({ hasText: '2014 Honda Fit' });
  const remove = async () => {
    // A row that still closes can't be swiped.
    await expect(row).not.toHaveClass(/item-sliding-closing/);
    await row.evaluate((sliding: HTMLIonItemSlidingElement) => sliding.open('end'));
    await row.getByText('Delete').click();
    await page.getByRole('button', { name: "Yes, I'm Sure" }).click();
  };
  // Only the first attempt is refused, so the same steps can run twice with different ends.
  await shop.replies({ delete_vehicle_profile: { reply: { status: 'error', message: 'Not now' }, times: 1 } });
  await remove();
  await expect(page.getByText('Not now')).toBeVisible();
  await expect(row).toBeVisible();
  await remove();
  await expect(page.getByText('The vehicle profile is removed.')).toBeVisible();
  await expect(row).toHaveCount(0);
});

test('a page without a vehicle in its address uses the last one, or leads to the list', async ({ shop, page }) => {
  // Makes 7002 the last vehicle, which the next address leaves out.
  await shop.open('recalls?vehicle_profile_id=7002');
  await shop.go('manage-vehicle-reminders');
  await shop.shows('ManageVehicleRemindersPage');
  await expect(page).toHaveURL(/vehicle_profile_id=7002/);
  await shop.go('active-vehicles');
  await shop.shows('ActiveVehiclesPage');
  // After the list of vehicles has been open, no last vehicle is filled in, and the same kind of
  // address leads back to the list.
  await shop.go('recalls');
  await shop.shows('ActiveVehiclesPage');
});

/**
 * Presses the buttons in the given order. Each click waits for its button, so the list can run
 * through popups that open one after another, and a name may come twice.
 */
async function press(page: Page, ...names: string[]): Promise<void> {
  for (const name of names) await page.getByRole('button', { name, exact: true }).click();
}

async function choose_type(page: Page, year: string, make: string, model: string): Promise<void> {
  await page.getByText('Add By Vehicle Type').click();
  // Object.entries keeps the order in which the keys are written, so the year comes first and the
  // model last. OK has to close each list before the next field can be tapped.
  for (const [label, value] of Object.entries({ Year: year, Make: make, Model: model })) {
    await page.locator('ion-select').filter({ hasText: label }).click();
    await page.getByRole('radio', { name: value, exact: true }).click();
    await press(page, 'OK');
  }
}

/**
 * The answers are the buttons to press after the save, in the order in which the questions come.
 * The last field tells whether the vehicle ends up connected to a record.
 */
const sources = {
  'its record on file': {
    vehicle: '2006 Ford Ranger',
    trim: 'XLT',
    find: (page: Page) => page.getByText('2006 Ford Ranger').click(),
    answers: ['Continue what I was doing', 'No Thanks'],
    is_connected: true,
  },
  'its number, and connected': {
    vehicle: '2018 Toyota Corolla',
    trim: 'SE',
    find: async (page: Page) => {
      await page.getByText('Add By Vehicle Identification').click();
      // The space has to be accepted: without it, the 8 and 9 characters make the 17 of a full
      // number.
      await page.getByLabel('Vehicle Identification Number(VIN)').fill('2T1BURHE 0JC034455');
    },
    answers: ['Continue what I was doing', '2011 Jeep Wrangler', 'Continue what I was doing', 'No Thanks'],
    is_connected: true,
  },
  'its type': {
    vehicle: '2020 Honda Civic',
    trim: 'Si',
    find: (page: Page) => choose_type(page, '2020', 'Honda', 'Civic'),
    answers: ['Continue what I was doing', 'Maybe Later', 'No Thanks'],
    is_connected: false,
  },
};

for (const [source, { vehicle, trim, find, answers, is_connected }] of Object.entries(sources)) {
  test(`a vehicle is added by ${source}, and every page shows it`, async ({ shop, page }) => {
    await shop.open('history');
    await shop.go('active-vehicles');
    await page.getByRole('button', { name: 'Add Vehicle Profile' }).click();
    await shop.shows('AddVehicleStep1Page');
    await find(page);
    await press(page, 'Next', 'Next');
    await page.getByRole('radio', { name: trim, exact: true }).click();
    await press(page, 'Save', ...answers);

    await shop.shows('ViewVehicleDetailsPage');
    await expect(page.getByRole('heading', { name: vehicle, level: 1 })).toBeVisible();
    // A plain "Connect" would also find "Disconnect", as Playwright looks for a part of the name
    // in any case. The pattern only takes names that begin with it.
    await expect(page.getByRole('button', { name: is_connected ? 'Disconnect' : /^Connect/ })).toBeVisible();
    await shop.go('active-vehicles');
    // The name and the trim have to be in the same row, and in just one.
    await expect(page.locator('ion-item').filter({ hasText: vehicle }).filter({ hasText: trim })).toHaveCount(1);
    await shop.go('history');
    await shop.shows('HistoryPage');
    // The history names a connected vehicle after its record. The Corolla was connected to the
    // Jeep's record, so the Jeep's row stands for it. The Ranger comes from its own record and the
    // Civic has none, so both are found by their own names.
    const in_history = is_connected && vehicle.includes('Toyota') ? '2011 Jeep Wrangler' : vehicle;
    await expect(page.locator('ion-item').filter({ hasText: in_history })).toHaveCount(1);
  });
}

test('a vehicle is disconnected, sold and removed, and every page shows it', async ({ shop, page }) => {
  await shop.open();
  await shop.go('active-vehicles');
  const row = page.locator('ion-item').filter({ hasText: '2014 Honda Fit' });
  await row.click();
  await press(page, 'Disconnect', "Yes, I'm Sure");
  await expect(page.getByText('Vehicle Not Connected')).toBeVisible();
  await press(page, 'Sold', 'Yes');
  await expect(page.getByRole('button', { name: 'Sold' })).toHaveAttribute('aria-pressed', 'true');
  await expect(page.getByText('Manage Vehicle Reminders')).toHaveCount(0);

  // The shop's record is no longer connected to it, and still counts as active.
  await shop.go('active-vehicles');
  await row.click();
  await press(page, 'View vehicle record on file');
  await shop.shows('ViewVehicleOnFileServicePage');
  await shop.go('not-active-vehicles');
  await row.click();
  await press(page, 'Delete Profile', "Yes, I'm Sure");
  await shop.shows('ActiveVehiclesPage');
  await shop.go('not-active-vehicles');
  // The other vehicle shows that the list has loaded, so the missing row is really gone.
  await expect(page.getByText('2009 Ford Focus')).toBeVisible();
  await expect(row).toHaveCount(0);
});

test('a vehicle is added once, though the member goes back and saves it again', async ({ shop, page }) => {
  await shop.open();
  await shop.go('add-vehicle-step1');
  await choose_type(page, '2020', 'Honda', 'Civic');
  await press(page, 'Next', 'Next');
  await page.getByRole('radio', { name: 'Si' }).click();
  // The reply takes a second, so the member is back on the previous page before the vehicle is
  // saved.
  await shop.replies({ save_vehicle_profile: { delay: 1000 } });
  await press(page, 'Save');
  await page.goBack();
  await shop.shows('AddVehicleStep3Page');
  await expect(page.getByText('Your vehicle is added.')).toBeVisible();
  await press(page, 'Next', 'Save');
  await press(page, 'Maybe Later', 'No Thanks');
  await shop.shows('ViewVehicleDetailsPage');
  await shop.go('vehicles');
  // The form was saved twice, and still there may be only one vehicle.
  await expect(page.getByText('2020 Honda Civic')).toHaveCount(1);
});

test('a member can add a vehicle for a code, though its activation fails at first', async ({ shop, page }) => {
  await shop.open();
  await shop.raise('OPEN_MODEL:vehicle_voucher', { voucher_code: 'OILFORLIFE' });
  await press(page, 'Add a new vehicle profile');
  const sheet = page.locator('ion-modal');
  await sheet.getByText('2006 Ford Ranger').click();
  await press(page, 'Next', 'Next');
  await sheet.getByRole('radio', { name: 'XLT' }).click();
  // The save comes in two parts here, and just the activation fails, once. The second press of
  // "Save" has to repeat that without adding the vehicle again, which the count at the end checks.
  await shop.replies({ activate_voucher_code_new: { reply: { status: 'error', message: 'Not now' }, times: 1 } });
  await press(page, 'Save');
  await expect(page.getByText('Not now')).toBeVisible();
  await press(page, 'Save');
  await expect(sheet.getByText('ready to use for your 2006 Ford Ranger XLT')).toBeVisible();
  await press(page, 'View my activated coupons');
  await expect(page.getByText('2006/Ford/Ranger')).toBeVisible();
  await shop.go('vehicles');
  await expect(page.getByText('2006 Ford Ranger')).toHaveCount(1);
});
