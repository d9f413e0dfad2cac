import type { Actions } from './actions';

/** Asks the server for something that a payment changes. */
export interface Question {
  action: keyof Actions;
  send: object | null;
  /** A field of the reply, or of a record in it. */
  field: string;
  /** Statuses that answer the question too, beside success. */
  answers?: readonly string[];
}

interface Recording {
  action: keyof Actions;
  send: object;
  /** What the wallet has given, a part of `send`. */
  taken: object;
  /** The server has refused it: something in it may have to be corrected. */
  refused?: true;
}

/** A payment whose end isn't known yet, as the device keeps it. */
export interface OpenPayment {
  name: string;
  subscriber_id: string;
  location_id: string;
  proof: Question;
  /** The answer before the payment. */
  before: string;
  /** When the server may last have been at work on it. */
  since: number;
  /** A wallet has taken the money; this makes the server record it. */
  record?: Recording | undefined;
}
