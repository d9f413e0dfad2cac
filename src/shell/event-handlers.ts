import { inject, Service } from '@angular/core';

import { ApiService, is_refusal } from '../core/server/api';
import { CommonService } from '../core/common';
import { AddVehicleState, ContactUsState, ReviewFormState, ScheduleState, SignupState } from '../core/drafts';
import { AppEvents, EventsService } from '../core/events';
import { Pages } from '../core/pages/pages';
import { SessionService } from '../core/member/session';
import { UiService } from '../core/popups/ui';
import { settings } from '../settings';
import { LazyEventHandlers } from './lazy-event-handlers';
import { ShopService } from '../core/shop/shop-details';

/** Ends the session without a notice or a navigation: the customer has chosen another of the shop's stores. */
const silently = 'just_remove_data';

/** Handles the events that concern the whole app. */
@Service()
export class EventHandlers {
  private readonly api = inject(ApiService);
  private readonly common = inject(CommonService);
  private readonly events = inject(EventsService);
  private readonly lazy_handlers = inject(LazyEventHandlers);
  private readonly pages = inject(Pages);
  private readonly session = inject(SessionService);
  private readonly shop = inject(ShopService);
  private readonly ui = inject(UiService);

  listen(): void {
    const { common, events } = this;
    events.subscribe('on_logout', ({ message = '' }) => void this.on_logout(message));
    events.subscribe('CHECK_PRIVATE_PAGE_TOKENDATA', () => {
      if (!common.signed_in) events.publish('on_logout', { message: 'Please Login to access private Pages.' });
    });
    events.subscribe('check_already_login_on_guest', () => void this.open_home_again());

    events.subscribe('clear_signup_data', () => (common.signupData = new SignupState()));
    events.subscribe('clear_contact_us_data', () => (common.contact_us_data = new ContactUsState()));
    events.subscribe('clear_schedule_data', () => (common.scheduleData = new ScheduleState()));
    events.subscribe('clear_review_form_data', () => (common.reviewFormData = new ReviewFormState()));
    events.subscribe('clear_add_vehicle_data', () => (common.add_vehicle_data = new AddVehicleState()));

    events.subscribe('get_subs_cust_all_unread_count_and_read_latest_msg', (read) => void this.count_unread(read));
    events.subscribe('Refresh:get_main_api_data', () => void this.load_shop());
    this.lazy_handlers.listen();
    if (settings.stand_ins) this.listen_to_tests();
  }

  /** Lets tests publish events that only a phone, a mail or another page can cause. */
  private listen_to_tests(): void {
    document.addEventListener('raise', (event) => {
      const { name, data } = (event as CustomEvent<{ name: 'on_logout'; data: object }>).detail;
      this.events.publish(name, data);
    });
  }

  /** Reloads the shop's details. If that fails there is no notice: the app has the old ones. */
  private async load_shop(): Promise<void> {
    if ((await this.shop.load()) === 'not_connected') await this.pages.show_issue('app_unavailable');
  }

  private async on_logout(message: string): Promise<void> {
    // A guest who requested a member's page keeps their drafts.
    if (this.common.signed_in) this.session.forget();
    if (message === silently) return;
    if (message) this.ui.show_error(message);
    if (this.common.current_page_name !== 'LoginPage') await this.pages.go('/guest-home');
  }

  /** A member has opened a page for guests: opens the member's home page instead. */
  private async open_home_again(): Promise<void> {
    const { page_number } = this.common;
    void this.ui.showLoading();
    const reply = await this.session.sign_in_again('auto_login');
    void this.ui.hideLoading();
    // If a navigation is pending, the member is leaving this page.
    await this.pages.arrived();
    if (reply.ok && page_number === this.common.page_number) await this.pages.go('/member-home');
    else if (is_refusal(reply)) this.events.publish('on_logout', { message: reply.message });
  }

  /** Every reply updates the counters, so the request is enough. */
  private async count_unread(read: AppEvents['get_subs_cust_all_unread_count_and_read_latest_msg']): Promise<void> {
    if (!this.common.signed_in) return;
    await this.api.ask('get_subs_cust_all_unread_count_and_read_latest_msg', read, { purpose: 'background' });
  }
}
