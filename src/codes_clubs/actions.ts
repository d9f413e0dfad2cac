import type { SubscriberData } from '../core/records';

declare module '../core/actions' {
  interface Actions {
    check_referral_code_assigned: {
      send: object;
      reply: Pick<SubscriberData, 'is_code_assigned' | 'referral_reward_status'>;
    };
  }
}
