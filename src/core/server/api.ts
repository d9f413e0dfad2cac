import { inject, InjectionToken, Service } from '@angular/core';

import { ApplicationStorageService } from '../device/application-storage';
import type { ActionKind, Actions, DeviceFields, Reply } from './actions';
import { CommonService } from '../common';
import { ConstantService } from '../shop/constant';
import { set_badge } from '../device/badge';
import { DeviceFacts } from '../device/facts';
import { take_early_reply } from './early-replies';
import { EventsService } from '../events';
import { Pages } from '../pages/pages';
import type { UnreadCounts } from './records';
import { fetch_text } from './request';
import { read_values } from './server-values';
import { connection_lost, sees_offline, UiService } from '../popups/ui';

/**
 * The server's reply. `ok` is true on success. The app adds two statuses: "lost" when no reply came, and "left" when
 * nobody needs the reply any more, because the session has ended or the user has left the page.
 *
 * A save resolves even if the user has left the page: store the result, and navigate only if `here`, which is true
 * while the page that sent the request is on screen.
 */
export type ApiReply<R> = ((Reply & R & { ok: true }) | (Reply & Partial<R> & { ok: false })) & { here: boolean };

/** The server has replied, and has refused. */
export function is_refusal({ ok, status }: { ok: boolean; status: string }): boolean {
  return !ok && status !== 'lost' && status !== 'left';
}

export interface AskOptions {
  /**
   * What the reply is for.
   * - "load", the default: the page shows the data, and its own message when no reply comes. The reply is dropped when
   *   the user leaves the page.
   * - "save": the customer has submitted something and waits. The app tells them when the server refuses, and when no
   *   reply comes.
   * - "background": nobody waits. The app shows no message. The caller gets the reply even after the user has left.
   */
  purpose?: 'load' | 'save' | 'background';
  /** Shows the loading overlay until the reply comes. The default purpose is then "save", as the customer waits. */
  overlay?: boolean;
  /**
   * Refusals that the caller handles, by status or all of them: the app shows no message, and "member_not_found"
   * doesn't end the session. With "message" the caller only replaces the message, and the session still ends.
   */
  handles?: readonly string[] | 'refusals' | 'message';
  /** The caller shows its own message when no reply comes. */
  handles_loss?: boolean;
  /** The caller needs the reply to a "load" even if the user has left the page. */
  outlives_page?: boolean;
  /** Sends another session than the device's own. */
  as?: { token: string; subscriber_id: string };
  /** The data says whom it is about: leaves out the member's ids. */
  without_ids?: boolean;
  /** Milliseconds after which the reply counts as lost. */
  limit?: number;
}

/** The only actions that reply without a status. From any other, such a reply counts as lost. */
const without_status: readonly (keyof Actions)[] = ['shopdetails', 'parse_deeplink_url', 'check_app_updates'];

type Check = (reply: Partial<Record<string, unknown>>) => unknown;
const has_session: Check = ({ token, subscriber_id }) => token && subscriber_id;

/** What a success must contain. Without it the reply counts as lost. */
const is_complete: Partial<Record<keyof Actions, Check>> = {
  shopdetails: ({ shop_info }) => shop_info,
  // A shop with one location may leave either out.
  get_location_list: (reply) => 'is_multi_location' in reply || 'location_list_data_array' in reply,
  auto_login: has_session,
  lite_auto_login: has_session,
  login: has_session,
  checkCreateAccountSocialLogin: has_session,
  check_user_verified: has_session,
  verify_sms_code: has_session,
  activate_account_by_email: has_session,
  save_push_notification_value: has_session,
  save_profile_data: ({ token }) => token,
  get_invoice_details: ({ invoice_data }) => invoice_data,
};

/** The kinds of the actions of all folders. */
export const ACTION_KINDS = new InjectionToken<Partial<Record<keyof Actions, ActionKind>>>('ACTION_KINDS', {
  factory: () => ({}),
});

/** null: none came. */
type AnyReply = (Reply & Partial<UnreadCounts>) | null;

@Service()
export class ApiService {
  private readonly common = inject(CommonService);
  private readonly constant = inject(ConstantService);
  private readonly events = inject(EventsService);
  private readonly facts = inject(DeviceFacts);
  private readonly kinds = inject(ACTION_KINDS);
  private readonly pages = inject(Pages);
  private readonly storage = inject(ApplicationStorageService);
  private readonly ui = inject(UiService);

  /** Sends a request, shows a refusal, and ends the session of a member whom the server no longer knows. */
  async ask<A extends keyof Actions>(
    action: A,
    send: Actions[A]['send'],
    options: AskOptions = {},
  ): Promise<ApiReply<Actions[A]['reply']>> {
    const { overlay, purpose = overlay ? 'save' : 'load', handles = [], handles_loss } = options;
    const is_handled = (status: string) =>
      typeof handles === 'object' ? handles.includes(status) : handles === 'refusals' || status !== 'member_not_found';
    const customer_waits = purpose === 'save';
    const { outlives_page = purpose === 'background' } = options;
    const { session_number, page_number } = this.common;
    const request = this.common.next_request();

    if (overlay) void this.ui.showLoading();
    const reply = await this.send_as_member(action, send, options);
    if (overlay) void this.ui.hideLoading();

    if (session_number !== this.common.session_number) return without_reply('left', false);
    if (reply && !options.as) {
      this.common.update_counts(reply, request);
      // A newer reply may have set the count already.
      if (reply.total_unread_count) void set_badge(this.common.total_unread_count);
    }
    if (reply?.status === 'member_not_found' && !is_handled(reply.status) && this.ends_session(action)) {
      if (reply.email) this.common.loginform_email = reply.email;
      this.events.publish('on_logout', { message: reply.message });
      return without_reply('left', false);
    }

    // If a navigation is pending, wait for it: the user may be leaving this page.
    if (!outlives_page) await this.pages.arrived();
    const here = page_number === this.common.page_number;
    const is_wanted = here || outlives_page || customer_waits;
    if (!reply) {
      if (customer_waits && !handles_loss && !sees_offline(this.common)) this.ui.show_error(connection_lost);
      return without_reply(is_wanted ? 'lost' : 'left', here);
    }
    const ok = reply.status === 'success' || action === 'shopdetails';
    // Once the user has left the page, they need to see a refusal only if they were waiting for the reply.
    const silent = ok || purpose === 'background' || is_handled(reply.status) || (!here && !customer_waits);
    if (!silent) this.ui.show_error(reply.message);
    return is_wanted ? { ...reply, ok, here } : without_reply('left', here);
  }

  /** Adds the device's fields to a record that has to contain them itself. */
  addDeviceIdOsType<T extends object>(record: T, push_token: string | null = null): T & DeviceFields {
    return { ...record, ...this.facts.fields(push_token) };
  }

  /** A guest has no session that could end. */
  private ends_session(action: keyof Actions): boolean {
    const kind = this.kinds[action];
    return this.common.signed_in && (!kind || kind === 'own_ids');
  }

  /**
   * Sends the request again if the server no longer knows its token, but the member has a newer one: a new password, for
   * example, replaces the token.
   */
  private async send_as_member(action: keyof Actions, send: object | null, options: AskOptions): Promise<AnyReply> {
    const { session_number, token } = this.common;
    const reply = await this.send(action, send, options);
    if (reply?.status !== 'member_not_found' || !token || options.as) return reply;
    const newest = this.common.token === token ? await this.stored_token() : this.common.token;
    if (session_number !== this.common.session_number || !newest || newest === token) return reply;
    this.common.token = newest;
    return this.send_as_member(action, with_token(send, token, newest), options);
  }

  /** The member's token from the device, where another browser tab may have renewed it; null if they aren't signed in. */
  private async stored_token(): Promise<string | null> {
    const { common, storage } = this;
    storage.forget_loaded('TOKEN_DATA_KEY');
    storage.forget_loaded('subscriber_id');
    const [token, subscriber_id] = await Promise.all([storage.get('TOKEN_DATA_KEY'), storage.get('subscriber_id')]);
    return String(subscriber_id) === common.subscriber_id ? token : null;
  }

  /** Returns null when no valid reply came. */
  private async send(action: keyof Actions, send: object | null, options: AskOptions): Promise<AnyReply> {
    const { limit } = options;
    const base = action === 'get_location_list' ? this.constant.APP_DATA_MAIN_API_URL : this.constant.APP_DATA_API_URL;
    // No store is chosen yet. The app's own host would get the request, and the member's token with it.
    if (!base) return null;
    const url = base + action;
    const signal = limit ? AbortSignal.timeout(limit) : null;
    const early = take_early_reply(url);
    try {
      const text =
        (early && (await early)) ?? (await fetch_text(url, { signal, ...this.content(action, send, options) }));
      const reply = { status: '', message: '', ...(read_values(text) as Partial<Reply> | null) };
      const has_no_status = without_status.includes(action);
      if (!reply.status && !has_no_status) throw new Error('No status');
      const is_success = reply.status === 'success' || has_no_status;
      if (is_success && is_complete[action] && !is_complete[action](reply)) throw new Error('Incomplete success');
      return reply;
    } catch (error) {
      console.warn(`No reply to ${action}`, error);
      return null;
    }
  }

  /** Synchronous, so the request is sent before the page renders. */
  private content(action: keyof Actions, send: object | null, options: AskOptions): RequestInit {
    if (this.kinds[action] === 'read') return {};
    const body = JSON.stringify(this.body(action, send, options), without_gaps);
    return { method: 'POST', headers: { 'Content-Type': 'application/json' }, body };
  }

  private body(action: keyof Actions, send: object | null, { as, without_ids }: AskOptions): object {
    const { token, subscriber_id, customer_id } = as ? { ...as, customer_id: '' } : this.common;
    const kind = this.kinds[action];
    const ids = without_ids || kind === 'open' || kind === 'own_ids' ? {} : { subscriber_id, customer_id };
    const post_data = send && { post_data: { ...ids, ...send } };
    if (!token) return { ...post_data };
    const login_source = this.storage.loaded('login_source_data_key');
    const push_token = this.common.push_token || null;
    return {
      ...post_data,
      auto_append_data: { token, subscriber_id, login_source, ...this.facts.fields(push_token) },
    };
  }
}

function without_reply<R>(status: 'lost' | 'left', here: boolean): ApiReply<R> {
  return { status, message: '', ok: false, here };
}

/** JSON leaves out what is undefined: what an earlier reply has lacked would be missing in the request too. */
function without_gaps(_name: string, value: unknown): unknown {
  return value === undefined ? '' : value;
}

/** Some actions repeat the token in their data. */
function with_token(send: object | null, old: string, token: string): object | null {
  const text = JSON.stringify(send, without_gaps);
  return JSON.parse(text, (_name, value: unknown) => (value === old ? token : value)) as object | null;
}
