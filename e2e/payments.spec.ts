/*
 * Drives the shop app in a browser through paying invoices, renewing a membership and changing
 * saved cards, also when replies are late, refused or lost. Most tests name a customer, open the
 * app, go to a route, and set the server's replies just before the step whose request they should
 * affect. Listeners for requests and dialogs, init scripts and fake clocks have to be in place
 * before the step that needs them. Tests that guard against double payment collect the payment
 * requests in an array and count them at the end, after `pay` has tapped each button twice.
 */
import type { Page, Request } from '@playwright/test';

import { expect, type Shop, test } from './shop.ts';
import { show_original, translate } from './translation.ts';

/** The stand-in for the card service accepts this one. */
const card_number = '5555555555554444';

/**
 * `fill` replaces what a field holds, so a test can call this again after a decline, as the first
 * test does to swap the number ending in 0341 for the default one.
 */
async function enter_card(page: Page, number = card_number): Promise<void> {
  await page.getByLabel('Card number').fill(number);
  await page.getByLabel('Expiry date').fill('12/39');
  await page.getByLabel('Security code').fill('987');
  await page.getByLabel('ZIP').fill('07040');
}

/**
 * Only the start of the name is fixed, so whatever text follows doesn't matter. The locator is
 * looked up anew on each use.
 */
const pay_button = (page: Page) => page.getByRole('button', { name: /^CLICK TO PAY/ });

/** Agrees to the charge, and taps each button twice. */
async function pay(page: Page, amount: string): Promise<void> {
  // A click toggles the box. The first test calls `pay` three times on one page, so clicking
  // without this check could take the consent back.
  const agreed = page.getByRole('checkbox', { name: /I agree to this charge/ });
  if (!(await agreed.isChecked())) await agreed.click();
  // Runs inside the page, so it can't use variables from the test. Both clicks happen in one go,
  // with no waiting between them as two Playwright clicks would have; the app has to ignore the
  // second by itself.
  const tap_twice = (button: HTMLElement): void => {
    button.click();
    button.click();
  };
  // `evaluate` doesn't wait for the button to be enabled, and `click()` on a disabled button does
  // nothing, so the wait has to happen here.
  await expect(pay_button(page)).toBeEnabled();
  await pay_button(page).evaluate(tap_twice);
  // The exact name also checks the amount that the customer confirms: with '$292.60', a button
  // showing any other sum isn't found.
  await page.getByRole('button', { name: `Pay ${amount}`, exact: true }).evaluate(tap_twice);
}

/** A member is about to pay $30 for invoice 90001 by wallet. */
async function enter_number(shop: Shop, page: Page): Promise<void> {
  // The wallet's prompt arrives as a browser dialog. This listener stays on the page, so later
  // wallet prompts in the same test are accepted too.
  page.on('dialog', (wallet) => void wallet.accept());
  // Init scripts run before the page's own scripts on every load, so this has to come before
  // `shop.open()`, and it also holds after a reload.
  await page.addInitScript(() => localStorage.setItem('stand-in:wallet', 'apple_pay'));
  await shop.knows('dana@example.com');
  await shop.open();
  await shop.go('create-invoice');
  await page.getByLabel('Enter Invoice Number').fill('90001');
  // The field takes digits as cents: 3000 becomes $30.00.
  await page.getByLabel('Enter Amount').fill('3000');
  await page.getByRole('radio', { name: 'Apple Pay' }).click();
  await page.getByRole('checkbox', { name: /I agree to this charge/ }).click();
}

/** A member is about to pay $292.60 for invoice 48213 by wallet. */
async function choose_wallet(shop: Shop, page: Page): Promise<void> {
  // Unlike `enter_number`, this adds no dialog listener. The caller has to add one before it taps
  // the pay button, because Playwright dismisses dialogs that nobody listens for.
  await page.addInitScript(() => localStorage.setItem('stand-in:wallet', 'apple_pay'));
  await shop.knows('dana@example.com');
  await shop.open();
  await shop.go('pay-invoice?invoice_id=inv-6001');
  await page.getByRole('radio', { name: 'Apple Pay' }).click();
  await page.getByRole('checkbox', { name: /I agree to this charge/ }).click();
}

test('a new card pays an invoice once, and its data never leaves the card fields', async ({ shop, page }) => {
  const seen: string[] = [];
  const payments: string[] = [];
  // Listening starts before the app opens, so the search for secrets at the end covers the whole
  // visit. Requests without a body count as an empty string.
  page.on('request', (request: Request) => {
    seen.push(request.url(), request.postData() ?? '');
    if (request.url().endsWith('/pay_invoice_by_subscriber')) payments.push(request.postData()!);
  });
  page.on('console', (message) => seen.push(message.text()));
  await shop.knows('dana@example.com');
  await shop.open();
  await shop.go('pay-invoice?invoice_id=inv-6001');

  await enter_card(page, '4000000000000341');
  await page.getByLabel('Email Address').fill('dana.at.work@example.com');
  await pay(page, '$292.60');
  await expect(page.getByText('Your card was declined.')).toBeVisible();
  // The typed address differs from the one the customer is known by, so this shows that a decline
  // leaves the form as it was filled in.
  await expect(page.getByLabel('Email Address')).toHaveValue('dana.at.work@example.com');

  await enter_card(page);
  // Only one request is refused; the next `pay` goes through with the same card still in the
  // fields.
  await shop.replies({ pay_invoice_by_subscriber: { reply: { status: 'error', message: 'Not now' }, times: 1 } });
  await pay(page, '$292.60');
  await expect(page.getByText('Not now')).toBeVisible();
  await pay(page, '$292.60');
  await shop.shows('InvoiceHistoryDetailPage');
  // The declined card led to no request here. The two are the refused try and the successful one,
  // so the double taps added none.
  expect(payments).toHaveLength(2);

  // The stale invoice in the cache must not offer the payment again.
  await shop.settled();
  // Holds the fresh details back for 1.5 s, so that the page has to manage with what it already
  // knows when the next checks start.
  await shop.replies({ get_invoice_details: { delay: 1500 } });
  await page.getByRole('button', { name: 'Invoice 48213' }).click();
  await shop.shows('InvoiceDetailPage');
  await expect(page.getByRole('button', { name: 'Pay Now' })).toHaveCount(0);
  await expect(page.locator('invoice-summary')).toContainText('$0.00');
  expect(payments[1]).toContain('"stripe_payment_method_id":"pm_mastercard_4444"');

  // Storage joins the URLs, bodies and console texts, so one search covers them all. The security
  // code is searched for with its quotes, because the bare digits could turn up inside a longer
  // number.
  seen.push(await page.evaluate(() => JSON.stringify([localStorage, sessionStorage])));
  // The server's own replies contain the secret, but the app must neither send nor store it.
  for (const secret of [card_number, '4000000000000341', '"987"', 'seti_'])
    expect(seen.join('\n')).not.toContain(secret);
});

test('a visitor pays by number, and has to prove their name to open an existing invoice', async ({ shop, page }) => {
  await shop.open();
  await shop.go('create-invoice');
  // The locator finds the field again on each use, so it still works on the second visit to this
  // page below.
  const number = page.getByLabel('Enter Invoice Number');
  await number.fill('48400');
  await page.getByLabel('Enter Amount').fill('6420');
  await page.getByLabel('Name', { exact: true }).fill('Walter Quill');
  // The address ends in a space, and the payment below has to go through all the same.
  await page.getByLabel('Email Address').fill('walter@example.com ');
  const lookup = page.locator('app-invoice-lookup');
  await expect(lookup).toContainText('invoice already exists for invoice 48400');
  await lookup.getByRole('button', { name: 'Close' }).click();
  await expect(lookup).toHaveCount(0);

  // Only the number changes. Amount, name and address stay from above, which is why the charge is
  // $64.20.
  await number.fill('991');
  await enter_card(page);
  await pay(page, '$64.20');
  await shop.shows('GuestInvoiceDetailPage');
  await shop.settled();

  await shop.go('create-invoice');
  await number.fill('991');
  // Leaving the field sets off the lookup. On the first visit, moving on to the amount did that.
  await number.blur();
  // The name was entered as "Quill" when paying; the lookup has to accept it in lower case.
  await lookup.getByLabel('Last Name').fill('quill');
  await lookup.getByRole('button', { name: 'Lookup Invoice' }).click();
  await shop.shows('GuestInvoiceDetailPage');
});

test('a page that the browser translates shows the current amounts and the chosen card', async ({ shop, page }) => {
  await translate(page);
  await shop.knows('dana@example.com');
  await shop.open();
  await shop.go('create-invoice');
  await page.getByLabel('Enter Invoice Number').fill('991');
  const amount = page.getByLabel('Enter Amount');
  // Types one digit at a time, so the total changes several times after it was first translated.
  // The last state, 12550, has to show as $125.50.
  await amount.pressSequentially('12550');
  await expect(page.locator('.total dd font font')).toHaveText('$125.50');
  await page.getByRole('radio', { name: 'Buy Now Pay Later' }).click();
  // 20000 is $200.00, and four payments of that are $50.00 each. The heading has to follow the new
  // amount although the option was chosen before.
  await amount.fill('20000');
  await expect(
    page.getByRole('heading', { name: 'split $200.00 into 4 interest-free payments of $50.00' }),
  ).toBeVisible();

  // Opens the list of cards and picks the one whose row contains these digits.
  const choose = async (digits: string) => {
    await page.getByRole('button', { name: 'Change' }).click();
    await page.locator('ion-modal card-row', { hasText: digits }).click();
  };
  // The expected expiry dates are relative to the current year, so one card has always expired and
  // the other is still valid whenever the test runs.
  const year = new Date().getFullYear();
  const card = page.locator('card-line');
  await choose('0005');
  await expect(card).toHaveText(`American Express ending in 0005 Expired: 11/${year - 1}`, { useInnerText: true });
  await choose('4444');
  await expect(card).toHaveText(`Mastercard ending in 4444 Expires: 03/${year + 1}`, { useInnerText: true });
  await pay(page, '$200.00');
  await shop.shows('InvoiceDetailPage');
  // The amount has to sit inside a `font` element, which shows that the summary is translated.
  // Back in the original, no such element may remain, yet the amount has to stay.
  await expect(page.locator('invoice-summary font').getByText('$200.00').first()).toBeVisible();
  await show_original(page);
  await expect(page.locator('font')).toHaveCount(0);
  await expect(page.locator('invoice-summary')).toContainText('$200.00');
});

test('a card that could not be removed is back on the list', async ({ shop, page }) => {
  await shop.knows('dana@example.com');
  await shop.open('payment-method');
  const cards = page.locator('card-row');
  await expect(cards).toHaveCount(3);
  // The delay keeps the refusal away long enough to see the list without the card. An immediate
  // reply could bring the row back before the count of 2 is checked.
  await shop.replies({ remove_saved_card: { reply: { status: 'error', message: 'Not now' }, delay: 500 } });
  // The option belongs to the row's parent element. Clicking it from within the page works without
  // swiping the row open first.
  await cards
    .first()
    .locator('..')
    .locator('ion-item-option', { hasText: 'Remove' })
    .evaluate((option: HTMLElement) => option.click());
  await page.getByRole('button', { name: "Yes, I'm Sure" }).click();
  await expect(cards).toHaveCount(2);
  await expect(cards).toHaveCount(3);
  // The card has to return to its old place at the top, not just anywhere on the list.
  await expect(cards.first()).toContainText('4242');
});

test('a card can’t be saved with a month that has passed', async ({ shop, page }) => {
  const year = new Date().getFullYear();
  // Months count from 0, so this is 15 June of the current year: May has passed, while June is
  // still valid until it ends. The clock has to be set before the app opens.
  await page.clock.install({ time: new Date(year, 5, 15) });
  await shop.knows('dana@example.com');
  await shop.open();
  await shop.go('edit-card?card_id=card-1');
  const choose = async (field: string, choice: string) => {
    await page.locator(`ion-select[label="${field}"]`).click();
    await page.getByRole('radio', { name: choice }).click();
    await page.getByRole('button', { name: 'OK', exact: true }).click();
  };
  await choose('Exp. year', String(year));
  await choose('Exp. month', 'MAY');
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByText('This expiry date has passed')).toBeVisible();
  await choose('Exp. month', 'JUNE');
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByText('Your card is updated.')).toBeVisible();
});

test('a refused wallet payment keeps its invoice number when the next invoice is paid', async ({ shop, page }) => {
  const payments: string[] = [];
  page.on('request', (request) => {
    // Requests without a body give null, and other requests lack some of these fields, so
    // everything falls back to an empty string.
    const {
      invoice_number = '',
      amount = '',
      saved_card_id = '',
    } = (request.postDataJSON() as { post_data?: Record<string, string> } | null)?.post_data ?? {};
    // Without a saved card the text would end in a space, which `trim` removes: "90001: 30.00",
    // but "90002: 100.00 card-1".
    if (request.url().endsWith('/create_invoice_member_panel'))
      payments.push(`${invoice_number}: ${amount} ${saved_card_id}`.trim());
  });
  await enter_number(shop, page);
  await shop.replies({ create_invoice_member_panel: { reply: { status: 'error', message: 'Not now' }, times: 1 } });
  await pay_button(page).click();
  await expect(page.getByRole('alertdialog')).toContainText('Not now');
  await page.getByRole('button', { name: 'Ok' }).click();

  // The form now holds another invoice, while the $30.00 for 90001 is still open. The repeated
  // request for it must not pick up the new number or amount.
  await page.getByLabel('Enter Invoice Number').fill('90002');
  await page.getByLabel('Enter Amount').fill('10000');
  await page.getByRole('radio', { name: /4242/ }).click();
  await pay(page, '$100.00');
  await expect(page.getByText('$30.00 for Invoice 90001 is paid')).toBeVisible();
  await shop.shows('InvoiceDetailPage');
  // The first 90001 is the refused try, the second its repetition. Sorting makes the check
  // independent of whether that repetition or the payment for 90002 was sent first.
  expect(payments.sort()).toEqual(['90001: 30.00', '90001: 30.00', '90002: 100.00 card-1']);
});

test('the back button leads from a payment to its invoice, which then shows as paid', async ({ shop, page }) => {
  await shop.knows('dana@example.com');
  await shop.open();
  await shop.go('pay-invoice?invoice_id=inv-6001');
  await expect(pay_button(page)).toBeVisible();
  // A desktop browser has no such button, so the test sends the event itself.
  await page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
  await shop.shows('InvoiceDetailPage');

  await shop.go('pay-invoice?invoice_id=inv-6001');
  await page.getByRole('radio', { name: /4242/ }).click();
  await shop.replies({ pay_invoice_by_subscriber: { delay: 1500 } });
  // Waiting starts before the tap, as the request could otherwise be gone before anyone listens
  // for it.
  const sent = page.waitForRequest(/pay_invoice_by_subscriber$/);
  await pay(page, '$292.60');
  await sent;
  // Leaves the payment page while the reply is still held back. The invoice may offer payment
  // until the reply arrives, and then has to change without being opened again.
  await page.evaluate(() => (location.hash = '/invoice-detail?invoice_id=inv-6001'));
  await expect(page.getByRole('button', { name: 'Pay Now' }).first()).toBeVisible();
  await expect(page.getByText('Your payment is in.')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Pay Now' })).toHaveCount(0);
  await shop.shows('InvoiceDetailPage');
});

test('while one tab waits for a slow shop, the other neither pays nor says that nothing was paid', async ({
  shop,
  page,
  context,
}) => {
  const payments: string[] = [];
  // Listens on the context, so requests from both tabs are counted.
  context.on('request', (request) => {
    if (request.url().endsWith('/pay_invoice_by_subscriber')) payments.push(request.url());
  });
  await shop.knows('dana@example.com');
  await shop.open();
  const other = await context.newPage();
  // Only this tab gets a fake clock; the first one waits for its slow reply in real time.
  await other.clock.install();
  await other.goto('/?ionic:animated=false');
  await expect(other.locator('#mainContent')).toHaveAttribute('data-page', 'MemberHomePage');
  for (const tab of [page, other]) {
    await tab.evaluate(() => (location.hash = '/pay-invoice?invoice_id=inv-6001'));
    await tab.getByRole('radio', { name: /4242/ }).click();
  }
  await shop.replies({ pay_invoice_by_subscriber: { delay: 5000 } });
  const sent = page.waitForRequest(/pay_invoice_by_subscriber$/);
  await pay(page, '$292.60');
  // The second tab may try only once the first payment is surely on its way; otherwise either tab
  // could be the one that pays.
  await sent;
  await pay(other, '$292.60');
  await expect(other.getByText('Another payment is still in progress.')).toBeVisible();
  // Online again, the app looks for open payments.
  await other.clock.fastForward(46_000);
  await other.evaluate(() => dispatchEvent(new Event('online')));
  await shop.shows('InvoiceHistoryDetailPage');
  await expect(other.getByRole('alertdialog')).toHaveCount(0);
  expect(payments).toHaveLength(1);
});

test.describe('on a weak connection', () => {
  test.use({ expected_errors: [/ERR_CONTENT_LENGTH_MISMATCH|ERR_FAILED/] });

  test('a removed card stays removed, though the reply got lost', async ({ shop, page }) => {
    await shop.knows('dana@example.com');
    await shop.open('payment-method');
    const cards = page.locator('card-row');
    await expect(cards).toHaveCount(3);
    await shop.replies({ remove_saved_card: 'lose' });
    await cards
      .nth(1)
      .locator('..')
      .locator('ion-item-option', { hasText: 'Remove' })
      .evaluate((option: HTMLElement) => option.click());
    await page.getByRole('button', { name: "Yes, I'm Sure" }).click();
    await expect(cards).toHaveCount(2);
    // A count of 2 right after the tap could be temporary, as it is for a refused removal. So the
    // check is repeated once the app has settled.
    await shop.settled();
    await expect(cards).toHaveCount(2);
  });

  test('a customer can reload the card fields after they failed to load', async ({ shop, page }) => {
    // Blocked before the app opens, so the first attempt to load the card fields fails. The block
    // has to be lifted before "Try again", or that would fail as well.
    await page.route('**/stand-ins-*.js', (route) => route.abort());
    await shop.knows('dana@example.com');
    await shop.open();
    await shop.go('pay-invoice?invoice_id=inv-6001');
    await expect(page.getByText('The card fields didn’t load.')).toBeVisible();
    await page.unroute('**/stand-ins-*.js');
    await page.getByRole('button', { name: 'Try again' }).click();
    await enter_card(page);
    await expect(page.getByText('The card fields didn’t load.')).toHaveCount(0);
  });
});

test.describe('when the reply to a payment gets lost', () => {
  test.use({ expected_errors: [/Failed to load resource: net::ERR/] });

  /** The shop may still process the payment until then. */
  const wait_for_shop = (page: Page) => page.clock.fastForward(46_000);
  const alert = (page: Page) => page.getByRole('alertdialog');

  // Runs before each test opens the app, and before the nested `beforeEach`. Without it,
  // `wait_for_shop` couldn't skip the 46 s.
  test.beforeEach(({ page }) => page.clock.install());

  // Expects the membership page to be open. It taps each button just once, unlike `pay`.
  async function renew(page: Page): Promise<void> {
    await page.getByRole('button', { name: 'Try $79.00 Renewal Payment Again' }).click();
    await page.getByRole('button', { name: 'Pay $79.00', exact: true }).click();
  }

  test('the customer can pay for other things, whatever became of it', async ({ shop, page }) => {
    await shop.knows('lena@example.com');
    await shop.open();
    await shop.go('guest-pay-invoice?invoice_id=inv-6002');
    await enter_card(page);
    await shop.replies({ guest_pay_invoice_member_panel: 'drop' });
    await pay(page, '$64.20');
    await expect(page.getByText('whether your last payment went through')).toBeVisible();
    // The app can't learn from the invoice what became of the payment, so after the reload the
    // outcome stays open, and the message later says only that it may have been paid.
    await shop.replies({ get_invoice_details: 'refuse' });
    await page.reload();
    await shop.shows('MemberHomePage');
    await shop.go('active-membership');
    await page.getByRole('button', { name: 'Change' }).click();
    await page.locator('ion-modal card-row', { hasText: '4444' }).click();
    await expect(page.locator('card-line')).toContainText('4444');
    await renew(page);
    await expect(page.getByText('Your membership is renewed for another year.')).toBeVisible();

    await wait_for_shop(page);
    await expect(alert(page)).toContainText('may have been paid');
    await page.getByRole('button', { name: 'Ok' }).click();
    await expect(alert(page)).toHaveCount(0);
  });

  test('it isn’t sent again, though the browser stores nothing', async ({ shop, page }) => {
    const payments: string[] = [];
    page.on('request', (request) => {
      if (request.url().endsWith('/pay_invoice_by_subscriber')) payments.push(request.url());
    });
    await shop.knows('dana@example.com');
    await page.addInitScript(() => {
      // Replacing the method on the prototype affects `localStorage` and `sessionStorage` alike;
      // both then fail as if they were full.
      Storage.prototype.setItem = () => {
        throw new DOMException('The quota has been exceeded', 'QuotaExceededError');
      };
    });
    await shop.open();
    await shop.replies({ pay_invoice_by_subscriber: 'drop' });
    // The second round visits the payment page afresh and taps through the same steps. It has to
    // end with the same message and without another request.
    for (let attempt = 0; attempt < 2; attempt++) {
      await shop.go('pay-invoice?invoice_id=inv-6001');
      await page.getByRole('radio', { name: /4242/ }).click();
      await pay(page, '$292.60');
      await expect(page.getByText('whether your last payment went through')).toBeVisible();
      await shop.go('invoice-list');
      await shop.shows('InvoiceListPage');
    }
    expect(payments).toHaveLength(1);
  });

  test('the app finds out from an ended membership that its renewal wasn’t paid', async ({ shop, page }) => {
    await shop.knows('lena@example.com');
    await shop.open();
    await shop.go('active-membership');
    await shop.replies({ manually_renew_membership: 'drop' });
    await renew(page);
    await expect(page.getByText('whether your last payment went through')).toBeVisible();
    // With no active membership in this reply, the app can conclude that the renewal didn't
    // happen. The reply has to be set before the clock moves on.
    const reply = { status: 'success', message: '', subscriber_active_membership_data: null };
    await shop.replies({ check_membership_enrolled: { reply } });
    await wait_for_shop(page);
    await expect(alert(page)).toContainText('nothing was paid');
  });

  test.describe('by wallet', () => {
    // Leaves each test below with an accepted wallet payment of $30 for invoice 90001 whose reply
    // was lost, and with an app that is still checking on it.
    test.beforeEach(async ({ shop, page }) => {
      await enter_number(shop, page);
      await shop.replies({ create_invoice_member_panel: 'drop' });
      await pay_button(page).click();
      await expect(page.getByText('We’re checking whether your payment went through.')).toBeVisible();
      // Takes the place of 'drop' before the tests move the clock on.
      await shop.replies({ create_invoice_member_panel: {} });
    });

    test('a customer who also pays at the counter reads about a refund', async ({ shop, page }) => {
      await shop.at_counter('90001', { email: 'dana@example.com', total: 30, paid: 30 });
      await wait_for_shop(page);
      await expect(alert(page)).toContainText('If it was also paid another way, such as at the counter');
      await page.getByRole('button', { name: 'Ok' }).click();
      await shop.shows('InvoiceDetailPage');
    });

    test('the money pays the invoice that the shop has entered meanwhile', async ({ shop, page }) => {
      // The invoice now exists with a total of $45 and nothing paid, so it doesn't match the $30
      // from the wallet.
      const { invoice_id } = await shop.at_counter('90001', { email: 'dana@example.com', total: 45 });
      await wait_for_shop(page);
      await expect(alert(page)).toContainText('the shop couldn’t record your payment');
      await page.getByRole('button', { name: 'Ok' }).click();
      await shop.go(`pay-invoice?invoice_id=${invoice_id}`);
      await shop.shows('PayInvoicePage');
      await page.getByRole('radio', { name: /4242/ }).click();
      await page.getByRole('checkbox', { name: /I agree to this charge/ }).click();
      await pay_button(page).click();
      // Instead of charging the chosen card, the app first offers the money it already has.
      await expect(alert(page)).toContainText('You paid $30.00 for Invoice 90001');
      await page.getByRole('button', { name: 'Use It' }).click();
      await shop.shows('InvoiceHistoryDetailPage');
      await expect(page.getByText('$30.00', { exact: true })).toBeVisible();
      await shop.go(`invoice-detail?invoice_id=${invoice_id}`);
      // $45 less the $30 from the wallet leaves $15.
      await expect(page.locator('invoice-summary')).toContainText('$15.00');
    });
  });

  test('only the customer who has paid sees messages about it', async ({ shop, page }) => {
    await shop.knows('lena@example.com');
    await shop.open();
    await shop.go('active-membership');
    await shop.replies({ manually_renew_membership: 'drop' });
    // The logout below must come after the reply is lost, so the test waits for the failed
    // request. The wait has to begin before the payment.
    const lost = page.waitForEvent('requestfailed');
    await renew(page);
    await lost;
    await shop.raise('on_logout', {});
    await shop.shows('GuestHomePage');
    await shop.go('create-invoice');
    await shop.shows('CreateInvoicePage');
    await wait_for_shop(page);
    // Checks for absent texts pass at once, so the app has to finish its work before they mean
    // anything.
    await shop.settled();
    await expect(page.getByText(/your last payment|Marlow Care/)).toHaveCount(0);
    await expect(alert(page)).toHaveCount(0);
  });
});

test('a customer who reloads the page still reads that somebody else has paid too', async ({ shop, page }) => {
  // While the wallet's prompt is open, somebody pays $50 at the counter, so the invoice has
  // changed by the time the wallet payment is accepted.
  page.on('dialog', async (wallet) => {
    await shop.at_counter('48213', { paid: 50 });
    // 8 s is longer than the app waits, so it thanks the customer before it has seen the invoice.
    // The warning can then only come after the reload.
    await shop.replies({ get_invoice_details: { delay: 8000, times: 1 } });
    await wallet.accept();
  });
  await choose_wallet(shop, page);
  await pay_button(page).click();
  // The app waits for 5 s.
  await expect(page.getByText('Thank you!')).toBeVisible();
  await page.reload();
  const alert = page.getByRole('alertdialog');
  await expect(alert).toContainText('If it was also paid another way');
  await alert.getByRole('button', { name: 'Ok' }).click();
  await expect(alert).toHaveCount(0);
});

test('a customer who has paid an invoice twice sees a warning until they close it', async ({ shop, page }) => {
  page.on('dialog', (wallet) => void wallet.accept());
  await choose_wallet(shop, page);
  const reply = { status: 'invoice_paid_cancel', message: 'Nothing is left to pay on this invoice.' };
  // Without `times`, the reply isn't limited to one request.
  await shop.replies({ pay_invoice_by_subscriber: { reply } });
  await pay_button(page).click();
  const alert = page.getByRole('alertdialog');
  await expect(alert).toContainText('ask the shop for a refund');
  await shop.shows('PayInvoicePage');
  // The warning has to survive both a reload and a change of page. Only closing it ends it, and
  // then another reload must not bring it back.
  await page.reload();
  await expect(alert).toContainText('ask the shop for a refund');
  await shop.go('invoice-list');
  await shop.shows('InvoiceListPage');
  await page.getByRole('button', { name: 'Ok' }).click();
  await expect(alert).toHaveCount(0);
  await page.reload();
  await shop.shows('InvoiceListPage');
  await shop.settled();
  await expect(alert).toHaveCount(0);
});
