import { effect, inject, Service, untracked } from '@angular/core';

import { CommonService } from '../../core/common';
import { EventsService } from '../../core/events';
import { invalidate_paid } from './changed-by-payments';
import { ends, is_unrecorded, key_of, OpenPayment } from './open-payment';
import { OpenPayments } from './open-payments';
import { is_paid, Outcome, PaymentLookup } from './payment-lookup';
import { is_same_thing, PaidFor } from './proofs';
import { UiService } from '../../core/popups/ui';

/** While the shop doesn't reply, the app asks again after so many milliseconds: no event tells that it is back. */
const next_look_after = 60_000;

/** Settles open payments: finds out whether they went through, tells the customer, and removes them from the device. */
@Service()
export class Settlements {
  private readonly common = inject(CommonService);
  private readonly lookup = inject(PaymentLookup);
  private readonly open_payments = inject(OpenPayments);
  private readonly ui = inject(UiService);

  /** The ids of invoices that this app has paid by their number, by that number. */
  private readonly paid_invoices = new Map<string, string>();
  private next_look?: ReturnType<typeof setTimeout>;
  /** Pending lookups, one for each payment: two at a time would record a wallet payment twice. */
  private readonly pending = new Map<string, Promise<Outcome | undefined>>();

  constructor() {
    inject(EventsService).subscribe('session_ended', () => {
      this.paid_invoices.clear();
      this.ui.close_questions({ and_alerts: true });
    });
    // The payments of another customer, or for another location, may now be the current ones.
    effect(() => {
      const { subscriber_id, location_id } = this.common;
      if (subscriber_id || location_id) untracked(() => void this.settle());
    });
  }

  /** The app doesn't know yet whether the last payment for this went through. */
  in_doubt(thing: PaidFor): boolean {
    const open = this.open_payments.unsettled_for(thing);
    return !!open && !is_unrecorded(open);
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
   * Returns undefined if another tab has settled the payment, or the customer has signed out. If they wait for the
   * outcome, `on_wait` is called when this takes a while because the shop may still be processing the payment.
   */
  settle_one(open: OpenPayment, on_wait?: () => void): Promise<Outcome | undefined> {
    const key = key_of(open);
    const outcome = this.pending.get(key) ?? this.look_up(open, on_wait).finally(() => this.pending.delete(key));
    this.pending.set(key, outcome);
    return outcome;
  }

  private async look_up(open: OpenPayment, on_wait?: () => void): Promise<Outcome | undefined> {
    const outcome = await this.lookup.find_outcome(open, on_wait);
    if (!outcome) return undefined;
    const { end, reply } = outcome;
    const { paid_for } = open;
    if (is_paid(outcome) && paid_for?.kind === 'number') {
      this.paid_invoices.set(paid_for.invoice_number, reply?.invoice_id ?? '');
    }
    if (end === 'silent') {
      clearTimeout(this.next_look);
      this.next_look = setTimeout(() => void this.settle(), next_look_after);
      // What the app has known about the payment still holds.
      if (!on_wait && open.end && open.end !== 'silent') return outcome;
    } else if (end !== open.end) void invalidate_paid();
    const is_read = await this.tell(open, outcome);
    // The connection may have returned while the alert was open.
    return is_read && end === 'silent' ? this.look_up(open, on_wait) : outcome;
  }

  /** Shows the outcome, unless the customer has read it before. Returns whether they have just closed an alert. */
  async tell(payment: OpenPayment, { end, reply }: Outcome): Promise<boolean> {
    const open = this.open_payments.find(payment);
    if (!open) return false;
    const is_known = open.is_read && open.end === end;
    const { name, paid_for, done = `Your payment went through: ${name}` } = open;
    if (end === 'paid') {
      if (!is_known) this.ui.show_success(done);
      this.open_payments.remove(open);
      return false;
    }
    if (is_known) return false;
    const { text, rebate, kept } = ends[end];
    this.open_payments.change(open, { end, is_read: false });
    const lines = [(paid_for?.kind === 'rebate' && rebate) || text];
    const is_read = await this.ui.show_alert({ title: name, markup: reply?.message ?? '', lines, stay: true });
    if (!is_read) return false;
    if (kept === 'until read') this.open_payments.remove(open);
    else this.open_payments.change(open, { is_read: true });
    return true;
  }
}
