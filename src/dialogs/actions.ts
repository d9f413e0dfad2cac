import type { MembershipPerk, ProgramModuleData, ShopHolidayStatus } from '../core/server/records';

interface AcceptedPaymentItem {
  payment_name: string;
  image_url: string;
}

export interface FollowUsLink {
  name: string;
  url: string;
  /** The network, such as "facebook". */
  fontawesome_class?: string;
  /** A picture in place of the network's icon; "" for none. */
  custom_icon_image: string;
}

export interface ServiceHoursDay {
  day_name: string;
  /** The day's hours, or that the shop is closed. */
  status: string;
  is_today: boolean;
  is_open_now: boolean;
  is_close_now: boolean;
}

/** The hours of the shop or of a drop-off location. */
export interface ServiceHours {
  service_hours_data?: ServiceHoursDay[];
  shop_status: string;
  holiday_status: string;
  shop_n_holiday_status?: Pick<ShopHolidayStatus, 'shop_open_close_status'>;
}

export interface DropOffLocationDetails extends ServiceHours {
  address: string;
  city: string;
  state: string;
  zip: string;
  phone: string;
  drop_off_service_hour_one_line: string;
  drop_off_location_vcard_url: string;
}

export type CallTextRequestType = 'call_me_back' | 'text_me_back' | 'text_me_address';

interface CallTextRequest {
  /** Ten digits. */
  call_text_request_phone: string;
  call_text_request_option_type: CallTextRequestType;
  /** "" for the shop itself. */
  drop_off_location_id: string;
}

/** A coupon that the members of a plan receive. */
interface AssignedCoupon {
  coupon_id: string;
  coupon_image_src: string;
  coupon_qty: string;
  coupon_count: string;
  coupon_title: string;
}

interface MembershipProgramData extends Omit<ProgramModuleData, 'status'> {
  membership_perks_data: MembershipPerk[] | '';
  assigned_coupon_list_data: AssignedCoupon[];
}

declare module '../core/server/actions' {
  interface Actions {
    /** Both texts are form-encoded: "+" for a blank, percent escapes for the rest. */
    get_privacy_n_terms_of_use: {
      kind: 'read';
      send: null;
      reply: { data?: { privacy_data?: string; subscription_terms?: string } };
    };
    get_payment_accepted: { kind: 'read'; send: null; reply: { autopayment: AcceptedPaymentItem[] } };
    get_followus: { kind: 'read'; send: null; reply: { follow_us_data: FollowUsLink[] } };
    get_servicehours_details: { kind: 'read'; send: null; reply: ServiceHours };
    get_drop_off_location_details: {
      kind: 'open';
      send: { location_id: string; drop_off_location_id: string };
      reply: { drop_off_location_data: DropOffLocationDetails };
    };
    send_call_text_request: { kind: 'open'; send: CallTextRequest; reply: unknown };
    send_shop_address: { kind: 'open'; send: CallTextRequest; reply: unknown };
    get_single_membership_data: {
      kind: 'open';
      send: { membership_id: string };
      reply: { single_membership_data: MembershipProgramData };
    };
  }
}
