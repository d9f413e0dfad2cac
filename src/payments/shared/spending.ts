import { inject, Service, signal } from '@angular/core';

import type { Actions, Reply } from '../../core/server/actions';
import { ApiService } from '../../core/server/api';
import { CommonService } from '../../core/common';
import { EventsService } from '../../core/events';
import type { OpenPayment, SentForNumber } from './open-payment';
import { OpenPayments, Outcome, patience, plain } from './open-payments';
import { Pages } from '../../core/pages/pages';
import { Question, UiService } from '../../core/popups/ui';

/** A field of a reply, or of a record in it: "invoice_data.invoice_all_payment_amount". */
type FieldOf<T> = {
  [K in keyof T & string]: K | (NonNullable<T[K]> extends object ? `${K}.${keyof NonNullable<T[K]> & string}` : never);
}[keyof T & string];

/** What tells whether the money was taken: a question to the server, whose answer the payment changes. */
export interface Proof<P extends keyof Actions> {
  action: P;
  send: Actions[P]['send'];
  /** The paid amount, the balance, the day on which a membership ends. */
  field: FieldOf<Reply & Actions[P]['reply']>;
  /** That field as the customer sees it. Nothing is paid when it isn't true any more. */
  shown: unknown;
  /** Statuses that answer the question too, beside success. */
  answers?: readonly string[];
  /** What is sent, when another customer's payment could change the answer too. */
  sent?: SentForNumber;
}

export interface Payment<A extends keyof Actions, P extends keyof Actions> {
  /** What is paid for, as the customer would say it: "Invoice 6001". */
  name: string;
  /** What the customer reads when it turns out to be paid: "$50.00 for Invoice 6001 is paid". */
  done: string;
  /** Makes the server take the money, or record what a wallet has taken. */
  action: A;
  send: Actions[A]['send'];
  proof: Proof<P>;
  /**
   * Lets a wallet take the money first. Answers with what the server needs to record it, such as the payment's id, or with
   * nothing when no money was taken. The device keeps it until it is recorded, so it may hold no secret.
   */
  take?: () => Promise<Partial<Actions[A]['send']> | null | undefined>;
  /**
   * The sum, when the customer has typed what is paid. The same sum that a wallet has taken for something else, and that
   * the shop refuses to record, may be meant for this: the customer is asked.
   */
  typed_sum?: string;
  /** Statuses whose message the page shows itself. */
  own?: readonly string[];
}

/**
 * The server's answer. When that was lost and the money turned out to be taken, `ok` is true and its fields may be missing.
 * Nothing was paid with the status "changed", as the page showed what isn't true any more: it should load it anew; nor with
 * "lost". `here` tells whether the page that asked is still on screen.
 */
export type Paid<A extends keyof Actions> = Reply & Partial<Actions[A]['reply']> & { ok: boolean; here: boolean };

type Result<A extends keyof Actions> = Omit<Paid<A>, 'here'>;

/**
 * Takes care that nothing is paid twice, whichever page pays, however often it is left, and also when the app is started
 * anew. There is one payment at a time, and after a lost answer none before the server has said what became of the last.
 */
@Service()
export class Spending {
  private readonly api = inject(ApiService);
  private readonly common = inject(CommonService);
  private readonly open_payments = inject(OpenPayments);
  private readonly pages = inject(Pages);
  private readonly ui = inject(UiService);

  readonly under_way = signal(false);
  /** Nobody knows yet what became of the last payment. */
  readonly in_doubt = signal(false);
  /** Goes up with each payment that was made. Whoever shows what it changes loads that anew. */
  readonly count = signal(0);
  /** The invoices that turned out to be paid from here, by the names of their payments. */
  private readonly found = new Map<string, string>();
  private settled: Promise<unknown> = Promise.resolve();

  constructor() {
    inject(EventsService).subscribe('session_ended', () => this.in_doubt.set(false));
  }

  /**
   * Pays, and tells the customer what became of it, on whichever page they are by then. Nothing comes back when there is
   * nothing more to do.
   */
  async pay<A extends keyof Actions, P extends keyof Actions>(payment: Payment<A, P>): Promise<Paid<A> | undefined> {
    const { page_number } = this.common;
    const result = await this.in_turn(async () => {
      const way = await this.clear_the_way(payment);
      if (way === 'closed' || (way === 'clear' && this.is_left(payment.name, page_number))) return undefined;
      return way === 'clear' ? this.pay_once(payment) : way;
    });
    if (!result) return undefined;
    await this.pages.arrived();
    if (result.ok) this.count.update((count) => count + 1);
    return { ...result, here: page_number === this.common.page_number };
  }

  /** Whether a payment that is made outside the app may begin: nothing that was paid before may be open still. */
  async is_free_for(name: string): Promise<boolean> {
    return (await this.in_turn(() => this.clear_the_way({ name }))) === 'clear';
  }

  /** Nothing is paid for a page that was left: the customer would no longer expect it. */
  is_left(name: string, page_number: number): boolean {
    const is_left = page_number !== this.common.page_number;
    if (is_left) this.ui.show_error(`Nothing was paid, as you left the page: ${name}`);
    return is_left;
  }

  /** The invoice that was paid from here under this name, when its answer got lost. */
  async invoice_of(name: string): Promise<string | undefined> {
    await this.settle();
    return this.found.get(name);
  }

  /** Finds out what became of earlier payments, and lets the server record what a wallet has taken. */
  settle(): Promise<unknown> {
    if (!this.under_way()) this.settled = this.settled.then(() => this.settle_all());
    return this.settled;
  }

  private async settle_all(): Promise<void> {
    for (const open of await this.open_payments.list()) {
      const outcome = await this.end_of(open);
      // The customer has been told when the shop refused it first.
      if (outcome.end !== 'not_recorded') void this.say(outcome, open);
      if (outcome.end === 'unknown') return;
    }
  }

  private async in_turn<T>(pay: () => Promise<T>): Promise<T | undefined> {
    if (this.under_way()) {
      this.ui.show_error('Another payment is still under way. Please wait until it has ended.');
      return undefined;
    }
    this.under_way.set(true);
    try {
      return await pay();
    } finally {
      this.under_way.set(false);
      void this.ui.hideLoading();
    }
  }

  /**
   * Finds out what became of earlier payments. The way is clear for a new one, or closed; or what is to be paid turns out
   * to be paid.
   */
  private async clear_the_way<A extends keyof Actions, P extends keyof Actions>(
    payment: Pick<Payment<A, P>, 'name'> & Partial<Payment<A, P>>,
  ): Promise<Result<A> | 'clear' | 'closed'> {
    const { name, action, send, proof } = payment;
    if (this.in_doubt()) this.ui.show_error(notices.waiting);
    await this.settled;
    for (const open of await this.open_payments.list()) {
      const is_same = open.name === name;
      // What the shop has refused may be right by now.
      if (is_same && send && open.record?.action === action) await this.open_payments.correct(open, send, proof?.sent);
      const outcome = await this.end_of(open);
      const { end, reply } = outcome;
      if (end === 'not_recorded' && !is_same) {
        if (!payment.typed_sum || payment.typed_sum !== open.typed_sum) continue;
        const is_meant = await this.ui.confirm(moving(open, name), 'Use It', 'No');
        if (is_meant === undefined) return 'closed';
        if (is_meant) return (await this.pay_once(payment as Payment<A, P>, open)) ?? 'closed';
        continue;
      }
      // Who has read that something else wasn't paid goes on from there.
      if (end === 'not_taken' && !is_same) await this.say(outcome, open);
      else if (end !== 'not_taken') void this.say(outcome, open, is_same ? '' : name);
      if (end === 'taken' && is_same) return { ...reply, ok: true, status: 'success', message: '' } as Result<A>;
      if (end === 'unknown' || end === 'not_recorded') return 'closed';
    }
    return 'clear';
  }

  /** With `moved`, what a wallet has taken for that is used for this. */
  private async pay_once<A extends keyof Actions, P extends keyof Actions>(
    { name, done, typed_sum, action, proof, own = [], ...payment }: Payment<A, P>,
    moved?: OpenPayment,
  ): Promise<Result<A> | undefined> {
    void this.ui.showLoading();
    const before = await this.open_payments.ask(proof, 'save');
    if (!before) return undefined;
    if (before.value !== plain(proof.shown, proof.field)) {
      this.ui.show_error('Something has changed meanwhile. Please check it before you pay.');
      return without_answer<A>('changed');
    }
    const take = moved ? async () => moved.record?.taken : payment.take;
    const taken = take ? await take() : {};
    if (!taken) return undefined;

    const send = { ...payment.send, ...taken } as Actions[A]['send'] & object;
    const record = take && { action, send, taken };
    const open = await this.open_payments.add({ name, done, typed_sum, proof, before: before.value, record });
    if (moved) await this.open_payments.remove(moved);
    const reply = await this.api.ask(action, send, {
      kind: 'save',
      limit: patience,
      own: take ? 'refusals' : own,
      own_loss: true,
    });
    if (reply.status === 'left') return undefined;
    if (reply.status === 'lost') {
      // Finding out may take a while, in which the customer can look at other pages.
      void this.ui.hideLoading();
      await this.open_payments.note_loss(open);
      const outcome = await this.end_of(open);
      await this.say(outcome, open);
      if (outcome.end === 'taken') return { ...outcome.reply, ...without_answer<A>('success') };
      return outcome.end === 'not_taken' ? without_answer<A>('lost') : undefined;
    }
    if (reply.ok || !take) await this.open_payments.remove(open);
    else {
      await this.open_payments.mark_refused(open);
      void this.say({ end: 'not_recorded', reply }, open);
    }
    if (reply.ok && !own.includes('success')) this.ui.show_success(reply.message);
    return reply;
  }

  /** The end of a payment. While the server may still be at work on it, the customer hears why that takes a while. */
  private async end_of(open: OpenPayment): Promise<Outcome> {
    let outcome = await this.open_payments.end_of(open);
    if (outcome.end === 'early' && !this.in_doubt()) {
      this.in_doubt.set(true);
      this.ui.show_error(notices.waiting);
    }
    while (outcome.end === 'early') {
      await new Promise((later) => setTimeout(later, this.open_payments.time_left(open)));
      outcome = await this.open_payments.end_of(open);
    }
    this.in_doubt.set(outcome.end === 'unknown');
    if (outcome.end === 'taken') {
      this.found.set(open.name, outcome.reply?.invoice_id ?? '');
      this.count.update((count) => count + 1);
    }
    return outcome;
  }

  /** `unpaid` is what has to wait for it. */
  private async say({ end, reply }: Outcome, { name, done }: OpenPayment, unpaid = ''): Promise<void> {
    if (end === 'taken') this.ui.show_success(done ?? `Your payment went through: ${name}`);
    if (end === 'taken' || end === 'told' || end === 'early') return;
    const reason = (end === 'not_recorded' && reply?.message) || '';
    const waits = end === 'unknown' && unpaid ? `${unpaid} isn’t paid yet.` : '';
    await this.ui.show_alert({ title: name, lines: [reason, notices[end], waits].filter(Boolean) });
  }
}

const notices = {
  waiting:
    'The connection was lost. We’re finding out what became of your payment: nothing more is paid before we know.',
  not_taken: 'The connection was lost, and nothing was paid. Please try again.',
  not_recorded:
    'Your payment was taken, but the shop couldn’t record it yet. Check what you have entered and tap “Pay” again, or ask the shop: nothing more is paid for this.',
  unknown: 'The connection was lost, so this may have been paid. Nothing more is paid before we know.',
};

function moving({ name, typed_sum }: OpenPayment, other: string): Question {
  return {
    title: other,
    lines: [`You have paid ${typed_sum} for ${name}, which the shop couldn’t record. Was it meant for ${other}?`],
  };
}

function without_answer<A extends keyof Actions>(status: 'success' | 'changed' | 'lost'): Result<A> {
  return { ok: status === 'success', status, message: '' } as Result<A>;
}
