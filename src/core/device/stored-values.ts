import type {
  AlreadyEarnedOfferData,
  AppData,
  CustomerData,
  MemberCounts,
  PreviousUser,
  ShopLocation,
  SubscriberData,
} from '../server/records';

/** Every value that the device stores between two runs of the app. */
export interface Stored {
  APP_DATA_KEY: AppData;
  PUSHWOOSH_TOKEN_KEY: string;
  TOKEN_DATA_KEY: string;
  IS_PUSH_ENABLED_KEY: boolean;
  twilio_subscriber_token_key: string;
  /** Texts. An earlier version stored numbers, here and in the location. */
  subscriber_id: string | number;
  customer_id: string | number;
  subscriber_data: SubscriberData;
  customer_data: CustomerData;
  member_counts: MemberCounts;
  already_earned_offer_data: AlreadyEarnedOfferData;
  LOCATION_ID_KEY: string | number;
  location_list_key: ShopLocation[];
  is_remember_me_key: '1' | '0';
  is_touch_id_key: '1' | '0';
  previous_user_key: PreviousUser;
  next_tour_step_show_datetime_key: string;
  login_source_data_key: 'normal' | 'social';
}

/** The values that belong to one member. Sign-out removes them. */
export const of_session: readonly (keyof Stored)[] = [
  'TOKEN_DATA_KEY',
  'subscriber_id',
  'customer_id',
  'IS_PUSH_ENABLED_KEY',
  'subscriber_data',
  'customer_data',
  'member_counts',
  'already_earned_offer_data',
  'twilio_subscriber_token_key',
  'login_source_data_key',
];

export const secrets: readonly (keyof Stored)[] = ['TOKEN_DATA_KEY', 'twilio_subscriber_token_key'];
