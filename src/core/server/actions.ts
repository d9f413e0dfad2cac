import type {
  ActiveMembershipData,
  AlreadyEarnedOfferData,
  AppData,
  RewardEarnResult,
  SessionReply,
  ShopLocation,
} from './records';

/** The fields of every reply, beside the action's own. */
export interface Reply {
  /** "success", "member_not_found", a status of the action's own, or any other failure. */
  status: string;
  /** Text for the customer. */
  message: string;
  /** With "member_not_found": the account's e-mail address, for the sign-in form. */
  email?: string;
}

/** The fields that describe the device in requests. */
export interface DeviceFields {
  device_token: string | null;
  os_type?: string;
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
  location_count: string;
  first_location_id: string;
  location_list_data_array: ShopLocation[] | null;
  shop_basic_info: {
    logo: string;
    logo_b: string;
    dark_mode_logo: string;
    shop_name: string;
    logo_for_mobileapp_location_list_page: 'a' | 'b';
  };
}

/**
 * The server's actions: what each needs beside the member's ids, and its reply on success. Each folder adds the actions
 * that it uses. The local platform uses the same types. An action with a special request or reply names its `kind`.
 */
export interface Actions {
  get_location_list: { kind: 'read'; send: null; reply: LocationList };
  shopdetails: { kind: 'read'; send: null; reply: AppData };

  auto_login: { send: null; reply: SessionReply };
  lite_auto_login: { send: null; reply: SessionReply };
  logout: { kind: 'keeps_session'; send: null; reply: unknown };
  remove_device_entry_from_location: { kind: 'keeps_session'; send: null; reply: unknown };

  /** The member's push switch on this device. */
  save_push_notification_value: {
    kind: 'own_ids';
    send: { push_data: DeviceFields & { token: string; subscriber_id: string; push_value: '1' | '0' } };
    reply: Pick<SessionReply, 'token' | 'subscriber_id' | 'push_value'> & Partial<RewardEarnResult>;
  };
  set_payment_intent: {
    send: { amount: string; invoice_number: string; invoice_id: string };
    reply: { payment_intent: { id: string; client_secret: string } };
  };
  get_subs_earned_offer_list: {
    kind: 'own_ids';
    send: { earned_coupon_data: { token: string; subscriber_id: string; customer_id: string } };
    reply: { already_earned_offer_data?: AlreadyEarnedOfferData };
  };
  check_membership_enrolled: {
    send: { token: string };
    reply: {
      is_membership_program_enrolled: boolean;
      is_membership_program_active: boolean;
      is_user_have_active_membership: boolean;
      subscriber_active_membership_data: ActiveMembershipData | null;
      /** The membership ends within ten days, and the message about that. */
      is_last10_day_expire_case: boolean;
      last_10days_expire_msg: string;
    };
  };
  /** A picture of the member, as a JPEG data address. */
  upload_vehicle_owner_profile_image_webview: {
    kind: 'own_ids';
    send: { profile_photo_data: string };
    reply: RewardEarnResult;
  };
  remove_profile_photo_or_vehicle_profile_photo: { send: { type: 'subscriber' }; reply: unknown };
  earn_customer_connect_recent_vist_star: { send: object; reply: RewardEarnResult & RecentVisit };
}

/** Stars that a member can still claim for the latest visit. */
export interface RecentVisit {
  will_customer_have_most_recent_vist_earn_star_case: boolean;
  service_visit_earn_star_val: string;
  ronumber_date_for_customer_connect_most_recent_visit: string;
  ronumber_for_customer_connect_most_recent_visit: string;
}

/**
 * How an action differs from the others, which send the member's ids, and end the session when the server doesn't know
 * the member:
 * - "read": has no request body;
 * - "open": for guests too, without ids;
 * - "own_ids": `send` contains the ids that the server needs;
 * - "keeps_session": "member_not_found" is a refusal like any other.
 * Neither of the first two ends a session.
 */
export type ActionKind = 'read' | 'open' | 'own_ids' | 'keeps_session';

/** The kind of each action that has one. None may be left out. */
export type ActionKinds = {
  [A in keyof Actions as Actions[A] extends { kind: ActionKind } ? A : never]: Actions[A] extends { kind: infer K }
    ? K
    : never;
};
