import { Component, computed, inject, input } from '@angular/core';

import { CommonService } from '../core/common';
import { AppSheet } from '../core/views/app-sheet';
import { TermsRows } from './terms-rows';

/** By the dialog's name in the table of dialogs. */
const offers: Record<string, readonly [name: string, program: OfferProgram]> = {
  SignupTermsPage: ['Signup', 'signup_coupon_data'],
  BirthdayTermsPage: ['Birthday', 'birthday_coupon_data'],
  FacebookTermsPage: ['Facebook', 'facebook_coupon_data'],
  ReferralRewardTermsPage: ['Referral Reward', 'referral_reward_coupon'],
  ReviewTermsPage: ['Review', 'review_coupon_data'],
};
type OfferProgram =
  | 'signup_coupon_data'
  | 'birthday_coupon_data'
  | 'facebook_coupon_data'
  | 'referral_reward_coupon'
  | 'review_coupon_data';

@Component({
  selector: 'app-offer-terms',
  imports: [AppSheet, TermsRows],
  template: `
    <app-sheet [title]="offer()[0] + ' Offer Terms & Conditions'" look="on-cover">
      <terms-rows [terms]="terms()" />
    </app-sheet>
  `,
})
export default class OfferTermsDialog {
  /** The dialog's name in the table of dialogs. */
  readonly dialog = input.required<string>();

  private readonly common = inject(CommonService);

  protected readonly offer = computed(() => offers[this.dialog()]!);
  protected readonly terms = computed(() => {
    const { terms_list, additional_terms } = this.common.shop_info[this.offer()[1]] ?? {};
    return [...(terms_list || []), additional_terms];
  });
}
