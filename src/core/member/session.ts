import { inject, Service } from '@angular/core';

import { ApiReply, ApiService } from '../server/api';
import { ApplicationStorageService } from '../device/application-storage';
import { CommonService, session_defaults } from '../common';
import { EventsService } from '../events';
import { clear_cache } from '../cache/session-cache';
import type { SessionReply } from '../server/records';

/** What became of a refresh: a new record, an ended session, or no reply. */
export type Refreshed = 'ok' | 'ended' | 'lost';

export const account_blocked = 'Sorry! Your account now blocked.';

/** The member's session: in memory for the run, and on the device for the next one. */
@Service()
export class SessionService {
  private readonly api = inject(ApiService);
  private readonly common = inject(CommonService);
  private readonly events = inject(EventsService);
  private readonly storage = inject(ApplicationStorageService);

  /** The newest refresh, if any. A page waits for it before it prefills a form or spends a balance. */
  refreshed: Promise<Refreshed | undefined> = Promise.resolve(undefined);

  private requests = 0;
  private newest_applied = 0;

  /** Restores the session that the device has stored. */
  async restore(): Promise<void> {
    const { common, storage } = this;
    const [
      token,
      subscriber_id,
      customer_id,
      subscriber_data,
      customer_data,
      counts,
      already_earned_offer_data,
      push_token,
      push,
    ] = await Promise.all([
      storage.get('TOKEN_DATA_KEY'),
      storage.get('subscriber_id'),
      storage.get('customer_id'),
      storage.get('subscriber_data'),
      storage.get('customer_data'),
      storage.get('member_counts'),
      storage.get('already_earned_offer_data'),
      storage.get('PUSHWOOSH_TOKEN_KEY'),
      storage.get('IS_PUSH_ENABLED_KEY'),
      // Loaded now, so that each request can read it synchronously.
      storage.get('login_source_data_key'),
    ]);
    common.push_token = push_token ?? '';
    if (!token) return;
    Object.assign(common, {
      token,
      subscriber_id: String(subscriber_id ?? ''),
      customer_id: String(customer_id ?? ''),
      subscriber_data,
      customer_data,
      already_earned_offer_data,
      ...counts,
      subscriber_active_membership_data: subscriber_data?.subscriber_active_membership_data ?? null,
      first_name: subscriber_data?.first_name ?? '',
      last_name: subscriber_data?.last_name ?? '',
      profile_img: subscriber_data?.profile_img ?? '',
      isPushEnabled: !!push,
    });
  }

  /** Stores a token from outside a sign-in, such as a mailed link. A refresh loads the rest. */
  adopt_token(token: string, subscriber_id: string, login_source?: 'normal' | 'social'): void {
    // The reply to a pending refresh would restore the old token.
    this.newest_applied = ++this.requests;
    this.begin(subscriber_id);
    this.common.token = token;
    this.common.subscriber_id = subscriber_id;
    this.storage.save('TOKEN_DATA_KEY', token);
    this.storage.save('subscriber_id', subscriber_id);
    if (login_source) this.storage.save('login_source_data_key', login_source);
  }

  /** Makes the reply of a sign-in the member's session. */
  adopt(reply: SessionReply, login_source?: 'normal' | 'social'): void {
    this.newest_applied = ++this.requests;
    this.apply(reply, login_source);
  }

  private apply(reply: SessionReply, login_source?: 'normal' | 'social'): void {
    const { common, storage } = this;
    const { token, subscriber_id, customer_id, customer_data } = reply;
    // A new session starts without counters, so older requests don't count.
    if (this.begin(subscriber_id)) common.update_counts(reply);
    const subscriber_data = reply.subscriber_data || common.subscriber_data;
    Object.assign(common, {
      token,
      subscriber_id,
      customer_id,
      subscriber_data,
      customer_data: customer_data || null,
      subscriber_active_membership_data: subscriber_data?.subscriber_active_membership_data ?? null,
      first_name: reply.fname || '',
      last_name: reply.lname || '',
      profile_img: subscriber_data?.profile_img ?? '',
      // A phone that never registered gets no push messages, whatever the account says.
      isPushEnabled: reply.push_value === '1' && (common.device_type === 'browser' || !!common.push_token),
    });
    this.remember_member();
    storage.save('TOKEN_DATA_KEY', token);
    storage.save('subscriber_id', subscriber_id);
    storage.save('customer_id', customer_id);
    storage.save('IS_PUSH_ENABLED_KEY', common.isPushEnabled);
    storage.save('subscriber_data', subscriber_data);
    storage.save('customer_data', customer_data);
    storage.save('member_counts', common.counts);
    storage.save('twilio_subscriber_token_key', reply.twilio_user_token);
    if (login_source) storage.save('login_source_data_key', login_source);
  }

  /** Remembers the member for the sign-in page, if they want that. */
  remember_member(): void {
    const { is_remember_me, location_id, subscriber_data } = this.common;
    if (!is_remember_me || !subscriber_data) return;
    const { email, profile_img } = subscriber_data;
    this.common.previous_user_data = { email, profile_img, location_id };
    this.storage.save('previous_user_key', this.common.previous_user_data);
  }

  /** Signs in again with the current token. The caller handles a refusal. */
  async sign_in_again(action: 'auto_login' | 'lite_auto_login', limit?: number): Promise<ApiReply<SessionReply>> {
    const request = ++this.requests;
    const reply = await this.api.ask(action, null, { purpose: 'background', ...(limit && { limit }) });
    // If an older reply comes last, it would restore an old token and old balances.
    if (reply.ok && request > this.newest_applied) {
      this.newest_applied = request;
      this.apply(reply);
    }
    return reply;
  }

  /** Reloads the member's record and counters. If the server refuses, the session ends. */
  get_logged_in_user_data(): Promise<Refreshed> {
    const refreshed = this.refresh();
    this.refreshed = refreshed;
    return refreshed;
  }

  /** Reloads them after a change whose reply was lost. Returns false if they didn't load. */
  readonly reload = async (): Promise<boolean> => (await this.get_logged_in_user_data()) === 'ok';

  private async refresh(): Promise<Refreshed> {
    if (!this.common.signed_in) return 'ended';
    const reply = await this.sign_in_again('auto_login');
    if (reply.ok) return 'ok';
    if (reply.status === 'lost') return 'lost';
    if (reply.status !== 'left') this.events.publish('on_logout', { message: account_blocked });
    return 'ended';
  }

  /** Removes everything that belongs to the member, from memory and from the device. */
  forget(): void {
    this.storage.forget_session();
    this.forget_in_memory();
  }

  /** Call it when another tab has changed the session on the device: a late reply would restore the old one. */
  forget_in_memory(): void {
    this.common.session_number++;
    Object.assign(this.common, session_defaults());
    clear_cache();
    this.events.publish('session_ended');
  }

  /**
   * Starts a new session, unless this member is already signed in: replies to another member or a guest are then
   * dropped. Returns whether the session is new.
   */
  private begin(subscriber_id: string): boolean {
    if (this.common.signed_in && this.common.subscriber_id === subscriber_id) return false;
    if (this.common.signed_in) this.forget();
    else this.common.session_number++;
    return true;
  }
}
