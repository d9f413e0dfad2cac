import { inject, Service } from '@angular/core';

import type { Reply } from '../core/server/actions';
import { ApiService, is_refusal } from '../core/server/api';
import { ApplicationStorageService } from '../core/kept/application-storage';
import { CommonService } from '../core/common';
import { RewardPopups } from '../core/member/reward-popups';
import { SessionService } from '../core/member/session';
import { UiService } from '../core/popups/ui';
import { forget_garage } from '../vehicles/shared/garage';
import type { ConnectedRecord } from './actions';

/** The connection between the member's account and their record at the shop. */
@Service()
export class RecordConnection {
  private readonly api = inject(ApiService);
  private readonly common = inject(CommonService);
  private readonly rewards = inject(RewardPopups);
  private readonly session = inject(SessionService);
  private readonly storage = inject(ApplicationStorageService);
  private readonly ui = inject(UiService);

  /** Without a proof, where the server allows that. Returns whether it stands and the member goes on from here. */
  async connect(customer_id: string): Promise<boolean> {
    const question = 'Are you sure you want to connect this customer record on file?';
    if (!(await this.ui.confirm(question, "Yes, I'm Sure"))) return false;
    const { subscriber_id } = this.common;
    const connect_data = this.api.addDeviceIdOsType({ customer_id, subscriber_id });
    const reply = await this.api.ask('quick_connect_ostres_account_to_subscriber', { connect_data }, { overlay: true });
    return reply.ok && this.begin(reply);
  }

  /** It stands from now on. Returns whether the member goes on from here, and not to a reward. */
  begin(reply: Reply & ConnectedRecord): Promise<boolean> {
    const customer_id = reply.customer_id;
    this.common.customer_id = customer_id;
    this.storage.save('customer_id', customer_id);
    void forget_garage();
    // What the member may join next can depend on it.
    void this.session.get_logged_in_user_data();
    return this.rewards.open_reward_earn_success_popup(reply);
  }

  /** Returns whether the server has answered, and the member goes on from here. */
  async end(): Promise<boolean> {
    const lines = [
      'Are you sure you want to disconnect from this customer account on file? This will remove your access to customer coupons, rewards, reminders and service history for this account.',
    ];
    if (!(await this.ui.confirm({ title: 'WARNING', lines }, "Yes, I'm Sure"))) return false;
    const reply = await this.api.ask('disconnect_connected_customer', {}, { overlay: true });
    if (!reply.ok) return is_refusal(reply) && reply.here;
    this.ui.show_success(reply.message);
    Object.assign(this.common, { customer_id: '', customer_data: null });
    this.storage.save('customer_id', null);
    this.storage.save('customer_data', null);
    void forget_garage();
    return reply.here;
  }
}
