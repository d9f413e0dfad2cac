import { inject, Service } from '@angular/core';

import { ApplicationStorageService } from './application-storage';
import { Actions, DeviceFields, keeps_session, reads, Reply, without_ids } from './actions';
import { CommonService } from './common';
import { ConstantService } from './constant';
import { set_badge } from './device/badge';
import { DeviceFacts } from './device/facts';
import { EventsService } from './events';
import { UnreadCounts } from './records';
import { connection_lost, UiService } from './ui';

/**
 * The server's answer. `ok` is true on success. Beside the server's own statuses there are two: "lost", when no answer
 * came, and "left", when the session or the page that asked is gone; then there is nothing more to do.
 */
export type Answer<R> = (Reply & R & { ok: true }) | (Reply & Partial<R> & { ok: false });

/** The server has answered, and its answer is no. */
export function is_refusal({ ok, status }: { ok: boolean; status: string }): boolean {
  return !ok && status !== 'lost' && status !== 'left';
}

export interface AskOptions {
  /** The customer waits: the loading overlay stands until the answer. */
  overlay?: boolean;
  /** Statuses that the caller deals with: their message isn't shown, and "member_not_found" doesn't end the session. */
  own?: readonly string[];
  /** A refusal isn't shown at all. */
  silent?: boolean;
  /** The answer is wanted also when its page has been left. */
  keep?: boolean;
  /** The customer waits for an answer: if none comes, they are told. So it is with the overlay, unless said otherwise. */
  submits?: boolean;
  /** Asks in the name of a session that isn't the device's own. */
  as?: { token: string; subscriber_id: string };
  /** Milliseconds after which an answer counts as lost. */
  limit?: number;
}

@Service()
export class ApiService {
  private readonly common = inject(CommonService);
  private readonly constant = inject(ConstantService);
  private readonly events = inject(EventsService);
  private readonly facts = inject(DeviceFacts);
  private readonly storage = inject(ApplicationStorageService);
  private readonly ui = inject(UiService);

  /** Asks the server, shows a refusal, and ends the session of a member whom the server no longer knows. */
  async ask<A extends keyof Actions>(
    action: A,
    send: Actions[A]['send'],
    options: AskOptions = {},
  ): Promise<Answer<Actions[A]['reply']>> {
    type Refused = Reply & Partial<Actions[A]['reply']> & { ok: false };
    const { submits = options.overlay } = options;
    const { session_number, page_number } = this.common;
    const without = (status: 'lost' | 'left') => ({ status, message: '', ok: false }) as Refused;

    if (options.overlay) void this.ui.showLoading();
    const reply = await this.send(action, send, options);
    if (options.overlay) void this.ui.hideLoading();

    if (session_number !== this.common.session_number) return without('left');
    const page_left = page_number !== this.common.page_number;
    if (!reply) {
      // Without a network the app says so anyway.
      if (submits && this.common.is_internet_available) this.ui.show_error(connection_lost);
      return without(page_left && !options.keep ? 'left' : 'lost');
    }

    this.common.take_counts(reply);
    if (reply.total_unread_count !== undefined) void set_badge(reply.total_unread_count);
    const own = options.own?.includes(reply.status);
    if (reply.status === 'member_not_found' && !own && !keeps_session.has(action)) {
      if (reply.email) this.common.loginform_email = reply.email;
      this.events.publish('on_logout', { message: reply.message });
      return without('left');
    }
    if (page_left && !options.keep) return without('left');
    // The shop details come without a status.
    if (reply.status === 'success' || action === 'shopdetails') {
      return { ...reply, ok: true } as Reply & Actions[A]['reply'] & { ok: true };
    }
    // On another page only what the customer waits for is worth a notice.
    const unexpected = page_left && !submits;
    if (!options.silent && !own && !unexpected) this.ui.show_error(reply.message);
    return { ...reply, ok: false };
  }

  /** Adds the device's description to a record that is sent on its own. */
  addDeviceIdOsType<T extends object>(record: T, push_token: string | null = null): T & DeviceFields {
    return { ...record, ...this.facts.fields(push_token) };
  }

  /** The server's reply, or null when none came. */
  private async send(
    action: keyof Actions,
    send: object | null,
    { limit, as }: AskOptions,
  ): Promise<(Reply & Partial<UnreadCounts>) | null> {
    const base = action === 'get_location_list' ? this.constant.APP_DATA_MAIN_API_URL : this.constant.APP_DATA_API_URL;
    const signal = limit ? AbortSignal.timeout(limit) : null;
    try {
      const response = reads.has(action)
        ? await fetch(base + action, { signal })
        : await fetch(base + action, {
            signal,
            method: 'POST',
            headers: { 'Content-Type': 'application/json' },
            body: JSON.stringify(await this.body(action, send, as)),
          });
      if (!response.ok) throw new Error(`HTTP status ${response.status}`);
      return (await response.json()) as Reply;
    } catch (error) {
      console.warn(`No answer to ${action}`, error);
      return null;
    }
  }

  private async body(action: keyof Actions, send: object | null, as: AskOptions['as']): Promise<object> {
    const { token, subscriber_id, customer_id } = as ? { ...as, customer_id: '' } : this.common;
    const ids = without_ids.has(action) ? {} : { subscriber_id, customer_id };
    const post_data = send && { post_data: { ...ids, ...send } };
    if (!token) return { ...post_data };
    const login_source = await this.storage.get('login_source_data_key');
    const push_token = this.common.push_token || null;
    return {
      ...post_data,
      auto_append_data: { token, subscriber_id, login_source, ...this.facts.fields(push_token) },
    };
  }
}
