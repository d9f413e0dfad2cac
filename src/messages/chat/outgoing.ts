import type { ChatMessage, OutgoingMessage } from '../../core/drafts';
import { escape_html } from '../../core/text/text';
import type { ChatFile, ChatLogItem } from './actions';

export function is_empty({ text, pictures }: ChatMessage): boolean {
  return !text.trim() && !pictures.length;
}

export function joined(messages: readonly ChatMessage[]): ChatMessage {
  return {
    text: messages.map(({ text }) => text).filter((text) => text.trim()).join('\n'), // prettier-ignore
    pictures: messages.flatMap(({ pictures }) => pictures),
  };
}

/** Returns the rest of a draft, after the message that it begins with has arrived. */
export function without(message: ChatMessage, arrived: ChatMessage): ChatMessage {
  const { text } = message;
  const begins_with_it = text === arrived.text || text.startsWith(`${arrived.text}\n`);
  return {
    text: begins_with_it ? text.slice(arrived.text.length + 1) : text,
    pictures: message.pictures.filter((picture) => !arrived.pictures.includes(picture)),
  };
}

/** The row that shows a message until the server's row arrives. */
export function copy_of(message: OutgoingMessage, avatar_image: string): ChatLogItem {
  return {
    unique_id: '',
    log_id: '',
    sms_record_id: '',
    date_time: '',
    staff_name: '',
    log_history_name: '',
    avatar_image,
    is_customer_reply: true,
    random_id_for_msg: message.random_id_for_msg,
    is_sending: true,
    log_history_date_time: message.pictures.length ? 'Uploading...' : 'Sending...',
    ...content_of(message),
  };
}

export function content_of({ text, pictures }: ChatMessage): Pick<ChatLogItem, 'note' | 'sms_files_data'> {
  return { note: escape_html(text), sms_files_data: pictures.map((url): ChatFile => ({ file_type: 'image', url })) };
}

/**
 * Returns whether a row of the history is this message. If the row lacks the message's id, compares the pictures and
 * the text, without the characters that the server may have changed.
 */
export function is_row_of(row: ChatLogItem, { random_id_for_msg, text, pictures }: OutgoingMessage): boolean {
  if (row.random_id_for_msg) return row.random_id_for_msg === random_id_for_msg;
  const images = (row.sms_files_data || []).filter(({ file_type }) => file_type === 'image');
  return !!row.is_customer_reply && images.length === pictures.length && letters(row.note) === letters(text);
}

function letters(text = ''): string {
  return text.replace(/<br\s*\/?>|&#?\w+;/g, '').replace(/[^\p{L}\p{N}\p{So}]/gu, '');
}
