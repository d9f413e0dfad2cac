import { inject, Service, signal } from '@angular/core';

import type { Actions, Reply } from '../../core/server/actions';
import { ApiService } from '../../core/server/api';
import { CommonService } from '../../core/common';
import { in_one_tab } from '../../core/device/tabs';
import { invalidate_paid } from './changed-by-payments';
import { is_unrecorded, key_of, OpenPayment } from './open-payment';
import { OpenPayments } from './open-payments';
import { is_paid, Outcome, PaymentLookup, reply_timeout } from './payment-lookup';
import { Pages } from '../../core/pages/pages';
import { is_same_value, PaidFor, Reading } from './proofs';
import { Settlements } from './settlements';
import { TakenMoney } from './taken-money';
import { UiService } from '../../core/popups/ui';

export interface Payment<A extends keyof Actions> {
  /** What is paid for, as the customer would say it: "Invoice 6001". */
  name: string;
  /** The message once the app finds out that a lost payment went through: "$50.00 for Invoice 6001 is paid". */
  done: string;
  paid_for: PaidFor;
  /** What the page shows. If the server's records differ by now, nothing is paid. */
  shown: Reading;
  /** Makes the server charge the card, or record what a wallet has paid. */
  action: A;
  send: Actions[A]['send'];
  /**
   * Asks before a card is charged. Returns the card's fields of `send`, or nothing if the customer doesn't agree. Not
   * called if the customer pays with money that a wallet has taken before.
   */
  confirm?: () => Promise<Partial<Actions[A]['send']> | undefined>;
  /**
   * Charges the wallet before `action` is sent. Returns the fields with which the server records the payment, such as
   * its id, or nothing if the wallet wasn't charged. The device stores these fields, so they may contain no secret.
   */
  charge_wallet?: () => Promise<Partial<Actions[A]['send']> | null | undefined>;
  /** Statuses whose message the page shows itself. */
  handles?: readonly string[];
}

/**
 * The server's reply. If it was lost but the payment went through, `ok` is true and the reply's own fields may be
 * missing. The app adds two statuses; with either, this call has paid nothing:
 * - "changed": the page shows outdated data and should reload it.
 * - "lost": the connection was lost.
 */
export type PaymentResult<A extends keyof Actions> = ResultOf<A> & {
  /** The page that called `pay` is still on screen. */
  here: boolean;
};
type ResultOf<A extends keyof Actions> = Reply &
  Partial<Actions[A]['reply']> & {
    ok: boolean;
    /** A wallet was charged, but the shop refuses to record the payment. The customer has been told. */
    is_unrecorded?: boolean;
  };

/**
 * Every payment of the app goes through `pay`, one at a time, so that nothing is paid twice: neither after a double
 * tap, nor from another page, nor after a restart. If a reply is lost, the app first finds out whether that payment
 * went through. Until then it sends no other payment for the same thing.
 */
@Service()
export class Payments {
  private readonly api = inject(ApiService);
  private readonly common = inject(CommonService);
  private readonly lookup = inject(PaymentLookup);
  private readonly open_payments = inject(OpenPayments);
  private readonly pages = inject(Pages);
  private readonly settlements = inject(Settlements);
  private readonly taken_money = inject(TakenMoney);
  private readonly ui = inject(UiService);

  readonly in_progress = signal(false);

  /**
   * Pays, and shows the customer the result, whichever page they are on by then. Returns undefined if the caller has
   * nothing left to do.
   */
  async pay<A extends keyof Actions>(payment: Payment<A>): Promise<PaymentResult<A> | undefined> {
    const { page_number } = this.common;
    const step = await this.begin(payment, page_number);
    const result = step && 'unsettled' in step ? await this.settle<A>(step.unsettled) : step;
    if (!result) return undefined;
    void invalidate_paid();
    await this.pages.arrived();
    return { ...result, here: page_number === this.common.page_number };
  }

  /**
   * Returns whether the customer may get this without `pay`: by instalments, or with a promo code. If an earlier payment
   * for it is still open, the app settles that one first and returns false, and the customer can try again.
   */
  async can_pay_outside(thing: PaidFor): Promise<boolean> {
    const unsettled = await this.one_at_a_time(async () => (await this.unsettled_for(thing)) ?? 'none');
    if (unsettled && unsettled !== 'none') await this.settle(unsettled);
    return unsettled === 'none';
  }

  /** Whether the customer has left the page. They no longer expect a charge, so a notice says that nothing was paid. */
  private report_if_left(name: string, page_number: number): boolean {
    const is_left = page_number !== this.common.page_number;
    if (is_left) this.ui.show_error(`You left the page, so nothing was paid: ${name}`);
    return is_left;
  }

  private async one_at_a_time<T>(pay: () => Promise<T>): Promise<T | undefined> {
    const busy = (): undefined => {
      this.ui.show_error('Another payment is still in progress. Please wait until it’s done.');
    };
    if (this.in_progress()) {
      busy();
      return undefined;
    }
    this.in_progress.set(true);
    try {
      return await in_one_tab<T | undefined>('payment', pay, busy);
    } finally {
      this.open_payments.unlock();
      this.in_progress.set(false);
      void this.ui.hideLoading();
    }
  }

  private async unsettled_for(thing: PaidFor): Promise<OpenPayment | undefined> {
    await this.open_payments.list();
    return this.open_payments.unsettled_for(thing);
  }

  private async begin<A extends keyof Actions>(
    payment: Payment<A>,
    page_number: number,
  ): Promise<ResultOf<A> | { unsettled: OpenPayment } | undefined> {
    await this.taken_money.settle_others(payment.paid_for);
    const money = await this.taken_money.find(payment.paid_for);
    const used = money.length ? await this.one_at_a_time(() => this.taken_money.offer(money, payment)) : 'none';
    if (used !== 'none') return used && { unsettled: used };

    const card = payment.confirm ? await payment.confirm() : {};
    if (!card) return undefined;
    return this.one_at_a_time(async () => {
      const unsettled = await this.unsettled_for(payment.paid_for);
      if (unsettled) return { unsettled };
      if (this.report_if_left(payment.name, page_number)) return undefined;
      return this.send({ ...payment, send: { ...payment.send, ...card } });
    });
  }

  private async send<A extends keyof Actions>({
    name,
    done,
    paid_for,
    shown,
    action,
    charge_wallet,
    handles = [],
    ...payment
  }: Payment<A>): Promise<ResultOf<A> | { unsettled: OpenPayment } | undefined> {
    void this.ui.showLoading();
    const now = await this.lookup.read(paid_for, 'save').catch(() => null);
    if (!now) return undefined;
    if (!is_same_value(now.value, shown.value) || !is_same_value(now.due, shown.due)) {
      this.ui.show_error('This has changed since you opened it. Please check it before you pay.');
      return without_reply<A>('changed');
    }
    // The session may end while the customer looks at the wallet.
    const { subscriber_id } = this.common;
    const taken = charge_wallet ? await charge_wallet() : {};
    if (!taken) return undefined;

    const send = { ...payment.send, ...taken } as Actions[A]['send'] & object;
    const record = charge_wallet && { action, send, taken };
    const due = 'amount' in paid_for ? paid_for.amount : (now.due ?? '');
    const open = this.open_payments.add({ name, done, paid_for, subscriber_id, before: now.value, due, record });
    const options = {
      purpose: 'save',
      limit: reply_timeout,
      handles: record ? 'refusals' : handles,
      handles_loss: true,
    } as const;
    const { reply, outcome } = await in_one_tab(key_of(open), async () => {
      const reply = await this.api.ask(action, send, options);
      return { reply, outcome: record && !is_lost(reply) ? await this.lookup.after_reply(open, reply) : undefined };
    });
    this.open_payments.unlock();
    if (is_lost(reply) || outcome?.end === 'silent') {
      this.open_payments.change(open, { lost: Date.now() });
      return { unsettled: open };
    }
    if (outcome && outcome.end !== 'paid') {
      void this.ui.hideLoading();
      await this.settlements.tell(open, outcome);
      return result_of(outcome);
    }
    if (reply.ok && !handles.includes('success')) this.ui.show_success(reply.message);
    if (this.lookup.is_looking(open)) {
      // The customer needn't wait, but reads about a refund if somebody else has paid too.
      const read = { end: 'paid', is_read: true } as const;
      this.open_payments.change(open, read);
      void this.settlements.settle_one({ ...open, ...read });
    } else this.open_payments.remove(open);
    return reply;
  }

  /** Settles an earlier payment while the customer waits. */
  private async settle<A extends keyof Actions>(unsettled: OpenPayment): Promise<ResultOf<A> | undefined> {
    const is_refused = is_unrecorded(unsettled);
    // Customers who have just chosen to use the money know that it isn't recorded.
    this.open_payments.change(unsettled, { is_read: is_refused });
    const doubt = unsettled.paid_for?.kind === 'rebate' ? 'your rebate was used' : 'your payment went through';
    const outcome = await this.settlements.settle_one(unsettled, () => {
      this.ui.show_error(`The connection was lost. We’re checking whether ${doubt}.`);
    });
    if (!outcome) return without_reply<A>('changed');
    if (is_refused && outcome.end === unsettled.end) {
      await this.taken_money.ask_if_given_back(unsettled, outcome.reply?.message ?? '');
    }
    return result_of<A>(outcome);
  }
}

function is_lost({ status }: Reply): boolean {
  return status === 'lost' || status === 'left';
}

function result_of<A extends keyof Actions>(outcome: Outcome): ResultOf<A> | undefined {
  const { end, reply } = outcome;
  if (is_paid(outcome)) return { ...reply, ...without_reply<A>('success') };
  if (end === 'not_paid') return without_reply<A>('lost');
  return is_unrecorded(outcome) ? ({ ...reply, ok: false, is_unrecorded: true } as ResultOf<A>) : undefined;
}

function without_reply<A extends keyof Actions>(status: 'success' | 'changed' | 'lost'): ResultOf<A> {
  return { ok: status === 'success', status, message: '' };
}
