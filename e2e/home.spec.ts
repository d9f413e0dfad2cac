/*
 * Checks the home pages of guests and members: the tour at the first start, what a returning
 * member sees before the server replies, the colours of pressed buttons, and where the cards lead.
 * The tests prepare stored values or replies first, and then open or reload the app, which reads
 * them as it starts. A guest's cards are put into the shop's details, a member's into the reply to
 * the automatic sign-in.
 */
import type { Page } from '@playwright/test';

import type { AppData, HomeModuleCard } from '../src/core/server/records.ts';
import { expect, test } from './shop.ts';

/**
 * The browser logs this for each request that fails, so the test that drops replies has to expect
 * it.
 */
const failed_load = /Failed to load resource/;

test('a guest sees the tour at the first start only', async ({ shop, page }) => {
  // The date for the next tour lies in the past, so the tour is due at once.
  await shop.remember({ next_tour_step_show_datetime_key: '2020-01-01T00:00:00.000Z', is_remember_me_key: '1' });
  await shop.open();
  await shop.shows('TourStepsPage');
  await page.locator('slide-dots i').last().click();
  await expect(page.getByRole('heading', { name: 'Stars for every visit' })).toBeInViewport();
  await page.locator('app-tour-steps').getByRole('button', { name: 'Close' }).click();
  await page.getByRole('button', { name: "Don't show me for awhile" }).click();
  await shop.shows('GuestHomePage');

  // Opens the app again with what the first start stored: the choice above has to keep the tour
  // away.
  await shop.open();
  await shop.shows('GuestHomePage');
});

test.describe('a returning member', () => {
  test.use({ saves_data: false });

  test('sees the home page before the server replies, and nothing moves when it does', async ({ shop, page }) => {
    const session = await shop.knows('dana@example.com');
    await shop.open();
    await shop.settled();

    const { subscriber_data } = session;
    const [reward, ...others] = subscriber_data.home_page_new_module_card_list;
    // The server will report 41 stars, while the device still has the 36 of the first start. The
    // two numbers tell which source is on screen.
    const earned = {
      ...subscriber_data,
      home_page_new_module_card_list: [{ ...reward!, rewardbalance: 41 }, ...others],
    };
    const reply = { status: 'success', message: '', ...session, reward_star_count: 41, subscriber_data: earned };
    // Holds back all four replies, so that what shows up early can only come from the device.
    await shop.replies({
      auto_login: { delay: 6000, reply },
      get_subs_earned_offer_list: { delay: 6000 },
      get_location_list: { delay: 6000 },
      shopdetails: { delay: 6000 },
    });
    await page.reload();
    const balance = page.locator('.figure');
    // The limits add up to less than the delay or just reach it: 5000 + 500 + 500 = 6000 ms. The
    // old figures therefore have to be there before the replies.
    await expect(balance).toContainText('36', { timeout: 5000 });
    await expect(page.locator('program-tabs')).toContainText('36 Stars', { timeout: 500 });
    await expect(page.locator('.offer').first()).toContainText('REFER FRIENDS', { timeout: 500 });

    // Counting starts while the old balance is still shown, so that the change from 36 to 41 falls
    // within it.
    const moved = count_moves(page);
    await expect(balance).toContainText('41');
    await shop.settled();
    // One digit may be wider than another. A page that really moves scores a hundred times as much.
    expect(await moved()).toBeLessThan(0.001);
  });

  test.describe('on a bad connection', () => {
    test.use({ expected_errors: [failed_load] });

    test('sees the cards, though nothing loads', async ({ shop, page }) => {
      await shop.knows('dana@example.com');
      await shop.replies({ auto_login: 'drop', get_subs_earned_offer_list: 'drop' });
      await shop.open();
      await shop.settled();
      await expect(page.locator('.figure')).toContainText('36');
      await expect(page.locator('.offer')).toHaveCount(2);
      // Placeholders that stay would look like a page that is still loading, though no reply will
      // come.
      await expect(page.locator('ion-skeleton-text')).toHaveCount(0);
    });
  });
});

/** Adds up the layout shifts that the browser reports from now on. */
function count_moves(page: Page): () => Promise<number> {
  // Isn't awaited here, as the function returns at once. The reader below waits for it, so the sum
  // exists before it is read.
  const counting = page.evaluate(() => {
    const moves = { sum: 0 };
    // Kept on the window, where a later call into the page can find it. A reload would lose it.
    Object.assign(window, { moves });
    new PerformanceObserver((list) => {
      for (const entry of list.getEntries()) moves.sum += (entry as unknown as { value: number }).value;
    }).observe({ type: 'layout-shift' });
  });
  return async () => {
    await counting;
    return page.evaluate(() => (window as unknown as { moves: { sum: number } }).moves.sum);
  };
}

/** Puts the shop's own cards on the guest's home page. */
async function add_cards(page: Page, home_page_new_module_card_list: HomeModuleCard[]): Promise<void> {
  // Lets the real request through and changes only the list of cards in its reply. It has to be in
  // place before the app opens, or the app gets the unchanged reply.
  await page.route('**/shopdetails', async (route) => {
    const { shop_info, ...styles } = (await (await route.fetch()).json()) as AppData;
    await route.fulfill({ json: { ...styles, shop_info: { ...shop_info, home_page_new_module_card_list } } });
  });
}

/** A video of ten silent seconds. */
function film(): string {
  // The underscores keep room for two sizes that are filled in below. With latin1 each character
  // becomes one byte, which puts these sizes at bytes 4 and 40.
  const head = Buffer.from(
    'RIFF____WAVEfmt \x10\0\0\0\x01\0\x01\0\x40\x1f\0\0\x40\x1f\0\0\x01\0\x08\0data____',
    'latin1',
  );
  // In 8-bit sound 128 is the middle of the range, and so silence; zeros would not be.
  const sound = Buffer.alloc(80_000, 128);
  // This size leaves out the first 8 of the 44 header bytes: 36 + 80,000 = 80,036. The size at
  // byte 40 is that of the sound alone, 80,000.
  head.writeUInt32LE(36 + sound.length, 4);
  head.writeUInt32LE(sound.length, 40);
  return `data:audio/wav;base64,${Buffer.concat([head, sound]).toString('base64')}`;
}

test('the menu and check-out buttons keep their colours while they are pressed', async ({ shop, page }) => {
  await shop.knows('dana@example.com');
  await shop.open();
  await shop.settled();
  for (const button of [page.locator('.toggle-btn'), page.locator('.checkout-button')]) {
    const { x, y, width, height } = (await button.boundingBox())!;
    // Without the corners, whose edges are a little sharper in a pressed button.
    const clip = { x: x + 8, y: y + 8, width: width - 16, height: height - 16 };
    const at_rest = await page.screenshot({ clip });
    await button.hover();
    await page.mouse.down();
    // Ionic marks a pressed button only after a short delay. A picture taken earlier would show
    // the button at rest and prove nothing.
    await expect(button).toHaveClass(/ion-activated/);
    expect((await page.screenshot({ clip })).equals(at_rest)).toBe(true);
    // Leaves the button before the release, so that no click opens the menu or the check-out.
    await page.mouse.move(200, 400);
    await page.mouse.up();
  }
});

test.describe('cards', () => {
  // Where each key leads a guest and a member. A home page means that the tap leads nowhere: a
  // guest who taps “vehicles” stays on GuestHomePage. “FAQ” in capitals is not the key “faq”, and
  // leads nobody anywhere.
  const destinations: [key: string, guest: string, member: string][] = [
    ['specials', 'OnlineSpecialsPage', 'OnlineSpecialsPage'],
    ['exclusive_offers', 'SpecialOffersListPage', 'SpecialOffersListPage'],
    ['faq', 'FaqPage', 'FaqPage'],
    ['services', 'OurServicesPage', 'OurServicesPage'],
    ['team', 'OurTeamPage', 'OurTeamPage'],
    ['payment_methods', 'GuestHomePage', 'PaymentMethodPage'],
    ['profile', 'GuestHomePage', 'ProfilePage'],
    ['vehicles', 'GuestHomePage', 'VehiclesPage'],
    ['activate_promo_code', 'GuestHomePage', 'ActivateCodePage'],
    ['coupons', 'GuestHomePage', 'UnusedCouponsPage'],
    ['FAQ', 'GuestHomePage', 'MemberHomePage'],
    ['rewards', 'LoginPage', 'RewardDetailsPage'],
    ['membership', 'LoginPage', 'ActiveMembershipPage'],
    ['rebate', 'LoginPage', 'RebateDetailPage'],
    ['refer_friends', 'LoginPage', 'NotSharedCodePage'],
    ['request_appointment', 'ScheduleNewStepPage', 'ScheduleNewStepPage'],
    ['request_quote', 'ContactUsStep1Page', 'ContactUsStep2Page'],
    ['ask_question', 'ContactUsStep1Page', 'ContactUsStep3Page'],
  ];
  const cards = destinations.map(([link_url]): HomeModuleCard => ({
    type: 'custom',
    bold_title: `To ${link_url}`,
    link_url,
  }));

  test('lead a guest to the pages that are open to everybody', async ({ shop, page }) => {
    await add_cards(page, cards);
    await shop.open();
    for (const [key, name] of destinations) {
      // Without an exact match, “To faq” would also find the card “To FAQ”, as names are otherwise
      // compared without regard to case.
      await page.getByRole('link', { name: `To ${key}`, exact: true }).click();
      await shop.shows(name);
      await shop.settled();
      await shop.go('guest-home');
    }
    for (const program of ['Rewards', 'Rebate'])
      await expect(page.getByRole('button', { name: program })).toBeDisabled();
  });

  test('lead a member everywhere', async ({ shop, page }) => {
    const session = await shop.knows('dana@example.com');
    const subscriber_data = { ...session.subscriber_data, home_page_new_module_card_list: cards };
    // The stored session has the old cards, so the reply has to bring the new ones.
    await shop.replies({ auto_login: { reply: { status: 'success', message: '', ...session, subscriber_data } } });
    await shop.open();
    for (const [key, , name] of destinations) {
      await page.getByRole('link', { name: `To ${key}`, exact: true }).click();
      await shop.shows(name);
      await shop.settled();
      await shop.go('member-home');
    }
  });

  test('play one film at a time', async ({ shop, page }) => {
    await add_cards(page, [
      { type: 'custom', video: film() },
      { type: 'custom', video: film() },
    ]);
    await shop.open();
    const films = page.locator('video');
    // Muted, as browsers may refuse to play sound before the user has touched the page. The
    // promise of play() is returned, so the call ends only when the film is running.
    const play = (at: number) => films.nth(at).evaluate((film: HTMLVideoElement) => ((film.muted = true), film.play()));
    const playing = () => films.evaluateAll((films: HTMLVideoElement[]) => films.map(({ paused }) => !paused));
    await play(0);
    expect(await playing()).toEqual([true, false]);
    await play(1);
    // The first film may be paused a moment after the second starts, so this asks repeatedly.
    await expect.poll(playing).toEqual([false, true]);
  });
});
