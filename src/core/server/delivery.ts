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
export type Delivered<A extends keyof Actions> = Outcome<A> & { here: boolean };

type Outcome<A extends keyof Actions> = Reply & Partial<Actions[A]['reply']> & { ok: boolean; arrived?: string };

/** An attempt whose outcome is unknown. It is stored in the cache, so it outlives its page. */
interface Attempt {
  sent: string;
  /** The ids in the server's list before the attempt. */
  before: readonly string[];
}

/** A pending request. It outlives its page, too. */
interface Sending<A extends keyof Actions> {
  sent: string;
  reply: Promise<Outcome<A>>;
  /** Another one was pending at the same time, so the server's list doesn't say which of them has arrived. */
  overlaps?: boolean;
  /** The id of the new thing, if a later request has found it while this one still waits for its reply. */
  arrived?: string;
}

/** Milliseconds for which a request waits for another one that adds to the same list. */
const patience = 5000;

interface Seen {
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
    const config = this.get_config();
    // A pending request may add to the list.
    this.before = pending_of(config)()?.length ? undefined : this.look(config);
  }

  /**
   * Sends it, unless the last attempt has arrived after all, and tells the customer what went wrong. If the user has
   * left the page, reopened it and submits the same again, the caller gets the reply to the pending request.
   */
  async send(send: Actions[A]['send'], options: AskOptions = {}): Promise<Delivered<A>> {
    // Read once: until the reply the user may open something for which the settings differ.
    const config = this.get_config();
    const { same = (all) => all } = config;
    const { page_number } = this.common;
    const sent = JSON.stringify(same(send));
    const pending = pending_of<A>(config);
    const others = pending() ?? [];
    let sending = others.find((other) => other.sent === sent);
    if (!sending) {
      sending = { sent, reply: this.send_after(others, config, send, sent, options) };
      pending.set([...others, sending]);
    }
    try {
      return { ...(await sending.reply), here: page_number === this.common.page_number };
    } finally {
      pending.update((all) => all!.filter((other) => other !== sending));
    }
  }

  private async send_after(
    others: readonly Sending<A>[],
    config: DeliveryConfig<A, L>,
    send: Actions[A]['send'],
    sent: string,
    options: AskOptions,
  ): Promise<Outcome<A>> {
    const { session_number } = this.common;
    const last_attempt = cached_value<Attempt>(`attempt/${name_of(config)}`);
    const prepared = this.before;
    this.before = undefined;
    const overlaps_others = !!config.trace && !(await this.have_ended(others));
    const attempt = last_attempt.value();

    let seen = attempt ? undefined : await prepared;
    if (!seen || seen.is_lost) seen = await this.look(config, 'save');
    if (session_number !== this.common.session_number) return { status: 'left', message: '', ok: false };
    if (seen.is_lost) return { status: 'lost', message: '', ok: false };
    const earlier = find_new_id(seen, attempt);
    if (earlier && attempt?.sent === sent) return this.arrive(last_attempt, earlier);
    if (earlier) {
      this.ui.show_success(notices.earlier);
      const [other, another] = others;
      if (other && !another && !other.overlaps && other.sent === attempt?.sent) other.arrived = earlier;
    }

    if (overlaps_others) for (const sending of pending_of(config)() ?? []) sending.overlaps = true;
    const before = (!earlier && attempt?.before) || seen.ids;
    last_attempt.value.set(before ? { sent, before } : null);
    const reply = await this.api.ask(config.action, send, { purpose: 'save', ...options, handles_loss: true });
    const has_doubts = reply.status === 'lost' || (attempt?.sent === sent && is_refusal(reply));
    const now = has_doubts ? await this.look(config) : {};
    // Read after the look: meanwhile another request may have been sent, or have found this one.
    const { overlaps, arrived: found } = pending_of(config)()?.find((sending) => sending.sent === sent) ?? {};
    // The customer knows it by now. Another notice would seem to be about the later request.
    if (found && (reply.ok || has_doubts)) {
      return { ...reply, status: 'success', message: '', ok: true, arrived: found };
    }
    if (has_doubts) {
      const is_traceable = before && !overlaps;
      const arrived = is_traceable && find_new_id(now, last_attempt.value());
      if (arrived) return this.arrive(last_attempt, arrived);
      if (reply.status === 'lost') {
        this.ui.show_error(notices[!is_traceable ? 'unknown' : now.ids ? 'missing' : 'unsure']);
        if (is_traceable) return reply;
      }
    }
    last_attempt.value.set(null);
    return reply;
  }

  /** Waits until the other requests have ended, but not for long: one of them may never get a reply. */
  private async have_ended(others: readonly Sending<A>[]): Promise<boolean> {
    const ended = Promise.allSettled(others.map(({ reply }) => reply));
    const end_of_patience = new Promise<'late'>((resolve) => setTimeout(resolve, patience, 'late'));
    return (await Promise.race([ended, end_of_patience])) !== 'late';
  }

  private arrive(last_attempt: CachedValue<Attempt>, arrived: string): Outcome<A> {
    last_attempt.value.set(null);
    return { status: 'success', message: notices.arrived, ok: true, arrived };
  }

  private async look({ trace }: DeliveryConfig<A, L>, purpose: 'save' | 'background' = 'background'): Promise<Seen> {
    if (!trace) return {};
    const reply = await this.api.ask(trace.action, trace.send, { purpose, handles: 'refusals' });
    return reply.ok ? { ids: trace.ids(reply).map(String) } : { is_lost: reply.status === 'lost' };
  }
}

function name_of({ action, trace }: { action: string; trace?: { send: unknown } | undefined }): string {
  return `${action}/${JSON.stringify(trace?.send)}`;
}

/** The pending requests that add to the same list, oldest first. */
function pending_of<A extends keyof Actions>(config: Parameters<typeof name_of>[0]) {
  return cached_value<Sending<A>[]>(`sending/${name_of(config)}`).value;
}

/** The id of something that was added to the server's list since the attempt. */
function find_new_id({ ids }: Seen, attempt: Attempt | null): string | undefined {
  return attempt ? ids?.find((id) => !attempt.before.includes(id)) : undefined;
}
