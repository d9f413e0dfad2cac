import { randomUUID } from 'node:crypto';

import { type Member, sample_members } from './samples/members.ts';
import { type Shop, shops } from './samples/shops.ts';

/** Changes what an action answers: later, not at all, or with a reply of one's own. */
export interface Switch {
  delay?: number;
  /** It never arrives. */
  drop?: boolean;
  /** It is taken, and its answer gets lost on the way. */
  lose?: boolean;
  reply?: object;
  /** After so many answers the action is itself again. */
  times?: number;
}

/** One shop platform with its state. Every tester can have a world of their own. */
export class World {
  shop: Shop = shops.one;
  members: Member[] = sample_members();
  switches = new Map<string, Switch>();
  /** Every reply carries markup and scripts. */
  hostile = false;
  /** Which fields of the replies are odd; undefined for none. */
  odd_turn: number | undefined;
  /** No answer reaches the app. */
  lost = false;
  private readonly sessions = new Map<string, Member>();

  sign_in(member: Member): string {
    const token = `session-${randomUUID()}`;
    this.sessions.set(token, member);
    return token;
  }

  sign_out(token: string): void {
    this.sessions.delete(token);
  }

  member_of(token: string | undefined): Member | undefined {
    return this.sessions.get(token ?? '');
  }

  forget_member(email: string): void {
    this.members = this.members.filter((member) => member.email !== email);
    for (const [token, member] of this.sessions) if (member.email === email) this.sessions.delete(token);
  }
}

/** State that a file keeps for each member, or for each world, from its first use on. */
export function state_of<Owner extends object, State>(seed: (owner: Owner) => State): (owner: Owner) => State {
  const kept = new WeakMap<Owner, State>();
  return (owner) => {
    if (!kept.has(owner)) kept.set(owner, seed(owner));
    return kept.get(owner)!;
  };
}
