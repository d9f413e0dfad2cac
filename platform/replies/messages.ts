/*
 * Lists, opens, marks and moves a member's messages, and repeats a pending text club invite. The
 * message replies edit the objects from messages_of in place, which relies on getting the same
 * objects at the next call. They count the unread messages after the edit, so the numbers in the
 * reply already include it.
 */
import type { Folder, InboxMessage } from '../../src/messages/actions.ts';
import { refuse, type Replies, type RequestContext, success } from '../contract.ts';
import { unread_counts } from '../talk/counts.ts';
import { messages_of } from '../talk/messages.ts';
import { page_of } from '../page-of.ts';

/** Changes the messages whose ids are in the request. */
function change(edit: Partial<{ mode: Folder; markunread: InboxMessage['markunread'] }>) {
  return ({ msg_id }: { msg_id: readonly unknown[] }, { member }: RequestContext) => {
    // Ids may arrive as numbers, while message.id is compared as text. An id without a message is
    // passed over and the reply is still a success.
    const ids = msg_id.map(String);
    for (const message of messages_of(member)) if (ids.includes(message.id)) Object.assign(message, edit);
    return success(unread_counts(member));
  };
}

export const messages = {
  get_subscriber_messages({ mode, ...paging }, { member }) {
    const folder = messages_of(member).filter((message) => message.mode === mode);
    return success({
      ...page_of(folder, paging, 'messages_list_data', 'is_more_messages'),
      ...unread_counts(member),
    });
  },
  get_single_message_details({ msg_id }, { member }) {
    const message = messages_of(member).find(({ id }) => id === msg_id);
    if (!message) return refuse('Sorry! We don’t find this message any more.');
    // This has to precede unread_counts, or the opened message would still be counted.
    message.markunread = '0';
    return success({ single_message_data: message, ...unread_counts(member) });
  },
  mark_as_read_subs_message: change({ markunread: '0' }),
  mark_as_unread_subs_message: change({ markunread: '1' }),
  trash_subs_message: change({ mode: 'trash' }),
  move_subs_message_to_inbox: change({ mode: 'inbox' }),

  resend_text_club_opt_in_invite: (_send, { member: { subscriber } }) =>
    subscriber.cell_phone_status === 'PENDING'
      ? success({}, 'We have sent you the invite again. Please reply JOIN to it.')
      : refuse('You have joined our text club already.', 'already_verified'),
} satisfies Replies;
