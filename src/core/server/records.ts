/** The records that the whole app reads. A `Flag` is a text, "1" or "0"; of a `Truth` only the truth value matters. */

export type Flag = '1' | '0' | '';
export type Truth = boolean | number | string | null;

export interface UnreadCounts {
  unread_msg_count: string;
  unread_chat_msg_count: string;
  total_unread_count: string;
  open_invoice_count: string;
  unread_coupon_count: string;
}

/** Every counter and balance of a member. */
export interface MemberCounts extends UnreadCounts {
  reward_star_count: string;
  available_rebate_balance: string;
  available_unlock_rebate_balance: string;
}

export type StarAction =
  | 'add_payment_method'
  | 'add_vehicle_profile'
  | 'allow_push_notifications'
  | 'checkout_vehicle'
  | 'connect_to_customer'
  | 'enroll_in_membership_program'
  | 'enroll_in_rebate_program'
  | 'join_text_club'
  | 'request_referral_codes'
  | 'schedule_appointment'
  | 'share_referral_codes'
  | 'signup_for_birthday_club'
  | 'upload_subscriber_profile_photo';

/** Which of these actions earn the member stars, and how many. */
export type StarsFor<Action extends string> = Partial<
  Record<`${Action}_earn_star_status`, Flag> & Record<`${Action}_earn_star_val`, string>
>;
type StarOffers = StarsFor<StarAction>;

export interface Staff {
  staff_avatar: string;
}

export interface ActiveMembershipData {
  membership_id: string;
  membership_enrolled_id: string;
  membership_title: string;
  membership_annual_fee_title: string;
  module_image: string;
  enrolled_with_title?: string;
  membership_expire_text?: string;
  promo_paid_amount_line_text?: string;
  is_coupons_assigned: Truth;
  global_auto_renewal: Flag;
  is_auto_renew: Flag;
  auto_renew_off_warning_msg: string;
  auto_renew_event_status: '' | 'success' | 'fail';
  auto_renew_event_msg: string;
  is_active_membership_advance_auto_renew_case?: Truth;
  will_membership_expire_today?: Truth;
  expire_date: string;
  membership_expire_date_display: string;
  annual_fee: string;
  auto_renewal_annual_fee: string;
  save_amount_when_auto_renewal: string;
  saved_card_data: SavedCard | null;
  membership_discount: string;
  membership_applies: string;
  membership_promocode: string;
}

/** A card on file. */
export interface SavedCard {
  id: string;
  /** The member's first choice. */
  is_default: Flag;
  card_brand: string;
  card_brand_display: string;
  card_last4_digit: string;
  /** A picture of the brand; "" for none. */
  card_type_logo: string;
  /** "01" to "12" */
  card_exp_month: string;
  card_exp_year: string;
  is_card_expired: Truth;
  /** The last day on which it is valid, its parts joined by hyphens. */
  card_expiry_full_date: string;
  name_on_card: string;
  zip: string;
}

/** The coupon of a new member, which pays for the first membership. */
interface MemberSignupCoupon {
  id: string;
  promo_code: string;
  promo_code_brief_desc: string;
  expire_date_display: string;
}

/** The member's account record. */
export interface SubscriberData extends StarOffers {
  id: string;
  first_name: string;
  last_name: string;
  name: string;
  email: string;
  cell_phone: string;
  cell_phone_status: '' | 'VERIFIED' | 'PENDING';
  verify_cell_phone: string;
  profile_cell_status: '' | 'pending' | 'stop' | 'verify';
  opt_in_date: string;
  profile_img: string;
  birthday: string;
  birth_month: string;
  birth_day: string;
  birth_date_display: string;
  registerdate: string;
  updatedate: string;
  location_id: string;
  customer_id: string;
  push_value: Flag;
  facebook_user_id: string;
  google_user_id: string;
  apple_user_id: string;
  chat_id: string;
  chat_alert: '' | 'text_msg' | 'app_alert' | 'both';
  chat_join_staff_list: Staff[];
  chat_will_join_staff_list: Staff[];
  specials: Flag;
  specials_sms: Flag;
  appt_reminders: Flag;
  appt_reminders_sms: Flag;
  reward_alert: string;
  reward_alert_sms: Flag;
  service_alert: string;
  service_alert_sms: Flag;
  car_care_tips: string;
  enewsletter: string;
  reward_earn_status: Flag;
  enrolled_for_reward: Truth;
  is_rebate_program_enrolled: Truth;
  rebate_program_status?: Flag;
  rebate_earn_status: Flag;
  is_show_rebate_menu: Truth;
  is_membership_program_active: Truth;
  is_membership_program_enrolled: Truth;
  is_user_have_active_membership: Truth;
  subscriber_active_membership_data: ActiveMembershipData | null;
  active_membership_auto_renew_status: Flag;
  auto_renew_event_status: '' | 'success' | 'fail';
  is_last10_day_expire_case: Truth;
  last_10days_expire_msg: string;
  home_page_membership_perks_data: MembershipPerk[] | '';
  home_page_new_module_card_list: HomeModuleCard[];
  is_custom_membership_module_available: Truth;
  is_custom_rebate_module_available: Truth;
  is_active_member_signup_coupon_available: Truth;
  member_signup_coupon_data: MemberSignupCoupon | null;
  primary_card_data: SavedCard | null;
  referral_reward_status?: Flag;
  is_code_assigned: Flag;
  assigned_voucher_code_data: { id: string } | null;
  total_account_profile_star_count: string;
}

/** The shop's customer record on file that is connected to the account. */
export interface CustomerData {
  strCandidateFullName: string;
  lCandidateExtID: string;
  added_date: string;
  updated_date: string;
  dtTransactionDate: string;
}

/** The reply to every kind of sign-in. */
export interface SessionReply extends MemberCounts {
  token: string;
  subscriber_id: string;
  customer_id: string;
  fname: string;
  lname: string;
  push_value: string;
  subscriber_data: SubscriberData | null;
  customer_data: CustomerData | null;
  twilio_user_token: string;
}

/** The member who signed in last on this device, for the sign-in page. */
export interface PreviousUser {
  email: string;
  profile_img: string;
  /** The store at which the member has the account. */
  location_id?: string;
}

/** 0 hides an offer that the member has used. An offer that is missing here is still open. */
export type AlreadyEarnedOfferData = Partial<
  Record<
    | 'is_show_birthday_coupon'
    | 'is_show_facebook_coupon'
    | 'is_show_membership'
    | 'is_show_rebate'
    | 'is_show_reward_coupon'
    | 'is_show_signup_coupon'
    | 'is_show_smstext_coupon',
    string
  >
>;

/** The reply to an action that may have earned stars. */
export interface RewardEarnResult {
  is_reward_star_earned_case: boolean;
  is_reward_coupon_earned_case: boolean;
  earned_reward_coupon_title: string;
  total_earned_star_count: string;
  earned_star_count: string;
  remain_star_for_coupon: string;
  earned_reward_coupon_id: string;
}

/** What a member gets for joining the rebate program. */
export interface RebateEnrolled {
  is_instant_rebate_earn_case: boolean;
  instant_rebate_balance: string;
  instant_rebate_earn_popup_second_line: string;
}

/** One card of a home page. The server composes it, and each type uses some of the fields. */
export interface HomeModuleCard {
  type: string;
  class?: string;
  top_title?: string;
  image?: string;
  video?: string;
  bold_title?: string;
  link_text?: string;
  link_url?: string;
  is_custom_url?: Flag;
  annual_fee_display?: string;
  membership_top_title?: string;
  click_here_text?: string;
  year_free_text?: string;
  coupon_expire_text?: string;
  title?: string;
  rewardbalance?: string;
  reward_completed_process_perc?: string;
  reward_target_stars?: string;
  needed_star_for_next_reward?: string;
  title_first_part?: string;
  title_second_part?: string;
  don_miss_text?: string;
  ronumber?: string;
  vehicle_filter?: string;
}

export interface MembershipPerk {
  type: string;
  membership_id: string;
  status: Flag;
  icon: string;
  title: string;
  desc: string;
  company_name: string;
  phone: string;
  url: string;
  instruction: string;
  network_name: string;
  password: string;
}

/** The member's progress in a tour. The server decides its order. */
export interface TourRecord {
  /** Empty when no step is left. */
  next_step_name: string;
  /** In per cent. */
  process_bar_percent: string;
}

/** How long the invitation to continue a tour stays hidden. */
export type TourPause = 'hide_some_days' | 'remind_next_time';

/** One slide of the intro tour. */
interface TourStep {
  tour_step_type: string;
  fa_class: string;
  header: string;
  title: string;
  sub_title: string;
  image: string;
}

/** A model year, make or model to choose. */
export interface CarChoice {
  value: string;
  display: string;
  /** Shown, but can't be chosen. */
  is_disable?: Truth;
}

/** A vehicle that is being added, as the vehicle-data service knows it. */
export interface VehicleApiDetails {
  year: string;
  make: string;
  model: string;
  engine_url: string;
  vehicle_vin: string;
  /** The shop's record in which the vehicle was found. */
  vehicle_id: string;
}

export interface TrimLevel {
  trim_name: string;
  trim_value: string;
}

/** An appointment for the customer's own calendar. */
export interface CalendarRecord {
  calendar_event_name: string;
  calendar_event_description: string;
  event_location: string;
  appt_start_date_time_for_js: string;
  appt_end_date_time_for_js: string;
  shop_url: string;
}

/** One location of the shop, as the location list shows it. */
export interface ShopLocation {
  location_id: string;
  shop_name: string;
  address: string;
  city: string;
  state: string;
  zip: string;
  guest_home_banner_data: { guest_home_image: string } | null;
}

/** The settings of a loyalty program. Each program has some of them. */
export interface ProgramModuleData {
  status: Flag;
  header?: string;
  title?: string;
  sub_title?: string;
  one_line_title?: string;
  description?: string;
  coupon_amt?: string;
  module_image?: string;
  terms_list?: string[];
  additional_terms?: string;
  tour_step_header?: string;
  tour_step_title?: string;
  tour_step_sub_title?: string;
  enrollment?: string;
  active_enrollment?: Flag;
  stars?: string;
  like_app_url?: string;
  rebate_promocode?: string;
  authorize_3rd_party_posting_status?: Flag;
  question_how_would_you_rate_our_service_on_this_visit_status?: Flag;
  question_likely_to_refer_a_friend_status?: Flag;
  question_comments_status?: Flag;
  question_how_would_you_rate_our_service_on_this_visit_required?: Flag;
  question_likely_to_refer_a_friend_required?: Flag;
  question_comments_required?: Flag;
  membership_id?: string;
  membership_title?: string;
  membership_annual_fee_title?: string;
  annual_fee?: string;
  auto_renewal?: Flag;
  auto_renewal_annual_fee?: string;
  save_amount_when_auto_renewal?: string;
  auto_renewal_date?: string;
  membership_expire_date_display?: string;
  is_coupons_assigned?: Truth;
}

export interface DropOffLocation {
  /** "own" is the shop itself. */
  drop_off_location_id: string;
  location_id: string;
  location_name: string;
  location_name_for_dropdown: string;
  map_location_name: string;
  drop_off_location_logo_url: string;
  dark_mode_drop_off_location_logo_url: string;
  drop_off_service_hour_one_line: string;
  drop_off_location_vcard_url: string;
  address: string;
  city: string;
  state: string;
  zip: string;
  phone: string;
  shop_address: string;
  latitude: string;
  longitude: string;
}

export interface ShopHolidayStatus {
  shop_status: string;
  holiday_status: string;
  shop_open_close_status?: 'open' | 'close' | '';
}

type DataSyncSettings = Record<
  | `subsc_signup_${'special' | 'carcaretips' | 'enewsletter' | 'reward' | 'service' | 'appt'}_email`
  | `subsc_signup_${'special' | 'appt' | 'reward' | 'service'}_sms`,
  Flag
>;

/** "a" and "b" are the shop's two logos. */
type LogoChoice = 'a' | 'b' | '';
export type LogoPlace =
  'loading_page' | 'header' | 'sidebar' | 'print_page' | 'guest_member_home_page' | 'tour_step' | 'location_list_page';

/** The shop's settings; a shop may leave out any of them. */
export interface ShopInfo extends Partial<Record<`logo_for_mobileapp_${LogoPlace}`, LogoChoice>> {
  shop_name?: string;
  phone?: string;
  address?: string;
  city?: string;
  state?: string;
  zip?: string;
  latitude?: string;
  longitude?: string;
  landing_page?: string;
  http_protocol?: string;
  country_code?: string;
  primary_staff_first_last_name?: string;
  primary_staff_title?: string;
  primary_staff_image_path?: string;
  shop_n_holiday_status?: ShopHolidayStatus;
  domain?: string;
  shop_address?: string;
  service_hour_one_line?: string;
  corporate_vcard_url?: string;
  android_app_url?: string;
  iphone_app_url?: string;

  logo_src?: string;
  logo_b_src?: string;
  dark_mode_logo_src?: string;
  review_stars?: string;

  android_app_status?: string;
  iphone_app_status?: string;
  dropoff_form_link?: string;
  appt_external_url?: string;
  appt_external_url_status?: Flag;
  appt_app_external_url_status?: Flag;
  appt_external_url_open_method?: string;
  reservation_leadsource?: string;
  sms_long_code?: string;

  billing_package_datasync_status?: Flag;
  is_payment_integration_done?: Truth;
  is_invoices_enable?: Truth;
  is_drop_off_locations_available?: Truth;
  is_show_rebate_menu?: Truth;
  is_show_membership_menu?: Truth;
  is_show_referral_menu?: Truth;
  is_show_activate_code_menu?: Truth;
  show_scan_checkout_button?: Truth;
  is_km_case?: Truth;
  is_show_social_login_options?: Truth;
  is_google_social_login?: Truth;
  is_facebook_social_login?: Truth;
  is_apple_social_login?: Truth;

  stripe_key?: string;
  stripe_connected_account_id?: string;
  invoice_image_url?: string;

  signup_coupon_data?: ProgramModuleData;
  birthday_coupon_data?: ProgramModuleData;
  smstext_coupon_data?: ProgramModuleData;
  reward_coupon_data?: ProgramModuleData;
  referral_reward_coupon?: ProgramModuleData;
  facebook_coupon_data?: ProgramModuleData;
  review_coupon_data?: ProgramModuleData;
  rebate_module_data?: ProgramModuleData;
  membership_module_data?: ProgramModuleData;
  datasyncsettings?: DataSyncSettings;

  drop_off_location_list?: DropOffLocation[];
  tour_steps_list?: TourStep[];
  vehicle_year_list_array_new?: CarChoice[];
  service_hour_title?: string;
  appointment_button_title?: string;
  v_yearmake_disable_notice_msg_profile_page?: string;

  /** How long a notice is shown, in milliseconds. */
  shopsite_app_msg_fade_time?: string;
  firefox_settings_url?: string;
  chrome_settings_url?: string;
  safari_settings_url?: string;
  dont_show_tour_slides?: string;
  dont_remind_tour_slides?: string;
  guest_home_banner_data?: { guest_home_image: string };
  h1_title?: string;
  h1_title_publish_for_app?: Flag;
  slogan?: string;
  slogan_publish_for_app?: Flag;
  home_page_new_module_card_list?: HomeModuleCard[];
}

/** The shop details as the server sends them and the device stores them. */
export interface AppData {
  shop_info?: ShopInfo | null;
  /** Style sheets in form encoding: "+" for a blank, percent escapes for the rest. */
  css_info?: string;
  print_css?: string;
}
