import type { ActionKinds, DeviceFields } from '../core/actions';
import type { RewardEarnResult, SubscriberData } from '../core/records';

declare module '../core/actions' {
  interface Actions {
    check_referral_code_assigned: {
      send: object;
      reply: Pick<SubscriberData, 'is_code_assigned' | 'referral_reward_status'>;
    };

    update_birthdate: {
      /** The date is a month and a day, as in "03/07". */
      send: { birthdate_data: DeviceFields & { birth_date: string; subscriber_id: string } };
      reply: RewardEarnResult;
    };
  }
}

export const action_kinds: ActionKinds = {
  update_birthdate: 'own_ids',
};
