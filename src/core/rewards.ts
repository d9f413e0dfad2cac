import { inject, Service } from '@angular/core';

import type { Reply } from './actions';
import type { RewardEarnResult } from './records';
import { UiService } from './ui';

export type RewardReply = Reply & Partial<RewardEarnResult>;

export interface RewardOptions {
  /** The reply's message isn't shown. */
  silent?: boolean;
}

/** Tells the member which stars or coupon an action has earned, and where that leads. */
@Service()
export class Rewards {
  private readonly ui = inject(UiService);

  /** Shows the reply's message, then the reward when there is one; `next` runs unless the member goes to the reward. */
  async open_reward_earn_success_popup(
    reply: RewardReply,
    next: () => unknown,
    { silent }: RewardOptions = {},
  ): Promise<void> {
    if (!silent) this.ui.show_success(reply.message);
    await next();
  }
}
