import type { Page } from '@playwright/test';

import { ask_question, request_visit } from './requests.ts';
import { expect, type Shop, test } from './shop.ts';

/** Steps whose buttons take each other's place: the second tap of a nervous finger hits the next one. */
interface Way {
  what: string;
  /** Who goes it; a guest without one. */
  email?: string;
  /** Opens the first step, and fills it in. */
  open: (page: Page, shop: Shop) => Promise<unknown>;
  /** The buttons in turn, each with what the customer has to see before anything else happens. */
  taps: readonly (readonly [button: string, shows: string])[];
}

/** The clock of the test and of the app's movements: a busy machine would otherwise tap too late. */
const times_slower = 4;

const review = 'REVIEW FOR ACCURACY BEFORE SENDING';

const ways: Way[] = [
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
    // Passed unseen, the preferences would save the shop's own choice.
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
    // The button that closes the menu comes where the one was that opens it.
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

for (const { what, email, open, taps } of ways) {
  for (const pause of [90, 250]) {
    test(`${what} passes no step unseen when each button is tapped again after ${pause} ms`, async ({ shop, page }) => {
      if (email) await shop.knows(email);
      await shop.open();
      await open(page, shop);
      const browser = await page.context().newCDPSession(page);
      await browser.send('Animation.enable');
      await browser.send('Animation.setPlaybackRate', { playbackRate: 1 / times_slower });
      for (const [name, shows] of taps) {
        const button = page.getByRole('button', { name, exact: true }).last();
        // It takes a tap by now.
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
