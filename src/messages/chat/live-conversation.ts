import { computed, effect, inject, signal, untracked } from '@angular/core';

import { ChatService } from '../../core/member/chat';
import { CommonService } from '../../core/common';
import type { Conversation, MessageAttributes } from '../../core/device/chat-client';

/** Milliseconds between the attempts to connect and to join. */
const pause = 3500;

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
  private readonly is_connected = computed(() => this.chat.normal_chat_connection_state() === 'connected');
  private conversation?: Conversation;

  constructor(
    channel_id: () => string,
    private readonly listener: Listener,
  ) {
    effect((on_cleanup) => {
      const sid = channel_id();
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
    const timer = setInterval(() => {
      // A broken connection has had time to recover by itself: start a new one.
      const is_broken = this.chat.normal_chat_connection_state() === 'disconnected';
      void this.chat.initializeTwilioChat(is_broken);
    }, pause);
    return () => clearInterval(timer);
  }

  /** Joins the conversation, and returns a function that leaves it. */
  private join(sid: string): () => void {
    let is_left = false;
    let unfollow: (() => void) | undefined;
    const attempt = async () => {
      const conversation = await this.chat.getChatChannel(sid);
      if (!conversation || unfollow || is_left) return;
      clearInterval(timer);
      unfollow = conversation.follow({
        message: this.listener.message,
        typing: (identity, is_typing) => this.set_typing(identity, is_typing),
      });
      this.conversation = conversation;
      this.listener.joined(conversation);
    };
    const timer = setInterval(() => void attempt(), pause);
    void attempt();
    return () => {
      is_left = true;
      clearInterval(timer);
      unfollow?.();
      this.conversation = undefined;
      this.listener.left();
      this.typing.set([]);
    };
  }
}
