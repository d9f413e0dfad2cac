/*
 * Checks how `ApiService.ask` builds a request, reads the reply and decides what the caller, the
 * customer and the session get from it. A stub replaces `fetch`: it records the request in `sent`
 * and hands its answer over to `send_reply`, so a test can change the session or the page while
 * the request is under way. The messages shown and the sessions ended are collected in `notices`
 * and `endings`. Tests must wait for the request to appear in `sent` before they reply, because
 * `send_reply` is set at that moment.
 */
import { TestBed } from '@angular/core/testing';

import { ApiService } from './api';
import { CommonService } from '../common';
import { ConstantService } from '../shop/constant';
import { keep_early_reply } from './early-replies';
import { EventsService } from '../events';
import { SessionService } from '../member/session';
import { connection_lost, UiService } from '../popups/ui';
import type { Stored } from '../device/stored-values';
import { settings } from '../../settings';

describe('a request to the server', () => {
  // Answers the latest request; null makes it fail as without a network. A further request
  // replaces this function, so a test with two open requests has to keep the first one itself.
  let send_reply: (reply: object | null) => void;
  let sent: { url: string; body: Record<string, Record<string, unknown>> }[];
  const notices: string[] = [];
  const endings: (string | undefined)[] = [];
  let common: CommonService;
  let api: ApiService;

  beforeEach(() => {
    localStorage.clear();
    sent = [];
    // The arrays are constants that the stubs push to, so they are emptied in place.
    notices.length = endings.length = 0;
    vi.stubGlobal('fetch', (url: string, options?: { body: string }) => {
      // An action of the kind "read" has no body, and is recorded with an empty one.
      sent.push({ url, body: JSON.parse(options?.body ?? '{}') as never });
      return new Promise((resolve, reject) => {
        send_reply = (reply) =>
          reply ? resolve({ ok: true, text: async () => JSON.stringify(reply) }) : reject(new Error('no network'));
      });
    });
    vi.spyOn(console, 'warn').mockImplementation(() => undefined);
    const ui = { show_error: (text: string) => notices.push(text), showLoading: vi.fn(), hideLoading: vi.fn() };
    // Stands in for the popups with the three methods that `ask` calls.
    TestBed.configureTestingModule({ providers: [{ provide: UiService, useValue: ui }] });
    common = TestBed.inject(CommonService);
    api = TestBed.inject(ApiService);
    TestBed.inject(ConstantService).choose_location('0');
    TestBed.inject(EventsService).subscribe('on_logout', ({ message }) => endings.push(message));
    // Signs a member in. Without a token `ask` would send no `auto_append_data`, and
    // "member_not_found" would end no session.
    Object.assign(common, { token: 'secret', subscriber_id: '501', customer_id: '20417' });
  });
  afterEach(() => vi.unstubAllGlobals());

  // Sends `auto_login`, runs `meanwhile` between the request and its reply, and returns the result
  // of `ask`.
  async function ask(reply: object | null, meanwhile: () => unknown = () => undefined, options = {}) {
    const asked = api.ask('auto_login', null, options);
    await vi.waitFor(() => expect(sent).toHaveLength(1));
    meanwhile();
    // A successful `auto_login` without a token and subscriber id counts as lost, so both are
    // filled in. A null stays null, for a lost connection.
    send_reply(reply && { token: 'secret', subscriber_id: '501', ...reply });
    return asked;
  }

  const payment = { amount: '120.00', invoice_number: '7', invoice_id: '' };

  const ids = { subscriber_id: '501', customer_id: '20417' };
  // The columns are the name, changes to the session, the data, the options and the expected
  // `post_data`. In the second row two values are undefined, which JSON would drop; they must
  // arrive as empty texts.
  it.each([
    ['the member’s ids with the data', {}, payment, {}, { ...ids, ...payment }],
    [
      'an empty text for what earlier replies have lacked',
      { customer_id: undefined },
      { ...payment, invoice_id: undefined },
      {},
      { ...ids, customer_id: '', ...payment },
    ],
    ['the data alone, if it names somebody itself', {}, payment, { without_ids: true }, payment],
  ])('sends %s', async (_what, session, send, options, expected) => {
    Object.assign(common, session);
    // Not awaited, as no reply is sent.
    void api.ask('set_payment_intent', send as typeof payment, options);
    await vi.waitFor(() => expect(sent).toHaveLength(1));
    expect(sent[0]?.url).toBe('/api/v7.9/101/0/set_payment_intent');
    expect(sent[0]?.body['post_data']).toEqual(expected);
  });

  it('sends the session of a member, and none for a guest', async () => {
    void api.ask('set_payment_intent', payment);
    await vi.waitFor(() => expect(sent).toHaveLength(1));
    expect(sent[0]?.body['auto_append_data']).toMatchObject({ token: 'secret', os_type: 'web' });

    common.token = '';
    void api.ask('set_payment_intent', payment);
    await vi.waitFor(() => expect(sent).toHaveLength(2));
    expect(sent[1]?.body).not.toHaveProperty('auto_append_data');
  });

  const refused = { status: 'error', message: 'Not now' };
  const unknown = { status: 'member_not_found', message: 'Who?', email: 'dana@example.com' };
  const as_guest = (): void => void (common.token = '');
  // `ask` remembers the page number when it starts, so a different one at the reply means that the
  // user has moved on.
  const leave_page = (): unknown => common.page_number++;
  const sign_out = (): void => TestBed.inject(SessionService).forget();

  // The columns after the name are the reply, what happens before it, the options, the resulting
  // status, the messages shown and the sessions ended. For the guest, the token is cleared after
  // sending: no session is left to end, so "member_not_found" is shown like another refusal, with
  // "Who?".
  it.each([
    ['a success', { status: 'success', message: '' }, undefined, {}, 'success', [], []],
    ['a refusal', refused, undefined, {}, 'error', ['Not now'], []],
    ['a refusal that the page handles', refused, undefined, { handles: ['error'] }, 'error', [], []],
    ['a refusal that the page words itself', refused, undefined, { handles: 'message' }, 'error', [], []],
    ['an account that is gone, with "message"', unknown, undefined, { handles: 'message' }, 'left', [], ['Who?']],
    ['no reply', null, undefined, {}, 'lost', [], []],
    ['no reply to a save', null, undefined, { purpose: 'save' }, 'lost', [connection_lost], []],
    ['an account that is gone', unknown, undefined, {}, 'left', [], ['Who?']],
    ['an unknown account of a guest', unknown, as_guest, {}, 'member_not_found', ['Who?'], []],
    ['a refusal after the user has left the page', refused, leave_page, {}, 'left', [], []],
    [
      'a success after the user has left the page',
      { status: 'success' },
      leave_page,
      { outlives_page: true },
      'success',
      [],
      [],
    ],
    ['anything after a sign-out', refused, sign_out, { outlives_page: true }, 'left', [], []],
    ['an account that is gone, after a sign-out', unknown, sign_out, {}, 'left', [], []],
  ])('handles %s', async (_what, reply, meanwhile, options, status, shown, ended) => {
    const result = await ask(reply, meanwhile, options);
    expect(result.status).toBe(status);
    expect(notices).toEqual(shown);
    expect(endings).toEqual(ended);
  });

  // Writes to the browser's storage directly, past the app's own copy in memory, as another tab
  // would.
  const store = (name: keyof Stored, value: string) =>
    localStorage.setItem(`${settings.database_name}/${name}`, JSON.stringify(value));
  const renew_elsewhere = (subscriber_id: string) => (): void => {
    store('TOKEN_DATA_KEY', 'newer');
    store('subscriber_id', subscriber_id);
  };

  // A repeat needs a token that differs from the refused one and belongs to the same member. The
  // first row finds it in memory, the second in storage. In the third the stored id is 502 instead
  // of 501, so the newer token isn't used.
  it.each([
    ['is sent again with the token of a request that has replaced it', () => (common.token = 'newer'), true],
    ['is sent again with the token from another tab', renew_elsewhere('501'), true],
    ['ends the session, though another tab has signed in another member', renew_elsewhere('502'), false],
    ['ends the session in the only tab', () => store('TOKEN_DATA_KEY', 'secret'), false],
  ])('whose token the server has ended %s', async (_what, meanwhile, is_repeated) => {
    // This action repeats the token in its data, so the repeat must replace it in both places.
    const asked = api.ask('check_rebate_enrolled', { token: 'secret' });
    await vi.waitFor(() => expect(sent).toHaveLength(1));
    meanwhile();
    send_reply(unknown);
    if (is_repeated) {
      // Until the second request is sent, `send_reply` still belongs to the first, which is
      // already answered.
      await vi.waitFor(() => expect(sent).toHaveLength(2));
      expect(sent[1]?.body).toMatchObject({ post_data: { token: 'newer' }, auto_append_data: { token: 'newer' } });
      send_reply({ status: 'success' });
    }
    expect((await asked).status).toBe(is_repeated ? 'success' : 'left');
    expect(endings).toEqual(is_repeated ? [] : ['Who?']);
    expect(sent).toHaveLength(is_repeated ? 2 : 1);
  });

  const list_url = '/api/v7.9/101/get_location_list';
  // The early reply goes to whichever request is sent next: `auto_login` in the second row uses it
  // up, so both actions are fetched. The text "{}" has no status and counts as lost, but these
  // rows compare just the requests sent.
  it.each([
    ['once', '{}', ['get_location_list', 'get_location_list'], ['get_location_list']],
    ['only for the next request', '{}', ['auto_login', 'get_location_list'], ['auto_login', 'get_location_list']],
    ['unless it was lost', null, ['get_location_list'], ['get_location_list']],
  ] as const)('uses a reply from before the start %s', async (_when, early, asked, expected) => {
    keep_early_reply(list_url, early ? Promise.resolve(early) : Promise.reject(new Error('no network')));
    for (const action of asked) void api.ask(action, null);
    await vi.waitFor(() => expect(sent.map(({ url }) => url.split('/').at(-1))).toEqual(expected));
  });

  // The success lacks both fields of which a location list needs one. It counts as lost, and isn't
  // fetched instead.
  it('checks a reply from before the start like any other', async () => {
    keep_early_reply(list_url, Promise.resolve('{"status":"success"}'));
    expect((await api.ask('get_location_list', null)).status).toBe('lost');
    expect(sent).toEqual([]);
  });

  it('ignores the old balance in a late reply to a request from before a redemption', async () => {
    const renewed = { status: 'success', token: 'secret', subscriber_id: '501' };
    const list = api.ask('auto_login', null);
    await vi.waitFor(() => expect(sent).toHaveLength(1));
    // The redemption's request will overwrite `send_reply`.
    const reply_to_list = send_reply;
    const redemption = api.ask('set_payment_intent', payment);
    await vi.waitFor(() => expect(sent).toHaveLength(2));
    send_reply({ status: 'success', available_rebate_balance: '5.00' });
    await redemption;
    reply_to_list({ ...renewed, available_rebate_balance: '25.00', unread_coupon_count: 3 });
    await list;
    // The older request may not set the balance back from 5.00 to 25.00. Its coupon count is still
    // taken, since the newer reply had none.
    expect(common).toMatchObject({ available_rebate_balance: '5.00', unread_coupon_count: '3' });
  });

  it.each([
    [
      { mileage: 61112, rows: [{ id: 7 }, null, 'null'] },
      { mileage: '61112', rows: [{ id: '7' }] },
    ],
    [
      { phone: null, birthday: 'null', resp_status: 'null', date_completed: '0000-00-00' },
      { phone: '', birthday: '', resp_status: 'null', date_completed: '' },
    ],
    // A 0 that means no isn't a text, and a null isn't a no.
    [
      { is_paid: 0, is_due: 1, enrolled_for_reward: 0, is_show_rebate: null },
      { is_paid: 0, is_due: '1', enrolled_for_reward: 0, is_show_rebate: null },
    ],
    // These are compared with "0".
    [
      { is_show_dollars: 0, is_code_assigned: 0 },
      { is_show_dollars: '0', is_code_assigned: '0' },
    ],
    // 0 is nobody's id, but that of a shop with one location.
    [
      { customer_id: 0, id: 0, location_id: 0, checkout_reward_star_count: 0, mileage: 0 },
      { customer_id: '', id: '', location_id: '0', checkout_reward_star_count: '', mileage: '0' },
    ],
  ])('reads %j as %j', async (sent_values, expected) => {
    // The comparison ignores further fields such as `ok` and `here`, but a list must match in
    // length, which proves that the empty rows are dropped.
    expect(await ask({ status: 'success', ...sent_values })).toMatchObject(expected);
  });

  it('sends nothing before a store is chosen: the app’s own host would get the token', async () => {
    TestBed.inject(ConstantService).APP_DATA_API_URL = '';
    // Calls the service directly, because the helper would wait for a request that isn't sent.
    expect((await api.ask('auto_login', null)).status).toBe('lost');
    expect(sent).toEqual([]);
  });

  // Neither has a status, which `auto_login` needs.
  it.each([[[]], [{ message: 'Internal error' }]])('counts the reply %j as lost', async (reply) => {
    expect((await ask(reply)).status).toBe('lost');
  });

  it('resolves a save even if the user has left the page, and says so with `here`', async () => {
    // A "load" would resolve as "left" here.
    expect(await ask({ status: 'success' }, leave_page, { purpose: 'save' })).toMatchObject({ ok: true, here: false });
  });

  it('keeps the address of an account that is gone for the sign-in, and stores the counters of any reply', async () => {
    await ask({ ...unknown, unread_coupon_count: '2', open_invoice_count: 3 });
    expect(common.loginform_email).toBe('dana@example.com');
    // The text 2 and the number 3 are added up, not joined to 23, although this reply ends the
    // session.
    expect(common.top_gear_count).toBe(5);
  });
});
