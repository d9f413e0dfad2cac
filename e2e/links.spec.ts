/*
 * Checks which page a link leads to, for a guest and for members, and what a link may not do on
 * the way: cancel a visit without consent, switch accounts unasked, or leave a token in the
 * address. Links reach the app by two routes. One is an event raised inside the running app, the
 * other an address that the browser or the shop helper opens. Where a test has a member, it sets
 * that member before it opens the app. Replies that a step depends on are set before that step,
 * and the page that shows is checked afterwards.
 */
import type { Page } from '@playwright/test';

import { expect, test } from './shop.ts';

const site = 'https://www.marlowstreet.example';
const dana = 'dana@example.com';
const nina = 'nina@example.com';

/** The customer taps a link to the app in a mail or in another app. */
async function follow(page: Page, link: string): Promise<void> {
  // The callback runs in the browser and can't see variables of the test, so the link is passed as
  // an argument. The call returns once the event is dispatched, not once the app has navigated, so
  // callers have to wait for the result themselves.
  await page.evaluate((detail) => document.dispatchEvent(new CustomEvent('stand-in:link', { detail })), link);
}

// The values hold a colon, a bar, a space and a plus, which a query must escape. In "2.5i +" the
// space is written as + and the plus as %2B, so decoding once too often would turn the plus into a
// space.
test('a reload opens the same page, whatever characters are in its parameters', async ({ shop, page }) => {
  await shop.knows(dana);
  const query = new URLSearchParams({ vehicle_filter: '4S4BSAFC8K3312087:88001', mode: 'all|2.5i +' });
  await shop.open(`vehicle-service-history?${query}`);
  await shop.shows('VehicleServiceHistoryPage');
  await page.reload();
  await shop.shows('VehicleServiceHistoryPage');
  // Takes the text after the last question mark, which also works when the query stands behind a
  // #. Comparing decoded pairs accepts another way of escaping, but not a changed value or order.
  expect([...new URLSearchParams(page.url().split('?').at(-1))]).toEqual([...query]);
});

/**
 * An empty second value means a guest. Several links occur more than once because the same link
 * leads to different pages: signup shows a guest the form, but takes a member to the profile. The
 * test title is built from all three values, so no two rows may be equal.
 */
const destinations: [link: string, who: string, page: string][] = [
  [`${site}/signup`, '', 'SignupaPage'],
  [`${site}/signup`, dana, 'ProfilePage'],
  [`${site}/contact-us?mode=quote`, '', 'ContactUsStep1Page'],
  [`${site}/contact-us?mode=quote`, dana, 'ContactUsStep2Page'],
  [`${site}/rewards`, dana, 'RewardDetailsPage'],
  [`${site}/index.php?option=com_vehicleowner&view=join_birthday_club`, dana, 'ProfilePage'],
  [`${site}/index.php?option=com_vehicleowner&view=join_birthday_club`, nina, 'JoinBirthdayClubPage'],
  ['torvanix://payinvoice?s=key-of-dana', dana, 'InvoiceDetailPage'],
  ['torvanix://payinvoice?s=key-of-dana', '', 'GuestInvoiceDetailPage'],
  ['torvanix://payinvoice?s=unknown', '', 'CreateInvoicePage'],
];
for (const [link, who, name] of destinations) {
  test(`${link} leads ${who || 'a guest'} to ${name}`, async ({ shop, page }) => {
    if (who) await shop.knows(who);
    await shop.open();
    await follow(page, link);
    await shop.shows(name);
  });
}

for (const [who, name] of [
  ['', 'SignupaPage'],
  [dana, 'ProfilePage'],
] as const) {
  // Here the link arrives while the app is still starting, which the tests above don't cover
  // because they open the app first.
  test(`a link that starts the app leads ${who || 'a guest'} to ${name}`, async ({ shop, page }) => {
    if (who) await shop.knows(who);
    // The reply is held back for half a second so that the link falls into the time when the app
    // is still waiting for it.
    await shop.replies({ get_location_list: { delay: 500 } });
    // The wait is set up before the page loads and awaited after it. Set up later, it could miss
    // the request and then time out.
    const started = page.waitForRequest(/get_location_list/);
    await page.goto('/?ionic:animated=false');
    await started;
    await follow(page, `${site}/signup`);
    await shop.shows(name);
  });
}

test('a mailed link cancels an appointment only after the customer confirms it', async ({ shop, page }) => {
  const link = `${site}/index.php?option=com_vehicleowner&task=cancel_appt&type=email&subscriber_id=501&schedule_id=visit-501`;
  const sent: string[] = [];
  // Collects addresses from before the app opens, so a cancellation sent at any moment up to the
  // check is seen.
  page.on('request', (request) => sent.push(request.url()));
  await shop.knows(dana);
  await shop.open();

  await follow(page, link);
  await page.getByRole('button', { name: 'No', exact: true }).click();
  // Waiting until the dialog is gone gives the answer time to take effect before the requests are
  // checked. It also keeps the second dialog from being mistaken for the first.
  await expect(page.locator('ion-alert')).toHaveCount(0);
  expect(sent.filter((url) => url.includes('cancel_appt'))).toEqual([]);

  // The same link is followed again: declining it once must not use it up.
  await follow(page, link);
  await page.getByRole('button', { name: "Yes, I'm Sure" }).click();
  await expect(page.getByText('Your appointment is cancelled.')).toBeVisible();
  await shop.shows('ApptDetailsPage');
  await expect(page).toHaveURL(/schedule_id=visit-501/);
});

test.describe('without a network', () => {
  // The dropped request makes the browser log this error. The option covers only the tests in this
  // block, so elsewhere the same error isn't expected.
  test.use({ expected_errors: [/Failed to load resource/] });

  test('an appointment isn’t shown as cancelled', async ({ shop, page }) => {
    await shop.knows(dana);
    await shop.open();
    await shop.replies({ cancel_appt: 'drop' });
    await follow(page, `${site}/index.php?option=com_vehicleowner&task=cancel_appt&type=email&schedule_id=visit-501`);
    await page.getByRole('button', { name: "Yes, I'm Sure" }).click();
    await expect(page.getByText(/We've lost your connection/)).toBeVisible();
  });
});

test('a mailed link to a new password reopens the page that has requested it', async ({ shop, page }) => {
  await shop.open('forget-password');
  await shop.shows('ForgetPasswordPage');
  // The router places a page beside its outlet, so this finds the page element itself.
  const asking_page = page.locator('#mainContent > :not(router-outlet)');
  // The page has the same name before and after the link, so its name can't prove that it was
  // reopened. The mark sits on the old element and disappears only when that element is replaced
  // or removed.
  await asking_page.evaluate((element) => element.setAttribute('data-left', ''));
  await follow(page, `${site}/index.php?option=com_vehicleowner&view=reset&layout=confirm&email=${dana}&token=secret`);
  await expect(page.locator('[data-left]')).toHaveCount(0);
  await shop.shows('ForgetPasswordPage');
  expect(page.url()).not.toContain('secret');
});

// These addresses are loaded directly in a new tab, so the history holds only about:blank before
// them. Going back reaches it only if the app replaced its own entry. Had it added one, the
// address with the token would come up instead.
for (const address of ['_verificationSuccess/secret/502', `_resetPasswordCase/${nina}/secret`]) {
  test(`the token of ${address} stays neither in the address nor in the history`, async ({ page }) => {
    await page.goto(`/#/${address}`);
    // Retries until the token has left the address. Going back sooner would race with the app's
    // own navigation.
    await expect(page).not.toHaveURL(/secret/);
    await page.goBack();
    await expect(page).toHaveURL('about:blank');
  });
}

test('a mailed address also opens its page in a tab where the app is running', async ({ shop, page }) => {
  await shop.open();
  await shop.go(`_resetPasswordCase/${nina}/secret`);
  await shop.shows('ForgetPasswordPage');
  // The token is gone from the address but must still reach the form, or the customer would have
  // to type it.
  await expect(page.getByLabel('Token')).toHaveValue('secret');
  expect(page.url()).not.toContain('secret');
  await page.goBack();
  await shop.shows('GuestHomePage');
  expect(page.url()).not.toContain('secret');
});

for (const [answer, name] of [
  ['No, stay Dana Whitlock', 'Dana'],
  ['Yes', 'Nina'],
] as const) {
  test(`a link for another member asks before it changes the account: "${answer}"`, async ({ shop, page }) => {
    await shop.knows(dana);
    await shop.open();
    // Dana is signed in, while the link carries the token and id of Nina's session, so the app has
    // two accounts to choose between.
    const { token, subscriber_id } = await shop.session(nina);
    await shop.go(`_verificationSuccess/${token}/${subscriber_id}`);
    // Without the exact match, "Yes" would also find a button whose name merely contains it.
    await page.getByRole('button', { name: answer, exact: true }).click();
    // This second question is answered only when the account has changed.
    if (name === 'Nina') await page.getByRole('button', { name: 'Maybe later' }).click();
    await shop.settled();
    await shop.go('profile');
    await expect(page.locator('app-profile')).toContainText(name);
    expect(page.url()).not.toContain(token);
  });
}

test('the app removes pictures from a notice of the shop, and opens its links itself', async ({ shop, page }) => {
  const message = `<img src="https://elsewhere.example/seen.png">See our <a href="${site}/specials">specials</a>`;
  const asked: string[] = [];
  // A picture that was put into the page would be requested even if nobody saw it, so requests are
  // recorded rather than the markup inspected. The check comes last, when the notice has been on
  // screen and its link was tapped.
  page.on('request', (request) => asked.push(request.url()));
  await shop.knows(dana);
  await shop.replies({ coupon_mark_as_used: { reply: { status: 'error', message } } });
  await shop.open('coupon-detail?coupon_id=9001');
  await page.getByRole('button', { name: 'MARK AS USED' }).click();
  await page.getByRole('button', { name: "Yes, I'm Sure" }).click();
  await page.getByRole('link', { name: 'specials' }).click();
  await shop.shows('OnlineSpecialsPage');
  expect(asked.filter((url) => url.includes('elsewhere'))).toEqual([]);
});

test('a link in the shop’s texts closes its dialog and opens the app’s own page', async ({ shop, page }) => {
  await shop.open();
  await shop.raise('OPEN_MODEL:faqs');
  await expect(page.locator('ion-modal')).toBeVisible();
  // The address has an extra part before "specials", yet must lead to the same page as the shorter
  // address in the previous test.
  await shop.raise('parse_deeplink_using_api', { url: `${site}/maplewood/specials`, from_page: 'faq_popup' });
  await shop.shows('OnlineSpecialsPage');
  await expect(page.locator('ion-modal')).toHaveCount(0);
});

test('the menu leads a member who hasn’t joined a program to its enrollment', async ({ shop, page }) => {
  await shop.knows(nina);
  await shop.open();
  // Playwright refuses to click when several elements match, so one of the menu buttons is picked
  // explicitly.
  await page.getByRole('button', { name: /menu/i }).last().click();
  await page
    .locator('private-menu')
    .getByRole('button', { name: /^Rewards/ })
    .click();
  await shop.shows('EnrollRewardPage');
  await page.getByRole('button', { name: 'Back' }).click();
  await shop.shows('MemberHomePage');
});

// Two replies that give the app no page of its own to show: an error, and a success with a type it
// has no screen for. Both must end with the original address in a new tab.
for (const [what, reply] of [
  ['refuses', { status: 'error', message: 'Not now' }],
  ['has no screen for', { status: 'success', matched_deeplink_type: 'gallery' }],
] as const) {
  test(`a link in the shop’s texts that the server ${what} opens outside the app`, async ({ context, shop }) => {
    await shop.replies({ parse_deeplink_url: { reply } });
    await shop.has_a_site();
    await shop.open();
    // Waiting starts before the event is raised, since the new tab may open before the next line
    // runs.
    const outside = context.waitForEvent('page');
    await shop.raise('parse_deeplink_using_api', { url: `${site}/gallery`, from_page: 'faq_popup' });
    expect((await outside).url()).toBe(`${site}/gallery`);
  });
}

test('a link in the terms with both an action and an address only runs the action', async ({ shop, page }) => {
  const subscription_terms = encodeURIComponent(`<a href="${site}/signup" data-clicktype="go_to_signupa">Join us</a>`);
  await shop.replies({
    get_privacy_n_terms_of_use: { reply: { status: 'success', data: { subscription_terms, privacy_data: '' } } },
  });
  await shop.open();
  // Replaces window.open with a recorder that leaves a trace on the body. This has to happen after
  // the app is open, as loading a page brings back the browser's own function.
  await page.evaluate(() => {
    window.open = (address) => {
      document.body.dataset['outside'] = String(address);
      return null;
    };
  });
  await shop.raise('OPEN_MODEL:termsService');
  await page.getByRole('link', { name: 'Join us' }).click();
  await shop.shows('SignupaPage');
  // Checked after the signup page shows, when the tap has been handled. Showing that page alone
  // wouldn't prove that the address wasn't opened as well.
  await expect(page.locator('body')).not.toHaveAttribute('data-outside');
});
