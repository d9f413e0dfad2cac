import { inject, Service, signal } from '@angular/core';

import { settings } from '../../settings';
import { ApplicationStorageService } from '../device/application-storage';
import { CommonService } from '../common';
import type { ChatClient, ChatEvent, Conversation, MessageAttributes, OpenChatClient } from '../device/chat-client';
import { EventsService } from '../events';
import { RewardPopups } from './reward-popups';
import { SessionService } from './session';

/** Milliseconds in which all changes together cause one request. */
const burst = 500;

/** Opens the chat service, or its stand-in on a developer's machine. */
@Service()
export class ChatConnector {
  readonly open: OpenChatClient = async (token, tell) => {
    const { open_chat_client } = await (settings.stand_ins?.() ?? import('../device/twilio-chat'));
    return open_chat_client(token, tell);
  };
}

/** The member's one connection with the chat service, until the session ends. */
@Service()
export class ChatService {
  private readonly common = inject(CommonService);
  private readonly connector = inject(ChatConnector);
  private readonly events = inject(EventsService);
  private readonly rewards = inject(RewardPopups);
  private readonly session = inject(SessionService);
  private readonly storage = inject(ApplicationStorageService);

  /** "connected", "disconnected", "denied" …; empty without a connection. */
  readonly normal_chat_connection_state = signal('');
  /** Which people in the member's chat are online, by their identity in the chat service. */
  readonly userStatus = signal<Readonly<Record<string, boolean>>>({});

  private chatClient?: Promise<ChatClient | null>;
  private change_waits = false;

  constructor() {
    this.events.subscribe('session_ended', () => this.shut_down());
  }

  /**
   * Connects the member, unless they are connected or connecting. After a refusal it connects again, as each refresh of
   * the session brings a new token; with `force` it always does.
   */
  async initializeTwilioChat(force = false): Promise<boolean> {
    const token = await this.storage.get('twilio_subscriber_token_key');
    if (!token) return false;
    if (force || this.normal_chat_connection_state() === 'denied') this.shut_down();
    this.chatClient ??= this.connect(token);
    return !!(await this.chatClient);
  }

  async getChatChannel(sid: string): Promise<Conversation | null> {
    if (!sid || !(await this.initializeTwilioChat())) return null;
    return (await this.chatClient)?.conversation(sid) ?? null;
  }

  private shut_down(): void {
    void this.chatClient?.then((client) => client?.shut_down());
    this.chatClient = undefined;
    this.normal_chat_connection_state.set('');
    this.userStatus.set({});
  }

  private connect(token: string): Promise<ChatClient | null> {
    const client: Promise<ChatClient | null> = this.connector
      .open(token, (event) => {
        if (this.chatClient === client) this.handle(event);
      })
      .catch((error: unknown) => {
        console.warn('The chat service can’t be reached', error);
        // The next page, or the chat itself, tries again.
        if (this.chatClient === client) this.shut_down();
        return null;
      });
    return client;
  }

  private handle(event: ChatEvent): void {
    if (event.type === 'connection') this.normal_chat_connection_state.set(event.state);
    else if (event.type === 'change') this.count_unread_soon();
    else if (event.type === 'message') this.look_for_joining(event.attributes);
    else this.userStatus.update((people) => ({ ...people, [event.identity]: event.online }));
  }

  private count_unread_soon(): void {
    if (this.change_waits) return;
    this.change_waits = true;
    setTimeout(() => {
      this.change_waits = false;
      this.events.publish('get_subs_cust_all_unread_count_and_read_latest_msg', { log_id: '', sms_record_id: '' });
    }, burst);
  }

  /** A member joins the text club with a text message, and the server confirms it in the chat. */
  private look_for_joining(attributes: MessageAttributes): void {
    const member = this.common.subscriber_data;
    if (!attributes['is_subscriber_join_club'] || !member) return;
    if (String(attributes['subscriber_id']) !== member.id || attributes['phone'] !== member.cell_phone) return;
    const message = "Ok, you've successfully joined.  Welcome to our text club!";
    void this.session.get_logged_in_user_data();
    void this.rewards.open_reward_earn_success_popup({ ...attributes, status: 'success', message });
  }
}
