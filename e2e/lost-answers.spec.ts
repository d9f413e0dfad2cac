/*
 * Fills in a form, lets the shop take what is sent but loses its answer, and checks what the
 * customer reads then and after a second try. One loop turns the entries of a table into tests,
 * each entry bringing its form, its button and its action. The losses are set up only once the
 * form is filled in, so they hit the sending itself. An entry with a trace goes on to the second
 * tap, which has to find the first sending instead of repeating it.
 */
import type { Page } from '@playwright/test';

import type { Actions } from '../src/core/actions.ts';
import { expect, type Shop, test } from './shop.ts';

/** Something that a customer sends, and of which there must never be two. */
interface Sending {
  what: string;
  /** Who sends it; a guest without one. */
  email?: string;
  /** Opens the form and fills it in. */
  fill: (page: Page, shop: Shop) => Promise<unknown>;
  /** The button that sends it. */
  tap: string;
  action: keyof Actions;
  /** Tells the app what there is. Without one only the shop knows whether it has arrived. */
  trace?: keyof Actions;
  /** What the customer reads once it has arrived. */
  reads?: string | RegExp;
}

/**
 * Without exact, a name also matches as part of a longer one: "Send" would fit "Send Invite" too.
 */
const tap = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

const sendings: Sending[] = [
  {
    what: 'a question of a guest',
    async fill(page, shop) {
      await shop.raise('OPEN_CONTACT_US_STEPS', { type: 'question' });
      await page.getByLabel('First Name').fill('Tina');
      await page.getByLabel('Last Name').fill('Moss');
      await tap(page, 'Next');
      await page.getByLabel('Enter Your Question').fill('Do you fit winter tyres?');
      await tap(page, 'Next');
      await page.getByLabel('Email', { exact: true }).fill('tina@example.com');
      await page.getByLabel('Phone', { exact: true }).fill('9735550100');
      await tap(page, 'Email');
      await tap(page, 'Next');
    },
    tap: 'Send',
    action: 'save_contact_us_form',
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

for (const { what, email, fill, tap: send, action, trace, reads = 'this has arrived' } of sendings) {
  test(`${what} is there once, though its answer got lost`, async ({ shop, page }) => {
    if (email) await shop.knows(email);
    await shop.open();
    await fill(page, shop);
    // Opening a form may already call the trace action. Waiting here keeps such a call from using
    // up the single loss meant for the check after sending.
    await shop.settled();
    let sent = 0;
    // A URL that ends in the action's name after a slash adds 1, any other adds 0.
    page.on('request', (request) => (sent += Number(request.url().endsWith(`/${action}`))));
    // The line breaks while the shop takes it, and is back for the second try.
    await shop.answers({ [action]: { lose: true, times: 1 }, ...(trace && { [trace]: { lose: true, times: 1 } }) });
    await tap(page, send);
    await expect(page.getByText('this may have arrived')).toBeVisible();
    // Without a trace the app has nothing to ask, so the customer is left with the uncertain
    // message and the test ends.
    if (!trace) return;
    // Both losses are used up by now, so this tap gets an answer from the trace. A count that is
    // still 1 shows that it only asked and sent nothing again.
    await tap(page, send);
    await expect(page.getByText(reads)).toBeVisible();
    expect(sent).toBe(1);
  });
}
