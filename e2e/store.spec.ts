/*
 * Checks what choosing or changing a store does to guests and members of a shop with several
 * stores. The first two tests start without a chosen store; the group after them starts as a
 * member at store 11, already on the list of locations. From there a test picks a store by its
 * button, then reads the resulting page and often the menu, which carries the store's name.
 */
import { settings } from '../src/settings.ts';
import { expect, test } from './shop.ts';

test('after the first choice of a store, the app opens the link that has started it', async ({ shop, page }) => {
  await shop.is('several');
  // The last part of the path should end up in the Token field, which shows that the link outlasts
  // the detour through the list of locations.
  await shop.open('_resetPasswordCase/nina@example.com/123456');
  await shop.shows('LocationListPage');
  await page.getByRole('button', { name: 'Maplewood' }).click();
  await shop.shows('ForgetPasswordPage');
  await expect(page.getByLabel('Token')).toHaveValue('123456');
});

test('a guest’s first choice of a store leads to its home page, and not to the tour', async ({ shop, page }) => {
  await shop.is('several');
  // A date long past makes the tour due, so the home page doesn't show merely because it was too
  // early.
  await shop.remember({ next_tour_step_show_datetime_key: '2020-01-01T00:00:00.000Z' });
  await shop.open();
  await page.getByRole('button', { name: 'Maplewood' }).click();
  await shop.shows('GuestHomePage');
});

test.describe('a member of one store', () => {
  // The tests read the store's name from the menu, whose code is preloaded.
  test.use({ expected_errors: [/Failed to load resource/], saves_data: false });
  test.beforeEach(async ({ shop }) => {
    await shop.is('several');
    await shop.knows('dana@example.com');
    await shop.remember({ LOCATION_ID_KEY: '11' });
    await shop.open();
    await shop.settled();
    await shop.go('location-list');
  });

  test('stays its member when the change to another one fails', async ({ shop, page }) => {
    await shop.replies({ remove_device_entry_from_location: 'drop' });
    await page.getByRole('button', { name: 'South Orange' }).click();
    await expect(page.getByText("We've lost your connection.")).toBeVisible();
    await shop.shows('LocationListPage');

    // A reload starts from stored data, so it would reveal a change of store that had been saved
    // despite the failure.
    await page.reload();
    await shop.shows('MemberHomePage');
    await expect(page.locator('public-menu')).toContainText('Marlow Street Garage Maplewood');
  });

  test('is a guest after the change to another one', async ({ shop, page }) => {
    // The request must name 11, the store being left, and not the new one. The wait begins before
    // the click so that it can't miss it.
    const left = page.waitForRequest(`**/${settings.shop_id}/11/remove_device_entry_from_location`);
    await page.getByRole('button', { name: 'South Orange' }).click();
    await left;
    await shop.shows('GuestHomePage');
    await expect(page.locator('public-menu')).toContainText('Marlow Street Garage South Orange');
  });

  test('that has closed is moved to the only one left', async ({ shop, page }) => {
    const key = `${settings.database_name}/LOCATION_ID_KEY`;
    // Stored values are JSON, hence the quotes inside the string.
    await page.evaluate((key) => localStorage.setItem(key, '"12"'), key);
    await page.reload();
    await shop.shows('MemberHomePage');
    await shop.settled();
    // The member is at store 12 when the shop shrinks to its one remaining store, so the list has
    // nothing to choose from and gives way to the profile.
    await shop.is('one_of_a_chain');
    await shop.go('location-list');
    await shop.shows('ProfilePage');
    await expect(page.locator('public-menu')).toContainText('Maplewood');
  });

  test('sees nothing of it when the details of another one don’t load', async ({ shop, page }) => {
    await shop.replies({ shopdetails: 'drop' });
    await page.getByRole('button', { name: 'South Orange' }).click();
    await shop.shows('AppIssuePage');
    await expect(page.locator('body')).not.toContainText('Maplewood');
    // The old store's name must not come back from stored data either.
    await page.reload();
    await shop.shows('AppIssuePage');
    await expect(page.locator('body')).not.toContainText('Maplewood');
  });

  test('returns to the profile after choosing the same one again', async ({ shop, page }) => {
    await page.getByRole('button', { name: 'Maplewood' }).click();
    await shop.shows('ProfilePage');
  });
});
