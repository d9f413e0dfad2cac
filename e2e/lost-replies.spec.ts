/*
 * Sends forms of many kinds, from a question to a check-out, while the connection breaks before
 * the reply, and checks that a retry doesn't send them twice. Every entry of the table leads up to
 * the last button without tapping it; the loop then loses one reply to the sending and, if there
 * is a trace, one to that too. The first tap must leave the customer with an uncertain message.
 * Where there is a trace, a second tap must then report success without another request to the
 * sending action.
 */
import type { Page } from '@playwright/test';

import type { Actions } from '../src/core/server/actions.ts';
import { ask_question, request_visit, request_visit_as_guest } from './requests.ts';
import { write_entry } from './service-entry.ts';
import { expect, type Shop, test } from './shop.ts';

/** Something that a customer sends, and that must never arrive twice. */
interface Sending {
  what: string;
  /** Who sends it; a guest without one. */
  email?: string;
  /** Opens the form and fills it in. */
  fill: (page: Page, shop: Shop) => Promise<unknown>;
  /** The button that sends it. */
  tap: string;
  action: keyof Actions;
  /** The app checks with this action whether it has arrived. Some sendings have none. */
  trace?: keyof Actions;
  /** What the customer reads once it has arrived. */
  reads?: string | RegExp;
}

const tap = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

const sendings: Sending[] = [
  {
    what: 'a question of a guest',
    // The shared helper fills in the form; Next then leads to the step that has the Send button.
    async fill(page, shop) {
      await ask_question(page, shop);
      await tap(page, 'Next');
    },
    tap: 'Send',
    action: 'save_contact_us_form',
  },
  {
    what: 'a request for an appointment',
    email: 'dana@example.com',
    async fill(page, shop) {
      await request_visit(page, shop);
      await tap(page, 'Next');
    },
    tap: 'Send',
    action: 'save_appt_form',
    trace: 'get_subscriber_appts',
  },
  {
    what: 'a guest’s request for an appointment',
    async fill(page, shop) {
      await request_visit_as_guest(page, shop);
      await tap(page, 'Next');
    },
    tap: 'Send',
    action: 'save_appt_form',
  },
  {
    what: 'a new card on file',
    email: 'dana@example.com',
    async fill(page, shop) {
      await shop.go('save-card');
      await page.getByLabel('Card number').fill('5555555555554444');
      await page.getByLabel('Expiry date').fill('12/39');
      await page.getByLabel('Security code').fill('987');
      await page.getByLabel('ZIP').fill('07040');
    },
    tap: 'Save',
    action: 'save_subscriber_card_on_file',
    trace: 'get_payment_method_list',
  },
  ...(
    [
      ['reward', 'save_enroll_step', 'check_reward_enrolled', 'Shine On!'],
      ['rebate', 'save_rebate_enroll_step', 'check_rebate_enrolled', "You're now enrolled."],
    ] as const
  ).map(([program, action, trace, reads]) => ({
    what: `joining the ${program} program`,
    email: 'omar@example.com',
    // The parameters need types of their own, since map builds these objects before they are
    // compared with Sending. The "as const" above keeps the action names literal; as plain strings
    // they wouldn't fit keyof Actions.
    async fill(page: Page, shop: Shop) {
      await shop.go(`enroll-${program}`);
      await page.getByRole('button', { name: 'Tap Here to Enroll' }).click();
      await page.getByRole('switch', { name: /I agree/ }).click();
    },
    tap: 'Click Here To Enroll',
    action,
    trace,
    reads,
  })),
  {
    what: 'a vehicle',
    email: 'dana@example.com',
    async fill(page, shop) {
      await shop.go('add-vehicle-step1');
      await page.getByText('Add By Vehicle Type').click();
      // Object.entries keeps the written order, so the year is chosen first, then the make and the
      // model.
      for (const [label, value] of Object.entries({ Year: '2020', Make: 'Honda', Model: 'Civic' })) {
        await page.locator('ion-select').filter({ hasText: label }).click();
        await page.getByRole('radio', { name: value, exact: true }).click();
        // Each choice opens its own dialog, which has to be closed before the next select can be
        // tapped.
        await tap(page, 'OK');
      }
      await tap(page, 'Next');
      await tap(page, 'Next');
      await page.getByRole('radio', { name: 'Si' }).click();
    },
    tap: 'Save',
    action: 'save_vehicle_profile',
    trace: 'get_subs_added_vehicle_list',
  },
  {
    what: 'a service entry of the member’s own',
    email: 'dana@example.com',
    async fill(page, shop) {
      await shop.go('add-manual-service?vehicle_filter=profile-7002&mode=manual');
      await write_entry(page);
    },
    tap: 'Save',
    action: 'save_manual_service',
    trace: 'get_vehicle_service_history',
  },
  {
    what: 'a promo code',
    email: 'nina@example.com',
    async fill(page, shop) {
      await shop.go('activate-code');
      await shop.shows('ActivateCodePage');
      await page.getByRole('textbox', { name: 'Promo Code' }).fill('WINTER10');
    },
    tap: 'Activate Code',
    action: 'activate_voucher_code_new',
    trace: 'get_coupons',
  },
  {
    what: 'a gift code for a friend',
    email: 'dana@example.com',
    async fill(page, shop) {
      await shop.go('share-gift-code?voucher_code_id=7103');
      await page.getByRole('textbox', { name: 'Email' }).fill('ruth@example.com');
      await page.getByLabel('First Name').fill('Ruth');
      await page.getByLabel('Last Name').fill('Adler');
    },
    tap: 'Send Invite',
    action: 'share_gift_code',
    trace: 'get_gift_code_history',
  },
  {
    what: 'a call back',
    async fill(page, shop) {
      // Opened by an event in the app rather than through an address, so the dialog lies over the
      // current page.
      await shop.raise('OPEN_MODEL:open_call_text_request_modal', { type: 'call_me_back' });
      await page.getByLabel('Cell phone').fill('9735550142');
    },
    tap: 'Call Me',
    action: 'send_call_text_request',
  },
  {
    what: 'a check-out',
    email: 'dana@example.com',
    async fill(page, shop) {
      await shop.raise('OPEN_MODEL:check_out');
      await page.getByRole('button', { name: 'Ready To Checkout' }).click();
      await page.locator('visit-faces').getByRole('button').first().click();
      await page.getByLabel('Invoice #').fill('48377');
    },
    tap: 'Checkout',
    action: 'save_checkout_vehicle',
  },
];

test.use({ expected_errors: [/ERR_EMPTY_RESPONSE|ERR_CONTENT_LENGTH_MISMATCH/] });

// The button's name becomes send, because tap is the helper that the loop calls. Entries without
// reads expect the general message; the two programs bring their own.
for (const { what, email, fill, tap: send, action, trace, reads = 'this has arrived' } of sendings) {
  test(`${what} arrives once, though the reply got lost`, async ({ shop, page }) => {
    if (email) await shop.knows(email);
    await shop.open();
    await fill(page, shop);
    // Pages behind these forms may load the same list that serves as the trace. Once they are
    // quiet, the one loss is left for the check after the tap.
    await shop.settled();
    let sent = 0;
    // With the slash, the whole last part of the path has to match, so a longer name with the same
    // ending isn't counted. Number turns the result into 1 or 0.
    page.on('request', (request) => (sent += Number(request.url().endsWith(`/${action}`))));
    // The connection breaks before the reply, and works again for the second try.
    await shop.replies({ [action]: { lose: true, times: 1 }, ...(trace && { [trace]: { lose: true, times: 1 } }) });
    await tap(page, send);
    await expect(page.getByText('this may have arrived')).toBeVisible();
    if (!trace) return;
    // The trace is answered from now on, so the app can find the first sending, say the new card
    // in get_payment_method_list, and needn't send again.
    await tap(page, send);
    await expect(page.getByText(reads)).toBeVisible();
    // A second request that starts late must still be counted before sent is compared.
    await shop.settled();
    expect(sent).toBe(1);
  });
}
