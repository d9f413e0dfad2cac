/*
 * Applies changes to messages in the cached lists and details while the request to the server is
 * still running. The methods start a save where the server needs to know, then pass its promise
 * along with the change to the cache, without waiting for it. They return nothing, so a caller
 * doesn't learn the outcome.
 */
import { inject, Service } from '@angular/core';

import { ApiService, AskOptions } from '../core/server/api';
import { cached_rows, cached_value, list_of } from '../core/cache/cache';
import type { Folder, InboxMessage, MessageDetails } from './actions';

/**
 * Adds a message to what one page can hand over to another, with its type declared here beside the
 * mailbox.
 */
declare module '../core/pages/pages' {
  interface HandOver {
    message?: InboxMessage;
  }
}

export const folders = {
  inbox: list_of<InboxMessage>('inbox_messages_list_data'),
  trash: list_of<InboxMessage>('trash_messages_list_data'),
};

/** The cache key of a message. */
export function message_record(id: string): string {
  // Depends on the id alone, not on the folder, so a message keeps its record when it moves.
  return `${id}_msg_detail`;
}

type ReadMark = InboxMessage['markunread'];
type Change =
  'mark_as_read_subs_message' | 'mark_as_unread_subs_message' | 'trash_subs_message' | 'move_subs_message_to_inbox';

/**
 * Changes messages. Pages show a change at once; if the server refuses it, the next reload undoes it. The server's
 * replies update the counters.
 */
@Service()
export class Mailbox {
  private readonly api = inject(ApiService);

  mark(ids: readonly string[], markunread: ReadMark): void {
    const saved = this.save(markunread === '1' ? 'mark_as_unread_subs_message' : 'mark_as_read_subs_message', ids);
    show_marked(ids, markunread, saved);
  }

  /** The server doesn't count unread messages in the trash, so it needn't know about those. */
  mark_as_opened(id: string, folder: Folder): void {
    // Without a request there is no promise to pass on: in the trash the mark changes only in the
    // cache.
    const saved = folder === 'inbox' ? this.save('mark_as_read_subs_message', [id], 'background') : undefined;
    show_marked([id], '0', saved);
  }

  move(ids: readonly string[], to: Folder): void {
    const [action, from] =
      to === 'trash' ? (['trash_subs_message', 'inbox'] as const) : (['move_subs_message_to_inbox', 'trash'] as const);
    const saved = this.save(action, ids);
    const has_moved = is_among(ids);
    // Takes the messages out of the list they leave. The list of the target folder isn't changed
    // here.
    cached_rows(folders[from]).change((messages) => messages.filter((message) => !has_moved(message)), saved);
    for (const id of ids) {
      // The cached details also say which folder the message is in, and would otherwise still name
      // the old one.
      cached_value<MessageDetails>(message_record(id)).change((message) => ({ ...message, mode: to }), saved);
    }
  }

  private async save(
    action: Change,
    msg_id: readonly string[],
    purpose: AskOptions['purpose'] = 'save',
  ): Promise<boolean> {
    // Resolves to whether the server accepted the change, which is what the cache receives as
    // `saved`.
    return (await this.api.ask(action, { msg_id }, { purpose })).ok;
  }
}

function show_marked(ids: readonly string[], markunread: ReadMark, saved?: Promise<boolean>): void {
  const is_marked = is_among(ids);
  // The caller gives no folder, so both lists are searched. Messages that aren't marked stay the
  // same objects.
  for (const folder of Object.values(folders)) {
    cached_rows(folder).change(
      (messages) => messages.map((message) => (is_marked(message) ? { ...message, markunread } : message)),
      saved,
    );
  }
}

function is_among(ids: readonly string[]): (message: InboxMessage) => boolean {
  return ({ id }) => ids.includes(id);
}
