/*
 * Checks how entries of both histories become rows. Each case lays a few fields over a base entry,
 * converts it and compares the result. It then calls `open`, if there is one, and looks at what
 * the fake navigation has written down.
 */
import type { RebateHistoryItem, RewardHistoryItem } from '../actions';
import { rebate_movement } from './rebate-movement';
import { reward_movement } from './reward-movement';

/** Its methods use `this`, like those of `HomeNavigation`, so the code under test must not detach them. */
const navigation = {
  opened: [] as string[],
  // `push` returns the new length, which is at least 1 here, so the promise gives true.
  async open_service(ronumber = '', vehicle = '') {
    return !!this.opened.push(`visit ${ronumber} of ${vehicle}`);
  },
  async go(path: string, { coupon_id = '' } = {}) {
    return !!this.opened.push(`${path} ${coupon_id}`);
  },
};
// The cases share this array. Without emptying it, a case would find the call of an earlier one at
// index 0.
beforeEach(() => navigation.opened.splice(0));

/**
 * The check-out case adds the number 20418 to these fields, which proves that its link uses the
 * check-out's invoice and not `ronumber`.
 */
const visit = { ronumber: '48213', vehicle_filter: 'outback', show_service_detail: true };
const stars = { adjustment_type: 'Added', star_adjusted: 5, star_balance: 1, star_reason_display: 'A reason' } as const;

test.each<[what: string, item: Partial<RewardHistoryItem>, expected: string | undefined, leads_to?: string]>([
  ['a visit', { star_reason: 'Transaction', ...visit }, 'plus Transaction# 48213', 'visit 48213 of outback'],
  ['a visit without details', { star_reason: 'tag_service_visit', ronumber: '7' }, 'plus Tagged invoice# 7'],
  ['a coupon', { adjustment_type: 'Used', coupon_id: '9' }, 'minus Reward Earned', '/coupon-detail 9'],
  ['stars that the shop has removed', { adjustment_type: 'Used', star_reason: 'manually_removed' }, 'minus A reason'],
  [
    'a check-out',
    { star_reason: 'checkout_vehicle', ...visit, vehicle_checkout_invoice_number: '20418' },
    'plus A reason',
    'visit 20418 of outback',
  ],
  ['stars earned in another way', { star_reason: 'birthday', is_normal_type_star_earn_case: 1 }, 'plus A reason'],
  ['nothing for an unknown entry', { star_reason: 'new' }, undefined],
])('the star history shows %s', (_what, item, expected, leads_to) => {
  const moved = reward_movement({ ...stars, ...item } as RewardHistoryItem, navigation);
  // For an unknown entry `&&` passes on undefined; otherwise mark and title form one text, such as
  // "plus Transaction# 48213".
  expect(moved && [moved.mark, moved.title].join(' ')).toBe(expected);
  moved?.open?.();
  // A case without `leads_to` expects undefined, so nothing may have been opened.
  expect(navigation.opened[0]).toBe(leads_to);
});

/**
 * The three amounts differ, so a mix-up shows: what was spent must be $3.00, not $12.45.
 */
const rebate = {
  balance: '12.45',
  reduce_balance: '3.00',
  running_balance: '18.50',
  ronumber: '1',
  vehicle_filter: 'x',
};

test.each<[what: string, item: Partial<RebateHistoryItem>, expected: object | undefined]>([
  ['earned', { rebate_reason: 'transaction', is_add_balance_case: 1 }, { mark: 'plus', amount: '$12.45' }],
  ['locked', { rebate_reason: 'transaction' }, { mark: 'look', locked: '12.45', balance: undefined }],
  ['no longer locked', { rebate_reason: 'transaction', is_unlock_expired: 1 }, { balance: '$18.50 (balance)' }],
  ['spent', { rebate_reason: 'checkout' }, { mark: 'minus', amount: '$3.00' }],
  ['enrolled', { rebate_reason: 'enrolled' }, { amount: 'Enrolled', mark: undefined }],
  ['unknown', { rebate_reason: 'new' }, undefined],
])('the rebate history shows what was %s', (_what, item, expected) => {
  const moved = rebate_movement({ ...rebate, ...item } as RebateHistoryItem, navigation);
  if (expected) expect(moved).toMatchObject(expected);
  else expect(moved).toBeUndefined();
  moved?.open?.();
  // The expectation follows `moved.open`, so this checks where a link leads, not which entries
  // have one.
  expect(navigation.opened).toEqual(moved?.open ? ['visit 1 of x'] : []);
});
