import { TestBed } from '@angular/core/testing';

import { Addresses } from '../core/pages/addresses';
import { CommonService } from '../core/common';
import { EventsService } from '../core/events';
import { PAGE_ROWS } from '../core/pages/page-rows';
import { Sheets } from '../core/popups/sheets';
import { UiService } from '../core/popups/ui';
import { Landing } from './landing';
import { page_table } from './page-table';
import { parse_push_redirect_url, PushTaps } from './push-taps';

const chat = { push_type: 'chat', chat_id: 'c1' };
const message = { push_msg_id: '12' };

test.each([
  [chat, 'chat-detail'],
  [{ ...chat, ...message }, 'chat-detail'],
  [{ push_type: 'chat', chat_id: '', ...message }, 'inbox-messages'],
  [{ push_type: 'special', ...message }, 'inbox-messages'],
  [{ push_type: '', ...message }, 'message-details?msg_id=12&mode=inbox'],
  [{ push_msg_id: '1&mode=trash' }, 'message-details?msg_id=1%26mode%3Dtrash&mode=inbox'],
  [{}, 'inbox-messages'],
  ['text', 'inbox-messages'],
  [undefined, 'inbox-messages'],
])('a notification with %o leads to %s', (userdata, address) => {
  expect(parse_push_redirect_url(userdata)).toBe(address);
});

describe('a tapped notification', () => {
  function taps({ page = '/member-home', dialog = false, leaves = true } = {}) {
    const landing = { address: '', done: true };
    const open = vi.fn();
    const confirm = vi.fn(() => Promise.resolve(leaves));
    TestBed.configureTestingModule({
      providers: [
        { provide: Addresses, useValue: { open } },
        { provide: Landing, useValue: landing },
        { provide: PAGE_ROWS, useValue: page_table },
        { provide: Sheets, useValue: { any_open: dialog, hide_open_model: vi.fn() } },
        { provide: UiService, useValue: { confirm } },
      ],
    });
    const common = TestBed.inject(CommonService);
    Object.assign(common, { token: 't', current_page_url: page });
    const open_chat = vi.fn();
    TestBed.inject(EventsService).subscribe('open_chat', open_chat);
    return { common, confirm, landing, open, open_chat, taps: TestBed.inject(PushTaps) };
  }

  test.each([
    ['a plain page', {}, 0, 1],
    ['a form', { page: '/contact-us-step2' }, 1, 1],
    ['a form that the member won’t leave', { page: '/contact-us-step2', leaves: false }, 1, 0],
    ['a dialog', { dialog: true }, 1, 1],
  ])('on %s', async (_where, state, asked, opened) => {
    const { confirm, open, open_chat, taps: pushed } = taps(state);
    await pushed.follow(message);
    expect(confirm).toHaveBeenCalledTimes(asked);
    expect(open).toHaveBeenCalledTimes(opened);
    await pushed.follow(chat);
    expect(open_chat).toHaveBeenCalledTimes(opened);
  });

  test('before the first page decides which page opens first; a guest’s is ignored', async () => {
    const { common, landing, open, taps: pushed } = taps();
    landing.done = false;
    await pushed.follow(chat);
    await pushed.follow(message);
    expect(landing.address).toBe('message-details?msg_id=12&mode=inbox');
    common.token = '';
    await pushed.follow(chat);
    expect(landing.address).toBe('message-details?msg_id=12&mode=inbox');
    expect(open).not.toHaveBeenCalled();
  });

  test('replaces an earlier one about which the member is still being asked', async () => {
    const { confirm, open, taps: pushed } = taps({ dialog: true });
    await Promise.all([pushed.follow({}), pushed.follow(message)]);
    expect(confirm).toHaveBeenCalledTimes(1);
    expect(open).toHaveBeenCalledExactlyOnceWith('message-details?msg_id=12&mode=inbox');
  });

  test('for the chat leaves an open chat alone', async () => {
    const { common, confirm, open_chat, taps: pushed } = taps({ dialog: true });
    common.is_chat_modal_open = true;
    await pushed.follow(chat);
    expect(confirm).not.toHaveBeenCalled();
    expect(open_chat).not.toHaveBeenCalled();
  });
});
