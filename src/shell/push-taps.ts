import { inject, Service } from '@angular/core';

import { Addresses } from '../core/pages/addresses';
import { CommonService } from '../core/common';
import { EventsService } from '../core/events';
import { PageRows } from '../core/pages/page-rows';
import { Sheets } from '../core/popups/sheets';
import { UiService } from '../core/popups/ui';
import { Landing } from './landing';

const leave = 'Are you sure you want to leave this current page? *Unsaved changes will be lost';
const chat = 'chat-detail';

/** Returns the address that a notification opens, by the data that the server has added to it. */
export function parse_push_redirect_url(userdata: unknown): string {
  const { push_type, chat_id, push_msg_id } = (userdata ?? {}) as Record<string, string | undefined>;
  if (push_type === 'chat' && chat_id) return chat;
  if (!push_type && push_msg_id)
    return `message-details?${new URLSearchParams({ msg_id: push_msg_id, mode: 'inbox' })}`;
  return 'inbox-messages';
}

/** Follows the notifications that a member taps. */
@Service()
export class PushTaps {
  private readonly addresses = inject(Addresses);
  private readonly common = inject(CommonService);
  private readonly events = inject(EventsService);
  private readonly landing = inject(Landing);
  private readonly rows = inject(PageRows);
  private readonly sheets = inject(Sheets);
  private readonly ui = inject(UiService);

  /** The address of the last tap, while the app asks the member whether to leave the page. */
  private pending_address = '';

  async follow(userdata: unknown): Promise<void> {
    if (!this.common.signed_in) return;
    const address = parse_push_redirect_url(userdata);
    if (!this.landing.done) this.landing.address = address;
    else if (address !== chat || !this.common.is_chat_modal_open) await this.ask_and_open(address);
  }

  private async ask_and_open(address: string): Promise<void> {
    const is_asking = !!this.pending_address;
    this.pending_address = address;
    if (is_asking) return;
    const would_interrupt = this.sheets.any_open || !!this.rows.on_screen?.form;
    const go = !would_interrupt || (await this.ui.confirm(leave, 'Yes, Navigate to Message', 'No, Stay On This Page'));
    const newest = this.pending_address;
    this.pending_address = '';
    if (!go) return;
    this.sheets.hide_open_model();
    if (newest === chat) this.events.publish('open_chat');
    else await this.addresses.open(newest);
  }
}
