/*
 * Opens each page and dialog listed for each kind of visitor and puts it through the same checks
 * of titles, headings, focus and accessibility. The tables are cut into parts, and each part is
 * one test that stays in the same running app. The checks read the page as it is, so they come
 * after shop.settled. Most are soft: a failure is noted with the page's path, and the walk goes
 * on. A last test compares screenshots for the refresh icon.
 */
import type { Page } from '@playwright/test';

import { expect_accessible } from './accessible.ts';
import { expect_own_look, forget_earlier_pages } from './first-look.ts';
import { settings } from '../src/settings.ts';
import { expect, test } from './shop.ts';
import { dialogs_of, in_parts, inputs, pages_of, visitors } from './tables.ts';

/** Every page and every dialog is opened from the app's own tables, so a new row needs no new test. */

// High enough to show each page without scrolling.
test.use({ viewport: { width: 390, height: 3000 }, looks_at_last_screen: false });

/** The main button of a step has its label on one line. */
async function expect_whole_labels(page: Page, where: string): Promise<void> {
  // Reads the heights at once without waiting. A page that has no such button gives an empty list
  // and passes.
  const heights = await page
    .locator('step-page ion-toolbar ion-button[fill="solid"]')
    .evaluateAll((buttons) => buttons.map(({ shadowRoot }) => shadowRoot!.querySelector('button')!.offsetHeight));
  for (const height of heights) expect.soft(height, where).toBeLessThan(40);
}

/** The page's only first heading is the title of the document, and the focus is on a heading or on a field. */
async function expect_announced(page: Page, where: string): Promise<void> {
  const heading = await page.locator('#mainContent').getByRole('heading', { level: 1 }).allTextContents();
  expect.soft(heading, where).toHaveLength(1);
  // The home page bears just the shop's name. On other pages a heading "Recalls" asks for "Recalls
  // – " and that name, and a missing heading counts as empty text.
  const title = where.endsWith('-home') ? settings.shop_name : `${(heading[0] ?? '').trim()} – ${settings.shop_name}`;
  await expect.soft(page, where).toHaveTitle(title);
  await expect.soft(page.locator('#mainContent :is(h1, h2, [role="heading"], input):focus'), where).toHaveCount(1);
}

/** Browsers save a new password under the address in its form, or else under whatever field comes before it. */
async function expect_named_passwords(page: Page, where: string): Promise<void> {
  const forms = page.locator('form', { has: page.locator('input[type="password"]') });
  const usernames = await forms.evaluateAll((forms) =>
    forms.map((form) => form.querySelectorAll('input[autocomplete="username"]').length),
  );
  // None and two are both wrong. Pages without a password field have no form to count.
  for (const count of usernames) expect.soft(count, where).toBe(1);
}

for (const who of visitors) {
  for (const part of in_parts(pages_of[who], 15)) {
    test(`a ${who} can open ${part[0]!.path} to ${part.at(-1)!.path}`, async ({ shop, page }) => {
      test.setTimeout(90_000);
      if (who === 'member') await shop.knows('dana@example.com');
      await shop.has_no_gift_codes();
      await shop.open();
      for (const row of part) {
        await forget_earlier_pages(page);
        await shop.go_to(row);
        await shop.shows(row.name);
        await shop.settled();
        await expect_own_look(page, row.path);
        await expect_whole_labels(page, row.path);
        await expect_announced(page, row.path);
        await expect_named_passwords(page, row.path);
        await expect_accessible(page, row.path);
      }
    });
  }

  for (const part of in_parts(dialogs_of[who], 15)) {
    test(`a ${who} can open and close ${part[0]!.name} to ${part.at(-1)!.name}`, async ({ shop, page }) => {
      test.setTimeout(90_000);
      if (who === 'member') await shop.knows('dana@example.com');
      await shop.open();
      const opener = page.locator('ion-footer').getByRole('button', { name: 'More' });
      for (const { event, name, layout } of part) {
        // The focus has to be on a known button before the dialog opens, so that its return can be
        // checked after closing.
        await opener.focus();
        await shop.raise(event, inputs[event] as never);
        const dialog = page.locator('ion-modal, ion-popover').last();
        await expect(page.getByRole('dialog', { name: /./ }), name).toBeVisible();
        await shop.settled();
        await expect_accessible(page, name);
        const content = page.locator('#mainContent');
        // While a dialog is open, screen readers must not reach the page behind it. Below, the
        // attribute has to be gone again.
        await expect(content, name).toHaveAttribute('aria-hidden', 'true');
        // Sheets, popovers and dialogs without a layout close with Escape, and the others by a
        // button of their own.
        if (['sheet', 'popover', undefined].includes(layout)) await page.keyboard.press('Escape');
        else await dialog.getByRole('button', { name: /^(Close|Let me skip this warning)$/ }).click();
        await expect(page.locator('ion-modal, ion-popover'), name).toHaveCount(0);
        await expect(content, name).not.toHaveAttribute('aria-hidden');
        await expect(opener, name).toBeFocused();
      }
    });
  }
}

test('on an iPhone the pull-to-refresh icon covers nothing of the page', async ({ shop, page }) => {
  await page.addInitScript(() => {
    const supports = CSS.supports.bind(CSS) as (condition: string) => boolean;
    // Ionic asks about this image to recognise Safari on Apple devices. The answer is yes here,
    // and other conditions still go to the browser. An init script runs before the page's own
    // scripts, so the app gets this answer from the start.
    CSS.supports = (condition: string) => condition.includes('apple-pay-logo') || supports(condition);
  });
  await shop.knows('dana@example.com');
  await shop.open('profile');
  await shop.settled();
  const refresher = page.locator('#mainContent ion-refresher');
  // The area is measured first, as the element is gone by the second screenshot.
  const clip = (await refresher.boundingBox())!;
  const with_refresher = await page.screenshot({ clip });
  await refresher.evaluate((element) => element.remove());
  // Both images have to match byte for byte: if the icon had covered anything, removing it would
  // change the picture.
  expect((await page.screenshot({ clip })).equals(with_refresher)).toBe(true);
});
