import type { DeviceFields } from '../core/actions';
import type { CouponItem } from '../core/coupon-actions';
import type { MemberCounts, RewardEarnResult, SubscriberData, UnreadCounts } from '../core/records';

declare module '../core/actions' {
  interface Actions {
    /** With `is_background_load` the rows of every page up to this one. */
    get_coupons: {
      send: { mode: 'unused' | 'used'; page_type?: 'checkout'; page?: number; is_background_load?: boolean };
      reply: Partial<MemberCounts> & { coupon_list_data: CouponItem[]; is_more_coupon: boolean; next_page: string };
    };
    coupon_mark_as_used: { send: { id: string; voucher_act_id: string }; reply: UnreadCounts };

    /** Spends a part of the rebate balance; the check-out names what was spent by its id. */
    redeem_rebate_balance: {
      send: { redeem_amount: string };
      reply: MemberCounts & { redeem_rebate_saved_id: string };
    };
    save_checkout_vehicle: {
      send: {
        rating: 'below' | 'met' | 'exceeded';
        invoice_number: string;
        redeem_rebate_saved_id: string[];
      };
      reply: RewardEarnResult;
    };

    /** Answers "no_vehicle" when the code counts for one vehicle only and none is named. */
    activate_voucher_code_new: {
      kind: 'own_ids';
      send: {
        voucher_code_data: DeviceFields & {
          voucher_code: string;
          subscriber_id: string;
          customer_id: string;
          vehicle_profile_id?: string;
        };
      };
      /** The vehicle that was named; with "no_vehicle" what the code is for. */
      reply: Partial<
        Record<
          `vehicle_profile_${'year' | 'make' | 'model' | 'trim'}` | 'code' | 'deal_title' | 'affiliate_image_url',
          string
        >
      >;
    };

    check_reward_enrolled: {
      kind: 'own_ids';
      send: { reward_enrolled_data: { token: string; subscriber_id: string; customer_id: string } };
      /** Whoever has joined is in the list. */
      reply: Pick<SubscriberData, 'reward_earn_status'> & { reward_coupon_status: string; enroll_list: object[] };
    };
  }
}
