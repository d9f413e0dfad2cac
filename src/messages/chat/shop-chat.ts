import { computed, inject, Service, signal } from '@angular/core';

import { ApiService } from '../../core/server/api';
import { CachedList } from '../../core/cache/cached-list';
import { CommonService } from '../../core/common';
import type { OutgoingMessage } from '../../core/drafts';
import { cached_rows, list_of } from '../../core/cache/cache';
import { connection_lost, sees_offline, UiService } from '../../core/popups/ui';
import type { ChatLogItem } from './actions';
import { change_by } from './live-entry';
import { Outbox } from './outbox';
import { content_of, copy_of } from './outgoing';

/** The entries of the member's chat, and the delivery of new messages, which continues when the chat is closed. */
@Service()
export class ShopChat {
  private readonly api = inject(ApiService);
  private readonly common = inject(CommonService);
  private readonly outbox = inject(Outbox);
  private readonly ui = inject(UiService);

  private readonly chat_id = signal('');
  /** The chat service sends new entries. Otherwise the app has to reload the history. */
  is_live = false;

  private readonly list = computed(() =>
    list_of<ChatLogItem>(`chat-${this.common.subscriber_id}-${this.chat_id()}`, ({ unique_id }) => unique_id),
  );

  /** Newest first. */
  readonly history = new CachedList(
    () => ({
      list: this.list(),
      action: 'get_subscriber_chat_log_history',
      send: { chat_id: this.chat_id() },
      rows: 'thread_log_history_list',
      more: 'is_more_thread_log',
      renew: (loaded, shown) => this.outbox.match_history(loaded, shown),
    }),
    this.api,
  );

  /** Oldest first, with the messages that are still being sent at the end. */
  readonly rows = computed(() => {
    const { chat_outgoing, profile_img } = this.common;
    const in_progress = chat_outgoing.filter(({ state }) => state !== 'unsure');
    return [...(this.history.rows() ?? [])].reverse().concat(in_progress.map((sent) => copy_of(sent, profile_img)));
  });

  private delivery?: Promise<boolean>;

  /** Returns a function to call when the chat closes. */
  open(chat_id: string): () => void {
    this.chat_id.set(chat_id);
    this.history.open();
    return cached_rows(this.list()).show({ load: () => this.catch_up(), arrived: () => Promise.resolve() });
  }

  /** Reloads the history, which then contains every message that the server had accepted before. */
  async catch_up(): Promise<boolean> {
    const accepted = this.outbox.in_state('accepted');
    const reloaded = await this.history.refresh();
    if (reloaded) this.outbox.drop(accepted);
    return reloaded;
  }

  /** Adds an entry from the chat service. */
  receive(entry: ChatLogItem): void {
    const sent = this.common.chat_outgoing.find(
      ({ random_id_for_msg }) => random_id_for_msg === entry.random_id_for_msg,
    );
    if (sent) this.outbox.remove_arrived(sent);
    // Keep the member's own text and pictures: the server's copy of a picture would have to load first.
    const row = sent ? { ...entry, ...content_of(sent) } : entry;
    this.history.change(change_by(row, this.history.rows() ?? []));
  }

  /** Sends the draft. Returns whether the server refused it. */
  send(): Promise<boolean> {
    this.outbox.queue_draft();
    this.delivery ??= this.deliver().finally(() => (this.delivery = undefined));
    return this.delivery;
  }

  /** Sends one message after another, so that they arrive in order. */
  private async deliver(): Promise<boolean> {
    for (let [next] = this.outbox.in_state('waiting'); next; [next] = this.outbox.in_state('waiting')) {
      const unsure = this.outbox.in_state('unsure');
      if (unsure.length) await this.settle(unsure);
      else if (await this.post(next)) return true;
    }
    return false;
  }

  /** Checks which messages have arrived although their reply was lost, so that they aren't sent twice. */
  private async settle(unsure: OutgoingMessage[]): Promise<void> {
    if (await this.catch_up()) this.outbox.drop(unsure);
    else this.return_lost();
  }

  /** Returns whether the server refused the message. */
  private async post(message: OutgoingMessage): Promise<boolean> {
    const { random_id_for_msg, text: chat_message, pictures } = message;
    const images = pictures.length ? { images: pictures } : {};
    const reply = await this.api.ask(
      'send_text_message_to_chat_thread',
      { chat_message, ...images, random_id_for_msg },
      { purpose: 'save', handles_loss: true },
    );
    if (reply.status === 'left') this.outbox.drop([message]);
    // The message may have appeared in the chat already.
    if (!this.outbox.has(message)) return false;
    if (reply.ok) {
      this.outbox.mark_accepted(message);
      if (!this.is_live) void this.catch_up();
    } else if (reply.status === 'lost') this.return_lost(message);
    else this.outbox.return_to_composer();
    return !reply.ok && reply.status !== 'lost';
  }

  private return_lost(message?: OutgoingMessage): void {
    this.outbox.return_to_composer(message);
    if (!sees_offline(this.common)) this.ui.show_error(connection_lost);
  }
}
