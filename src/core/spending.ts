import { inject, Service, signal } from '@angular/core';

import type { Actions, Reply } from './actions';
import { ApiService } from './api';
import { CommonService } from './common';
import { EventsService } from './events';
import type { OpenPayment } from './open-payment';
import { End, OpenPayments, patience, plain } from './open-payments';
import { UiService } from './ui';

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
}

export interface Payment<A extends keyof Actions, P extends keyof Actions> {
  /** What is paid for, as the customer would say it: "Invoice 6001". */
  name: string;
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
   * What a wallet has taken and the shop refused to record may be meant for this, and was only named wrongly: it is
   * recorded for this then, and nothing new is paid.
   */
  corrects?: true;
  /** Statuses whose message the page shows itself. */
  own?: readonly string[];
}

/**
 * The server's answer. When that was lost and the money turned out to be taken, `ok` is true and its fields are missing.
 * The status "changed" says that nothing was paid, as the page showed what isn't true any more: it should load it anew.
 */
export type Paid<A extends keyof Actions> = Reply & Partial<Actions[A]['reply']> & { ok: boolean };

/**
 * Takes care that nothing is paid twice, whichever page pays, however often it is left, and also when the app is started
 * anew. There is one payment at a time, and after a lost answer none before the server has said what became of the last.
 */
@Service()
export class Spending {
  private readonly api = inject(ApiService);
  private readonly common = inject(CommonService);
  private readonly open_payments = inject(OpenPayments);
  private readonly ui = inject(UiService);

  readonly under_way = signal(false);
  /** Nobody knows yet what became of the last payment. */
  readonly in_doubt = signal(false);
  private settled: Promise<unknown> = Promise.resolve();

  constructor() {
    inject(EventsService).subscribe('session_ended', () => this.in_doubt.set(false));
  }

  /**
   * Pays, and tells the customer what became of it, on whichever page they are by then. The page that asked gets the
   * answer, or nothing when there is nothing more for it to do.
   */
  async pay<A extends keyof Actions, P extends keyof Actions>(payment: Payment<A, P>): Promise<Paid<A> | undefined> {
    if (this.under_way()) return undefined;
    this.under_way.set(true);
    void this.ui.showLoading();
    const { page_number } = this.common;
    try {
      await this.settled;
      const refused = payment.corrects && (await this.refused(payment.action));
      const reply = refused
        ? await this.pay_once({ ...payment, take: () => Promise.resolve(refused.record!.taken) }, refused)
        : ((await this.settle_before<A>(payment.name)) ?? (await this.pay_once(payment)));
      if (page_number === this.common.page_number) return reply || undefined;
      if (reply && payment.own?.includes(reply.status)) this.ui.show_success(reply.message);
      return undefined;
    } finally {
      this.under_way.set(false);
      void this.ui.hideLoading();
    }
  }

  /** Whether a payment that is made outside the app may begin: nothing that was paid before may be open still. */
  async is_free_for(name: string): Promise<boolean> {
    if (this.under_way()) return false;
    this.under_way.set(true);
    try {
      await this.settled;
      return (await this.settle_before(name)) === undefined;
    } finally {
      this.under_way.set(false);
    }
  }

  /** Finds out what became of earlier payments, and lets the server record what a wallet has taken. */
  settle(): Promise<unknown> {
    if (!this.under_way()) this.settled = this.settled.then(() => this.settle_all());
    return this.settled;
  }

  private async settle_all(): Promise<void> {
    for (const open of await this.open_payments.list()) {
      const end = await this.end_of(open);
      // The customer has been told when the shop refused it first.
      if (end !== 'not_recorded') this.say(end, open.name);
      if (end === 'unknown') return;
    }
  }

  /** Nothing comes back when the way is free for a new payment; false when it isn't, and there is nothing more to do. */
  private async settle_before<A extends keyof Actions>(name: string): Promise<Paid<A> | false | undefined> {
    for (const open of await this.open_payments.list()) {
      const end = await this.end_of(open);
      const is_same = open.name === name;
      if (end === 'not_taken' || (end === 'not_recorded' && !is_same)) continue;
      this.say(end, open.name);
      return end === 'taken' && found<A>(is_same);
    }
    return undefined;
  }

  private async refused(action: keyof Actions): Promise<OpenPayment | undefined> {
    return (await this.open_payments.list()).find(({ record }) => record?.refused && record.action === action);
  }

  /** `corrected` is the payment whose money this one uses. */
  private async pay_once<A extends keyof Actions, P extends keyof Actions>(
    payment: Payment<A, P>,
    corrected?: OpenPayment,
  ): Promise<Paid<A> | undefined> {
    const { name, action, proof, take, own = [] } = payment;
    const before = await this.open_payments.ask(proof, 'save');
    if (before === undefined) return undefined;
    if (before !== plain(proof.shown)) {
      this.ui.show_error('Something has changed meanwhile. Please check it before you pay.');
      return found<A>(false);
    }
    const taken = take ? await take() : {};
    if (!taken) return undefined;

    const send = { ...payment.send, ...taken } as Actions[A]['send'] & object;
    const open = await this.open_payments.add({ name, proof, before, record: take && { action, send, taken } });
    if (corrected) await this.open_payments.remove(corrected);
    const reply = await this.api.ask(action, send, {
      kind: 'save',
      limit: patience,
      own: take ? 'refusals' : own,
      own_loss: true,
    });
    if (reply.status === 'left') return undefined;
    if (reply.status === 'lost') {
      open.since = Date.now();
      const end = await this.end_of(open);
      this.say(end, name);
      return end === 'taken' ? found<A>(true) : undefined;
    }
    if (reply.ok || !take) await this.open_payments.remove(open);
    else {
      await this.open_payments.mark_refused(open);
      this.say(payment.corrects ? 'to_correct' : 'not_recorded', name);
    }
    if (reply.ok && !own.includes('success')) this.ui.show_success(reply.message);
    return reply;
  }

  private async end_of(open: OpenPayment): Promise<End> {
    const end = await this.open_payments.end_of(open);
    this.in_doubt.set(end === 'unknown');
    return end;
  }

  private say(end: End | 'to_correct', name: string): void {
    if (end === 'taken') this.ui.show_success(`Your payment went through: ${name}`);
    else void this.ui.show_alert({ title: name, lines: [notices[end]] });
  }
}

const notices = {
  not_taken: 'The connection was lost, and nothing was paid. Please try again.',
  not_recorded:
    'Your payment was taken, but the shop couldn’t record it yet. Please don’t pay again, and ask the shop.',
  to_correct:
    'Your payment was taken, but the shop couldn’t record it like this. Please correct it and tap “Pay” again: nothing more is paid.',
  unknown: 'The connection was lost, so this may have been paid. Nothing more is paid before we know.',
};

/** For a page whose payment was taken without an answer, or that shows what was true before. */
function found<A extends keyof Actions>(ok: boolean): Paid<A> {
  return { ok, status: ok ? 'success' : 'changed', message: '' };
}
