/*
 * Opens each of six lists, taps the first row that matches and checks that the record's page
 * already shows known texts while its own request is held back. The table names the list, the
 * row's selector, the delayed action and the expected texts, and a single loop turns each entry
 * into a test.
 */
import { expect, test } from './shop.ts';

interface Row {
  /** The list, and how to find the row in it. */
  list: string;
  row: string;
  /** The action that loads the row's page. */
  action: string;
  /** What the page shows before the reply. */
  shows: string[];
}

const rows: Record<string, Row> = {
  coupon: {
    list: 'unused-coupons',
    row: 'coupon-row ion-item',
    action: 'get_single_coupon_details',
    shows: ['Winter Brake Coupon', 'Pads, rotors or fluid', 'OFFICE USE ONLY: MSG9001', 'Mark As Used'],
  },
  appointment: {
    list: 'upcoming-appt',
    row: 'appointment-row ion-item',
    action: 'get_single_appt_details',
    shows: ['2019 Subaru Outback', 'Winter check', 'CANCEL'],
  },
  'gift code': {
    list: 'not-shared-code',
    row: 'gift-code-row ion-item',
    action: 'get_voucher_code_data',
    shows: ['$20 Off Your First Visit', 'DANA-7K4Q', 'SHARE WITH A FRIEND'],
  },
  recall: {
    list: 'recalls?vehicle_profile_id=7001',
    row: 'app-recalls ion-item',
    action: 'get_single_recall_details_new',
    shows: ['26V-714', 'A control unit may cut off the fuel pump.', 'The engine can stall'],
  },
  visit: {
    list: 'vehicle-service-history?vehicle_filter=4S4BSAFC8K3312087:88001&mode=all',
    row: '.timeline ion-item',
    action: 'get_single_service_details',
    shows: ['$175.29', '61,112 miles', 'Invoice# 48214'],
  },
  message: {
    list: 'inbox-messages',
    row: 'app-messages ion-item',
    action: 'get_single_message_details',
    shows: ['Your Outback is ready', 'SENT: '],
  },
};

for (const [what, { list, row, action, shows }] of Object.entries(rows)) {
  test(`a tapped ${what} is on screen before its record has loaded`, async ({ shop, page }) => {
    await shop.knows('dana@example.com');
    await shop.open();
    await shop.go(list);
    await expect(page.locator(row).first()).toBeVisible();
    await shop.settled();
    // The list has settled by now, so it isn't slowed down itself. With the reply held for 60
    // seconds, the texts below have to come from what the app had before the tap.
    await shop.replies({ [action]: { delay: 60_000 } });
    await page.locator(row).first().click();
    // Without this wait, a text that the row itself shows could be found while the list is still
    // open.
    await expect(page).not.toHaveURL((url) => url.hash === `#/${list}`);
    for (const text of shows) await expect(page.locator('#mainContent').getByText(text).first()).toBeVisible();
  });
}
