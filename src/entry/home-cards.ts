import { Component, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import arrowUUpRight from '@phosphor-icons/core/regular/arrow-u-up-right.svg';
import caretRight from '@phosphor-icons/core/regular/caret-right.svg';
import megaphone from '@phosphor-icons/core/regular/megaphone.svg';
import percent from '@phosphor-icons/core/regular/percent.svg';
import warning from '@phosphor-icons/core/regular/warning.svg';

import { to_count } from '../core/common';
import { written } from '../core/format';
import { use_icons } from '../core/icons';
import type { HomeModuleCard } from '../core/records';
import { HomeSlider } from './home-slider';
import { HomeWays } from './shared/home-ways';
import type { ShownCard } from './shown-cards';

type Text = Exclude<keyof HomeModuleCard, 'rewardbalance'>;

/** Cards that tell the member of something of value: how much, and why to look. */
const value_cards: Record<string, { icon: string; value: readonly [Text, Text]; reasons: readonly Text[] }> = {
  membership: {
    icon: 'percent',
    value: ['annual_fee_display', 'membership_top_title'],
    reasons: ['click_here_text', 'year_free_text'],
  },
  unused_coupons: { icon: 'warning', value: ['title_first_part', 'title_second_part'], reasons: ['don_miss_text'] },
  rebate: {
    icon: 'arrow-u-up-right',
    value: ['title_first_part', 'title_second_part'],
    reasons: ['click_here_text'],
  },
};

const taps: Record<string, (ways: HomeWays, card: HomeModuleCard) => unknown> = {
  custom: (ways, card) => ways.follow(card),
  reward: (ways) => ways.programs.open('go_to_rewards_page_instant'),
  membership: (ways) => ways.programs.open('go_to_membership_page_instant', { redirect_to: 'enroll_action' }),
  unused_coupons: (ways) => ways.go('/unused-coupons'),
  rebate: (ways, { ronumber, vehicle_filter }) => ways.open_service(ronumber, vehicle_filter),
};

/** The body of both homes: the cards that the server composed. */
@Component({
  selector: 'home-cards',
  imports: [HomeSlider, IonIcon],
  templateUrl: './home-cards.html',
})
export class HomeCards {
  readonly cards = input.required<ShownCard[]>();

  protected readonly to_count = to_count;
  protected readonly value_cards = value_cards;
  protected readonly written = written;
  private readonly ways = inject(HomeWays);
  private playing?: HTMLVideoElement;

  constructor() {
    use_icons({ 'arrow-u-up-right': arrowUUpRight, 'caret-right': caretRight, megaphone, percent, warning });
  }

  protected open(card: HomeModuleCard): void {
    taps[card.type]!(this.ways, card);
  }

  /** One video at a time. */
  protected play(video: HTMLVideoElement): void {
    if (this.playing !== video) this.playing?.pause();
    this.playing = video;
  }

  /** One mark for each star, as long as they can be told apart. */
  protected ticks(card: HomeModuleCard): number {
    return Math.min(to_count(card.reward_target_stars) || 50, 60);
  }
}
