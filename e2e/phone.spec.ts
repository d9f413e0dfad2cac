/*
 * Walks through the app in a page where Phone simulates the plugins, and checks what a phone adds:
 * links, notifications, the back button, plugin calls, deletion and waking up. Each test calls
 * Phone.around before sign_in, because the simulation is an init script that reaches only
 * documents loaded after it. The simulated storage is the page's localStorage, so a second
 * shop.open acts like a restart that keeps the session.
 */
import type { Page } from '@playwright/test';

import { settings } from '../src/settings.ts';
import { Phone } from './phone.ts';
import { expect, type Shop, test } from './shop.ts';
import { in_parts, pages_of } from './tables.ts';

test.use({ looks_at_last_screen: false });

async function sign_in(shop: Shop, page: Page): Promise<void> {
  await shop.open();
  await shop.shows('GuestHomePage');
  await shop.go('login');
  await page.getByLabel('Email Address').fill('dana@example.com');
  await page.getByLabel('Password', { exact: true }).fill('garage');
  await page.getByRole('button', { name: 'SIGN IN WITH EMAIL' }).click();
  await shop.shows('MemberHomePage');
}

for (const platform of ['android', 'ios'] as const) {
  test(`a member’s day with the app on ${platform}`, async ({ shop, page }) => {
    const phone = await Phone.around(page, platform);
    await sign_in(shop, page);
    expect(await phone.called('SplashScreen.hide')).toBe(true);
    // On an iPhone it would hide the clock.
    expect(await phone.called('StatusBar.setBackgroundColor')).toBe(platform === 'android');

    // A restart: the stored session has to lead to the member's home page without another sign-in.
    await shop.open();
    await shop.shows('MemberHomePage');

    await phone.opens_link(`https://${settings.domain_name}/specials`);
    await shop.shows('OnlineSpecialsPage');
    await phone.opens_link(`${settings.custom_scheme}://reviews`);
    await shop.shows('ReviewsPage');
    await phone.taps_notification({ push_msg_id: '1' });
    await shop.shows('MessageDetailsPage');

    if (platform === 'android') {
      await shop.settled();
      // Back leads to the inbox, although the member was on ReviewsPage before tapping the
      // notification.
      await phone.presses_back();
      await shop.shows('InboxMessagesPage');
    }

    await page.getByRole('button', { name: /menu/i }).last().click();
    await page.getByRole('button', { name: 'Signout' }).click();
    await page.getByRole('button', { name: 'Yes', exact: true }).click();
    await shop.shows('GuestHomePage');
    // Polled, as the call may come after the guest page shows. The list of calls starts empty in
    // each new document, so both checks come before the app opens again.
    await expect.poll(() => phone.called('Badge.checkPermissions')).toBe(true);
    // On an iPhone without the permission it would ask for it.
    await expect.poll(() => phone.called('Badge.set')).toBe(platform === 'android');
    await shop.open();
    await shop.shows('GuestHomePage');
  });
}

for (const [at, part] of in_parts(pages_of.member, 60).entries()) {
  // Part 0 runs on ios, part 1 on android, part 2 on ios again, so each page is opened on one
  // platform only.
  const platform = at % 2 ? 'android' : 'ios';
  test(`${part[0]!.path} to ${part.at(-1)!.path} open on ${platform}`, async ({ shop, page }) => {
    test.setTimeout(120_000);
    await Phone.around(page, platform);
    await sign_in(shop, page);
    await shop.has_no_gift_codes();
    for (const row of part) {
      await shop.go_to(row);
      await shop.shows(row.name);
      await shop.settled();
    }
  });
}

test('an app that was deleted and installed again has forgotten the member', async ({ shop, page }) => {
  const phone = await Phone.around(page, 'ios');
  await sign_in(shop, page);
  // Entries under keychain/ survive this, so the tour has to appear in spite of them.
  await phone.deletes_app();
  await shop.open();
  await shop.shows('TourStepsPage');
});

test('a phone that wakes up after a night shows what is true now', async ({ shop, page }) => {
  // Months count from 0, so this is December 30th at 20:30. is_away needs this clock to move the
  // time forward.
  await page.clock.install({ time: new Date(2026, 11, 30, 20, 30) });
  const phone = await Phone.around(page, 'android');
  await sign_in(shop, page);
  await expect(page.getByText('Good Evening')).toBeVisible();
  await shop.settled();
  let renewals = 0;
  // Counts from here on, so the requests of the sign-in don't matter. Number turns a match into 1
  // and the rest into 0.
  page.on('request', (request) => (renewals += Number(request.url().endsWith('/auto_login'))));
  // Android also reports a return after each dialog of a wallet.
  await phone.is_away('00:30');
  await shop.settled();
  expect(renewals).toBe(0);
  // Half a minute and eleven hours after 20:30 it is about 07:30 on December 31st, hence the new
  // date and greeting.
  await phone.is_away('11:00:00');
  await expect(page.getByText('Thursday, December 31st')).toBeVisible();
  await expect(page.getByText('Good Morning')).toBeVisible();
  expect(renewals).toBe(1);
});
