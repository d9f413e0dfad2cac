/*
 * Lets the platform reply with hostile content and checks that window.hacked stays undefined on
 * pages, in dialogs and in an alert. The tests come from the tables of visitors, pages and
 * dialogs, so a new row there is covered without a change here. The last test follows a session's
 * token through storage, markup, addresses and the console.
 */
import type { Page } from '@playwright/test';

import { expect, test } from './shop.ts';
import { dialogs_of, in_parts, pages_of, visitors } from './tables.ts';

/**
 * Declared as optional, because undefined is the expected value: it means that no script has set
 * it.
 */
declare global {
  interface Window {
    hacked?: number;
  }
}

/** Taps all links at once, as the first one may navigate or close the dialog. */
const tap_links = (page: Page, within: string) =>
  page.locator(`${within} server-html a`).evaluateAll((links: HTMLElement[]) => links.forEach((link) => link.click()));

test.describe('a hostile server', () => {
  // The browser logs that the server's pictures don't load.
  test.use({
    expected_errors: [/Failed to load resource|ERR_UNKNOWN_URL_SCHEME|Refused|JavaScript URL|user gesture/i],
    looks_at_last_screen: false,
  });

  for (const who of visitors) {
    const rows = pages_of[who];
    for (const part of in_parts(rows, 40)) {
      test(`runs no script on ${part[0]!.path} to ${part.at(-1)!.path} of a ${who}`, async ({ shop, page }) => {
        test.setTimeout(90_000);
        if (who === 'member') await shop.knows('dana@example.com');
        // Comes after the sign-in and before the app opens, so the first replies that the app gets
        // are hostile too.
        await shop.turns_hostile();
        await shop.open();
        for (const row of part) {
          await shop.go_to(row);
          await shop.settled();
          // Waits for the page to settle first, as links that haven't arrived yet wouldn't be
          // tapped.
          await tap_links(page, '#mainContent');
          // Checked for each page, with its path as the message, so a failure names the page.
          expect(await page.evaluate(() => window.hacked), row.path).toBeUndefined();
        }
      });
    }

    test(`runs no script in the dialogs of a ${who}`, async ({ shop, page }) => {
      test.setTimeout(90_000);
      if (who === 'member') await shop.knows('dana@example.com');
      await shop.turns_hostile();
      await shop.open();
      for (const row of dialogs_of[who]) {
        await shop.open_dialog(row);
        await tap_links(page, 'ion-modal');
        // Settles after the taps, so that whatever a link starts has time to run before the check.
        await shop.settled();
        expect(await page.evaluate(() => window.hacked), row.name).toBeUndefined();
      }
    });
  }

  test('runs no script in its questions', async ({ shop, page }) => {
    await shop.open('login');
    // The login page has opened with normal replies; only what follows, such as the answer to an
    // unknown email, is hostile.
    await shop.turns_hostile();
    await page.getByLabel('Email Address').fill('pete@example.com');
    await page.getByLabel('Password').fill('garage');
    await page.keyboard.press('Enter');
    await expect(page.locator('ion-alert')).toContainText('Try different Email');
    await shop.settled();
    expect(await page.evaluate(() => window.hacked)).toBeUndefined();
  });
});

test('the app sends a session’s token only to the platform, and deletes it at the sign-out', async ({ shop, page }) => {
  const session = await shop.knows('dana@example.com');
  const { token } = session;
  const seen: string[] = [];
  // Both listeners are set before the app opens, so they also catch its start. They record console
  // texts and addresses, not the headers or bodies of requests.
  page.on('console', (message) => seen.push(message.text()));
  page.on('request', (request) => seen.push(request.url()));
  // Returns the names of the places whose text contains the token: keys of both storages, "page"
  // for the markup and "address" for the location.
  const places = (): Promise<string[]> =>
    page.evaluate(
      (token) =>
        Object.entries({
          ...Object.fromEntries(Object.entries(localStorage)),
          ...Object.fromEntries(Object.entries(sessionStorage)),
          page: document.documentElement.outerHTML,
          address: location.href,
        })
          .filter(([, text]) => text.includes(token))
          .map(([name]) => name),
      token,
    );
  // Each renewal of the session would return a new token, but the test looks for this one.
  await shop.replies({ auto_login: { reply: { status: 'success', message: '', ...session } } });

  await shop.open();
  for (const address of ['unused-coupons', 'profile', 'member-home']) {
    await shop.go(address);
    await shop.settled();
  }
  // One storage entry may hold the token while the member is signed in; the markup and the address
  // may not.
  expect(await places()).toEqual(['marlow_street/TOKEN_DATA_KEY']);

  await page.locator('.button-badge').click();
  await page.getByRole('button', { name: 'Signout' }).click();
  await page.getByRole('button', { name: 'Yes' }).click();
  await shop.shows('GuestHomePage');
  // Signing out has to empty that entry as well, so no place is left.
  expect(await places()).toEqual([]);
  expect(seen.filter((text) => text.includes(token))).toEqual([]);
});
