import { inject, Service, signal } from '@angular/core';

import { restart_app } from '../core/device/app';
import { Landing } from './landing';

/** Loads the app anew if its start has failed. */
@Service()
export class SecondTry {
  private readonly landing = inject(Landing);

  /** The start-up screen's link in `index.html` has the same query. The first page removes it from the address. */
  readonly is_running = location.search === '?again';
  /** The start-up screen shows a button. */
  readonly is_offered = signal(false);

  async begin(): Promise<void> {
    this.landing.restore_address();
    history.replaceState(null, '', `?again${location.hash}`);
    await restart_app();
  }
}
