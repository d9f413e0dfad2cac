import { expect_accessible } from './accessible.ts';
import { expect, test } from './shop.ts';

test('going back from a receipt opens its invoice, and then the same part of the list', async ({ shop, page }) => {
  await shop.knows('dana@example.com');
  await shop.open('invoice-list');
  await expect(page.locator('invoice-row')).toHaveCount(2);
  await page.locator('ion-segment-button', { hasText: 'Paid' }).click();
  await page.locator('invoice-row', { hasText: '48020' }).click();
  await shop.shows('InvoiceDetailPage');
  await expect(page.getByRole('button', { name: 'Pay Now' })).toHaveCount(0);

  await page.getByRole('button', { name: 'Details' }).click();
  await shop.shows('InvoiceHistoryDetailPage');
  await expect(page.locator('log-entry')).toContainText('We charged one hour too much.');
  await expect_accessible(page, 'a receipt');
  const receipt = page.context().waitForEvent('request', (request) => request.url().endsWith('/invoice.pdf'));
  await page.getByRole('button', { name: 'Download Receipt' }).click();
  await receipt;

  await page.getByRole('button', { name: 'Invoice 48020' }).click();
  await shop.shows('InvoiceDetailPage');
  await page.getByRole('button', { name: 'Invoices', exact: true }).click();
  await shop.shows('InvoiceListPage');
  await expect(page.locator('invoice-row', { hasText: '48020' })).toBeVisible();
  await expect(page.locator('invoice-row', { hasText: '48213' })).toHaveCount(0);
});

test('a visitor whose invoice is gone sees one message, and can pay by its number', async ({ shop, page }) => {
  await shop.open();
  await shop.go('guest-invoice-detail?invoice_id=inv-gone');
  await expect(page.getByText('We can’t find this invoice.')).toHaveCount(1);
  await shop.shows('CreateInvoicePage');
});
