import type { Actions } from '../../core/server/actions';
import type { PaidFor } from './proofs';

/** What the server says became of a payment whose reply was lost, or that it refused to record. */
export type End =
  | 'paid'
  | 'not_paid'
  /** The server's records don't tell. */
  | 'unclear'
  /** The server doesn't answer. */
  | 'silent'
  /** A wallet has taken the money, and the server refuses to record it. */
  | 'not_recorded'
  /** The same, for good: the invoice was paid or cancelled before. */
  | 'not_due'
  /** A wallet has taken the money, and the invoice is paid: with this money, or with somebody else's. */
  | 'paid_by_somebody';

interface Recording {
  action: keyof Actions;
  send: object;
  /** What the wallet has given, a part of `send`. */
  taken: object;
}

/** A payment whose end isn't known, or whose customer has yet to read it. The device stores it. */
export interface OpenPayment {
  /** Missing when an earlier version of the app has stored it. */
  paid_for?: PaidFor;
  name: string;
  /** What the customer reads once it is known to be paid. */
  done?: string;
  subscriber_id: string;
  location_id: string;
  /** The value that proves it, as it was before. */
  before: string;
  /** When it was sent. */
  since: number;
  /** When its reply got lost, if this was noticed. */
  lost?: number;
  /** A wallet has taken the money; this makes the server record it. */
  record?: Recording | undefined;
  /** What was found out last. */
  end?: End;
  /** The server's message about it. */
  reason?: string;
  /** The customer has tapped "Ok". */
  is_read?: boolean;
}

declare module '../../core/device/stored-values' {
  interface Stored {
    /** Stays when the member signs out: it may be the only trace of their money. */
    open_payments_key: OpenPayment[];
  }
}

/** Nothing else will be found out: the same thing can be paid again. */
export function is_over(end: End | undefined): boolean {
  return !!end && end !== 'silent' && end !== 'not_recorded';
}

/** Tells one payment from the others. Each tab reads its own copy of it. */
export function key_of({ name, since }: OpenPayment): string {
  return `${since} ${name}`;
}
