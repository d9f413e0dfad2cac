import { inject } from '@angular/core';

import type { Actions, Reply } from './actions';
import { ApiService, AskOptions, is_refusal } from './api';
import { CommonService } from '../common';
import { cached_value } from '../cache/cache';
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

/** A request whose outcome the customer doesn't know yet. */
interface OpenRequest<A extends keyof Actions> {
  sent: string;
  /** Missing once the reply was lost, and the customer was told to try again. */
  reply?: Promise<Outcome<A>> | undefined;
  is_on_its_way?: boolean;
  /** The ids in the server's list before it was sent. Missing if a new one may be that of another request. */
  before?: readonly string[] | undefined;
  /** Its id in the server's list, once a later request has found it there. A retry is answered with it. */
  arrived?: string | undefined;
}

/** The requests that add to the same list of the server. They are cached, so they outlive their pages. */
interface Requests<A extends keyof Actions> {
  open: OpenRequest<A>[];
  /** A new one whenever a request was sent or has ended. A list that the app requested before that may be outdated. */
  state: symbol;
}

interface Seen {
  /** Missing if the server doesn't show its list. */
  ids?: readonly string[] | undefined;
  /** The `state` of the requests when the app requested the list. */
  state: symbol;
}

/** Milliseconds for which a request waits for another one that adds to the same list. */
const patience = 5000;

const notices = {
  arrived: 'The connection was lost for a moment, but this has arrived.',
  arrived_before: 'This has already arrived, so it wasn’t sent again.',
  earlier: 'What you sent before has arrived, too.',
  missing: 'The connection was lost, and this hasn’t arrived yet. Please try again.',
  unsure: 'The connection was lost, so this may have arrived. Please try again. It won’t be sent twice.',
  unknown: 'The connection was lost, so this may have arrived. Please ask the shop before you send it again.',
};

/**
 * Sends something new once, however often the customer retries: after a lost reply it looks on the server whether the
 * thing has arrived. `get_config` is called again for each use.
 *
 * The server's list doesn't say which request has added something. So the app recognises only the request that was sent
 * last, and only if no other was on its way then. Before it sends the next one, it finds out what became of the last.
 */
export function delivery<A extends keyof Actions, L extends keyof Actions = never>(
  get_config: () => DeliveryConfig<A, L>,
): Delivery<A, L> {
  return new Delivery(get_config, inject(ApiService), inject(CommonService), inject(UiService));
}

class Delivery<A extends keyof Actions, L extends keyof Actions> {
  /** The server's list, loaded while the customer fills in the form. */
  private prepared?: Promise<Seen | undefined> | undefined;
  /** What has arrived before the customer opened the form, as they know. If they enter it again, they want it twice. */
  private known: readonly OpenRequest<A>[] = [];

  constructor(
    private readonly get_config: () => DeliveryConfig<A, L>,
    private readonly api: ApiService,
    private readonly common: CommonService,
    private readonly ui: UiService,
  ) {}

  /** Loads the server's list while the customer fills in the form, so that `send` needn't wait for it. */
  prepare(): void {
    const config = this.get_config();
    const requests = requests_of<A>(config);
    const may_add = requests.open.some(({ reply, before }) => !!(reply ?? before));
    this.prepared = may_add ? undefined : this.look(config, requests);
    this.known = requests.open.filter(({ arrived }) => arrived);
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
    const requests = requests_of<A>(config);
    requests.open = requests.open.filter((other) => other.sent !== sent || !this.known.includes(other));
    let request = requests.open.find((other) => other.sent === sent);
    if (!request) requests.open.push((request = { sent }));
    request.reply ??= this.deliver(request, requests, config, send, options);
    try {
      const reply = await request.reply;
      // Now the customer knows the outcome. If they enter the same again, they want it twice.
      if (reply.status !== 'lost') requests.open = requests.open.filter((other) => other !== request);
      return { ...reply, here: page_number === this.common.page_number };
    } finally {
      request.reply = undefined;
    }
  }

  private async deliver(
    request: OpenRequest<A>,
    requests: Requests<A>,
    config: DeliveryConfig<A, L>,
    send: Actions[A]['send'],
    options: AskOptions,
  ): Promise<Outcome<A>> {
    const { session_number } = this.common;
    const is_retry = !!request.before;
    if (config.trace) await have_ended(requests.open.filter((other) => other !== request));
    let seen = await this.prepared;
    this.prepared = undefined;
    while (seen?.state !== requests.state) {
      seen = await this.look(config, requests, 'save');
      if (!seen) return { status: 'lost', message: '', ok: false };
    }
    if (session_number !== this.common.session_number) return { status: 'left', message: '', ok: false };

    const last = requests.open.find(({ before }) => before);
    if (last) {
      last.arrived = find_new_id(seen, last);
      last.before = undefined;
    }
    if (last?.arrived && last !== request) this.ui.show_success(notices.earlier);
    if (request.arrived) return arrival(request.arrived, notices[request === last ? 'arrived' : 'arrived_before']);

    const is_alone = !requests.open.some((other) => other.is_on_its_way && !other.arrived);
    request.before = is_alone ? seen.ids : undefined;
    request.is_on_its_way = true;
    requests.state = Symbol();
    const reply = await this.api.ask(config.action, send, { purpose: 'save', ...options, handles_loss: true });
    request.is_on_its_way = false;
    requests.state = Symbol();

    // A retry may be refused because the first attempt has arrived late.
    const has_doubts = reply.status === 'lost' || (is_retry && is_refusal(reply));
    const now = has_doubts ? await this.look(config, requests) : undefined;
    // A later request has found it, and told the customer. Another notice would seem to be about the later one.
    if (request.arrived && (reply.ok || has_doubts)) return { ...reply, ...arrival(request.arrived, '') };
    const arrived = now && find_new_id(now, request);
    if (arrived) return arrival(arrived, notices.arrived);
    if (reply.status === 'lost') {
      this.ui.show_error(notices[!request.before ? 'unknown' : now?.ids ? 'missing' : 'unsure']);
    }
    return reply;
  }

  /** Returns nothing if the reply is lost. */
  private async look(
    { trace }: DeliveryConfig<A, L>,
    { state }: Requests<A>,
    purpose: 'save' | 'background' = 'background',
  ): Promise<Seen | undefined> {
    if (!trace) return { state };
    const reply = await this.api.ask(trace.action, trace.send, { purpose, handles: 'refusals' });
    if (reply.status === 'lost') return undefined;
    return { state, ids: reply.ok ? trace.ids(reply).map(String) : undefined };
  }
}

/** Waits until the requests have ended, but not for long: one of them may never get a reply. */
async function have_ended(requests: readonly { reply?: Promise<unknown> | undefined }[]): Promise<void> {
  const ended = Promise.allSettled(requests.flatMap(({ reply }) => reply ?? []));
  await Promise.race([ended, new Promise((resolve) => setTimeout(resolve, patience))]);
}

function requests_of<A extends keyof Actions>({ action, trace }: { action: A; trace?: { send: unknown } | undefined }) {
  const { value } = cached_value<Requests<A>>(`requests/${action}/${JSON.stringify(trace?.send)}`);
  const requests = value() ?? { open: [], state: Symbol() };
  value.set(requests);
  return requests;
}

/** The id of something that was added to the server's list since the request was sent. */
function find_new_id({ ids }: Seen, { before }: { before?: readonly string[] | undefined }): string | undefined {
  return before && ids?.find((id) => !before.includes(id));
}

function arrival(arrived: string, message: string) {
  return { status: 'success', message, ok: true, arrived };
}
