import type { ChatLogItem } from '../../src/messages/chat/actions.ts';
import { refuse, type Replies, success } from '../contract.ts';
import { entry, luis, priya } from '../samples/chat.ts';
import { answer_soon, chat_of, has_happened, read_chat } from '../talk/chat.ts';
import { unread_counts } from '../talk/counts.ts';
import { page_of } from '../page-of.ts';

export const chat = {
  get_single_chat_details(_send, { member }) {
    const staff = [luis, priya];
    return success({
      single_chat_details: member.subscriber.chat_id
        ? {
            channel_id: `channel-${member.subscriber.id}`,
            phone_status: 'valid' as const,
            chat_join_staff_list: staff.map(({ identity, first_name, photo }) => {
              return { staff_identity: identity, name: first_name, staff_avatar: photo };
            }),
          }
        : ('empty_text_club' as const),
      staff_list_data: staff.map(({ identity, first_name, photo }) => {
        return { staff_identity: identity, staff_name: first_name, photo };
      }),
    });
  },
  get_subscriber_chat_log_history(send, { member }) {
    // Only the live event contains the id that the app has given to the message.
    const rows = chat_of(member)
      .entries.filter(has_happened)
      .map(({ row }): ChatLogItem => ({ ...row, random_id_for_msg: undefined }))
      .reverse();
    read_chat(member);
    return success({
      ...page_of(rows, send, 'thread_log_history_list', 'is_more_thread_log', 20),
      ...unread_counts(member),
    });
  },
  send_text_message_to_chat_thread({ chat_message, images = [], random_id_for_msg }, { member }) {
    if (!chat_message.trim() && !images.length) return refuse('There is nothing to send.');
    const chat = chat_of(member);
    const sms_files_data = images.map((url) => ({ file_type: 'image' as const, url, dheight: '200' }));
    const sent = entry(Date.now(), chat_message, undefined, { random_id_for_msg, sms_files_data });
    chat.entries = [...chat.entries.filter(has_happened), sent];
    answer_soon(chat);
    return success({});
  },
  save_subscriber_chat_alert_setting({ chat_alert }, { member: { subscriber } }) {
    subscriber.chat_alert = chat_alert;
    return success({ chat_alert }, 'Your chat alerts are saved.');
  },
} satisfies Replies;
