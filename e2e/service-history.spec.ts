/*
 * Tests a vehicle's service history from the member's side: changing entries, unlocking a rebate,
 * switching between parts and vehicles, and returning to a list. A member is signed in before each
 * test, and `write_entry` fills in the form where a test needs an entry of its own. Several tests
 * delay or lose chosen replies, to tell what the app shows by itself from what the server sends
 * later. Such a switch has to be set before the step that sends the request.
 */
import { write_entry } from './service-entry.ts';
import { expect, test } from './shop.ts';

// Lost and aborted requests are logged by the browser, which would otherwise fail the test.
test.use({ expected_errors: [/Failed to load resource/] });
test.beforeEach(async ({ shop }) => {
  // This only prepares the storage for the next page load, so a test still has to open the app.
  await shop.knows('dana@example.com');
});

const outback = 'vehicle_filter=4S4BSAFC8K3312087:88001';

test('a member adds, edits, tags and deletes an entry, and every list shows each change', async ({ shop, page }) => {
  // A locator is looked up anew at each use, so this is the first such entry of whichever list is
  // on screen.
  const row = page.locator('ion-item-sliding').filter({ hasText: 'Manual Entry: Self' }).first();
  // Leaves "All" selected, so the steps after a call work on that list.
  const in_every_list = async (text: string | RegExp, count = 1) => {
    for (const part of ['Manual Entry', 'All']) {
      await page.locator('ion-segment-button').filter({ hasText: part }).click();
      // A list that is still empty would satisfy a count of 0 at once, so a row has to be there
      // first.
      await expect(page.locator('ion-item-sliding').first()).toBeVisible();
      await expect(page.locator('ion-item-sliding').filter({ hasText: text })).toHaveCount(count);
    }
  };
  // Both lists are in the cache from here on.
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
  await expect(page).toHaveTitle(/^Service Record \$45.50 – /);

  await page.getByRole('button', { name: /^Tag/ }).click();
  await page.getByRole('button', { name: 'Road Trip' }).click();
  await page.getByRole('button', { name: 'Done' }).click();
  await page.getByRole('button', { name: 'Continue what I was doing' }).click();
  await expect(page.getByText('Tag: Road Trip')).toBeVisible();
  await page.getByRole('button', { name: '2019 Subaru Outback' }).click();
  // The `s` flag lets the dots match line breaks between the mileage and the tag.
  await in_every_list(/61,600.*Road Trip/s);

  // Opens the row's hidden buttons by a call, in place of a swipe.
  await row.evaluate((sliding: HTMLIonItemSlidingElement) => sliding.open('end'));
  await row.getByText('Delete').click();
  await page.getByRole('button', { name: "Yes, I'm Sure" }).click();
  await expect(page.getByText('The service record is removed.')).toBeVisible();
  await in_every_list('$45.50', 0);
});

// Three requests to save are sent and one of them is lost, so two entries must be there. The app
// may neither drop the second as a copy of the first nor add one for the lost request.
test('two identical entries are both saved, though a request got lost', async ({ shop, page }) => {
  const alike = page.locator('ion-item-sliding').filter({ hasText: '$45.50' });
  const save = page.getByRole('button', { name: 'Save' });
  const write = async () => {
    await shop.go(`add-manual-service?${outback}&mode=manual`);
    await write_entry(page);
  };
  await shop.open();
  await write();
  // In the price field the enter key adds the service, and doesn't send the entry.
  await page.getByLabel('Price').press('Enter');
  await expect(page.getByRole('button', { name: 'Remove Battery' })).toBeVisible();
  await save.click();
  await expect(alike).toHaveCount(1);

  await write();
  // Only the next request is aborted, so the second tap on "Save" gets through with the form as it
  // was.
  await page.route('**/save_manual_service', (route) => route.abort(), { times: 1 });
  await save.click();
  await expect(page.getByText('this hasn’t arrived yet')).toBeVisible();
  await save.click();
  await expect(alike).toHaveCount(2);
});

test('a history keeps its scroll position, and “Back” leads to the vehicle’s page', async ({ shop, page }) => {
  await shop.open('view-vehicle-details?vehicle_profile_id=7001');
  await shop.settled();
  // The history has to work without the vehicle's record.
  await shop.replies({ get_vehicle_details: { lose: true, times: 1 } });
  await page.locator('ion-segment-button').filter({ hasText: 'History' }).click();
  await shop.shows('VehicleServiceHistoryPage');
  await expect(page.locator('ion-item-sliding').first()).toBeVisible();
  await page.getByRole('button', { name: 'Back', exact: true }).click();
  await shop.shows('ViewVehicleDetailsPage');

  await page.locator('ion-segment-button').filter({ hasText: 'History' }).click();
  await shop.shows('VehicleServiceHistoryPage');
  await shop.settled();
  // The eighth row, as `nth` counts from 0.
  const row = page.locator('ion-item-sliding').nth(7);
  await row.evaluate((element) => element.scrollIntoView({ block: 'center' }));
  await row.click();
  await shop.shows('ViewSingleServiceDetailsPage');
  await page.getByRole('button', { name: '2019 Subaru Outback' }).click();
  await shop.shows('VehicleServiceHistoryPage');
  // The rows have to be complete before the scroll position means anything.
  await shop.settled();
  await expect(row).toBeInViewport();
});

test('an unlocked rebate is unlocked in the list too, before the list reloads', async ({ shop, page }) => {
  const locked = page.getByRole('img', { name: 'Locked rebate' });
  await shop.open(`vehicle-service-history?${outback}`);
  // `count` doesn't wait, so the first image has to be on screen before the images are counted.
  const count = await locked
    .first()
    .waitFor()
    .then(() => locked.count());
  await page.locator('ion-item-sliding').filter({ has: locked }).first().click();
  // The page of the visit offers it in a dialog.
  await page
    .getByRole('dialog')
    .getByRole('button', { name: /^Click here to unlock/ })
    .click();
  await page.getByRole('button', { name: '5 stars', exact: true }).click();
  await page.getByRole('button', { name: 'Yes', exact: true }).click();
  await page.getByLabel('Your review').fill('Friendly and quick');
  await page.getByRole('checkbox').click();
  // The list's reply takes 3 seconds and the visit's reply is lost, so neither can bring the news
  // in time for the check below.
  await shop.replies({ get_vehicle_service_history: { delay: 3000 }, get_single_service_details: 'lose' });
  await page.getByRole('button', { name: 'Submit' }).click();
  await page.getByRole('button', { name: 'Continue what I was doing' }).click();
  await page.getByRole('button', { name: '2019 Subaru Outback' }).click();
  await expect(page.locator('ion-item-sliding').first()).toBeVisible();
  // The limit of 1.5 seconds is shorter than the delay of 3, so the change must come from the
  // app's own copy of the list.
  await expect(locked).toHaveCount(count - 1, { timeout: 1500 });
});

test('a late reply for another part or another vehicle changes nothing on screen', async ({ shop, page }) => {
  // Holds back just one reply, the next one for a history, by 1.5 seconds.
  const late = () => shop.replies({ get_vehicle_service_history: { delay: 1500, times: 1 } });
  const replied = () => page.waitForResponse('**/get_vehicle_service_history');
  await shop.open(`vehicle-service-history?${outback}&mode=on_file`);
  await expect(page.getByText('Odometer: 61,112')).toBeVisible();
  // A request still on its way could otherwise be taken for the one that is meant to be late.
  await shop.settled();

  await late();
  // Starts to listen before the tap that sends the request, or the response could be missed.
  const own_entries = replied();
  await page.locator('ion-segment-button').filter({ hasText: 'Manual Entry' }).click();
  await page.locator('ion-segment-button').filter({ hasText: 'On File' }).click();
  // By now "On File" is selected again, so this reply belongs to a part that is no longer on
  // screen.
  await own_entries;
  await shop.settled();
  await expect(page.getByText('Odometer: 61,112')).toBeVisible();
  await expect(page.getByText('Route 9 Quick Lube')).toHaveCount(0);

  await late();
  await shop.go(`vehicle-service-history?${outback}&mode=manual`);
  // Follows at once, while the reply for the first vehicle is still held back.
  await shop.go('vehicle-service-history?vehicle_filter=profile-7002&mode=all');
  await expect(page.getByText('Odometer: 98,020')).toBeVisible();
  // The late reply counts as pending, so it has arrived before the rows are counted.
  await shop.settled();
  await expect(page.locator('ion-item-sliding')).toHaveCount(1);
});

// The address asks for the manual entries, yet the record must appear.
test('a history with a single part shows it, whatever part is in the address', async ({ shop, page }) => {
  await shop.open('vehicle-service-history?vehicle_filter=1FTYR10D86PA31450:88004&mode=manual');
  await expect(page.getByText('Odometer: 171,300')).toBeVisible();
});

test.describe('on a German phone', () => {
  test.use({ locale: 'de-DE' });

  test('an entry that was begun before midnight can be for the new day', async ({ shop, page }) => {
    // Installed before the app starts, so that the app sees 23:50 from its first line on.
    await page.clock.install({ time: new Date().setHours(23, 50) });
    await shop.knows('dana@example.com');
    await shop.open();
    await shop.go('add-manual-service?vehicle_filter=4S4BSAFC8K3312087:88001');
    // The form must exist before midnight, as the test is about a form that outlives its day.
    await page.getByText('Date of Service').waitFor();
    // 20 minutes, which takes the clock from 23:50 to 00:10 of the next day.
    await page.clock.fastForward('20:00');
    await page.getByText('Date of Service').click();
    // The label is English although the phone is German, for example "Today, Monday, June 1".
    const today = page.getByRole('button', { name: /^Today, \w+day, [A-Z]/ });
    await expect(today).toBeEnabled();
  });
});
