/** What the app needs of the chat service, whichever stands behind it. */
export interface ChatClient {
  /** Null when the service doesn't know the conversation, or refuses it. */
  conversation(sid: string): Promise<Conversation | null>;
  shut_down(): Promise<unknown>;
}

/** Connects with the chat service, which tells of what happens there. */
export type OpenChatClient = (token: string, tell: (event: ChatEvent) => void) => Promise<ChatClient>;

export type ChatEvent =
  /** The connection as the service names it: "connected", "disconnected", "denied" … */
  | { type: 'connection'; state: string }
  /** A conversation came or went, a message arrived, somebody joined or left. */
  | { type: 'change' }
  | { type: 'message'; attributes: MessageAttributes }
  | { type: 'presence'; identity: string; online: boolean };

/** What the shop's server has written on a message. Its own text isn't read. */
export type MessageAttributes = Record<string, unknown>;

export interface Conversation {
  /** Whether the member takes part in it. */
  joined: boolean;
  /** Returns the way to stop following it. */
  follow(on: ConversationEvents): () => void;
  /** Tells the others that the member is writing. */
  type(): void;
}

export interface ConversationEvents {
  message: (attributes: MessageAttributes) => void;
  typing: (identity: string, typing: boolean) => void;
}
