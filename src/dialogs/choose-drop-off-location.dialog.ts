import { Component, inject } from '@angular/core';

import { EventsService } from '../core/events';
import { SessionService } from '../core/member/session';
import { AppSheet } from '../core/views/app-sheet';
import { DropOffRows } from './shared/drop-off-rows';

/** Lets the customer choose a location, whose directions open in another dialog. This one stays open. */
@Component({
  selector: 'app-choose-drop-off-location',
  imports: [AppSheet, DropOffRows],
  template: `
    <app-sheet title="Drop-Off Locations">
      <drop-off-rows (chosen)="events.publish('gotoDirections', { drop_off_location_id: $event })" />
    </app-sheet>
  `,
})
export class ChooseDropOffLocationPage {
  protected readonly events = inject(EventsService);

  constructor() {
    void inject(SessionService).get_logged_in_user_data();
    this.events.publish('Refresh:get_main_api_data');
  }
}
