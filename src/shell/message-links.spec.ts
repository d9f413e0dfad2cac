/*
 * Checks where the links in messages lead, by running the real MessageLinks and Links against
 * fakes of the server, the pages, the session and the popups. What these open, send and show goes
 * into one log in the order of the calls, and `follow` joins it into a single text. A case
 * therefore compares the whole outcome, and an empty text means that nothing was logged. The first
 * table goes through the link names and their ids, the second varies the answers of the server and
 * the member.
 */
import { TestBed } from '@angular/core/testing';

import { ApiService } from '../core/server/api';
import { CommonService } from '../core/common';
import { EventsService } from '../core/events';
import { PAGE_ROWS } from '../core/pages/page-rows';
import { PageParams, Pages } from '../core/pages/pages';
import type { SubscriberData } from '../core/server/records';
import { SessionService } from '../core/member/session';
import { UiService } from '../core/popups/ui';
import type { MessageDetails } from '../messages/actions';
import { MessageLinks } from './message-links';
import { page_table } from './page-table';

/**
 * The surroundings of one case. Left empty, the member has no data, closes every sheet or
 * question, and the server accepts each request.
 */
interface World {
  member?: Partial<SubscriberData>;
  /** What the member taps in a sheet or a question. */
  choice?: unknown;
  /**
   * Makes every request fail, as the fake `ask` has one answer for all actions.
   */
  is_refused?: boolean;
  /**
   * The result of refreshing the member's data, which the pages for things done only once wait
   * for.
   */
  refreshed?: 'ok' | 'ended' | 'lost';
}

/** Follows a link, and returns all that it opened, sent and showed, as texts. */
async function follow(name: string, ids: Partial<MessageDetails> = {}, world: World = {}): Promise<string> {
  const log: string[] = [];
  const { member = {}, choice, is_refused = false, refreshed = 'ok' } = world;
  // Stands in for `Pages.go`, and also checks what holds for every link: the address exists in the
  // page table, and the page is opened with `return_here`.
  const go = (path: string, params: PageParams = {}, { return_here = false } = {}) => {
    // Drops empty and undefined values, so an appointment with a blank `appt_id` and `schedule_id`
    // '12' is logged as schedule_id=12&mode=upcoming.
    const known = Object.entries(params).filter(([, value]) => value) as [string, string][];
    const query = new URLSearchParams(known).toString();
    expect(page_table.some((row) => `/${row.path}` === path)).toBe(true);
    expect(return_here).toBe(true);
    log.push(query ? `${path}?${query}` : path);
  };
  // Logs the action before it answers, so a refused request still shows up in the text. The
  // parameters aren't logged.
  const ask = (action: string) => {
    log.push(action);
    return Promise.resolve({ ok: !is_refused, here: true, message: 'Sent' });
  };
  const ui = {
    // Doesn't log the sheet, and answers with the choice of the case. An empty list of choices
    // gives 0, which counts as no choice.
    choose: (choices: { text: string }[]) => Promise.resolve(choices.length && choice),
    confirm: () => Promise.resolve(choice),
    show_error: (message: string) => log.push(message),
    show_success: (message: string) => log.push(message),
    showLoading: () => undefined,
    hideLoading: () => undefined,
  };
  // Classes that aren't listed here, such as Links, Addresses and CommonService, are the real
  // ones.
  TestBed.configureTestingModule({
    providers: [
      { provide: ApiService, useValue: { ask } },
      { provide: PAGE_ROWS, useValue: page_table },
      { provide: Pages, useValue: { go, start_wizard: (path: string) => log.push(path) } },
      { provide: SessionService, useValue: { get_logged_in_user_data: () => Promise.resolve(refreshed) } },
      { provide: UiService, useValue: ui },
    ],
  });
  const common = TestBed.inject(CommonService);
  // Without the membership flag, the link to the membership terms would end in a notice. The
  // button title adds the shop's option to the reminder sheets.
  common.appData = { shop_info: { is_show_membership_menu: true, appointment_button_title: 'Book a visit' } };
  common.subscriber_data = member as SubscriberData;
  // Replaces `publish`, so no listener runs. The data are logged as JSON, which keeps the order of
  // the properties: the expected texts depend on that order.
  vi.spyOn(TestBed.inject(EventsService), 'publish').mockImplementation((event, data?: unknown) => {
    log.push(data ? `${event} ${JSON.stringify(data)}` : event);
  });
  // The ids come last, so a case can override the mode as well.
  const message = { app_push_link_redirect: name, mode: 'inbox', ...ids } as MessageDetails;
  await TestBed.inject(MessageLinks).follow(message);
  return log.join(', ');
}

const vehicle = { vehicle_profile_id: '7001' };
/**
 * In the order in which `reminder` lists its parameters, since the query is compared as text.
 */
const reminder = 'vehicle_profile_id=7001&from_type=edit_vehicle_page';
/**
 * Comes before the address in the expected texts, because the vehicle is checked before its page
 * opens.
 */
const checked = 'get_subs_single_vehicle_details';
/**
 * Has no braces, so that a case can put other properties before it.
 */
const from_message = '"need_to_set_top_back_url":true';

// Ids come in pairs of cases where their presence changes the target: without `invoice_id` the
// link opens the list, with '5' it opens that invoice. The last row differs from a known name only
// in its capitals, and so ends at the profile like any unknown name.
test.each<[name: string, ids: Partial<MessageDetails>, to: string, world?: World]>([
  ['privacy', {}, 'OPEN_MODEL:privacyPolicy'],
  ['terms', {}, 'OPEN_MODEL:termsService'],
  ['contact', {}, 'OPEN_CONTACT_US_STEPS {"type":"question"}'],
  ['rewards_page', {}, `go_to_rewards_page_instant {${from_message}}`],
  ['open_rewards_terms', {}, `go_to_rewards_page_instant {"program_dialog":"terms",${from_message}}`],
  ['rebates_page', {}, `go_to_rebate_page_instant {${from_message}}`],
  ['open_rebate_terms', {}, `go_to_rebate_page_instant {"program_dialog":"terms",${from_message}}`],
  ['memberships_page', {}, `go_to_membership_page_instant {${from_message}}`],
  ['open_membership_terms', {}, `go_to_membership_page_instant {${from_message}}`],
  [
    'open_membership_terms',
    { membership_id: '31' },
    'OPEN_MODEL:membership_terms {"type":"terms","membership_id":"31"}',
  ],
  ['referral_page', { voucher_code_id: '7' }, `go_to_referrals_page_instant {"voucher_code_id":"7",${from_message}}`],
  ['UnusedCouponsPage', {}, '/unused-coupons'],
  ['UnusedCouponsPage', { coupon_id: '9001' }, '/coupon-detail?coupon_id=9001'],
  ['UpcomingApptPage', { manual_schedule_id: '0', schedule_id: '' }, '/upcoming-appt'],
  ['UpcomingApptPage', { manual_schedule_id: '', schedule_id: '12' }, '/appt-details?schedule_id=12&mode=upcoming'],
  ['ConnectCustomerStep1Page', {}, '/connect-customer-step1'],
  ['JoinBirthdayClubPage', {}, '/join-birthday-club'],
  ['JoinTextClubPage', {}, '/join-text-club'],
  [
    'SingleRecallDetailsPage',
    { ...vehicle, recall_number: 'WRB-26', campaign_number: '26V' },
    `${checked}, /single-recall-details?vehicle_profile_id=7001&recall_number=WRB-26&campaign_number=26V`,
  ],
  [
    'SingleMaintenanceScheduleDetailsPage',
    { ...vehicle, maintenance_shcedule_miles: '60000' },
    `${checked}, /single-maintenance-schedule-details?vehicle_profile_id=7001&miles=60000`,
    { choice: 'app' },
  ],
  ['RegistrationReminderPage', vehicle, `${checked}, /registration-reminder?${reminder}`],
  ['EmissionReminderPage', vehicle, `${checked}, /emission-reminder?${reminder}`],
  ['OilChangeReminderPage', vehicle, `${checked}, /oil-change-reminder?${reminder}`, { choice: 'app' }],
  ['TireRotationReminderPage', vehicle, `${checked}, /tire-rotation-reminder?${reminder}`, { choice: 'app' }],
  ['HistoryPage', { vehicle_filter: 'V:1' }, ''],
  [
    'HistoryPage',
    { vehicle_filter: 'V:1', ronumber: '48213' },
    '/view-single-service-details?vehicle_filter=V%3A1&ronumber=48213&mode=on_file',
  ],
  ['ReviewFormStep1Page', {}, '/review-form-step1'],
  ['OnlineSpecialsPage', {}, '/online-specials'],
  ['ReviewsPage', {}, '/reviews'],
  ['ScheduleStep1Page', {}, 'OPEN_SCHEDULE_STEPS'],
  ['view_invoice_page', {}, '/invoice-list?invoice_list_status=open'],
  ['view_invoice_page', { invoice_id: '5' }, '/invoice-detail?invoice_id=5'],
  ['create_invoice_page', {}, '/create-invoice'],
  ['OurTeamPage', {}, '/our-team'],
  ['FaqPage', {}, '/faq'],
  ['ProfilePage', {}, '/profile'],
  ['InboxMessagesPage', {}, '/inbox-messages'],
  ['VehiclesPage', {}, '/active-vehicles'],
  ['LoginPage', {}, '/profile'],
  ['ActivateCodePage', {}, '/activate-code'],
  ['vehiclespage', {}, '/profile'],
])('the link %s with %o leads to %s', async (name, ids, to, world) => {
  // Rows without a world pass undefined, for which `follow` uses its default.
  expect(await follow(name, ids, world)).toBe(to);
});

/**
 * Counts as having joined, so the link leads to the question about the invite and not to the page.
 */
const invited = { cell_phone: '973-555-0188', cell_phone_status: 'PENDING' } as const;
const resent = 'resend_text_club_opt_in_invite';

// Cases in which the link stops early or takes another way. Where the log ends tells how far it
// got: a refused invite leaves only the request, while one that was sent adds the server's message
// and the profile.
test.each<[what: string, name: string, world: World, log: string]>([
  ['a vehicle that is gone', 'RegistrationReminderPage', { is_refused: true }, checked],
  ['a service that the member leaves to the shop', 'OilChangeReminderPage', { choice: 'shop' }, 'OPEN_SCHEDULE_STEPS'],
  ['a sheet that was closed', 'OilChangeReminderPage', {}, ''],
  [
    'a club that the member is in',
    'JoinBirthdayClubPage',
    { member: { birthday: '04-12' } },
    'You have already joined our birthday club., /profile',
  ],
  ['an invite that the member leaves pending', 'JoinTextClubPage', { member: invited }, ''],
  ['an invite that is sent again', 'JoinTextClubPage', { member: invited, choice: true }, `${resent}, Sent, /profile`],
  [
    'an invite that the server doesn’t send again',
    'JoinTextClubPage',
    { member: invited, choice: true, is_refused: true },
    resent,
  ],
  ['an account that has ended', 'JoinTextClubPage', { refreshed: 'ended' }, ''],
])('%s', async (_what, name, world, log) => {
  // Each case gets the vehicle, though only the reminder links use it.
  expect(await follow(name, vehicle, world)).toBe(log);
});
