/*
 * Walks through the steps of the contact form, once as a guest who wants a quote and once as a
 * member with a question. The first test fills in all steps, cancels an edit of the vehicle, lets
 * sending fail in two ways, and then compares the request that goes through with what was typed at
 * the start. The second checks the limit on the question's length and that going back keeps the
 * text.
 */
import type { Page } from '@playwright/test';

import { expect, test } from './shop.ts';

const tap = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

test.use({ expected_errors: [/ERR_EMPTY_RESPONSE/] });

test('a request for a quote survives a refusal, a lost request and a cancelled edit', async ({ shop, page }) => {
  await shop.open();
  await shop.raise('OPEN_CONTACT_US_STEPS', { type: 'quote' });
  await page.getByLabel('First Name').fill('Tina');
  await page.getByLabel('Last Name').fill('Moss');
  // The enter key works like the button.
  await page.getByLabel('Last Name').press('Enter');
  await tap(page, 'Enter Custom Vehicle');
  await page.getByLabel('Year').fill('2011');
  await page.getByLabel('Make').fill('Honda');
  await page.getByLabel('Model').fill('Fit');
  await tap(page, 'Next');
  await tap(page, 'Oil change');
  await tap(page, 'Next');
  await page.getByLabel('Email', { exact: true }).fill('tina@example.com');
  await page.getByLabel('Phone', { exact: true }).fill('9735550100');
  await tap(page, 'Text');
  await tap(page, 'Next');

  await page.getByText('2011/ Honda/ Fit').click();
  await page.getByLabel('Make').fill('Yugo');
  // Clicking the next field takes the focus away from “Make”, as a customer would when moving on,
  // and the refusal is expected after that.
  await page.getByLabel('Model').click();
  await expect(page.getByText('We don’t service vehicles made by Yugo')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Done' })).toBeDisabled();
  await tap(page, 'Cancel');

  // The first “Send” is refused once, the second is dropped, and the third gets the normal reply.
  // After each failure the form must still be there, or the next tap would find no button.
  await shop.replies({ save_contact_us_form: { reply: { status: 'member_not_found', message: 'Not now' }, times: 1 } });
  await tap(page, 'Send');
  await expect(page.getByText('Not now')).toBeVisible();
  await shop.replies({ save_contact_us_form: 'drop' });
  await tap(page, 'Send');
  await expect(page.getByText('this may have arrived')).toBeVisible();
  await expect(page.getByText('2011/ Honda/ Fit')).toBeVisible();
  await shop.replies({ save_contact_us_form: {} });

  // The wait starts before the tap and is awaited after it. Started later, it could miss a request
  // that has already gone out.
  const sent = page.waitForRequest(/save_contact_us_form/);
  await tap(page, 'Send');
  // The model is “Fit”, so the cancelled change to a Yugo left no trace. The two names are joined,
  // and 9735550100 is sent as 973-555-0100. Fields that aren't listed here are ignored.
  expect((await sent).postDataJSON()).toMatchObject({
    post_data: {
      contact_us_data: {
        contact_name: 'Tina Moss',
        contact_phone: '973-555-0100',
        model: 'Fit',
        service_text: [{ tag_name: 'Oil change' }],
        vehicle_option: 'custom_vehicle',
      },
    },
  });
  // The next request starts empty.
  await shop.shows('ContactUsStep1Page');
  await expect(page.getByLabel('First Name')).toHaveValue('');
});

test('a member’s question is cut at the character limit, and stays when they go back', async ({ shop, page }) => {
  await shop.knows('dana@example.com');
  await shop.open();
  await shop.go('faq');
  await shop.shows('FaqPage');
  await shop.raise('OPEN_CONTACT_US_STEPS', { type: 'question' });
  const question = page.getByLabel('Enter Your Question');
  const next = page.getByRole('button', { name: 'Next' });
  await question.fill('x'.repeat(600));
  await expect(page.getByText('you have reached the character limit')).toBeVisible();
  // Of 600 characters 500 are kept, and at exactly 500 “Next” is still disabled. One Backspace
  // leaves 499, which enables it, and the same 499 must be there after going back.
  await expect(question).toHaveValue('x'.repeat(500));
  await expect(next).toBeDisabled();
  await question.press('Backspace');
  await next.click();
  await tap(page, 'Email');
  await tap(page, 'Next');
  // The first "Back" is the arrow in the header, which leaves the request.
  await page.getByRole('button', { name: 'Back' }).last().click();
  await page.getByRole('heading', { name: 'How can we reach you to respond?' }).waitFor();
  await page.getByRole('button', { name: 'Back' }).last().click();
  await expect(question).toHaveValue('x'.repeat(499));
  await tap(page, 'Cancel');
  // The form was opened from the FAQ page, so cancelling has to lead back there.
  await shop.shows('FaqPage');
});
