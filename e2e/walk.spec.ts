import { AxeBuilder } from '@axe-core/playwright';
import type { Page } from '@playwright/test';

import { dialog_table } from '../src/shell/dialog-table.ts';
import { expect, test } from './shop.ts';
import { in_parts, inputs, pages_of } from './tables.ts';

/** Every page and every dialog is opened from the app's own tables, so a new row needs no new test. */

async function expect_accessible(page: Page, where: string): Promise<void> {
  const { violations } = await new AxeBuilder({ page })
    .withTags(['wcag2a', 'wcag2aa', 'wcag21a', 'wcag21aa', 'wcag22aa'])
    .analyze();
  const found = violations.map(({ id, nodes }) => `${id}: ${nodes.map(({ html }) => html.slice(0, 160)).join(' ')}`);
  expect.soft(found, where).toEqual([]);
}

for (const colorScheme of ['light', 'dark'] as const) {
  test.describe(colorScheme, () => {
    test.use({ colorScheme });

    for (const [who, rows] of Object.entries(pages_of)) {
      for (const part of in_parts(rows, 20)) {
        test(`a ${who} can open ${part[0]!.path} to ${part.at(-1)!.path}`, async ({ shop, page }) => {
          test.setTimeout(90_000);
          if (who === 'member') await shop.knows('dana@example.com');
          await shop.open();
          for (const row of part) {
            await shop.go_to(row);
            await shop.shows(row.name);
            await shop.settled();
            await expect_accessible(page, row.path);
          }
        });
      }

      test(`a ${who} can open and close every dialog`, async ({ shop, page }) => {
        test.setTimeout(180_000);
        if (who === 'member') await shop.knows('dana@example.com');
        await shop.open();
        const opener = page.locator('ion-footer').getByRole('button', { name: 'More' });
        for (const { event, name, layout, for_members } of dialog_table) {
          if (for_members && who === 'guest') continue;
          await opener.focus();
          await shop.raise(event, inputs[event] as never);
          const dialog = page.locator('ion-modal, ion-popover').last();
          await expect(dialog, name).toBeVisible();
          await shop.settled();
          await expect_accessible(page, name);
          if (layout === 'popover') await page.keyboard.press('Escape');
          else await dialog.getByRole('button', { name: /^(Close|Let me skip this warning)$/ }).click();
          await expect(page.locator('ion-modal, ion-popover'), name).toHaveCount(0);
          await expect(opener, name).toBeFocused();
        }
      });
    }
  });
}
