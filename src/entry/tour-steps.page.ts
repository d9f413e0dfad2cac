/*
 * Runs the guest's tour and lets the guest put it off. The slides come from the shop's details.
 * Closing offers two delays, also set by the shop; the chosen one becomes a time for the next
 * showing, which is kept in memory and in storage before the guest home page opens.
 */
import { Component, computed, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';

import { ApplicationStorageService } from '../core/device/application-storage';
import { CommonService } from '../core/common';
import { font_icon } from '../core/look/font-icons';
import { Pages } from '../core/pages/pages';
import { UiService } from '../core/popups/ui';
import { SlideDots } from '../core/views/slide-dots';
import { EntryPage } from './entry-page';

/** Introduces the app to a guest, with buttons to sign up and to sign in. */
@Component({
  selector: 'app-tour-steps',
  imports: [EntryPage, IonButton, IonIcon, SlideDots],
  templateUrl: './tour-steps.page.html',
})
export class TourStepsPage {
  protected readonly pages = inject(Pages);
  private readonly common = inject(CommonService);
  private readonly storage = inject(ApplicationStorageService);
  private readonly ui = inject(UiService);

  protected readonly font_icon = font_icon;
  protected readonly steps = computed(() => this.common.shop_info.tour_steps_list || []);

  protected async open_close_options(): Promise<void> {
    const { dont_show_tour_slides, dont_remind_tour_slides } = this.common.shop_info;
    const pause = await this.ui.choose([
      { text: "Don't show me for awhile", value: Number(dont_show_tour_slides) || 0 },
      { text: 'Remind me next time', value: Number(dont_remind_tour_slides) || 0 },
    ]);
    // Undefined means that nothing was chosen, so the tour stays open. Testing for a falsy value
    // would be wrong, since 0 is a valid delay.
    if (pause === undefined) return;
    // The delay is in milliseconds: 3600000 gives a time one hour from now, and 0 gives the
    // present moment.
    const next = new Date(Date.now() + pause).toISOString();
    this.common.next_tour_step_show_datetime_data = next;
    this.storage.save('next_tour_step_show_datetime_key', next);
    await this.pages.go('/guest-home');
  }
}
