import { Location } from '@angular/common';
import { inject, Service } from '@angular/core';

import { CommonService } from '../core/common';
import { ask_for_position } from '../core/device/position';
import { EventsService } from '../core/events';
import { inject_later } from '../core/inject-later';
import { Pages } from '../core/pages/pages';
import { SessionService } from '../core/member/session';
import { decoded, isEmail } from '../core/text/text';

/** Addresses that open the guest's home page. */
const start_pages = ['', 'guest-home', 'location-list', 'tour-steps'];

/** Opens the first page. */
@Service()
export class Landing {
  private readonly addresses = inject_later(async () => (await import('../core/pages/addresses')).Addresses);
  private readonly browser_address = inject(Location);
  private readonly common = inject(CommonService);
  private readonly events = inject(EventsService);
  private readonly links = inject_later(async () => (await import('./links')).Links);
  private readonly pages = inject(Pages);
  private readonly session = inject(SessionService);

  /** The address that the app was opened with, without "#/", or that of a notification that was tapped since. */
  address = location.hash.replace(/^#\/?/, '');
  /** A link to follow once there is a page. */
  private waiting_link = '';
  /** The first page has been chosen. */
  done = false;

  async land({ tour = true } = {}): Promise<void> {
    this.done = true;
    await this.open(tour);
    void ask_for_position();
  }

  /** Puts the first address back into the address bar, as long as no page has opened. */
  restore_address(): void {
    if (this.common.page_number === 0) history.replaceState(history.state, '', `${location.search}#/${this.address}`);
  }

  /** Opens another address, such as a mail's link in a tab where the app is already running. */
  async arrive(address: string): Promise<void> {
    this.address = address;
    if (this.done) await this.open(false);
  }

  private async open(tour: boolean): Promise<void> {
    const [page, ...values] = this.address.split('/').map(decoded);
    if (page === '_verificationSuccess') this.sign_in_verified(values);
    else if (page === '_resetPasswordCase') await this.reset_password(values);
    else if (this.common.signed_in) await this.land_member();
    else await this.land_guest(tour);
  }

  /** Follows a link that opened the app. Before there is a page, stores it. */
  async follow(link: string): Promise<void> {
    if (this.done) await (await this.links()).follow(link);
    else this.waiting_link = link;
  }

  private sign_in_verified([token = '', subscriber_id = '']: string[]): void {
    // The token gives access to the account: remove it from the address bar and the history.
    this.browser_address.replaceState('/');
    this.events.publish('email_verified', { token, subscriber_id });
  }

  private async reset_password([email = '', token = '']: string[]): Promise<void> {
    await (await this.links()).open({ type: 'password_reset_confirm_case', data: { email, token } });
  }

  private async land_member(): Promise<void> {
    const { address, common, pages, session } = this;
    if (!address && (await this.follow_waiting_link())) return;
    // The home page doesn't wait for the code that tells addresses apart.
    if (address && address !== 'member-home') await (await this.addresses()).open(address);
    else await pages.go('/member-home');
    // If the session has ended, the next sign-in opens the page.
    void session.refreshed.then((outcome) => {
      if (outcome === 'ended') common.redirect_private_page_data = address;
    });
  }

  private async land_guest(tour: boolean): Promise<void> {
    const { address, common, pages } = this;
    if (await this.follow_waiting_link()) return;
    const [page = '', email = '', ...message] = address.split('/').map(decoded);
    if (page === 'signupa') common.signupData.email = email;
    else if (page !== 'forget-password' && isEmail(email)) common.loginform_email = email;
    common.loginform_msg_type = message.join('/');
    common.redirect_private_page_data = address;

    if (tour && this.tour_is_due()) await pages.go('/tour-steps');
    else if (start_pages.includes(page)) await pages.go('/guest-home');
    else await pages.go(page === 'signupa' || page === 'forget-password' ? `/${page}` : '/login');
  }

  private async follow_waiting_link(): Promise<boolean> {
    const link = this.waiting_link;
    this.waiting_link = '';
    return link !== '' && (await this.links()).follow(link);
  }

  private tour_is_due(): boolean {
    const next = this.common.next_tour_step_show_datetime_data;
    const steps = this.common.shop_info.tour_steps_list;
    return !!steps?.length && (!next || new Date() >= new Date(next));
  }
}
