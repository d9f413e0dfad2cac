/*
 * Puts the app's pages and dialogs through two kinds of trouble, strange replies and lost ones,
 * for each kind of visitor. Tests are generated from the tables, and each row is opened, left to
 * settle and judged by `expect_well`. Its first checks are soft, so one bad row doesn't hide the
 * rows after it.
 */
import type { Page } from '@playwright/test';

import { odd_turns } from '../platform/odd.ts';
import { settings } from '../src/settings.ts';
import { expect, test } from './shop.ts';
import { dialogs_of, in_parts, pages_of, visitors } from './tables.ts';

/** Opens every page and dialog of the app's tables with unexpected replies, so a new row needs no new test. */

test.use({ looks_at_last_screen: false });

/** Nothing loads for ever, no text has a hole in it, and a member stays signed in. */
async function expect_well(page: Page, who: string, where: string): Promise<void> {
  const waiting = page.locator('ion-loading, ion-skeleton-text').filter({ visible: true });
  await expect.soft(waiting, where).toHaveCount(0, { timeout: 3000 });
  // Catches values that were put into a text without being there, such as "undefined" or "[object
  // Object]".
  expect.soft(await page.locator('ion-app').innerText(), where).not.toMatch(/undefined|NaN|\[object/);
  const token = await page.evaluate((name) => localStorage.getItem(name), `${settings.database_name}/TOKEN_DATA_KEY`);
  // Not soft, unlike the checks above: once a member is signed out, the rows that follow would no
  // longer test a member's pages.
  expect(!!token, `${where}: signed in`).toBe(who === 'member');
}

for (const who of visitors) {
  const rows = pages_of[who];
  for (let turn = 0; turn < odd_turns; turn++) {
    test.describe(`a ${who} who gets odd replies, turn ${turn},`, () => {
      test.beforeEach(async ({ shop }) => {
        test.setTimeout(180_000);
        // Odd turns run with another setup of the shop and a remembered location, even turns with
        // the default.
        if (turn % 2) {
          await shop.is('several');
          await shop.remember({ LOCATION_ID_KEY: '11' });
        }
        if (who === 'member') await shop.knows('dana@example.com');
        await shop.open();
        // Comes after `open`, so the app has started on regular replies.
        await shop.turns_odd(turn);
      });

      for (const part of in_parts(rows, 50)) {
        test(`sees ${part[0]!.path} to ${part.at(-1)!.path}`, async ({ shop, page }) => {
          for (const row of part) {
            await shop.go_to(row);
            await shop.settled();
            await expect_well(page, who, row.path);
          }
        });
      }

      test('sees every dialog', async ({ shop, page }) => {
        for (const row of dialogs_of[who]) {
          await shop.open_dialog(row);
          await expect_well(page, who, row.name);
        }
      });
    });
  }
}

test.describe('without a reply', () => {
  test.use({ expected_errors: [/Failed to load resource: net::ERR/] });

  for (const who of visitors) {
    const rows = pages_of[who];
    test(`no page of a ${who} loads for ever, and a new connection completes it`, async ({ shop, page }) => {
      test.setTimeout(300_000);
      if (who === 'member') await shop.knows('dana@example.com');
      await shop.open();
      for (const row of rows) {
        // Each row is first opened without replies and then completed on the same page, so the
        // connection has to be restored before the next row.
        await shop.loses_replies();
        await shop.go_to(row);
        await shop.settled();
        await expect_well(page, who, `${row.path}, lost`);
        await shop.is_back();
        await shop.settled();
        await expect_well(page, who, row.path);
        await expect.soft(page.getByText('This didn’t load').filter({ visible: true }), row.path).toHaveCount(0);
      }
    });
  }
});
