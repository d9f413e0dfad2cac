import { computed, effect, inject, signal, untracked } from '@angular/core';

import { ChatService } from '../../core/member/chat';
import { CommonService } from '../../core/common';
import type { Conversation, MessageAttributes } from '../../core/device/chat-client';

/** Milliseconds until the next attempt to get hold of the conversation. */
const pause = 3500;

interface Told {
  /** Also after each break, when something may have been missed. */
  joined: (conversation: Conversation) => void;
  left: () => void;
  message: (attributes: MessageAttributes) => void;
}

/** The conversation in the chat service, as long as the view is open that follows it. */
export class LiveConversation {
  /** Who is typing, by the identities that the service knows. */
  readonly typing = signal<readonly string[]>([]);

  private readonly chat = inject(ChatService);
  private readonly common = inject(CommonService);
  private readonly is_connected = computed(() => this.chat.normal_chat_connection_state() === 'connected');
  private conversation?: Conversation;

  constructor(
    channel_id: () => string,
    private readonly tell: Told,
  ) {
    effect((on_cleanup) => {
      const sid = channel_id();
      const is_connected = this.is_connected();
      if (sid && this.common.is_internet_available) {
        on_cleanup(untracked(() => (is_connected ? this.join(sid) : this.connect())));
      }
    });
  }

  /** The member is writing. */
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
      // A connection that broke has had its time to come back by itself.
      const is_broken = this.chat.normal_chat_connection_state() === 'disconnected';
      void this.chat.initializeTwilioChat(is_broken);
    }, pause);
    return () => clearInterval(timer);
  }

  /** Returns the way to leave it. */
  private join(sid: string): () => void {
    let is_left = false;
    let unfollow: (() => void) | undefined;
    const attempt = async () => {
      const conversation = await this.chat.getChatChannel(sid);
      if (!conversation || unfollow || is_left) return;
      clearInterval(timer);
      unfollow = conversation.follow({
        message: this.tell.message,
        typing: (identity, is_typing) => this.set_typing(identity, is_typing),
      });
      this.conversation = conversation;
      this.tell.joined(conversation);
    };
    const timer = setInterval(() => void attempt(), pause);
    void attempt();
    return () => {
      is_left = true;
      clearInterval(timer);
      unfollow?.();
      this.conversation = undefined;
      this.tell.left();
      this.typing.set([]);
    };
  }
}
