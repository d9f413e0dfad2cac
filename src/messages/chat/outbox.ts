import { inject, Service } from '@angular/core';

import { CommonService } from '../../core/common';
import { random_id } from '../../core/device/random-id';
import { no_chat_message, OutgoingMessage } from '../../core/drafts';
import type { ChatLogItem } from './actions';
import { is_empty, is_row_of, joined, without } from './outgoing';

/** The messages that the member has sent, until they appear in the chat. */
@Service()
export class Outbox {
  private readonly common = inject(CommonService);

  in_state(state: OutgoingMessage['state']): OutgoingMessage[] {
    return this.common.chat_outgoing.filter((message) => message.state === state);
  }

  has(message: OutgoingMessage): boolean {
    return this.common.chat_outgoing.some(is(message));
  }

  queue_draft(): void {
    const { chat_draft, chat_outgoing } = this.common;
    const message = { ...chat_draft, random_id_for_msg: random_id(), state: 'waiting' } as const;
    this.common.chat_draft = no_chat_message;
    this.common.chat_outgoing = [...chat_outgoing, message];
  }

  /** The server has accepted the message, which will arrive through the conversation. */
  mark_accepted(message: OutgoingMessage): void {
    this.common.chat_outgoing = this.common.chat_outgoing.map((other) =>
      is(message)(other) ? { ...other, state: 'accepted' } : other,
    );
  }

  drop(messages: readonly OutgoingMessage[]): void {
    this.common.chat_outgoing = this.common.chat_outgoing.filter((other) => !messages.some(is(other)));
  }

  /**
   * Puts unsent messages back into the composer, before what was typed since. `unsure` is a message whose reply was
   * lost, so that the shop may have it.
   */
  return_to_composer(unsure?: OutgoingMessage): void {
    const back = this.in_state('waiting');
    this.drop(back);
    this.common.chat_draft = joined([...back, this.common.chat_draft]);
    if (unsure) this.common.chat_outgoing = [...this.common.chat_outgoing, { ...unsure, state: 'unsure' }];
  }

  /**
   * Removes a message that has appeared in the chat. If it is back in the composer, removes it there too, so that it
   * isn't sent twice.
   */
  remove_arrived(message: OutgoingMessage): void {
    this.drop([message]);
    if (message.state !== 'unsure') return;
    this.common.chat_draft = without(this.common.chat_draft, message);
    this.common.chat_outgoing = this.common.chat_outgoing
      .map((other) => (other.state === 'waiting' ? { ...other, ...without(other, message) } : other))
      .filter((other) => !is_empty(other));
  }

  /**
   * Removes the messages that appear among the newest rows of the reloaded history. Returns the rows with the messages'
   * ids, which live entries have too.
   */
  match_history(loaded: ChatLogItem[], shown: readonly ChatLogItem[]): ChatLogItem[] {
    const ids = new Map(shown.map(({ unique_id, random_id_for_msg }) => [unique_id, random_id_for_msg]));
    const first_known = loaded.findIndex(({ unique_id }) => ids.has(unique_id));
    const fresh = loaded.slice(0, first_known < 0 ? loaded.length : first_known).reverse();
    for (const message of this.common.chat_outgoing) {
      const row = fresh.find((row) => !ids.has(row.unique_id) && is_row_of(row, message));
      if (!row) continue;
      ids.set(row.unique_id, message.random_id_for_msg);
      this.remove_arrived(message);
    }
    return loaded.map((row) => ({ ...row, random_id_for_msg: row.random_id_for_msg || ids.get(row.unique_id) }));
  }
}

function is(message: OutgoingMessage): (other: OutgoingMessage) => boolean {
  return ({ random_id_for_msg }) => random_id_for_msg === message.random_id_for_msg;
}
