import type { UnreadCounts } from '../core/server/records';

export type Folder = 'inbox' | 'trash';

export interface InboxMessage {
  id: string;
  /** "1" until it is read. */
  markunread: '1' | '0';
  push_subject: string;
  sent_date: string;
  /** The text of its link. */
  push_linktitle: string;
  /** Markup. */
  push_content: string;
}

/** A whole message, with the target of its link. */
export interface MessageDetails extends Omit<InboxMessage, 'markunread'> {
  mode: Folder;
  push_image: string;
  /** The name of a page of the app, or a web address; empty without a link. */
  app_push_link_redirect: string;
  /** "yes" for a web address, empty for a page of the app. */
  open_in_browser: string;
  vehicle_profile_id?: string;
  invoice_id?: string;
  membership_id?: string;
  voucher_code_id?: string;
  coupon_id?: string;
  schedule_id?: string;
  manual_schedule_id?: string;
  recall_number?: string;
  campaign_number?: string;
  maintenance_shcedule_miles?: string;
  vehicle_filter?: string;
  ronumber?: string;
}

interface MessageChange {
  send: { msg_id: readonly string[] };
  reply: Omit<UnreadCounts, 'unread_coupon_count'>;
}

declare module '../core/server/actions' {
  interface Actions {
    /** With `is_background_load` the server returns the rows of all pages up to this one. */
    get_subscriber_messages: {
      send: { mode: Folder; page?: number; is_background_load?: boolean };
      reply: UnreadCounts & { messages_list_data: InboxMessage[]; is_more_messages: boolean; next_page: number };
    };
    get_single_message_details: {
      send: { mode: Folder; msg_id: string };
      reply: MessageChange['reply'] & { single_message_data: MessageDetails };
    };
    mark_as_read_subs_message: MessageChange;
    mark_as_unread_subs_message: MessageChange;
    trash_subs_message: MessageChange;
    move_subs_message_to_inbox: MessageChange;

    /** The status is "already_verified" if the member has joined meanwhile. */
    resend_text_club_opt_in_invite: { send: object; reply: unknown };
  }
}
