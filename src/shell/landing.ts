import { inject, Service } from '@angular/core';

import { CommonService, DirectOpen } from '../core/common';
import { EventsService } from '../core/events';
import { Pages } from '../core/pages';
import { decoded } from '../core/text';
import { page_of } from './page-table';

type Gate = 'go_to_rewards_page' | 'go_to_referrals_page' | 'go_to_rebate_page' | 'go_to_membership_page';

/** Addresses that lead into a loyalty program, some with a dialog of it that opens at once. */
const program_cases: Record<string, [Gate, DirectOpen?]> = {
  _RewardCase: ['go_to_rewards_page'],
  _RewardTermsCase: ['go_to_rewards_page', 'is_direct_open_reward_terms_case'],
  _RewardHowWorkCase: ['go_to_rewards_page', 'is_direct_open_how_reward_works'],
  _RefferalCase: ['go_to_referrals_page'],
  _RebateCase: ['go_to_rebate_page'],
  _RebateTermsCase: ['go_to_rebate_page', 'is_direct_open_rebate_terms_case'],
  _RebateHowWorkCase: ['go_to_rebate_page', 'is_direct_open_how_rebate_works'],
  _MembershipCase: ['go_to_membership_page'],
  _MembershipPerkCase: ['go_to_membership_page', 'is_direct_open_membership_perks'],
  _MembershipHowWorkCase: ['go_to_membership_page', 'is_direct_open_how_membership_works'],
  _MembershipTermsCase: ['go_to_membership_page', 'is_direct_open_membership_terms'],
};

/** Decides which page is seen first. */
@Service()
export class Landing {
  private readonly common = inject(CommonService);
  private readonly events = inject(EventsService);
  private readonly pages = inject(Pages);

  /** What the address named when the app was opened, without "#/". */
  private readonly address = location.hash.replace(/^#\/?/, '');

  async land(): Promise<void> {
    if (this.common.signed_in) await this.restore(this.address);
    else await this.land_guest();
  }

  /** Opens the member page that an address names; the home when there is none to open again. */
  async restore(address: string): Promise<void> {
    const [word = '', query = ''] = address.replace(/^\//, '').split('?');
    const program = program_cases[word];
    if (program) {
      const [gate, direct_open] = program;
      if (direct_open) this.common[direct_open] = true;
      this.events.publish<Gate>(gate, {});
    } else if (word === 'chat-detail') {
      await this.pages.go('/member-home');
      this.events.publish('open_chat');
    } else if (page_of(`/${word}`)?.restore) {
      await this.pages.go(`/${word}`, Object.fromEntries(new URLSearchParams(query)));
    } else await this.pages.go('/member-home');
  }

  /** Whether the visitor can stay where they are. The start's own pages pass, and a member doesn't stay on a guest's. */
  get has_page(): boolean {
    const access = page_of(this.common.current_page_url)?.access;
    return access === 'open' || access === (this.common.signed_in ? 'member' : 'guest');
  }

  /** What opens over a page needs one below it, also when a link has started the app. */
  async ensure_page(): Promise<void> {
    if (!this.has_page) await this.pages.go(this.common.signed_in ? '/member-home' : '/login');
  }

  private async land_guest(): Promise<void> {
    const { common, pages } = this;
    const [word, email = '', message = ''] = this.address.split('/').map(decoded);
    if (word === 'signupa') common.signupData.email = email;
    else if (word !== 'forget-password') common.loginform_email = email;
    common.loginform_msg_type = message;

    if (this.tour_is_due()) await pages.go('/tour-steps');
    else if (!word) await pages.go('/guest-home');
    else await pages.go(word === 'signupa' || word === 'forget-password' ? `/${word}` : '/login');
  }

  private tour_is_due(): boolean {
    const next = this.common.next_tour_step_show_datetime_data;
    const steps = this.common.shop_info.tour_steps_list;
    return Array.isArray(steps) && steps.length > 0 && (!next || new Date() >= new Date(next));
  }
}
