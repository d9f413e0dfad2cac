import { effect, inject, Service, untracked } from '@angular/core';

import { CommonService } from '../../core/common';
import { EventsService } from '../../core/events';
import { invalidate_paid } from './changed-by-payments';
import { is_over, key_of, OpenPayment } from './open-payment';
import { OpenPayments } from './open-payments';
import { is_paid, Outcome, PaymentEnds } from './payment-ends';
import { is_same_thing, PaidFor } from './proofs';
import { UiService } from '../../core/popups/ui';

/** Finds out what became of payments whose reply got lost, and tells their customer. */
@Service()
export class Settlements {
  private readonly common = inject(CommonService);
  private readonly ends = inject(PaymentEnds);
  private readonly open_payments = inject(OpenPayments);
  private readonly ui = inject(UiService);

  /** The invoices that turned out to be paid from here, by their numbers. */
  private readonly paid_invoices = new Map<string, string>();
  /** One search at a time for each payment: two would record the money of a wallet twice. */
  private readonly searches = new Map<string, Promise<Outcome | undefined>>();

  constructor() {
    inject(EventsService).subscribe('session_ended', () => this.ui.close_questions({ and_alerts: true }));
    effect(() => {
      if (this.common.subscriber_id) untracked(() => void this.settle());
    });
  }

  /** Nobody knows yet what became of the last payment for this. */
  in_doubt(thing: PaidFor): boolean {
    const open = this.open_payments.about(thing);
    return !!open && open.end !== 'not_recorded';
  }

  /** The invoice that was made for a payment from here whose reply got lost. */
  async invoice_of(number: PaidFor & { kind: 'number' }): Promise<string | undefined> {
    await this.settle(number);
    return this.paid_invoices.get(number.invoice_number);
  }

  /** Settles all payments that are open, or those for one thing. */
  async settle(thing?: PaidFor): Promise<void> {
    const payments = await this.open_payments.list();
    const asked = payments.filter(({ paid_for }) => !thing || (paid_for && is_same_thing(paid_for, thing)));
    await Promise.all(asked.map((open) => this.settle_one(open)));
  }

  /**
   * Nothing comes back when another tab was faster, or the customer has signed out. `on_wait` is called when the shop may
   * still be at work on the payment, so that finding out takes a while.
   */
  settle_one(open: OpenPayment, on_wait?: () => void): Promise<Outcome | undefined> {
    const key = key_of(open);
    const search = this.searches.get(key) ?? this.search(open, on_wait).finally(() => this.searches.delete(key));
    this.searches.set(key, search);
    return search;
  }

  private async search(open: OpenPayment, on_wait?: () => void): Promise<Outcome | undefined> {
    const { end, paid_for } = open;
    const outcome = end && is_over(end) ? { end } : await this.ends.end_of(open, on_wait);
    if (!outcome) return undefined;
    if (is_paid(outcome.end)) {
      if (paid_for?.kind === 'number') this.paid_invoices.set(paid_for.invoice_number, outcome.reply?.invoice_id ?? '');
      void invalidate_paid();
    }
    await this.tell(open, outcome);
    return outcome;
  }

  /** An alert that the customer hasn't read comes again after a restart. One that they have read comes only when they ask. */
  async tell(payment: OpenPayment, { end, reply }: Outcome): Promise<void> {
    const open = this.open_payments.find(payment);
    if (!open || (open.is_read && open.end === end)) return;
    const { name, done = `Your payment went through: ${name}` } = open;
    if (end === 'paid') {
      this.ui.show_success(done);
      this.open_payments.remove(open);
      return;
    }
    const reason = (reply ? reply.message : open.reason) ?? '';
    this.open_payments.change(open, { end, reason, is_read: false });
    const lines = [reason, notices[end]].filter(Boolean);
    const is_read = await this.ui.show_alert({ title: name, lines, stay: true });
    if (!is_read) return;
    if (is_over(end)) this.open_payments.remove(open);
    else this.open_payments.change(open, { is_read: true });
  }
}

const notices = {
  not_paid: 'The connection was lost, and nothing was paid. Please try again.',
  unclear:
    'The connection was lost, so this may have been paid. The shop can tell you: please ask before you pay for it again.',
  silent: 'The connection was lost, so this may have been paid. Nothing more is paid for it before we know.',
  not_recorded:
    'Your payment was taken, but the shop couldn’t record it yet. Check what you have entered and tap “Pay” again, or ask the shop: nothing more is paid for this.',
  not_due:
    'Your payment was taken, but this invoice had been paid or cancelled already. Please ask the shop to give your money back.',
  paid_by_somebody:
    'This invoice is paid. If somebody else has paid it too, please ask the shop to give your money back.',
};
