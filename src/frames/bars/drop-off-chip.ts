/*
 * Shows the chosen drop-off location as a button while the schedule page is open, and nothing
 * otherwise. A tap runs three steps in order: a question, the event `clear_schedule_data`, then
 * the navigation to the schedule page. The text and the condition both come from `scheduleData` in
 * `CommonService`.
 */
import { Component, computed, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import mapPin from '@phosphor-icons/core/regular/map-pin.svg';

import { CommonService } from '../../core/common';
import { EventsService } from '../../core/events';
import { use_icons } from '../../core/look/icons';
import { Pages } from '../../core/pages/pages';
import { UiService } from '../../core/popups/ui';

/** The drop-off location of the appointment request on screen. To change it the customer has to start over. */
@Component({
  selector: 'drop-off-chip',
  imports: [IonButton, IonIcon],
  template: `
    @if (shown()) {
      <ion-button class="drop-off-location-button" fill="clear" (click)="confirm_go_to_appt_step0()">
        <ion-icon name="map-pin" aria-hidden="true" slot="start" />
        <span><small>Drop-Off Location</small><br />{{ common.scheduleData.selected_drop_off_location_title }}</span>
      </ion-button>
    }
  `,
})
export class DropOffChip {
  protected readonly common = inject(CommonService);
  private readonly events = inject(EventsService);
  private readonly pages = inject(Pages);
  private readonly ui = inject(UiService);

  /**
   * All four conditions must hold. An id without a title hides the button too, so its second line
   * is never blank.
   */
  protected readonly shown = computed(() => {
    const { selected_drop_off_location_id: id, selected_drop_off_location_title: title } = this.common.scheduleData;
    const on_request = this.common.current_page_name === 'ScheduleNewStepPage';
    return on_request && this.common.has_drop_off_locations && !!id && !!title;
  });

  constructor() {
    use_icons({ 'map-pin': mapPin });
  }

  protected async confirm_go_to_appt_step0(): Promise<void> {
    const question = {
      title: 'WARNING:',
      lines: ["To change the drop-off location you'll need to start over.", 'Are you sure?'],
    };
    // "No" ends it here, before the event and the navigation, so the request stays as it is.
    if (!(await this.ui.confirm(question, "Yes, I'm Sure"))) return;
    // Must stay behind the question: from here on there is no way to cancel.
    this.events.publish('clear_schedule_data');
    await this.pages.go('/schedule-new-step');
  }
}
