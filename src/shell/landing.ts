import { Location } from '@angular/common';
import { inject, injectAsync, Service } from '@angular/core';

import { CommonService, DirectOpen } from '../core/common';
import { EventsService } from '../core/events';
import { Pages } from '../core/pages';
import { SessionService } from '../core/session';
import { decoded, isEmail } from '../core/text';
import { page_of } from './page-table';
import { Watch } from './watch';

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

/** Pages for something that a member does once. Whoever has done it finds it on the profile. */
const done_once: Record<string, (common: CommonService) => unknown> = {
  'connect-customer-step1': (common) => common.customer_id,
  'join-birthday-club': (common) => common.subscriber_data?.birthday,
  'join-text-club': (common) => common.subscriber_data?.cell_phone,
};

/** Decides which page is seen first. */
@Service()
export class Landing {
  private readonly browser_address = inject(Location);
  private readonly common = inject(CommonService);
  private readonly events = inject(EventsService);
  private readonly links = injectAsync(async () => (await import('./links')).Links);
  private readonly live_chat = injectAsync(async () => (await import('./live-chat')).LiveChat);
  private readonly pages = inject(Pages);
  private readonly session = inject(SessionService);
  private readonly watch = inject(Watch);

  /** What the address named when the app was opened, without "#/". A notification tapped since takes its place. */
  address = location.hash.replace(/^#\/?/, '');
  /** A link that opened the app before there was a page. */
  private waiting_link = '';
  /** The first page has been chosen. */
  done = false;

  async land(): Promise<void> {
    this.done = true;
    const [word, ...words] = this.address.split('/').map(decoded);
    if (word === '_verificationSuccess') this.take_verified_account(words);
    else if (word === '_resetPasswordCase') await this.reset_password(words);
    else if (this.common.signed_in) await this.land_member();
    else await this.land_guest();
    void this.watch.check_in_user();
  }

  /** Follows a link that opened the app, once there is a page. */
  async follow(link: string): Promise<void> {
    if (this.done) await (await this.links()).follow(link);
    else this.waiting_link = link;
  }

  /** Opens the member page that an address names; the home when there is none to open again. */
  async restore(address: string): Promise<void> {
    const [path = '', query = ''] = address.replace(/^\//, '').split('?');
    const [word = '', ...values] = path.split('/').map(decoded);
    const program = program_cases[word];
    if (program) {
      const [gate, direct_open] = program;
      if (direct_open) this.common[direct_open] = true;
      this.events.publish<Gate>(gate, {});
    } else if (word === 'chat-detail') {
      await this.pages.go('/member-home');
      await (await this.live_chat()).check_chat_exists();
    } else if (done_once[word]?.(this.common)) await this.pages.go('/profile');
    else if (page_of(`/${word}`)?.restore) {
      const by_position = values.length ? (await import('./address-parameters')).parameters_of(word, values) : {};
      await this.pages.go(`/${word}`, { ...by_position, ...Object.fromEntries(new URLSearchParams(query)) });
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

  private take_verified_account([token = '', subscriber_id = '']: string[]): void {
    // The token opens the account: it must not stay in sight or in the history.
    this.browser_address.replaceState('/');
    this.events.publish('email_verified', { token, subscriber_id });
  }

  private async reset_password([email = '', token = '']: string[]): Promise<void> {
    await (await this.links()).open({ type: 'password_reset_confirm_case', data: { email, token } });
  }

  private async land_member(): Promise<void> {
    const { address, common, session } = this;
    if (!address && (await this.follow_waiting_link())) return;
    await this.restore(address);
    // When the session turns out to have ended, the next sign-in opens the page.
    void session.refreshed.then((outcome) => {
      if (outcome === 'ended') common.redirect_private_page_data = address;
    });
  }

  private async land_guest(): Promise<void> {
    const { address, common, pages } = this;
    if (await this.follow_waiting_link()) return;
    const [word, email = '', ...message] = address.split('/').map(decoded);
    if (word === 'signupa') common.signupData.email = email;
    else if (word !== 'forget-password' && isEmail(email)) common.loginform_email = email;
    common.loginform_msg_type = message.join('/');
    common.redirect_private_page_data = address;

    if (this.tour_is_due()) await pages.go('/tour-steps');
    else if (!word) await pages.go('/guest-home');
    else await pages.go(word === 'signupa' || word === 'forget-password' ? `/${word}` : '/login');
  }

  private async follow_waiting_link(): Promise<boolean> {
    const link = this.waiting_link;
    this.waiting_link = '';
    return link !== '' && (await this.links()).follow(link);
  }

  private tour_is_due(): boolean {
    const next = this.common.next_tour_step_show_datetime_data;
    const steps = this.common.shop_info.tour_steps_list;
    return Array.isArray(steps) && steps.length > 0 && (!next || new Date() >= new Date(next));
  }
}
