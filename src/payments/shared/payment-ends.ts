import { inject, Service } from '@angular/core';

import type { Reply } from '../../core/server/actions';
import { ApiService, is_refusal } from '../../core/server/api';
import { CommonService } from '../../core/common';
import type { End, OpenPayment } from './open-payment';
import { OpenPayments } from './open-payments';
import { Ask, PaidFor, proofs, Reading } from './proofs';

/** `reply` is what the server has said of it, with the invoice that was made for it. */
export interface Outcome {
  end: End;
  reply?: Partial<Reply> & { invoice_id?: string };
}

/** Milliseconds after which a reply counts as lost. */
export const patience = 60_000;
/** So long after a payment was sent, and after its reply got lost, the shop may still be at work on it. */
const after_sending = 30_000;
const after_loss = 15_000;

class NoAnswer extends Error {
  constructor(readonly is_refused: boolean) {
    super();
  }
}

/** Finds out what became of payments. */
@Service()
export class PaymentEnds {
  private readonly api = inject(ApiService);
  private readonly common = inject(CommonService);
  private readonly open_payments = inject(OpenPayments);

  /** What was sent before has lost its reply by now, unless another tab waits for it. */
  private readonly started = Date.now();

  /** Asks the server until it is known. Nothing comes back when another tab was faster, or the customer has signed out. */
  async end_of(payment: OpenPayment, on_wait?: () => void): Promise<Outcome | undefined> {
    for (let open = this.open_payments.find(payment); open; open = this.open_payments.find(payment)) {
      const outcome = await this.look(open);
      if (!this.open_payments.find(payment)) return undefined;
      if (outcome) return outcome;
      on_wait?.();
      await new Promise((later) => setTimeout(later, this.time_left(open)));
    }
    return undefined;
  }

  /** Reads what the server says of a thing now. With "save" the customer is told when no reply comes. */
  async read(thing: PaidFor, kind: 'save' | 'background'): Promise<Reading> {
    const ask: Ask = async (action, send, answers = []) => {
      const reply = await this.api.ask(action, send, { kind, handles: answers, limit: patience });
      if (!reply.ok && !answers.includes(reply.status)) throw new NoAnswer(is_refusal(reply));
      return reply;
    };
    return proofs[thing.kind].read(ask, thing as never, this.common.token);
  }

  /** The server has refused to record what a wallet has taken. From now on only a later change proves that it has. */
  async refused(open: OpenPayment, reply: Reply): Promise<Outcome> {
    if (is_not_due(open, reply)) return { end: 'not_due', reply };
    const now = await this.read(open.paid_for!, 'background').catch(() => null);
    if (now) this.open_payments.change(open, { before: now.value });
    return { end: 'not_recorded', reply };
  }

  /** Nothing comes back while the shop may still be at work on it. */
  private async look(open: OpenPayment): Promise<Outcome | undefined> {
    const { record, end } = open;
    const found = await this.prove(open);
    if (found.end === 'silent') return { end: end ?? 'silent' };
    if (is_paid(found.end)) return found;
    if (this.time_left(open) > 0) return undefined;
    if (!record) return found;

    const reply = await this.api.ask(record.action, record.send as never, { kind: 'background', limit: patience });
    if (reply.ok) return { end: 'paid', reply };
    if (!is_refusal(reply)) return { end: 'silent' };
    // It may have been recorded meanwhile, by the first request or from another tab.
    const now = await this.prove(open);
    if (is_paid(now.end)) return now;
    if (!is_not_due(open, reply)) return { end: 'not_recorded', reply };
    return { end: now.end === 'not_paid' ? 'not_due' : 'paid_by_somebody', reply };
  }

  /** What the server's records say. */
  private async prove({ paid_for, before, record }: OpenPayment): Promise<Outcome> {
    if (!paid_for) return { end: 'unclear' };
    try {
      const { value, invoice_id = '' } = await this.read(paid_for, 'background');
      const end = proofs[paid_for.kind].compare(before, value);
      if (end !== 'paid') return { end };
      return { end: record && paid_for.kind === 'invoice' ? 'paid_by_somebody' : 'paid', reply: { invoice_id } };
    } catch (error) {
      return { end: error instanceof NoAnswer && !error.is_refused ? 'silent' : 'unclear' };
    }
  }

  private time_left({ since, lost = this.started, end }: OpenPayment): number {
    if (end === 'not_recorded') return 0;
    const known_at = Math.max(since + after_sending, Math.min(lost, since + patience) + after_loss);
    // The device's clock may have been set back.
    return Math.min(known_at - Date.now(), after_sending);
  }
}

export function is_paid(end: End): boolean {
  return end === 'paid' || end === 'paid_by_somebody';
}

/** An invoice that is paid or cancelled takes no more money; a number may still turn out to be free. */
function is_not_due({ record }: OpenPayment, { status }: Reply): boolean {
  return status === 'invoice_paid_cancel' && record?.action !== 'create_invoice_member_panel';
}
