/*
 * Runs `Spending` against a small simulated server, on fake time, to check that a payment is made
 * once whatever happens to its reply. A test sets how the server treats the next payments, starts
 * an app, pays, and moves the clock on. Then it compares the server's total, the messages that
 * were shown and what is left in `localStorage`. Starting an app again replaces its services but
 * keeps the storage, which is how a restart is played.
 */
import { TestBed } from '@angular/core/testing';

import type { Reply } from '../../core/server/actions';
import { ApiService } from '../../core/server/api';
import { CommonService } from '../../core/common';
import { Payment, Spending } from './spending';
import { UiService } from '../../core/popups/ui';

/**
 * Except for "refused", which takes nothing and says so, the app gets the same lost reply in each
 * case. The courses differ in when the money is added: not at all, at once, after 5 seconds or
 * after 22.
 */
type Course =
  | 'refused'
  | 'lost before it came'
  | 'taken, answer lost'
  | 'taken late, answer lost'
  | 'taken after 22 seconds, answer lost';
interface Sent {
  redeem_amount: string;
  email?: string;
}
type Answer = Reply & { ok: boolean };
/**
 * Also the reply of a server that can't be reached, so the app can't tell from it whether a
 * payment has arrived.
 */
const lost: Answer = { ok: false, status: 'lost', message: '' };

/** A server that takes $100 with each payment. */
class Server {
  /**
   * Doubles as the balance that `get_coupons` returns, which is the proof in `bill`. It starts at
   * 20, so one payment makes it 120 and two make it 220.
   */
  paid = 20;
  /**
   * Counts every payment that reaches the server, including those that are refused or lost.
   */
  payments = 0;
  /** What becomes of the next payments; all others go well. */
  courses: Course[] = [];
  reachable = true;
  /**
   * The payment itself still goes through, but its reply and all later ones are lost until a test
   * sets `reachable` again.
   */
  breaks_after_payment = false;
  /**
   * Holds only the payments without a course, that is, those that went well on the server.
   */
  readonly recorded: Sent[] = [];
  standing: object = {};
  /**
   * Runs while a payment is being handled, so a test can change something before the app gets its
   * reply.
   */
  on_payment = (): unknown => undefined;

  /**
   * The check for the connection comes first, so a request that can't arrive isn't counted. The
   * two reads change nothing; any other action counts as a payment.
   */
  ask = async (action: string, send: Sent): Promise<Answer> => {
    if (!this.reachable) return lost;
    if (action === 'get_coupons') return { ...success, available_rebate_balance: this.paid } as Answer;
    if (action === 'check_membership_enrolled') return { ...success, ...this.standing };
    this.payments++;
    this.on_payment();
    if (this.breaks_after_payment) this.reachable = false;
    // Each payment uses up one course. Once the list is empty this is undefined, and the payment
    // goes well.
    const course = this.courses.shift();
    if (course === 'refused') return { ok: false, status: 'error', message: 'Not now' };
    if (!course) this.recorded.push(send);
    if (course === 'taken late, answer lost') setTimeout(() => (this.paid += 100), 5000);
    else if (course === 'taken after 22 seconds, answer lost') setTimeout(() => (this.paid += 100), 22_000);
    else if (course !== 'lost before it came') this.paid += 100;
    return course || !this.reachable ? lost : success;
  };
}
const success: Answer = { ok: true, status: 'success', message: 'Thank you!' };

let server: Server;
/**
 * Successes, errors and the lines of alerts all end up here, in the order in which they were
 * shown.
 */
let said: string[];
const confirm = vi.fn();
/** The app that runs now; one that was closed hears nothing more. */
let running = 0;

/**
 * Plays a start of the app: new services, but the same server and the same `localStorage`.
 */
async function start_app(): Promise<Spending> {
  await vi.advanceTimersByTimeAsync(10);
  TestBed.resetTestingModule();
  const run = ++running;
  const ask = async (action: string, send: Sent): Promise<Answer> => {
    const answer = await server.ask(action, send);
    // A reply for an app that has been closed never settles, so its code stops at that `await` and
    // can't touch the storage or `said` any more.
    return run === running ? answer : new Promise(() => undefined);
  };
  const say = (text: string): unknown => said.push(text);
  const show_alert = ({ lines }: { lines: string[] }): unknown => said.push(...lines);
  const ui = { confirm, hideLoading: vi.fn(), show_alert, show_error: say, show_success: say, showLoading: vi.fn() };
  TestBed.configureTestingModule({
    providers: [
      { provide: ApiService, useValue: { ask } },
      { provide: UiService, useValue: ui },
    ],
  });
  // Signs a customer in. The token has a recognizable text, so a test can search the storage for
  // it.
  Object.assign(TestBed.inject(CommonService), { subscriber_id: '501', token: 'secret' });
  return TestBed.inject(Spending);
}

/**
 * The default for `shown` is worked out at each call, so the bill is up to date unless a test
 * passes an older amount.
 */
function bill(shown = server.paid, name = 'Invoice 1'): Payment<'redeem_rebate_balance', 'get_coupons'> {
  return {
    name,
    done: `${name} is paid`,
    action: 'redeem_rebate_balance',
    send: { redeem_amount: '100.00' },
    proof: { action: 'get_coupons', send: { mode: 'unused' }, field: 'available_rebate_balance', shown },
  };
}

beforeEach(() => {
  // Has to come before `start_app`, which itself waits on the fake clock.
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
    // Copied because the server removes courses as it goes, and the four tests of this group share
    // one list.
    server.courses = [...courses];
    const take = vi.fn(async () => ({ redeem_amount: 'intent' }));
    let app = await start_app();
    for (let tap = 1; tap <= 4; tap++) {
      // The page still shows the bill as it was.
      const payment = { ...bill(20), ...(wallet && { take }) };
      // Neither call is awaited, so the second one comes while the first is still running, like a
      // double tap.
      void app.pay(payment);
      void app.pay(payment);
      // When the app is to be closed, 500 ms end it before the money of a late payment arrives
      // after 5 seconds.
      await vi.advanceTimersByTimeAsync(closed ? 500 : 60_000);
      if (!closed) continue;
      app = await start_app();
      void app.settle();
      await vi.advanceTimersByTimeAsync(40_000);
    }
    // Eight calls, but one payment: 20 + 100.
    expect(server.paid).toBe(120);
    if (wallet) expect(take).toHaveBeenCalledOnce();
    expect(localStorage).toHaveLength(0);
  });
});

// The first payment is taken, but the connection breaks before its reply. The second, for another
// invoice, must not reach the server, so the count stays at 1. Once the server replies again, the
// first is settled, the second goes through, and the total is 20 + 100 + 100 = 220.
test('after a lost answer nothing is paid for anything before the server has said what became of it', async () => {
  const app = await start_app();
  const common = TestBed.inject(CommonService);
  const pay = async (name: string) => {
    const payment = bill(server.paid, name);
    // The token is put into the proof's request to check that it doesn't get into the storage.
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
  expect(said.at(-1)).toBe('Invoice 1 is paid');
  expect(await pay('Invoice 2')).toMatchObject({ ok: true });
  expect([server.paid, app.in_doubt()]).toEqual([220, false]);
});

// Amounts are compared as numbers, so "1,220.00" and 1220 agree, and a missing amount agrees with
// an empty one. If the page shows 10.00 but the server says 20, no payment is sent.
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

// All four values mean that the customer isn't a member, and must agree with the `undefined` that
// the page shows.
test.each([undefined, 0, '0', false])('a member whose standing is %s can join', async (is_member) => {
  const app = await start_app();
  server.standing = { is_user_have_active_membership: is_member };
  const proof = {
    action: 'check_membership_enrolled',
    send: { token: '' },
    field: 'is_user_have_active_membership',
    shown: undefined,
  } as const;
  expect(await app.pay({ ...bill(), proof })).toMatchObject({ ok: true });
});

test('whoever has gone on to another page hears that it was paid, and stays there', async () => {
  const app = await start_app();
  // The page number rises while the payment is being handled, so by the time of the reply the
  // customer is elsewhere and `here` is false.
  server.on_payment = () => TestBed.inject(CommonService).page_number++;
  expect(await app.pay(bill())).toMatchObject({ ok: true, here: false });
  expect(said).toEqual(['Thank you!']);
});

test.each([
  ['the app closed', true],
  ['the line broken', false],
])('nobody hears that nothing was paid while a slow server is still at work, %s', async (_how, closed) => {
  let app = await start_app();
  // The money arrives only after 22 seconds. After 2 seconds the app must still be in doubt and
  // say so; 60 seconds later it must have found the payment.
  server.courses = ['taken after 22 seconds, answer lost'];
  void app.pay(bill());
  await vi.advanceTimersByTimeAsync(1000);
  if (closed) app = await start_app();
  void app.settle();
  await vi.advanceTimersByTimeAsync(1000);
  expect([app.in_doubt(), said.join()]).toEqual([true, expect.stringContaining('finding out')]);
  await vi.advanceTimersByTimeAsync(60_000);
  expect([app.in_doubt(), said.at(-1)]).toEqual([false, 'Invoice 1 is paid']);
  expect(said.join()).not.toContain('nothing was paid');
});

test('what the customer has agreed to is paid as soon as it is known what became of the payment before', async () => {
  const app = await start_app();
  server.breaks_after_payment = true;
  // The server now has 120, but the app doesn't know it. Invoice 2 is therefore held back, and
  // goes through later with a bill that shows 120.
  await app.pay(bill());
  await app.pay(bill(20, 'Invoice 2'));
  expect([server.payments, said.at(-1)]).toEqual([1, 'Invoice 2 isn’t paid yet.']);

  server.reachable = true;
  server.breaks_after_payment = false;
  expect(await app.pay(bill(120, 'Invoice 2'))).toMatchObject({ ok: true });
  expect(said.slice(-2)).toEqual(['Invoice 1 is paid', 'Thank you!']);
  expect(server.paid).toBe(220);
});

test('what a wallet has taken is not paid again when the shop refuses to record it', async () => {
  const app = await start_app();
  server.courses = ['refused', 'refused', 'refused'];
  const take = vi.fn(async () => ({}));
  await app.pay({ ...bill(), take });
  expect(said).toContain('Not now');
  // This call has no `take`, yet the total stays at 20: the card isn't charged for what the wallet
  // has paid already.
  await app.pay(bill());
  expect(server.paid).toBe(20);
  expect(await app.pay(bill(20, 'Invoice 2'))).toMatchObject({ ok: true });
});

// The columns after the name are the sum typed for the second payment, what the server does with
// the next payments, the customer's answer to the question, and what the server should have
// recorded in the end, in order.
test.each<[string, string, string, Course[], boolean | undefined, string[]]>([
  ['the same, with what is typed now', 'Invoice 1', '$30', [], true, ['wallet, typed now']],
  ['another, once its own is recorded', 'Invoice 2', '$30', [], true, ['wallet, typed first', 'card']],
  ['another that was meant', 'Invoice 2', '$30', ['refused'], true, ['wallet, typed now']],
  ['another that was not meant', 'Invoice 2', '$30', ['refused'], false, ['card']],
  ['another, with no answer to the question', 'Invoice 2', '$30', ['refused'], undefined, []],
  ['another of another sum', 'Invoice 2', '$100', ['refused'], true, ['card']],
])('what a wallet has taken and the shop refused pays for %s', async (_what, name, sum, courses, answer, recorded) => {
  const send = (email: string) => ({ redeem_amount: 'card', email });
  const first = { ...bill(), send: send('typed first'), typed_sum: '$30' };
  server.courses = ['refused'];
  // This payment uses up the one refusal: the wallet is charged, but nothing is recorded. The next
  // app has to find that money in the storage.
  await (await start_app()).pay({ ...first, take: async () => ({ redeem_amount: 'wallet' }) });

  const app = await start_app();
  server.courses = [...courses];
  confirm.mockResolvedValue(answer);
  // If two payments are expected, the wallet's own is recorded first and raises the total to 120,
  // so the page has to show 120 for the second one to be accepted.
  await app.pay({
    ...bill(20, name),
    send: send('typed now'),
    typed_sum: sum,
    proof: { ...first.proof, shown: 20 + 100 * Number(recorded.length > 1) },
  });
  expect(server.recorded.map((sent) => (sent.redeem_amount === 'wallet' ? `wallet, ${sent.email}` : 'card'))).toEqual(
    recorded,
  );
  // The wallet's money stays in the storage, as a single entry, until the server has recorded it.
  const is_kept = !recorded.join().includes('wallet');
  expect(localStorage).toHaveLength(Number(is_kept));
});
