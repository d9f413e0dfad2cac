import { cached_list } from '../../core/cache/cached-list';
import { list_of } from '../../core/cache/cache';
import type { RebateHistoryItem, RewardHistoryItem } from '../actions';

const rewards = list_of<RewardHistoryItem>('reward_menu_list_data');
const rebates = list_of<RebateHistoryItem>('rebate_menu_list_data');

/** One reply has both the balance and the history, so both pages of a program share this list. */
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
