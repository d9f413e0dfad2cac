/*
 * Tests what `open_reward_earn_success_popup` does with a reply: where the popup's answer leads
 * and whether the member stays on the page. The fake `Sheets.open` answers by itself, so the real
 * dialog is never loaded. Navigation ends in the `go` mock, and the star count lands in the real
 * common state.
 */
import { TestBed } from '@angular/core/testing';

import { ApiService } from '../server/api';
import { CommonService } from '../common';
import { Pages } from '../pages/pages';
import type { PopupAnswer } from '../popups/good-news';
import { RewardReply, RewardPopups } from './reward-popups';
import { Sheets } from '../popups/sheets';
import { UiService } from '../popups/ui';

/**
 * Has no `here`, which counts as still on the page, because the code compares it with false.
 */
const earned = {
  status: 'success',
  message: 'Saved',
  is_reward_star_earned_case: true,
  total_earned_star_count: '12',
} as RewardReply;

/** A page whose action has earned stars, and what the member answers to the popup. */
function member_who_answers(popup: () => PopupAnswer | undefined) {
  const go = vi.fn();
  // Calls `popup` only now, after the page number was read, so a test can change the page while
  // the popup is open.
  const open = vi.fn(async () => popup());
  TestBed.configureTestingModule({
    providers: [
      { provide: ApiService, useValue: {} },
      { provide: Pages, useValue: { go } },
      { provide: Sheets, useValue: { open } },
      { provide: UiService, useValue: { show_success: vi.fn() } },
    ],
  });
  return { common: TestBed.inject(CommonService), go, open, rewards: TestBed.inject(RewardPopups) };
}

describe('after an action', () => {
  it.each<[string, RewardReply, PopupAnswer | undefined, string | undefined]>([
    ['that earned nothing', { status: 'success', message: '' }, undefined, undefined],
    ['and a closed popup', earned, undefined, undefined],
    ['and "Continue"', earned, { type: 'do_next_action' }, undefined],
    ['and "View History"', earned, { type: 'open_reward_list' }, '/reward-list'],
    ['and "View Coupon"', earned, { type: 'go_to_coupon_detail', earned_reward_coupon_id: '7' }, '/coupon-detail'],
  ])('%s the member goes on, or to the reward', async (_what, reply, answer, page) => {
    const { go, rewards } = member_who_answers(() => answer);
    expect(await rewards.open_reward_earn_success_popup(reply)).toBe(!page);
    expect(go.mock.calls.map(([path]) => path as string)).toEqual(page ? [page] : []);
  });

  // The page number no longer equals the one read at the start, so the result is false. The star
  // count is stored before the popup opens, so it is '12' all the same.
  it('a popup doesn’t navigate when the member has opened another page', async () => {
    const { common, rewards } = member_who_answers(() => {
      common.page_number++;
      return undefined;
    });
    expect(await rewards.open_reward_earn_success_popup(earned)).toBe(false);
    expect(common.reward_star_count).toBe('12');
  });
});
