/*
 * Checks that the app stays right when a reply arrives after the customer has moved on. Each entry
 * of the table prepares a state, names the request whose reply is held back, acts in the meantime
 * and says what must hold afterwards; one loop turns the entries into tests. The tests after it
 * are about the tours of profiles and vehicles, with replies that take longer or don't come in
 * time. The order matters throughout: delays are set and waits begin before the step that sends
 * the request.
 */
import type { Page } from '@playwright/test';

import type { Actions } from '../src/core/server/actions.ts';
import type { Stored } from '../src/core/device/stored-values.ts';
import { settings } from '../src/settings.ts';
import { ask_question, enter_name, press, request_visit } from './requests.ts';
import { expect, type Shop, test } from './shop.ts';

/** A reply that arrives when the customer is already doing something else. */
interface LateReply {
  /** What the customer can rely on. */
  what: string;
  /** Who uses the app; a guest without one. */
  email?: string;
  /** What the customer does before the request. */
  prepare?: (page: Page, shop: Shop) => Promise<unknown>;
  /**
   * The request whose reply is late. The test also waits for an address that ends in this name.
   */
  action: keyof Actions;
  /** The customer causes the request, and does something else before the reply. */
  go_on: (page: Page, shop: Shop) => Promise<unknown>;
  /** What has to be on screen after the reply. */
  check: (page: Page, shop: Shop) => Promise<unknown>;
}

const dana = 'dana@example.com';
const honda = (page: Page) => page.getByRole('radio', { name: '2014 Honda Fit' });
const brakes = (page: Page) => page.locator('coupon-row', { hasText: 'Any brake service over $200' });

/**
 * Labels are matched exactly, as “Password” would otherwise also find “Verify Password”.
 */
async function fill(page: Page, entries: Record<string, string>): Promise<void> {
  for (const [label, text] of Object.entries(entries)) await page.getByLabel(label, { exact: true }).fill(text);
}

/**
 * Doesn't wait for the member to be signed in, so that the callers can act while the reply is
 * pending.
 */
async function sign_in(page: Page): Promise<void> {
  await fill(page, { 'Email Address': dana, Password: 'garage' });
  await press(page, 'SIGN IN WITH EMAIL');
}

/** At the next start the member's account is at the second store of a chain, but the app is at the first. */
async function move_account(page: Page, shop: Shop): Promise<void> {
  await shop.is('several');
  // The function runs in the browser and can't see this module's imports, so the name is handed
  // over. Each stored key starts with it.
  await page.evaluate((name) => {
    const key = (name_in_storage: keyof Stored) => `${name}/${name_in_storage}`;
    const member = JSON.parse(localStorage.getItem(key('subscriber_data'))!) as object;
    localStorage.setItem(key('subscriber_data'), JSON.stringify({ ...member, location_id: '12' }));
    // Values are stored as JSON, so the text 11 needs its own quotes. The member's data says 12,
    // and this mismatch is what the app has to resolve.
    localStorage.setItem(key('LOCATION_ID_KEY'), '"11"');
  }, settings.database_name);
}

const late_replies: LateReply[] = [
  {
    what: 'the greeting doesn’t interrupt a new member who has opened another page',
    async prepare(page, shop) {
      await shop.go('signupa');
      await fill(page, { 'First Name': 'Tina', 'Last Name': 'Moss', 'Email Address': 'tina@example.com' });
      await press(page, 'SIGN UP WITH EMAIL');
      await fill(page, { Password: 'garage' });
      await press(page, 'Next', 'Ok');
    },
    action: 'auto_login',
    // Leaves the home page while the reply that would greet the member is still on its way.
    async go_on(page, shop) {
      await press(page, 'Click HERE after email verified');
      await shop.shows('MemberHomePage');
      await shop.go('activate-code');
      await shop.shows('ActivateCodePage');
    },
    check: (page) => expect(page.getByText('Welcome Tina!')).toHaveCount(0),
  },
  {
    what: 'a page that was opened during the sign-in loads for the member',
    prepare: (_page, shop) => shop.go('login'),
    action: 'login',
    async go_on(page, shop) {
      // The team's reply takes 1500 ms and the sign-in 1000 ms. The team is asked for after the
      // sign-in, so the customer becomes a member while the page is still loading.
      await shop.replies({ get_autoteam: { delay: 1500, times: 1 } });
      await sign_in(page);
      await shop.go('our-team');
    },
    async check(page) {
      await expect(page.locator('private-bottom-bar')).toBeVisible();
      await expect(page.locator('staff-card').first()).toBeVisible();
    },
  },
  {
    what: 'text that was typed during the sign-in stays',
    prepare: (_page, shop) => shop.go('login'),
    action: 'login',
    // The form is opened and filled in while the customer still counts as a guest.
    async go_on(page, shop) {
      await sign_in(page);
      await shop.raise('OPEN_SCHEDULE_STEPS');
      await fill(page, { 'First Name': 'Tina' });
    },
    async check(page) {
      // The members' bar shows that the sign-in has gone through. Before that, the text would
      // still be there in any case.
      await expect(page.locator('private-bottom-bar')).toBeVisible();
      await expect(page.getByLabel('First Name')).toHaveValue('Tina');
    },
  },
  {
    what: 'the offers on screen load for a guest who becomes a member',
    prepare: (_page, shop) => shop.go('login'),
    action: 'login',
    async go_on(page, shop) {
      await sign_in(page);
      await shop.go('special-offers-list');
      await shop.shows('SpecialOffersListPage');
    },
    // Placeholders that remain would mean that the offers were not loaded for the new member.
    check: (page) => expect(page.locator('placeholder-card, placeholder-rows')).toHaveCount(0),
  },
  {
    what: 'a request that a guest has begun offers their vehicles after the sign-in',
    prepare: (_page, shop) => shop.go('login'),
    action: 'login',
    async go_on(page, shop) {
      await sign_in(page);
      await shop.raise('OPEN_SCHEDULE_STEPS');
      await enter_name(page);
      // Makes sure that the guest's step for the vehicle is on screen before the reply. The Honda
      // belongs to the account, so it can appear only afterwards.
      await expect(page.getByRole('button', { name: 'Enter Custom Vehicle' })).toBeVisible();
    },
    check: (page) => expect(honda(page)).toBeVisible(),
  },
  {
    what: 'a name that was typed before a late sign-in shows in the review, as the request is sent under it',
    prepare: (_page, shop) => shop.go('login'),
    action: 'login',
    async go_on(page, shop) {
      await sign_in(page);
      await ask_question(page, shop);
    },
    async check(page) {
      await expect(page.locator('private-bottom-bar')).toBeVisible();
      // Goes on to the review only once the member is signed in, so the review has both names to
      // choose from: the account's and the typed one.
      await press(page, 'Next');
      await expect(page.getByRole('button', { name: 'Name Tina Moss' })).toBeVisible();
    },
  },
  {
    what: 'the profile stays open until a new password is saved',
    email: dana,
    async prepare(page, shop) {
      await shop.go('edit-profile');
      await fill(page, { Password: 'garage2', 'Verify Password': 'garage2' });
    },
    action: 'save_profile_data',
    async go_on(page) {
      await press(page, 'Done', 'No');
      await expect(page.locator('ion-loading')).toBeVisible();
    },
    check: (_page, shop) => shop.shows('ProfilePage'),
  },
  {
    what: 'a request that the member reopens while it is being sent is cleared, and can’t be sent twice',
    email: dana,
    async prepare(page, shop) {
      await request_visit(page, shop);
      await press(page, 'Next');
    },
    action: 'save_appt_form',
    // Reopens the request before the reply. The Honda is still checked, as nothing is cleared
    // until the server has accepted the request.
    async go_on(page, shop) {
      await press(page, 'Send');
      await page.goBack();
      await shop.shows('MemberHomePage');
      await shop.raise('OPEN_SCHEDULE_STEPS');
      await expect(honda(page)).toBeChecked();
    },
    // An empty choice shows that the sent request was cleared, even though its form was open
    // again.
    check: (page) => expect(honda(page)).not.toBeChecked(),
  },
  {
    what: 'the late check for one link doesn’t replace the page of the next link',
    email: dana,
    action: 'check_reward_enrolled',
    // The delay applies once, so it holds back the first check, for the rewards. Its late reply
    // must not lead away from the membership page.
    async go_on(_page, shop) {
      await shop.raise('go_to_rewards_page', {});
      await shop.raise('go_to_membership_page', {});
      await shop.shows('ActiveMembershipPage');
    },
    check: (_page, shop) => shop.shows('ActiveMembershipPage'),
  },
  {
    what: 'a member who has left the guest’s home page isn’t redirected to their own',
    email: dana,
    async prepare(_page, shop) {
      // Loads its code, so that it opens before the late reply.
      await shop.go('faq');
      await shop.shows('FaqPage');
      await shop.go('our-team');
      await shop.shows('OurTeamPage');
    },
    action: 'auto_login',
    async go_on(page, shop) {
      // Waits until the request is really sent. If the member left the guest's page sooner, no
      // late reply might be pending at all.
      const asked = page.waitForRequest('**/auto_login');
      await shop.go('guest-home');
      await asked;
      await shop.go('faq');
      await shop.shows('FaqPage');
    },
    check: (_page, shop) => shop.shows('FaqPage'),
  },
  {
    what: 'a second tap on “Skip” doesn’t send the preferences again',
    email: 'nina@example.com',
    action: 'auto_login',
    async go_on(page, shop) {
      await shop.go('signupk');
      let sent = 0;
      // Adds 1 for each request that saves the preferences and 0 for any other, so a double tap
      // that gets through twice gives 2.
      page.on('request', (request) => (sent += Number(request.url().endsWith('/save_preference'))));
      await page.locator('ion-header ion-button').filter({ hasText: 'Skip' }).dblclick();
      await shop.shows('SignuppPage');
      expect(sent).toBe(1);
    },
    check: (_page, shop) => shop.shows('SignuppPage'),
  },
  {
    what: 'a used coupon doesn’t reappear while its request is pending',
    email: dana,
    prepare: (_page, shop) => shop.go('unused-coupons'),
    action: 'coupon_mark_as_used',
    async go_on(page, shop) {
      const row = brakes(page).locator('ion-item-sliding');
      // Opens the row through the component's own method, as a swipe with the mouse would depend
      // on timing.
      await row.evaluate((element) => (element as HTMLIonItemSlidingElement).open('end'));
      await press(page, 'Mark As Used', "Yes, I'm Sure");
      await shop.go('profile');
      await shop.shows('ProfilePage');
      // Waits for a list that is requested after the coupon was marked, while the server may still
      // count it as unused.
      const listed = page.waitForResponse('**/get_coupons');
      await shop.go('unused-coupons');
      await listed;
      // Another coupon has to be visible first. In a list that is still empty, the used one would
      // be missing without proving anything.
      await expect(page.locator('coupon-row').first()).toBeVisible();
      await expect(brakes(page)).toHaveCount(0);
    },
    check: (page) => expect(brakes(page)).toHaveCount(0),
  },
  {
    what: 'a change of the store reloads the page’s data, and keeps the page',
    email: dana,
    prepare: move_account,
    action: 'get_location_list',
    async go_on(page, shop) {
      // The 12 in the address is the second store, so this waits for the vehicles to be asked for
      // again after the change.
      const reloaded = page.waitForResponse('**/12/get_subsciber_vehicle_list');
      await page.reload();
      await shop.shows('MemberHomePage');
      await shop.raise('OPEN_SCHEDULE_STEPS');
      await honda(page).click();
      await reloaded;
    },
    // The choice was made before the data was reloaded. It can still be checked only if the page
    // and its state were kept.
    check: (page) => expect(honda(page)).toBeChecked(),
  },
];

test.use({ looks_at_last_screen: false });

for (const { what, email, prepare, action, go_on, check } of late_replies) {
  test(what, async ({ shop, page }) => {
    if (email) await shop.knows(email);
    await shop.open();
    await prepare?.(page, shop);
    // Lets the requests of the preparation finish, so that none of them uses up the single delay
    // set below.
    await shop.settled();
    await shop.replies({ [action]: { delay: 1000, times: 1 } });
    // Begins to wait before the customer goes on, as the reply may arrive during those steps.
    const replied = page.waitForResponse(`**/${action}`);
    await go_on(page, shop);
    await replied;
    // Gives the app time to act on the reply. Many checks say that something did not happen, and
    // would pass too early without this.
    await shop.settled();
    await check(page, shop);
  });
}

// Each row has the kind of tour, the member, the page with the invitation and the request that
// asks about the tour.
for (const [what, email, address, action] of [
  ['profile', 'nina@example.com', 'profile', 'get_profile_process_tour_data'],
  [
    'vehicle',
    'dana@example.com',
    'view-vehicle-details?vehicle_profile_id=7001',
    'get_vehicle_profile_process_tour_data',
  ],
] as const) {
  test(`a slow reply about the tour of a ${what} doesn’t move its page when it opens again`, async ({ shop, page }) => {
    await shop.knows(email);
    await shop.open(address);
    const invitation = page.locator('.tour-card');
    await expect(invitation).toBeVisible();
    // Leaves the page and comes back, and returns once the request is sent and the page's first
    // module is visible. The reply is then still up to three seconds away.
    const open_again = async () => {
      await shop.go('member-home');
      await shop.shows('MemberHomePage');
      const asked = page.waitForRequest(`**/${action}`);
      await shop.go(address);
      await asked;
      await expect(page.locator('.top-module-class').first()).toBeVisible();
    };
    // Applies to every later reply, as both visits below need a slow one.
    await shop.replies({ [action]: { delay: 3000 } });
    await open_again();
    // One second is less than the delay of three, so the invitation has to come from what the app
    // already knows.
    await expect(invitation).toBeVisible({ timeout: 1000 });

    await press(page, 'Hide', "Don't show me for awhile");
    await expect(invitation).toHaveCount(0);
    await open_again();
    // Looks practically once. A longer wait would also accept an invitation that appears at first
    // and then vanishes with the reply, moving the page.
    await expect(invitation).toHaveCount(0, { timeout: 1 });
  });
}

test('a vehicle is shown, though the reply about its tour doesn’t come', async ({ shop, page }) => {
  await shop.knows('dana@example.com');
  await shop.open();
  // A minute stands for a reply that doesn't come: the vehicle has to appear without it.
  await shop.replies({ get_vehicle_profile_process_tour_data: { delay: 60_000 } });
  await shop.go('view-vehicle-details?vehicle_profile_id=7001');
  await expect(page.getByRole('button', { name: 'Delete Profile' })).toBeVisible();
});
