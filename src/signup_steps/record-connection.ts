import { inject, Service } from '@angular/core';

import { ApiReply, ApiService, is_refusal } from '../core/server/api';
import { Changes } from '../core/server/changes';
import type { WithoutReply } from '../core/cache/cache';
import { ApplicationStorageService } from '../core/device/application-storage';
import { CommonService } from '../core/common';
import { RewardPopups } from '../core/member/reward-popups';
import { SessionService } from '../core/member/session';
import { UiService } from '../core/popups/ui';
import { invalidate_garage } from '../vehicles/shared/garage';
import type { ConnectedRecord } from './actions';

/** The connection between the member's account and their record at the shop. */
@Service()
export class RecordConnection {
  private readonly api = inject(ApiService);
  private readonly changes = inject(Changes);
  private readonly common = inject(CommonService);
  private readonly rewards = inject(RewardPopups);
  private readonly session = inject(SessionService);
  private readonly storage = inject(ApplicationStorageService);
  private readonly ui = inject(UiService);

  /** Connects a record without a proof. Returns whether that worked and the member is still on this page. */
  async connect(customer_id: string): Promise<boolean> {
    const question = 'Are you sure you want to connect this customer record on file?';
    if (!(await this.ui.confirm(question, "Yes, I'm Sure"))) return false;
    const { subscriber_id } = this.common;
    const connect_data = this.api.addDeviceIdOsType({ customer_id, subscriber_id });
    const action = 'quick_connect_ostres_account_to_subscriber';
    return this.begin(await this.changes.save(action, { connect_data }, this.reload));
  }

  /** Reloads what depends on the connection. Returns whether the server has replied. */
  readonly reload = (without_reply?: WithoutReply): Promise<boolean> => {
    void invalidate_garage(without_reply);
    return this.session.reload();
  };

  /** Stores a new connection. Returns whether there is one and the member stays here, not looking at a reward. */
  async begin(reply: ApiReply<ConnectedRecord>): Promise<boolean> {
    if (reply.status === 'lost') return reply.here && !!this.common.customer_id;
    if (!reply.ok) return false;
    this.common.customer_id = reply.customer_id;
    this.storage.save('customer_id', reply.customer_id);
    // It can decide which programs the member may join.
    void this.reload();
    return this.rewards.open_reward_earn_success_popup(reply);
  }

  /** Returns whether the server has disconnected the record, or refused to, and the member is still on this page. */
  async end(): Promise<boolean> {
    const lines = [
      'Are you sure you want to disconnect from this customer account on file? This will remove your access to customer coupons, rewards, reminders and service history for this account.',
    ];
    if (!(await this.ui.confirm({ title: 'WARNING', lines }, "Yes, I'm Sure"))) return false;
    const reply = await this.changes.save('disconnect_connected_customer', {}, this.reload);
    if (!reply.ok) return reply.here && (is_refusal(reply) || !this.common.customer_id);
    this.ui.show_success(reply.message);
    Object.assign(this.common, { customer_id: '', customer_data: null });
    this.storage.save('customer_id', null);
    this.storage.save('customer_data', null);
    // The records on file are no longer the member's to see.
    void invalidate_garage('empty');
    return reply.here;
  }
}
