import type { MessageAttributes } from '../../core/device/chat-client';
import { read_values } from '../../core/server/server-values';
import type { ChatLogItem } from './actions';

/** The fields that have other names in a live message than in a row of the history. */
interface LiveNames {
  message?: string;
  log_history_name?: string;
  sender_name?: string;
  sender_profile_img?: string;
  show_date_time?: string;
  sent_by?: 'staff' | 'customer';
  form_type?: string;
  /** The sender's id in the chat service. */
  sender_identity?: string;
  /** false: don't scroll to the new entry. */
  need_to_scroll_bottom?: boolean;
}

const redirectable_forms = ['callmenow', 'textmenow', 'contactus', 'appointment'];

export type LiveMessage = Partial<ChatLogItem> & LiveNames;

export function entry_of(attributes: MessageAttributes): ChatLogItem {
  const live = read_values(JSON.stringify(attributes)) as LiveMessage;
  const is_staff_reply = live.is_staff_reply || live.sent_by === 'staff';
  return {
    ...live,
    unique_id: live.unique_id ?? '',
    log_id: live.log_id ?? '',
    sms_record_id: live.sms_record_id ?? '',
    date_time: live.date_time ?? '',
    note: live.message ?? '',
    log_history_name: live.log_history_name ?? '',
    staff_name: live.sender_name ?? '',
    avatar_image: live.sender_profile_img ?? '',
    log_history_date_time: live.show_date_time ?? '',
    is_staff_reply,
    is_customer_reply: live.is_customer_reply || (!is_staff_reply && live.sent_by === 'customer'),
    is_form_request_redirectable: redirectable_forms.includes(live.form_type ?? ''),
    customer_response_method: is_staff_reply && live.is_sms_records ? '' : (live.customer_response_method ?? ''),
  };
}

/**
 * Returns how a live entry changes the rows, newest first: a new entry and one with another time come last in the chat,
 * an edited one stays in its place, a deleted one disappears. Applying the change twice does no harm.
 */
export function change_by(entry: ChatLogItem, shown: readonly ChatLogItem[]): (rows: ChatLogItem[]) => ChatLogItem[] {
  const is_same = ({ unique_id }: ChatLogItem) => unique_id !== '' && unique_id === entry.unique_id;
  const is_in_place = (row: ChatLogItem) => is_same(row) && row.date_time === entry.date_time;
  const others = (rows: ChatLogItem[]) => rows.filter((row) => !is_same(row));
  if (entry.is_deleted && shown.some(is_in_place)) return others;
  return (rows) =>
    rows.some(is_in_place) ? rows.map((row) => (is_same(row) ? entry : row)) : [entry, ...others(rows)];
}
