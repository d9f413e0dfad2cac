/*
 * Follows the keyboard focus through tabs, booking steps, side menus and dialogs, as a customer
 * with a keyboard or a screen reader meets it. Two tests start through a helper that goes straight
 * to an address and leaves the animations on; the others open the app through the shop.
 */
import type { Page } from '@playwright/test';

import { expect, test } from './shop.ts';

/** With Ionic's animations, which move the focus and remove their marks only at their end. */
async function start_animated(page: Page, address: string): Promise<void> {
  await page.goto(`/#/${address}`);
  // The pattern asks for at least one character, so this waits until a page has put its name
  // there.
  await expect(page.locator('#mainContent')).toHaveAttribute('data-page', /./);
}

test('a tab that opens another page keeps the focus', async ({ shop, page }) => {
  await shop.knows('dana@example.com');
  await shop.open('inbox-messages');
  await page.getByRole('tab', { name: 'Trash' }).press('Enter');
  await shop.shows('TrashMessagesPage');
  // A move between tabs leaves the focus on the tab, while Home, below, leads to a new page whose
  // heading takes it.
  await expect(page.getByRole('tab', { name: 'Trash' })).toBeFocused();
  await page.getByRole('button', { name: 'Home' }).press('Enter');
  await shop.shows('MemberHomePage');
  await expect(page.getByRole('heading', { level: 1 })).toBeFocused();
});

test('the question of each step in a booking takes the focus', async ({ shop, page }) => {
  await shop.knows('dana@example.com');
  await shop.open();
  await shop.go('schedule-new-step');
  await expect(page.getByRole('heading', { name: "What's your vehicle?" })).toBeFocused();
  await page.getByRole('button', { name: 'Choose Vehicle' }).press('Enter');
  await expect(page.getByRole('heading', { name: 'Choose vehicle' })).toBeFocused();
});

test('after a side menu and its dialog have closed, the focus is on the menu’s button', async ({ shop, page }) => {
  await start_animated(page, 'guest-home');
  const button = page.getByRole('button', { name: 'Menu', exact: true });
  await button.press('Enter');
  await page.getByRole('button', { name: 'Close menu' }).press('Enter');
  await expect(button).toBeFocused();

  await button.press('Enter');
  await page.getByRole('button', { name: 'Privacy' }).press('Enter');
  await expect(page.getByRole('dialog', { name: 'Privacy Policy' })).toBeFocused();
  await shop.settled();
  // While the dialog is open, the page behind it is hidden from screen readers. This is checked
  // after everything has settled, so that the closing menu can't have removed the mark.
  await expect(page.locator('#mainContent')).toHaveAttribute('aria-hidden', 'true');
  await page.getByRole('button', { name: 'Close', exact: true }).press('Enter');
  await expect(button).toBeFocused();
});

test('a page that opens under dialogs can be read when they have closed', async ({ shop, page }) => {
  await shop.knows('dana@example.com');
  await start_animated(page, 'member-home');
  await shop.raise('OPEN_MODEL:termsService');
  await expect(page.getByRole('dialog', { name: 'Terms of service' })).toBeFocused();
  await shop.raise('OPEN_MODEL:faqs');
  await expect(page.getByRole('dialog', { name: 'FAQ' })).toBeFocused();
  await shop.go('unused-coupons');
  await shop.go('profile');
  // A search by role skips what is hidden from screen readers, so this also fails if the page
  // keeps that mark after the dialogs are gone.
  await expect(page.getByRole('heading', { name: 'Profile', level: 1 })).toBeFocused();
  await expect(page).toHaveTitle(/^Profile – /);
});

test('a dialog that opens by itself leaves the page where the customer was reading', async ({ shop, page }) => {
  await shop.knows('dana@example.com');
  await shop.open();
  const heading = page.getByRole('heading', { level: 1 });
  await expect(heading).toBeFocused();
  // The wheel scrolls whatever is under the pointer, so the pointer has to be over the page first.
  await page.mouse.move(200, 400);
  await page.mouse.wheel(0, 700);
  await expect(heading).not.toBeInViewport();
  await shop.raise('OPEN_MODEL:termsService');
  await page.getByRole('button', { name: 'Close', exact: true }).click();
  await expect(heading).toBeFocused();
  // Focusing an element normally scrolls it into view. Here the heading gets the focus back, but
  // the page has to stay scrolled.
  await expect(heading).not.toBeInViewport();
});
