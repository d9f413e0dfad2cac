import { inject, Service, signal } from '@angular/core';

import { restart_app } from '../core/device/app';
import { Landing } from './landing';

/** Loads the app anew if its start has failed. */
@Service()
export class SecondTry {
  private readonly landing = inject(Landing);

  /** `begin` marks the entry in the browser's history. A reload keeps the mark, and the first page removes it. */
  private readonly is_running = !!(history.state as { again?: true } | null)?.again;
  /** The start-up screen shows a button. */
  readonly is_offered = signal(false);
  private restart?: Promise<void>;

  constructor() {
    // The link in `index.html` has led here, past an old page that the browser has kept. Replace that page, or the next
    // start would get it again.
    if (location.search === '?again') fetch('.', { cache: 'reload' }).catch(() => undefined);
  }

  /** Never resolves, as this page is about to close. */
  async begin(): Promise<never> {
    this.landing.restore_address();
    history.replaceState({ again: true }, '');
    // A failed start may have several errors, and each may lead here.
    await (this.restart ??= restart_app());
    return new Promise<never>(() => undefined);
  }

  /** Begins without the customer, so not after a second try: if the fault stays, the app would restart for ever. */
  async begin_once(): Promise<void> {
    if (!this.is_running) await this.begin();
  }

  offer(): void {
    // The customer may use the browser's own button to reload.
    this.landing.restore_address();
    this.is_offered.set(true);
  }
}
