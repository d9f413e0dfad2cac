import { TestBed } from '@angular/core/testing';

import type { Reply } from './actions';
import { ApiService } from './api';
import { CommonService } from './common';
import { Payment, Spending } from './spending';
import { UiService } from './ui';

type Course = 'refused' | 'lost before it came' | 'taken, answer lost' | 'taken late, answer lost';
type Answer = Reply & { ok: boolean };
const lost: Answer = { ok: false, status: 'lost', message: '' };

/** A server that takes $100 with each payment. */
class Server {
  paid = 20;
  payments = 0;
  /** What becomes of the next payments; all others go well. */
  courses: Course[] = [];
  reachable = true;
  breaks_after_payment = false;

  ask = async (action: string): Promise<Answer> => {
    if (!this.reachable) return lost;
    if (action === 'get_coupons') return { ...success, available_rebate_balance: this.paid } as Answer;
    this.payments++;
    if (this.breaks_after_payment) this.reachable = false;
    const course = this.courses.shift();
    if (course === 'refused') return { ok: false, status: 'error', message: 'Not now' };
    if (course === 'taken late, answer lost') setTimeout(() => (this.paid += 100), 5000);
    else if (course !== 'lost before it came') this.paid += 100;
    return course || !this.reachable ? lost : success;
  };
}
const success: Answer = { ok: true, status: 'success', message: 'Thank you!' };

let server: Server;
let said: string[];
/** The app that runs now; one that was closed hears nothing more. */
let running = 0;

async function start_app(): Promise<Spending> {
  await vi.advanceTimersByTimeAsync(10);
  TestBed.resetTestingModule();
  const run = ++running;
  const ask = async (action: string): Promise<Answer> => {
    const answer = await server.ask(action);
    return run === running ? answer : new Promise(() => undefined);
  };
  const say = (text: string): unknown => said.push(text);
  const show_alert = ({ lines }: { lines: string[] }): unknown => said.push(...lines);
  const ui = { hideLoading: vi.fn(), show_alert, show_error: say, show_success: say, showLoading: vi.fn() };
  TestBed.configureTestingModule({
    providers: [
      { provide: ApiService, useValue: { ask } },
      { provide: UiService, useValue: ui },
    ],
  });
  Object.assign(TestBed.inject(CommonService), { subscriber_id: '501', token: 'secret' });
  return TestBed.inject(Spending);
}

function bill(shown = server.paid, name = 'Invoice 1'): Payment<'redeem_rebate_balance', 'get_coupons'> {
  return {
    name,
    action: 'redeem_rebate_balance',
    send: { redeem_amount: '100.00' },
    proof: { action: 'get_coupons', send: { mode: 'unused' }, field: 'available_rebate_balance', shown },
  };
}

beforeEach(() => {
  vi.useFakeTimers();
  localStorage.clear();
  server = new Server();
  said = [];
});
afterEach(() => vi.useRealTimers());

describe.each<[string, Course[]]>([
  ['goes well', []],
  ['is refused', ['refused']],
  ['is lost before it comes to the server', ['lost before it came']],
  ['is taken, and the answer lost', ['taken, answer lost']],
  ['is still worked on when the line breaks', ['taken late, answer lost']],
  ['is lost twice', ['lost before it came', 'taken late, answer lost']],
])('a payment that %s', (_what, courses) => {
  test.each([
    ['by card', false, false],
    ['by card, the app closed in between', false, true],
    ['by wallet', true, false],
    ['by wallet, the app closed in between', true, true],
  ])('is made once, however often it is asked for: %s', async (_how, wallet, closed) => {
    server.courses = [...courses];
    const take = vi.fn(async () => ({ redeem_amount: 'intent' }));
    let app = await start_app();
    for (let tap = 1; tap <= 4; tap++) {
      // The page still shows the bill as it was.
      const payment = { ...bill(20), ...(wallet && { take }) };
      void app.pay(payment);
      void app.pay(payment);
      await vi.advanceTimersByTimeAsync(closed ? 500 : 60_000);
      if (!closed) continue;
      app = await start_app();
      void app.settle();
      await vi.advanceTimersByTimeAsync(20_000);
    }
    expect(server.paid).toBe(120);
    if (wallet) expect(take).toHaveBeenCalledOnce();
    expect(localStorage).toHaveLength(0);
  });
});

test('after a lost answer nothing is paid for anything before the server has said what became of it', async () => {
  const app = await start_app();
  const common = TestBed.inject(CommonService);
  const pay = async (name: string) => {
    const payment = bill(server.paid, name);
    const proof = { ...payment.proof, send: { mode: 'unused' as const, token: common.token } };
    const paid = app.pay({ ...payment, proof });
    await vi.advanceTimersByTimeAsync(60_000);
    return paid;
  };
  server.breaks_after_payment = true;
  await pay('Invoice 1');
  await pay('Invoice 2');
  expect([server.payments, app.in_doubt()]).toEqual([1, true]);
  expect(JSON.stringify(localStorage)).not.toContain(common.token);

  server.reachable = true;
  server.breaks_after_payment = false;
  await app.settle();
  expect(said.at(-1)).toBe('Your payment went through: Invoice 1');
  expect(await pay('Invoice 2')).toMatchObject({ ok: true });
  expect([server.paid, app.in_doubt()]).toEqual([220, false]);
});

test.each([
  [20, '10.00', false],
  [20, '20.00', true],
  ['1,220.00', 1220, true],
  [null, '', true],
  [null, undefined, true],
])('of a bill that has come to %s, a page that shows %s can pay: %s', async (told, shown, ok) => {
  const app = await start_app();
  server.paid = told as number;
  const payment = bill();
  expect(await app.pay({ ...payment, proof: { ...payment.proof, shown } })).toMatchObject({ ok });
  expect(server.payments).toBe(ok ? 1 : 0);
});

test('whoever has gone on to another page hears that it was paid, and stays there', async () => {
  const app = await start_app();
  const paid = app.pay({ ...bill(), own: ['success'] });
  TestBed.inject(CommonService).page_number++;
  expect(await paid).toBeUndefined();
  expect(said).toEqual(['Thank you!']);
});

test('what a wallet has taken is not paid again when the shop refuses to record it', async () => {
  const app = await start_app();
  server.courses = ['refused', 'refused', 'refused'];
  const take = vi.fn(async () => ({}));
  await app.pay({ ...bill(), take });
  await app.pay(bill());
  expect(server.paid).toBe(20);
  expect(await app.pay(bill(20, 'Invoice 2'))).toMatchObject({ ok: true });
});

test('what a wallet has taken and the shop refused is recorded once the customer has corrected it', async () => {
  const app = await start_app();
  server.courses = ['refused'];
  const take = vi.fn(async () => ({ redeem_amount: '100.00' }));
  await app.pay({ ...bill(20, 'Invoice 1'), take, corrects: true });
  const later = await start_app();
  expect(await later.pay({ ...bill(20, 'Invoice 2'), take, corrects: true })).toMatchObject({ ok: true });
  expect(take).toHaveBeenCalledOnce();
  expect(server.paid).toBe(120);
  // The next one is a payment of its own again.
  await later.pay({ ...bill(120, 'Invoice 3'), take, corrects: true });
  expect(take).toHaveBeenCalledTimes(2);
});
