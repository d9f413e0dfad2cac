/*
 * Follows members from the offer of a program through its terms and payment to the page after it,
 * also when replies are odd, late or lost. Each test tells the shop who is signed in before it
 * opens the app, and sets special replies before the step that needs them. For payments,
 * set_outcomes decides how each request ends and counts what the server has carried out, while
 * tap_twice provokes a second request.
 */
import type { Page } from '@playwright/test';

import { odd_turns } from '../platform/odd.ts';
import { expect_accessible } from './accessible.ts';
import { expect, test } from './shop.ts';
import { pages_to_join } from './tables.ts';

/** This member has a record at the shop, and hasn't joined any of its programs. */
const omar = 'omar@example.com';

/**
 * The next page depends on the page where the member joins, not just on the program: enroll-rebate
 * leads to the rebate list, but signupo leads to the signup step for rebates, and that one to the
 * step for memberships.
 */
const pages_after_joining: [path: string, next: string][] = [
  ['enroll-reward', 'RewardListPage'],
  ['signupo', 'EnrollRebateSignupStepPage'],
  ['enroll-reward-tour-step', 'EnrollRebateTourStepPage'],
  ['enroll-rebate', 'RebateListPage'],
  ['enroll-rebate-signup-step', 'EnrollMembershipSignupStepPage'],
  ['enroll-rebate-tour-step', 'EnrollMembershipTourStepPage'],
  ['enroll-membership', 'ActiveMembershipPage'],
  ['enroll-membership-signup-step', 'SignupiPage'],
  ['enroll-membership-tour-step', 'SaveBithdayTourStepPage'],
];

for (const [path, next] of pages_after_joining) {
  test(`a member who has joined at ${path} gets to ${next}`, async ({ shop, page }) => {
    await shop.knows(omar);
    await shop.open();
    await shop.go(path);
    await page.getByRole('button', { name: 'Tap Here to Enroll' }).click();
    // The button is worded differently for a program with a price, such as "Click To Pay $89.00
    // And Enroll", so the pattern covers both wordings.
    const join = page.getByRole('button', { name: /And Enroll|Click Here To Enroll/ });
    await expect(join).toBeDisabled();
    await page.getByRole('switch', { name: /I agree/ }).click();
    await join.click();
    // Only a membership costs money and asks for a confirmation. Without exact, the name would
    // also match the button "Click To Pay $89.00 And Enroll".
    if (path.includes('membership')) await page.getByRole('button', { name: 'Pay $89.00', exact: true }).click();
    await page.locator('ion-modal').getByRole('button', { name: 'Close' }).click();
    await shop.shows(next);
  });
}

test('a long word of an offer stays whole beside the picture', async ({ shop, page }) => {
  await page.setViewportSize({ width: 320, height: 568 });
  await shop.knows(omar);
  await shop.open();
  await shop.go('enroll-rebate');
  const title = page.locator('program-offer .question');
  // A single word has no space to wrap at, so a box taller than one line means that the word was
  // broken.
  await title.evaluate((title) => (title.textContent = 'Membership'));
  const line_height = await title.evaluate((title) => parseFloat(getComputedStyle(title).lineHeight));
  // With 0 digits the height may differ from one line by less than half a pixel.
  expect((await title.boundingBox())!.height).toBeCloseTo(line_height, 0);
});

test('both steps of joining a program are accessible', async ({ shop, page }) => {
  await page.setViewportSize({ width: 390, height: 3000 });
  await shop.knows(omar);
  await shop.open();
  for (const row of pages_to_join) {
    await shop.go_to(row);
    await shop.shows(row.name);
    const join = page.getByRole('button', { name: 'Tap Here to Enroll' });
    await expect(join).toBeVisible();
    await expect_accessible(page, row.path);
    // The second step is the same on all pages, so those without a bar needn't show it.
    if (!row.bar) continue;
    await join.click();
    await expect(page.getByRole('switch', { name: /I agree/ })).toBeVisible();
    await expect_accessible(page, `${row.path}, agreeing`);
  }
});

test('the pages to join a program load with odd replies too', async ({ shop, page }) => {
  await shop.knows(omar);
  await shop.open();
  for (let turn = 0; turn < odd_turns; turn++) {
    await shop.turns_odd(turn);
    for (const program of ['reward', 'rebate', 'membership']) {
      // The turn makes each address unique, so no two visits of this loop share one.
      await shop.go(`enroll-${program}?step_type=enroll_action&turn=${turn}`);
      await shop.settled();
      // Ionic keeps earlier pages hidden in the document, so only visible placeholders count as
      // still loading.
      await expect(page.locator('ion-skeleton-text').filter({ visible: true })).toHaveCount(0);
    }
  }
});

test.describe('without a reply', () => {
  // The dropped reply makes the browser log a network error, which is part of this test.
  test.use({ expected_errors: [/Failed to load resource: net::ERR/] });

  test('the page offers to reload, and not to join', async ({ shop, page }) => {
    await shop.knows(omar);
    await shop.replies({ check_reward_enrolled: 'drop' });
    await shop.open();
    await shop.go('enroll-reward');
    await expect(page.getByText('This didn’t load')).toBeVisible();
  });
});

test('a member has to find their record before joining the rebate program', async ({ shop, page }) => {
  await shop.knows('nina@example.com');
  await shop.open();
  await shop.go('enroll-rebate');
  await page.getByRole('button', { name: 'Tap Here to Enroll' }).click();
  await page.getByRole('button', { name: 'Search by Nina Park' }).click();
  await shop.shows('ConnectCustomerStep1Page');
  // The address has to keep the program that the member came from.
  await expect(page).toHaveURL(/return_url_type=enroll_rebate/);
});

/** How a request ends. If the reply gets lost, the server has still handled the request. */
type Outcome = 'refused' | 'reply lost' | 'done';

/** Sets how the next requests of an action end. The returned function counts how often the server has handled it. */
async function set_outcomes(page: Page, action: string, outcomes: Outcome[]): Promise<() => number> {
  // Lives as long as the route, so the returned function reads the current count whenever it is
  // called.
  let done = 0;
  await page.route(`**/${action}`, async (route) => {
    // Takes the first outcome off the caller's list. Once the list is empty this is undefined, and
    // the request goes through as if it were "done".
    const outcome = outcomes.shift();
    // The server never gets this request, so it can't count as handled.
    if (outcome === 'refused') return route.fulfill({ json: { status: 'error', message: 'Not now' } });
    // Sends the request to the server before deciding about the reply. With "reply lost" the
    // server has therefore acted, though the app sees only a failed connection.
    const response = await route.fetch();
    // A request that the server itself turns down isn't counted.
    if (((await response.json()) as { status: string }).status === 'success') done++;
    return outcome === 'reply lost' ? route.abort() : route.fulfill({ response });
  });
  return () => done;
}

/**
 * Both clicks run in one piece of script, so no reply and no repaint can come between them.
 * Playwright's own click would wait for the button each time.
 */
const tap_twice = (button: HTMLElement): void => {
  button.click();
  button.click();
};

test.describe('when the connection breaks', () => {
  test.use({ expected_errors: [/Failed to load resource: net::ERR/] });

  test('a member pays once for a membership, and sees the server’s setting for its renewal', async ({ shop, page }) => {
    await shop.knows(omar);
    await shop.open();
    await shop.go('enroll-membership');
    await page.getByRole('button', { name: 'Tap Here to Enroll' }).click();
    await page.getByRole('switch', { name: 'Auto-renewal' }).click();
    await page.getByRole('switch', { name: /I agree/ }).click();

    // The first request is refused and the second is carried out without a reply. A third would
    // pass normally and could raise the count to 2, which is how a double payment would show.
    const paid = await set_outcomes(page, 'save_membership_enroll_step', ['refused', 'reply lost']);
    const pay = page.getByRole('button', { name: 'Click To Pay $89.00 And Enroll' });
    const confirm = page.getByRole('button', { name: 'Pay $89.00', exact: true });
    await pay.evaluate(tap_twice);
    // The confirmation gets two taps as well, since it is the step that sends the payment.
    await confirm.evaluate(tap_twice);
    await expect(page.getByText('Not now')).toBeVisible();
    await pay.evaluate(tap_twice);
    await confirm.evaluate(tap_twice);
    // The app never got the reply to this payment, so it has to find out in another way that the
    // member has joined.
    await page.getByRole('button', { name: 'View Your Membership Perks' }).click();
    await shop.shows('ActiveMembershipPage');
    expect(paid()).toBe(1);

    const renewal = page.getByRole('switch', { name: 'Auto-renewal' });
    await expect(renewal).toBeChecked();
    await set_outcomes(page, 'change_membership_auto_renew_status', ['refused', 'reply lost']);
    await renewal.click();
    // The refused payment may have left the same words on the page, so the last ones are meant.
    await expect(page.getByText('Not now').last()).toBeVisible();
    // After a refusal the switch has to return to the server's setting, which is still on.
    await expect(renewal).toBeChecked();
    await expect(page.getByText('Auto-renewal is ON')).toBeVisible();
    await renewal.click();
    await expect(page.getByText('Turn on auto-renew')).toBeVisible();
    // This time the server has changed the setting before the reply got lost, so the switch has to
    // be off despite the error.
    await expect(renewal).not.toBeChecked();
  });

  test('a member pays once for a renewal that has failed, with another card', async ({ shop, page }) => {
    await shop.knows('lena@example.com');
    await shop.open();
    await shop.go('active-membership');
    await page.getByRole('button', { name: 'Change' }).click();
    await page.locator('ion-modal card-row', { hasText: '4444' }).click();
    await expect(page.locator('card-line')).toContainText('4444');

    // As with joining: the first try is refused, the second is paid but its reply gets lost, so
    // the count has to end at 1.
    const paid = await set_outcomes(page, 'manually_renew_membership', ['refused', 'reply lost']);
    const pay = page.getByRole('button', { name: 'Try $79.00 Renewal Payment Again' });
    const confirm = page.getByRole('button', { name: 'Pay $79.00', exact: true });
    await pay.evaluate(tap_twice);
    await confirm.evaluate(tap_twice);
    await expect(page.getByText('Not now')).toBeVisible();
    await shop.settled();
    // The refusal mustn't bring back the former card, or the next try would charge the wrong one.
    // Waiting until the page has settled lets a reload show its effect first.
    await expect(page.locator('card-line')).toContainText('4444');
    await pay.evaluate(tap_twice);
    await confirm.evaluate(tap_twice);
    await expect(page.getByText('Your Membership Is Active')).toBeVisible();
    // With the button gone, the member can't pay for the same renewal again.
    await expect(page.getByRole('button', { name: /Renewal Payment/ })).toHaveCount(0);
    expect(paid()).toBe(1);
  });
});

test('the phone’s back button leads from the terms of a program to its offer first', async ({ shop, page }) => {
  // The same event that the simulated phone sends when the app listens for its back button, so
  // this test needs no Phone.
  const back = () => page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
  const begin = page.getByRole('button', { name: 'Tap Here to Enroll' });
  await shop.knows(omar);
  await shop.open();
  // Leaving the offer differs by page: enroll-reward goes back to the home page, while signupo
  // goes on to the next signup step.
  for (const [path, next] of [
    ['enroll-reward', 'MemberHomePage'],
    ['signupo', 'EnrollRebateSignupStepPage'],
  ]) {
    await shop.go(path!);
    await begin.click();
    // The terms have replaced the offer within the same page, so the first back must restore the
    // offer and only the second may leave.
    await expect(begin).toHaveCount(0);
    await back();
    await expect(begin).toBeVisible();
    await back();
    await shop.shows(next!);
  }
});

test('a link to the terms of a program opens them over its page', async ({ shop, page }) => {
  await shop.knows('dana@example.com');
  await shop.open('_RebateTermsCase');
  await expect(page.getByRole('heading', { name: 'Terms of Rebate Program' })).toBeVisible();
  await shop.shows('RebateDetailPage');
});

test('a row of the rebate history leads to its visit', async ({ shop, page }) => {
  await shop.knows('dana@example.com');
  await shop.open();
  await shop.go('rebate-list');
  await page.locator('movement-row').getByRole('button').first().click();
  await shop.shows('ViewSingleServiceDetailsPage');
});

test('a late redirect doesn’t replace the page that the member has opened', async ({ shop, page }) => {
  await shop.knows('dana@example.com');
  await shop.replies({ check_membership_enrolled: { delay: 1500 } });
  await shop.open();
  // Both waits start before the navigation, so neither the request nor its reply can be missed.
  const asked = page.waitForRequest('**/check_membership_enrolled');
  const reply = page.waitForResponse('**/check_membership_enrolled');
  await shop.go('enroll-membership');
  await shop.shows('EnrollMembershipPage');
  await asked;
  // The reply arrives before the code of the next page.
  await page.route('**/*.js', async (route) => {
    // Holds every script back until half a second after the reply. The redirect thus becomes
    // possible while the inbox that the member has chosen is still loading.
    await reply;
    await page.waitForTimeout(500);
    await route.continue();
  });
  await page.getByRole('button', { name: 'Messages' }).click();
  await reply;
  await shop.shows('InboxMessagesPage');
  await shop.settled();
  // Looks a second time, as a late redirect could still replace the inbox after it has appeared.
  await shop.shows('InboxMessagesPage');
});
