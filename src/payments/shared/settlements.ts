import { effect, inject, Service, untracked } from '@angular/core';

import { CommonService } from '../../core/common';
import { EventsService } from '../../core/events';
import { invalidate_paid } from './changed-by-payments';
import { is_final, key_of, OpenPayment } from './open-payment';
import { OpenPayments } from './open-payments';
import { is_paid, Outcome, PaymentLookup } from './payment-lookup';
import { is_same_thing, PaidFor } from './proofs';
import { UiService } from '../../core/popups/ui';

/** Settles open payments: finds out whether they went through, tells the customer, and removes them from the device. */
@Service()
export class Settlements {
  private readonly common = inject(CommonService);
  private readonly lookup = inject(PaymentLookup);
  private readonly open_payments = inject(OpenPayments);
  private readonly ui = inject(UiService);

  /** The ids of invoices that this app has paid by their number, by that number. */
  private readonly paid_invoices = new Map<string, string>();
  /** Pending lookups, one for each payment: two at a time would record a wallet payment twice. */
  private readonly pending = new Map<string, Promise<Outcome | undefined>>();

  constructor() {
    inject(EventsService).subscribe('session_ended', () => this.ui.close_questions({ and_alerts: true }));
    effect(() => {
      if (this.common.subscriber_id) untracked(() => void this.settle());
    });
  }

  /** The app doesn't know yet whether the last payment for this went through. */
  in_doubt(thing: PaidFor): boolean {
    const open = this.open_payments.unsettled_for(thing);
    return !!open && open.end !== 'not_recorded';
  }

  /** The id of the invoice that the shop made for a payment of this app whose reply was lost. */
  async invoice_of(number: PaidFor & { kind: 'number' }): Promise<string | undefined> {
    await this.settle(number);
    return this.paid_invoices.get(number.invoice_number);
  }

  /** Settles all open payments, or only those for one thing. */
  async settle(thing?: PaidFor): Promise<void> {
    const payments = await this.open_payments.list();
    const chosen = payments.filter(({ paid_for }) => !thing || (paid_for && is_same_thing(paid_for, thing)));
    await Promise.all(chosen.map((open) => this.settle_one(open)));
  }

  /**
   * Returns undefined if another tab has settled the payment, or the customer has signed out. Calls `on_wait` if this
   * takes a while because the shop may still be processing the payment.
   */
  settle_one(open: OpenPayment, on_wait?: () => void): Promise<Outcome | undefined> {
    const key = key_of(open);
    const outcome = this.pending.get(key) ?? this.look_up(open, on_wait).finally(() => this.pending.delete(key));
    this.pending.set(key, outcome);
    return outcome;
  }

  private async look_up(open: OpenPayment, on_wait?: () => void): Promise<Outcome | undefined> {
    const { end, paid_for } = open;
    const outcome = end && is_final(end) ? { end } : await this.lookup.find_outcome(open, on_wait);
    if (!outcome) return undefined;
    if (is_paid(outcome.end)) {
      if (paid_for?.kind === 'number') this.paid_invoices.set(paid_for.invoice_number, outcome.reply?.invoice_id ?? '');
      void invalidate_paid();
    }
    const is_read = await this.tell(open, outcome);
    // The connection may have returned while the alert was open.
    return is_read && outcome.end === 'silent' ? this.look_up(open, on_wait) : outcome;
  }

  /**
   * Shows the outcome, and removes the payment once nothing more can change it. An alert that the customer hasn't
   * closed with "Ok" appears again after a restart. Returns whether they have just closed one.
   */
  async tell(payment: OpenPayment, { end, reply }: Outcome): Promise<boolean> {
    const open = this.open_payments.find(payment);
    if (!open || (open.is_read && open.end === end)) return false;
    const { name, done = `Your payment went through: ${name}` } = open;
    if (end === 'paid') {
      this.ui.show_success(done);
      this.open_payments.remove(open);
      return false;
    }
    const reason = (reply ? reply.message : open.reason) ?? '';
    this.open_payments.change(open, { end, reason, is_read: false });
    const lines = [reason, notices[end]].filter(Boolean);
    const is_read = await this.ui.show_alert({ title: name, lines, stay: true });
    if (!is_read) return false;
    if (is_final(end)) this.open_payments.remove(open);
    else this.open_payments.change(open, { is_read: true });
    return true;
  }
}

const notices = {
  not_paid: 'The connection was lost, so nothing was paid. Please try again.',
  unclear: 'The connection was lost, so this may have been paid. Please ask the shop before you pay again.',
  silent: 'The connection was lost, so this may have been paid. You won’t be charged for it again until we know.',
  not_recorded:
    'You were charged, but the shop couldn’t record your payment. Please check what you entered and tap “Pay” again, or ask the shop. You won’t be charged twice.',
  not_due: 'You were charged, but this invoice was already paid or canceled. Please ask the shop for a refund.',
  paid_by_somebody: 'This invoice is paid. If someone else paid it too, please ask the shop for a refund.',
};
