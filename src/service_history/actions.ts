import type { ReviewItem } from '../content/actions';
import type { Flag, RewardEarnResult, Truth } from '../core/server/records';

/** The parts of a vehicle's service history: all of it, the shop's repair orders, the manual entries. */
export type HistoryMode = 'all' | 'on_file' | 'manual';

export interface ServiceTag {
  id: string;
  tag_name: string;
}

/**
 * One visit in the list: a repair order on file, or a manual entry. Amounts, days and mileages are texts for display.
 * If two fields have the same meaning, the app shows the first that isn't empty.
 */
export interface ServiceHistoryItem {
  is_manual: Flag;
  /** Empty for a repair order. */
  manual_service_id: string;
  /** Empty for a manual entry. */
  RONumber: string;
  /** "0" hides a repair order's amount and date. */
  is_show_dollars: Flag;
  price_total: string;
  fTransactionTotal: string;
  service_date: string;
  dtTransactionDate: string;
  /** Of a manual entry. */
  mileage: string;
  /** Of a repair order. */
  nOdometer: string;
  available_unlock_rebate_balance: string;
  serviced_by_text: string;
  already_added_tag_data: ServiceTag[] | '';
}

export interface ServiceItemLine {
  service_name: string;
  service_price: string;
}

export type CheckoutRating = 'below' | 'met' | 'exceeded';

export interface ServiceRecordDetails extends ServiceHistoryItem {
  mode: HistoryMode | '';
  service_item?: ServiceItemLine[] | '';
  /** "all" shows every amount of a repair order. */
  show_dollars_type: string;
  fShopSuppliesAmount: string;
  fHazardWasteAmount: string;
  discount_type_name: string;
  fDiscountAmount: string;
  final_other_service_total: string;
  manual_counted_sub_total_ostres: string;
  fTaxAmount: string;

  tag_service_visit_earn_star_status: Flag;
  tag_service_visit_earn_star_val: string;
  show_write_review_btn: Truth;
  vehicle_checkout_id: string;
  vehicle_checkout_rating: CheckoutRating | '';
  review_date: string;
  /** "1" shows the review. */
  review_type: string;
  review_details: ReviewItem | null;
  added_reward_star: string;
  reward_added_date: string;
  checkout_reward_star_count: string;
  unlock_rebate_percentage: string;
  unlocked_rebate_balance: string;
  unlocked_rebate_percentage: string;
  unlocked_rebate_date_display: string;

  /** YYYY-MM-DD */
  manual_service_date: string;
  serviced_by: ServicedBy | '';
  shop_name: string;
  city: string;
  state: string;
}

export type ServicedBy = 'diy' | 'our_shop' | 'other_shop';

declare module '../core/server/actions' {
  interface Actions {
    /** With `is_background_load` the server sends the rows of all pages up to this one. */
    get_vehicle_service_history: {
      send: {
        vehicle_filter: string;
        mode: HistoryMode;
        service_history_page?: number;
        is_background_load?: boolean;
      };
      reply: { service_history_data: ServiceHistoryItem[]; is_more_service_history: Truth; next_page: string };
    };
    remove_manual_service_history: { send: { manual_service_id: string }; reply: unknown };
    /** Either id names the record; the other is empty. */
    get_single_service_details: {
      send: { vehicle_filter: string; manual_service_id: string; ronumber: string; mode: HistoryMode };
      reply: { single_service_details?: ServiceRecordDetails; tags_data?: ServiceTag[] | '' };
    };

    unlock_rebate_balance: {
      send: {
        /** 0 if the survey didn't ask for it. */
        star_rating: number;
        refer_friend: Flag;
        comments: string;
        ronumber: string;
        is_review_form_enable: boolean;
        review_off_refer_friend: Flag;
        is_authorize_to_publish: boolean;
      };
      reply: { unlocked_balance: string; total_running_rebate_balance: string };
    };
    update_review: {
      send: { star_rating: string; refer_friend: Flag; review_massege: string; ronumber: string; review_id: string };
      reply: unknown;
    };
    save_checkout_rating_value: { send: { rating: CheckoutRating; vehicle_checkout_id: string }; reply: unknown };

    /** `tag_id` has all tags of the record, not only new ones. */
    save_service_tag: {
      send: { manual_service_id: string; ronumber: string; tag_id: string[] };
      reply: RewardEarnResult;
    };
    save_manual_service: {
      send: {
        vehicle_id: string;
        vehicle_profile_id: string;
        manual_service_date: string;
        mileage: string;
        service_by: ServicedBy;
        shop_name: string;
        city: string;
        state: string;
        price_total: string;
        type: 'added' | 'updated';
        service_item: ServiceItemLine[];
        manual_service_id: string;
      };
      reply: unknown;
    };
  }
}
