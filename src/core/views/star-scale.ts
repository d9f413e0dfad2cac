import { Component, computed, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';

import { written } from '../text/format';

/** The member's progress to the next reward. It has a mark for each star, unless there are too many to tell apart. */
@Component({
  selector: 'star-scale',
  imports: [IonIcon],
  template: `
    <span>0</span>
    <div class="track">
      <div class="fill" [style.width.%]="percent() ?? (100 * stars()) / target()">
        <span class="ball"><ion-icon name="star-fill" aria-hidden="true" /></span>
      </div>
    </div>
    <span>{{ written(target()) }}</span>
  `,
  host: {
    class: 'star-scale',
    role: 'img',
    '[class.star-count-zero]': '!stars()',
    '[style.--ticks]': 'ticks()',
    '[attr.aria-label]': "written(stars()) + ' of ' + written(target()) + ' stars'",
  },
})
export class StarScale {
  readonly stars = input.required<number>();
  readonly target = input.required<number>();
  /** The progress, where the server calculates it. */
  readonly percent = input<number | string | undefined>();

  protected readonly written = written;
  protected readonly ticks = computed(() => Math.min(this.target() || 50, 60));
}
