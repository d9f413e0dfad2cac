import { inject, Service } from '@angular/core';

import type { Reply } from '../../core/server/actions';
import { ApiService, is_refusal } from '../../core/server/api';
import { ApplicationStorageService } from '../../core/kept/application-storage';
import { CommonService } from '../../core/common';
import { on_changed_elsewhere } from '../../core/device/store';
import type { OpenPayment, Question, SentForNumber } from './open-payment';
import { UiService } from '../../core/popups/ui';

/**
 * - "not_recorded": a wallet has taken the money, and the server refuses to record it.
 * - "early": the server may still be at work on it.
 * - "unknown": the server hasn't said.
 * - "told": another tab has heard the end, and has said it.
 */
export type End = 'taken' | 'not_taken' | 'not_recorded' | 'early' | 'unknown' | 'told';

export interface Outcome {
  end: End;
  /** What the server has said of it, and the invoice that was made for it. */
  reply?: Partial<Reply> & { invoice_id?: string };
}

/** Milliseconds after which an answer counts as lost. */
export const patience = 60_000;
/** So long after a payment was sent, and after its answer got lost, the server's records don't show that none was taken. */
const after_sending = 30_000;
const after_loss = 15_000;

/** Remembers payments until the server has said what became of them, also when the app is closed meanwhile. */
@Service()
export class OpenPayments {
  private readonly api = inject(ApiService);
  private readonly common = inject(CommonService);
  private readonly storage = inject(ApplicationStorageService);
  private readonly ui = inject(UiService);

  /** What was sent before has lost its answer by now, unless another tab waits for it. */
  private readonly started = Date.now();

  constructor() {
    on_changed_elsewhere('open_payments_key', () => this.storage.read_anew('open_payments_key'));
  }

  /** Those that this customer can settle in this store. */
  async list(): Promise<OpenPayment[]> {
    const { subscriber_id, location_id } = this.common;
    return (await this.all()).filter(
      (open) => open.location_id === location_id && (!open.subscriber_id || open.subscriber_id === subscriber_id),
    );
  }

  async add(payment: Omit<OpenPayment, 'subscriber_id' | 'location_id' | 'since'>): Promise<OpenPayment> {
    const { subscriber_id, location_id } = this.common;
    const { action, send, field, answers = [], sent } = payment.proof;
    const proof = { action, send: with_token(send, ''), field, answers, sent };
    const open = { ...payment, proof, subscriber_id, location_id, since: Date.now() };
    this.storage.save('open_payments_key', [...(await this.all()), open]);
    return open;
  }

  note_loss(open: OpenPayment): Promise<void> {
    return this.change(open, { lost: Date.now() });
  }

  /** From now on only another answer than the one of now proves that the payment is recorded. */
  async mark_refused(open: OpenPayment): Promise<void> {
    const now = await this.ask(open.proof);
    const record = open.record && { ...open.record, refused: true as const };
    await this.change(open, { record, before: now?.value ?? open.before });
  }

  /** What the customer has typed now goes along with what the wallet has given. */
  async correct(open: OpenPayment, send: object, sent?: SentForNumber): Promise<void> {
    const { proof, record } = open;
    if (!record) return;
    await this.change(open, {
      record: { ...record, send: { ...send, ...record.taken } },
      proof: { ...proof, sent: sent && { ...sent, amount: proof.sent?.amount ?? sent.amount } },
    });
  }

  async remove(open: OpenPayment): Promise<void> {
    const rest = (await this.all()).filter((other) => !is_same(other, open));
    this.storage.save('open_payments_key', rest.length ? rest : null);
  }

  /** Finds out what became of a payment. One that is known to be taken or not is open no longer. */
  async end_of(open: OpenPayment): Promise<Outcome> {
    if (!(await this.all()).some((other) => is_same(other, open))) return { end: 'told' };
    const outcome = await this.find_out(open);
    if (outcome.end === 'taken' || outcome.end === 'not_taken') await this.remove(open);
    return outcome;
  }

  /** Milliseconds until the server's records show what became of it, also when the server is slow. */
  time_left({ since, lost = this.started, record }: OpenPayment): number {
    if (record?.refused) return 0;
    const known_at = Math.max(since + after_sending, Math.min(lost, since + patience) + after_loss);
    // The device's clock may have been set back.
    return Math.min(known_at - Date.now(), after_sending);
  }

  private async find_out(open: OpenPayment): Promise<Outcome> {
    const { proof, before, record } = open;
    const now = await this.ask(proof);
    if (!now) return { end: 'unknown' };
    if (now.value !== plain(before, proof.field)) {
      const { invoice_id } = now;
      const is_own = !proof.sent || (await this.is_own(invoice_id, proof.sent));
      if (is_own === undefined) return { end: 'unknown' };
      if (is_own) return { end: 'taken', reply: { invoice_id } };
    }
    if (this.time_left(open) > 0) return { end: 'early' };
    if (!record) return { end: 'not_taken' };
    const reply = await this.api.ask(record.action, record.send as never, { kind: 'behind', limit: patience });
    if (reply.ok) return { end: 'taken', reply };
    return is_refusal(reply) ? { end: 'not_recorded', reply } : { end: 'unknown' };
  }

  /** Whether an invoice is the one that was paid from here; nothing when the server doesn't answer. */
  private async is_own(invoice_id: string, { amount, email, phone }: SentForNumber): Promise<boolean | undefined> {
    const reply = await this.api.ask('get_invoice_details', { invoice_id }, { kind: 'behind', own: 'refusals' });
    if (!reply.ok) return is_refusal(reply) ? false : undefined;
    const { invoice_all_payment_amount, invoice_cs_email, invoice_cs_phone } = reply.invoice_data;
    const is_payer =
      (!!email && email.toLowerCase() === plain(invoice_cs_email).toLowerCase()) ||
      (!!phone && digits(phone) === digits(plain(invoice_cs_phone)));
    return is_payer && plain(amount) === plain(invoice_all_payment_amount);
  }

  /** What the server says now; nothing when it doesn't answer the question. */
  async ask(
    question: Question,
    kind: 'save' | 'behind' = 'behind',
  ): Promise<{ value: string; invoice_id: string } | undefined> {
    const { action, send, field, answers = [] } = question;
    const options = { kind, own: answers, limit: patience };
    const reply = await this.api.ask(action, with_token(send, this.common.token) as never, options);
    if (!reply.ok && !answers.includes(reply.status)) return undefined;
    const [name = '', inner] = field.split('.');
    const { [name]: value, invoice_id } = reply as unknown as Record<string, unknown>;
    if (value === undefined && !is_question(field)) {
      if (kind === 'save') this.ui.show_error('Sorry! The shop can’t take payments now. Please try again later.');
      return undefined;
    }
    return {
      value: plain(inner ? (value as Record<string, unknown> | null)?.[inner] : value, field),
      invoice_id: typeof invoice_id === 'string' ? invoice_id : '',
    };
  }

  private async change(open: OpenPayment, changes: Partial<OpenPayment>): Promise<void> {
    Object.assign(open, changes);
    const all = await this.all();
    this.storage.save(
      'open_payments_key',
      all.map((other) => (is_same(other, open) ? open : other)),
    );
  }

  private async all(): Promise<OpenPayment[]> {
    return (await this.storage.get('open_payments_key')) ?? [];
  }
}

/** Each tab reads its own copy, and there is one payment at a time. */
function is_same(one: OpenPayment, other: OpenPayment): boolean {
  return one.name === other.name && one.since === other.since;
}

/** The session's token is nothing to keep with a payment, and may have been renewed since. */
function with_token(send: object | null, token: string): object | null {
  return send && 'token' in send ? { ...send, token } : send;
}

function digits(phone: string): string {
  return phone.replace(/\D/g, '').slice(-10);
}

/** What these ask is answered with yes or no, and a missing answer is a no. */
const is_question = (field: string): boolean => field.startsWith('is_');
const noes = ['', '0', 'false'];

/** The value as a text to compare: "1,234.50" and 1234.5 are the same amount. */
export function plain(value: unknown, field = ''): string {
  const given = value ?? '';
  const text = typeof given === 'string' ? given.trim() : JSON.stringify(given);
  if (is_question(field)) return noes.includes(text) ? '0' : '1';
  const number = Number(text.replaceAll(',', ''));
  return text && !Number.isNaN(number) ? String(number) : text;
}
