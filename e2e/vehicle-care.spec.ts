/*
 * Plays through the care of a vehicle: the steps after adding one, the guided tour, reminders,
 * recalls, scheduled services and the replies of a server that is late, refuses or fails. Each
 * test signs in with the same account and then steers the server through shop.replies, which the
 * tests call again in the middle to change a reply. The order matters there: a reply is usually
 * changed after the page has settled, so that the change hits just the next request and not the
 * first load.
 */
import type { Locator, Page } from '@playwright/test';

import type { VehicleProfile } from '../src/vehicles/actions.ts';
import { expect, Shop, test } from './shop.ts';

test.beforeEach(async ({ shop }) => {
  await shop.knows('dana@example.com');
});

const tap = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).click();
/**
 * Cordova reports Android's back button as this event on the document, so a browser without such a
 * button can send it too.
 */
const hardware_back = (page: Page) => page.evaluate(() => document.dispatchEvent(new Event('backbutton')));

/**
 * Ends by closing the popup that follows the save, so it fails where no popup comes. The tour uses
 * go_on, which copes with both cases.
 */
async function enter_mileage(page: Page, save: string): Promise<void> {
  await page.getByLabel('Current Odometer Mileage').fill('45000');
  await page.getByLabel('Average Daily Mileage').fill('30');
  await tap(page, save);
  await tap(page, 'Continue what I was doing');
}

test.describe('a new car is set up step by step', () => {
  // Both kinds of shop have these two steps in the middle. Recalls come before them and the
  // maintenance schedule after them, where the shop has these.
  const reminders = ['OilChangeReminderPage', 'TireRotationReminderPage'];
  const last = ['RegistrationReminderPage', 'EmissionReminderPage', 'ViewVehicleDetailsPage'];

  // Without "as const" an entry would be a plain array, and each of its three parts would have the
  // type of a string or a list. As a tuple, each part keeps its own type.
  for (const [what, kind, steps] of [
    [
      'with all reminders',
      'one',
      ['RecallAlertReminderPage', ...reminders, 'MaintenanceScheduleReminderPage', ...last],
    ],
    ['at a shop without recalls and plans', 'without_car_data', [...reminders, ...last]],
  ] as const) {
    test(what, async ({ shop, page }) => {
      await shop.is(kind);
      await shop.open();
      await shop.go('save-vehicle-profile-image-step?vehicle_profile_id=7003&from_type=add_vehicle_page');
      await tap(page, 'Skip');
      await shop.shows('SaveMileagePage');
      await tap(page, 'Skip');
      // Taking back the skip has to leave the step open, with its fields ready for the mileage.
      await tap(page, 'Cancel Skip');
      await page.getByLabel('Average Daily Mileage').waitFor();
      // The next steps depend on the new estimate, though the vehicle's record reloads late.
      await shop.replies({ get_subs_single_vehicle_details: { delay: 3000 } });
      await enter_mileage(page, 'Update');
      for (const step of steps) {
        await shop.shows(step);
        // The last name is the vehicle's own page, where there is nothing left to skip. So the
        // seven pages of the full list take six taps, and the five of the short one take four.
        if (step !== steps.at(-1)) await tap(page, 'Skip');
      }
    });
  }
});

test.describe('the tour of a car', () => {
  const go_on = async (page: Page, shop: Shop, next: string) => {
    await tap(page, 'Continue');
    const popup = page.getByRole('button', { name: 'Continue what I was doing' });
    const next_page = page.locator(`#mainContent[data-page="${next}"]`);
    // Waits for the popup or the next page, whichever comes first. Both can be there at once, and
    // first() then picks one, as Playwright refuses to check a locator that matches two elements.
    await expect(popup.or(next_page).first()).toBeVisible();
    // isVisible answers at once without waiting. Right after the tap it could miss a popup that is
    // still on its way, so it has to come after the wait above.
    if (await popup.isVisible()) await popup.click();
    await shop.shows(next);
  };

  test('leads through all steps, also when the member skips some and interrupts the tour', async ({ shop, page }) => {
    // The whole tour runs in one test, which takes longer than Playwright's usual 30 seconds.
    test.setTimeout(90_000);
    await shop.open();
    await shop.go('save-vehicle-profile-image-tour-step?vehicle_profile_id=7005');
    await tap(page, 'Skip For Now');
    await shop.shows('ConnectVprofileToVehicleOnFileTourStepPage');
    await page.getByRole('radio', { name: '2006 Ford Ranger' }).click();
    await go_on(page, shop, 'SaveMileageTourStepPage');
    await page.getByLabel('Current Odometer Mileage').fill('45000');
    await page.getByLabel('Average Daily Mileage').fill('30');
    await go_on(page, shop, 'RecallAlertReminderTourStepPage');
    await tap(page, 'Email');
    await go_on(page, shop, 'OilChangeReminderTourStepPage');
    await page.getByLabel('Mileage Oil Change Due').waitFor();
    // On this step the back button leads on to the next one, like a skip.
    await hardware_back(page);
    await shop.shows('TireRotationReminderTourStepPage');
    await page.getByLabel('Mileage Tire Rotation Due').waitFor();

    // From here the same button leaves the tour for the vehicle's page. The tour is then entered
    // again at the step where it was left, and the progress has to be that of a tour half done.
    await hardware_back(page);
    await shop.shows('ViewVehicleDetailsPage');
    await shop.go('tire-rotation-reminder-tour-step?vehicle_profile_id=7005');
    await expect(page.getByRole('progressbar', { name: '50 per cent done' })).toBeVisible();

    await page.getByLabel('Mileage Tire Rotation Due').fill('50000');
    await tap(page, 'Both');
    await go_on(page, shop, 'MaintenanceScheduleReminderTourStepPage');
    await tap(page, 'No Alert');
    await go_on(page, shop, 'RegistrationReminderTourStepPage');
    await tap(page, 'Skip For Now');
    await shop.shows('EmissionReminderTourStepPage');
    await tap(page, 'No Alert');
    await go_on(page, shop, 'SaveVehicleProfileManualHistoryTourStepPage');
    await tap(page, 'Skip For Now');
    await shop.shows('ViewVehicleDetailsPage');
  });

  test('keeps a step as it is until the next page has loaded', async ({ shop, page }) => {
    await shop.open();
    await shop.go('connect-vprofile-to-vehicle-on-file-tour-step?vehicle_profile_id=7005');
    const record = page.getByRole('radio', { name: '2006 Ford Ranger' });
    await record.click();
    // An empty function gives the variable a value until the next statement. A promise runs its
    // callback at once, so the real one is in place before a request can be held.
    let send_code = (): void => undefined;
    const code_is_sent = new Promise<void>((resolve) => (send_code = resolve));
    // Holds back each script that is requested from now on, until send_code is called. The current
    // step is already in use, so it is the code of the next one that has to wait.
    await page.route('**/*.js', async (route) => {
      await code_is_sent;
      await route.continue();
    });
    // The wait starts before the tap, as it could miss the request if it started afterwards.
    const next_code = page.waitForRequest('**/*.js');
    await tap(page, 'Skip For Now');
    await next_code;
    // The next page's code has been requested but can't arrive yet, so the old step must still be
    // there with its choice.
    await expect(record).toBeChecked();
    send_code();
    await shop.shows('SaveMileageTourStepPage');
  });

  test('opens the step that the server names, and ignores an unknown one', async ({ shop, page }) => {
    const moves_to = (next_step_name: string) =>
      shop.replies({
        get_vehicle_profile_process_tour_data: {
          reply: { status: 'success', vehicle_profile_tour_data: { next_step_name, process_bar_percent: 80 } },
        },
      });
    await shop.open();
    await shop.go('tire-rotation-reminder-tour-step?vehicle_profile_id=7005');
    await shop.settled();
    await moves_to('a_step_of_next_year');
    await tap(page, 'Skip For Now');
    // The right page is on screen even before the tap. Without waiting for the reply, the next
    // check would pass before the unknown name could do any harm.
    await shop.settled();
    await shop.shows('TireRotationReminderTourStepPage');
    await moves_to('emission_reminder_tour_step');
    await tap(page, 'Skip For Now');
    await shop.shows('EmissionReminderTourStepPage');
  });
});

test('a typed reminder survives a late reply and a refusal', async ({ shop, page }) => {
  await shop.open('manage-vehicle-reminders?vehicle_profile_id=7001');
  await expect(page.getByRole('img', { name: 'Overdue' })).toBeVisible();
  await shop.settled();
  // The page has loaded, so the delay hits the next request for the vehicle, and the first attempt
  // to save is refused.
  await shop.replies({ get_subs_single_vehicle_details: { delay: 1000 }, save_oil_change_reminder: 'refuse' });
  await page.getByText('Oil Change').click();
  const mileage = page.getByLabel('Mileage Oil Change Due');
  // The stored mileage has to be in the field before the new one is typed over it.
  await expect(mileage).toHaveValue('60,500');
  await mileage.fill('70000');
  await tap(page, 'Email');
  // The late reply has arrived after this, and must not have put 60,500 back.
  await shop.settled();
  await expect(mileage).toHaveValue('70,000');
  await tap(page, 'Update');
  await expect(page.getByText('Not now')).toBeVisible();
  await expect(mileage).toHaveValue('70,000');
  await expect(page.getByRole('button', { name: 'Email', exact: true })).toHaveAttribute('aria-pressed', 'true');

  // With the empty entry the refusal ends, and the same form can be saved without typing anything
  // again.
  await shop.replies({ save_oil_change_reminder: {} });
  await tap(page, 'Update');
  await shop.shows('ManageVehicleRemindersPage');
  await expect(page.getByText('70,000')).toBeVisible();
  // The sign from the start of the test goes when the oil change is due at 70,000 miles instead of
  // 60,500.
  await expect(page.getByRole('img', { name: 'Overdue' })).toHaveCount(0);
});

test('choosing a month of the next year shows it in the calendar, and keeps the chosen day', async ({ shop, page }) => {
  // Months count from 0, so this is December 10, 2026, and the next month falls in another year.
  // Only the date stands still: timers go on, which the short wait below needs.
  await page.clock.setFixedTime(new Date(2026, 11, 10));
  await shop.open();
  await shop.go('emission-reminder?vehicle_profile_id=7001');
  await page.locator('day-field').click();
  const calendar = page.locator('ion-datetime');
  // Without exact, a part of the name is enough, so the rest of a day's label doesn't matter.
  const day = (name: string) => calendar.getByRole('button', { name });
  await day('December 16').click();
  await tap(page, 'Next month');
  await expect(calendar.getByText('January 2027')).toBeVisible();
  // 50 ms after it has turned, the calendar checks its position again. If the list of months is open by then, it turns back.
  await page.evaluate(() => new Promise((checked) => requestAnimationFrame(() => setTimeout(checked, 100))));
  await calendar.getByText('January 2027').click();
  await calendar.getByText('February', { exact: true }).click();
  await calendar.getByText('February 2027').click();
  // Moving to another month only changes what is in view. The chosen day is still the one from
  // December.
  await expect(page.getByText('Selected date: Wednesday, December 16, 2026')).toBeVisible();

  await day('February 9').click();
  // A second tap on the chosen day doesn't deselect it.
  await day('February 9').click();
  await expect(day('February 9')).toHaveAttribute('aria-selected', 'true');
  await tap(page, 'OK');
  await expect(page.locator('day-field')).toContainText('Tuesday, February 9, 2027');
});

test('a member marks a recall as resolved, and then as open again', async ({ shop, page }) => {
  await shop.open('recalls?vehicle_profile_id=7001');
  const row = page.locator('done-row').filter({ hasText: 'WRK-25' });
  // Calls the element's own method to uncover the options, which needs no swipe with exact
  // positions.
  await row.locator('ion-item-sliding').evaluate((sliding: HTMLIonItemSlidingElement) => sliding.open('end'));
  await row.getByText('Resolved').click();
  await tap(page, 'OK');
  await expect(row).toHaveCount(0);
  // The locator is looked up anew at each use, so the row that has just left the first list is
  // found again in the last one.
  await page.locator('ion-segment-button').last().click();
  await row.click();
  await expect(page.getByRole('button', { name: 'Resolved Date' })).toBeVisible();
  await expect(page).toHaveTitle(/^Recall #WRK-25 – /);
  await tap(page, 'Undo');
  await expect(page.getByRole('button', { name: 'Resolve', exact: true })).toBeVisible();
  // The list still shows the resolved recalls.
  await tap(page, 'Recalls');
  await expect(page.getByText('WUE-22')).toBeVisible();
  // The other resolved recall was checked first, so this count of 0 can't come from a list that is
  // still empty.
  await expect(row).toHaveCount(0);
});

test.describe('when the vehicle doesn’t load', () => {
  // The sign for pulling a page down has no name while it closes.
  test.use({ expected_errors: [/Failed to load resource/], looks_at_last_screen: false });

  test.beforeEach(async ({ shop }) => {
    await shop.replies({ get_subs_single_vehicle_details: 'drop' });
  });

  for (const address of [
    'recalls?vehicle_profile_id=7001',
    'single-recall-details?vehicle_profile_id=7001&recall_number=WRK-25&campaign_number=25V-502',
    'maintenance-schedule-data?vehicle_profile_id=7001',
    'single-maintenance-schedule-details?vehicle_profile_id=7001&miles=66000',
  ]) {
    test(`a pull loads its name too, at ${address}`, async ({ shop, page }) => {
      await shop.open(address);
      await shop.settled();
      const name = page.getByRole('button', { name: '2019 Subaru Outback' });
      await expect(name).toHaveCount(0);
      // Lets the request through again, so that the pull is what brings the name.
      await shop.replies({ get_subs_single_vehicle_details: {} });
      // Sends the refresher's event directly, in place of a pull by touch.
      await page.locator('ion-refresher').dispatchEvent('ionRefresh');
      await expect(name).toBeVisible();
    });
  }

  test('the steps of its tour that don’t need it still work', async ({ shop, page }) => {
    await shop.open();
    await shop.go('save-vehicle-profile-image-tour-step?vehicle_profile_id=7005');
    await shop.settled();
    await tap(page, 'Add a photo');
    await tap(page, 'Cancel');
    await shop.go('save-vehicle-profile-manual-history-tour-step?vehicle_profile_id=7005');
    await shop.settled();
    await tap(page, 'Add Manual Entry');
    await shop.shows('HistoryPage');
  });
});

test.describe('when the list doesn’t reload', () => {
  test.use({ expected_errors: [/Failed to load resource/] });

  test('recalls and services that are marked as done still show it', async ({ shop, page }) => {
    const swipe = (row: Locator) =>
      row.locator('ion-item-sliding').evaluate((sliding: HTMLIonItemSlidingElement) => sliding.open('end'));
    await shop.open('recalls?vehicle_profile_id=7001');
    const recall = page.locator('done-row').filter({ hasText: 'WRK-25' });
    await swipe(recall);
    // The list is already on screen, so what gets lost is its reload after the recall is marked.
    await shop.replies({ get_recalls_data_by_carmd_api: 'lose' });
    await recall.getByText('Resolved').click();
    await tap(page, 'OK');
    await expect(recall).toHaveCount(0);

    await shop.go('maintenance-schedule-data?vehicle_profile_id=7001&maintenance_schedule_type=upcoming');
    await shop.shows('MaintenanceScheduleDataPage');
    await shop.settled();
    const service = page.locator('done-row').nth(1);
    await swipe(service);
    // Lost just once: the list can't refresh after the mark, but later requests get their reply
    // again.
    await shop.replies({ get_maintenance_schedule_data_by_carmd_api: { lose: true, times: 1 } });
    await service.getByText('Completed').click();
    await tap(page, 'OK');
    // No new list has arrived, so the app has to set this sign by itself.
    await expect(service.getByRole('img', { name: 'Completed' })).toBeVisible();
    // "Undo" needs an id that only the server knows.
    await expect(service.locator('ion-item-option')).toHaveCount(0);
    await service.getByRole('button').click();
    await expect(page.getByRole('button', { name: 'Undo' })).toBeVisible();
  });
});

test('a deleted vehicle leads to the list, and an unknown service to its vehicle', async ({ shop, page }) => {
  const gone = { reply: { status: 'vehicle_not_found', message: 'This vehicle is gone.' } };
  await shop.replies({
    get_recalls_data_by_carmd_api: gone,
    get_maintenance_schedule_data_by_carmd_api: gone,
    get_vehicle_service_history: gone,
  });
  await shop.open();
  for (const address of [
    'recalls?vehicle_profile_id=7001',
    'maintenance-schedule-data?vehicle_profile_id=7001',
    'vehicle-service-history?vehicle_filter=profile-7002',
  ]) {
    await shop.go(address);
    await shop.shows('ActiveVehiclesPage');
    await expect(page.getByText('This vehicle is gone.').first()).toBeVisible();
  }
  // The vehicle isn't reported as gone here; there is just no service at 61 miles. So the way back
  // ends at the vehicle and not at the list.
  await shop.go('single-maintenance-schedule-details?vehicle_profile_id=7001&miles=61');
  await shop.shows('ViewVehicleDetailsPage');
  await expect(page.getByText('Sorry, no maintenance schedule at this time.')).toBeVisible();
});

test('a late reply doesn’t replace a setting that the member has tapped', async ({ shop, page }) => {
  // Not awaited yet, as the page that causes the reply is opened in the next line. Waiting only
  // after that could miss it.
  const response = page.waitForResponse('**/get_subs_single_vehicle_details');
  await shop.open('manage-vehicle-reminders?vehicle_profile_id=7001');
  const reply = (await (await response).json()) as { vehicle_details: VehicleProfile };
  await shop.settled();
  const { vehicle_details: vehicle } = reply;
  // This changes the object inside the reply too. The late reply then names a different setting
  // than the page shows, "app_alert" for "email" and otherwise "email", so taking it over would be
  // noticed.
  vehicle.oil_change_reminder_setting = vehicle.oil_change_reminder_setting === 'email' ? 'app_alert' : 'email';
  await shop.replies({ get_subs_single_vehicle_details: { reply, delay: 1500 } });
  await page.getByText('Oil Change').click();
  // Finds whichever button is selected at the moment of use. If the late reply moved the
  // selection, the last check would read another name.
  const chosen = page.locator('choice-buttons ion-button.selected');
  const name = (await chosen.innerText()).trim();
  // The button is already selected, so the tap changes nothing to see, but it still counts as the
  // member's choice.
  await chosen.click();
  await shop.settled();
  await expect(chosen).toHaveText(name);
});
