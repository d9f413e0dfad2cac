import { type Page } from '@playwright/test';

import { expect, test } from './shop.ts';

// The lost answer.
test.use({ expected_errors: [/ERR_EMPTY_RESPONSE/] });

/** A button beside the step's title. */
const way_on = (page: Page, name: string) =>
  page.locator('ion-toolbar.secondary').getByRole('button', { name }).click();

/** From the reviews to the form's last step. */
async function write_review(page: Page) {
  await way_on(page, 'Claim Offer');
  await page.getByRole('button', { name: 'Yes, I Agree' }).click();
  await way_on(page, 'Next');
  await page.getByRole('radio', { name: 'Townwide' }).click();
  await way_on(page, 'Next');
  await page.getByLabel('Review Title').fill('Quiet again');
  await page.getByLabel('Your City').fill('Maplewood');
  await page.getByLabel('State').fill('NJ');
  await page.locator('ion-select', { hasText: 'service received' }).click();
  await page.getByRole('radio', { name: 'Brakes' }).click();
  await page.getByRole('button', { name: 'OK' }).click();
  await page.getByLabel('Review', { exact: true }).fill('The noise is gone.');
  await way_on(page, 'Submit');
}

test('a review outlives a refusal, a lost answer and a look at another page, and is sent once', async ({
  shop,
  page,
}) => {
  const sent: { ronumber: string; review_title: string }[] = [];
  page.on('request', (request) => {
    if (!request.url().endsWith('/save_review_form')) return;
    sent.push((request.postDataJSON() as { post_data: { review_data: (typeof sent)[0] } }).post_data.review_data);
  });
  const send = async () => {
    await way_on(page, 'Send');
    await page.getByRole('button', { name: 'Yes, I Agree' }).click();
  };
  await shop.knows('dana@example.com');
  await shop.open();
  await shop.go('reviews');
  await page.getByRole('button', { name: 'Write A Review' }).click();
  await write_review(page);

  await shop.answers({ save_review_form: 'refuse' });
  await send();
  await expect(page.getByText('Not now')).toBeVisible();
  await shop.answers({ save_review_form: 'drop' });
  await send();
  await expect(page.getByText('this may have arrived')).toBeVisible();

  await shop.answers({ save_review_form: {} });

  await shop.go('faq');
  await shop.shows('FaqPage');
  await shop.go('review-form-step4');
  await expect(page.getByLabel('Review Title')).toHaveValue('Quiet again');
  await way_on(page, 'Submit');
  await send();
  await expect(page.getByText('Thank you for your review!')).toBeVisible();
  await shop.shows('ReviewFormStep1Page');
  expect(sent.map(({ review_title }) => review_title)).toEqual(sent.map(() => 'Quiet again'));

  await shop.go('review-form-step4');
  await expect(page.getByLabel('Review Title')).toHaveValue('');
  await shop.go('reviews');
  await expect(page.getByRole('heading', { name: 'Quiet again' })).toHaveCount(1);
});

test('a review of one visit that was given up leaves no trace on the next review', async ({ shop, page }) => {
  await shop.knows('dana@example.com');
  await shop.open();
  await shop.go('review-form-step1?ronumber=48213');
  await way_on(page, 'Claim Offer');
  await page.getByRole('button', { name: 'Yes, I Agree' }).click();
  await way_on(page, 'Back');
  await expect(page).toHaveURL(/ronumber=48213/);

  await shop.go('reviews');
  await page.getByRole('button', { name: 'Write A Review' }).click();
  await write_review(page);
  const request = page.waitForRequest(/save_review_form/);
  await way_on(page, 'Send');
  await page.getByRole('button', { name: 'Yes, I Agree' }).click();
  expect((await request).postData()).toContain('"ronumber":""');
  await shop.settled();
});

test('a special is sent where the customer wants it', async ({ shop, page }) => {
  await shop.open();
  await shop.go('our-services');
  await shop.shows('OurServicesPage');
  await page.getByText('Oil change', { exact: true }).click();
  await page.getByText('Brakes', { exact: true }).click();
  await page.getByRole('button', { name: 'SEND TO PHONE' }).click();

  const send = page.getByRole('button', { name: 'Send', exact: true });
  await page.getByLabel('Email Address').fill('tina@example');
  await page.getByLabel('Cell phone').fill('9735550142');
  await expect(send).toBeDisabled();
  await page.getByLabel('Email Address').fill('tina@example.com');
  await send.click();
  await expect(page.getByText('Carrier fees may apply')).toBeVisible();
  await page.getByRole('button', { name: 'Ok' }).click();
  await expect(page.getByText('The special is on its way.')).toBeVisible();
  await expect(page.getByLabel('Email Address')).toHaveCount(0);
});
