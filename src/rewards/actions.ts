import type { SubscriberData } from '../core/records';

declare module '../core/actions' {
  interface Actions {
    check_reward_enrolled: {
      send: { reward_enrolled_data: { token: string; subscriber_id: string; customer_id: string } };
      /** Whoever has joined is in the list. */
      reply: Pick<SubscriberData, 'reward_earn_status'> & { reward_coupon_status: string; enroll_list: object[] };
    };
  }
}
