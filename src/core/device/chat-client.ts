/** What the app needs of the chat service, or of its stand-in. */
export interface ChatClient {
  /** Null when the service doesn't know the conversation, or refuses it. */
  conversation(sid: string): Promise<Conversation | null>;
  shut_down(): Promise<unknown>;
}

/** Connects with the chat service, which passes its events to `tell`. */
export type OpenChatClient = (token: string, tell: (event: ChatEvent) => void) => Promise<ChatClient>;

export type ChatEvent =
  /** The state in the service's own words: "connected", "disconnected", "denied" … */
  | { type: 'connection'; state: string }
  /** A conversation was added or removed, a message arrived, or somebody joined or left. */
  | { type: 'change' }
  | { type: 'message'; attributes: MessageAttributes }
  | { type: 'presence'; identity: string; online: boolean };

/** What the shop's server has added to a message. The app doesn't read the message's own text. */
export type MessageAttributes = Record<string, unknown>;

export interface Conversation {
  /** Whether the member takes part in it. */
  joined: boolean;
  /** Returns a function that stops following it. */
  follow(on: ConversationEvents): () => void;
  /** Tells the others that the member is writing. */
  type(): void;
}

export interface ConversationEvents {
  message: (attributes: MessageAttributes) => void;
  typing: (identity: string, typing: boolean) => void;
}
