/*
 * Checks where the app's short notices appear: below the header of the page or dialog on screen,
 * so that the header's buttons stay usable, and not twice for one cause. The tests provoke a
 * notice by a dropped request, a refusal or a save, and most then measure it with
 * `expect_below_header`.
 */
import type { Page } from '@playwright/test';

import { press, request_visit } from './requests.ts';
import { expect, test } from './shop.ts';

test.use({ expected_errors: [/ERR_EMPTY_RESPONSE/] });

test.beforeEach(({ shop }) => shop.knows('dana@example.com'));

/** The header has the buttons that go on or try again. */
async function expect_below_header(page: Page, text: string, header: string): Promise<void> {
  const notice = page.getByText(text).filter({ visible: true });
  await expect(notice).toBeVisible();
  const end_of_header = await page
    .locator(header)
    .evaluate((element: HTMLElement) => element.getBoundingClientRect().bottom);
  // An element without a box gives null. `y` then becomes 0, so the comparison fails instead of
  // throwing.
  const { y = 0 } = (await notice.boundingBox()) ?? {};
  expect(y).toBeGreaterThan(end_of_header);
}

test('the notice of a lost request leaves the button free that sends it again', async ({ shop, page }) => {
  await shop.open();
  await request_visit(page, shop);
  await press(page, 'Next');
  await shop.replies({ save_appt_form: 'drop' });
  await press(page, 'Send');
  await expect_below_header(page, 'Please try again.', '#mainContent ion-header');
  // A trial run makes all checks of a click, also that nothing covers the button, but doesn't send
  // it. The short limit keeps it from simply waiting until the notice has gone.
  await page.getByRole('button', { name: 'Send' }).click({ trial: true, timeout: 1000 });
});

test('the notice of a save is below the header of the page that opens after it', async ({ shop, page }) => {
  await shop.open('edit-vehicle-profile?vehicle_profile_id=7001');
  await press(page, 'Done');
  await shop.shows('ViewVehicleDetailsPage');
  await expect_below_header(page, 'Your vehicle is updated.', '#mainContent ion-header');
});

test('a notice in a dialog is below the dialog’s header', async ({ shop, page }) => {
  await shop.open('member-home');
  await shop.raise('OPEN_MODEL:open_call_text_request_modal', { type: 'call_me_back' });
  await shop.replies({ send_call_text_request: 'refuse' });
  await press(page, 'Call Me');
  await expect_below_header(page, 'Not now', 'ion-modal ion-header');
});

test('two refusals with the same notice show it once', async ({ shop, page }) => {
  await shop.open('single-recall-details?vehicle_profile_id=9999&recall_number=WRB-26&campaign_number=26V');
  await expect(page.locator('ion-toast', { hasText: 'Sorry!' })).toHaveCount(1);
});
