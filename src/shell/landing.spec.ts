/*
 * Checks which page Landing opens first, for guests and members, with various addresses, waiting
 * links and mailed tokens. The helper puts the address into the location, replaces Pages by a
 * recorder and runs the real Landing against the real page table. The tests then compare the
 * recorded pages, or what was left in CommonService for later forms and sign-ins.
 */
import { TestBed } from '@angular/core/testing';

import { CommonService } from '../core/common';
import { EventsService } from '../core/events';
import { PAGE_ROWS } from '../core/pages/page-rows';
import { HandOver, PageParams, Pages } from '../core/pages/pages';
import { Refreshed, SessionService } from '../core/member/session';
import { Landing } from './landing';
import { page_table } from './page-table';

/**
 * One step and an empty date are enough for tour_is_due: without a date, the tour is due at once.
 */
const tour_due = { appData: { shop_info: { tour_steps_list: [{}] } }, next_tour_step_show_datetime_data: '' };
/**
 * The two club addresses depend on these fields: with a birthday the birthday club leads to the
 * profile, while the empty phone number leaves the text club open to join.
 */
const member = { token: 'session', subscriber_data: { birthday: '04-12', cell_phone: '' } };

/** Opens the app at an address, after `link` if there is one, and returns what it opens. */
async function land(address: string, state: object = {}, link = '', refreshed: Refreshed = 'ok') {
  // This has to come before Landing is injected, because its address field reads the hash when the
  // service is created.
  window.location.hash = address && `#/${address}`;
  const opened: string[] = [];
  let handed_over: HandOver = {};
  const go = async (path: string, params: PageParams = {}, { hand_over = {} }: { hand_over?: HandOver } = {}) => {
    handed_over = hand_over;
    // Parameter values follow the path, separated by spaces, so a coupon with the id "a|b c" is
    // recorded as "/coupon-detail a|b c".
    return opened.push([path, ...Object.values(params)].join(' '));
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: Pages, useValue: { go } },
      { provide: PAGE_ROWS, useValue: page_table },
    ],
  });
  const common = Object.assign(TestBed.inject(CommonService), state);
  // Set before land() runs, because land_member attaches its callback to this promise.
  TestBed.inject(SessionService).refreshed = Promise.resolve(refreshed);
  // A program's address publishes an event instead of calling go, so it is recorded here.
  TestBed.inject(EventsService).subscribe('go_to_rewards_page', () => opened.push('rewards'));
  const landing = TestBed.inject(Landing);
  // Landing isn't done yet, so this only stores the link, and land() follows it later.
  if (link) await landing.follow(link);
  await landing.land();
  // A second page would appear after a comma, so the comparisons also prove that just one page was
  // opened.
  return { opened: opened.join(), common, handed_over };
}

describe('the first page', () => {
  // The hash outlives a test and would otherwise be the address of the next one.
  afterEach(() => (window.location.hash = ''));

  const faqs = 'https://www.marlowstreet.example/faqs';
  // No page belongs to this link, so following it returns false and the guest goes on to the tour.
  const unknown = 'https://www.marlowstreet.example/visit';
  test.each([
    ['a guest', '', {}, '', '/guest-home'],
    ['a guest who was choosing a store', 'location-list', {}, '', '/guest-home'],
    ['a guest at a member page', 'unused-coupons', {}, '', '/login'],
    ['a guest who resets a password', 'forget-password', {}, '', '/forget-password'],
    ['a guest who has not seen the tour', 'unused-coupons', tour_due, '', '/tour-steps'],
    ['a guest with a link', 'unused-coupons', tour_due, faqs, '/faq'],
    ['a guest with an unknown link', '', tour_due, unknown, '/tour-steps'],
    ['a guest with a mailed token', `_resetPasswordCase/dana%40example.com/t`, tour_due, faqs, '/forget-password'],
    ['a member', '', member, '', '/member-home'],
    ['a member at a page', 'coupon-detail?coupon_id=a%7Cb%20c', { ...member, ...tour_due }, '', '/coupon-detail a|b c'],
    ['a member at an old form of an address', 'message-details/5/inbox', member, '', '/message-details 5 inbox'],
    ['a member at a page that no longer exists', 'old-page', member, '', '/member-home'],
    ['a member at a club they have joined', 'join-birthday-club', member, '', '/profile'],
    ['a member at a club they can join', 'join-text-club', member, '', '/join-text-club'],
    ['a member at a program', '_RewardCase', member, '', 'rewards'],
    ['a member at a page, with a link', 'profile', member, faqs, '/profile'],
    ['a member with a link', '', member, faqs, '/faq'],
    ['a member with a mailed token', `_resetPasswordCase/dana%40example.com/t`, member, '', '/profile'],
  ])('of %s', async (_who, address, state, link, page) => {
    expect((await land(address, state, link)).opened).toBe(page);
  });

  // The address is split at each slash, so the message arrives in two parts and has to be joined
  // with a slash again. Both values are stored before the tour opens.
  test('stores what the address contains for the forms after the tour', async () => {
    const { common } = await land('signupa/dana%40example.com/cy9IaSB0/aGVyZQ==', tour_due);
    expect(common.signupData.email).toBe('dana@example.com');
    expect(common.loginform_msg_type).toBe('cy9IaSB0/aGVyZQ==');
  });

  test('stores the member page that a guest requested until the sign-in', async () => {
    const { common } = await land('coupon-detail?coupon_id=7');
    expect(common.redirect_private_page_data).toBe('coupon-detail?coupon_id=7');
  });

  // The page still opens, since land_member doesn't wait for the refresh. The promise here is
  // already resolved, so its callback has stored the address by the time land() returns.
  test('is stored for the next sign-in if the session has ended', async () => {
    const { common } = await land('unused-coupons', member, '', 'ended');
    expect(common.redirect_private_page_data).toBe('unused-coupons');
  });

  // The token travels in hand_over and not in the parameters, which is why the table above expects
  // "/forget-password" with nothing after it.
  test('gets a mailed token', async () => {
    const { handed_over } = await land('_resetPasswordCase/dana%40example.com/secret');
    expect(handed_over.password_reset).toEqual({ email: 'dana@example.com', token: 'secret' });
  });
});
