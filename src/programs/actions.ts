import type { SubscriberData } from '../core/records';

declare module '../core/actions' {
  interface Actions {
    check_rebate_enrolled: {
      send: { token: string };
      reply: Pick<
        SubscriberData,
        'rebate_program_status' | 'rebate_earn_status' | 'is_rebate_program_enrolled' | 'customer_id'
      >;
    };
  }
}
