/*
 * Builds the member's tabs and passes them to `TabBar`, which draws them, highlights the current
 * one and runs its `tap`. Four tabs open a page, "Phone" publishes an event, and "More" loads the
 * code of its actions before it opens them. The check-out button above the tabs needs both the
 * shop's setting and the home page.
 */
import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import barcode from '@phosphor-icons/core/regular/barcode.svg';

import { CommonService } from '../../core/common';
import { EventsService } from '../../core/events';
import { use_icons } from '../../core/look/icons';
import { inject_later } from '../../core/inject-later';
import type { Address } from '../../core/pages/page-row';
import { Pages } from '../../core/pages/pages';
import { StarBadge } from '../../core/views/star-badge';
import { Tab, TabBar } from './tab-bar';

/** The member's tabs. The home page also has the button for the check-out at the shop's counter. */
@Component({
  selector: 'private-bottom-bar',
  imports: [IonButton, IonIcon, StarBadge, TabBar],
  template: `
    @if (common.shop_info.show_scan_checkout_button && common.activeBarName === 'member_home') {
      <ion-button class="checkout-button" color="success" (click)="events.publish('OPEN_MODEL:check_out')">
        <ion-icon name="barcode" aria-hidden="true" slot="start" />
        Checkout scan &amp; Rewards
        <star-badge [stars]="common.stars_for('checkout_vehicle')" />
      </ion-button>
    }
    <tab-bar [tabs]="tabs" />
  `,
})
export class PrivateBottomBar {
  protected readonly common = inject(CommonService);
  protected readonly events = inject(EventsService);
  /**
   * The import stands inside a function, so creating the bar doesn't start it. The tap on "More"
   * awaits it.
   */
  private readonly more = inject_later(async () => (await import('./more-actions')).MoreActions);
  private readonly pages = inject(Pages);

  /**
   * `bar` has to equal the `activeBarName` of the tab's pages, or the tab isn't highlighted there.
   * "Phone" and "More" have none and so are never highlighted.
   */
  protected readonly tabs: Tab[] = [
    { label: 'Home', icon: 'house', bar: 'member_home', tap: this.opens('/member-home') },
    {
      label: 'Vehicles',
      icon: 'car-profile',
      bar: 'vehiclemenu',
      stars: 'add_vehicle_profile',
      tap: this.opens('/active-vehicles'),
    },
    { label: 'Messages', icon: 'envelope-simple', bar: 'msgmenu', messages: true, tap: this.opens('/inbox-messages') },
    {
      label: 'Schedule',
      icon: 'calendar-blank',
      bar: 'apptmenu',
      stars: 'schedule_appointment',
      tap: this.opens('/upcoming-appt'),
    },
    { label: 'Phone', icon: 'phone', tap: () => this.events.publish('open_call_options') },
    { label: 'More', icon: 'dots-three', tap: async () => (await this.more()).open() },
  ];

  constructor() {
    // Only the icon of the check-out button. `TabBar` registers those of the tabs.
    use_icons({ barcode });
  }

  /**
   * Returns a function and doesn't navigate itself: it is called while `tabs` is being built, and
   * a direct `go` would open four pages at once.
   */
  private opens(path: Address): () => Promise<boolean> {
    return () => this.pages.go(path, {}, { return_here: true });
  }
}
