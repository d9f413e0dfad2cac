import { settings } from '../../settings';
import type { ChatEvent, ConversationEvents, OpenChatClient } from './chat-client';

/** An event of the chat service, or somebody typing. */
export type RaisedInChat = ChatEvent | { type: 'typing'; identity: string; typing: boolean };

/** The local platform's reply with the latest events. */
export interface ChatNews {
  now: number;
  events: RaisedInChat[];
  /** Nothing more happens until the member writes again. */
  is_over: boolean;
}

/** Milliseconds between two requests for the latest events. */
const pause = 500;

/**
 * Replaces the chat service: the local platform plays the shop's staff. Developers and tests can also raise an event in
 * the chat, with the document's event "stand-in:chat".
 */
export const open_chat_client: OpenChatClient = async (token, tell) => {
  const followers = new Set<ConversationEvents>();
  let is_open = true;
  let is_polling = false;
  let since = 0;

  const happen = (event: RaisedInChat) => {
    if (event.type === 'typing') for (const { typing } of followers) typing(event.identity, event.typing);
    else tell(event);
    if (event.type !== 'message') return;
    for (const { message } of followers) message(event.attributes);
    tell({ type: 'change' });
  };
  const raise = ({ detail }: CustomEvent<RaisedInChat>) => happen(detail);
  document.addEventListener('stand-in:chat', raise as EventListener);

  const ask = async (): Promise<ChatNews> => {
    const response = await fetch(`${settings.api_host}/chat?token=${token}&since=${since}`);
    const news = (await response.json()) as ChatNews;
    since = news.now;
    if (is_open) news.events.forEach(happen);
    return news;
  };
  const keep_polling = async () => {
    if (is_polling) return;
    is_polling = true;
    try {
      for (let is_over = false; is_open && (followers.size || !is_over);) {
        await new Promise((later) => setTimeout(later, pause));
        ({ is_over } = await ask());
      }
    } catch {
      if (is_open) tell({ type: 'connection', state: 'disconnected' });
    }
    is_polling = false;
  };

  tell({ type: 'connection', state: 'connected' });
  return {
    async conversation() {
      const news = await ask().catch(() => null);
      return (
        news && {
          joined: true,
          type: () => undefined,
          follow(on) {
            followers.add(on);
            void keep_polling();
            return () => followers.delete(on);
          },
        }
      );
    },
    shut_down: async () => {
      is_open = false;
      document.removeEventListener('stand-in:chat', raise as EventListener);
    },
  };
};
