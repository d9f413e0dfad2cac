import { inject, Service } from '@angular/core';

import { Addresses } from '../core/pages/addresses';
import { ApiService } from '../core/server/api';
import { CommonService } from '../core/common';
import { Pages } from '../core/pages/pages';
import { UiService } from '../core/popups/ui';
import { Dialogs } from './dialogs';

const reply_join =
  "To gain access to this live chat feature you'll need to verify your cell number first by replying JOIN to the opt-in text message.";
const verify_first = 'To chat with us in the app verify your cell first.';

/** Opens the live chat. It needs a confirmed cell number; without one, opens the page on which to confirm it. */
@Service()
export class LiveChat {
  private readonly addresses = inject(Addresses);
  private readonly api = inject(ApiService);
  private readonly common = inject(CommonService);
  private readonly dialogs = inject(Dialogs);
  private readonly pages = inject(Pages);
  private readonly ui = inject(UiService);

  /** Decides by the member's record. */
  async open_chat_modal(): Promise<void> {
    const member = this.common.subscriber_data;
    if (!member) return;
    if (member.chat_id) {
      await this.open(member.chat_id);
      return;
    }
    this.ui.show_error(member.cell_phone && member.cell_phone_status === 'PENDING' ? reply_join : verify_first);
    await this.addresses.open('join-text-club', true);
  }

  /** Asks the server first: a member who comes from outside the app may have joined since. */
  async check_chat_exists(): Promise<void> {
    const { token } = this.common;
    const reply = await this.api.ask('check_subscriber_text_club_joined', { token }, { overlay: true });
    if (!reply.here) return;
    if (reply.ok) await this.open(reply.chat_id);
    else if (reply.status === 'empty_text_club') await this.addresses.open('join-text-club');
    else if (reply.status !== 'lost') await this.pages.go('/profile');
  }

  private async open(chat_id: string): Promise<void> {
    if (this.common.is_chat_modal_open) return;
    this.common.is_chat_modal_open = true;
    try {
      await this.dialogs.open('OPEN_MODEL:live_chat', { chat_id });
    } finally {
      this.common.is_chat_modal_open = false;
    }
  }
}
