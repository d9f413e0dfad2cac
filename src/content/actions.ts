import type { Flag, ProgramModuleData, Truth } from '../core/server/records';

export interface FaqItem {
  id: string;
  question: string;
  /** The answer, in the shop's own markup. */
  html: string;
}

/** A customer's review of the shop or of one visit, as texts for display. */
export interface ReviewItem {
  id: string;
  rating_point: string;
  full_star_data: string;
  /** "5" adds a half star. */
  half_star_data: string;
  black_star_count: string;
  star_count_data: string;
  review_days_ago: string;
  review_title: string;
  category: string;
  /** The name under which it is published. */
  post_as: string;
  city: string;
  state: string;
  review_massege: string;
  review_date: string;
  refer_friend: string;
  /** The site on which the review was published; "verified_customer" is the shop's own. */
  third_party?: { name: string; url: string; image_url: string; img_alt: string; img_title: string };
  review_reply_status: Flag;
  review_reply_content: string;
  /** The reviewer's picture. */
  customer_avtar?: string;
}

/** The number of reviews for each number of stars. */
export interface ReviewTotals extends Partial<
  Record<`total_star_${'one' | 'two' | 'three' | 'four' | 'five'}`, string>
> {
  is_show_percentage?: Truth;
  /** The percentage of customers who would refer the shop to friends. */
  testimonial_percentage_data?: string;
}

/** Another company's site on which customers review the shop. */
export interface ReviewSite {
  localprofile_id: string;
  localprofile_url: string;
  name: string;
  image_url: string;
}

export interface ReviewFormSetting {
  review_coupon_data?: ProgramModuleData;
  thirdPartyTestimonial?: ReviewSite[] | '';
  /** The services that a review can be about. */
  testimonialcategory?: { service_name: string }[] | '';
  /** "1": the customer reviews the shop on an outside site first. */
  review_form_settings_data?: { two_step_review: Flag };
}

export interface ReviewData {
  name: string;
  post_as: string;
  third_party: string;
  review_star: string;
  city: string;
  state: string;
  review_title: string;
  review_category: string;
  review_message: string;
  review_email: string;
  term: string;
  refer_friend: 'Yes' | 'No';
  ronumber: string;
}

/** One of the shop's staff. Fields that the person doesn't publish are empty. */
export interface TeamMember {
  id: string;
  firstname: string;
  lastname: string;
  member_image: string;
  staff_img_title: string;
  staff_img_alt: string;
  vcard_url: string;
  title: string;
  certification: string;
  publicphone: string;
  publicemail: string;
  /** In the shop's own markup. */
  staff_bio: string;
}

/** What a special offers, as texts for display. */
export interface OfferWords {
  specl_amt: string;
  special_title: string;
  sub_title: string;
  expire_date: string;
  final_term_list: string;
  /** For the shop's staff. */
  promo_code: string;
  image_alt: string;
  image_title: string;
}

export interface Special extends OfferWords {
  special_id: string;
  /** "null" when there is none. */
  special_image_url: string;
  /** "0": it can't be sent to a phone. */
  enable_sendtophone: string;
}

export interface ServiceWords {
  service_name: string;
  /** In the shop's own markup. */
  service_content: string;
  image_src: string;
  image_title: string;
  image_alt: string;
  display_image_when_collapsed: string;
  display_image_when_expanded: string;
  read_more_url: string;
}

export interface AutoService {
  id: string;
  service_data?: ServiceWords;
  service_special_data?: Special | '';
}

declare module '../core/server/actions' {
  interface Actions {
    get_autofaq: { kind: 'read'; send: null; reply: { faq_list_data: FaqItem[] } };
    get_autoteam: { kind: 'read'; send: null; reply: { team_list_data: TeamMember[] } };
    get_auto_services: { kind: 'read'; send: null; reply: { auto_services_data: AutoService[] } };

    get_specials_list: {
      kind: 'open';
      send: { page?: number; is_background_load?: boolean };
      reply: { specialslist_data: Special[]; is_more_specials: boolean; next_page: string };
    };
    get_special_for_print: {
      kind: 'open';
      send: { special_details: { special_id: string } };
      reply: { specials_print_data: OfferWords & { special_image_src: string } };
    };
    get_review_list: {
      kind: 'open';
      send: { page?: number; is_background_load?: boolean };
      reply: {
        total_star_data: ReviewTotals;
        total_review_count: string;
        /** Markup, written as form values. */
        review_stars: string;
        review_star_html: string;
        reviewlist_data: ReviewItem[];
        is_more_review: boolean;
        next_page: string;
      };
    };
    get_review_form_setting: { kind: 'read'; send: null; reply: { review_form_setting: ReviewFormSetting } };
    /** `message_id` is the shop's message of thanks to a member. */
    save_review_form: { kind: 'open'; send: { review_data: ReviewData }; reply: { message_id?: string } };
    special_send_to_phone: {
      kind: 'open';
      send: { send_to_phone_data: { special_id: string; visitor_email: string; cellphone: string } };
      reply: unknown;
    };
  }
}
