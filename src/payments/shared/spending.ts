import { inject, Service, signal } from '@angular/core';

import type { Actions, Reply } from '../../core/server/actions';
import { ApiService } from '../../core/server/api';
import { CommonService } from '../../core/common';
import { invalidate_paid } from './changed-by-payments';
import type { OpenPayment } from './open-payment';
import { OpenPayments } from './open-payments';
import { is_paid, patience, PaymentEnds } from './payment-ends';
import { Pages } from '../../core/pages/pages';
import { is_same_value, PaidFor, Reading } from './proofs';
import { Settlements } from './settlements';
import { UiService } from '../../core/popups/ui';

export interface Payment<A extends keyof Actions> {
  /** What is paid for, as the customer would say it: "Invoice 6001". */
  name: string;
  /** What the customer reads when it turns out to be paid: "$50.00 for Invoice 6001 is paid". */
  done: string;
  paid_for: PaidFor;
  /** What the page shows of it. Nothing is paid when it isn't true any more. */
  shown: Reading;
  /** Makes the server take the money, or record what a wallet has taken. */
  action: A;
  send: Actions[A]['send'];
  /**
   * Lets a wallet take the money first. Answers with what the server needs to record it, such as the payment's id, or with
   * nothing when no money was taken. The device stores it until it is recorded, so it may hold no secret.
   */
  take?: () => Promise<Partial<Actions[A]['send']> | null | undefined>;
  /** Statuses whose message the page shows itself. */
  handles?: readonly string[];
}

/**
 * The server's reply. When that was lost and the thing turned out to be paid, `ok` is true and its fields may be missing.
 * Nothing was paid with the status "changed", as the page showed what isn't true any more: it should load it anew; nor with
 * "lost". `here` tells whether the page that asked is still on screen.
 */
export type Paid<A extends keyof Actions> = Reply & Partial<Actions[A]['reply']> & { ok: boolean; here: boolean };

type Result<A extends keyof Actions> = Omit<Paid<A>, 'here'>;

/**
 * Takes care that nothing is paid twice, whichever page pays, however often it is left, and also when the app is started
 * anew. There is one payment at a time. After a lost reply the same thing isn't paid again before it is known what became of
 * the payment, and the customer taps the button once more.
 */
@Service()
export class Spending {
  private readonly api = inject(ApiService);
  private readonly common = inject(CommonService);
  private readonly ends = inject(PaymentEnds);
  private readonly open_payments = inject(OpenPayments);
  private readonly pages = inject(Pages);
  private readonly settlements = inject(Settlements);
  private readonly ui = inject(UiService);

  readonly in_progress = signal(false);

  /**
   * Pays, and tells the customer what became of it, on whichever page they are by then. Nothing comes back when there is
   * nothing more to do.
   */
  async pay<A extends keyof Actions>(payment: Payment<A>): Promise<Paid<A> | undefined> {
    const { page_number } = this.common;
    const step = await this.in_turn(() => this.start(payment, page_number));
    const result = step && 'doubt' in step ? await this.clear_up<A>(step.doubt) : step;
    if (!result) return undefined;
    void invalidate_paid();
    await this.pages.arrived();
    return { ...result, here: page_number === this.common.page_number };
  }

  /** Whether a payment for this may begin outside the app. When an earlier one is open still, its end is found out first. */
  async is_free(thing: PaidFor): Promise<boolean> {
    const doubt = await this.in_turn(async () => (await this.doubt_about(thing)) ?? 'none');
    if (doubt && doubt !== 'none') await this.clear_up(doubt);
    return doubt === 'none';
  }

  /** Nothing is paid for a page that was left: the customer would no longer expect it. */
  is_left(name: string, page_number: number): boolean {
    const is_left = page_number !== this.common.page_number;
    if (is_left) this.ui.show_error(`Nothing was paid, as you left the page: ${name}`);
    return is_left;
  }

  private async in_turn<T>(pay: () => Promise<T>): Promise<T | undefined> {
    if (this.in_progress()) {
      this.ui.show_error('Another payment is still under way. Please wait until it has ended.');
      return undefined;
    }
    this.in_progress.set(true);
    try {
      return await pay();
    } finally {
      this.open_payments.release();
      this.in_progress.set(false);
      void this.ui.hideLoading();
    }
  }

  private async doubt_about(thing: PaidFor): Promise<OpenPayment | undefined> {
    await this.open_payments.list();
    return this.open_payments.about(thing);
  }

  private async start<A extends keyof Actions>(
    payment: Payment<A>,
    page_number: number,
  ): Promise<Result<A> | { doubt: OpenPayment } | undefined> {
    const doubt = await this.doubt_about(payment.paid_for);
    if (doubt) {
      this.correct(doubt, payment);
      return { doubt };
    }
    // What the shop has refused to record it may take by now.
    void this.settlements.settle();
    const money = await this.money_for(payment);
    if (money === 'closed' || this.is_left(payment.name, page_number)) return undefined;
    return this.pay_once(payment, money);
  }

  /** What the customer has typed now goes along with what a wallet has given, as the shop may have refused it for that. */
  private correct<A extends keyof Actions>(open: OpenPayment, { action, send, paid_for }: Payment<A>): void {
    const { record, end } = open;
    if (record?.action !== action || end !== 'not_recorded') return;
    const taken_for = open.paid_for?.kind === 'number' ? { amount: open.paid_for.amount } : {};
    this.open_payments.change(open, {
      paid_for: { ...paid_for, ...taken_for },
      record: { ...record, send: { ...send, ...record.taken } },
    });
  }

  /** What a wallet has paid for another number, and the shop refuses to record, may be meant for this one. */
  private async money_for<A extends keyof Actions>({
    name,
    paid_for: thing,
  }: Payment<A>): Promise<OpenPayment | 'closed' | undefined> {
    for (const open of await this.open_payments.list()) {
      const { paid_for: other, end } = open;
      if (thing.kind !== 'number' || other?.kind !== 'number' || end !== 'not_recorded') continue;
      if (!is_same_value(thing.amount, other.amount)) continue;
      if ((await this.settlements.settle_one(open))?.end !== 'not_recorded') continue;
      // It can't be recorded for the other number while the customer thinks about it.
      this.open_payments.hold(open);
      const question = `You have paid $${other.amount} for ${open.name}, which the shop couldn’t record. Was it meant for ${name}?`;
      const is_meant = await this.ui.confirm({ title: name, lines: [question] }, 'Use It', 'No');
      if (is_meant !== false) return is_meant ? open : 'closed';
    }
    return undefined;
  }

  /** With `money`, what a wallet has taken for that is used for this. */
  private async pay_once<A extends keyof Actions>(
    { name, done, paid_for, shown, action, handles = [], ...payment }: Payment<A>,
    money?: OpenPayment,
  ): Promise<Result<A> | { doubt: OpenPayment } | undefined> {
    void this.ui.showLoading();
    const now = await this.ends.read(paid_for, 'save').catch(() => null);
    if (!now) return undefined;
    if (!is_same_value(now.value, shown.value) || !is_same_value(now.due, shown.due)) {
      this.ui.show_error('Something has changed meanwhile. Please check it before you pay.');
      return without_reply<A>('changed');
    }
    const take = money ? async () => money.record?.taken : payment.take;
    const taken = take ? await take() : {};
    if (!taken) return undefined;

    const send = { ...payment.send, ...taken } as Actions[A]['send'] & object;
    const record = take && { action, send, taken };
    const open = this.open_payments.add({ name, done, paid_for, before: now.value, record });
    if (money) this.open_payments.remove(money);
    const reply = await this.api.ask(action, send, {
      kind: 'save',
      limit: patience,
      handles: take ? 'refusals' : handles,
      handles_loss: true,
    });
    this.open_payments.release();
    if (reply.status === 'lost' || reply.status === 'left') {
      this.open_payments.change(open, { lost: Date.now() });
      return { doubt: open };
    }
    if (reply.ok || !take) this.open_payments.remove(open);
    else {
      void this.ui.hideLoading();
      await this.settlements.tell(open, await this.ends.refused(open, reply));
    }
    if (reply.ok && !handles.includes('success')) this.ui.show_success(reply.message);
    return reply;
  }

  /** Tells the customer, who waits for it, what became of an earlier payment. */
  private async clear_up<A extends keyof Actions>(doubt: OpenPayment): Promise<Result<A> | undefined> {
    this.open_payments.change(doubt, { is_read: false });
    const outcome = await this.settlements.settle_one(doubt, () => {
      this.ui.show_error('The connection was lost. We’re finding out what became of your payment.');
    });
    if (!outcome) return without_reply<A>('changed');
    const { end, reply } = outcome;
    if (is_paid(end)) return { ...reply, ...without_reply<A>('success') };
    if (end === 'not_paid') return without_reply<A>('lost');
    // What a wallet has taken was refused once more.
    return reply && ({ ...reply, ok: false } as Result<A>);
  }
}

function without_reply<A extends keyof Actions>(status: 'success' | 'changed' | 'lost'): Result<A> {
  return { ok: status === 'success', status, message: '' } as Result<A>;
}
