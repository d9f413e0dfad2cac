import type { DeviceFields } from '../core/server/actions';
import type { RebateEnrolled, RewardEarnResult, SubscriberData, Truth } from '../core/server/records';
import type { ContactMethod } from '../payments/actions';

interface MemberIds {
  subscriber_id: string;
  customer_id: string;
}

/** The stars that the member has earned by joining a program. */
export type StarsForJoining = Pick<
  RewardEarnResult,
  'is_reward_star_earned_case' | 'is_reward_coupon_earned_case' | 'earned_star_count'
>;

/** One change of the member's star balance. */
export interface RewardHistoryItem {
  id: string;
  adjustment_type: 'Added' | 'Used';
  star_reason: string;
  star_reason_display: string;
  is_normal_type_star_earn_case: Truth;
  /** Whether a tap opens the visit that earned the stars. */
  show_service_detail: Truth;
  star_adjusted: string;
  star_balance: string;
  date_adjusted: string;
  ronumber: string;
  vehicle_filter: string;
  vehicle_checkout_invoice_number: string;
  coupon_id: string;
}

/** One change of the member's rebate balance. `rebate_reason` decides which fields are filled in. */
export interface RebateHistoryItem {
  id: string;
  rebate_reason: string;
  is_add_balance_case: Truth;
  is_unlock_expired: Truth;
  balance: string;
  reduce_balance: string;
  running_balance: string;
  rebate_percentage: string;
  first_line_data: string;
  rebate_reason_display: string;
  third_line_data: string;
  ronumber: string;
  vehicle_filter: string;
}

interface HistoryRequest {
  page?: number;
  is_background_load?: boolean;
}

export interface PastMembershipItem {
  id: string;
  membership_id: string;
  annual_fee: string;
  expire_in_title: string;
  membership_title: string;
  enrolled_with_title: string;
  membership_expire_text: string;
  promo_paid_amount_line_text: string;
}

/** The card, and the contact for the receipt, of a payment for a membership. */
interface MembershipCharge extends MemberIds, DeviceFields {
  pay_amount: string;
  membership_id: string;
  saved_card_id: string;
  invoice_email: string;
  invoice_phone: string;
  contact_method: ContactMethod;
}

declare module '../core/server/records' {
  interface ShopInfo {
    /** The text for a shop that takes no cards: only a promo code opens the membership. */
    membership_coupon_only_allow_msg?: string;
  }
}

declare module '../core/server/actions' {
  interface Actions {
    check_rebate_enrolled: {
      send: { token: string };
      reply: Pick<
        SubscriberData,
        'rebate_program_status' | 'rebate_earn_status' | 'is_rebate_program_enrolled' | 'customer_id'
      >;
    };
    /** Joins the rewards. */
    save_enroll_step: {
      kind: 'own_ids';
      send: { enroll_data: MemberIds & DeviceFields };
      reply: { added_star: string; remain_star_for_coupon: string };
    };
    /** Status "customer_not_connected": the member isn't connected to a customer record of the shop any more. */
    save_rebate_enroll_step: {
      kind: 'own_ids';
      send: { enroll_data: MemberIds & DeviceFields };
      reply: RebateEnrolled & StarsForJoining;
    };
    get_enroll_reward_list: {
      send: HistoryRequest;
      reply: {
        rewardbalance: string;
        reward_completed_process_perc: string;
        first_enroll_date: string;
        rewards_list_data: RewardHistoryItem[];
        is_more_rewards: boolean;
        next_page: string;
      };
    };
    get_enroll_rebate_list: {
      send: HistoryRequest;
      reply: {
        rebatebalance: string;
        first_enroll_date: string;
        rebate_list_data: RebateHistoryItem[];
        is_more_rebate: boolean;
        next_page: string;
      };
    };

    /** Succeeds if the code is valid for this membership. */
    apply_membership_vouchercode: {
      send: { token: string; voucher_code: string; membership_id: string };
      reply: unknown;
    };
    /** Joins the membership. Charges the card only if `pay_amount` is set. */
    save_membership_enroll_step: {
      kind: 'own_ids';
      send: {
        enroll_data: MembershipCharge & {
          voucher_code: string;
          is_voucher_code_applied: boolean;
          is_member_signup_coupon_case: boolean;
          member_signup_coupon_id: string;
          is_free_enrollment_case: boolean;
          is_auto_renew: boolean;
        };
      };
      reply: StarsForJoining;
    };
    /** Turns the auto-renewal of the active membership on or off. */
    change_membership_auto_renew_status: {
      send: DeviceFields & {
        membership_id: string;
        membership_enrolled_id: string;
        is_auto_renew: '1' | '0';
        saved_card_id: string;
      };
      reply: unknown;
    };
    /** Pays for another year after the auto-renewal has failed. */
    manually_renew_membership: {
      kind: 'own_ids';
      send: { enroll_data: MembershipCharge & { membership_enrolled_id: string } };
      reply: unknown;
    };
    get_subscriber_past_membership: {
      send: { page?: number; is_background_load?: boolean };
      reply: {
        subscriber_past_membership_list_data: PastMembershipItem[];
        is_more_data: boolean;
        next_page: string;
      };
    };
  }
}
