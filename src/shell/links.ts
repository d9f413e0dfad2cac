/*
 * Turns a link into an action in the app. `follow` matches a raw link on the device, while
 * `follow_in_text` lets the server name the type; both end in `open`, which looks that type up in
 * `destinations`. An entry there is either a destination or a function that gets the link's data
 * and returns a destination or does the work itself. Named destinations go through `Addresses`,
 * pairs of path and parameters through `Pages`.
 */
import { inject, Service } from '@angular/core';

import { Addresses } from '../core/pages/addresses';
import { ApiService } from '../core/server/api';
import { CommonService } from '../core/common';
import { ConstantService } from '../core/shop/constant';
import { AppEvents, EventsService } from '../core/events';
import { openLink } from '../core/pages/open-link';
import type { Address, PagePath } from '../core/pages/page-row';
import { HandOver, PageParams, Pages } from '../core/pages/pages';
import { Sheets } from '../core/popups/sheets';
import { LinkData, LinkMatch, LinkType, match_link } from './link-match';
import { MailRequests } from './mail-requests';

/**
 * `open` tells this pair from a named address by its being an object, not a string. The parameters
 * may be left out, as in `['/faq']`.
 */
export type PageDestination = readonly [path: Address, params?: PageParams];
/** A member's page or program by its address in the app, or any page by its path. */
type Destination = PagePath | `_${string}Case` | PageDestination;

/** Opens what a link is about: a page, a program, a question to the customer. */
@Service()
export class Links {
  private readonly addresses = inject(Addresses);
  private readonly api = inject(ApiService);
  private readonly common = inject(CommonService);
  private readonly constant = inject(ConstantService);
  private readonly events = inject(EventsService);
  private readonly mail_requests = inject(MailRequests);
  private readonly pages = inject(Pages);
  private readonly sheets = inject(Sheets);

  /**
   * The record type demands an entry for each `LinkType`, so a new row in the link tables doesn't
   * compile until it has a destination here. The functions run only when a link is opened.
   */
  private readonly destinations: Record<
    LinkType,
    Destination | ((data: LinkData) => Destination | Promise<boolean | void> | void)
  > = {
    // The email is stored before the navigation starts, so it is in place when the page opens. A
    // link without one clears the email of an earlier link.
    login: ({ email = '' }) => {
      this.common.loginform_email = email;
      return this.go_as_guest('/login');
    },
    signup: () => this.go_as_guest('/signupa'),
    password_reset_confirm_case: (data) => this.reset_password(data),
    activate_account: ({ email = '', token = '', subscriber_id = '' }) =>
      this.events.publish('activate_account', { email, token, subscriber_id }),

    profile: 'profile',
    customer_connect_step1: 'connect-customer-step1',
    join_birthday_club: 'join-birthday-club',
    join_text_club: 'join-text-club',

    rewards: '_RewardCase',
    open_reward_terms: '_RewardTermsCase',
    open_how_reward_works: '_RewardHowWorkCase',
    referrals: '_RefferalCase',
    rebates: '_RebateCase',
    open_rebate_terms: '_RebateTermsCase',
    open_how_rebate_works: '_RebateHowWorkCase',
    memberships: '_MembershipCase',
    open_membership_perks: '_MembershipPerkCase',
    open_how_membership_works: '_MembershipHowWorkCase',
    open_membership_terms: '_MembershipTermsCase',
    // With `id` "7" this opens `/coupon-detail` with `coupon_id` "7"; without an id it falls back
    // to the list.
    coupons: ({ id }) => (id ? ['/coupon-detail', { coupon_id: id }] : ['/unused-coupons']),

    // The details need both values. A link with only a `ronumber` leads to `/member-home`.
    view_service_detail_page_case: ({ vehicle_filter, ronumber }) =>
      vehicle_filter && ronumber
        ? ['/view-single-service-details', { vehicle_filter, ronumber, mode: 'all' }]
        : ['/member-home'],
    manage_vehicle_reminder_case: ({ vehicle_profile_id }) => ['/manage-vehicle-reminders', { vehicle_profile_id }],
    oem_maintenance_detail_case: ({ vehicle_profile_id, miles }) => [
      '/single-maintenance-schedule-details',
      { vehicle_profile_id, miles },
    ],
    recall_detail_case: ({ vehicle_profile_id, recall_number, campaign_number }) => [
      '/single-recall-details',
      { vehicle_profile_id, recall_number, campaign_number },
    ],

    create_appt: () => this.events.publish('OPEN_SCHEDULE_STEPS'),
    confirm_appt_email_case: (data) => this.mail_requests.answer_appointment('confirm_appt', data),
    cancel_appt_email_case: (data) => this.mail_requests.answer_appointment('cancel_appt', data),
    // The event waits until `ensure_page` has finished. `url` is the whole address: `match_link`
    // adds it to the data, and so does `follow_in_text`.
    reservation_url_next_step: async ({ url = '' }) => {
      await this.addresses.ensure_page();
      this.events.publish('OPEN_MODEL:external_page', { url });
    },
    // Any mode other than "quote", a missing one included, counts as a question.
    contact_us: ({ mode }) =>
      this.events.publish('OPEN_CONTACT_US_STEPS', { type: mode === 'quote' ? 'quote' : 'question' }),
    makepayment: ['/create-invoice'],
    // `match_link` takes `invoice_key` from the query parameter `s` and sets it to an empty string
    // if that is missing, a case which `open_invoice` handles.
    payinvoice: ({ invoice_key }) => this.mail_requests.open_invoice(invoice_key),

    special: ['/online-specials'],
    reviews: ['/reviews'],
    write_review: () => this.pages.start_wizard('/review-form-step1'),
    faqs: ['/faq'],
    our_team: ['/our-team'],
  };

  /** Returns false if the app doesn't know the link. */
  async follow(link: string): Promise<boolean> {
    // The result tells whether the link was recognised, not whether its page opened: once there is
    // a match it is true, whatever `open` did.
    const match = match_link(link, this.constant);
    if (match) await this.open(match);
    return !!match;
  }

  /** With `return_here` the header's arrow returns to the current page. */
  async open({ type, data }: LinkMatch, return_here = false): Promise<void> {
    const entry = this.destinations[type];
    // Awaiting covers entries that return a destination at once as well as those that return a
    // promise. A boolean or undefined means that the function has done the work itself; it passes
    // neither test below, so no second navigation follows.
    const destination = typeof entry === 'function' ? await entry(data) : entry;
    if (typeof destination === 'string') await this.addresses.open(destination, return_here);
    else if (typeof destination === 'object') await this.pages.go(destination[0], destination[1], { return_here });
  }

  /** Follows a link in the server's texts, after asking the server what it opens. */
  async follow_in_text({ url }: AppEvents['parse_deeplink_using_api']): Promise<void> {
    const reply = await this.api.ask('parse_deeplink_url', { url }, { overlay: true, handles: 'refusals' });
    // Without `here` nothing opens, neither in the app nor outside it.
    if (!reply.here) return;
    // A reply without a type gets the empty string, which is no key of `destinations`, so the link
    // opens externally. `Object.hasOwn` also keeps out inherited names such as "toString", which
    // an `in` test would accept.
    const { open_as_external, matched_deeplink_type: type = '', matched_deeplink_data: data } = reply;
    // The app has no page for it, but the shop's site has.
    if (open_as_external || !Object.hasOwn(this.destinations, type)) {
      openLink(url);
      return;
    }
    // The link may be in a dialog.
    this.sheets.hide_open_model();
    // The cast holds because the check above has found the type among the keys. `url` comes last
    // so that it wins over a `url` in the server's data.
    await this.open({ type: type as LinkType, data: { ...data, url } });
  }

  /**
   * A signed-in member goes to the profile instead, and `hand_over` is dropped: a password reset
   * link opened while signed in doesn't pass its token on. For a guest the values travel in
   * `hand_over`, apart from the page's parameters, which stay empty.
   */
  private go_as_guest(path: Address, hand_over: HandOver = {}): Promise<boolean> {
    return this.common.signed_in ? this.pages.go('/profile') : this.pages.go(path, {}, { hand_over });
  }

  /** Navigates even if the page is already on screen: it reads the token only as it opens. */
  private async reset_password({ email = '', token = '' }: LinkData): Promise<void> {
    await this.go_as_guest('/forget-password', { password_reset: { email, token } });
  }
}
