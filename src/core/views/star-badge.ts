import { Component, inject, input } from '@angular/core';
import { IonBadge } from '@ionic/angular/ion-badge';
import { IonIcon } from '@ionic/angular/ion-icon';

import { CommonService } from '../common';
import type { StarAction } from '../records';

/** The stars that an action earns the member now; nothing when it earns none. */
@Component({
  selector: 'star-badge',
  imports: [IonBadge, IonIcon],
  template: `
    @if (common.stars_for(action()); as stars) {
      <ion-badge color="warning">{{ stars }}<ion-icon name="star-fill" role="img" aria-label="stars" /></ion-badge>
    }
  `,
})
export class StarBadge {
  readonly action = input.required<StarAction>();
  protected readonly common = inject(CommonService);
}
