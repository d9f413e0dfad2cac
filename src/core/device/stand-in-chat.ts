import type { ChatEvent, ConversationEvents, OpenChatClient } from './chat-client';

/** What a test can let happen in the chat: an event of the service, or somebody's typing. */
export type RaisedInChat = ChatEvent | { type: 'typing'; identity: string; typing: boolean };

/**
 * The chat without its service. Whoever develops or tests lets something happen in it with the document's event
 * "stand-in:chat".
 */
export const open_chat_client: OpenChatClient = async (_token, tell) => {
  const followers = new Set<ConversationEvents>();
  const raise = ({ detail: event }: CustomEvent<RaisedInChat>) => {
    if (event.type === 'typing') for (const { typing } of followers) typing(event.identity, event.typing);
    else tell(event);
    if (event.type !== 'message') return;
    for (const { message } of followers) message(event.attributes);
    tell({ type: 'change' });
  };
  document.addEventListener('stand-in:chat', raise as EventListener);
  tell({ type: 'connection', state: 'connected' });
  return {
    conversation: async () => ({
      joined: true,
      follow(on) {
        followers.add(on);
        return () => followers.delete(on);
      },
    }),
    shut_down: async () => document.removeEventListener('stand-in:chat', raise as EventListener),
  };
};
