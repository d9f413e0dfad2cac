import { Component, input, model } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import star from '@phosphor-icons/core/regular/star.svg';

import { use_icons } from '../../core/look/icons';
import { use_styles } from '../../core/look/styles';
import shop from '../../theme/shop.css';

/** Lets the customer give one to five stars. */
@Component({
  selector: 'star-rating',
  imports: [IonButton, IonIcon],
  template: `
    @for (star of [1, 2, 3, 4, 5]; track star) {
      <ion-button
        fill="clear"
        [class.on]="star <= stars()"
        [attr.aria-label]="star === 1 ? '1 star' : star + ' stars'"
        [attr.aria-pressed]="star === stars()"
        (click)="stars.set(star)"
      >
        <ion-icon [name]="star <= stars() ? 'star-fill' : 'star'" aria-hidden="true" slot="icon-only" />
      </ion-button>
    }
  `,
  host: { class: 'rating', role: 'group', '[attr.aria-label]': 'label()' },
})
export class StarRating {
  readonly label = input.required<string>();
  /** 0 until one is chosen. */
  readonly stars = model.required<number>();

  constructor() {
    use_styles(shop);
    use_icons({ star });
  }
}
