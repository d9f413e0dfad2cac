import type { SubscriberData, Truth, UnreadCounts } from '../../core/server/records';

/** A member of the shop's staff who takes part in the chat. */
export interface ChatStaff {
  /** Their id in the chat service. */
  staff_identity: string;
  staff_avatar: string;
  name: string;
}

export interface ChatDetails {
  /** The conversation in the chat service. */
  channel_id: string;
  chat_join_staff_list: ChatStaff[];
  /** The member can write only if it is "valid". */
  phone_status: 'valid' | 'invalid';
}

/** Any of the shop's staff who may be typing. */
export interface TypingStaff {
  staff_identity: string;
  staff_name: string;
  photo: string;
}

export interface ChatFile {
  file_type: 'image' | 'vcf' | 'pdf' | 'video' | 'audio' | 'text' | 'ics';
  url: string;
  /** The height of an image's thumbnail, in pixels. */
  dheight?: string;
}

type ChatFlag =
  | 'is_customer_reply'
  | 'is_staff_reply'
  | 'is_internal_note'
  | 'is_special_log'
  | 'is_chat_thread'
  | 'is_allowed_copy'
  | 'is_edited_note'
  | 'is_deleted'
  | 'is_called'
  | 'is_sms_records'
  | 'is_call_tracking_record'
  | 'is_chat_created'
  | 'is_chat_closed'
  | 'is_chat_reopen'
  | 'is_staff_tagged'
  | 'is_staff_untagged'
  | 'is_customer_connected_case'
  | 'is_customer_disconnected_case'
  | 'is_form_request'
  | 'is_form_request_redirectable'
  | 'is_emailed'
  | 'is_added_to_schedule'
  | 'is_appt_cancel_response'
  | 'is_red'
  | 'is_appt_confirm_response'
  | 'is_review_sent'
  | 'is_appt_only_removed'
  | 'is_new_subscriber_signup_log';

/** A message, or another event of the conversation. */
export interface ChatLogItem extends Partial<Record<ChatFlag, Truth>> {
  unique_id: string;
  /** The server's ids for it, which the app sends to mark it as read. */
  log_id: string;
  sms_record_id: string;
  /** The id that the app gave to a message it sent. */
  random_id_for_msg?: string;
  /** Markup, in which typed addresses aren't links yet. */
  note: string;
  /** The heading above the note. */
  log_history_name: string;
  staff_name: string;
  /** Special events have several addresses, separated by commas. */
  avatar_image: string;
  /** Formatted for display. */
  log_history_date_time: string;
  /** If an entry arrives again with another time, it has moved to the end. */
  date_time: string;
  customer_response_method?: 'mobile_app' | 'web' | 'email' | 'facebook' | '';
  sms_files_data?: ChatFile[];
  /** The app's own copy of a message that is still being sent. */
  is_sending?: true;
}

export type ChatAlert = Exclude<SubscriberData['chat_alert'], ''>;

declare module '../../core/server/actions' {
  interface Actions {
    get_single_chat_details: {
      send: { chat_id: string };
      reply: {
        single_chat_details: ChatDetails | 'chat_not_found' | 'empty_text_club';
        staff_list_data: TypingStaff[];
      };
    };
    /** Newest first. With `is_background_load` the server returns the rows of all pages up to this one. */
    get_subscriber_chat_log_history: {
      send: { chat_id: string; page?: number; is_background_load?: boolean };
      reply: Pick<UnreadCounts, 'unread_msg_count' | 'unread_chat_msg_count' | 'total_unread_count'> & {
        thread_log_history_list: ChatLogItem[];
        is_more_thread_log: boolean;
        next_page: string;
      };
    };
    /** The message itself arrives through the conversation. */
    send_text_message_to_chat_thread: {
      send: { chat_message: string; images?: readonly string[]; random_id_for_msg: string };
      reply: unknown;
    };
    save_subscriber_chat_alert_setting: { send: { chat_alert: ChatAlert }; reply: { chat_alert: ChatAlert } };
  }
}
