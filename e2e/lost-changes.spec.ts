/*
 * Checks what the app shows when a change was saved but a reply went missing. Three situations are
 * covered: the reply to the change is lost and the reload works, the change is answered but the
 * reloads are not, and both the reply and the reload are lost. The first two run from tables whose
 * entries make a change by tapping and then check the screen; the last is a single test that ends
 * with a pull to refresh. In each, the failures are set up after the app is open and before the
 * deciding tap.
 */
import type { Page } from '@playwright/test';

import type { Actions } from '../src/core/server/actions.ts';
import { expect, type Shop, test } from './shop.ts';

/** A change that the server saves, but whose reply gets lost. */
interface Change {
  what: string;
  /** The member who makes it; Dana by default. */
  email?: string;
  /** The page where it starts; the home page by default. */
  address?: string;
  /** The taps that make it. */
  make: (page: Page, shop: Shop) => Promise<unknown>;
  action: keyof Actions;
  /** What has to be on screen after it. */
  check: (page: Page, shop: Shop) => Promise<unknown>;
}

/**
 * Taps in turn, because a later button, such as a confirmation, may appear only after the earlier
 * tap. Playwright applies exact to strings and ignores it for regular expressions, so a pattern
 * can match the start of a name.
 */
async function tap(page: Page, ...names: (string | RegExp)[]): Promise<void> {
  for (const name of names) await page.getByRole('button', { name, exact: true }).click();
}
const sure = "Yes, I'm Sure";
const shows = (text: string | RegExp) => (page: Page) => expect(page.getByText(text)).toBeVisible();
/**
 * Exact matters for plain names: a loose "Complete" would also accept a button named "Completed".
 */
const offers = (name: string | RegExp) => (page: Page) =>
  expect(page.getByRole('button', { name, exact: true })).toBeVisible();

const vehicle = (id: string) => `view-vehicle-details?vehicle_profile_id=${id}`;

const changes: Change[] = [
  {
    what: 'a vehicle that was connected',
    address: vehicle('7003'),
    make: (page) => tap(page, /^Connect \d/, '2011 Jeep Wrangler'),
    action: 'connect_vehicleprofile',
    check: offers('Disconnect'),
  },
  {
    what: 'a vehicle that was disconnected on the page of its record on file',
    address: 'view-vehicle-on-file-vehicle?vehicle_profile_id=7002',
    make: (page) => tap(page, 'Disconnect', sure),
    action: 'disconnect_vehicle_profile',
    check: shows('Vehicle Not Connected'),
  },
  {
    what: 'a vehicle that was connected in its tour',
    async make(page, shop) {
      await shop.go('connect-vprofile-to-vehicle-on-file-tour-step?vehicle_profile_id=7003');
      await page.getByRole('radio', { name: '2011 Jeep Wrangler' }).click();
      await tap(page, 'Continue');
    },
    action: 'connect_vehicleprofile',
    check: (_page, shop) => shop.shows('SaveMileageTourStepPage'),
  },
  {
    what: 'a vehicle that was sold',
    address: vehicle('7002'),
    make: (page) => tap(page, 'Sold', 'Yes'),
    action: 'save_vehicle_status',
    // The button is there before and after the change, so its pressed state has to tell them
    // apart.
    check: (page) => expect(page.getByRole('button', { name: 'Sold' })).toHaveAttribute('aria-pressed', 'true'),
  },
  {
    what: 'a vehicle that was deleted',
    address: vehicle('7002'),
    make: (page) => tap(page, 'Delete Profile', sure),
    action: 'delete_vehicle_profile',
    check: (_page, shop) => shop.shows('ActiveVehiclesPage'),
  },
  {
    what: 'a recall that is open again',
    address: 'recalls?vehicle_profile_id=7001&recall_type=1',
    async make(page) {
      await page.locator('done-row').first().click();
      await tap(page, 'Undo');
    },
    action: 'undo_recall_resolve_new',
    check: offers('Resolve'),
  },
  {
    what: 'a service that is open again',
    address: 'single-maintenance-schedule-details?vehicle_profile_id=7001&miles=66000',
    make: (page) => tap(page, 'Undo'),
    action: 'undo_maintenance_schedule_completed_new',
    check: offers('Complete'),
  },
  {
    what: 'a rebate that was unlocked',
    address: 'view-single-service-details?vehicle_filter=4S4BSAFC8K3312087:88001&ronumber=48214',
    async make(page) {
      // The page of the visit offers it in a dialog.
      await page
        .getByRole('dialog')
        .getByRole('button', { name: /^Click here to unlock/ })
        .click();
      await tap(page, '5 stars', 'Yes');
      await page.getByLabel('Your review').fill('Friendly and quick');
      await page.getByRole('checkbox').click();
      await tap(page, 'Submit');
    },
    action: 'unlock_rebate_balance',
    // The rebate button belongs to the page under the dialog, so a dialog left open has to be
    // ruled out separately.
    async check(page) {
      await expect(page.getByRole('button', { name: /Rebate \$12.45/ })).toBeVisible();
      await expect(page.locator('ion-modal')).toHaveCount(0);
    },
  },
  {
    what: 'an e-mail address that was changed',
    address: 'profile',
    async make(page) {
      await tap(page, 'Change Email');
      await page.locator('app-update-email').getByLabel('Email').fill('dana@work.example');
      await tap(page, 'Update');
      await page.getByLabel('Token').fill('123456');
      await tap(page, 'Submit');
    },
    action: 'update_email',
    // Looks inside app-profile alone, so that text in app-update-email can't satisfy the check.
    check: (page) => expect(page.locator('app-profile').getByText('dana@work.example')).toBeVisible(),
  },
  {
    what: 'a club that was left',
    address: 'profile',
    // Anchored at the start, the pattern can't match "Join Birthday Club", the text that shows the
    // member is out.
    make: (page) => tap(page, /^Birthday Club/, sure),
    action: 'bithday_club_opt_out',
    check: shows('Join Birthday Club'),
  },
  {
    what: 'a record at the shop that was disconnected',
    address: 'connected-customer',
    make: (page) => tap(page, 'Disconnect', sure),
    action: 'disconnect_connected_customer',
    check: shows('Customer Not Connected'),
  },
  {
    what: 'a record at the shop that was connected',
    email: 'nina@example.com',
    async make(page, shop) {
      await shop.go('connect-customer-step1');
      await page.getByRole('searchbox').fill('park');
      await page.getByText('Nina A. Park').click();
      await tap(page, sure);
    },
    action: 'quick_connect_ostres_account_to_subscriber',
    check: shows('Customer Record On File'),
  },
  {
    what: 'a number that was verified for the text club',
    email: 'nina@example.com',
    async make(page, shop) {
      await shop.go('join-text-club');
      // Ten bare digits go in, and the check expects them grouped: 9735550143 becomes
      // 973-555-0143.
      await page.getByLabel('Cell number').fill('9735550143');
      await tap(page, 'Send Opt-in', 'Send me a secure token to enter here');
      await page.getByLabel('Verification Code').fill('123456');
      await tap(page, 'Verify');
    },
    action: 'verify_profile_phone_text_club_verification_code',
    check: shows('Text Club: 973-555-0143'),
  },
  {
    what: 'a card that was removed',
    async make(page, shop) {
      await shop.go('edit-card?card_id=card-2');
      await tap(page, 'Remove Card', sure);
    },
    action: 'remove_saved_card',
    // The list held one more row before; a stale list would still count three.
    check: (page) => expect(page.locator('card-row')).toHaveCount(2),
  },
  {
    what: 'an appointment that was cancelled',
    address: 'appt-details?schedule_id=visit-501&mode=upcoming',
    make: (page) => tap(page, 'CANCEL', sure),
    action: 'cancel_appt',
    check: shows('Cancelled'),
  },
];

test.use({ expected_errors: [/ERR_EMPTY_RESPONSE|ERR_CONTENT_LENGTH_MISMATCH/] });

for (const { what, email = 'dana@example.com', address, make, action, check } of changes) {
  test(`${what} is shown as such, though the reply got lost`, async ({ shop, page }) => {
    await shop.knows(email);
    await shop.open(address);
    // Set up after the page is open, and for one reply only, so the reload that follows the lost
    // reply gets through.
    await shop.replies({ [action]: { lose: true, times: 1 } });
    await make(page, shop);
    // This message marks the end of the reload. Checking earlier could pass or fail on data from
    // before it.
    await expect(page.getByText('What you see now is up to date.')).toBeVisible();
    await check(page, shop);
  });
}

/**
 * These entries name no action, because here the change itself is answered and the same two loads
 * fail for all of them.
 */
const saved: (Pick<Change, 'make' | 'check'> & { what: string })[] = [
  {
    what: 'a new status',
    make: (page) => tap(page, 'Sold', 'Yes'),
    check: (page) => expect(page.getByRole('button', { name: 'Sold' })).toHaveAttribute('aria-pressed', 'true'),
  },
  {
    what: 'the end of a connection',
    // The check accepts "Connect" alone or followed by a digit, as in "Connect 2", but neither
    // "Connected" nor "Disconnect".
    make: (page) => tap(page, 'Disconnect', sure),
    check: offers(/^Connect( \d|$)/),
  },
  {
    what: 'a removed vehicle',
    make: (page) => tap(page, 'Delete Profile', sure),
    // The Subaru must still be there: an emptied list would also lack the Honda and must not pass.
    async check(page, shop) {
      await shop.shows('ActiveVehiclesPage');
      await expect(page.getByText('2019 Subaru Outback')).toBeVisible();
      await expect(page.getByText('2014 Honda Fit')).toHaveCount(0);
    },
  },
];

for (const { what, make, check } of saved) {
  test(`${what} is shown, and the rest stays, though no reload gets a reply`, async ({ shop, page }) => {
    await shop.knows('dana@example.com');
    await shop.open();
    // The list and then the vehicle are visited while loads still work, so the app has both before
    // their replies stop.
    await shop.go('active-vehicles');
    await expect(page.getByText('2014 Honda Fit')).toBeVisible();
    await shop.go(vehicle('7002'));
    await expect(page.getByRole('button', { name: 'Delete Profile' })).toBeVisible();
    await shop.settled();
    // Unlike the one-time losses, these carry no limit, so no reload gets through until the test
    // ends.
    await shop.replies({ get_subs_single_vehicle_details: 'drop', get_active_vehicle_list_new: 'drop' });
    await make(page, shop);
    await expect(page.locator('ion-toast')).toBeVisible();
    await shop.settled();
    await check(page, shop);
    await expect(page.getByText('This didn’t load.')).toHaveCount(0);
  });
}

test('if the reload after a lost reply fails too, the app hides the stale data', async ({ shop, page }) => {
  await shop.knows('dana@example.com');
  await shop.open();
  await shop.go('connect-vprofile-to-vehicle-on-file-tour-step?vehicle_profile_id=7003');
  await page.getByRole('radio', { name: '2011 Jeep Wrangler' }).click();
  await shop.settled();
  // The first loss hits the connect request, the second the reload that would have settled the
  // question.
  await shop.replies({
    connect_vehicleprofile: { lose: true, times: 1 },
    get_subs_single_vehicle_details: { lose: true, times: 1 },
  });
  await tap(page, 'Continue');
  await expect(page.getByText('this may have been saved')).toBeVisible();
  await tap(page, 'Close');
  await expect(page.getByText('Pull down to try again.')).toBeVisible();
  await expect(page.getByRole('radio')).toHaveCount(0);
  // Sends the event that Ionic's refresher emits after a pull, without the gesture itself. Loads
  // are answered again by now.
  await page.locator('ion-refresher').dispatchEvent('ionRefresh');
  // No radio button is chosen again: the refreshed page knows that the vehicle is connected and
  // goes on.
  await tap(page, 'Continue');
  await shop.shows('SaveMileageTourStepPage');
});
