import { inject, Service } from '@angular/core';

import { ApiService } from '../../core/server/api';
import { ApplicationStorageService } from '../../core/device/application-storage';
import { CommonService } from '../../core/common';
import type { AlreadyEarnedOfferData } from '../../core/server/records';

const nothing: AlreadyEarnedOfferData = {
  is_show_signup_coupon: '0',
  is_show_birthday_coupon: '0',
  is_show_reward_coupon: '0',
  is_show_facebook_coupon: '0',
  is_show_smstext_coupon: '0',
  is_show_rebate: '0',
  is_show_membership: '0',
};

/** Loads which of the shop's offers are still open to the member. */
@Service()
export class EarnedOffers {
  private readonly api = inject(ApiService);
  private readonly common = inject(CommonService);
  private readonly storage = inject(ApplicationStorageService);

  /** With the purpose "load" it shows a refusal's message. */
  async refresh(purpose: 'load' | 'background' = 'background'): Promise<void> {
    const { token, subscriber_id, customer_id } = this.common;
    const earned_coupon_data = { token, subscriber_id, customer_id };
    const options = { purpose, outlives_page: true };
    const reply = await this.api.ask('get_subs_earned_offer_list', { earned_coupon_data }, options);
    if (reply.status === 'left') return;
    const earned = reply.already_earned_offer_data || this.common.already_earned_offer_data;
    // If the first request fails, offer nothing: the member may have used the offers already.
    this.common.already_earned_offer_data = earned || nothing;
    if (earned) this.storage.save('already_earned_offer_data', earned);
  }
}
