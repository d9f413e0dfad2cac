import { inject, InjectionToken, Service } from '@angular/core';

import { ApplicationStorageService } from '../device/application-storage';
import type { ActionKind, Actions, DeviceFields, Reply } from './actions';
import { CommonService } from '../common';
import { ConstantService } from '../shop/constant';
import { set_badge } from '../device/badge';
import { DeviceFacts } from '../device/facts';
import { EventsService } from '../events';
import { Pages } from '../pages/pages';
import type { UnreadCounts } from './records';
import { read_values } from './server-values';
import { connection_lost, UiService } from '../popups/ui';

/**
 * The server's answer. `ok` is true on success. Beside the server's own statuses there are two: "lost", when no answer
 * came, and "left", when nobody wants it any more: the session is gone, or the page that would have shown it.
 *
 * What the server has done holds, also when its page was left meanwhile. Only going on from there is left out: `here` tells
 * whether the page that asked is still on screen.
 */
export type Answer<R> = ((Reply & R & { ok: true }) | (Reply & Partial<R> & { ok: false })) & { here: boolean };

/** The server has answered, and its answer is no. */
export function is_refusal({ ok, status }: { ok: boolean; status: string }): boolean {
  return !ok && status !== 'lost' && status !== 'left';
}

export interface AskOptions {
  /**
   * What the answer is for.
   * - "load", unless said otherwise: the page shows it, and says itself when nothing comes. Once it is left, so is the
   *   answer.
   * - "save": the customer has sent something and waits. They are told when it is refused, and when no answer comes.
   * - "background": nobody waits. Nothing is said, and the answer is wanted also when the page has been left.
   */
  kind?: 'load' | 'save' | 'background';
  /** The loading overlay stands until the answer. Then the customer waits, as with "save". */
  overlay?: boolean;
  /**
   * Statuses that the caller deals with, or every refusal: nothing is said then, and "member_not_found" doesn't end the
   * session. With "words" it does: the caller only says in another way what was refused.
   */
  handles?: readonly string[] | 'refusals' | 'words';
  /** The caller says itself that no answer came. */
  handles_loss?: boolean;
  /** What is loaded is wanted also when its page has been left. */
  outlives_page?: boolean;
  /** Asks in the name of a session that isn't the device's own. */
  as?: { token: string; subscriber_id: string };
  /** Milliseconds after which an answer counts as lost. */
  limit?: number;
}

/** An answer of any other action that comes without its status says nothing. */
const without_status: readonly (keyof Actions)[] = ['shopdetails', 'parse_deeplink_url', 'check_app_updates'];

type Check = (reply: Partial<Record<string, unknown>>) => unknown;
const brings_session: Check = ({ token, subscriber_id }) => token && subscriber_id;

/** What a success has to bring; without it the answer says nothing either. */
const brings: Partial<Record<keyof Actions, Check>> = {
  shopdetails: ({ shop_info }) => shop_info,
  // A shop with one location may leave either out.
  get_location_list: (reply) => 'is_multi_location' in reply || 'location_list_data_array' in reply,
  auto_login: brings_session,
  lite_auto_login: brings_session,
  login: brings_session,
  checkCreateAccountSocialLogin: brings_session,
  check_user_verified: brings_session,
  verify_sms_code: brings_session,
  activate_account_by_email: brings_session,
  save_push_notification_value: brings_session,
  save_profile_data: ({ token }) => token,
};

/** How the actions of all folders are sent. */
export const ACTION_KINDS = new InjectionToken<Partial<Record<keyof Actions, ActionKind>>>('ACTION_KINDS', {
  factory: () => ({}),
});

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

  /** Asks the server, shows a refusal, and ends the session of a member whom the server no longer knows. */
  async ask<A extends keyof Actions>(
    action: A,
    send: Actions[A]['send'],
    options: AskOptions = {},
  ): Promise<Answer<Actions[A]['reply']>> {
    const { kind = 'load', overlay, handles = [], handles_loss } = options;
    const is_handled = (status: string) =>
      typeof handles === 'object' ? handles.includes(status) : handles === 'refusals' || status !== 'member_not_found';
    const customer_waits = kind === 'save' || (!!overlay && kind !== 'background');
    const { outlives_page = kind === 'background' } = options;
    const { session_number, page_number, token } = this.common;
    const request = this.common.next_request();

    if (overlay) void this.ui.showLoading();
    let reply = await this.send(action, send, options);
    if (overlay) void this.ui.hideLoading();

    if (session_number !== this.common.session_number) return none('left', false);
    if (reply && !options.as) {
      this.common.update_counts(reply, request);
      if (reply.total_unread_count) void set_badge(reply.total_unread_count);
    }
    if (reply?.status === 'member_not_found' && !is_handled(reply.status) && this.ends_session(action)) {
      if (token === this.common.token) {
        if (reply.email) this.common.loginform_email = reply.email;
        this.events.publish('on_logout', { message: reply.message });
        return none('left', false);
      }
      // The token was replaced while the request was on its way, as with a new password. The session goes on.
      reply = null;
    }

    // Who has tapped elsewhere is on the way to another page, also when that has yet to come.
    if (!outlives_page) await this.pages.arrived();
    const here = page_number === this.common.page_number;
    const is_wanted = here || outlives_page || customer_waits;
    if (!reply) {
      // Without a network the app says so anyway.
      if (customer_waits && !handles_loss && this.common.is_internet_available) this.ui.show_error(connection_lost);
      return none(is_wanted ? 'lost' : 'left', here);
    }
    const ok = reply.status === 'success' || action === 'shopdetails';
    // On another page only what the customer waits for is worth a notice.
    const silent = ok || kind === 'background' || is_handled(reply.status) || (!here && !customer_waits);
    if (!silent) this.ui.show_error(reply.message);
    return is_wanted ? { ...reply, ok, here } : none('left', here);
  }

  /** Adds the device's description to a record that is sent on its own. */
  addDeviceIdOsType<T extends object>(record: T, push_token: string | null = null): T & DeviceFields {
    return { ...record, ...this.facts.fields(push_token) };
  }

  /** A guest has no session that could end. */
  private ends_session(action: keyof Actions): boolean {
    const kind = this.kinds[action];
    return this.common.signed_in && (!kind || kind === 'own_ids');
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
      const response =
        this.kinds[action] === 'read'
          ? await fetch(base + action, { signal })
          : await fetch(base + action, {
              signal,
              method: 'POST',
              headers: { 'Content-Type': 'application/json' },
              body: JSON.stringify(this.body(action, send, as)),
            });
      if (!response.ok) throw new Error(`HTTP status ${response.status}`);
      const reply = { status: '', message: '', ...(read_values(await response.text()) as Partial<Reply> | null) };
      const has_no_status = without_status.includes(action);
      if (!reply.status && !has_no_status) throw new Error('No status');
      const is_success = reply.status === 'success' || has_no_status;
      if (is_success && brings[action] && !brings[action](reply)) throw new Error('A success that brings nothing');
      return reply;
    } catch (error) {
      console.warn(`No answer to ${action}`, error);
      return null;
    }
  }

  /** Without a wait, so that a page has asked before it is drawn. */
  private body(action: keyof Actions, send: object | null, as: AskOptions['as']): object {
    const { token, subscriber_id, customer_id } = as ? { ...as, customer_id: '' } : this.common;
    const kind = this.kinds[action];
    const ids = kind === 'open' || kind === 'own_ids' ? {} : { subscriber_id, customer_id };
    const post_data = send && { post_data: { ...ids, ...send } };
    if (!token) return { ...post_data };
    const login_source = this.storage.at_hand('login_source_data_key');
    const push_token = this.common.push_token || null;
    return {
      ...post_data,
      auto_append_data: { token, subscriber_id, login_source, ...this.facts.fields(push_token) },
    };
  }
}

function none<R>(status: 'lost' | 'left', here: boolean): Answer<R> {
  return { status, message: '', ok: false, here };
}
