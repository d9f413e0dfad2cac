interface EarlyReply {
  url: string;
  /** null if there is none, or if it was lost. */
  text: Promise<string | null>;
}

/** In a global variable, as `first-requests.ts` is a bundle of its own and shares no other with the app. */
const replies = ((globalThis as { early_replies?: EarlyReply[] }).early_replies ??= []);

/** Keeps the reply to a request that was sent before the app's code had loaded. */
export function keep_early_reply(url: string, text: Promise<string | null>): void {
  replies.push({ url, text: text.catch(() => null) });
}

/**
 * Returns the early reply to the app's next request. If that is another request than expected, all early replies go:
 * they would be outdated when the app asks for them.
 */
export function take_early_reply(url: string): Promise<string | null> | undefined {
  const next = replies.shift();
  if (next?.url === url) return next.text;
  replies.length = 0;
  return undefined;
}
