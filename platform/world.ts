import { randomUUID } from 'node:crypto';

import { type Member, sample_members } from './samples/members.ts';
import { type Shop, shops } from './samples/shops.ts';

/** Changes the reply to an action: late, lost, or with other data. */
export interface Switch {
  delay?: number;
  /** The request never arrives. */
  drop?: boolean;
  /** The platform handles the request, but its reply gets lost. */
  lose?: boolean;
  reply?: object;
  /** After so many requests the change ends. */
  times?: number;
}

/** One shop platform with its state. Each test has a world of its own. */
export class World {
  shop: Shop = shops.one;
  members: Member[] = sample_members();
  switches = new Map<string, Switch>();
  /** Every reply contains markup and scripts. */
  hostile = false;
  /** The mistake that all replies contain; undefined for none. */
  odd_turn: number | undefined;
  /** No reply reaches the app. */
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

  sign_out_everywhere(member: Member): void {
    for (const [token, owner] of this.sessions) if (owner === member) this.sessions.delete(token);
  }

  member_of(token: string | undefined): Member | undefined {
    return this.sessions.get(token ?? '');
  }

  forget_member(email: string): void {
    for (const member of this.members) if (member.email === email) this.sign_out_everywhere(member);
    this.members = this.members.filter((member) => member.email !== email);
  }
}

/** State for each member, or for each world, created on first use. */
export function state_of<Owner extends object, State>(seed: (owner: Owner) => State): (owner: Owner) => State {
  const states = new WeakMap<Owner, State>();
  return (owner) => {
    if (!states.has(owner)) states.set(owner, seed(owner));
    return states.get(owner)!;
  };
}
