import { TestBed } from '@angular/core/testing';

import { ApiService } from './api';
import { CommonService } from '../common';
import { ConstantService } from '../shop/constant';
import { EventsService } from '../events';
import { SessionService } from '../member/session';
import { connection_lost, UiService } from '../popups/ui';

describe('asking the server', () => {
  let answer: (reply: object | null) => void;
  let sent: { url: string; body: Record<string, Record<string, unknown>> }[];
  const notices: string[] = [];
  const endings: (string | undefined)[] = [];
  let common: CommonService;
  let api: ApiService;

  beforeEach(() => {
    localStorage.clear();
    sent = [];
    notices.length = endings.length = 0;
    vi.stubGlobal('fetch', (url: string, options?: { body: string }) => {
      sent.push({ url, body: JSON.parse(options?.body ?? '{}') as never });
      return new Promise((resolve, reject) => {
        answer = (reply) =>
          reply ? resolve({ ok: true, text: async () => JSON.stringify(reply) }) : reject(new Error('no network'));
      });
    });
    vi.spyOn(console, 'warn').mockImplementation(() => undefined);
    const ui = { show_error: (text: string) => notices.push(text), showLoading: vi.fn(), hideLoading: vi.fn() };
    TestBed.configureTestingModule({ providers: [{ provide: UiService, useValue: ui }] });
    common = TestBed.inject(CommonService);
    api = TestBed.inject(ApiService);
    TestBed.inject(ConstantService).choose_location('0');
    TestBed.inject(EventsService).subscribe('on_logout', ({ message }) => endings.push(message));
    Object.assign(common, { token: 'secret', subscriber_id: '501', customer_id: '20417' });
  });
  afterEach(() => vi.unstubAllGlobals());

  async function ask(reply: object | null, meanwhile: () => unknown = () => undefined, options = {}) {
    const asked = api.ask('auto_login', null, options);
    await vi.waitFor(() => expect(sent).toHaveLength(1));
    meanwhile();
    answer(reply && { token: 'secret', subscriber_id: '501', ...reply });
    return asked;
  }

  const payment = { amount: '120.00', invoice_number: '7', invoice_id: '' };

  it('sends the session of a member beside the data, and nothing of it for a guest', async () => {
    void api.ask('set_payment_intent', payment);
    await vi.waitFor(() => expect(sent).toHaveLength(1));
    expect(sent[0]?.url).toBe('/api/v7.9/101/0/set_payment_intent');
    expect(sent[0]?.body['post_data']).toEqual({ subscriber_id: '501', customer_id: '20417', ...payment });
    expect(sent[0]?.body['auto_append_data']).toMatchObject({ token: 'secret', os_type: 'web' });

    common.token = '';
    void api.ask('set_payment_intent', payment);
    await vi.waitFor(() => expect(sent).toHaveLength(2));
    expect(sent[1]?.body).not.toHaveProperty('auto_append_data');
  });

  const refused = { status: 'error', message: 'Not now' };
  const unknown = { status: 'member_not_found', message: 'Who?', email: 'dana@example.com' };
  const as_guest = (): void => void (common.token = '');
  const renew_token = (): void => void (common.token = 'newer');
  const leave_page = (): unknown => common.page_number++;
  const sign_out = (): void => TestBed.inject(SessionService).forget();

  it.each([
    ['a success', { status: 'success', message: '' }, undefined, {}, 'success', [], []],
    ['a refusal', refused, undefined, {}, 'error', ['Not now'], []],
    ['a refusal that the page deals with', refused, undefined, { handles: ['error'] }, 'error', [], []],
    ['a refusal that the page puts in its own words', refused, undefined, { handles: 'words' }, 'error', [], []],
    ['an account that is gone, whatever the words', unknown, undefined, { handles: 'words' }, 'left', [], ['Who?']],
    ['no answer', null, undefined, {}, 'lost', [], []],
    ['no answer to what was sent', null, undefined, { kind: 'save' }, 'lost', [connection_lost], []],
    ['an account that is gone', unknown, undefined, {}, 'left', [], ['Who?']],
    ['an account that is unknown by a token from before', unknown, renew_token, {}, 'lost', [], []],
    ['an account that a guest doesn’t have', unknown, as_guest, {}, 'member_not_found', ['Who?'], []],
    ['a refusal to a page that was left', refused, leave_page, {}, 'left', [], []],
    [
      'a success for a page that was left',
      { status: 'success' },
      leave_page,
      { outlives_page: true },
      'success',
      [],
      [],
    ],
    ['anything after a sign-out', refused, sign_out, { outlives_page: true }, 'left', [], []],
    ['an account that is gone, after a sign-out', unknown, sign_out, {}, 'left', [], []],
  ])('takes %s for what it is', async (_what, reply, meanwhile, options, status, shown, ended) => {
    const result = await ask(reply, meanwhile, options);
    expect(result.status).toBe(status);
    expect(notices).toEqual(shown);
    expect(endings).toEqual(ended);
  });

  it('knows that a list which was asked for before a redemption has the balance of before', async () => {
    const renewed = { status: 'success', token: 'secret', subscriber_id: '501' };
    const list = api.ask('auto_login', null);
    await vi.waitFor(() => expect(sent).toHaveLength(1));
    const answer_list = answer;
    const redemption = api.ask('set_payment_intent', payment);
    await vi.waitFor(() => expect(sent).toHaveLength(2));
    answer({ status: 'success', available_rebate_balance: '5.00' });
    await redemption;
    answer_list({ ...renewed, available_rebate_balance: '25.00', unread_coupon_count: 3 });
    await list;
    expect(common).toMatchObject({ available_rebate_balance: '5.00', unread_coupon_count: '3' });
  });

  it('reads numbers as texts and "null" as nothing, and leaves no to a question', async () => {
    const odd = {
      mileage: 61112,
      phone: null,
      birthday: 'null',
      is_paid: 0,
      is_due: 1,
      enrolled_for_reward: 0,
      rows: [{ id: 7 }, null, 'null'],
    };
    const reply = await ask({ status: 'success', ...odd });
    const shape = { mileage: '61112', phone: '', birthday: '', is_paid: 0, is_due: '1', rows: [{ id: '7' }] };
    expect(reply).toMatchObject({ ...shape, enrolled_for_reward: 0 });
  });

  it.each([[[]], [{ message: 'Internal error' }]])('takes %j for no answer', async (reply) => {
    expect((await ask(reply)).status).toBe('lost');
  });

  it('tells a save what the server has done, also when its page was left, and that there is nowhere to go on', async () => {
    expect(await ask({ status: 'success' }, leave_page, { kind: 'save' })).toMatchObject({ ok: true, here: false });
  });

  it('keeps the address of an account that is gone for the sign-in, and takes over the counters of any reply', async () => {
    await ask({ ...unknown, unread_coupon_count: '2', open_invoice_count: 3 });
    expect(common.loginform_email).toBe('dana@example.com');
    expect(common.top_gear_count).toBe(5);
  });
});
