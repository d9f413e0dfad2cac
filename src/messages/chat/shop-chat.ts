import { computed, inject, Service, signal } from '@angular/core';

import { ApiService } from '../../core/server/api';
import { CachedList } from '../../core/cache/cached-list';
import { CommonService } from '../../core/common';
import type { OutgoingMessage } from '../../core/drafts';
import { list_of } from '../../core/cache/cache';
import { connection_lost, UiService } from '../../core/popups/ui';
import type { ChatLogItem } from './actions';
import { change_by } from './live-entry';
import { Outbox } from './outbox';
import { content_of, copy_of } from './outgoing';

/** What stands in the member's chat, and the way of a message into it, which goes on when the chat is closed. */
@Service()
export class ShopChat {
  private readonly api = inject(ApiService);
  private readonly common = inject(CommonService);
  private readonly outbox = inject(Outbox);
  private readonly ui = inject(UiService);

  private readonly chat_id = signal('');
  /** What happens in the chat is told by itself. */
  is_live = false;

  /** Newest first, as the server tells it. */
  readonly history = new CachedList(
    () => ({
      list: list_of<ChatLogItem>(`chat-${this.common.subscriber_id}-${this.chat_id()}`, ({ unique_id }) => unique_id),
      action: 'get_subscriber_chat_log_history',
      send: { chat_id: this.chat_id() },
      rows: 'thread_log_history_list',
      more: 'is_more_thread_log',
      renew: (come, shown) => this.outbox.find_in(come, shown),
    }),
    this.api,
  );

  /** Oldest first, and at the end what is on its way. */
  readonly rows = computed(() => {
    const { chat_outgoing, profile_img } = this.common;
    const in_progress = chat_outgoing.filter(({ state }) => state !== 'unsure');
    return [...(this.history.rows() ?? [])].reverse().concat(in_progress.map((sent) => copy_of(sent, profile_img)));
  });

  private delivery?: Promise<boolean>;

  open(chat_id: string): void {
    this.chat_id.set(chat_id);
    this.history.open();
  }

  /** Asks for what may have been missed. Whatever the server had taken before stands in its answer. */
  async catch_up(): Promise<boolean> {
    const taken = this.outbox.in_state('taken');
    const has_come = await this.history.refresh();
    if (has_come) this.outbox.drop(taken);
    return has_come;
  }

  /** An entry that comes by itself. */
  take(entry: ChatLogItem): void {
    const own = this.common.chat_outgoing.find(
      ({ random_id_for_msg }) => random_id_for_msg === entry.random_id_for_msg,
    );
    if (own) this.outbox.has_arrived(own);
    // What was sent from here stays as it is: the server's copy of a picture would have to come first.
    const row = own ? { ...entry, ...content_of(own) } : entry;
    this.history.change(change_by(row, this.history.rows() ?? []));
  }

  /** Sends what the member has written. Returns whether the shop has refused it. */
  send(): Promise<boolean> {
    this.outbox.take_draft();
    this.delivery ??= this.deliver().finally(() => (this.delivery = undefined));
    return this.delivery;
  }

  /** One message after the other, so that they arrive in their order. */
  private async deliver(): Promise<boolean> {
    for (let [next] = this.outbox.in_state('waiting'); next; [next] = this.outbox.in_state('waiting')) {
      const unsure = this.outbox.in_state('unsure');
      if (unsure.length) await this.settle(unsure);
      else if (await this.post(next)) return true;
    }
    return false;
  }

  /** What has arrived after all, though its answer was lost, mustn't be sent again. */
  private async settle(unsure: OutgoingMessage[]): Promise<void> {
    if (await this.catch_up()) this.outbox.drop(unsure);
    else this.lose();
  }

  /** Returns whether the message was refused. */
  private async post(message: OutgoingMessage): Promise<boolean> {
    const { random_id_for_msg, text: chat_message, pictures } = message;
    const images = pictures.length ? { images: pictures } : {};
    const reply = await this.api.ask(
      'send_text_message_to_chat_thread',
      { chat_message, ...images, random_id_for_msg },
      { kind: 'save', handles_loss: true },
    );
    if (reply.status === 'left') this.outbox.drop([message]);
    // It may stand in the chat already.
    if (!this.outbox.has(message)) return false;
    if (reply.ok) {
      this.outbox.mark_taken(message);
      if (!this.is_live) void this.catch_up();
    } else if (reply.status === 'lost') this.lose(message);
    else this.outbox.take_back();
    return !reply.ok && reply.status !== 'lost';
  }

  private lose(message?: OutgoingMessage): void {
    this.outbox.take_back(message);
    // Without a network the app says so anyway.
    if (this.common.is_internet_available) this.ui.show_error(connection_lost);
  }
}
