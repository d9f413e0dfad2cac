import type { DeviceFields } from '../core/server/actions';
import type { MemberCounts, RewardEarnResult, SubscriberData, UnreadCounts } from '../core/server/records';

/** One of a member's coupons. The app shows its dates unchanged. */
export interface CouponItem {
  id: string;
  voucher_act_id: string;
  /** "0" not used, "1" used. */
  status: '0' | '1';
  unread: '0' | '1';
  /** A "member_signup" coupon can be neither printed nor marked as used. */
  coupon_type: string;
  coupon_status: '' | 'used';
  promo_code: string;
  Qty: string;
  coupon_title: string;
  coupon_name: string;
  sub_title: string;
  expire_date: string;
  date_added: string;
  used_date: string;
  additional_terms: string;
  coupon_image_src: string;
  coupon_image_url_src: string;
  is_vehicle_voucher_activated_case: boolean;
  vehicle_year: string;
  vehicle_make: string;
  vehicle_model: string;
  vehicle_trim: string;
  vehicle_make_logo: string;
  vehicle_make_logo_src: string;
  is_tap_to_enroll_membership_case: boolean;
}

/** A single coupon, with the logos for its print. */
export interface CouponDetail extends CouponItem {
  logo_src: string;
  logo_b_src: string;
  dark_mode_logo_src: string;
  /** The number of these coupons in a membership. */
  coupon_count?: string;
}

declare module '../core/server/actions' {
  interface Actions {
    get_single_coupon_details: {
      send: { coupon_id: string };
      reply: UnreadCounts & { single_coupon_data: CouponDetail };
    };
    get_membership_single_coupon_details: { send: { coupon_id: string }; reply: { single_coupon_data: CouponDetail } };
    /** With `is_background_load`, the reply has the rows of all pages up to `page`. */
    get_coupons: {
      send: { mode: 'unused' | 'used'; page_type?: 'checkout'; page?: number; is_background_load?: boolean };
      reply: Partial<MemberCounts> & { coupon_list_data: CouponItem[]; is_more_coupon: boolean; next_page: string };
    };
    coupon_mark_as_used: { send: { id: string; voucher_act_id: string }; reply: UnreadCounts };

    /** The check-out later sends `redeem_rebate_saved_id`. */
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

    /** Status "no_vehicle": the code is valid for one vehicle only, and the request names none. */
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
      /** The vehicle of the request. With "no_vehicle", the code and its deal. */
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
      /** `enroll_list` isn't empty if the member has joined. */
      reply: Pick<SubscriberData, 'reward_earn_status'> & { reward_coupon_status: string; enroll_list: object[] };
    };
  }
}
