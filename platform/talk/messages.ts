import { sample_messages, type StoredMessage } from '../samples/messages.ts';
import type { Member } from '../samples/members.ts';
import { state_of } from '../world.ts';

/** A member's messages in both folders. New members have none. */
export const messages_of = state_of<Member, StoredMessage[]>((member) => (member.customer ? sample_messages() : []));
