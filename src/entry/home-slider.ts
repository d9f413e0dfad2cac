import { Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import arrowUUpLeft from '@phosphor-icons/core/regular/arrow-u-up-left.svg';
import percent from '@phosphor-icons/core/regular/percent.svg';
import star from '@phosphor-icons/core/regular/star.svg';

import { CommonService } from '../core/common';
import { use_icons } from '../core/look/icons';
import { SlideDots } from '../core/views/slide-dots';
import { StarBadge } from '../core/views/star-badge';
import { HomeNavigation } from './shared/home-navigation';
import type { Offer } from './shared/offers';
import type { ShownCard } from './shown-cards';

/** A slider with the programs to join, or with the shop's offers. */
@Component({
  selector: 'home-slider',
  imports: [IonButton, IonIcon, IonSkeletonText, SlideDots, StarBadge],
  templateUrl: './home-slider.html',
})
export class HomeSlider {
  readonly card = input.required<ShownCard>();

  protected readonly common = inject(CommonService);
  protected readonly navigation = inject(HomeNavigation);

  protected readonly of_programs = computed(() => this.card().type === 'enrollment_prompt_slider');
  protected readonly count = computed(() => {
    const { banner, slides } = this.card();
    return (banner ? 1 : 0) + (slides?.length ?? 1);
  });

  constructor() {
    use_icons({ 'arrow-u-up-left': arrowUUpLeft, percent, star });
  }

  /** The stars that a member earns by joining the program. */
  protected stars({ name }: Offer): number {
    if (name === 'reward_coupon_data') return this.navigation.programs.enrollment_stars();
    return this.common.stars_for(`enroll_in_${name === 'rebate_module_data' ? 'rebate' : 'membership'}_program`);
  }
}
