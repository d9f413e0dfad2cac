import type { DeviceFields, RecentVisit } from '../core/server/actions';
import type { RewardEarnResult, TourPause, TourRecord, Truth } from '../core/server/records';

/** A customer in the shop's records who may be the member. */
export interface CustomerMatch {
  cust_id: string;
  cust_name: string;
  /** Formatted for display; "" if unknown. */
  last_visited: string;
  /** The server needs no proof that the record is the member's own. */
  is_this_cust_can_direct_connect: Truth;
}

export type ConnectedRecord = { customer_id: string } & RewardEarnResult & RecentVisit;

declare module '../core/server/actions' {
  interface Actions {
    /** With `next_step` the member moves to that step, or to another one that the server returns. */
    get_profile_process_tour_data: {
      send: { push_value: '1' | '0'; next_step: string };
      reply: { profile_tour_data: TourRecord | '' };
    };
    save_hide_profile_tour_time: { send: { type: TourPause }; reply: unknown };

    /** With `is_customer_connect_auto_search` the server searches by the member's own data. */
    get_customer_list: {
      kind: 'own_ids';
      send: {
        search_data: DeviceFields & {
          last_name: string;
          subscriber_id: string;
          is_customer_connect_auto_search?: boolean;
        };
      };
      reply: { customer_list: CustomerMatch[] };
    };
    quick_connect_ostres_account_to_subscriber: {
      kind: 'own_ids';
      send: { connect_data: DeviceFields & { customer_id: string; subscriber_id: string } };
      reply: ConnectedRecord;
    };
    /** The phone number on file proves that the record is the member's. */
    verify_conncet_account_phone: {
      kind: 'own_ids';
      send: {
        connect_data: DeviceFields & { conncet_account_phone: string; customer_id: string; subscriber_id: string };
      };
      reply: ConnectedRecord;
    };
    disconnect_connected_customer: { send: object; reply: unknown };
  }
}
