import type { Actions, Reply } from '../src/core/server/actions.ts';
import type { Member } from './samples/members.ts';
import type { World } from './world.ts';

/** A reply other than success. */
interface Refusal extends Reply {
  readonly refused: true;
}

/** What an action is asked with, beside its data. */
export interface Visit {
  world: World;
  /** The member whose session travels with the request; without one the request ends here. */
  readonly member: Member;
  /** The same, or nothing for a guest. */
  readonly visitor: Member | undefined;
  /** The location in the address. */
  location_id: string;
  /** Where the platform is, for addresses that are opened outside the app. */
  origin: string;
}

/** As a platform writes it: the app reads numbers as texts. */
export type Written<T> = string extends T ? T | number : T extends object ? { [Name in keyof T]: Written<T[Name]> } : T;

/** The answers to a part of the actions, typed by the app's own list of them. */
export type Answers = {
  [A in keyof Actions]?: (send: Actions[A]['send'], visit: Visit) => (Reply & Written<Actions[A]['reply']>) | Refusal;
};

/** The request needs a member, and comes without a session that the platform knows. */
export class NoMember extends Error {}

export function success<R extends object>(fields: R, message = ''): Reply & R {
  return { status: 'success', message, ...fields };
}

export function refuse(message: string, status = 'error', fields: object = {}): Refusal {
  return { status, message, ...fields, refused: true };
}
