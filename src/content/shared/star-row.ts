import { Component, computed, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import starHalfFill from '@phosphor-icons/core/fill/star-half-fill.svg';
import star from '@phosphor-icons/core/regular/star.svg';

import { to_count } from '../../core/common';
import { use_icons } from '../../core/look/icons';
import { use_styles } from '../../core/look/styles';
import shop from '../../theme/shop.css';
import type { ReviewItem } from '../actions';

@Component({
  selector: 'star-row',
  imports: [IonIcon],
  template: `
    @for (icon of icons(); track $index) {
      <ion-icon [name]="icon" [class.none]="icon === 'star'" aria-hidden="true" />
    }
  `,
  host: { class: 'stars', role: 'img', '[attr.aria-label]': "review().star_count_data + ' stars'" },
})
export class StarRow {
  readonly review =
    input.required<Pick<ReviewItem, 'full_star_data' | 'half_star_data' | 'black_star_count' | 'star_count_data'>>();

  protected readonly icons = computed(() => {
    const { full_star_data, half_star_data, black_star_count } = this.review();
    return [
      ...repeated('star-fill', full_star_data),
      ...(half_star_data === '5' ? ['star-half-fill'] : []),
      ...repeated('star', black_star_count),
    ];
  });

  constructor() {
    use_styles(shop);
    use_icons({ star, 'star-half-fill': starHalfFill });
  }
}

function repeated(icon: string, count: string): string[] {
  return Array.from({ length: Math.min(Math.max(to_count(count), 0), 5) }, () => icon);
}
