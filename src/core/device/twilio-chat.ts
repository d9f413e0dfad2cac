/*
 * Connects to Twilio and translates its client's events into the app's own, which go to `tell`.
 * The listeners are added before the wait for initialisation, so that connection states during the
 * start are reported too. A new message takes two paths: through `tell` for any conversation, and
 * through `follow` for the one that is open.
 */
import {
  Client,
  type Conversation as TwilioConversation,
  type Message,
  type Participant,
  type User,
} from '@twilio/conversations';

import type { Conversation, MessageAttributes, OpenChatClient } from './chat-client';

/** The chat service itself. Its code is large: load this file only for members, and after the page. */
export const open_chat_client: OpenChatClient = async (token, tell) => {
  const client = new Client(token, { logLevel: 'error' });
  const change = () => tell({ type: 'change' });
  const show = ({ identity, isOnline }: User) => tell({ type: 'presence', identity, online: !!isOnline });
  // After `getUser` the client also reports the person's changes.
  const watch = async (person: Participant) => person.type === 'chat' && show(await person.getUser());

  client.on('connectionStateChanged', (state) => tell({ type: 'connection', state }));
  client.on('connectionError', () => tell({ type: 'connection', state: 'denied' }));
  client.on('conversationAdded', change);
  client.on('conversationRemoved', change);
  client.on('participantLeft', change);
  client.on('participantJoined', (person) => {
    void watch(person);
    change();
  });
  client.on('messageAdded', (message) => {
    tell({ type: 'message', attributes: attributes_of(message) });
    change();
  });
  client.on('userUpdated', ({ user }) => show(user));
  // The caller gets a client only once it is initialised; a failed start rejects the whole call.
  await new Promise<void>((resolve, reject) => {
    client.on('initialized', resolve);
    client.on('initFailed', ({ error }) => {
      // The client would keep trying, without success.
      void client.shutdown();
      reject(new Error(error?.message));
    });
  });

  return {
    async conversation(sid) {
      try {
        const conversation = await client.getConversationBySid(sid);
        // Not awaited, so the conversation opens at once and each person's presence follows
        // through `tell`.
        for (const person of await conversation.getParticipants()) void watch(person);
        return adapt_conversation(conversation);
      } catch {
        // A failed request for the participants also ends here, not only an unknown conversation.
        return null;
      }
    },
    shut_down: () => client.shutdown(),
  };
};

function adapt_conversation(conversation: TwilioConversation): Conversation {
  // Read once: a later change of status needs a new call of `conversation`.
  return {
    joined: conversation.status === 'joined',
    type: () => void conversation.typing().catch(console.warn),
    follow({ message, typing }) {
      // The three handlers have names because `off` removes a listener only when it gets the same
      // function.
      const added = (new_message: Message) => message(attributes_of(new_message));
      const started = ({ identity }: Participant) => typing(identity ?? '', true);
      const ended = ({ identity }: Participant) => typing(identity ?? '', false);
      conversation.on('messageAdded', added).on('typingStarted', started).on('typingEnded', ended);
      return () => void conversation.off('messageAdded', added).off('typingStarted', started).off('typingEnded', ended);
    },
  };
}

function attributes_of(message: Message): MessageAttributes {
  return (message.attributes ?? {}) as MessageAttributes;
}
