/*
 * Builds the star and rebate histories of a member and sends them page by page. Both start as
 * short tuples, newest first, which are filled up to full entries when a history is made; members
 * who haven't enrolled start with an empty one. The star history can grow afterwards through
 * add_to_history. Its balances are worked out backwards from the member's current stars, whereas
 * the rebate amounts are written out in the samples.
 */
import type { RebateHistoryItem, RewardHistoryItem } from '../../src/programs/actions.ts';
import { type Replies, success } from '../contract.ts';
import { in_days, slashed } from '../dates.ts';
import type { Member } from '../samples/members.ts';
import { state_of } from '../world.ts';
import { page_of } from '../page-of.ts';

const outback = '4S4BSAFC8K3312087:88001';

/**
 * The number of stars has no sign; whether they were added or taken follows from the type and the
 * reason.
 */
type StarEntry = [reason: string, stars: number, days_ago: number, more?: Partial<RewardHistoryItem>];

/**
 * The order has to stay newest first, since the balances are computed along it. The twelve
 * reminders lie 20 days apart, from 180 to 400 days ago.
 */
const earlier: StarEntry[] = [
  ['Transaction', 10, 40, { ronumber: '48213', vehicle_filter: outback, show_service_detail: true }],
  ['Checked out at the counter', 5, 40],
  ['Used', 50, 61, { adjustment_type: 'Used', coupon_id: '9001' }],
  ['Shared a gift code', 10, 75],
  ['tag_service_visit', 5, 120, { ronumber: '47102', vehicle_filter: outback, show_service_detail: true }],
  ['manually_removed', 5, 150, { star_reason_display: 'Booked twice' }],
  ...Array.from({ length: 12 }, (_, at): StarEntry => ['Followed a service reminder', 5, 180 + 20 * at]),
  ['Joined the rewards program', 10, 500],
];

/**
 * An entry without extra fields counts as a normal one. Extras are spread last, so they can
 * replace the type, the displayed reason and the blanks.
 */
function entry(id: string, [reason, stars, days_ago, more]: StarEntry, balance: number): RewardHistoryItem {
  return {
    id,
    adjustment_type: 'Added',
    star_reason: reason,
    star_reason_display: reason,
    is_normal_type_star_earn_case: !more,
    show_service_detail: false,
    star_adjusted: String(stars),
    star_balance: String(balance),
    date_adjusted: slashed(in_days(-days_ago)),
    ronumber: '',
    vehicle_filter: '',
    vehicle_checkout_invoice_number: '',
    coupon_id: '',
    ...more,
  };
}

/**
 * Each entry shows the balance after it, so the loop starts with today's stars and undoes one
 * entry at a time. With 100 stars the visit shows 100, the check-out 90 and the 50 used stars 85;
 * before those were spent the balance was 135, which the next entry shows.
 */
const star_history = state_of(({ reward_stars, subscriber }: Member) => {
  if (!subscriber.enrolled_for_reward) return [];
  let balance = reward_stars;
  return earlier.map((earned, at) => {
    // Ids count down to star-1 for the oldest entry, which leaves the next higher number free for
    // add_to_history.
    const item = entry(`star-${earlier.length - at}`, earned, balance);
    // Stars removed by hand keep the type "Added", so the reason has to be checked as well.
    const taken = item.adjustment_type === 'Used' || item.star_reason === 'manually_removed';
    balance += taken ? earned[1] : -earned[1];
    return item;
  });
});

/** Adds newly earned stars to the member's history. */
export function add_to_history(member: Member, stars: number): void {
  const history = star_history(member);
  // The entry shows reward_stars as its balance, so the new stars must already be included there
  // when this is called.
  history.unshift(entry(`star-${history.length + 1}`, ['Earned in the app', stars, 0], member.reward_stars));
}

type Moved = [reason: string, days_ago: number, display: string, third_line: string, more: Partial<RebateHistoryItem>];

/**
 * These amounts must be kept in step by hand, from the bottom up: 5.00 plus 30.62 is 35.62, and
 * less 17.12 that is 18.50. The 12.45 at the top is still locked and not part of any running
 * balance.
 */
const rebates: Moved[] = [
  [
    'transaction',
    15,
    'Unlock it with a look at your visit',
    '2019 Subaru Outback',
    { balance: '12.45', rebate_percentage: '5', ronumber: '48213', vehicle_filter: outback },
  ],
  ['checkout', 15, 'Spent at check-out', 'Invoice# 20418', { reduce_balance: '17.12', running_balance: '18.50' }],
  [
    'transaction',
    203,
    'Earned on your visit',
    '2019 Subaru Outback',
    {
      is_add_balance_case: true,
      balance: '30.62',
      running_balance: '35.62',
      rebate_percentage: '5',
      ronumber: '47102',
      vehicle_filter: outback,
    },
  ],
  [
    'manually_added',
    324,
    'Added by Marlow Street Garage',
    'Thanks for your patience',
    { is_add_balance_case: true, balance: '5.00', running_balance: '5.00' },
  ],
  ['enrolled', 342, 'Joined the rebate program', '', { running_balance: '0.00' }],
];

/**
 * The defaults describe an entry that moves no money; the last element of each tuple overrides
 * what differs.
 */
const rebate_history = state_of(({ subscriber }: Member) =>
  (subscriber.is_rebate_program_enrolled ? rebates : []).map(
    ([rebate_reason, days_ago, rebate_reason_display, third_line_data, more], at): RebateHistoryItem => ({
      id: `rebate-${at + 1}`,
      rebate_reason,
      is_add_balance_case: false,
      is_unlock_expired: false,
      balance: '',
      reduce_balance: '',
      running_balance: '',
      rebate_percentage: '',
      first_line_data: slashed(in_days(-days_ago)),
      rebate_reason_display,
      third_line_data,
      ronumber: '',
      vehicle_filter: '',
      ...more,
    }),
  ),
);

export const histories = {
  // Progress is two percent for each star, so 35 stars give 70 and 50 give 100. The enrollment
  // date matches the oldest entry, 500 days ago.
  get_enroll_reward_list(send, { member }) {
    return success({
      rewardbalance: member.reward_stars,
      reward_completed_process_perc: 2 * member.reward_stars,
      first_enroll_date: slashed(in_days(-500)),
      ...page_of(star_history(member), send, 'rewards_list_data', 'is_more_rewards'),
    });
  },
  // The 342 days are those of the "enrolled" entry in rebates; change both together.
  get_enroll_rebate_list(send, { member }) {
    return success({
      rebatebalance: member.rebate,
      first_enroll_date: slashed(in_days(-342)),
      ...page_of(rebate_history(member), send, 'rebate_list_data', 'is_more_rebate'),
    });
  },
} satisfies Replies;
