import { inject, Service } from '@angular/core';

import { Addresses } from '../core/pages/addresses';
import { ApiReply, ApiService } from '../core/server/api';
import { CommonService } from '../core/common';
import { EventsService, GateRequest, ProgramName } from '../core/events';
import type { Address } from '../core/pages/page-row';
import { PageParams, Pages } from '../core/pages/pages';
import { UiService } from '../core/popups/ui';
import { ProgramDialogs } from '../programs/shared/program-dialogs';
import {
  discontinued,
  earning_off,
  MemberFacts,
  Standing,
  standing_in,
  standing_request,
} from '../programs/shared/standing';

type Target = [page: Address, params?: PageParams];
type Targets = Partial<Record<Standing, Target | undefined>>;

/** The page that each program opens, by the member's standing in it. Without a page, a notice says why. */
const targets: Record<ProgramName, (request: GateRequest, member: MemberFacts) => Targets> = {
  rewards: ({ redirect_to }) => ({
    joined: [redirect_to === 'list' ? '/reward-list' : '/reward-details'],
    may_join: ['/enroll-reward'],
  }),
  referrals({ voucher_code_id = '' }) {
    const has_code = !['', '0', 'null'].includes(voucher_code_id);
    const code: Target | false = has_code && ['/gift-code-detail', { voucher_code_id }];
    return { joined: code || ['/not-shared-code'], may_join: code || ['/no-code-assigned'] };
  },
  rebate: ({ redirect_to }, { customer_id }) => ({
    joined: [redirect_to === 'list' ? '/rebate-list' : '/rebate-detail'],
    joined_without_earning: customer_id ? undefined : ['/enroll-rebate'],
    may_join: ['/enroll-rebate'],
  }),
  membership: ({ redirect_to: step_type = 'detail' }) => ({
    joined: ['/active-membership'],
    may_join: ['/enroll-membership', { step_type }],
    past_member: ['/past-membership'],
  }),
};

const blocked = 'Sorry! Your account now blocked. Please fill signup form to activate again.';

/** Opens a loyalty program on the page for the member's standing in it. */
@Service()
export class ProgramGates {
  private readonly addresses = inject(Addresses);
  private readonly api = inject(ApiService);
  private readonly common = inject(CommonService);
  private readonly dialogs = inject(ProgramDialogs);
  private readonly events = inject(EventsService);
  private readonly pages = inject(Pages);
  private readonly ui = inject(UiService);

  /** Only the latest check may navigate. */
  private checks = 0;

  /** Without `ask_server` the member's record decides, at once. */
  async open_program(name: ProgramName, request: GateRequest, ask_server: boolean): Promise<void> {
    const { addresses, common, pages, ui } = this;
    if (!common.signed_in) {
      await pages.go('/login');
      return;
    }
    const member = ask_server ? await this.ask(name) : this.known_member();
    if (!member) return;
    const standing = standing_in(name, member);
    const target = targets[name](request, member)[standing];
    if (target) {
      const { need_to_set_top_back_url: return_here, program_dialog } = request;
      const [page, params] = target;
      const animated = page !== common.current_page_url;
      const is_open = await pages.go(page, params, { return_here, animated });
      if (is_open && program_dialog && name !== 'referrals') this.dialogs.open(name, program_dialog);
    } else {
      ui.show_error(standing === 'discontinued' ? discontinued(name) : earning_off);
      if (!addresses.has_page) await pages.go('/profile');
    }
  }

  private known_member(): MemberFacts {
    const { shop_info, subscriber_data } = this.common;
    return { ...subscriber_data, reward_coupon_status: shop_info.reward_coupon_data?.status === '1' ? '1' : '0' };
  }

  /**
   * Asks the server for the member's standing, as they may have joined outside the app. Returns undefined if the
   * request fails, or the member has navigated meanwhile.
   */
  private async ask(name: ProgramName): Promise<MemberFacts | undefined> {
    const { addresses, api, common, events, pages } = this;
    const { has_page } = addresses;
    const check = ++this.checks;
    const { action, send } = standing_request(name, common);
    const reply: ApiReply<MemberFacts> = await api.ask(action, send, { overlay: has_page, handles: 'message' });
    const may_navigate = reply.here && check === this.checks;
    if (reply.ok) {
      const membership = reply.subscriber_active_membership_data;
      if (membership) common.subscriber_active_membership_data = membership;
      return may_navigate ? reply : undefined;
    }
    if (reply.status === 'lost') {
      // For the rewards, the profile opens even if another page is on screen.
      if (may_navigate && (name === 'rewards' || !has_page)) await pages.go('/profile');
    } else if (reply.status !== 'left') {
      events.publish('on_logout', { message: blocked });
    }
    return undefined;
  }
}
