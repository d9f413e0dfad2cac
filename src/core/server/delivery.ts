import { inject } from '@angular/core';

import type { Actions, Reply } from './actions';
import { ApiService, AskOptions, is_refusal } from './api';
import { CommonService } from '../common';
import { CachedValue, cached_value } from '../cache/cache';
import { UiService } from '../popups/ui';

/** Where the customer can see what has arrived. */
interface Trace<L extends keyof Actions> {
  action: L;
  send: Actions[L]['send'];
  /** What tells one of them from the others. */
  ids: (reply: Reply & Actions[L]['reply']) => readonly unknown[];
}

interface DeliveryConfig<A extends keyof Actions, L extends keyof Actions> {
  action: A;
  /** Without one nobody but the shop knows whether it has arrived, as with what a guest sends. */
  trace?: Trace<L> | undefined;
  /** The part of what is sent that makes it the same thing at the next try; all of it, unless said otherwise. */
  same?: (send: Actions[A]['send']) => unknown;
}

/**
 * The server's answer. What has arrived without one is a success too: its message says so, `arrived` is its id, and the
 * answer's own fields are missing.
 */
export type Delivered<A extends keyof Actions> = Reply &
  Partial<Actions[A]['reply']> & { ok: boolean; here: boolean; arrived?: string };

/** A try whose end nobody knows. It outlives its page. */
interface Attempt {
  sent: string;
  /** The ids of what was there before it. */
  before: readonly string[];
}

/** What is being sent. It outlives its page, too. */
interface Sending<A extends keyof Actions> {
  sent: string;
  reply: Promise<Delivered<A>>;
}

interface Seen {
  here: boolean;
  ids?: readonly string[];
  is_lost?: boolean;
}

const notices = {
  arrived: 'The connection was lost for a moment, but this has arrived.',
  earlier: 'What you sent before has arrived, too.',
  missing: 'The connection was lost, and this hasn’t arrived yet. Please try again.',
  unsure: 'The connection was lost, so this may have arrived. Please try again: it is never sent twice.',
  unknown: 'The connection was lost, so this may have arrived. Please ask the shop before you send it again.',
};

/**
 * Sends something new once, however often the customer tries: after a lost answer it looks whether the thing is there.
 * `of` is asked anew with each use.
 */
export function delivery<A extends keyof Actions, L extends keyof Actions = never>(
  of: () => DeliveryConfig<A, L>,
): Delivery<A, L> {
  return new Delivery(of, inject(ApiService), inject(CommonService), inject(UiService));
}

class Delivery<A extends keyof Actions, L extends keyof Actions> {
  private before?: Promise<Seen>;

  constructor(
    private readonly of: () => DeliveryConfig<A, L>,
    private readonly api: ApiService,
    private readonly common: CommonService,
    private readonly ui: UiService,
  ) {}

  /** Looks at what is there while the customer fills in the form, so that sending needn't wait for it. */
  prepare(): void {
    this.before = this.look();
  }

  /**
   * Sends it, unless the last try has arrived after all. What went wrong has been said. Who has left the page meanwhile,
   * come back and sends the same again gets the answer to what is under way.
   */
  async send(send: Actions[A]['send'], options: AskOptions = {}): Promise<Delivered<A>> {
    const { action, trace, same = (all) => all } = this.of();
    const sent = JSON.stringify(same(send));
    const name = `${action}/${JSON.stringify(trace?.send)}`;
    const sending = cached_value<Sending<A>>(`sending/${name}`).value;
    const in_progress = sending();
    if (in_progress?.sent === sent) {
      const { page_number } = this.common;
      const reply = await in_progress.reply;
      return { ...reply, here: page_number === this.common.page_number };
    }
    const reply = this.send_now(send, sent, cached_value<Attempt>(`attempt/${name}`), options);
    sending.set({ sent, reply });
    try {
      return await reply;
    } finally {
      sending.set(null);
    }
  }

  private async send_now(
    send: Actions[A]['send'],
    sent: string,
    last: CachedValue<Attempt>,
    options: AskOptions,
  ): Promise<Delivered<A>> {
    const { action } = this.of();
    const attempt = last.value();

    let seen = attempt ? undefined : await this.before;
    if (!seen || seen.is_lost) seen = await this.look('save');
    this.before = undefined;
    if (seen.is_lost) return { status: 'lost', message: '', ok: false, here: seen.here };
    const late = newcomer(seen, attempt);
    if (late && attempt?.sent === sent) return this.arrive(last, late, seen.here);
    if (late) this.ui.show_success(notices.earlier);

    const before = (!late && attempt?.before) || seen.ids;
    last.value.set(before ? { sent, before } : null);
    const reply = await this.api.ask(action, send, { kind: 'save', ...options, handles_loss: true });
    const has_doubts = reply.status === 'lost' || (attempt?.sent === sent && is_refusal(reply));
    if (has_doubts) {
      const now = await this.look();
      const here = reply.here && now.here;
      const arrived = newcomer(now, last.value());
      if (arrived) return this.arrive(last, arrived, here);
      if (reply.status === 'lost') {
        this.ui.show_error(notices[!before ? 'unknown' : now.ids ? 'missing' : 'unsure']);
        return { ...reply, here };
      }
    }
    last.value.set(null);
    return reply;
  }

  private arrive(last: CachedValue<Attempt>, arrived: string, here: boolean): Delivered<A> {
    last.value.set(null);
    return { status: 'success', message: notices.arrived, ok: true, here, arrived };
  }

  private async look(kind: 'save' | 'background' = 'background'): Promise<Seen> {
    const { trace } = this.of();
    if (!trace) return { here: true };
    const reply = await this.api.ask(trace.action, trace.send, { kind, handles: 'refusals' });
    const { here } = reply;
    return reply.ok ? { here, ids: trace.ids(reply).map(String) } : { here, is_lost: reply.status === 'lost' };
  }
}

/** What is there now, and wasn't before the attempt. */
function newcomer({ ids }: Seen, attempt: Attempt | null): string | undefined {
  return attempt ? ids?.find((id) => !attempt.before.includes(id)) : undefined;
}
