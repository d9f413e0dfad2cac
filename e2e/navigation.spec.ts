/*
 * Drives the app in a browser and checks which page is on screen after a member goes back: by the
 * phone's button, the header's arrow, a step's own button or the browser's history. A shared hook
 * signs in the member named by the `email` option and waits on the home page, so the tests begin
 * there. Two tables generate tests: `trips` pairs a way into the app with the pages that follow on
 * the way back, and `redirects` lists addresses that must not trap the browser's back button. The
 * remaining tests cover what lies over a page (questions, lists, menu, dialogs) and script files
 * that don't load.
 */
import type { Page } from '@playwright/test';

import { press } from './requests.ts';
import { expect, Shop, test as shop_test } from './shop.ts';
import { address_of, in_parts, later_steps, pages_to_join } from './tables.ts';

/**
 * An option fixture, so that `test.use({ email })` can choose another member for a describe block.
 * It has to be set there and not inside a test, because the hook below reads it before the test's
 * body runs.
 */
const test = shop_test.extend<{ email: string }>({ email: ['dana@example.com', { option: true }] });

/**
 * A browser has no such button, so the event that Cordova fires on the document is dispatched by
 * hand. The call resolves once the listeners have returned; what they started may still be
 * running, so a check has to follow.
 */
const back = (page: Page) => page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
/**
 * Scoped to the header's element, because a step page can show a "Back" of its own.
 */
const arrow = (page: Page) => page.locator('private-header-top-bar').getByRole('button', { name: 'Back' }).click();
/** The "Back" of a step, below the member's header. */
const step_button = (page: Page) => page.locator('step-page ion-button', { hasText: 'Back' }).click();

// Playwright runs this hook before those of nested describe blocks. Routes and replies that a
// nested hook or a test sets therefore apply only after the home page has loaded normally.
test.beforeEach(async ({ shop, email }) => {
  await shop.knows(email);
  await shop.open('member-home');
  await shop.shows('MemberHomePage');
  await shop.settled();
});

test('every navigation creates its page again, also going back', async ({ shop, page }) => {
  // Puts a class on the live element from outside the app. A page that is built again comes
  // without it, so a count of 0 shows a new element, where the page's name alone would also fit a
  // reused one.
  const mark = (element: string) => page.locator(element).evaluate((built) => built.classList.add('built-before'));
  const marked = page.locator('.built-before');

  await mark('app-member-home');
  // Home is on screen already, so this covers a navigation from a page to itself.
  await page.locator('ion-footer').getByRole('button', { name: 'Home' }).click();
  await expect(marked).toHaveCount(0);
  await shop.shows('MemberHomePage');

  await shop.go('unused-coupons');
  await mark('app-coupons');
  // Only the query differs from the address before. Routers commonly keep a component in that
  // case, and the vanished mark shows that this one is replaced.
  await shop.go('unused-coupons?from=mail');
  await expect(marked).toHaveCount(0);
  // The first mark went with its element. Without a new one the next count of 0 would prove
  // nothing.
  await mark('app-coupons');
  await shop.go('used-coupons');
  await expect(marked).toHaveCount(0);
  // Two entries show UnusedCouponsPage, with and without the query. The check of the address below
  // tells that the nearer one was reached.
  await page.goBack();
  await shop.shows('UnusedCouponsPage');
  await expect(page).toHaveURL(/unused-coupons\?from=mail/);
  await expect(marked).toHaveCount(0);
});

test('the phone’s back button goes up page by page, and asks before it closes the app', async ({ shop, page }) => {
  await shop.go('unused-coupons');
  await page.locator('coupon-row ion-item').first().click();
  await shop.shows('CouponDetailPage');
  await back(page);
  await shop.shows('UnusedCouponsPage');
  await back(page);
  await shop.shows('MemberHomePage');
  // No page lies above home, so this press asks a question instead, and "Cancel" must leave the
  // member where they are.
  await back(page);
  await expect(page.getByText('Do you want to Exit App?')).toBeVisible();
  await page.getByRole('button', { name: 'Cancel' }).click();
  await shop.shows('MemberHomePage');
});

test('the back button does nothing while the loading overlay is open', async ({ shop, page }) => {
  // The slow reply keeps the overlay open while the button is pressed and the page is checked.
  await shop.replies({ coupon_mark_as_used: { delay: 1000 } });
  await shop.go('coupon-detail?coupon_id=9001');
  await page.getByRole('button', { name: 'MARK AS USED' }).click();
  await page.getByRole('button', { name: "Yes, I'm Sure" }).click();
  await expect(page.locator('ion-loading')).toBeVisible();
  await back(page);
  // A fixed wait, as the expected outcome is that nothing happens. A check right after the press
  // could pass before a wrong navigation had begun.
  await page.waitForTimeout(200);
  await shop.shows('CouponDetailPage');
  // The app goes on to the coupons by itself once the reply is there. The back button would lead
  // to the same page, so it is the check of CouponDetailPage before this one that tells the two
  // apart.
  await shop.shows('UnusedCouponsPage');
});

test('the back button does nothing while the app starts', async ({ shop, page }) => {
  // Holds up the start for much longer than the 500 ms waited below, so the press falls in the
  // middle of it.
  await shop.replies({ get_location_list: { delay: 6000 } });
  await page.evaluate(() => localStorage.clear());
  // By default a reload waits for the load event. With `commit` it returns as soon as the new
  // document begins, early enough to catch the app while it starts.
  await page.reload({ waitUntil: 'commit' });
  // Waits for the element to exist, not to be visible: an element that is still empty may have no
  // size and would count as hidden.
  await page.locator('#mainContent[inert]').waitFor({ state: 'attached' });
  await back(page);
  await page.waitForTimeout(500);
  // The pattern matches a value of at least one character, so the check fails as soon as a page is
  // named here.
  await expect(page.locator('#mainContent')).not.toHaveAttribute('data-page', /./);
});

test('the back button leads from a page about a vehicle to that vehicle', async ({ shop, page }) => {
  // Opened straight from home, so no page of the vehicle has been visited. The id 7001 in the
  // address after going back can only come from this address.
  await shop.go('manage-vehicle-reminders?vehicle_profile_id=7001');
  await shop.shows('ManageVehicleRemindersPage');
  await back(page);
  await shop.shows('ViewVehicleDetailsPage');
  await expect(page).toHaveURL(/vehicle_profile_id=7001/);
});

test('the header’s arrow never leads to the page on screen', async ({ shop, page }) => {
  const messages = page.locator('ion-footer').getByRole('button', { name: 'Messages' });
  const header_back = page.locator('ion-header').getByRole('button', { name: 'Back' });
  await shop.go('unused-coupons');
  await shop.shows('UnusedCouponsPage');
  await messages.click();
  await shop.shows('InboxMessagesPage');
  // A second tap on the tab of the page on screen. If it counted as a further step, the arrow
  // would lead from the messages to the messages.
  await messages.click();
  await shop.settled();
  await header_back.click();
  await shop.shows('UnusedCouponsPage');

  // Opens a step page over the coupons and leaves it by the phone's button. The arrow must then go
  // on to home and not return to the step that was just left.
  await shop.raise('OPEN_SCHEDULE_STEPS');
  await shop.shows('ScheduleNewStepPage');
  await back(page);
  await shop.shows('UnusedCouponsPage');
  await header_back.click();
  await shop.shows('MemberHomePage');
});

/** Writes a question to the shop, up to the review. */
async function ask_question(shop: Shop, page: Page): Promise<void> {
  // Starts by an event and not by a link, so it works from whichever page the caller is on. It
  // stops before "Send", which leaves it to the caller to send the question or to abandon it.
  await shop.raise('OPEN_CONTACT_US_STEPS', { type: 'question' });
  await page.getByLabel('Enter Your Question').fill('Do you fit winter tyres?');
  await press(page, 'Next', 'Email', 'Next');
  await shop.shows('ContactUsStep5Page');
}

/**
 * One row of the table below. After `does`, the test calls `goes_back` once for each name in `to`,
 * so the length of `to` is the number of steps back: ['FaqPage', 'MemberHomePage'] means two
 * presses with a check after each.
 */
interface Trip {
  /**
   * Chooses another member for this row. Without it the default of the option applies.
   */
  email?: string;
  /** What the member does first, starting at home. */
  does: (shop: Shop, page: Page) => Promise<void>;
  /**
   * The result is ignored, hence `unknown`: `page.goBack` resolves to a response, the helpers
   * above don't.
   */
  goes_back: (page: Page) => Promise<unknown>;
  /** The page after each time that the member goes back. */
  to: string[];
}

/**
 * The keys become the titles of the tests, so a new row is all that a new case needs.
 */
const trips: Record<string, Trip> = {
  'the arrow doesn’t lead to pages from before the last visit to the home page': {
    // Visits the payment methods, then home, then the coupons through a promo code. The visit to
    // home cuts the trail: one press leads there, and PaymentMethodPage doesn't come up again.
    async does(shop, page) {
      await press(page, /Account menu/, /Payment Methods/);
      await shop.shows('PaymentMethodPage');
      await page.locator('ion-footer').getByRole('button', { name: 'Home' }).click();
      await shop.shows('MemberHomePage');
      await page.locator('.promo').evaluate((card) => card.scrollIntoView());
      const code = page.getByRole('textbox', { name: 'Promo Code' });
      await code.fill('WINTER10');
      await code.press('Enter');
      await shop.shows('UnusedCouponsPage');
    },
    goes_back: arrow,
    to: ['MemberHomePage'],
  },
  'the arrow leads from a sent question to the page where it was started': {
    // The steps of a question that has been sent must not be walked through again. From the page
    // after "Send" the first press reaches the FAQ, where the question began, and the second
    // reaches home.
    async does(shop, page) {
      await shop.go('faq');
      await shop.shows('FaqPage');
      await ask_question(shop, page);
      await press(page, 'Send');
      await shop.shows('ContactUsStep3Page');
    },
    goes_back: arrow,
    to: ['FaqPage', 'MemberHomePage'],
  },
  'the arrow leads from adding a vehicle to the vehicles, also when it was left by a tab before': {
    // The second round leaves AddVehicleStep1Page by the tab, so by the end both pages have been
    // opened twice. The way back still has two steps, the vehicles and home, and doesn't repeat
    // the first round.
    async does(shop, page) {
      for (let time = 0; time < 2; time++) {
        await page.locator('ion-footer').getByRole('button', { name: 'Vehicles' }).click();
        await shop.shows('ActiveVehiclesPage');
        await press(page, 'Add Vehicle Profile');
        await shop.shows('AddVehicleStep1Page');
      }
    },
    goes_back: arrow,
    to: ['ActiveVehiclesPage', 'MemberHomePage'],
  },
  'the arrow doesn’t lead into a cancelled question that was left before': {
    // The first question is abandoned at its review by a tab, the second one is cancelled from the
    // inbox. The next press must lead home and not to the review of the first.
    async does(shop, page) {
      await ask_question(shop, page);
      await page.locator('ion-footer').getByRole('button', { name: 'Messages' }).click();
      await shop.shows('InboxMessagesPage');
      await shop.raise('OPEN_CONTACT_US_STEPS', { type: 'question' });
      await press(page, 'Cancel');
      await shop.shows('InboxMessagesPage');
    },
    goes_back: arrow,
    to: ['MemberHomePage'],
  },
  'the step’s button leads to the previous step, also after the browser’s back button has closed an edit': {
    async does(shop, page) {
      await shop.raise('OPEN_CONTACT_US_STEPS', { type: 'quote' });
      await page.getByRole('radio', { name: '2014 Honda Fit' }).click();
      await press(page, 'Next', 'Oil change', 'Next', 'Email', 'Next');
      // Opens the choice of vehicle from the review and picks another one. Going back in the
      // browser must drop both the choice and its place in the trail, so that the step's button
      // then leads from step 5 to 4 and to 3.
      await page.getByText('2014/ Honda/ Fit').click();
      await page.getByRole('radio', { name: /Subaru/ }).click();
      await page.goBack();
      await shop.shows('ContactUsStep5Page');
      // The browser's back button undoes the edit, like "Cancel".
      await expect(page.getByText('2014/ Honda/ Fit')).toBeVisible();
    },
    goes_back: step_button,
    to: ['ContactUsStep4Page', 'ContactUsStep3Page'],
  },
  'the arrow leads from the search of a record to the program that needs it': {
    email: 'nina@example.com',
    async does(shop, page) {
      await shop.go('enroll-rebate');
      await press(page, /Tap Here to Enroll/, 'Search by Nina Park');
      await page.getByText('Nina Park').click();
      await shop.shows('ConnectCustomerStep2Page');
      // Returns to the first page of the search by the step's button. The arrow must then leave
      // the search altogether and reach the program, not go forward to step 2 again.
      await step_button(page);
      await shop.shows('ConnectCustomerStep1Page');
    },
    goes_back: arrow,
    to: ['EnrollRebatePage', 'MemberHomePage'],
  },
  'the step’s button leads to the list of codes after a cancelled question about them': {
    async does(shop, page) {
      await shop.go('shared-code');
      // Begins a question from the page about the codes and cancels it. The step's button must
      // then pass over the question and lead to the list where the trip began.
      await press(page, 'Need more codes', /Ask Us/, 'Cancel');
      await shop.shows('ReferralsDetailsPage');
    },
    goes_back: step_button,
    to: ['SharedCodePage'],
  },
  'the browser’s button leads from the trash to the inbox, also if it has led there before': {
    async does(shop, page) {
      await page.locator('ion-footer').getByRole('button', { name: 'Messages' }).click();
      await page.locator('list-rows ion-item').first().click();
      await shop.shows('MessageDetailsPage');
      // Goes back to the inbox once before the trash is opened, so that the step back from the
      // trash is the second one with the same target.
      await page.goBack();
      await shop.shows('InboxMessagesPage');
      await page.locator('ion-segment-button', { hasText: 'Trash' }).click();
      await shop.shows('TrashMessagesPage');
    },
    // The one row that goes back through the browser's history instead of an event or a button of
    // the app.
    goes_back: (page) => page.goBack(),
    to: ['InboxMessagesPage', 'MemberHomePage'],
  },
  'the phone’s button leads from the membership after the sign-up to the home page': {
    email: 'omar@example.com',
    async does(shop, page) {
      await shop.go('enroll-membership-signup-step');
      // The page that this opens isn't checked by name. The first press must return from it to the
      // sign-up page, the second must reach home.
      await press(page, /Tap Here to Enroll/);
    },
    goes_back: back,
    to: ['EnrollMembershipSignupStepPage', 'MemberHomePage'],
  },
};

for (const [title, { email, does, goes_back, to }] of Object.entries(trips)) {
  test.describe('going back', () => {
    // At the top level `test.use` would apply to the whole file, so each row has a describe block
    // of its own that keeps its member from the other rows.
    if (email) test.use({ email });

    test(title, async ({ shop, page }) => {
      await does(shop, page);
      for (const name of to) {
        // Lets the page before come to rest, so that a press doesn't meet a navigation that is
        // still under way.
        await shop.settled();
        await goes_back(page);
        await shop.shows(name);
      }
    });
  });
}

/** Addresses that open another page for Dana: deleted records, programs that she has joined, steps without their data. */
const redirects = [
  'view-vehicle-details?vehicle_profile_id=9999',
  'edit-vehicle-profile?vehicle_profile_id=9999',
  'view-vehicle-on-file-service?vehicle_filter=:99999',
  'coupon-detail?coupon_id=9999',
  'coupon-detail',
  'invoice-detail?invoice_id=gone',
  'gift-code?voucher_code_id=9999',
  'contact-us-step5',
  'login',
  'no-such-page',
  ...[...pages_to_join, ...later_steps].map(address_of),
];

// Splits the addresses over several tests, since each needs a handful of navigations and a test
// has one time limit for all of its own. The first address of a part gives the test its title.
for (const part of in_parts(redirects, 10)) {
  test(`the browser’s back button leads past ${part[0]!} and others that open another page`, async ({ shop, page }) => {
    for (const address of part) {
      await shop.go('activate-code');
      await shop.shows('ActivateCodePage');
      await page.getByLabel('Promo Code').fill('WINTER10');
      await shop.settled();
      // The customer has been at the address before it led to another page.
      await page.evaluate((hash) => {
        // `pushState` changes the address without loading anything or firing `popstate`, so these
        // two lines only lay down entries, with the `navigationId` that Angular's router keeps in
        // its state. `history.back()` then moves onto the first of them, and the app meets the
        // address as a step back and not as a new visit.
        history.pushState({ navigationId: 1 }, '', hash);
        history.pushState({ navigationId: 2 }, '', '#/a-later-page');
        // They begin to scroll before it does so again.
        const scroll = () => document.body.dispatchEvent(new PointerEvent('pointerdown', { bubbles: true }));
        // The timeout puts the pointer event after the other `popstate` listeners. `once` matters
        // because `page.goBack()` below fires `popstate` too and must not start another scroll.
        addEventListener('popstate', () => setTimeout(scroll), { once: true });
        history.back();
      }, `#/${address}`);
      // Waits until the address has led elsewhere. `history.back()` takes effect later, so for
      // `login` the bar can read #/a-later-page, then #/login, then the target; both early values
      // are excluded.
      await expect(page, address).not.toHaveURL(({ hash }) => [`#/${address}`, '#/a-later-page'].includes(hash));
      await shop.settled();
      // A single step must be enough. If the entry of the address were still in between, it would
      // send the customer forward again.
      await page.goBack();
      await expect(page, address).toHaveURL(/activate-code$/);
      await shop.shows('ActivateCodePage');
    }
  });
}

test('after a sign-out the browser’s back button doesn’t choose the page of the next member', async ({
  shop,
  page,
}) => {
  await shop.go('invoice-detail?invoice_id=inv-6001');
  await shop.shows('InvoiceDetailPage');
  await press(page, /Account menu/, 'Signout', 'Yes');
  await shop.shows('GuestHomePage');
  // The entry before is the invoice, which a guest can't see, so the guest's home page stays.
  await page.goBack();
  await shop.shows('GuestHomePage');
  await shop.go('login');
  await press(page, 'Use another address');
  await page.getByLabel('Email').fill('nina@example.com');
  await page.getByLabel('Password', { exact: true }).fill('garage');
  await press(page, 'SIGN IN WITH EMAIL');
  // Had the step back left the invoice behind as the page to open after signing in, Nina would
  // land on Dana's invoice here.
  await shop.shows('MemberHomePage');
});

test('a question closes with its page, and changes nothing on the next one', async ({ shop, page }) => {
  await page.getByRole('button', { name: /Account menu/ }).click();
  await page.getByRole('button', { name: 'Signout' }).click();
  await expect(page.getByText('Are you sure you want to log out?')).toBeVisible();
  // Navigates with the question unanswered. It must vanish with the page it was asked on, and the
  // next navigation must work as usual.
  await shop.go('unused-coupons');
  await shop.shows('UnusedCouponsPage');
  await expect(page.locator('ion-alert')).toHaveCount(0);
  await shop.go('profile');
  await shop.shows('ProfilePage');

  // A "No" to the welcome opens the next page, but closing it without an answer doesn't.
  const { token, subscriber_id } = await shop.session('nina@example.com');
  await shop.raise('email_verified', { token, subscriber_id });
  await page.getByRole('button', { name: 'Yes', exact: true }).click();
  await expect(page.getByRole('button', { name: 'Maybe later' })).toBeVisible();
  await shop.go('unused-coupons');
  await expect(page.locator('ion-alert')).toHaveCount(0);
  // Gives a wrongly taken "No" the time to open its page. Without this the check below could pass
  // too early.
  await shop.settled();
  await shop.shows('UnusedCouponsPage');
});

for (const [what, field] of [
  ['a select’s list', 'Serviced By'],
  ['a calendar', 'Date of Service'],
] as const) {
  test(`${what} closes when the browser’s back button opens another page`, async ({ shop, page }) => {
    await shop.go('profile');
    // Makes sure that there is a page to go back to before the form is opened.
    await shop.shows('ProfilePage');
    await shop.go('add-manual-service?vehicle_filter=4S4BSAFC8K3312087:88001');
    await page.getByRole('button', { name: field }).press('Enter');
    await expect(page.getByRole('button', { name: 'OK' })).toBeVisible();
    await page.goBack();
    await shop.shows('ProfilePage');
    await expect(page.getByRole('button', { name: 'OK' })).toHaveCount(0);
    // The focus was inside the overlay. It must move to the new page's heading, or keyboard users
    // would lose their place.
    await expect(page.getByRole('heading', { name: 'Profile', level: 1 })).toBeFocused();
  });
}

test('quick taps open one action sheet', async ({ page }) => {
  const tab = (name: string) => page.locator('ion-footer').getByRole('button', { name });
  await tab('More').dblclick();
  // Sends the click straight to the element. An ordinary click would first wait until nothing
  // covers the tab, and the sheet that is opening may do so.
  await tab('Phone').dispatchEvent('click');
  await expect(page.locator('ion-action-sheet')).toBeVisible();
  // With one sheet open the count of 1 would pass at once, so a second sheet gets time to appear
  // first.
  await page.waitForTimeout(300);
  await expect(page.locator('ion-action-sheet')).toHaveCount(1);
});

test('the menu closes when it opens a dialog, and when the app navigates by itself', async ({ shop, page }) => {
  const open_menu = page.locator('ion-menu.show-menu');
  // Names match as parts and regardless of case unless `exact` is set, so "Menu" would also find
  // the "Account menu" button.
  await page.getByRole('button', { name: 'Menu', exact: true }).click();
  await expect(open_menu).toBeVisible();
  await page.getByRole('button', { name: 'Privacy' }).click();
  await expect(page.getByRole('heading', { name: 'Privacy Policy' })).toBeVisible();
  await expect(open_menu).toHaveCount(0);
  // The button closes the dialog and must stop there: the member stays on the home page and isn't
  // asked about leaving the app.
  await back(page);
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await shop.shows('MemberHomePage');

  await page.getByRole('button', { name: 'Menu', exact: true }).click();
  await expect(open_menu).toBeVisible();
  await shop.go('unused-coupons');
  await shop.shows('UnusedCouponsPage');
  await expect(open_menu).toHaveCount(0);
});

test('a forced update covers a page that opens while its dialog loads', async ({ shop, page }) => {
  // Slows down each script requested from now on, so the navigation below is asked for while the
  // dialog is still on its way.
  await page.route('**/*.js', async (route) => {
    await new Promise((resolve) => setTimeout(resolve, 300));
    await route.continue();
  });
  const forced = { is_app_optional_update: false, is_app_forcefully_update: true };
  await shop.raise('OPEN_MODEL:app_update', forced);
  await shop.go('profile');
  await shop.shows('ProfilePage');
  // Questions, lists and the menu close when another page opens. This dialog has to stay,
  // whichever of the two finishes loading first.
  await expect(page.getByText('Our app will not work as expected')).toBeVisible();
});

test.describe('code that doesn’t load', () => {
  // The framework logs an error when the code of a card on the home page doesn't load.
  test.use({ expected_errors: [/Failed to load resource|NG0750/] });

  test('leaves the page as it is, and shows that the connection is lost', async ({ shop, page }) => {
    const lost = page.getByText(/We've lost your connection/);
    const home = page.locator('ion-footer').getByRole('button', { name: 'Home' });
    // Set after the hook has opened home, so the running app is intact and only code that it
    // requests later fails.
    await page.route('**/*.js', (route) => route.abort());
    await shop.go('unused-coupons');
    await expect(lost).toBeVisible();
    await shop.shows('MemberHomePage');
    await expect(home).toHaveAttribute('aria-current', 'page');
    // Waits until the notice has gone by itself. Otherwise the next check could be satisfied by
    // the old notice instead of a new one.
    await expect(lost).toHaveCount(0);
    await shop.raise('OPEN_MODEL:store_info');
    await expect(lost).toBeVisible();
    await expect(lost).toHaveCount(0);
    await page.locator('ion-footer').getByRole('button', { name: 'More' }).click();
    await expect(lost).toBeVisible();

    // The same dialog and page must open now: one failed request may not count as a final answer.
    await page.unroute('**/*.js');
    await shop.raise('OPEN_MODEL:store_info');
    await expect(page.locator('ion-modal')).toBeVisible();
    await shop.go('unused-coupons');
    await shop.shows('UnusedCouponsPage');
  });

  test('is noticed on iPhones too, where the host replies with its page in place of a missing file', async ({
    page,
  }) => {
    // `void` keeps the promise out of the result. If it were returned, `evaluate` would reject and
    // fail the test; this way it stays an unhandled rejection in the page, which the app has to
    // notice. The message is the one that WebKit gives.
    await page.evaluate(() => void Promise.reject(new TypeError("'text/html' is not a valid JavaScript MIME type.")));
    await expect(page.getByText(/We've lost your connection/)).toBeVisible();
  });

  test.describe('after a new release', () => {
    test.beforeEach(async ({ page }) => {
      let has_reloaded = false;
      // Turns true with the first navigation request after the hook and stays so. Until then
      // scripts are answered with 404, as if the old release's files were gone; from then on they
      // load.
      page.on('request', (request) => (has_reloaded ||= request.isNavigationRequest()));
      await page.route('**/*.js', (route) => (has_reloaded ? route.continue() : route.fulfill({ status: 404 })));
      // A release may change the app's code alone.
      await page.route('**/index.html', async (route) => {
        // Changes the name of the main script in the reply for index.html, so that it differs from
        // the one that the open app runs. Without a `g` flag only the first match is replaced.
        const response = await route.fetch();
        await route.fulfill({ response, body: (await response.text()).replace(/main-\w+/, 'main-new') });
      });
    });

    test('loads the new release, at the requested page', async ({ shop, page }) => {
      // The page's code is missing at first. The app must reload without a question and still open
      // the coupon with its id, not the home page.
      await shop.go('coupon-detail?coupon_id=9001');
      await shop.shows('CouponDetailPage');
      await expect(page).toHaveURL(/coupon_id=9001/);
    });

    test('asks before it reloads for a dialog, as a half-filled form may be open', async ({ shop, page }) => {
      const question = page.getByRole('dialog', { name: 'There is a new version' });
      await shop.raise('OPEN_MODEL:store_info');
      await question.getByRole('button', { name: 'Not now' }).click();
      await expect(question).toHaveCount(0);
      // Asks for the dialog again to show that "Not now" holds for one time only.
      await shop.raise('OPEN_MODEL:store_info');
      // Begins to listen before the click and is awaited after it, so a quick reload can't be
      // missed.
      const reloaded = page.waitForEvent('load');
      await question.getByRole('button', { name: 'Load it now' }).click();
      await reloaded;
      await shop.shows('MemberHomePage');
      await shop.raise('OPEN_MODEL:store_info');
      await expect(page.locator('ion-modal')).toBeVisible();
    });
  });
});

test('an unknown address leads home', async ({ shop }) => {
  // Plain JavaScript objects inherit `constructor` and `toString`, so a careless lookup by name in
  // a table of pages would find something for them. They have to count as unknown like any other
  // word.
  for (const address of ['no-such-page', 'constructor']) {
    await shop.go('unused-coupons');
    await shop.shows('UnusedCouponsPage');
    await shop.go(address);
    await shop.shows('MemberHomePage');
  }
  // Starts the app at such an address, while the loop above navigates within a running app.
  await shop.open('toString');
  await shop.shows('MemberHomePage');
});
