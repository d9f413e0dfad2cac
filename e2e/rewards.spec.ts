/*
 * Checks how the app announces stars and coupons, and where its popup leads. earn signs a member
 * in and plays a message of the shop's chat that carries one of the reward objects below; the
 * tests then read the popup and press its button. The last test opens no page and calls the local
 * platform's functions directly.
 */
import type { Page } from '@playwright/test';

import { earn as earn_stars } from '../platform/replies/rewards.ts';
import { sample_members } from '../platform/samples/members.ts';
import { coupons_of } from '../platform/talk/coupons.ts';
import { expect, type Shop, test } from './shop.ts';

const stars = {
  is_reward_star_earned_case: true,
  total_earned_star_count: 42,
  earned_star_count: 3,
  remain_star_for_coupon: 8,
};
/**
 * Includes the stars, as the popup names both: "these 3 stars" comes from earned_star_count.
 */
const coupon = {
  ...stars,
  is_reward_coupon_earned_case: true,
  earned_reward_coupon_title: '$50 Off',
  earned_reward_coupon_id: '9001',
};
/**
 * These stars aren't earned yet. The popup offers them as "claim 5 stars right now!".
 */
const visit = {
  will_customer_have_most_recent_vist_earn_star_case: true,
  service_visit_earn_star_val: 5,
  ronumber_date_for_customer_connect_most_recent_visit: '11/12/2026',
};

/** The shop confirms in the chat that the member has joined the text club, which earns a reward. */
async function earn(shop: Shop, page: Page, reward: object): Promise<void> {
  const { subscriber_data: member } = await shop.knows('dana@example.com');
  await shop.open();
  await shop.shows('MemberHomePage');
  const attributes = { is_subscriber_join_club: true, subscriber_id: member.id, phone: member.cell_phone, ...reward };
  const popup = page.locator('ion-modal');
  // The app may not listen to the chat yet when its home page shows, and an event without a
  // listener is lost. So the message is sent again until the popup opens.
  await expect(async () => {
    // A popup that came just after the last attempt gave up counts too, and gets no second
    // message.
    if (await popup.count()) return;
    await page.evaluate((attributes) => {
      document.dispatchEvent(new CustomEvent('stand-in:chat', { detail: { type: 'message', attributes } }));
    }, attributes);
    await expect(popup).toBeVisible({ timeout: 3000 });
  }).toPass();
}

for (const [what, reward, words, button, address] of [
  ['stars', stars, 'Only 8 stars to go!', 'View Your Rewards History', /reward-list/],
  [
    'a coupon',
    coupon,
    'Nice, these 3 stars got you the reward.',
    'View Your Reward Coupon',
    /coupon-detail.*coupon_id=9001/,
  ],
  ['a coupon, with a visit to claim', { ...coupon, ...visit }, '$50 Off*', '$50 Off*', /coupon-detail.*coupon_id=9001/],
] as const) {
  test(`the popup about ${what} leads the member there`, async ({ shop, page }) => {
    await earn(shop, page, reward);
    await expect(page.locator('app-good-news')).toContainText(words);
    // A string is matched as plain text, so the asterisk in "$50 Off*" stands for itself.
    await page.getByRole('button', { name: button }).click();
    await expect(page).toHaveURL(address);
  });
}

test('the stars of a visit can be claimed again after a refusal, and lead to their coupon', async ({ shop, page }) => {
  await earn(shop, page, visit);
  const claim = page.getByRole('button', { name: 'claim 5 stars right now!' });
  await shop.replies({ earn_customer_connect_recent_vist_star: 'refuse' });
  await claim.click();
  await expect(page.getByText('Not now')).toBeVisible();

  const reply = { status: 'success', message: '', ...coupon };
  // Replaces the refusal for the same action, so the second claim succeeds and brings a coupon.
  await shop.replies({ earn_customer_connect_recent_vist_star: { reply } });
  await claim.click();
  await page.getByRole('button', { name: 'View Your Reward Coupon' }).click();
  await shop.shows('CouponDetailPage');
  await expect(page.locator('ion-modal')).toHaveCount(0);
});

test('the local platform gives a new member a coupon for each fifty stars', () => {
  const nina = sample_members().find(({ email }) => email === 'nina@example.com')!;
  // Both calls change the same member: 50 stars give the first coupon, 50 more the second.
  const earned = [1, 2].map(() => earn_stars(nina, 50).earned_reward_coupon_id);
  // The coupons are listed with the newest first, so the ids have to be turned round to match.
  expect(coupons_of(nina).map(({ id }) => id)).toEqual(earned.reverse());
  // Also fails if neither call gave an id, as two undefined values make a set of one.
  expect(new Set(earned).size).toBe(2);
});
