import { inject, Service } from '@angular/core';

import { CommonService } from '../common';
import { EventsService, GateRequest, ProgramName } from '../events';
import type { PageRow } from './page-row';
import { PageRows } from './page-rows';
import { Pages } from './pages';
import { decoded } from '../text/text';

type Gate = `go_to_${ProgramName}_page`;

/** Addresses that open a loyalty program, some with one of its dialogs. */
const program_cases = new Map<string, [Gate, GateRequest['program_dialog']?]>([
  ['_RewardCase', ['go_to_rewards_page']],
  ['_RewardTermsCase', ['go_to_rewards_page', 'terms']],
  ['_RewardHowWorkCase', ['go_to_rewards_page', 'how_it_works']],
  ['_RefferalCase', ['go_to_referrals_page']],
  ['_RebateCase', ['go_to_rebate_page']],
  ['_RebateTermsCase', ['go_to_rebate_page', 'terms']],
  ['_RebateHowWorkCase', ['go_to_rebate_page', 'how_it_works']],
  ['_MembershipCase', ['go_to_membership_page']],
  ['_MembershipPerkCase', ['go_to_membership_page', 'perks']],
  ['_MembershipHowWorkCase', ['go_to_membership_page', 'how_it_works']],
  ['_MembershipTermsCase', ['go_to_membership_page', 'terms']],
]);

/** Pages for something that a member does once. Once it is done, the address opens the profile instead. */
const done_once = new Map<string, (common: CommonService) => unknown>([
  ['connect-customer-step1', (common) => common.customer_id],
  ['join-birthday-club', (common) => common.subscriber_data?.birthday],
  ['join-text-club', (common) => common.subscriber_data?.cell_phone],
]);

/** Addresses may contain a page's parameters, in the order of its row: "message-details/5/inbox". */
function parameters_in(values: readonly string[], { needs, takes = [] }: PageRow): Record<string, string> {
  const names = [...(needs?.ids ?? []), ...takes];
  return Object.fromEntries(names.flatMap((name, at) => (values[at] ? [[name, values[at]]] : [])));
}

/** Opens the page that an address in a message, card or link refers to. */
@Service()
export class Addresses {
  private readonly common = inject(CommonService);
  private readonly events = inject(EventsService);
  private readonly pages = inject(Pages);
  private readonly rows = inject(PageRows);

  /**
   * Opens a member's page, or the home page when the address has none that can be reopened. With `return_here` the
   * arrow in the header leads back to the page on screen.
   */
  async open(address: string, return_here = false): Promise<void> {
    const [path = '', query = ''] = address.replace(/^\//, '').split('?');
    const [page = '', ...values] = path.split('/').map(decoded);
    const program = program_cases.get(page);
    if (program) {
      const [gate, program_dialog] = program;
      // After a link from outside the app, ask the server first: the member may have joined elsewhere.
      const event = return_here ? (`${gate}_instant` as const) : gate;
      this.events.publish<Gate | `${Gate}_instant`>(event, { program_dialog, need_to_set_top_back_url: return_here });
    } else if (page === 'chat-detail') {
      await this.pages.go('/member-home');
      this.events.publish('find_chat');
    } else if (this.has_done(page)) await this.pages.go('/profile', {}, { return_here });
    else {
      const row = await this.restorable(page);
      if (row) {
        const params = { ...parameters_in(values, row), ...Object.fromEntries(new URLSearchParams(query)) };
        await this.pages.go(`/${row.path}`, params, { return_here });
      } else await this.pages.go('/member-home');
    }
  }

  /** Whether the member has already done what the page is for. */
  has_done(page: string): boolean {
    return !!done_once.get(page)?.(this.common);
  }

  private async restorable(page: string): Promise<PageRow | undefined> {
    if (!page) return undefined;
    await this.rows.complete();
    const row = this.rows.of(`/${page}`);
    return row?.restore && row;
  }

  /** Whether the user may stay on the page on screen: it isn't a page of the start, nor a guest's page for a member. */
  get has_page(): boolean {
    const access = this.rows.on_screen?.access;
    return access === 'open' || access === (this.common.signed_in ? 'member' : 'guest');
  }

  /** A dialog needs a page below it, also when a link has started the app. */
  async ensure_page(): Promise<void> {
    if (!this.has_page) await this.pages.go(this.common.signed_in ? '/member-home' : '/login');
  }
}
