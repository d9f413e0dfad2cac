import { inject, Service } from '@angular/core';

import { cached_list } from '../../core/cached-list';
import { list_of } from '../../core/kept-list';
import { Pages } from '../../core/pages';
import { HomeWays } from '../../entry/shared/home-ways';
import type { RebateHistoryItem, RewardHistoryItem } from '../actions';
import type { MovementWays } from './movement';

const rewards = list_of<RewardHistoryItem>('reward_menu_list_data');
const rebates = list_of<RebateHistoryItem>('rebate_menu_list_data');

/** The balance and the history of a program come together, and both of its pages show the same. */
export const reward_history = () =>
  cached_list(() => ({
    list: rewards,
    action: 'get_enroll_reward_list',
    rows: 'rewards_list_data',
    more: 'is_more_rewards',
  }));

export const rebate_history = () =>
  cached_list(() => ({
    list: rebates,
    action: 'get_enroll_rebate_list',
    rows: 'rebate_list_data',
    more: 'is_more_rebate',
  }));

@Service()
export class HistoryWays implements MovementWays {
  private readonly pages = inject(Pages);
  private readonly ways = inject(HomeWays);

  open_service(ronumber: string, vehicle_filter: string): Promise<boolean> {
    return this.ways.open_service(ronumber, vehicle_filter);
  }

  open_coupon(coupon_id: string): Promise<boolean> {
    return coupon_id ? this.ways.go('/coupon-detail', { coupon_id }) : this.ways.go('/used-coupons');
  }
}
