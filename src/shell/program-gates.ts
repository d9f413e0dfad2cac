import { inject, Service } from '@angular/core';

import { Addresses } from '../core/addresses';
import { ApiService } from '../core/api';
import { CommonService } from '../core/common';
import { EventsService, GateRequest, ProgramName } from '../core/events';
import { Pages } from '../core/pages';
import { UiService } from '../core/ui';
import type { Standing } from '../programs/shared/ask-standing';
import { Program, program_table } from './program-table';

const blocked = 'Sorry! Your account now blocked. Please fill signup form to activate again.';

/** Opens the loyalty programs, each where the member stands in it. */
@Service()
export class ProgramGates {
  private readonly addresses = inject(Addresses);
  private readonly api = inject(ApiService);
  private readonly common = inject(CommonService);
  private readonly events = inject(EventsService);
  private readonly pages = inject(Pages);
  private readonly ui = inject(UiService);

  /** Without the server the session's record decides, at once. */
  async open_program(name: ProgramName, request: GateRequest, ask_server: boolean): Promise<void> {
    const program = program_table[name];
    const { addresses, common, pages, ui } = this;
    if (!common.signed_in) {
      await pages.go('/login');
      return;
    }
    const standing = ask_server ? await this.ask(program) : this.known_standing();
    if (!standing) return;
    const { page, params, notice } = program.way(standing, request);
    if (notice) ui.show_error(notice);
    if (page) {
      const { need_to_set_top_back_url: return_here, program_dialog } = request;
      const animated = page !== common.current_page_url;
      await pages.go(page, params, { return_here, animated, hand_over: { program_dialog } });
    } else if (!addresses.has_page) await pages.go('/profile');
  }

  private known_standing(): Standing {
    const { shop_info, subscriber_data } = this.common;
    return { ...subscriber_data, reward_coupon_status: shop_info.reward_coupon_data?.status === '1' ? '1' : '0' };
  }

  /** For a member who comes from outside, and may have joined there. */
  private async ask(program: Program): Promise<Standing | undefined> {
    const { addresses, api, common, events, pages } = this;
    const { has_page } = addresses;
    const reply = await program.ask(api, common, { overlay: has_page, own: 'refusals' });
    if (reply.ok) {
      const membership = reply.subscriber_active_membership_data;
      if (membership) common.subscriber_active_membership_data = membership;
      return reply;
    }
    if (reply.status === 'lost') {
      if (program.leaves_when_lost || !has_page) await pages.go('/profile');
    } else if (reply.status !== 'left') {
      events.publish('on_logout', { message: reply.status === 'member_not_found' ? reply.message : blocked });
    }
    return undefined;
  }
}
