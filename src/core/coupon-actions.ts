/** One coupon in a member's wallet. Dates are shown as they come. */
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

/** A coupon by itself, with what its print needs. */
export interface CouponDetail extends CouponItem {
  logo_src: string;
  logo_b_src: string;
  dark_mode_logo_src: string;
  /** How many of these a membership brings. */
  coupon_count?: string;
}

declare module './actions' {
  interface Actions {
    get_single_coupon_details: { send: { coupon_id: string }; reply: { single_coupon_data: CouponDetail } };
    get_membership_single_coupon_details: { send: { coupon_id: string }; reply: { single_coupon_data: CouponDetail } };
  }
}
