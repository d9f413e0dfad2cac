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

  /**
   * Asks the server until the outcome is known. Returns undefined if another tab has settled the payment, or the
   * customer has signed out.
   */
  find_outcome(payment: OpenPayment, on_wait?: () => void): Promise<Outcome | undefined> {
    // Another tab may still be sending this payment, or looking it up.
    return in_one_tab(key_of(payment), () => this.search(payment, on_wait));
  }

  private async search(payment: OpenPayment, on_wait?: () => void): Promise<Outcome | undefined> {
    let has_waited = false;
    for (let open = this.open_payments.find(payment); open; open = this.open_payments.find(payment)) {
      // After one wait the shop is done, whatever the clock says: it may have been set back.
      const time_left = has_waited ? 0 : this.time_left(open);
      const outcome = await this.check(open, time_left > 0);
      if (!this.open_payments.find(payment)) return undefined;
      if (outcome) return outcome;
      on_wait?.();
      await new Promise((later) => setTimeout(later, time_left));
      has_waited = true;
    }
    return undefined;
  }

  /** Reads the server's records of a thing. Throws if that fails; with "save", the customer also sees an error. */
  async read(thing: PaidFor, kind: 'save' | 'background'): Promise<Reading> {
    const ask: Ask = async (action, send, statuses = []) => {
      const reply = await this.api.ask(action, send, { kind, handles: statuses, limit: reply_timeout });
      if (!reply.ok && !statuses.includes(reply.status)) throw new NoReading(is_refusal(reply));
      return reply;
    };
    return proofs[thing.kind].read(ask, thing as never, this.common.token);
  }

  /** The outcome of a wallet payment that the server has just refused to record. */
  async after_refusal(open: OpenPayment, reply: Reply): Promise<Outcome> {
    if (is_not_due(open, reply)) return { end: 'not_due', reply };
    // This payment isn't in the records, so only a change from now on can prove it.
    const now = await this.read(open.paid_for!, 'background').catch(() => null);
    if (now) this.open_payments.change(open, { before: now.value });
    return { end: 'not_recorded', reply };
  }

  /** Returns undefined while the shop may still be processing the payment. */
  private async check(open: OpenPayment, may_be_processing: boolean): Promise<Outcome | undefined> {
    const { record, end } = open;
    const found = await this.compare_records(open);
    if (found.end === 'silent') return { end: end ?? 'silent' };
    if (is_paid(found.end)) return found;
    if (may_be_processing) return undefined;
    if (!record) return found;

    this.open_payments.change(open, { sent: Date.now(), lost: undefined });
    const reply = await this.api.ask(record.action, record.send as never, { kind: 'background', limit: reply_timeout });
    if (reply.ok) return { end: 'paid', reply };
    if (!is_refusal(reply)) {
      this.open_payments.change(open, { lost: Date.now() });
      return { end: 'silent' };
    }
    // The server may have refused because the first request, or another tab, has recorded the payment meanwhile.
    const now = await this.compare_records(open);
    if (is_paid(now.end)) return now;
    if (now.end === 'silent') return { end: end ?? 'silent' };
    return { end: is_not_due(open, reply) ? 'not_due' : 'not_recorded', reply };
  }

  /** Compares the server's records with those from before the payment. */
  private async compare_records({ paid_for, before, record }: OpenPayment): Promise<Outcome> {
    if (!paid_for) return { end: 'unclear' };
    try {
      const { value, invoice_id = '' } = await this.read(paid_for, 'background');
      const end = proofs[paid_for.kind].compare(before, value);
      if (end !== 'paid') return { end };
      return { end: record && paid_for.kind === 'invoice' ? 'paid_by_somebody' : 'paid', reply: { invoice_id } };
    } catch (error) {
      return { end: error instanceof NoReading && !error.is_refused ? 'silent' : 'unclear' };
    }
  }

  /** Milliseconds for which the shop may still be processing the payment. */
  private time_left({ since, sent = since, lost, end }: OpenPayment): number {
    if (end === 'not_recorded') return 0;
    const lost_by = lost ?? Math.min(this.started, sent + reply_timeout);
    const processed_by = Math.max(sent + processing_after_request, lost_by + processing_after_loss);
    // The device's clock may have been set back.
    return Math.min(processed_by - Date.now(), processing_after_request);
  }
}

export function is_paid(end: End): boolean {
  return end === 'paid' || end === 'paid_by_somebody';
}

/** The server takes no more money for an invoice that is paid or cancelled. For a number it may do so later. */
function is_not_due({ record }: OpenPayment, { status }: Reply): boolean {
  return status === 'invoice_paid_cancel' && record?.action !== 'create_invoice_member_panel';
}
