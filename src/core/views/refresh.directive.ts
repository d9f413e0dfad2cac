import { Directive, input } from '@angular/core';
import type { RefresherCustomEvent } from '@ionic/angular';

/** Reloads the content when the user pulls it down. */
@Directive({ selector: 'ion-refresher[refresh]', host: { '(ionRefresh)': 'pull($event)' } })
export class Refresh {
  readonly refresh = input.required<() => Promise<unknown>>();

  protected async pull(event: RefresherCustomEvent): Promise<void> {
    await this.refresh()();
    await event.target.complete();
  }
}
