import type { Actions } from '../../core/server/actions';
import type { InvoicePayment, NumberedPayment } from '../actions';
import type { PaidFor } from './proofs';

interface Meaning {
  /** What the customer reads in an alert. */
  text: string;
  /** The same about a rebate, which nobody pays. */
  rebate?: string;
  /**
   * How long the device stores the payment:
   * - "until read": until the customer has tapped "Ok". They may pay for the same thing again.
   * - "until known": they can't pay for the same thing meanwhile.
   * - "until given back": until the shop records the payment, or the customer says that they have the money back. The
   *   next payment for the same thing uses this money.
   */
  kept: 'until read' | 'until known' | 'until given back';
}

export type End = keyof typeof meanings;

/**
 * What became of a payment whose reply was lost, or of a wallet's payment that the shop refused to record. The shop only
 * records what a wallet has already taken, so this money must never be forgotten.
 */
const meanings = {
  /**
   * The customer reads the payment's own message, in a notice. A wallet's payment may stay stored after that, until the
   * app knows whether somebody else has paid too.
   */
  paid: { text: '', kept: 'until read' },
  not_paid: {
    text: 'The connection was lost, so nothing was paid. Please try again.',
    rebate: 'The connection was lost, so your rebate wasn’t used. Please try again.',
    kept: 'until read',
  },
  /** The shop's records don't show whether it was paid. */
  unclear: {
    text: 'The connection was lost, so this may have been paid. Please ask the shop before you pay again.',
    rebate: 'The connection was lost, so your rebate may have been used. Please ask the shop before you use it again.',
    kept: 'until read',
  },
  /** The shop doesn't reply. */
  silent: {
    text: 'The connection was lost, so this may have been paid. You won’t be charged for it again until we know.',
    rebate: 'The connection was lost, so your rebate may have been used. It won’t be used again until we know.',
    kept: 'until known',
  },
  /** A wallet was charged, and the shop's records show a payment: this one, somebody else's, or both. */
  perhaps_twice: {
    text: 'You were charged, and this invoice is paid. If it was also paid another way, such as at the counter, the shop will refund you.',
    kept: 'until read',
  },
  /** A wallet was charged, but the shop refuses to record it. It may accept it later. */
  not_recorded: {
    text: 'You were charged, but the shop couldn’t record your payment. If you pay for this again, that money is used first. Or ask the shop for a refund.',
    kept: 'until given back',
  },
  /** A wallet was charged, but there was nothing left to pay. */
  not_due: {
    text: 'You were charged, but this invoice was already paid or canceled. Please ask the shop for a refund.',
    kept: 'until given back',
  },
} satisfies Record<string, Meaning>;

export const ends: Record<End, Meaning> = meanings;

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
  /** What the shop's records showed before the payment: the `value` of `Reading`. A later one shows what was paid. */
  before: string;
  /** What was due, all of which was paid. Empty for what has no amount, and like `paid_for`. */
  due: string;
  /** When the app sent it. */
  since: number;
  /** When the app last sent it again, to have a wallet payment recorded. */
  sent?: number;
  /** When its reply was lost. Missing if the app was closed before. */
  lost?: number | undefined;
  /** Only for a wallet payment: the request that makes the server record it. */
  record?: Recording | undefined;
  /** The shop has refused to record it, and no reply was lost since: what its records show was paid by others. */
  is_refused?: boolean;
  /** The last known outcome. */
  end?: End | undefined;
  /** The customer has read about this outcome. */
  is_read?: boolean;
}

declare module '../../core/device/stored-values' {
  interface Stored {
    /** Not removed at sign-out: it may be the only trace of a charge. */
    open_payments_key: readonly OpenPayment[];
  }
}

/** The customer may pay for the same thing again. */
export function is_final({ end }: Pick<OpenPayment, 'end'>): boolean {
  return !!end && ends[end].kept === 'until read';
}

/** A wallet was charged, and the shop refuses to record the payment. */
export function is_unrecorded({ end }: Pick<OpenPayment, 'end'>): boolean {
  return !!end && ends[end].kept === 'until given back';
}

/** Reads a payment that an earlier version of the app may have stored, which noted less. */
export function read_stored({ paid_for, due, end, ...open }: Omit<OpenPayment, 'due'> & { due?: string }): OpenPayment {
  // The request to record a wallet payment also says what it was for.
  const send: Partial<InvoicePayment & NumberedPayment> = open.record?.send ?? {};
  return {
    ...open,
    paid_for: paid_for ?? paid_for_in(send),
    due: due ?? send.amount ?? '',
    // An outcome that only the earlier version knew is looked up again.
    end: end && Object.hasOwn(ends, end) ? end : undefined,
  };
}

function paid_for_in(send: Partial<InvoicePayment & NumberedPayment>): PaidFor | undefined {
  const { invoice_id, invoice_number = '', amount = '', email = '', invoice_phone: phone = '' } = send;
  if (invoice_id) return { kind: 'invoice', invoice_id, invoice_number };
  return invoice_number ? { kind: 'number', invoice_number, amount, email, phone } : undefined;
}

/** Identifies a payment. Each tab has its own copy, so objects can't be compared. */
export function key_of({ name, since }: OpenPayment): string {
  return `${since} ${name}`;
}
