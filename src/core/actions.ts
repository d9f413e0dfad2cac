import type {
  ActiveMembershipData,
  AlreadyEarnedOfferData,
  AppData,
  Numeric,
  RewardEarnResult,
  SessionReply,
  ShopLocation,
} from './records';

/** What every action answers with, beside its own fields. */
export interface Reply {
  /** "success", "member_not_found", a status of the action's own, or any other failure. */
  status: string;
  /** Text for the customer. */
  message: string;
  /** With "member_not_found": the account's address, for the sign-in form. */
  email?: string;
}

/** What describes the device in requests. */
export interface DeviceFields {
  device_token: string | null;
  os_type?: string;
  device_cordova?: string;
  device_model?: string;
  device_version?: string;
  device_manufacturer?: string;
  app_version_number?: string;
  app_build_number?: string;
  device_id?: string;
  time_sensitive_notifications?: boolean;
  scheduled_summary?: boolean;
}

export interface LocationList {
  is_multi_location: boolean;
  location_count: Numeric;
  first_location_id: Numeric;
  location_list_data_array: ShopLocation[];
  shop_basic_info: {
    logo: string;
    logo_b: string;
    dark_mode_logo: string;
    shop_name: string;
    logo_for_mobileapp_location_list_page: 'a' | 'b';
  };
}

/**
 * The server's actions: what each is sent, beside the member's ids, and what it answers on success. Each folder adds the
 * actions that it uses. The local platform is typed by the same list.
 */
export interface Actions {
  get_location_list: { send: null; reply: LocationList };
  shopdetails: { send: null; reply: AppData };

  auto_login: { send: null; reply: SessionReply };
  lite_auto_login: { send: null; reply: SessionReply };
  logout: { send: null; reply: unknown };
  remove_device_entry_from_location: { send: null; reply: unknown };

  /** The member's push switch on this device. */
  save_push_notification_value: {
    send: { push_data: DeviceFields & { token: string; subscriber_id: string; push_value: '1' | '0' } };
    reply: Pick<SessionReply, 'token' | 'subscriber_id' | 'push_value'> & Partial<RewardEarnResult>;
  };
  set_payment_intent: {
    send: { amount: string; invoice_number: string; invoice_id: string };
    reply: { payment_intent: { id: string; client_secret: string } };
  };
  get_subs_earned_offer_list: {
    send: { earned_coupon_data: { token: string; subscriber_id: string; customer_id: string } };
    reply: { already_earned_offer_data: AlreadyEarnedOfferData };
  };
  check_membership_enrolled: {
    send: { token: string };
    reply: {
      is_membership_program_enrolled: boolean;
      is_membership_program_active: boolean;
      is_user_have_active_membership: boolean;
      subscriber_active_membership_data: ActiveMembershipData | null;
    };
  };
  /** A picture of the member, as a JPEG data address. */
  upload_vehicle_owner_profile_image_webview: { send: { profile_photo_data: string }; reply: RewardEarnResult };
  remove_profile_photo_or_vehicle_profile_photo: { send: { type: 'subscriber' }; reply: unknown };
  earn_customer_connect_recent_vist_star: { send: object; reply: RewardEarnResult & RecentVisit };
}

/** Stars that a member can still claim for the latest visit. */
export interface RecentVisit {
  will_customer_have_most_recent_vist_earn_star_case: boolean;
  service_visit_earn_star_val: Numeric;
  ronumber_date_for_customer_connect_most_recent_visit: string;
  ronumber_for_customer_connect_most_recent_visit: string;
}

/** Read-only actions: no body, no session. */
export const reads: ReadonlySet<string> = new Set([
  'get_location_list',
  'shopdetails',
  'get_autofaq',
  'get_autoteam',
  'get_auto_services',
  'get_review_form_setting',
  'get_servicehours_details',
  'get_payment_accepted',
  'get_followus',
  'get_privacy_n_terms_of_use',
]);

/** Open to guests: there are no ids to send, and no session that could end. */
const of_guests = [
  'login',
  'checkCreateAccountSocialLogin',
  'check_email_exists',
  'save_registration_data',
  'resend_verification',
  'check_user_verified',
  'verify_sms_code',
  'activate_account_by_email',
  'forget_password_request',
  'forget_password_confirm',
  'forget_password_complete',
  'get_drop_off_location_details',
  'get_single_membership_data',
  'send_call_text_request',
  'send_shop_address',
];

/** Actions whose data doesn't begin with the member's ids: they carry them in a record of their own, or none. */
export const without_ids: ReadonlySet<string> = new Set([
  ...of_guests,
  'get_subs_earned_offer_list',
  'check_reward_enrolled',
  'save_push_notification_value',
  'upload_vehicle_owner_profile_image_webview',
]);

/** Actions for which "member_not_found" is a refusal like any other and doesn't end the session. */
export const keeps_session: ReadonlySet<string> = new Set([
  ...reads,
  ...of_guests,
  'logout',
  'remove_device_entry_from_location',
  'parse_deeplink_url',
]);
