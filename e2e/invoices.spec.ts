/*
 * Takes members and visitors through their invoices: a payment with the keyboard alone, the way
 * back from a receipt to the list, and an invoice that no longer exists. The payment test moves by
 * real key presses, so a control that the Tab key can't reach makes it fail.
 */
import type { Locator, Page } from '@playwright/test';

import { expect_accessible } from './accessible.ts';
import { expect, test } from './shop.ts';

/** Presses the tab key until the element has the focus. */
async function tab_to(page: Page, element: Locator): Promise<void> {
  // Pressing Tab before the element exists would only move the focus about.
  await element.waitFor();
  // Each try presses Tab once and looks for about a millisecond, with no pause before the next
  // try. After ten seconds the element counts as unreachable. At least one Tab is pressed, even if
  // the element already has the focus.
  await expect(async () => {
    await page.keyboard.press('Tab');
    await expect(element).toBeFocused({ timeout: 1 });
  }).toPass({ intervals: [0], timeout: 10_000 });
}

test('a member pays an invoice by keyboard alone', async ({ shop, page }) => {
  await shop.knows('dana@example.com');
  await shop.open('invoice-list');
  await tab_to(page, page.getByRole('button', { name: /48213/ }));
  await page.keyboard.press('Enter');
  await tab_to(page, page.getByRole('main').getByRole('button', { name: 'Pay Now' }));
  await page.keyboard.press('Enter');

  const methods = page.getByRole('radiogroup', { name: 'Payment Method' });
  await tab_to(page, methods.getByRole('radio', { name: 'new card' }));
  // A group of radio buttons is a single stop for the Tab key. The arrow keys move within it, and
  // check the button that they reach.
  await page.keyboard.press('ArrowUp');
  await expect(methods.getByRole('radio', { name: /4242/ })).toBeChecked();
  await tab_to(page, page.getByRole('checkbox', { name: /I agree to this charge/ }));
  await page.keyboard.press('Space');
  await tab_to(page, page.getByRole('button', { name: /^CLICK TO PAY/ }));
  await page.keyboard.press('Enter');
  const pay = page.getByRole('button', { name: 'Pay $292.60', exact: true });
  await tab_to(page, pay);
  // The framework has other colours for a focused button, which can hide its label.
  const [label, ground] = await pay.evaluate((button) => {
    const { color, backgroundColor } = getComputedStyle(button);
    return [color, backgroundColor];
  });
  expect(label).not.toBe(ground);
  await page.keyboard.press('Enter');
  await shop.shows('InvoiceHistoryDetailPage');
});

test('going back from a receipt opens its invoice, and then the same part of the list', async ({ shop, page }) => {
  await shop.knows('dana@example.com');
  await shop.open('invoice-list');
  await expect(page.locator('invoice-row')).toHaveCount(2);
  // The list opens on another part, so the check at the end can tell whether “Paid” was kept.
  await page.locator('ion-segment-button', { hasText: 'Paid' }).click();
  await page.locator('invoice-row', { hasText: '48020' }).click();
  await shop.shows('InvoiceDetailPage');
  await expect(page.getByRole('button', { name: 'Pay Now' })).toHaveCount(0);

  await page.getByRole('button', { name: 'Details' }).click();
  await shop.shows('InvoiceHistoryDetailPage');
  await expect(page.locator('log-entry')).toContainText('We charged one hour too much.');
  await expect_accessible(page, 'a receipt');
  // Listens on the whole context, as the receipt may open in a tab of its own, and starts before
  // the click so that the request isn't missed.
  const receipt = page.context().waitForEvent('request', (request) => request.url().endsWith('/invoice.pdf'));
  await page.getByRole('button', { name: 'Download Receipt' }).click();
  await receipt;

  await page.getByRole('button', { name: 'Invoice 48020' }).click();
  await shop.shows('InvoiceDetailPage');
  await page.getByRole('button', { name: 'Invoices', exact: true }).click();
  await shop.shows('InvoiceListPage');
  await expect(page.locator('invoice-row', { hasText: '48020' })).toBeVisible();
  // Invoice 48213 is still to be paid. Its absence shows that the list is back at “Paid”, not at
  // its first part.
  await expect(page.locator('invoice-row', { hasText: '48213' })).toHaveCount(0);
});

test('a visitor whose invoice is gone sees one message, and can pay by its number', async ({ shop, page }) => {
  await shop.open();
  await shop.go('guest-invoice-detail?invoice_id=inv-gone');
  // Counts the messages, as two failed requests could each show one.
  await expect(page.getByText('We can’t find this invoice.')).toHaveCount(1);
  await shop.shows('CreateInvoicePage');
});
