import { inject } from '@angular/core';

import type { Actions, Reply } from './actions';
import { ApiService, AskOptions, is_refusal } from './api';
import { CommonService } from '../common';
import { CachedValue, cached_value } from '../cache/cache';
import { UiService } from '../popups/ui';

/** The server's list in which the app looks for what it has sent. */
interface Trace<L extends keyof Actions> {
  action: L;
  send: Actions[L]['send'];
  ids: (reply: Reply & Actions[L]['reply']) => readonly unknown[];
}

interface DeliveryConfig<A extends keyof Actions, L extends keyof Actions> {
  action: A;
  /** Without one the app can't find out whether something has arrived, as with what a guest sends. */
  trace?: Trace<L> | undefined;
  /** The part of the data by which a retry is recognised as the same thing; by default all of it. */
  same?: (send: Actions[A]['send']) => unknown;
}

/**
 * The server's reply. When the reply was lost, but the app has found the new thing on the server, that is a success
 * too: `arrived` is its id, `message` tells the customer, and the action's own fields are missing.
 */
export type Delivered<A extends keyof Actions> = Reply &
  Partial<Actions[A]['reply']> & { ok: boolean; here: boolean; arrived?: string };

/** An attempt whose outcome is unknown. It is stored in the cache, so it outlives its page. */
interface Attempt {
  sent: string;
  /** The ids in the server's list before the attempt. */
  before: readonly string[];
}

/** A pending request. It outlives its page, too. */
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
  unsure: 'The connection was lost, so this may have arrived. Please try again. It won’t be sent twice.',
  unknown: 'The connection was lost, so this may have arrived. Please ask the shop before you send it again.',
};

/**
 * Sends something new once, however often the customer retries: after a lost reply it looks on the server whether the
 * thing has arrived. `get_config` is called again for each use.
 */
export function delivery<A extends keyof Actions, L extends keyof Actions = never>(
  get_config: () => DeliveryConfig<A, L>,
): Delivery<A, L> {
  return new Delivery(get_config, inject(ApiService), inject(CommonService), inject(UiService));
}

class Delivery<A extends keyof Actions, L extends keyof Actions> {
  private before?: Promise<Seen>;

  constructor(
    private readonly get_config: () => DeliveryConfig<A, L>,
    private readonly api: ApiService,
    private readonly common: CommonService,
    private readonly ui: UiService,
  ) {}

  /** Loads the server's list while the customer fills in the form, so that `send` needn't wait for it. */
  prepare(): void {
    this.before = this.look();
  }

  /**
   * Sends it, unless the last attempt has arrived after all, and tells the customer what went wrong. If the user has
   * left the page, reopened it and submits the same again, the caller gets the reply to the pending request.
   */
  async send(send: Actions[A]['send'], options: AskOptions = {}): Promise<Delivered<A>> {
    const { action, trace, same = (all) => all } = this.get_config();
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
    last_attempt: CachedValue<Attempt>,
    options: AskOptions,
  ): Promise<Delivered<A>> {
    const { action } = this.get_config();
    const attempt = last_attempt.value();

    let seen = attempt ? undefined : await this.before;
    if (!seen || seen.is_lost) seen = await this.look('save');
    this.before = undefined;
    if (seen.is_lost) return { status: 'lost', message: '', ok: false, here: seen.here };
    const earlier = find_new_id(seen, attempt);
    if (earlier && attempt?.sent === sent) return this.arrive(last_attempt, earlier, seen.here);
    if (earlier) this.ui.show_success(notices.earlier);

    const before = (!earlier && attempt?.before) || seen.ids;
    last_attempt.value.set(before ? { sent, before } : null);
    const reply = await this.api.ask(action, send, { kind: 'save', ...options, handles_loss: true });
    const has_doubts = reply.status === 'lost' || (attempt?.sent === sent && is_refusal(reply));
    if (has_doubts) {
      const now = await this.look();
      const here = reply.here && now.here;
      const arrived = find_new_id(now, last_attempt.value());
      if (arrived) return this.arrive(last_attempt, arrived, here);
      if (reply.status === 'lost') {
        this.ui.show_error(notices[!before ? 'unknown' : now.ids ? 'missing' : 'unsure']);
        return { ...reply, here };
      }
    }
    last_attempt.value.set(null);
    return reply;
  }

  private arrive(last_attempt: CachedValue<Attempt>, arrived: string, here: boolean): Delivered<A> {
    last_attempt.value.set(null);
    return { status: 'success', message: notices.arrived, ok: true, here, arrived };
  }

  private async look(kind: 'save' | 'background' = 'background'): Promise<Seen> {
    const { trace } = this.get_config();
    if (!trace) return { here: true };
    const reply = await this.api.ask(trace.action, trace.send, { kind, handles: 'refusals' });
    const { here } = reply;
    return reply.ok ? { here, ids: trace.ids(reply).map(String) } : { here, is_lost: reply.status === 'lost' };
  }
}

/** The id of something that was added to the server's list since the attempt. */
function find_new_id({ ids }: Seen, attempt: Attempt | null): string | undefined {
  return attempt ? ids?.find((id) => !attempt.before.includes(id)) : undefined;
}
