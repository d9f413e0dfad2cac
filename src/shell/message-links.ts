/*
 * Turns the link name in a message into something to open. `follow` looks the name up in a table
 * whose entries are either a ready target or a function that works it out from the message,
 * perhaps after asking the server or the member. A text is a link type and goes to Links, a pair
 * of address and parameters goes to Pages, and undefined ends the matter, either because a
 * function has already published an event or shown a notice, or because nothing should open.
 */
import { inject, Service } from '@angular/core';

import { Addresses } from '../core/pages/addresses';
import { ApiService } from '../core/server/api';
import { CommonService } from '../core/common';
import { EventsService } from '../core/events';
import type { Address } from '../core/pages/page-row';
import { Pages } from '../core/pages/pages';
import { SessionService } from '../core/member/session';
import { connection_lost, UiService } from '../core/popups/ui';
import type { MessageDetails } from '../messages/actions';
import { discontinued } from '../programs/shared/standing';
import type { LinkType } from './link-match';
import { Links, PageDestination } from './links';

/** What a link opens: the target of a mail's link, by its type, or a page. undefined if nothing is left to open. */
type Target = LinkType | PageDestination | undefined;

/** Pages for what a member does only once, with the notice for a member who has done it. */
const done_once = {
  'connect-customer-step1': 'You have already connected to your account on file.',
  'join-birthday-club': 'You have already joined our birthday club.',
  'join-text-club': 'You have already joined our text club.',
};

/**
 * The text of a question, not a notice: it replaces the one in `done_once` while the invite is
 * still unanswered.
 */
const invited = "You're almost there! You need to reply JOIN to the opt-in invite we sent you.";

/** Follows the links of the shop's messages, which have their own names for the targets of mailed links. */
@Service()
export class MessageLinks {
  private readonly addresses = inject(Addresses);
  private readonly api = inject(ApiService);
  private readonly common = inject(CommonService);
  private readonly events = inject(EventsService);
  private readonly links = inject(Links);
  private readonly pages = inject(Pages);
  private readonly session = inject(SessionService);
  private readonly ui = inject(UiService);

  /**
   * Names are matched exactly, capitals included. The functions run only when a message is
   * followed, so they see the ids of that message and the state of that moment. A function that
   * needs the services is wrapped in an arrow function to keep `this`; those that only read the
   * message stand at the end of the file.
   */
  private readonly targets = new Map<string, Target | ((message: MessageDetails) => Target | Promise<Target> | void)>([
    ['rewards_page', 'rewards'],
    ['open_rewards_terms', 'open_reward_terms'],
    ['rebates_page', 'rebates'],
    ['open_rebate_terms', 'open_rebate_terms'],
    ['memberships_page', 'memberships'],
    ['open_membership_terms', (message) => this.show_membership_terms(message)],
    ['referral_page', (message) => this.open_referrals(message)],
    ['UnusedCouponsPage', 'coupons'],
    ['ActivateCodePage', ['/activate-code']],
    ['OnlineSpecialsPage', 'special'],

    ['ScheduleStep1Page', 'create_appt'],
    ['UpcomingApptPage', appointment_of],
    ['view_invoice_page', invoice_of],
    ['create_invoice_page', 'makepayment'],
    ['HistoryPage', visit_of],

    ['VehiclesPage', ['/active-vehicles']],
    ['SingleRecallDetailsPage', (message) => this.check_vehicle(message, 'recall_detail_case')],
    [
      'SingleMaintenanceScheduleDetailsPage',
      (message) => this.offer_appointment('View Recommended Service', message, 'oem_maintenance_detail_case'),
    ],
    ['RegistrationReminderPage', (message) => this.check_vehicle(message, reminder('/registration-reminder', message))],
    ['EmissionReminderPage', (message) => this.check_vehicle(message, reminder('/emission-reminder', message))],
    [
      'OilChangeReminderPage',
      (message) =>
        this.offer_appointment('Reset Oil Change Reminder', message, reminder('/oil-change-reminder', message)),
    ],
    [
      'TireRotationReminderPage',
      (message) =>
        this.offer_appointment('Reset Tire Rotation Reminder', message, reminder('/tire-rotation-reminder', message)),
    ],

    ['ConnectCustomerStep1Page', () => this.open_once('connect-customer-step1')],
    ['JoinBirthdayClubPage', () => this.open_once('join-birthday-club')],
    ['JoinTextClubPage', () => this.open_once('join-text-club')],
    ['InboxMessagesPage', ['/inbox-messages']],
    // The member is signed in already.
    ['LoginPage', 'profile'],
    ['ProfilePage', 'profile'],

    ['contact', 'contact_us'],
    ['ReviewFormStep1Page', 'write_review'],
    ['ReviewsPage', 'reviews'],
    ['OurTeamPage', 'our_team'],
    ['FaqPage', 'faqs'],
    ['privacy', () => this.events.publish('OPEN_MODEL:privacyPolicy')],
    ['terms', () => this.events.publish('OPEN_MODEL:termsService')],
  ]);

  /**
   * Links expects `id` and `miles`, so the coupon's id and the message's mileage are passed under
   * these names too, as empty texts if missing. With coupon_id '9001', UnusedCouponsPage becomes
   * the type 'coupons' with id '9001', which opens that coupon.
   */
  async follow(message: MessageDetails): Promise<void> {
    const { app_push_link_redirect: name, coupon_id: id = '', maintenance_shcedule_miles: miles = '' } = message;
    // Asks `has` first, so that only an unknown name falls back to the profile. A function that
    // returns undefined doesn't: its link has been dealt with.
    const entry = this.targets.has(name) ? this.targets.get(name) : 'profile';
    const target = typeof entry === 'function' ? await entry(message) : entry;
    // The other ids keep their own names. `id` and `miles` come after the spread, so they win over
    // properties of the same name.
    if (typeof target === 'string') await this.links.open({ type: target, data: { ...message, id, miles } }, true);
    else if (target) await this.pages.go(target[0], target[1], { return_here: true });
  }

  /**
   * The shop's setting comes first, so even a message with a membership id gets the notice if the
   * shop has no membership menu. Without an id, the general memberships target opens instead of
   * the terms.
   */
  private show_membership_terms({ membership_id }: MessageDetails): Target {
    if (!this.common.shop_info.is_show_membership_menu) {
      this.ui.show_error(discontinued('membership'));
      return undefined;
    }
    if (!membership_id) return 'memberships';
    this.events.publish('OPEN_MODEL:membership_terms', { type: 'terms', membership_id });
    return undefined;
  }

  /**
   * Returns nothing, so `follow` opens no page after the event. A missing voucher is sent as an
   * empty text.
   */
  private open_referrals({ voucher_code_id = '' }: MessageDetails): void {
    this.events.publish('go_to_referrals_page_instant', { voucher_code_id, need_to_set_top_back_url: true });
  }

  /** Checks that the vehicle still exists: the message may be old. */
  private async check_vehicle({ vehicle_profile_id = '' }: MessageDetails, target: Target): Promise<Target> {
    const reply = await this.api.ask('get_subs_single_vehicle_details', { vehicle_profile_id }, { overlay: true });
    // Needs both flags. Otherwise the link ends here, and this method shows no notice of its own.
    return reply.ok && reply.here ? target : undefined;
  }

  /** Lets the member choose between the app's page and an appointment with the shop. */
  private async offer_appointment(text: string, message: MessageDetails, target: Target): Promise<Target> {
    // Without a button title, the second item of the list is false instead of a choice, and only
    // the app's page is offered.
    const { appointment_button_title: request = '' } = this.common.shop_info;
    const choice = await this.ui.choose([{ text, value: 'app' }, !!request && { text: request, value: 'shop' }]);
    // An appointment needs no check of the vehicle. Only the choice of the app's page asks the
    // server, and a closed sheet ends the link without a request.
    if (choice === 'shop') return 'create_appt';
    return choice ? this.check_vehicle(message, target) : undefined;
  }

  /**
   * The parameter's type ties each page to a notice in `done_once`, and its name without the slash
   * also forms the address.
   */
  private async open_once(page: keyof typeof done_once): Promise<Target> {
    // Remembered before the wait. `open_page` raises the number with each page it opens, so a
    // different number afterwards means that the member has moved on and shouldn't be pulled away.
    const { page_number } = this.common;
    // The member may have done it on the shop's web site, or at the counter.
    void this.ui.showLoading();
    // Has to finish before `has_done` is asked, which would otherwise judge by old data.
    const refreshed = await this.session.get_logged_in_user_data();
    void this.ui.hideLoading();
    if (refreshed === 'lost') this.ui.show_error(connection_lost);
    // A lost connection has its notice by now; an ended session stops here without one.
    if (refreshed !== 'ok' || page_number !== this.common.page_number) return undefined;
    if (!this.addresses.has_done(page)) return [`/${page}`];
    // A pending invite passes `has_done` as well, so it must be caught before the notice that the
    // member has already joined.
    if (page === 'join-text-club' && this.common.subscriber_data?.cell_phone_status === 'PENDING') {
      return this.offer_invite();
    }
    this.ui.show_error(done_once[page]);
    return 'profile';
  }

  private async offer_invite(): Promise<Target> {
    // Declining sends nothing and leaves the current page open.
    if (!(await this.ui.confirm(invited, 'Resend Opt-in Invite', 'Not now'))) return undefined;
    const reply = await this.api.ask('resend_text_club_opt_in_invite', {}, { overlay: true });
    if (!reply.ok) return undefined;
    this.ui.show_success(reply.message);
    // The message is shown in either case, but the profile opens only if `here` is set.
    return reply.here ? 'profile' : undefined;
  }
}

/**
 * Called inside the table's arrow functions, because the parameters need the vehicle of the
 * message.
 */
function reminder(path: Address, { vehicle_profile_id }: MessageDetails): Target {
  return [path, { vehicle_profile_id, from_type: 'edit_vehicle_page' }];
}

/**
 * An id of '0' counts as none. With manual_schedule_id '0' and schedule_id '12', `appt_id` becomes
 * empty and the details open for schedule 12; with '0' and an empty text, the list of upcoming
 * appointments opens.
 */
function appointment_of(message: MessageDetails): Target {
  const [appt_id, schedule_id] = [message.manual_schedule_id, message.schedule_id].map((id) => (id === '0' ? '' : id));
  return appt_id || schedule_id ? ['/appt-details', { appt_id, schedule_id, mode: 'upcoming' }] : ['/upcoming-appt'];
}

/**
 * Without an id, the list opens with the open invoices.
 */
function invoice_of({ invoice_id }: MessageDetails): Target {
  return invoice_id ? ['/invoice-detail', { invoice_id }] : ['/invoice-list', { invoice_list_status: 'open' }];
}

/**
 * Needs both values to find the visit. If either is missing, nothing opens, as there is no list to
 * fall back to here.
 */
function visit_of({ vehicle_filter, ronumber }: MessageDetails): Target {
  if (!vehicle_filter || !ronumber) return undefined;
  return ['/view-single-service-details', { vehicle_filter, ronumber, mode: 'on_file' }];
}
