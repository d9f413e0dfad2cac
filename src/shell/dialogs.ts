import { inject, Service, Type } from '@angular/core';

import { CommonService } from '../core/common';
import { device_type } from '../core/device/platform';
import { AppEvents, DialogEvent, EventsService } from '../core/events';
import { openLink } from '../core/links';
import { Sheets } from '../core/sheets';
import { UiService } from '../core/ui';
import { settings } from '../settings';
import { dialog_table } from './dialog-table';

/** Opens the dialogs that any screen asks for, and offers the ways to call and to reach the shop. */
@Service()
export class Dialogs {
  private readonly common = inject(CommonService);
  private readonly events = inject(EventsService);
  private readonly sheets = inject(Sheets);
  private readonly ui = inject(UiService);

  listen(): void {
    for (const { event } of dialog_table) this.events.subscribe(event, (inputs) => void this.open(event, inputs));
    this.events.subscribe('phonecallTab', () => openLink(`tel:${this.common.shop_info.phone}`));
    this.events.subscribe('open_call_options', () => void this.offer_calls());
    this.events.subscribe(
      'gotoDirections',
      ({ drop_off_location_id = '' }) => void this.offer_directions(drop_off_location_id),
    );
  }

  /** Opens one of the table's dialogs, and waits until it is closed. */
  async open<E extends DialogEvent>(event: E, inputs: AppEvents[E]): Promise<void> {
    const { name, load, layout } = dialog_table.find((row) => row.event === event)!;
    const file = (await load()) as Record<string, Type<unknown>>;
    const component = file[name];
    if (component) await this.sheets.open(() => Promise.resolve(component), inputs ?? {}, layout);
    else await this.sheets.open(() => Promise.resolve(file['UnbuiltDialog']!));
  }

  private async offer_calls(): Promise<void> {
    const { events } = this;
    const number = this.common.shop_info.sms_long_code;
    const action = await this.ui.choose<() => void>([
      { text: 'Call', value: () => events.publish('phonecallTab') },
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
    action?.();
  }

  private async offer_directions(drop_off_location_id: string): Promise<void> {
    const { events } = this;
    const place = encodeURIComponent(this.place(drop_off_location_id)).replaceAll('%20', '+');
    const google_maps =
      device_type === 'android' ? `google.navigation:q=${place}&mode=d` : `${settings.google_map_url}?q=${place}`;
    const action = await this.ui.choose<() => void>([
      {
        text: 'Text Me Address',
        value: () =>
          events.publish('OPEN_MODEL:open_call_text_request_modal', { type: 'text_me_address', drop_off_location_id }),
      },
      device_type === 'ios' && {
        text: 'Open in Apple Maps',
        value: () => openLink(`${settings.apple_map_url}?q=${place}`),
      },
      { text: 'Open in Google Maps', value: () => openLink(google_maps) },
      { text: 'Open Map', value: () => events.publish('OPEN_MODEL:getdirections', { drop_off_location_id }) },
    ]);
    action?.();
  }

  /** The shop, or the drop-off location of this id, as a map looks for it. */
  private place(drop_off_location_id: string): string {
    const shop = this.common.shop_info;
    const drop_off =
      drop_off_location_id !== 'own' &&
      shop.drop_off_location_list?.find((row) => row.drop_off_location_id === drop_off_location_id);
    const { address, city, state, zip } = drop_off || shop;
    return [drop_off ? drop_off.map_location_name : shop.shop_name, address, city, state, zip].join(' ');
  }
}
