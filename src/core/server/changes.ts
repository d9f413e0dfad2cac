import { inject, Service } from '@angular/core';

import type { Actions } from './actions';
import { Answer, ApiService, AskOptions, is_refusal } from './api';
import { CommonService } from '../common';
import { UiService } from '../popups/ui';

const notices = {
  reloaded: 'The connection was lost for a moment. What you see now is up to date.',
  unknown: 'The connection was lost, so this may have been saved. Please look again before you try once more.',
};

/** Saves changes to what the server already has. New things go through `delivery`. */
@Service()
export class Changes {
  private readonly api = inject(ApiService);
  private readonly common = inject(CommonService);
  private readonly ui = inject(UiService);

  /**
   * Only a refusal leaves things as they were. After any other reply, and after a lost one, `reload` asks the server for what
   * the change concerns, and returns whether that has come. A lost reply ends when the customer sees what holds.
   */
  async save<A extends keyof Actions>(
    action: A,
    send: Actions[A]['send'],
    reload: () => Promise<boolean>,
    options: AskOptions = {},
  ): Promise<Answer<Actions[A]['reply']>> {
    const reply = await this.api.ask(action, send, { kind: 'save', ...options, own_loss: true });
    if (is_refusal(reply) || reply.status === 'left') return reply;
    const reloaded = reload();
    if (reply.ok) return reply;

    if (options.overlay) void this.ui.showLoading();
    const is_up_to_date = await reloaded;
    if (options.overlay) void this.ui.hideLoading();
    // Without a network the app says so anyway.
    if (is_up_to_date) this.ui.show_success(notices.reloaded);
    else if (this.common.is_internet_available) this.ui.show_error(notices.unknown);
    return reply;
  }
}
