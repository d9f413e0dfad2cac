import type { DeviceFields } from '../core/server/actions';
import type { RewardEarnResult, SubscriberData, Truth } from '../core/server/records';

export type SharedMode = 'not_shared' | 'shared';

/** A code that the member can give to a friend. The app shows its dates unchanged; "" means not yet. */
export interface ReferralCode {
  id: string;
  code: string;
  deal_title: string;
  voucher_code_image: string;
  header_image: string;
  last_shared_date: string;
  /** Once it is set, the code can't be shared any more. */
  last_activation_date: string;
  last_code_activated_by_name: string;
  reward_added_date: string;
  share_content: string;
  share_subject: string;
  voucher_page_type: SharedMode;
  /** The member has already earned the stars for sharing it. */
  is_reward_star_earned: Truth;
}

type Delivery = '' | 'delivered' | 'pending' | 'failed';

/** An event of a gift code: an invitation, its activation, or both; or the reward. */
export interface GiftCodeHistoryItem {
  friend_email: string;
  friend_phone: string;
  friend_name: string;
  sent_date: string;
  /** The status of the e-mail. */
  status: Delivery;
  sms_status: Delivery;
  activation_date: string;
  code_activated_by_name: string;
  reward_added_date: string;
  /** The member's reward for the friend's visit. */
  coupon_id: string;
}

interface Cellphone {
  cellphone_data: DeviceFields & { phone: string; subscriber_id: string };
}

declare module '../core/server/actions' {
  interface Actions {
    check_referral_code_assigned: {
      send: object;
      reply: Pick<SubscriberData, 'is_code_assigned' | 'referral_reward_status'>;
    };

    /** With `is_background_load`, the reply has the rows of all pages up to `page`, as in the history below. */
    get_referral_code_list: {
      send: { mode: SharedMode; page?: number; is_background_load?: boolean };
      reply: { referrals_code_list_data: ReferralCode[]; is_more_code: Truth; next_page: string };
    };
    get_voucher_code_data: { send: { voucher_code_id: string }; reply: { referrals_code_data: ReferralCode } };
    get_gift_code_history: {
      send: { voucher_code_id: string; page?: number; is_background_load?: boolean };
      reply: { gift_code_history_data: GiftCodeHistoryItem[]; is_more_gift_code_history: Truth; next_page: string };
    };
    /** The shop sends the invitation, in the member's name. */
    share_gift_code: {
      send: {
        deal_title: string;
        gift_code: string;
        voucher_id: string;
        name: string;
        email: string;
        phone: string;
        invite_method: 'email' | 'text';
      };
      reply: RewardEarnResult;
    };

    update_birthdate: {
      kind: 'own_ids';
      /** `birth_date` is a month and a day: "03/07". */
      send: { birthdate_data: DeviceFields & { birth_date: string; subscriber_id: string } };
      reply: RewardEarnResult;
    };

    /** Status "verified": another account has the number. */
    check_cellphone: { kind: 'own_ids'; send: Cellphone; reply: unknown };
    /** Texts an invitation to the club. The member joins by replying to it. */
    save_cellphone: { kind: 'own_ids'; send: Cellphone; reply: unknown };
    send_profile_phone_text_club_verification_code: { send: { phone: string } | { type: 'resend' }; reply: unknown };
    /** Status "code_not_found": the code is wrong. */
    verify_profile_phone_text_club_verification_code: {
      kind: 'keeps_session';
      send: { sms_verification_code: string };
      reply: RewardEarnResult;
    };
  }
}
