import { ApplicationRef, inject, Service, signal, Type } from '@angular/core';

import { MenuName } from '../../core/events';
import { PageCover } from '../page-cover';

/** The side menus. Their code loads after the start-up, or with the first tap on a menu's button. */
@Service()
export class Menus {
  private readonly app = inject(ApplicationRef);
  private readonly cover = inject(PageCover);
  /** The component that renders them, once its code has loaded. */
  readonly component = signal<Type<unknown> | undefined>(undefined);
  private is_opening = false;

  async load() {
    const { menuController, SideMenus } = await import('./side-menus');
    if (!this.component()) {
      this.component.set(SideMenus);
      this.app.tick();
    }
    return menuController;
  }

  /** Ignores a second tap until the menu is open. On the other menu's button it would open both, which fight for the focus. */
  async open(name: MenuName): Promise<void> {
    if (this.is_opening) return;
    this.is_opening = true;
    const button = document.activeElement?.shadowRoot?.activeElement as HTMLElement | null | undefined;
    try {
      await (await this.load()).open(name);
    } finally {
      this.is_opening = false;
    }
    // The menu may have opened a dialog, or another page, whose heading takes the focus.
    await this.cover.uncovered();
    if (document.activeElement === document.body) button?.focus({ preventScroll: true });
  }
}
