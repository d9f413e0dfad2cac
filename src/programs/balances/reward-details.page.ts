/*
 * Prepares the values for the page with the star balance. The balance comes from the reply that
 * also brings the history, the target from the shop's settings for the reward, and `missing`
 * follows from the two.
 */
import { Component, computed, inject } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';

import { CommonService, to_count } from '../../core/common';
import { written } from '../../core/text/format';
import { RecordOf } from '../../core/views/record.directive';
import { StarScale } from '../../core/views/star-scale';
import { ProgramPage } from '../program-page';
import { EnrolledCard } from './enrolled-card';
import { reward_history } from './histories';

@Component({
  selector: 'app-reward-details',
  imports: [EnrolledCard, IonIcon, ProgramPage, RecordOf, StarScale],
  templateUrl: './reward-details.page.html',
})
export class RewardDetailsPage {
  protected readonly history = reward_history();
  protected readonly record = { value: this.history.rest, loading: this.history.loading };
  private readonly common = inject(CommonService);

  protected readonly written = written;
  protected readonly reward = computed(() => this.common.shop_info.reward_coupon_data);
  protected readonly target = computed(() => to_count(this.reward()?.stars));
  protected readonly balance = computed(() => to_count(this.history.rest()?.rewardbalance));
  /**
   * Stars still needed for the reward, never below zero: a target of 10 and a balance of 7 leave
   * 3, and a balance of 12 leaves 0.
   */
  protected readonly missing = computed(() => Math.max(this.target() - this.balance(), 0));
}
