import { inject, Service } from '@angular/core';

import type { Actions } from './actions';
import { ApiReply, ApiService, AskOptions } from './api';
import type { WithoutReply } from '../cache/cache';
import { CommonService } from '../common';
import { sees_offline, UiService } from '../popups/ui';

const notices = {
  reloaded: 'The connection was lost for a moment. What you see now is up to date.',
  unknown: 'The connection was lost, so this may have been saved. Please check before you try again.',
};

/** Saves changes to what the server already has. New things go through `delivery`. */
@Service()
export class Changes {
  private readonly api = inject(ApiService);
  private readonly common = inject(CommonService);
  private readonly ui = inject(UiService);

  /**
   * After a lost reply nobody knows whether the server has saved the change. `reload` then reloads what the change
   * concerns, which may be plainly wrong by now, and returns whether the server has replied. The loading overlay stays
   * until then.
   */
  async save<A extends keyof Actions>(
    action: A,
    send: Actions[A]['send'],
    reload: (without_reply: WithoutReply) => Promise<boolean>,
    options: Pick<AskOptions, 'handles'> = {},
  ): Promise<ApiReply<Actions[A]['reply']>> {
    const { page_number } = this.common;
    void this.ui.showLoading();
    const reply = await this.api.ask(action, send, { purpose: 'save', ...options, handles_loss: true });
    const is_up_to_date = reply.status !== 'lost' || (await reload('empty'));
    void this.ui.hideLoading();
    if (reply.status !== 'lost') return reply;

    // When the device is offline, or the session has ended, the app says so anyway.
    if (is_up_to_date) this.ui.show_success(notices.reloaded);
    else if (!sees_offline(this.common) && this.common.signed_in) this.ui.show_error(notices.unknown);
    return { ...reply, here: page_number === this.common.page_number };
  }
}
