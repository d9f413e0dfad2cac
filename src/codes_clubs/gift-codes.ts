import { inject, Service } from '@angular/core';

import { Answer, ApiService } from '../core/api';
import { CommonService } from '../core/common';
import { Pages } from '../core/pages';
import type { RewardEarnResult } from '../core/records';
import type { ReferralCode, SharedMode } from './actions';

export interface Friend {
  name: string;
  invite_method: 'email' | 'text';
  /** The e-mail address, or the number. */
  contact: string;
}

declare module '../core/pages' {
  interface HandOver {
    /** Which page of gift codes has opened another one, and is to be returned to. */
    codes_opened_by?: SharedMode | 'signup' | undefined;
  }
}

/** What the pages of a member's gift codes do alike. */
@Service()
export class GiftCodes {
  private readonly api = inject(ApiService);
  private readonly common = inject(CommonService);
  private readonly pages = inject(Pages);

  /** The shop sends a code to a friend, in the member's name. */
  async send({ id, code, deal_title }: ReferralCode, friend: Friend): Promise<Answer<RewardEarnResult>> {
    const { name, invite_method, contact } = friend;
    const by_email = invite_method === 'email';
    const to = { email: by_email ? contact : '', phone: by_email ? '' : contact };
    const send = { deal_title, gift_code: code, voucher_id: id, name, ...to, invite_method };
    const reply = await this.api.ask('share_gift_code', send, { kind: 'save', overlay: true });
    this.leave_when_off(reply.status);
    return reply;
  }

  /** The shop may have ended its referral program. */
  readonly leave_when_off = (status: string): void => {
    if (status === 'referral_coupon_off') void this.pages.go_home();
  };

  /** What sharing a code earns the member; each earns it once. */
  stars_for({ is_reward_star_earned }: ReferralCode): number {
    return is_reward_star_earned ? 0 : this.common.stars_for('share_referral_codes');
  }
}
