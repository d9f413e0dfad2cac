/*
 * Tests which cards and slides `shown_cards` picks for guests and members, and when `steady` lets
 * new cards replace those on screen. The first groups start from one shop with most programs
 * switched on and change a detail per row. Slides are compared as short strings, one for each
 * slider, so a wrong order fails as well as a wrong choice.
 */
import { signal } from '@angular/core';

import type { AlreadyEarnedOfferData, HomeModuleCard, ShopInfo, SubscriberData } from '../core/server/records';
import { shown_cards, ShownCard, steady } from './shown-cards';

const on = { status: '1' } as const;
/**
 * The enrollment slider comes first, so the first string expected in each row below is about
 * programs to join and the second about the other offers.
 */
const sliders = [{ type: 'enrollment_prompt_slider' }, { type: 'photo_exclusive_offer' }];
const shop: ShopInfo = {
  home_page_new_module_card_list: sliders,
  signup_coupon_data: on,
  reward_coupon_data: on,
  referral_reward_coupon: on,
  smstext_coupon_data: { status: '0' },
  rebate_module_data: on,
  membership_module_data: on,
  is_show_referral_menu: true,
  is_show_rebate_menu: true,
  is_show_membership_menu: true,
};

/** The names of the slides in both sliders, without their suffixes. */
function slides(cards: ShownCard[]): string[] {
  // Cuts a name at its first underscore, so 'referral_reward_coupon' becomes 'referral'. Slides
  // that are undefined read 'not known', which keeps them apart from an empty slider.
  return cards.map(({ slides }) => slides?.map(({ name }) => name.replace(/_.*/, '')).join(' ') ?? 'not known');
}

describe('the offers of a home screen', () => {
  // Without this field the membership slide disappears, as the row with an empty member shows.
  const free: Partial<SubscriberData> = { is_membership_program_active: true };
  // No flags at all means that everything is open, unlike null, which means that the server hasn't
  // answered yet.
  const all_open: AlreadyEarnedOfferData = {};

  it.each<[string, Partial<ShopInfo>, string[]]>([
    ['all that are on', {}, ['reward rebate membership', 'signup reward referral rebate membership']],
    [
      'all but those hidden from the menu',
      { is_show_rebate_menu: false },
      ['reward membership', 'signup reward referral membership'],
    ],
    [
      'all but those that are off',
      { signup_coupon_data: { status: '0' } },
      ['reward rebate membership', 'reward referral rebate membership'],
    ],
  ])('show a guest %s', (_what, changes, expected) => {
    const home = {
      shop_info: { ...shop, ...changes },
      signed_in: false,
      subscriber_data: null,
      already_earned_offer_data: null,
    };
    expect(slides(shown_cards(home))).toEqual(expected);
  });

  // Members get the three programs in the first slider only, so the second one is shorter than a
  // guest's. Being enrolled removes the rebate and the membership, but the reward stays.
  it.each<[string, Partial<SubscriberData>, AlreadyEarnedOfferData | null, string[]]>([
    ['all that are still open', free, all_open, ['reward rebate membership', 'signup referral']],
    [
      'all but those already used',
      free,
      { is_show_signup_coupon: '0', is_show_rebate: '' },
      ['reward membership', 'referral'],
    ],
    [
      'all but the programs already joined',
      { ...free, is_rebate_program_enrolled: 1, is_user_have_active_membership: 1 },
      all_open,
      ['reward', 'signup referral'],
    ],
    ['no membership if there is none to join', {}, all_open, ['reward rebate', 'signup referral']],
    ['nothing until the server has said what is still open', free, null, ['not known', 'not known']],
  ])('show a member %s', (_what, member, already_earned_offer_data, expected) => {
    // For a member the list of cards is read from the subscriber's data and not from the shop, so
    // the sliders have to be put there.
    const subscriber_data = { ...member, home_page_new_module_card_list: sliders } as SubscriberData;
    expect(
      slides(shown_cards({ shop_info: shop, signed_in: true, subscriber_data, already_earned_offer_data })),
    ).toEqual(expected);
  });
});

it.each([
  [false, ['custom']],
  [true, ['reward', 'custom', 'rebate']],
])('cards about an account and cards of an unknown type stay hidden: signed in %s', (signed_in, expected) => {
  // The same four types go to both visitors. 'hologram' is on neither list of known types, and
  // 'reward' and 'rebate' are on the members' list alone.
  const home_page_new_module_card_list = ['reward', 'custom', 'hologram', 'rebate'].map((type) => ({ type }));
  const subscriber_data = { home_page_new_module_card_list } as SubscriberData;
  const shop_info = { home_page_new_module_card_list };
  const cards = shown_cards({ shop_info, signed_in, subscriber_data, already_earned_offer_data: {} });
  expect(cards.map(({ type }) => type)).toEqual(expected);
});

describe('cards on the screen', () => {
  const balance = (rewardbalance: string): HomeModuleCard => ({ type: 'reward', rewardbalance });

  // A change from 36 to 41 keeps the card's type and place, so it may show at once. A second card
  // or a swapped order would move the layout, so the old cards stay.
  it.each<[string, ShownCard[], ShownCard[], boolean]>([
    ['show a new balance', [balance('36')], [balance('41')], true],
    ['stay when a card was added', [balance('36')], [balance('41'), { type: 'custom' }], false],
    [
      'stay when their order has changed',
      [balance('36'), { type: 'custom' }],
      [{ type: 'custom' }, balance('41')],
      false,
    ],
    ['appear when there were none', [], [balance('41')], true],
  ])('%s', (_what, before, after, replaced) => {
    const fresh = signal(before);
    const cards = steady(fresh);
    // This first read matters: a linked signal computes when it is read, so without it there would
    // be no earlier cards to keep.
    expect(cards()).toBe(before);
    fresh.set(after);
    expect(cards()).toBe(replaced ? after : before);
  });
});
