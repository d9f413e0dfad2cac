import { Directive, input } from '@angular/core';
import type { RefresherCustomEvent } from '@ionic/angular';

/** What pulling the content down loads anew. */
@Directive({ selector: 'ion-refresher[refresh]', host: { '(ionRefresh)': 'pull($event)' } })
export class Refresh {
  readonly refresh = input.required<() => Promise<unknown>>();

  protected async pull(event: RefresherCustomEvent): Promise<void> {
    await this.refresh()();
    await event.target.complete();
  }
}
