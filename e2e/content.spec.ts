/*
 * Covers writing a review and sending a special to a phone. `write_review` goes through the form
 * as far as its last step and leaves the sending to the test, so that a test can fail, repeat or
 * watch that part. The review tests then check what the form keeps: a draft outlives failures and
 * a navigation, but is cleared once it is saved, and the visit number of an abandoned review
 * doesn't reach the next one.
 */
import { type Page } from '@playwright/test';

import { expect, test } from './shop.ts';

test.use({ expected_errors: [/ERR_EMPTY_RESPONSE/] });

/** Taps a button beside the step's title. */
const tap_step_button = (page: Page, name: string) =>
  page.locator('ion-toolbar.secondary').getByRole('button', { name }).click();

/** Fills in the form, from the reviews to the last step. */
async function write_review(page: Page) {
  await tap_step_button(page, 'Claim Offer');
  await page.getByRole('button', { name: 'Yes, I Agree' }).click();
  await tap_step_button(page, 'Next');
  await page.getByRole('radio', { name: 'Townwide' }).click();
  await tap_step_button(page, 'Next');
  await page.getByLabel('Review Title').fill('Quiet again');
  await page.getByLabel('Your City').fill('Maplewood');
  await page.getByLabel('State').fill('NJ');
  await page.locator('ion-select', { hasText: 'service received' }).click();
  await page.getByRole('radio', { name: 'Brakes' }).click();
  await page.getByRole('button', { name: 'OK' }).click();
  await page.getByLabel('Review', { exact: true }).fill('The noise is gone.');
  // “Submit” only leads to the last step. The request goes out after “Send” there and another
  // agreement.
  await tap_step_button(page, 'Submit');
}

test('a review survives a refusal, a lost request and a navigation, and is saved once', async ({ shop, page }) => {
  const sent: { ronumber: string; review_title: string }[] = [];
  // Collects the reviews from all save requests, including the failed ones, so that the attempts
  // can be compared at the end.
  page.on('request', (request) => {
    if (!request.url().endsWith('/save_review_form')) return;
    sent.push((request.postDataJSON() as { post_data: { review_data: (typeof sent)[0] } }).post_data.review_data);
  });
  const send = async () => {
    await tap_step_button(page, 'Send');
    // The agreement is asked for again at each attempt, so it belongs to the helper.
    await page.getByRole('button', { name: 'Yes, I Agree' }).click();
  };
  await shop.knows('dana@example.com');
  await shop.open();
  await shop.go('reviews');
  await page.getByRole('button', { name: 'Write A Review' }).click();
  await write_review(page);

  await shop.replies({ save_review_form: 'refuse' });
  await send();
  await expect(page.getByText('Not now')).toBeVisible();
  await shop.replies({ save_review_form: 'drop' });
  await send();
  await expect(page.getByText('this may have arrived')).toBeVisible();

  await shop.replies({ save_review_form: {} });

  // Leaves the form after the failures and returns straight to step 4. The title must still be
  // filled in, which shows that the draft doesn't depend on the page staying open.
  await shop.go('faq');
  await shop.shows('FaqPage');
  await shop.go('review-form-step4');
  await expect(page.getByLabel('Review Title')).toHaveValue('Quiet again');
  await tap_step_button(page, 'Submit');
  await send();
  await expect(page.getByText('Thank you for your review!')).toBeVisible();
  await shop.shows('ReviewFormStep1Page');
  // Whatever the number of attempts, each must carry the same title. That they produced a single
  // review is checked below, by the one heading in the list.
  expect(sent.map(({ review_title }) => review_title)).toEqual(sent.map(() => 'Quiet again'));

  await shop.go('review-form-step4');
  // After a successful save the same step is empty, so the review can't be sent again by accident.
  await expect(page.getByLabel('Review Title')).toHaveValue('');
  await shop.go('reviews');
  await expect(page.getByRole('heading', { name: 'Quiet again' })).toHaveCount(1);
});

test('a new review isn’t linked to the visit of an abandoned one', async ({ shop, page }) => {
  await shop.knows('dana@example.com');
  await shop.open();
  // The visit number enters the form through the URL, and going back a step keeps it there. The
  // review is then abandoned without being sent.
  await shop.go('review-form-step1?ronumber=48213');
  await tap_step_button(page, 'Claim Offer');
  await page.getByRole('button', { name: 'Yes, I Agree' }).click();
  await tap_step_button(page, 'Back');
  await expect(page).toHaveURL(/ronumber=48213/);

  await shop.go('reviews');
  await page.getByRole('button', { name: 'Write A Review' }).click();
  await write_review(page);
  const request = page.waitForRequest(/save_review_form/);
  await tap_step_button(page, 'Send');
  await page.getByRole('button', { name: 'Yes, I Agree' }).click();
  // The second review was started from the list, without a visit. Its number must be sent as an
  // empty string instead of the 48213 from before.
  expect((await request).postData()).toContain('"ronumber":""');
  await shop.settled();
});

test('a guest sends a special to their own phone and email address', async ({ shop, page }) => {
  await shop.open();
  await shop.go('our-services');
  await shop.shows('OurServicesPage');
  await page.getByText('Oil change', { exact: true }).click();
  await page.getByText('Brakes', { exact: true }).click();
  await page.getByRole('button', { name: 'SEND TO PHONE' }).click();

  const send = page.getByRole('button', { name: 'Send', exact: true });
  await page.getByLabel('Email Address').fill('tina@example');
  await page.getByLabel('Cell phone').fill('9735550142');
  // The phone number is complete, but `tina@example` lacks a domain ending, so one bad field is
  // enough to block sending.
  await expect(send).toBeDisabled();
  await page.getByLabel('Email Address').fill('tina@example.com');
  await send.click();
  await expect(page.getByText('Carrier fees may apply')).toBeVisible();
  // The note about fees has to be confirmed before the special is reported as sent.
  await page.getByRole('button', { name: 'Ok' }).click();
  await expect(page.getByText('The special is on its way.')).toBeVisible();
  await expect(page.getByLabel('Email Address')).toHaveCount(0);
});
