import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import caretRight from '@phosphor-icons/core/regular/caret-right.svg';
import megaphone from '@phosphor-icons/core/regular/megaphone.svg';

import { to_count } from '../core/common';
import { written } from '../core/text/format';
import { use_icons } from '../core/look/icons';
import type { HomeModuleCard } from '../core/server/records';
import { StarScale } from '../core/views/star-scale';
import { HomeSlider } from './home-slider';
import { PromoCodeCard } from './promo-code-card';
import { HomeWays } from './shared/home-ways';
import { is_value_card, ValueCard } from './shared/value-card';
import type { ShownCard } from './shown-cards';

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
  imports: [HomeSlider, IonButton, IonIcon, PromoCodeCard, StarScale, ValueCard],
  templateUrl: './home-cards.html',
})
export class HomeCards {
  readonly cards = input.required<ShownCard[]>();

  protected readonly is_value_card = is_value_card;
  protected readonly to_count = to_count;
  protected readonly written = written;
  protected readonly ways = inject(HomeWays);
  private playing?: HTMLVideoElement;

  constructor() {
    use_icons({ 'caret-right': caretRight, megaphone });
  }

  protected open(card: HomeModuleCard): void {
    taps[card.type]!(this.ways, card);
  }

  /** One video at a time. */
  protected play(video: HTMLVideoElement): void {
    if (this.playing !== video) this.playing?.pause();
    this.playing = video;
  }
}
