import type { ActionKinds } from '../core/actions';
import type { Flag, Numeric } from '../core/records';

export interface FaqItem {
  id: string;
  question: string;
  /** The answer, in the shop's own markup. */
  html: string;
}

/** A customer's review of the shop or of one visit, as texts for display. */
export interface ReviewItem {
  id: string;
  rating_point: Numeric;
  full_star_data: Numeric;
  /** "5" adds a half star. */
  half_star_data: string;
  black_star_count: Numeric;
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
  /** Where the review stands; "verified_customer" is the shop's own site. */
  third_party?: { name: string; url: string; image_url: string; img_alt: string; img_title: string };
  review_reply_status: Flag;
  review_reply_content: string;
}

declare module '../core/actions' {
  interface Actions {
    get_autofaq: { send: null; reply: { faq_list_data: FaqItem[] } };
  }
}

export const action_kinds: ActionKinds = {
  get_autofaq: 'read',
};
