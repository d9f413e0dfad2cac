/*
 * Turns the flags of a chat row into what the view shows: class names, small icons with a spoken
 * label, and one icon for special events. The functions are pure and read nothing but the row, so
 * the same row gives the same looks.
 */
import type { ChatLogItem } from './actions';

/**
 * Only whether the result is truthy matters, so a condition may return a flag that is undefined.
 */
type Condition = (row: ChatLogItem) => unknown;

/** The shops' own style sheets use these class names. */
const styles: Record<string, Condition> = {
  'customer-reply': (row) => row.is_customer_reply,
  'staff-reply': (row) => row.is_staff_reply,
  'internal-note': (row) => row.is_internal_note,
  appt_cancel_response: (row) => row.is_appt_cancel_response || row.is_red,
  appt_confirm_response: (row) => row.is_appt_confirm_response,
  sent_review: (row) => row.is_review_sent || row.is_appt_only_removed || row.is_new_subscriber_signup_log,
  appt_log_entries: (row) => row.is_called || row.is_emailed,
  'instant-reply-me': (row) => row.is_staff_reply && !row.is_called && !row.is_emailed && !row.is_internal_note,
  'special-reply': (row) => row.is_special_log,
  'chat-reopen': (row) => row.is_chat_reopen,
  chat_closed: (row) => row.is_chat_closed,
  'chat-created': (row) => row.is_chat_created,
  'staff-tag-status': (row) => row.is_staff_tagged || row.is_staff_untagged,
  'instant-call-log': (row) => row.is_customer_reply && row.is_call_tracking_record,
  'chat-connect-disconnect': (row) => row.is_customer_connected_case || row.is_customer_disconnected_case,
  'instant-submission': (row) => row.is_form_request,
};

/**
 * An entry can have several classes, in the order of the table: a staff reply that is a call gets
 * staff-reply and appt_log_entries, but not instant-reply-me.
 */
export function styles_of(row: ChatLogItem): string[] {
  return Object.keys(styles).filter((name) => styles[name]!(row));
}

export interface Mark {
  icon: string;
  says: string;
}

/**
 * The keys are values of customer_response_method.
 */
const came_by = {
  mobile_app: { icon: 'device-mobile', says: 'From the app' },
  web: { icon: 'desktop', says: 'From the web site' },
  email: { icon: 'at', says: 'By e-mail' },
  facebook: { icon: 'facebook-logo', says: 'From Facebook' },
};

/** The icons that describe an entry. */
export function marks_of(row: ChatLogItem): Mark[] {
  // A deleted entry loses its note and call icons but keeps the schedule one. A redirectable form
  // shows the arrow instead of the way it came, and only if it has a method. Conditions that fail
  // leave falsy items, which the filter at the end removes.
  const { customer_response_method: method, is_deleted, is_form_request_redirectable: is_form } = row;
  return [
    row.is_internal_note && !is_deleted && { icon: 'note', says: 'Internal note' },
    row.is_added_to_schedule && { icon: 'calendar-blank', says: 'Added to the schedule' },
    row.is_called && !is_deleted && { icon: 'phone', says: 'Call' },
    is_deleted && { icon: 'trash', says: 'Deleted' },
    method && (is_form ? { icon: 'arrow-right', says: 'Form' } : came_by[method]),
  ].filter((mark): mark is Mark => !!mark);
}

/** The icon of a special event; empty for other entries. */
export function event_icon(row: ChatLogItem): string {
  // If flags of both kinds are set, the plus wins.
  if (row.is_staff_tagged || row.is_customer_connected_case) return 'plus-square';
  return row.is_staff_untagged || row.is_customer_disconnected_case ? 'minus-square' : '';
}
