import type { Actions } from '../../core/server/actions';
import type { InvoicePayment, NumberedPayment } from '../actions';
import type { PaidFor } from './proofs';

/** How a payment ended whose reply was lost, or that the server refused to record. */
export type End =
  | 'paid'
  | 'not_paid'
  /** The server's records don't show whether it was paid. */
  | 'unclear'
  /** The server doesn't reply. */
  | 'silent'
  /** The wallet was charged, but the server refuses to record the payment. It may accept it later. */
  | 'not_recorded'
  /** The wallet was charged, but the invoice had been paid or cancelled before. */
  | 'not_due'
  /** The wallet was charged, and the invoice is paid: by this payment or by somebody else's. */
  | 'paid_by_somebody';

interface Recording {
  action: keyof Actions;
  send: object;
  /** The fields of `send` that came from the wallet. */
  taken: object;
}

/** A payment whose outcome isn't known yet, or that the customer hasn't read yet. The device stores it. */
export interface OpenPayment {
  /** Missing if an earlier version of the app stored the payment, unless a wallet was charged. */
  paid_for?: PaidFor | undefined;
  name: string;
  /** The message once the app knows that it was paid. */
  done?: string;
  subscriber_id: string;
  location_id: string;
  /** The value of `Reading` before the payment. If it has changed since, the payment went through. */
  before: string;
  /** When the app sent it. */
  since: number;
  /** When the app last sent it again, to have a wallet payment recorded. */
  sent?: number;
  /** When its reply was lost. Missing if the app was closed before. */
  lost?: number | undefined;
  /** Only for a wallet payment: the request that makes the server record it. */
  record?: Recording | undefined;
  /** The last known outcome. */
  end?: End;
  /** The server's message for `end`. */
  reason?: string;
  /** The customer has tapped "Ok". */
  is_read?: boolean;
}

declare module '../../core/device/stored-values' {
  interface Stored {
    /** Not removed at sign-out: it may be the only trace of a charge. */
    open_payments_key: OpenPayment[];
  }
}

/** The outcome won't change any more, so the customer may pay for the same thing again. */
export function is_final(end: End | undefined): boolean {
  return !!end && end !== 'silent' && end !== 'not_recorded';
}

/** What a wallet payment was for. Earlier versions of the app stored it only in the request to record the payment. */
export function paid_for_in(record: Recording | undefined): PaidFor | undefined {
  const send: Partial<InvoicePayment & NumberedPayment> = record?.send ?? {};
  const { invoice_id, invoice_number = '', amount = '', email = '', invoice_phone: phone = '' } = send;
  if (invoice_id) return { kind: 'invoice', invoice_id, invoice_number };
  return invoice_number ? { kind: 'number', invoice_number, amount, email, phone } : undefined;
}

/** Identifies a payment. Each tab has its own copy, so objects can't be compared. */
export function key_of({ name, since }: OpenPayment): string {
  return `${since} ${name}`;
}
