import { computed, effect, inject, signal, untracked } from '@angular/core';

import { ChatService } from '../../core/member/chat';
import { CommonService } from '../../core/common';
import type { Conversation, MessageAttributes } from '../../core/device/chat-client';
import { SessionService } from '../../core/member/session';

/** Milliseconds until the second attempt to connect or to join. Each further pause is twice as long, up to the limit. */
const first_pause = 3500;
const longest_pause = 60_000;

interface Listener {
  /** Called again after each lost connection, as messages may have been missed. */
  joined: (conversation: Conversation) => void;
  left: () => void;
  message: (attributes: MessageAttributes) => void;
}

/** Follows the conversation in the chat service while its view is open. */
export class LiveConversation {
  /** The ids of those who are typing. */
  readonly typing = signal<readonly string[]>([]);

  private readonly chat = inject(ChatService);
  private readonly common = inject(CommonService);
  private readonly session = inject(SessionService);
  private readonly is_connected = computed(() => this.chat.normal_chat_connection_state() === 'connected');
  private conversation?: Conversation;
  private pause = first_pause;

  constructor(
    channel_id: () => string,
    private readonly listener: Listener,
  ) {
    // The chat's record reloads often, and mostly names the same channel.
    const channel = computed(channel_id);
    effect((on_cleanup) => {
      const sid = channel();
      const is_connected = this.is_connected();
      if (sid && this.common.is_internet_available) {
        on_cleanup(untracked(() => (is_connected ? this.join(sid) : this.connect())));
      }
    });
  }

  /** Tells the chat service that the member is typing. */
  type(): void {
    this.conversation?.type();
  }

  set_typing(identity: string, is_typing: boolean): void {
    this.typing.update((people) => {
      const others = people.filter((person) => person !== identity);
      return is_typing ? [...others, identity] : others;
    });
  }

  private connect(): () => void {
    void this.chat.initializeTwilioChat();
    return this.keep_trying(() => {
      // A broken connection has had time to recover by itself: start a new one.
      const is_broken = this.chat.normal_chat_connection_state() === 'disconnected';
      void this.chat.initializeTwilioChat(is_broken);
    });
  }

  /** Returns a function that ends the attempts. */
  private keep_trying(attempt: () => unknown): () => void {
    let timer: ReturnType<typeof setTimeout>;
    let has_ended = false;
    const try_later = () => (timer = setTimeout(() => void try_again(), this.pause));
    const try_again = async () => {
      // The chat's token may have expired. Each refresh of the session brings a new one.
      await this.session.get_logged_in_user_data();
      if (has_ended) return;
      this.pause = Math.min(2 * this.pause, longest_pause);
      attempt();
      try_later();
    };
    try_later();
    return () => {
      has_ended = true;
      clearTimeout(timer);
    };
  }

  /** Joins the conversation, and returns a function that leaves it. */
  private join(sid: string): () => void {
    let is_left = false;
    let unfollow: (() => void) | undefined;
    const attempt = async () => {
      const conversation = await this.chat.getChatChannel(sid);
      if (!conversation || unfollow || is_left) return;
      stop_trying();
      this.pause = first_pause;
      unfollow = conversation.follow({
        message: this.listener.message,
        typing: (identity, is_typing) => this.set_typing(identity, is_typing),
      });
      this.conversation = conversation;
      this.listener.joined(conversation);
    };
    const stop_trying = this.keep_trying(attempt);
    void attempt();
    return () => {
      is_left = true;
      stop_trying();
      unfollow?.();
      this.conversation = undefined;
      this.listener.left();
      this.typing.set([]);
    };
  }
}
