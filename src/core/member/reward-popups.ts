import { inject, Service } from '@angular/core';

import type { RecentVisit, Reply } from '../server/actions';
import { ApiService } from '../server/api';
import { CommonService } from '../common';
import { Pages } from '../pages/pages';
import {
  membership_enroll_success,
  PopupAnswer,
  GoodNews,
  recent_visit_reward,
  reward_earn_success,
} from '../popups/good-news';
import type { RewardEarnResult } from '../server/records';
import { SessionService } from './session';
import { Sheets } from '../popups/sheets';
import { UiService } from '../popups/ui';

export type RewardReply = Reply &
  Partial<RewardEarnResult & RecentVisit> & {
    /** The page that sent the request is still on screen. */
    here?: boolean;
  };

interface RewardOptions {
  /** Doesn't show the reply's message. */
  silent?: boolean;
}

/** Tells the member which stars or coupon an action has earned, and opens them if the member wants that. */
@Service()
export class RewardPopups {
  private readonly api = inject(ApiService);
  private readonly common = inject(CommonService);
  private readonly pages = inject(Pages);
  private readonly session = inject(SessionService);
  private readonly sheets = inject(Sheets);
  private readonly ui = inject(UiService);

  /** Shows the reply's message, then the reward if there is one. Returns whether the member stays on the page. */
  async open_reward_earn_success_popup(reply: RewardReply, { silent }: RewardOptions = {}): Promise<boolean> {
    const page = this.common.page_number;
    if (!silent) this.ui.show_success(reply.message);
    const answer = await this.open_popup_for(reply);
    if (page !== this.common.page_number) return false;
    if (answer?.type === 'open_reward_list') await this.pages.go('/reward-list');
    else if (answer?.type === 'go_to_coupon_detail') {
      await this.pages.go('/coupon-detail', { coupon_id: answer.earned_reward_coupon_id });
    } else return reply.here !== false;
    return false;
  }

  /** Congratulates a member who has just joined a program. */
  open_popup(news: GoodNews, claim?: () => Promise<PopupAnswer | undefined>): Promise<PopupAnswer | undefined> {
    const load = async () => (await import('../popups/good-news.dialog')).GoodNewsDialog;
    return this.sheets.open(load, { news, ...(claim && { claim }) });
  }

  /** The same for a paid membership. Meanwhile the member's record reloads. */
  async open_membership_enrolled(): Promise<void> {
    void this.session.get_logged_in_user_data();
    void this.api
      .ask('check_membership_enrolled', { token: this.common.token }, { purpose: 'background' })
      .then((reply) => {
        if (reply.ok) this.common.subscriber_active_membership_data = reply.subscriber_active_membership_data;
      });
    await this.open_popup(membership_enroll_success(this.common.shop_info));
  }

  private async open_popup_for(reply: RewardReply, may_claim = true): Promise<PopupAnswer | undefined> {
    if (reply.total_earned_star_count) this.common.reward_star_count = reply.total_earned_star_count;
    if (may_claim && reply.will_customer_have_most_recent_vist_earn_star_case) {
      return this.open_popup(recent_visit_reward(reply), () => this.claim_recent_visit());
    }
    return reply.is_reward_star_earned_case ? this.open_popup(reward_earn_success(reply)) : undefined;
  }

  /** Returns nothing when the claim failed, so that the member can retry. */
  private async claim_recent_visit(): Promise<PopupAnswer | undefined> {
    const reply = await this.api.ask('earn_customer_connect_recent_vist_star', {}, { overlay: true });
    if (!reply.ok) return undefined;
    return (await this.open_popup_for(reply, false)) ?? { type: 'do_next_action' };
  }
}
