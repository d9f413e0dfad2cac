/*
 * Hands the guest's tabs to `TabBar`: home, phone and "More" have an action, the others are there
 * only to be seen.
 */
import { Component, inject } from '@angular/core';

import { EventsService } from '../../core/events';
import { inject_later } from '../../core/inject-later';
import { Pages } from '../../core/pages/pages';
import { Tab, TabBar } from './tab-bar';

/** The guest's tabs. Those that need a sign-in are disabled. */
@Component({
  selector: 'public-bottom-bar',
  imports: [TabBar],
  template: '<tab-bar [tabs]="tabs" />',
})
export class PublicBottomBar {
  private readonly events = inject(EventsService);
  private readonly more = inject_later(async () => (await import('./more-actions')).MoreActions);
  private readonly pages = inject(Pages);

  /**
   * `TabBar` disables a tab without `tap`, so adding one here is enough to enable it. The disabled
   * tabs keep their `bar` and can still be highlighted, such as "Schedule" while `activeBarName`
   * is 'apptmenu'.
   */
  protected readonly tabs: Tab[] = [
    { label: 'Home', icon: 'house', bar: 'guest_home', tap: () => this.pages.go('/guest-home') },
    { label: 'Vehicles', icon: 'car-profile', bar: 'vehiclemenu' },
    { label: 'Messages', icon: 'envelope-simple', bar: 'msgmenu', messages: true },
    { label: 'Schedule', icon: 'calendar-blank', bar: 'apptmenu' },
    { label: 'Phone', icon: 'phone', tap: () => this.events.publish('open_call_options') },
    { label: 'More', icon: 'dots-three', tap: async () => (await this.more()).open() },
  ];
}
