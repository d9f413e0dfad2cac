/*
 * Checks that following a member's card publishes the right event with the right data. Each row
 * gives a card's link, the event to listen for and the data expected with it.
 */
import { TestBed } from '@angular/core/testing';

import { CommonService } from '../../core/common';
import { EventsService } from '../../core/events';
import { Pages } from '../../core/pages';
import { HomeWays } from './home-ways';

const from_here = { need_to_set_top_back_url: true };

/** What a card asks the shell for. Cards that name a page are walked through in the browser. */
it.each([
  ['rewards', 'go_to_rewards_page_instant', from_here],
  ['membership', 'go_to_membership_page_instant', from_here],
  ['rebate', 'go_to_rebate_page_instant', from_here],
  ['refer_friends', 'go_to_referrals_page_instant', from_here],
  ['request_appointment', 'OPEN_SCHEDULE_STEPS', undefined],
  ['request_quote', 'OPEN_CONTACT_US_STEPS', { type: 'quote' }],
  ['ask_question', 'OPEN_CONTACT_US_STEPS', { type: 'question' }],
] as const)('a member’s card "%s" leads on', (link_url, event, data) => {
  TestBed.configureTestingModule({ providers: [{ provide: Pages, useValue: {} }] });
  TestBed.inject(CommonService).token = 'secret';
  const heard = vi.fn();
  // The listener has to be in place before `follow` runs, or it would miss the event.
  TestBed.inject(EventsService).subscribe(event, heard);
  TestBed.inject(HomeWays).follow({ type: 'custom', link_url });
  expect(heard).toHaveBeenCalledExactlyOnceWith(data);
});
