import { inject, Service } from '@angular/core';

import type { Reply } from '../../core/server/actions';
import { ApiService, is_refusal } from '../../core/server/api';
import { CommonService } from '../../core/common';
import { in_one_tab } from '../../core/device/tabs';
import { End, key_of, OpenPayment } from './open-payment';
import { OpenPayments } from './open-payments';
import { Ask, PaidFor, proofs, Reading } from './proofs';

export interface Outcome {
  end: End;
  /** What the server said about the payment, with the invoice that it made for it. */
  reply?: Partial<Reply> & { invoice_id?: string };
}

/** Milliseconds after which a reply counts as lost. */
export const reply_timeout = 60_000;
/**
 * For so many milliseconds after the request was sent, or its reply was lost, the shop may still be processing a
 * payment.
 */
const processing_after_request = 30_000;
const processing_after_loss = 15_000;
/** Milliseconds for which a customer waits to hear whether somebody else has paid too. */
const patience = 5000;

class NoReading extends Error {
  constructor(readonly is_refused: boolean) {
    super();
  }
}

/** Asks the server whether payments went through. */
@Service()
export class PaymentLookup {
  private readonly api = inject(ApiService);
  private readonly common = inject(CommonService);
  private readonly open_payments = inject(OpenPayments);

  /** A payment that was sent before the app started has lost its reply, unless another tab waits for it. */
  private readonly started = Date.now();

  /** Pending looks at invoices that a wallet has paid, by the payment's key. */
  private readonly looks = new Map<string, Promise<boolean | undefined>>();

  /**
   * Asks the server until the outcome is known. Returns undefined if another tab has settled the payment, or the
   * customer has signed out.
   */
  find_outcome(payment: OpenPayment, on_wait?: () => void): Promise<Outcome | undefined> {
    // Another tab may still be sending this payment, or looking it up.
    return in_one_tab(key_of(payment), async () => {
      await this.open_payments.refresh();
      return this.search(payment, on_wait);
    });
  }

  private async search(payment: OpenPayment, on_wait?: () => void): Promise<Outcome | undefined> {
    let has_waited = false;
    for (let open = this.open_payments.find(payment); open; open = this.open_payments.find(payment)) {
      if (open.end === 'paid') {
        // A customer who has read that learns only whether somebody else has paid too.
        return { end: open.is_read && (await this.is_alone(open)) === false ? 'perhaps_twice' : 'paid' };
      }
      // After one wait the shop is done, whatever the clock says: it may have been set back.
      const outcome = await this.check(open, !has_waited && this.time_left(open) > 0);
      if (!this.open_payments.find(payment)) return undefined;
      if (outcome) return outcome;
      on_wait?.();
      const time_left = this.time_left(open);
      await new Promise((later) => setTimeout(later, time_left));
      has_waited = true;
    }
    return undefined;
  }

  /** Reads the server's records of a thing. Throws if that fails; with "save", the customer also sees an error. */
  async read(thing: PaidFor, purpose: 'save' | 'background'): Promise<Reading> {
    const ask: Ask = async (action, send, statuses = []) => {
      const reply = await this.api.ask(action, send, { purpose, handles: statuses, limit: reply_timeout });
      if (!reply.ok && !statuses.includes(reply.status)) throw new NoReading(is_refusal(reply));
      return reply;
    };
    return proofs[thing.kind].read(ask, thing as never, this.common.token);
  }

  /**
   * The outcome of a wallet payment after the shop's reply to the request to record it. `was_paid` says that its records
   * showed a payment before.
   */
  after_reply(open: OpenPayment, reply: Reply & { ok: boolean }, was_paid = false): Promise<Outcome> {
    return reply.ok ? this.after_recording(open, reply) : this.after_refusal(open, reply, was_paid);
  }

  private async after_recording(open: OpenPayment, reply: Reply): Promise<Outcome> {
    const end_of_patience = new Promise<undefined>((resolve) => setTimeout(resolve, patience));
    // Without the records, only a payment that was sent again is in doubt: somebody may have paid in between.
    const is_alone = (await Promise.race([this.is_alone(open), end_of_patience])) ?? !open.sent;
    const end = is_alone ? 'paid' : 'perhaps_twice';
    // Stored before another tab may look: the records alone don't tell it that the shop has confirmed the payment.
    this.open_payments.change(open, { end, is_read: false });
    return { end, reply };
  }

  /** Whether the app still waits for the records that show if somebody else has paid too. */
  is_looking(open: OpenPayment): boolean {
    return this.looks.has(key_of(open));
  }

  /**
   * Whether nobody else seems to have paid a part of the same invoice since the wallet was charged. Resolves to undefined
   * if the shop doesn't show its records.
   */
  private is_alone(open: OpenPayment): Promise<boolean | undefined> {
    const key = key_of(open);
    const look = this.looks.get(key) ?? this.look_for_others(open).finally(() => this.looks.delete(key));
    this.looks.set(key, look);
    return look;
  }

  private async look_for_others({ paid_for, before, due }: OpenPayment): Promise<boolean | undefined> {
    if (paid_for?.kind !== 'invoice') return true;
    const now = await this.read(paid_for, 'background').catch(() => null);
    // A browser ends the requests of a page that closes. Then nothing below runs, and the next start looks again.
    if (!now) await new Promise((later) => setTimeout(later, 1000));
    return now ? proofs.invoice.compare(before, now.value, due) !== 'overpaid' : undefined;
  }

  private async after_refusal(open: OpenPayment, reply: Reply, was_paid: boolean): Promise<Outcome> {
    // An earlier request may have recorded it, or the same one, as browsers repeat some requests by themselves.
    const found = await this.find_in_records(open);
    if (found.end === 'silent' || (is_paid(found) && !was_paid)) return found;
    this.open_payments.change(open, { is_refused: found.end !== 'unclear' });
    // The server takes no more money for an invoice that is paid or cancelled. For a number it may do so later.
    const is_due = reply.status !== 'invoice_paid_cancel' || open.record?.action === 'create_invoice_member_panel';
    return { end: is_due ? 'not_recorded' : 'not_due', reply };
  }

  /** Returns undefined while the shop may still be processing the payment. */
  private async check(open: OpenPayment, may_be_processing: boolean): Promise<Outcome | undefined> {
    const { record, is_refused } = open;
    const found = await this.find_in_records(open);
    if (found.end === 'silent' || (is_paid(found) && !is_refused)) return found;
    if (may_be_processing) return undefined;
    if (!record) return found;

    const again = { sent: Date.now(), lost: undefined, is_refused: false };
    this.open_payments.change(open, again);
    const reply = await this.api.ask(record.action, record.send as never, {
      purpose: 'background',
      limit: reply_timeout,
    });
    if (reply.ok || is_refusal(reply)) return this.after_reply({ ...open, ...again }, reply, is_paid(found));
    this.open_payments.change(open, { lost: Date.now() });
    return { end: 'silent' };
  }

  /** Compares the server's records with those from before the payment. */
  private async find_in_records({ paid_for, before, due, record }: OpenPayment): Promise<Outcome> {
    if (!paid_for) return { end: 'unclear' };
    try {
      const { value, invoice_id = '' } = await this.read(paid_for, 'background');
      const verdict = proofs[paid_for.kind].compare(before, value, due);
      if (verdict !== 'paid' && verdict !== 'overpaid') return { end: verdict };
      return { end: record ? 'perhaps_twice' : 'paid', reply: { invoice_id } };
    } catch (error) {
      return { end: error instanceof NoReading && !error.is_refused ? 'silent' : 'unclear' };
    }
  }

  /** Milliseconds for which the shop may still be processing the payment. */
  private time_left({ since, sent = since, lost, is_refused }: OpenPayment): number {
    if (is_refused) return 0;
    const lost_by = lost ?? Math.min(this.started, sent + reply_timeout);
    const processed_by = Math.max(sent + processing_after_request, lost_by + processing_after_loss);
    // The device's clock may have been set back.
    return Math.min(processed_by - Date.now(), processing_after_request);
  }
}

export function is_paid({ end }: Outcome): boolean {
  return end === 'paid' || end === 'perhaps_twice';
}
