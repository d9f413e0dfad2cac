import type { Actions, Reply } from '../src/core/server/actions.ts';
import type { Member } from './samples/members.ts';
import type { World } from './world.ts';

/** A reply other than success. */
interface Refusal extends Reply {
  readonly refused: true;
}

/** What a handler gets beside the data of the request. */
export interface RequestContext {
  world: World;
  /** The signed-in member. For a guest, reading it ends the request with a refusal. */
  readonly member: Member;
  /** The signed-in member, or undefined for a guest. */
  readonly visitor: Member | undefined;
  /** The location in the address. */
  location_id: string;
  /** The platform's own address, for links that open outside the app. */
  origin: string;
}

/** A platform may send a number where the app's types have a text. */
export type Written<T> = string extends T ? T | number : T extends object ? { [Name in keyof T]: Written<T[Name]> } : T;

/** The handlers of some actions, typed by the app's own list of actions. */
export type Replies = {
  [A in keyof Actions]?: (
    send: Actions[A]['send'],
    context: RequestContext,
  ) => (Reply & Written<Actions[A]['reply']>) | Refusal;
};

/** The request needs a member, but has no valid session. */
export class NoMember extends Error {}

export function success<R extends object>(fields: R, message = ''): Reply & R {
  return { status: 'success', message, ...fields };
}

export function refuse(message: string, status = 'error', fields: object = {}): Refusal {
  return { status, message, ...fields, refused: true };
}
