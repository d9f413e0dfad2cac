/*
 * Opens lists of ways to reach the shop and carries out the chosen one. Each choice holds a
 * function, so listing it does nothing; the function runs only after the choice is made. Calls,
 * texts and maps open as links, while the other choices publish an event that asks for a dialog.
 */
import { inject, Service } from '@angular/core';

import { CommonService } from '../core/common';
import { device_type } from '../core/device/platform';
import { EventsService } from '../core/events';
import { openLink } from '../core/pages/open-link';
import { UiService } from '../core/popups/ui';
import { map_link, place_of } from '../dialogs/shared/places';

/** Offers to call or text the shop, and to show the route to it. */
@Service()
export class CallsAndDirections {
  private readonly common = inject(CommonService);
  private readonly events = inject(EventsService);
  private readonly ui = inject(UiService);

  /**
   * Does nothing if the shop has no phone number.
   */
  call(): void {
    const { phone } = this.common.shop_info;
    if (phone) openLink(`tel:${phone}`);
  }

  async offer_calls(): Promise<void> {
    const { events } = this;
    // Texts go to this number, not to the phone number that call() dials. If it is empty, the
    // choice is still listed but opens nothing.
    const number = this.common.shop_info.sms_long_code;
    const action = await this.ui.choose<() => void>([
      { text: 'Call', value: () => this.call() },
      { text: 'Send Text Message', value: () => number && openLink(`sms:${number}`) },
      {
        text: 'Call Me Back',
        value: () => events.publish('OPEN_MODEL:open_call_text_request_modal', { type: 'call_me_back' }),
      },
      {
        text: 'Text Me Back',
        value: () => events.publish('OPEN_MODEL:open_call_text_request_modal', { type: 'text_me_back' }),
      },
    ]);
    // No function comes back if nothing was chosen, and then nothing happens.
    action?.();
  }

  async offer_directions(drop_off_location_id: string): Promise<void> {
    const { events } = this;
    // Both map links lead to this place, whereas the dialogs get the location's id and not the
    // place itself.
    const place = place_of(this.common.shop_info, drop_off_location_id);
    const action = await this.ui.choose<() => void>([
      {
        text: 'Text Me Address',
        value: () =>
          events.publish('OPEN_MODEL:open_call_text_request_modal', { type: 'text_me_address', drop_off_location_id }),
      },
      device_type === 'ios' && {
        text: 'Open in Apple Maps',
        value: () => openLink(map_link(place, 'apple')),
      },
      { text: 'Open in Google Maps', value: () => openLink(map_link(place, 'google')) },
      { text: 'Open Map', value: () => events.publish('OPEN_MODEL:getdirections', { drop_off_location_id }) },
    ]);
    action?.();
  }
}
