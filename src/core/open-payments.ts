import { inject, Service } from '@angular/core';

import { ApiService } from './api';
import { ApplicationStorageService } from './application-storage';
import { CommonService } from './common';
import type { OpenPayment, Question } from './open-payment';
import { UiService } from './ui';

/** "unknown": the server hasn't said. "not_recorded": a wallet has taken the money, and the server refuses to record it. */
export type End = 'taken' | 'not_taken' | 'not_recorded' | 'unknown';

/** Milliseconds after which an answer counts as lost. */
export const patience = 60_000;
/** The server may still be at work on a payment whose answer was lost; so long its records don't show that none was taken. */
const settling_time = 15_000;

/** Remembers payments until the server has said what became of them, also when the app is closed meanwhile. */
@Service()
export class OpenPayments {
  private readonly api = inject(ApiService);
  private readonly common = inject(CommonService);
  private readonly storage = inject(ApplicationStorageService);
  private readonly ui = inject(UiService);

  /** Those that this customer can settle in this store. */
  async list(): Promise<OpenPayment[]> {
    const { subscriber_id, location_id } = this.common;
    return (await this.all()).filter(
      (open) => open.location_id === location_id && (!open.subscriber_id || open.subscriber_id === subscriber_id),
    );
  }

  async add(payment: Pick<OpenPayment, 'name' | 'proof' | 'before' | 'record'>): Promise<OpenPayment> {
    const { subscriber_id, location_id } = this.common;
    const { action, send, field, answers = [] } = payment.proof;
    const proof = { action, send: with_token(send, ''), field, answers };
    const open = { ...payment, proof, subscriber_id, location_id, since: Date.now() };
    this.storage.save('open_payments_key', [...(await this.all()), open]);
    return open;
  }

  /** From now on only another answer than the one of now proves that the payment is recorded. */
  async mark_refused(open: OpenPayment): Promise<void> {
    open.before = (await this.ask(open.proof)) ?? open.before;
    open.since = 0;
    if (open.record) open.record.refused = true;
    this.storage.save('open_payments_key', await this.all());
  }

  async remove(open: OpenPayment): Promise<void> {
    const rest = (await this.all()).filter((other) => other !== open);
    this.storage.save('open_payments_key', rest.length ? rest : null);
  }

  /** Finds out what became of a payment. One that is known to be taken or not is open no longer. */
  async end_of(open: OpenPayment): Promise<End> {
    const end = await this.find_out(open);
    if (end === 'taken' || end === 'not_taken') await this.remove(open);
    return end;
  }

  private async find_out({ proof, before, since, record }: OpenPayment): Promise<End> {
    let now = await this.ask(proof);
    const rest = Math.min(since + settling_time - Date.now(), settling_time);
    if (now === before && rest > 0) {
      await new Promise((resolve) => setTimeout(resolve, rest));
      now = await this.ask(proof);
    }
    if (now === undefined) return 'unknown';
    if (now !== before) return 'taken';
    if (!record) return 'not_taken';
    const reply = await this.api.ask(record.action, record.send as never, { kind: 'behind', limit: patience });
    if (reply.ok) return 'taken';
    return reply.status === 'lost' || reply.status === 'left' ? 'unknown' : 'not_recorded';
  }

  /** What the server says now; nothing when it doesn't answer the question. */
  async ask(question: Question, kind: 'save' | 'behind' = 'behind'): Promise<string | undefined> {
    const { action, send, field, answers = [] } = question;
    const options = { kind, own: answers, limit: patience };
    const reply = await this.api.ask(action, with_token(send, this.common.token) as never, options);
    if (!reply.ok && !answers.includes(reply.status)) return undefined;
    const [name = '', inner] = field.split('.');
    const value = (reply as unknown as Record<string, unknown>)[name];
    if (value === undefined) {
      if (kind === 'save') this.ui.show_error('Sorry! The shop can’t take payments now. Please try again later.');
      return undefined;
    }
    return plain(inner ? (value as Record<string, unknown> | null)?.[inner] : value);
  }

  private async all(): Promise<OpenPayment[]> {
    return (await this.storage.get('open_payments_key')) ?? [];
  }
}

/** The session's token is nothing to keep with a payment, and may have been renewed since. */
function with_token(send: object | null, token: string): object | null {
  return send && 'token' in send ? { ...send, token } : send;
}

/** The value as a text to compare: "1,234.50" and 1234.5 are the same amount. */
export function plain(value: unknown): string {
  const given = value ?? '';
  const text = typeof given === 'string' ? given.trim() : JSON.stringify(given);
  const number = Number(text.replaceAll(',', ''));
  return text && !Number.isNaN(number) ? String(number) : text;
}
