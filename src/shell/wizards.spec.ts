/*
 * Tests which page a request for an appointment, a question or a quote opens, and which draft and
 * way back it leaves behind. `visitor_at` builds the real `Wizards` over a fake router, and writes
 * the state of the visitor straight into `CommonService`. Each test then starts a request and
 * compares the log of opened pages, or the fields of that shared service.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { EMPTY } from 'rxjs';

import { CommonService } from '../core/common';
import { ContactUsState } from '../core/drafts';
import { EventsService } from '../core/events';
import { PAGE_ROWS } from '../core/pages/page-rows';
import type { ShopInfo } from '../core/server/records';
import { page_table } from './page-table';
import { Wizards } from './wizards';

/** A visitor on a page of the app, and the pages that open from there. */
function visitor_at(current_page_url: string, shop_info: ShopInfo = {}, token = 'session') {
  // Pages and outside addresses share one list, so a test can also check their order.
  const opened: string[] = [];
  // Only the values of the query are logged, not their keys: '/contact-us-step3' with
  // `contact_subject` "question" becomes "/contact-us-step3 question".
  const navigate = ([path]: string[], { queryParams }: { queryParams: Record<string, string> }) =>
    opened.push([path, ...Object.values(queryParams)].join(' '));
  TestBed.configureTestingModule({
    providers: [
      { provide: Router, useValue: { navigate, events: EMPTY } },
      { provide: PAGE_ROWS, useValue: page_table },
    ],
  });
  const common = TestBed.inject(CommonService);
  // An empty `token` makes a visitor who isn't signed in, whom `contact_shop` sends to
  // '/contact-us-step1'.
  Object.assign(common, { token, current_page_url, current_page_params: { coupon_id: '7' }, appData: { shop_info } });
  const events = TestBed.inject(EventsService);
  events.subscribe('OPEN_MODEL:external_page', ({ url }) => opened.push(url));
  // This replaces the draft object, so read `common.contact_us_data` anew after each request.
  events.subscribe('clear_contact_us_data', () => (common.contact_us_data = new ContactUsState()));
  return { common, opened, wizards: TestBed.inject(Wizards) };
}

describe('a request to the shop', async () => {
  test.each([
    ['question', 'session', '/contact-us-step3 question'],
    ['quote', 'session', '/contact-us-step2 quote'],
    ['question', '', '/contact-us-step1 question'],
    ['quote', '', '/contact-us-step1 quote'],
  ] as const)('for a %s with the session "%s" begins at %s', async (type, token, page) => {
    const { opened, wizards } = visitor_at('/faq', {}, token);
    await wizards.contact_shop({ type });
    expect(opened).toEqual([page]);
  });

  test.each([
    ['/coupon-detail', '/coupon-detail', { coupon_id: '7' }],
    ['/schedule-new-step', '', {}],
  ])('for an appointment from %s returns to "%s"', async (from, back, params) => {
    const { common, opened, wizards } = visitor_at(from);
    await wizards.request_appointment();
    expect(opened).toEqual(['/schedule-new-step']);
    // A request begun on the wizard's own first page records no way back, and drops the coupon's
    // parameters too.
    expect([common.back_page_url, common.back_page_params]).toEqual([back, params]);
  });

  test('for gift codes has its text filled in, and returns to the page that offered it', async () => {
    const { common, wizards } = visitor_at('/no-code-assigned');
    await wizards.contact_shop({ from_no_code_assigned: true });
    expect(common.contact_us_data.contact_text).toMatch(/^I would like to share gift certificates/);
    expect(common.back_page_url).toBe('/no-code-assigned');
    // The second request must not inherit the text of the first: `contact_shop` starts each time
    // from a new `ContactUsState`.
    await wizards.contact_shop({});
    expect(common.contact_us_data).toMatchObject({ asks_for_codes: '', contact_text: '' });
  });

  test('for an appointment opens the shop’s own booking page, if it has one', async () => {
    const url = 'https://book.example/marlow';
    // With an empty address no page is open yet, so '/member-home' has to come first and the
    // booking page opens over it. Both statuses must be '1', and 'iframe' chooses the event that
    // `visitor_at` listens to.
    const { opened, wizards } = visitor_at('', {
      appt_external_url: url,
      appt_external_url_status: '1',
      appt_app_external_url_status: '1',
      appt_external_url_open_method: 'iframe',
    });
    await wizards.request_appointment();
    expect(opened).toEqual(['/member-home', url]);
  });
});
