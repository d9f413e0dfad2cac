import type { ChatNews, RaisedInChat } from '../../src/core/device/stand-in-chat.ts';
import type { ChatLogItem } from '../../src/messages/chat/actions.ts';
import { type ChatEntry, entry, event, luis, sample_chat, staff_answers } from '../samples/chat.ts';
import type { Member } from '../samples/members.ts';
import { state_of, type World } from '../world.ts';

/** An event that the chat service sends at a set time. */
interface Signal {
  at: number;
  event: RaisedInChat;
}

/** Entries and signals can be scheduled for later: that is how the sample staff answer. */
interface Chat {
  entries: ChatEntry[];
  signals: Signal[];
  answers: number;
  /** The member has read everything up to this time. */
  read_at: number;
}

export const chat_of = state_of<Member, Chat>(({ customer }) => {
  const entries = customer ? sample_chat() : [];
  const last_answer = entries.findLast(({ row }) => row.is_staff_reply);
  return { entries, signals: [], answers: 0, read_at: (last_answer?.at ?? 1) - 1 };
});

export const has_happened = ({ at }: { at: number }) => at <= Date.now();

export function unread_chat(member: Member): number {
  const { entries, read_at } = chat_of(member);
  return entries.filter(({ at, row }) => row.is_staff_reply && at > read_at && at <= Date.now()).length;
}

function is_staff_online({ signals }: Chat): boolean {
  const events = signals.filter(has_happened).map(({ event }) => event);
  return events.findLast((event) => event.type === 'presence')?.online ?? true;
}

export function read_chat(member: Member): void {
  chat_of(member).read_at = Date.now();
}

/** Luis joins, types and answers. He leaves after a while without a message. */
export function answer_soon(chat: Chat): void {
  const now = Date.now();
  chat.signals = chat.signals.filter(has_happened);
  const signal = (wait: number, event: RaisedInChat) => chat.signals.push({ at: now + wait, event });
  const { identity } = luis;
  const answer = staff_answers[chat.answers++ % staff_answers.length]!;

  if (!is_staff_online(chat)) chat.entries.push(event(now + 900, 'Luis joined the chat', { is_staff_tagged: true }));
  signal(900, { type: 'presence', identity, online: true });
  signal(1500, { type: 'typing', identity, typing: true });
  signal(3500, { type: 'typing', identity, typing: false });
  chat.entries.push(entry(now + 3500, answer, luis));
  signal(40_000, { type: 'presence', identity, online: false });
  chat.entries.push(event(now + 40_000, 'Luis left the chat', { is_staff_untagged: true }));
}

/** A row as the chat service sends it, which names some fields differently. */
function live({ note, staff_name, avatar_image, log_history_date_time, ...row }: ChatLogItem): RaisedInChat {
  const names = { message: note, sender_name: staff_name, sender_profile_img: avatar_image };
  const attributes = { ...row, ...names, show_date_time: log_history_date_time };
  return { type: 'message', attributes };
}

/**
 * The events since a time, for the member with this token of the chat service. Without a time, only whether the staff
 * are online.
 */
export function happened_in_chat(world: World, token: string, since: number): ChatNews {
  const now = Date.now();
  const member = world.members.find(({ subscriber }) => `chat-${subscriber.id}` === token);
  if (!member) return { now, events: [], is_over: true };
  const chat = chat_of(member);
  const all: Signal[] = [...chat.signals, ...chat.entries.map(({ at, row }) => ({ at, event: live(row) }))];
  const new_ones = all.filter(({ at }) => at >= since && at < now).sort((one, other) => one.at - other.at);
  const presence = { type: 'presence', identity: luis.identity, online: is_staff_online(chat) } as const;
  return {
    now,
    events: since ? new_ones.map(({ event }) => event) : [presence],
    is_over: all.every(({ at }) => at < now),
  };
}
