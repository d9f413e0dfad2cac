import { Directive, input, signal } from '@angular/core';
import type { RefresherCustomEvent } from '@ionic/angular';

/** On so low a screen the whole page scrolls (`app.css`), and the refresher would take each swipe down for a pull. */
const low_screen = matchMedia('(max-height: 299px)');

/** Reloads the content when the user pulls it down. */
@Directive({
  selector: 'ion-refresher[refresh]',
  host: {
    '[attr.disabled]': 'is_low() || null',
    '(window:resize)': 'follow_screen()',
    '(ionRefresh)': 'pull($event)',
  },
})
export class Refresh {
  readonly refresh = input.required<() => Promise<unknown>>();

  protected readonly is_low = signal(low_screen.matches);

  protected follow_screen(): void {
    this.is_low.set(low_screen.matches);
  }

  protected async pull(event: RefresherCustomEvent): Promise<void> {
    await this.refresh()();
    await event.target.complete();
  }
}
