import { cached_list } from '../../core/cache/cached-list';
import { list_of } from '../../core/cache/cache';
import type { RebateHistoryItem, RewardHistoryItem } from '../actions';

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
