import { inject, Service, signal } from '@angular/core';
import { NavigationError, Router } from '@angular/router';

import { restart_app } from '../core/device/app';
import { Landing } from './landing';
import { bypass_worker, load_new_release } from './page-code';

/** Loads the app anew if its start has failed. */
@Service()
export class SecondTry {
  private readonly landing = inject(Landing);
  /** This start is a second try, or the customer has reloaded the page themselves. */
  private readonly is_reload = performance
    .getEntriesByType('navigation')
    .some((start) => (start as PerformanceNavigationTiming).type === 'reload');
  /** The start-up screen shows a button. */
  readonly is_offered = signal(false);
  private has_begun = false;

  constructor() {
    // The router resets the address if a page fails to open. The next start needs the one that the app was opened with.
    inject(Router).events.subscribe((event) => {
      if (event instanceof NavigationError) this.landing.restore_address();
    });
    // This start has bypassed an old page that the browser may have kept. Replace that page, or the next start would get
    // it again.
    if (location.search.startsWith('?ngsw-bypass')) fetch('.', { cache: 'reload' }).catch(() => undefined);
  }

  /** Never resolves, as this page is about to close. */
  async begin(restart: () => Promise<void> = restart_app): Promise<never> {
    // A failed start may have several errors, and each may lead here.
    if (!this.has_begun) {
      this.has_begun = true;
      // The app removes the address in a verification mail as soon as it has read it.
      this.landing.restore_address();
      await restart();
    }
    return new Promise<never>(() => undefined);
  }

  /**
   * Begins with the server's new release, and without the customer. So not after a second try: if the fault stays, the
   * app would restart for ever. The customer's own next try then gets the new release.
   */
  async begin_once(): Promise<void> {
    if (!this.is_reload) await this.begin(load_new_release);
    bypass_worker();
  }
}
