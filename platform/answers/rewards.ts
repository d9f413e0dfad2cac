import { type Answers, success } from '../contract.ts';

export const rewards: Answers = {
  check_reward_enrolled: (_send, { member: { subscriber }, world, location_id }) =>
    success({
      reward_coupon_status: world.shop.details(location_id).shop_info?.reward_coupon_data?.status ?? '0',
      reward_earn_status: subscriber.reward_earn_status,
      enroll_list: subscriber.enrolled_for_reward ? [{}] : [],
    }),
};
