import { Service } from '@angular/core';
import { BehaviorSubject, filter, firstValueFrom } from 'rxjs';

const overlays = ['Modal', 'Popover', 'Alert', 'ActionSheet', 'Loading'];
const covering = ['ionWillOpen', ...overlays.map((overlay) => `ion${overlay}WillPresent`)];
const uncovering = ['ionDidClose', ...overlays.map((overlay) => `ion${overlay}DidDismiss`)];

/**
 * Hides the page from screen readers while menus, dialogs or questions cover it. The framework's own mark would stay for
 * ever if two dialogs close at once. A menu that closes removes ours, also if it has opened a dialog.
 */
@Service()
export class PageCover {
  private readonly covers = new Set<EventTarget | null>();
  private readonly is_covered = new BehaviorSubject(false);

  constructor() {
    for (const event of [...covering, ...uncovering]) {
      document.addEventListener(event, ({ target }) => {
        if (covering.includes(event)) this.covers.add(target);
        else this.covers.delete(target);
        this.mark();
      });
    }
  }

  /** Resolves when nothing covers the page. */
  async uncovered(): Promise<void> {
    await firstValueFrom(this.is_covered.pipe(filter((is_covered) => !is_covered)));
  }

  private mark(): void {
    const is_covered = this.covers.size > 0;
    const page = document.querySelector('#mainContent')!;
    if (is_covered) page.setAttribute('aria-hidden', 'true');
    else page.removeAttribute('aria-hidden');
    this.is_covered.next(is_covered);
  }
}
