/*
 * Fills in the form for a service entry, which must already be open, and leaves saving to the
 * caller.
 */
import type { Page } from '@playwright/test';

/** Fills in an entry of the member's own: a battery for $45.50. */
export async function write_entry(page: Page): Promise<void> {
  // The choice counts only after OK closes the sheet.
  const choose = async (field: string, choice: string) => {
    await page.locator(`ion-select[label="${field}"]`).click();
    await page.getByRole('radio', { name: choice }).click();
    await page.getByRole('button', { name: 'OK', exact: true }).click();
  };
  await page.getByText('Date of Service').click();
  await page.locator('ion-datetime .calendar-day-today').click();
  await page.getByRole('button', { name: 'OK', exact: true }).click();
  await page.getByLabel('Odometer').fill('61500');
  await choose('Serviced By', 'DIY');
  await choose('Service', 'Battery');
  // The digits are cents: 4550 becomes $45.50.
  await page.getByLabel('Price').fill('4550');
}
