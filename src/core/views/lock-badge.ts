import { Component, computed, input } from '@angular/core';
import { IonBadge } from '@ionic/angular/ion-badge';
import { IonIcon } from '@ionic/angular/ion-icon';
import lockSimple from '@phosphor-icons/core/regular/lock-simple.svg';

import { amount } from '../text/format';
import { use_icons } from '../look/icons';

/** A rebate from a visit that the member can unlock with a short survey. Shows nothing when there is none. */
@Component({
  selector: 'lock-badge',
  imports: [IonBadge, IonIcon],
  template: `
    @if (shown()) {
      <ion-badge color="danger" class="count">
        <ion-icon name="lock-simple" role="img" aria-label="Locked rebate" /> {{ '$' + dollars() }}
      </ion-badge>
    }
  `,
})
export class LockBadge {
  readonly dollars = input.required<string | undefined>();
  protected readonly shown = computed(() => amount(this.dollars() ?? '') > 0);

  constructor() {
    use_icons({ 'lock-simple': lockSimple });
  }
}
