import { inject, Service } from '@angular/core';

import { ConstantService } from './shop/constant';
import {
  AddVehicleState,
  ContactUsState,
  no_chat_message,
  OutgoingMessage,
  ReviewFormState,
  ScheduleState,
  SignupState,
} from './drafts';
import type { Address } from './pages/page-row';
import { amount } from './text/format';
import { reactive } from './reactive';
import {
  ActiveMembershipData,
  AlreadyEarnedOfferData,
  AppData,
  CustomerData,
  MemberCounts,
  PreviousUser,
  ShopInfo,
  ShopLocation,
  StarAction,
  StarsFor,
  SubscriberData,
  TourRecord,
} from './server/records';

type Params = Record<string, string>;

/** The member's session and all that belongs to it. Sign-out resets these fields. */
export const session_defaults = () => ({
  token: '',
  subscriber_id: '',
  customer_id: '',
  subscriber_data: null as SubscriberData | null,
  customer_data: null as CustomerData | null,
  subscriber_active_membership_data: null as ActiveMembershipData | null,
  already_earned_offer_data: null as AlreadyEarnedOfferData | null,
  first_name: '',
  last_name: '',
  profile_img: '',

  unread_msg_count: '',
  unread_chat_msg_count: '',
  total_unread_count: '',
  open_invoice_count: '',
  unread_coupon_count: '',
  reward_star_count: '',
  available_rebate_balance: '',
  available_unlock_rebate_balance: '',

  /** The back arrow in the member's header opens the last of these pages, or the home page if there is none. */
  top_go_back: [] as { top_go_back_url: Address; top_go_back_params: Params }[],

  // Drafts belong to the session, as they may contain a name, a phone number and vehicles.
  signupData: new SignupState(),
  contact_us_data: new ContactUsState(),
  scheduleData: new ScheduleState(),
  reviewFormData: new ReviewFormState(),
  add_vehicle_data: new AddVehicleState(),
  /** What the member is writing to the shop, and the messages that are being sent. */
  chat_draft: no_chat_message,
  chat_outgoing: [] as OutgoingMessage[],
  /** The text with which the search for the member's record at the shop starts. */
  cust_last_name: '',
  /** The progress of the member's profile, from the server's last reply. */
  profile_tour_data: null as TourRecord | null,
});

const shared_state = () => ({
  ...session_defaults(),

  appData: null as AppData | null,
  location_id: '',
  location_list_data_array: [] as ShopLocation[],

  current_page_url: '' as Address | '',
  current_page_name: '',
  current_page_params: {} as Params,
  /** When the page was opened, or the customer has returned to it after a while. */
  page_shown_at: new Date(),
  activeBarName: '',
  /** The page that opens when the user leaves an appointment, contact or review wizard. */
  back_page_url: '' as Address | '',
  back_page_params: {} as Params,
  /** The address of a member page that a guest has tried to open. It opens after the sign-in. */
  redirect_private_page_data: '',

  loginform_email: '',
  /** A message for the sign-in and sign-up forms, from the start address: Base64 of "s" or "e", "_" and the text. */
  loginform_msg_type: '',

  is_remember_me: true,
  is_touch_id: true,
  previous_user_data: null as PreviousUser | null,
  push_token: '',
  isPushEnabled: false,

  device_type: 'browser' as 'browser' | 'ios' | 'android',
  is_internet_available: true,
  biometryType: '' as 'face' | 'touch' | '',
  next_tour_step_show_datetime_data: '',
  is_apple_pay_available: false,
  is_google_pay_available: false,
  /** The user has just taken a picture outside the app, so the app doesn't reload anything when they return. */
  image_capture_success: false,

  /** The start-up screen hides menus and pages. */
  show_loading_text: true,
  is_chat_modal_open: false,
});

/** State that outlives a page. Every field is a signal behind its plain name. */
@Service()
export class CommonService extends reactive(shared_state) {
  private readonly constant = inject(ConstantService);

  /** Numbers of the current session and page. They tell whether a reply comes too late. */
  session_number = 0;
  page_number = 0;
  private requests = 0;
  /** The newest request that has set each counter. */
  private readonly counted_by: Partial<Record<keyof MemberCounts, number>> = {};

  get signed_in(): boolean {
    return this.token !== '';
  }

  /** Style class of the shop's logos, so that each location can have its own. */
  get LOGO_CLASS_NAME(): string {
    return `logo_${this.constant.SHOP_ID}_${this.location_id}`;
  }

  get shop_info(): ShopInfo {
    return this.appData?.shop_info ?? {};
  }

  /** The device can sign its owner in by face or finger. */
  get is_touch_or_finger_available(): boolean {
    return this.biometryType !== '';
  }

  /** Open invoices and unread coupons: the number on the member's avatar. */
  get top_gear_count(): number {
    return to_count(this.open_invoice_count) + to_count(this.unread_coupon_count);
  }

  get has_drop_off_locations(): boolean {
    return !!this.shop_info.is_drop_off_locations_available && !!this.shop_info.drop_off_location_list?.length;
  }

  /** The stars that an action earns the member now; 0 when it earns none. */
  stars_for(action: StarAction): number {
    return stars_of(this.subscriber_data, action);
  }

  /** On the first page of a run the start-up has just loaded the shop's data. */
  get just_started(): boolean {
    return this.page_number === 1;
  }

  get counts(): MemberCounts {
    return Object.fromEntries(counted.map((name) => [name, this[name]])) as Record<keyof MemberCounts, string>;
  }

  /** Stores the counters and balances of a reply, unless a newer request has already set them. */
  update_counts(reply: Partial<MemberCounts>, request = this.next_request()): void {
    for (const name of counted) {
      const count = reply[name];
      if (!count || request < (this.counted_by[name] ?? 0)) continue;
      this[name] = count;
      this.counted_by[name] = request;
    }
  }

  next_request(): number {
    return ++this.requests;
  }
}

const counted = [
  'unread_msg_count',
  'unread_chat_msg_count',
  'total_unread_count',
  'open_invoice_count',
  'unread_coupon_count',
  'reward_star_count',
  'available_rebate_balance',
  'available_unlock_rebate_balance',
] as const;

/** The stars that a record offers for an action; 0 when it offers none. */
export function stars_of<Action extends string>(record: StarsFor<Action> | null, action: Action): number {
  const offers = record as StarsFor<string> | null;
  return offers?.[`${action}_earn_star_status`] === '1' ? to_count(offers[`${action}_earn_star_val`]) : 0;
}

/** A counter of the server as a whole number; 0 when it is missing or no number. */
export function to_count(value: string | undefined | null): number {
  return Math.trunc(amount(value));
}
