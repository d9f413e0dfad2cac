/*
 * Clicks through the dialogs for a visit or a question with fixed sample answers. request_visit,
 * request_visit_as_guest and ask_question open a dialog through the shop and then call the smaller
 * helpers in the order of its steps. Those helpers don't check where they are, so a call out of
 * order ends in a timeout.
 */
import type { Page } from '@playwright/test';

import type { Shop } from './shop.ts';

/** Fill in the customer's requests to the shop, up to the step before the review. */

export async function press(page: Page, ...names: (string | RegExp)[]): Promise<void> {
  // One click after the other, each waiting for its button, so a single call can cross several
  // steps.
  for (const name of names) await page.getByRole('button', { name, exact: true }).click();
}

export async function select(page: Page, option: string | RegExp): Promise<void> {
  // Takes the last select of the main part, so it can't reach an earlier one. The options are
  // looked up in the whole page, as they open in an overlay.
  await page.getByRole('main').locator('ion-select').last().click();
  await page.getByRole('radio', { name: option }).click();
  await press(page, 'OK');
}

/** Chooses the first free time. */
export async function choose_time(page: Page): Promise<void> {
  await page.getByLabel('Date').click();
  await press(page, 'OK');
  await page.getByRole('main').locator('ion-select').click();
  // Times that are taken are disabled. If no time is free, the click waits until it times out.
  await page.locator('ion-alert button[role=radio]:not([disabled])').first().click();
  await press(page, 'OK');
}

/** Fills in the steps from the place to wait to the means of contact. */
export async function plan_visit(page: Page): Promise<void> {
  await select(page, 'At home');
  await press(page, 'Next', 'Noise when braking', 'Next', 'Tire rotation', 'Next');
  await choose_time(page);
  await press(page, 'Next');
  // No "Next" follows: a guest's contact fields are filled in right after this choice.
  await page.getByRole('main').getByRole('button', { name: 'Email', exact: true }).click();
}

export async function enter_name(page: Page): Promise<void> {
  await page.getByLabel('First Name').fill('Tina');
  await page.getByLabel('Last Name').fill('Moss');
  await press(page, 'Next');
}

/**
 * Leaves the step open, unlike enter_name, so the caller presses "Next".
 */
export async function enter_vehicle(page: Page): Promise<void> {
  await press(page, 'Enter Custom Vehicle');
  await page.getByLabel('Year').fill('2015');
  await page.getByLabel('Make').fill('Saab');
  await page.getByLabel('Model').fill('9-3');
}

export async function enter_contact(page: Page): Promise<void> {
  await page.getByLabel('Email', { exact: true }).fill('tina@example.com');
  await page.getByLabel('Phone', { exact: true }).fill('9735550100');
}

/** For a vehicle that the member has on file. */
export async function request_visit(page: Page, shop: Shop): Promise<void> {
  await shop.raise('OPEN_SCHEDULE_STEPS');
  await page.getByRole('radio', { name: '2014 Honda Fit' }).click();
  await press(page, 'Next');
  await plan_visit(page);
}

export async function request_visit_as_guest(page: Page, shop: Shop): Promise<void> {
  await shop.raise('OPEN_SCHEDULE_STEPS');
  await enter_name(page);
  await enter_vehicle(page);
  await press(page, 'Next');
  await plan_visit(page);
  await enter_contact(page);
}

export async function ask_question(page: Page, shop: Shop): Promise<void> {
  await shop.raise('OPEN_CONTACT_US_STEPS', { type: 'question' });
  await enter_name(page);
  await page.getByLabel('Enter Your Question').fill('Do you fit winter tyres?');
  await press(page, 'Next');
  await enter_contact(page);
  // Here the means of contact is chosen after the address and number, in a visit before them.
  await press(page, 'Email');
}
