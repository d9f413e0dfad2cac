import { Component, computed, inject, input } from '@angular/core';
import { IonAvatar } from '@ionic/angular/ion-avatar';
import { IonIcon } from '@ionic/angular/ion-icon';
import arrowBendDownRight from '@phosphor-icons/core/regular/arrow-bend-down-right.svg';
import arrowSquareOut from '@phosphor-icons/core/regular/arrow-square-out.svg';
import checkSquare from '@phosphor-icons/core/regular/check-square.svg';
import userCircle from '@phosphor-icons/core/regular/user-circle.svg';

import { CommonService, to_count } from '../../core/common';
import { use_icons } from '../../core/look/icons';
import { open_shop_site, openLink } from '../../core/pages/open-link';
import type { ReviewItem } from '../actions';
import { StarRow } from './star-row';

/** A whole review, with the site it was published on and the shop's reply. */
@Component({
  selector: 'review-card',
  imports: [IonAvatar, IonIcon, StarRow],
  templateUrl: './review-card.html',
  host: { class: 'section review' },
})
export class ReviewCard {
  readonly review = input.required<ReviewItem>();
  /** The newest reviews have no age: show "Today". */
  readonly newest = input(false);

  protected readonly common = inject(CommonService);
  protected readonly place = computed(() => {
    const { city, state } = this.review();
    return city && state ? `(${city}, ${state})` : '';
  });
  protected readonly age = computed(() => {
    const days = to_count(this.review().review_days_ago);
    return days ? `${days} day${days > 1 ? 's' : ''} ago` : this.newest() ? 'Today' : '';
  });
  /** Published on the shop's own site. */
  protected readonly is_verified = computed(() => this.review().third_party?.name === 'verified_customer');

  constructor() {
    use_icons({
      'arrow-bend-down-right': arrowBendDownRight,
      'arrow-square-out': arrowSquareOut,
      'check-square': checkSquare,
      'user-circle': userCircle,
    });
  }

  protected readonly open_shop_site = open_shop_site;
  protected readonly open_site = openLink;
}
