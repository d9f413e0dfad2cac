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
import { HomeNavigation } from './shared/home-navigation';
import { is_value_card, ValueCard } from './shared/value-card';
import type { ShownCard } from './shown-cards';

const taps: Record<string, (navigation: HomeNavigation, card: HomeModuleCard) => unknown> = {
  custom: (navigation, card) => navigation.follow(card),
  reward: (navigation) => navigation.programs.open('go_to_rewards_page_instant'),
  membership: (navigation) =>
    navigation.programs.open('go_to_membership_page_instant', { redirect_to: 'enroll_action' }),
  unused_coupons: (navigation) => navigation.go('/unused-coupons'),
  rebate: (navigation, { ronumber, vehicle_filter }) => navigation.open_service(ronumber, vehicle_filter),
};

/** The cards of the guest's and the member's home page. The server chooses them. */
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
  protected readonly navigation = inject(HomeNavigation);
  private playing?: HTMLVideoElement;

  constructor() {
    use_icons({ 'caret-right': caretRight, megaphone });
  }

  protected open(card: HomeModuleCard): void {
    taps[card.type]!(this.navigation, card);
  }

  /** Pauses the video that is playing. */
  protected play(video: HTMLVideoElement): void {
    if (this.playing !== video) this.playing?.pause();
    this.playing = video;
  }
}
