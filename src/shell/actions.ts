import type { UnreadCounts } from '../core/server/records';

declare module '../core/server/actions' {
  interface Actions {
    /** The app ignores its status. */
    check_app_updates: {
      kind: 'keeps_session';
      send: { current_plim_version: string };
      reply: { is_app_update_needed: boolean; is_app_optional_update: boolean; is_app_forcefully_update: boolean };
    };
    /** Marks a chat message as read, if one is named, and returns the unread counts. */
    get_subs_cust_all_unread_count_and_read_latest_msg: {
      send: { log_id: string; sms_record_id: string };
      reply: Partial<UnreadCounts>;
    };
    /** Returns what a link in the server's texts opens. The app ignores its status. */
    parse_deeplink_url: {
      kind: 'keeps_session';
      send: { url: string };
      reply: {
        open_as_external?: boolean;
        matched_deeplink_type?: string;
        matched_deeplink_data?: { invoice_key?: string; mode?: string };
      };
    };
    check_subscriber_text_club_joined: { send: { token: string }; reply: { chat_id: string } };
  }
}
