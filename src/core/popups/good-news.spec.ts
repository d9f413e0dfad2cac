/*
 * Compares the finished wording of each kind of good news with what a member should read, then
 * checks the numbers behind the star scale and the way to an earned coupon. The sample results
 * below are spread into one another to form the combined cases, so a change to one of them reaches
 * several tests.
 */
import {
  GoodNews,
  rebate_enroll_success,
  recent_visit_reward,
  reward_earn_success,
  reward_enroll_success,
} from './good-news';

/**
 * The counts are text, and the code under test turns them into numbers before it calculates.
 */
const stars = {
  is_reward_star_earned_case: true,
  total_earned_star_count: '12',
  earned_star_count: '2',
  remain_star_for_coupon: '3',
};
/**
 * Keeps the star flag from above as well: the coupon flag is looked at first and decides. The
 * count of 1 brings out the singular, "this 1 star".
 */
const coupon = {
  ...stars,
  is_reward_coupon_earned_case: true,
  earned_star_count: '1',
  earned_reward_coupon_title: '$50 Off',
  earned_reward_coupon_id: '7',
};
const visit = { service_visit_earn_star_val: '5', ronumber_date_for_customer_connect_most_recent_visit: '11/12/2026' };
const rebate = { is_instant_rebate_earn_case: true, instant_rebate_balance: '4.50' };

/**
 * Joins the filled texts in a fixed order and drops the missing ones, so an unwanted sentence or
 * button fails a test just as a lost one does.
 */
const said = ({ title, text, to_go, coupon, claim, buttons }: GoodNews): string =>
  [title, text, to_go, coupon?.title, claim?.text, ...buttons.map((button) => button.text)].filter(Boolean).join(' | ');

describe('good news', () => {
  // An added star count of 0 leaves out the "to get you started" sentence. With `within_steps`
  // false, the rebate news has no button to continue.
  it.each<[string, GoodNews, string]>([
    [
      'stars',
      reward_earn_success(stars),
      'Cool, you just earned 2 stars | Only 3 stars to go! | View Your Rewards History | Continue what I was doing',
    ],
    [
      'a coupon',
      reward_earn_success(coupon),
      'Cha Ching! | Nice, this 1 star got you the reward. | $50 Off | View Your Reward Coupon | Continue what I was doing',
    ],
    [
      'stars and a visit',
      recent_visit_reward({ ...stars, ...visit }),
      'Cool, you just earned 2 stars | Only 3 stars to go! | Click Here to claim 5 more stars right now!',
    ],
    [
      'a visit alone',
      recent_visit_reward(visit),
      'Get 5 stars! | This is your last chance to earn stars for your recent visit. | Click Here to claim 5 stars right now!',
    ],
    [
      'the reward program without a start',
      reward_enroll_success({ added_star: '0', remain_star_for_coupon: '1' }),
      'Shine On! | Only 1 star to go! | View Your Rewards Balance | Continue what I was doing',
    ],
    [
      'the rebate program',
      rebate_enroll_success(rebate, false),
      "Enjoy! | You're now enrolled. To get you started we added $4.50* to your rebate balance. | View Your Rebate Balance",
    ],
  ])('of %s reads as it should', (_what, news, text) => expect(said(news)).toBe(text));

  // 12 stars less the 2 just earned is the start, 10; 12 plus the 3 still missing is the target,
  // 15.
  it('counts the balance up from what it was, on the scale to the next reward', () =>
    expect(reward_earn_success(stars).balance).toEqual({ from: 10, to: 12, target: 15 }));

  // An open visit empties the list of buttons, so there the coupon itself has to carry the answer.
  it('opens the coupon that was earned, also while a visit can be claimed', () => {
    const answer = { type: 'go_to_coupon_detail', earned_reward_coupon_id: '7' };
    expect(reward_earn_success(coupon).buttons[0]?.answer).toEqual(answer);
    expect(recent_visit_reward({ ...coupon, ...visit }).coupon?.answer).toEqual(answer);
  });
});
