import type { Actions } from '../../core/server/actions';

/** Asks the server for something that a payment changes. */
export interface Question {
  action: keyof Actions;
  send: object | null;
  /** A field of the reply, or of a record in it. */
  field: string;
  /** Statuses that answer the question too, beside success. */
  answers?: readonly string[];
  /** What was sent, when another customer's payment could change the answer too. */
  sent?: SentForNumber | undefined;
}

/** Tells one's own invoice from somebody else's that has got the same number meanwhile. */
export interface SentForNumber {
  amount: string;
  email: string;
  phone: string;
}

interface Recording {
  action: keyof Actions;
  send: object;
  /** What the wallet has given, a part of `send`. */
  taken: object;
  /** The server has refused it: something in it may have to be corrected. */
  refused?: true;
}

/** A payment whose end isn't known yet, as the device keeps it. Earlier versions have kept less. */
export interface OpenPayment {
  name: string;
  /** What the customer reads once it is known to be paid. */
  done?: string;
  /** The sum, when the customer has typed what is paid. */
  typed_sum?: string | undefined;
  subscriber_id: string;
  location_id: string;
  proof: Question;
  /** The answer before the payment. */
  before: string;
  /** When it was sent. */
  since: number;
  /** When its answer got lost, if this was noticed. */
  lost?: number;
  /** A wallet has taken the money; this makes the server record it. */
  record?: Recording | undefined;
}

declare module '../../core/kept/stored-values' {
  interface Stored {
    /** Stays when the member signs out: it may be the only trace of their money. */
    open_payments_key: OpenPayment[];
  }
}
