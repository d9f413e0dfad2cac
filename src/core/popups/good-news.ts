import { to_count } from '../common';
import { amount, dollars } from '../text/format';
import type { RecentVisit } from '../server/actions';
import type { RebateEnrolled, RewardEarnResult, ShopInfo } from '../server/records';
import { stars } from '../text/text';

/** What the member wants to see after good news. Without an answer they stay on the page. */
export interface PopupAnswer {
  type: 'open_reward_list' | 'go_to_reward_details' | 'open_rebate_detail' | 'go_to_coupon_detail' | 'do_next_action';
  earned_reward_coupon_id?: string;
}

/** What a popup with good news says and offers. */
export interface GoodNews {
  /** The element's name in the shops' own styles. */
  name: string;
  /** Style classes of the content. */
  look?: string;
  icon?: string;
  /** The star balance, counting up on the scale to the next reward. */
  balance?: { from: number; to: number; target: number };
  /** The rebate balance, counting up. */
  money?: { from: number; to: number };
  title: string;
  text?: string;
  /** How far it is to the next reward. */
  to_go?: string;
  /** The coupon that was earned. A tap opens it. */
  coupon?: { title: string; answer: PopupAnswer };
  /** Whom the member can thank. */
  staff?: { picture?: string; name?: string; title?: string };
  /** More stars that the member can claim with one tap. */
  claim?: { text: string; visit: string };
  buttons: { text: string; answer: PopupAnswer; plain?: boolean }[];
}

const go_on = { text: 'Continue what I was doing', answer: { type: 'do_next_action' }, plain: true } as const;

function stars_to_go(count: string | undefined): string {
  return `Only ${stars(count ?? 0)} to go!`;
}

type Earned = Partial<RewardEarnResult>;

/** An action has earned stars, and perhaps completed a coupon. */
export function reward_earn_success(result: Earned): GoodNews {
  const { earned_star_count = '0', earned_reward_coupon_title = '', earned_reward_coupon_id = '' } = result;
  const name = 'app-reward-earn-success';
  if (result.is_reward_coupon_earned_case) {
    const answer = { type: 'go_to_coupon_detail', earned_reward_coupon_id } as const;
    return {
      name,
      look: 'coupon-case on-cover',
      icon: 'coins',
      title: 'Cha Ching!',
      text: `Nice, ${to_count(earned_star_count) > 1 ? 'these' : 'this'} ${stars(earned_star_count)} got you the reward.`,
      coupon: { title: earned_reward_coupon_title, answer },
      buttons: [{ text: 'View Your Reward Coupon', answer }, go_on],
    };
  }
  const to = to_count(result.total_earned_star_count);
  return {
    name,
    look: 'normal-case',
    ...(to > 0
      ? {
          balance: { from: to - to_count(earned_star_count), to, target: to + to_count(result.remain_star_for_coupon) },
        }
      : { icon: 'star' }),
    title: `Cool, you just earned ${stars(earned_star_count)}`,
    to_go: stars_to_go(result.remain_star_for_coupon),
    buttons: [{ text: 'View Your Rewards History', answer: { type: 'open_reward_list' } }, go_on],
  };
}

/** The member can still claim stars for the latest visit, whether or not this action has earned some. */
export function recent_visit_reward(result: Earned & Partial<RecentVisit>): GoodNews {
  const offered = result.service_visit_earn_star_val ?? 0;
  const visit = `for your recent visit on ${result.ronumber_date_for_customer_connect_most_recent_visit ?? ''}`;
  const name = 'app-recent-visit-special-reward-earn-success';
  if (result.is_reward_star_earned_case) {
    const claim = { text: `Click Here to claim ${offered} more stars right now!`, visit };
    return { ...reward_earn_success(result), name, claim, buttons: [] };
  }
  return {
    name,
    look: 'coupon-case',
    icon: 'star',
    title: `Get ${offered} stars!`,
    text: 'This is your last chance to earn stars for your recent visit.',
    claim: { text: `Click Here to claim ${offered} stars right now!`, visit },
    buttons: [],
  };
}

export function reward_enroll_success(enrolled: { added_star?: string; remain_star_for_coupon?: string }): GoodNews {
  const added = to_count(enrolled.added_star);
  return {
    name: 'app-reward-enroll-success',
    icon: 'star',
    title: 'Shine On!',
    ...(added > 0 && { text: `We added ${stars(added)} to get you started.` }),
    ...(enrolled.remain_star_for_coupon && { to_go: stars_to_go(enrolled.remain_star_for_coupon) }),
    buttons: [{ text: 'View Your Rewards Balance', answer: { type: 'go_to_reward_details' } }, go_on],
  };
}

/** `within_steps`: the member has joined in the middle of other steps, and can continue them. */
export function rebate_enroll_success(enrolled: Partial<RebateEnrolled>, within_steps: boolean): GoodNews {
  const second_line = enrolled.instant_rebate_earn_popup_second_line;
  const credited = `To get you started we added ${dollars(enrolled.instant_rebate_balance ?? 0)}* to your rebate balance.`;
  const more = enrolled.is_instant_rebate_earn_case ? ` ${credited}${second_line ? ` ${second_line}.` : ''}` : '';
  return {
    name: 'app-rebate-enroll-success',
    icon: 'smiley',
    title: 'Enjoy!',
    text: `You're now enrolled.${more}`,
    buttons: [
      { text: 'View Your Rebate Balance', answer: { type: 'open_rebate_detail' } },
      ...(within_steps ? [go_on] : []),
    ],
  };
}

/** A survey has unlocked the rebate of a visit. */
export function rebate_unlocked(unlocked: string, total: string): GoodNews {
  const to = amount(total);
  return {
    name: 'app-unlock-rebate-success',
    ...(to > 0 ? { money: { from: to - amount(unlocked), to } } : { icon: 'smiley' }),
    title: `Nice, you just unlocked ${dollars(unlocked)}.`,
    buttons: [{ text: 'View Your Rebate History', answer: { type: 'open_rebate_detail' } }, go_on],
  };
}

export function membership_enroll_success(shop: ShopInfo): GoodNews {
  return {
    name: 'app-membership-enroll-success',
    icon: 'thumbs-up',
    title: 'Thumbs up!',
    text: "You're now VIP.",
    staff: {
      ...(shop.primary_staff_image_path && { picture: shop.primary_staff_image_path }),
      ...(shop.primary_staff_first_last_name && { name: shop.primary_staff_first_last_name }),
      ...(shop.primary_staff_title && { title: shop.primary_staff_title }),
    },
    buttons: [{ text: 'View Your Membership Perks', answer: { type: 'do_next_action' } }],
  };
}
