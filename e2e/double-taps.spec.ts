import type { Page } from '@playwright/test';

import { ask_question, request_visit } from './requests.ts';
import { expect, type Shop, test } from './shop.ts';

/** Steps with buttons in the same place: the second tap of a double tap hits the button of the next step. */
interface Steps {
  what: string;
  /** The member who takes them; a guest by default. */
  email?: string;
  /** Opens the first step, and fills it in. */
  open: (page: Page, shop: Shop) => Promise<unknown>;
  /** The buttons in turn, each with the text that has to be on screen after a double tap. */
  taps: readonly (readonly [button: string, shows: string])[];
}

/** Slows down the taps and the app's animations alike, as a busy machine would otherwise tap too late. */
const times_slower = 4;

const review = 'REVIEW FOR ACCURACY BEFORE SENDING';

const all_steps: Steps[] = [
  {
    what: 'a request for an appointment',
    email: 'dana@example.com',
    open: request_visit,
    taps: [
      ['Next', review],
      ['Edit Service Needed', 'What services do you need?'],
      ['Done', review],
    ],
  },
  {
    what: 'a question',
    open: ask_question,
    taps: [
      ['Next', review],
      ['Back', 'How can we reach you to respond?'],
      ['Next', review],
    ],
  },
  {
    // A second tap that skips the preferences would save the shop's defaults.
    what: 'a new member',
    email: 'nina@example.com',
    open: (_page, shop) => shop.go('signupj'),
    taps: [
      ['Skip', 'How can we communicate with you?'],
      ['Skip', 'Do you have a promo code to activate?'],
    ],
  },
  {
    what: 'the tour of a profile',
    email: 'nina@example.com',
    open: (_page, shop) => shop.go('save-vehicle-profile-tour-step'),
    taps: [['Skip For Now', 'Add A Photo To Your Profile']],
  },
  {
    what: 'a member with a new car',
    email: 'dana@example.com',
    open: (_page, shop) =>
      shop.go('save-vehicle-profile-image-step?vehicle_profile_id=7003&from_type=add_vehicle_page'),
    taps: [['Skip', 'Estimated Daily Mileage']],
  },
  {
    what: 'a review',
    email: 'dana@example.com',
    async open(page, shop) {
      await shop.go('review-form-step1');
      await page.getByRole('button', { name: 'Claim Offer' }).click();
    },
    taps: [['Yes, I Agree', "What's your name on the review?"]],
  },
  {
    // The button that closes the menu appears in the place of the one that opens it.
    what: 'the menu',
    open: (_page, shop) => shop.settled(),
    taps: [['Menu', 'Exclusive Offers']],
  },
  {
    what: 'a member’s own menu',
    email: 'dana@example.com',
    open: (_page, shop) => shop.settled(),
    taps: [['Account menu, 5 open items', 'Payment Methods']],
  },
];

for (const { what, email, open, taps } of all_steps) {
  for (const pause of [90, 250]) {
    test(`${what} skips no step when each button is tapped again after ${pause} ms`, async ({ shop, page }) => {
      if (email) await shop.knows(email);
      await shop.open();
      await open(page, shop);
      const browser = await page.context().newCDPSession(page);
      await browser.send('Animation.enable');
      await browser.send('Animation.setPlaybackRate', { playbackRate: 1 / times_slower });
      for (const [name, shows] of taps) {
        const button = page.getByRole('button', { name, exact: true }).last();
        // Waits until the button can be tapped.
        await button.click({ trial: true });
        const { x, y, width, height } = (await button.boundingBox())!;
        const tap = () => page.mouse.click(x + width / 2, y + height / 2);
        await tap();
        await page.waitForTimeout(pause * times_slower);
        await tap();
        await shop.settled();
        await expect(page.getByText(shows)).toBeVisible();
      }
    });
  }
}

test('the first page takes a tap as soon as it can be seen', async ({ shop, page }) => {
  await shop.knows('dana@example.com');
  const browser = await page.context().newCDPSession(page);
  await browser.send('Animation.enable');
  await browser.send('Animation.setPlaybackRate', { playbackRate: 1 / 100 });
  await shop.open('history-appt');
  await page.locator('appointment-row').first().click({ timeout: 3000 });
  await shop.shows('ApptDetailsPage');
});

test('quick taps on the buttons of both menus open one of them', async ({ shop, page }) => {
  await shop.knows('dana@example.com');
  await shop.open();
  await shop.settled();
  await Promise.all([shop.raise('open_menu', 'privateMenu'), shop.raise('open_menu', 'publicMenu')]);
  await expect(page.locator('ion-menu.show-menu')).toHaveCount(1);
  // Both would fight for the focus without end.
  await page.keyboard.press('Tab');
});
