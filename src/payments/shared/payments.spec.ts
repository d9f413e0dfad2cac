/*
 * Tests the payment services against an in-memory server and a stubbed user interface, to check
 * that a payment is charged once and that the customer hears its true outcome. Each test scripts
 * how the server treats the next payments, pays through the app, and moves fake timers forward
 * until the app has had time to find out what happened. The server, the messages and localStorage
 * outlive a restart of the app within a test, while the injected services are built anew, so a
 * restarted app knows only what was stored. Assertions then compare the server’s books, the
 * messages and what is still stored.
 */
import { TestBed } from '@angular/core/testing';

import type { Reply } from '../../core/server/actions';
import { ApiService } from '../../core/server/api';
import { CommonService } from '../../core/common';
import { EventsService } from '../../core/events';
import { UiService } from '../../core/popups/ui';
import { settings } from '../../settings';
import { free_number } from './proofs';
import { Settlements } from './settlements';
import { Payment, Payments } from './payments';

/**
 * What becomes of one payment request. Only "refused" gets a real reply; with each of the others
 * the app hears that the reply was lost, whether or not money was charged.
 */
type Course =
  | 'refused'
  | 'request lost'
  | 'charged, reply lost'
  | 'charged late, reply lost'
  | 'charged after 22 seconds, reply lost';
/**
 * The fields of several actions in one type. A request carries just some of them: one for an
 * existing invoice has no invoice_number, which is how the server tells it from a payment for a
 * number.
 */
interface Sent {
  invoice_id: string;
  invoice_number: string;
  saved_card_id: string;
  email: string;
}
type ServerReply = Reply & { ok: boolean };
/**
 * Must equal the app’s text to the letter, curly apostrophes included, because the filter for news
 * compares whole strings.
 */
const checking = 'The connection was lost. We’re checking whether your payment went through.';
const success: ServerReply = { ok: true, status: 'success', message: 'Thank you!' };
const lost: ServerReply = { ok: false, status: 'lost', message: '' };
const refused: ServerReply = { ok: false, status: 'error', message: 'Not now' };

/** A server that charges $100 for an invoice with each payment. $20 of each invoice were paid before. */
class Server {
  /**
   * Both invoices start at 20, so one charge makes 120 and a double charge would show as 220.
   */
  readonly paid: Record<string, number> = { 'inv-1': 20, 'inv-2': 20 };
  /**
   * Counts the requests that get as far as paying, including refused and lost ones. Requests
   * answered from the fixed replies, or sent while the server is unreachable, don’t count.
   */
  payments = 0;
  /** What happens to the next payments. All later ones succeed. */
  courses: Course[] = [];
  /** Replies to single actions, in place of the usual ones. */
  readonly replies: Record<string, ServerReply> = {};
  /**
   * While this is false, requests are lost before they have any effect.
   */
  reachable = true;
  /**
   * Cuts the connection during a payment: that payment is still charged, but its reply and those
   * to later requests are lost until a test makes the server reachable again.
   */
  breaks_after_payment = false;
  /** The payments for numbers. */
  readonly recorded: Sent[] = [];
  /**
   * Runs inside a payment request, before its course is chosen and before anything is charged, so
   * a test can change the world in the middle of a payment.
   */
  on_payment = (): unknown => undefined;

  /**
   * An arrow function in a property, so tests can take the function off the server, wrap it and
   * put the wrapper in its place without losing "this". An action that isn’t one of the two
   * lookups counts as a payment.
   */
  ask = async (action: string, send: Sent): Promise<ServerReply> => {
    if (!this.reachable) return lost;
    // A fixed reply skips the payment code altogether: nothing is charged, counted or taken from
    // the courses.
    const reply = this.replies[action];
    if (reply) return reply;
    if (action === 'get_invoice_details') return { ...success, ...this.invoice(send) };
    if (action === 'check_invoice_number') return this.number(send);
    return this.pay(send);
  };

  private invoice({ invoice_id }: Sent): object {
    // Read at the moment of the request, so a late charge is missing from an earlier answer. The
    // remaining amount is 100 whatever was paid; only the paid amount reveals a charge.
    const invoice_all_payment_amount = String(this.paid[invoice_id]);
    return { invoice_data: { invoice_all_payment_amount, invoice_remain_amount: '100' } };
  }

  private number({ invoice_number }: Sent): ServerReply {
    const is_taken = this.recorded.some((sent) => sent.invoice_number === invoice_number);
    // The answer is in the status. Even a free number comes back with ok set to false.
    return { ok: false, status: is_taken ? 'invoice_number_exists' : 'valid', message: '' };
  }

  private pay(send: Sent): ServerReply {
    const charge = () => (this.paid[send.invoice_id]! += 100);
    this.payments++;
    this.on_payment();
    // Comes before the reply is chosen but doesn’t stop the charge, which gives a payment that was
    // charged and whose reply is lost.
    if (this.breaks_after_payment) this.reachable = false;
    // Takes one course per payment. With none left this is undefined, which means an ordinary
    // success.
    const course = this.courses.shift();
    if (course === 'refused') return refused;
    if (!course && send.invoice_number) this.recorded.push(send);
    // The lost reply goes out at once and the charge follows on the fake clock, so for 5 seconds
    // the books still show the old amount.
    if (course === 'charged late, reply lost') setTimeout(charge, 5000);
    else if (course === 'charged after 22 seconds, reply lost') setTimeout(charge, 22_000);
    else if (course !== 'request lost') charge();
    return course || !this.reachable ? lost : success;
  }
}

let server: Server;
/**
 * Messages in the order shown, across restarts of the app. The markup and each line of an alert
 * are separate entries.
 */
let said: string[];
/** The answer to a question about money that a wallet has taken. */
const ask = vi.fn();
const confirm = vi.fn();
const close_questions = vi.fn();
/** Whether the customer taps "Ok" in alerts. */
let reads_alerts: boolean;
/** All messages but the one that asks for patience. */
const news = () => said.filter((text) => text !== checking);
/** The number of the running app. A closed one gets no replies and shows no messages. */
let running = 0;

/**
 * Starts the app, or restarts it: resetting the test bed drops the old services, while the server
 * and localStorage stay as they are.
 */
async function start_app(): Promise<Payments> {
  // Lets the earlier app finish promise work and timers due within 10 ms before it is closed.
  await vi.advanceTimersByTimeAsync(10);
  TestBed.resetTestingModule();
  const run = ++running;
  // A closed app gets a promise that never settles, so it stops at that await. The check comes
  // after the server has done its work, so a request sent just before closing can still charge.
  const while_running = async <T>(reply: T): Promise<T> => (run === running ? reply : new Promise(() => undefined));
  const say = (text: string): unknown => run === running && said.push(text);
  const ui = {
    ask,
    confirm,
    close_questions,
    hideLoading: vi.fn(),
    show_alert: ({ markup, lines }: { markup: string; lines: string[] }) => {
      [markup, ...lines].filter(Boolean).forEach(say);
      // True stands for a tap on "Ok", undefined for an alert that went away unread.
      return while_running(reads_alerts || undefined);
    },
    show_error: say,
    show_success: say,
    showLoading: vi.fn(),
  };
  TestBed.configureTestingModule({
    providers: [
      {
        provide: ApiService,
        useValue: { ask: async (action: string, send: Sent) => while_running(await server.ask(action, send)) },
      },
      { provide: UiService, useValue: ui },
    ],
  });
  // The same customer as in the stored entries further down, so the app treats those as this
  // customer’s own.
  Object.assign(TestBed.inject(CommonService), { subscriber_id: '501', token: 'secret' });
  return TestBed.inject(Payments);
}

/**
 * Looks the service up at each call, so after a restart it reaches the new app and not the closed
 * one.
 */
const settle = () => TestBed.inject(Settlements).settle();
const in_doubt = ({ paid_for }: Pick<Payment<never>, 'paid_for'>) => TestBed.inject(Settlements).in_doubt(paid_for);

/**
 * An invoice as the page showed it before paying: 20 paid and 100 due, the figures the server
 * starts with. Once the server has charged, the same bill is out of date.
 */
function bill(number = 1, value = '20'): Payment<'pay_invoice_by_subscriber'> {
  const invoice_id = `inv-${number}`;
  return {
    name: `Invoice ${number}`,
    done: `Invoice ${number} is paid`,
    paid_for: { kind: 'invoice', invoice_id, invoice_number: String(number) },
    shown: { value, due: '100' },
    action: 'pay_invoice_by_subscriber',
    send: { invoice_id } as never,
  };
}

/**
 * A payment for a number typed by the customer, for which no invoice is known yet. The card is
 * named "card" so that the server’s records can be told apart from those made with wallet money.
 */
function number_bill(invoice_number: string, amount: string, email: string): Payment<'create_invoice_member_panel'> {
  return {
    name: `Invoice ${invoice_number}`,
    done: `Invoice ${invoice_number} is paid`,
    paid_for: { kind: 'number', invoice_number, amount, email, phone: '' },
    shown: { value: free_number },
    action: 'create_invoice_member_panel',
    send: { invoice_number, email, saved_card_id: 'card' } as never,
  };
}

const key = `${settings.database_name}/open_payments_key`;

/**
 * Moving the clock by 0 ms lets pending promise work run first. The test is for a missing key: an
 * empty list left in storage would count as something stored.
 */
async function stores_some(): Promise<boolean> {
  await vi.advanceTimersByTimeAsync(0);
  return localStorage.getItem(key) !== null;
}

beforeEach(() => {
  vi.useFakeTimers();
  localStorage.clear();
  // By default the customer agrees to use wallet money that was taken earlier.
  ask.mockReset().mockResolvedValue('use');
  confirm.mockReset();
  server = new Server();
  said = [];
  reads_alerts = true;
});
afterEach(() => vi.useRealTimers());

describe.each<[string, Course[]]>([
  ['succeeds', []],
  ['is refused', ['refused']],
  ['doesn’t reach the server', ['request lost']],
  ['succeeds, but its reply is lost', ['charged, reply lost']],
  ['is still being processed when the connection breaks', ['charged late, reply lost']],
  ['loses its reply twice', ['request lost', 'charged late, reply lost']],
])('a payment that %s', (_what, courses) => {
  // Runs each course in four ways. The customer taps twice in each of four rounds, and the wallet
  // may be asked for money once at most.
  test.each([
    ['by card', false, false],
    ['by card, the app closed in between', false, true],
    ['by wallet', true, false],
    ['by wallet, the app closed in between', true, true],
  ])('charges once, however often the customer taps: %s', async (_how, wallet, closed) => {
    // A copy, because the server removes courses as it uses them and the same array serves four
    // tests.
    server.courses = [...courses];
    const charge_wallet = vi.fn(async () => ({ stripe_payment_intent_id: 'intent' }));
    let app = await start_app();
    for (let tap = 1; tap <= 4; tap++) {
      // The page still shows the bill as it was.
      const payment = { ...bill(), ...(wallet && { charge_wallet }) };
      // Neither call is awaited, so the second tap arrives while the first payment is still under
      // way.
      void app.pay(payment);
      void app.pay(payment);
      // Half a second closes the app before a late charge, due after 5 seconds, has happened. The
      // restarted app then gets 40 seconds to settle it.
      await vi.advanceTimersByTimeAsync(closed ? 500 : 60_000);
      if (!closed) continue;
      app = await start_app();
      void settle();
      await vi.advanceTimersByTimeAsync(40_000);
    }
    // 20 paid before plus one charge of 100. This holds for the refused course too, where a later
    // round makes the charge.
    expect(server.paid['inv-1']).toBe(120);
    if (wallet) expect(charge_wallet).toHaveBeenCalledOnce();
    expect(await stores_some()).toBe(false);
  });
});

// The doubt belongs to one invoice: another can be paid meanwhile, and the same one stays blocked
// until the server’s records can be read.
test('after a lost reply, only the same thing can’t be paid until the app knows the outcome', async () => {
  const app = await start_app();
  server.breaks_after_payment = true;
  await app.pay(bill());
  expect([in_doubt(bill()), in_doubt(bill(2))]).toEqual([true, false]);

  server.breaks_after_payment = false;
  server.reachable = true;
  // The server replies again, but not about the invoice, so the app still can’t know the outcome.
  server.replies['get_invoice_details'] = lost;
  // Invoice 1 named by its number instead of its id. It must count as the same thing, or the doubt
  // could be got round by paying the number.
  const by_number = number_bill('1', '100', '').paid_for;
  expect([await app.can_pay_outside(by_number), server.payments]).toEqual([false, 1]);
  delete server.replies['get_invoice_details'];
  expect(await app.pay(bill(2))).toMatchObject({ ok: true });
  // The outcome of invoice 1 may come before or after the message for invoice 2, so either of the
  // last two places will do.
  expect(said.slice(-2)).toContain('Invoice 1 is paid');
  expect([server.paid, in_doubt(bill())]).toEqual([{ 'inv-1': 120, 'inv-2': 120 }, false]);
  expect(await stores_some()).toBe(false);
});

// A page with outdated figures must not pay. The last row shows that amounts are compared by
// value: "20.00" matches the server’s "20".
test.each([
  ['20', '50', false],
  ['10', '100', false],
  ['20.00', '100.00', true],
])('of a bill with $20 paid and $100 due, a page that shows %s and %s can pay: %s', async (value, due, ok) => {
  const app = await start_app();
  expect(await app.pay({ ...bill(), shown: { value, due } })).toMatchObject({ ok });
  expect(server.payments).toBe(ok ? 1 : 0);
});

test('a customer who has left the page sees that it was paid, and isn’t sent to another page', async () => {
  const app = await start_app();
  // Changes the page number while the request is at the server, as if the customer had moved on
  // before the reply.
  server.on_payment = () => TestBed.inject(CommonService).page_number++;
  expect(await app.pay(bill())).toMatchObject({ ok: true, here: false });
  expect(said).toEqual(['Thank you!']);
});

// The charge comes 22 seconds after the request. Two seconds in, the books still show 20, and the
// app must stay in doubt and say nothing; a minute later it must have found the 120.
test.each([
  ['the app closed', true],
  ['the connection broken', false],
])('while a slow server is still processing, nobody is told that nothing was paid: %s', async (_how, closed) => {
  const app = await start_app();
  server.courses = ['charged after 22 seconds, reply lost'];
  void app.pay(bill());
  await vi.advanceTimersByTimeAsync(1000);
  if (closed) await start_app();
  void settle();
  await vi.advanceTimersByTimeAsync(1000);
  expect([in_doubt(bill()), news()]).toEqual([true, []]);
  await vi.advanceTimersByTimeAsync(60_000);
  expect([in_doubt(bill()), news()]).toEqual([false, ['Invoice 1 is paid']]);
});

test('a slow reply about the invoice doesn’t prove that nothing was paid', async () => {
  const app = await start_app();
  const { ask } = server;
  server.ask = async (action, send) => {
    const reply = await ask(action, send);
    // The answer is fixed first and held back for 31 seconds. One asked for before the charge at 5
    // seconds still shows 20 when it arrives, so its arrival time says nothing about how recent it
    // is.
    if (action === 'get_invoice_details') await new Promise((later) => setTimeout(later, 31_000));
    return reply;
  };
  server.courses = ['charged late, reply lost'];
  void app.pay(bill());
  await vi.advanceTimersByTimeAsync(200_000);
  expect(news()).toEqual(['Invoice 1 is paid']);
});

test('a clock that is set back doesn’t delay the outcome', async () => {
  const app = await start_app();
  server.courses = ['request lost'];
  void app.pay(bill());
  await vi.advanceTimersByTimeAsync(100);
  // Sets the clock back by a day without running timers. Waiting time measured by the clock alone
  // would be negative, and the outcome would be a day late.
  vi.setSystemTime(Date.now() - 86_400_000);
  await vi.advanceTimersByTimeAsync(60_000);
  expect(news()).toEqual([expect.stringContaining('nothing was paid')]);
});

test('if the connection returns while the alert about it is open, the customer learns the outcome', async () => {
  const app = await start_app();
  server.breaks_after_payment = true;
  // The connection returns while the alert is open, and the result stands for a tap on "Ok". This
  // stub records no text, so the one piece of news must come by another way than an alert.
  TestBed.inject(UiService).show_alert = async () => (server.reachable = true);
  expect(await app.pay(bill())).toMatchObject({ ok: true });
  expect(news()).toEqual(['Invoice 1 is paid']);
});

test('once the app knows that nothing was paid, the customer can pay again', async () => {
  const app = await start_app();
  server.courses = ['request lost'];
  const first = app.pay(bill());
  await vi.advanceTimersByTimeAsync(1000);
  const second = app.pay(bill());
  await vi.advanceTimersByTimeAsync(60_000);
  // The second tap shares the fate of the first and sends nothing: both end as lost, with one
  // request counted.
  expect([await first, await second, server.payments]).toMatchObject([{ status: 'lost' }, { status: 'lost' }, 1]);
  expect(news()).toEqual([expect.stringContaining('nothing was paid')]);
  expect(await app.pay(bill())).toMatchObject({ ok: true });
});

// A refusal to show the records isn’t final at once: after about 20 seconds the payment is still
// in doubt, after about 40 the app gives up, tells the customer and forgets it.
test('if the server refuses to show its records, the customer is told to ask the shop', async () => {
  const app = await start_app();
  server.courses = ['charged late, reply lost'];
  void app.pay(bill());
  await vi.advanceTimersByTimeAsync(100);
  server.replies['get_invoice_details'] = refused;
  await vi.advanceTimersByTimeAsync(20_000);
  expect([in_doubt(bill()), news()]).toEqual([true, []]);
  await vi.advanceTimersByTimeAsync(20_000);
  expect([in_doubt(bill()), news()]).toEqual([false, [expect.stringContaining('ask the shop before you pay again')]]);
  expect(await stores_some()).toBe(false);
});

// The warning appears once in 90 seconds of silence, not with each attempt, and the payment stays
// in doubt until the server can be reached.
test('while the shop is silent, the app looks again every minute', async () => {
  const app = await start_app();
  server.breaks_after_payment = true;
  await app.pay(bill());
  await vi.advanceTimersByTimeAsync(90_000);
  expect([in_doubt(bill()), news()]).toEqual([true, [expect.stringContaining('until we know')]]);
  server.reachable = true;
  await vi.advanceTimersByTimeAsync(60_000);
  expect([in_doubt(bill()), news().at(-1)]).toEqual([false, 'Invoice 1 is paid']);
});

test.each([
  ['a card wasn’t charged', false, 'nothing was paid', 60],
  ['the shop records what a wallet has paid', true, 'If it was also paid another way', 160],
])('after a lost request, and a part that somebody else has paid, %s', async (_what, wallet, text, paid) => {
  const app = await start_app();
  server.courses = ['request lost'];
  void app.pay({ ...bill(), ...(wallet && { charge_wallet: async () => ({ saved_card_id: 'wallet' }) }) });
  await vi.advanceTimersByTimeAsync(100);
  // Somebody else pays 40, which makes 60. That isn’t the 100 of this payment, so a card wasn’t
  // charged. Wallet money is already taken and is recorded on top: 60 + 100 = 160.
  server.paid['inv-1']! += 40;
  await vi.advanceTimersByTimeAsync(60_000);
  expect([server.paid['inv-1'], news().at(-1)]).toEqual([paid, expect.stringContaining(text)]);
});

test('an unread message isn’t repeated if it is out of date after a restart', async () => {
  reads_alerts = false;
  server.courses = ['request lost'];
  void (await start_app()).pay(bill());
  await vi.advanceTimersByTimeAsync(60_000);
  // Now the books show 120, so the stored message that nothing was paid no longer holds, and the
  // restarted app must look again before it speaks.
  server.paid['inv-1']! += 100;
  await start_app();
  await settle();
  expect(news()).toEqual([expect.stringContaining('nothing was paid'), 'Invoice 1 is paid']);
});

test('a guest who returns to a store learns what became of their payment there', async () => {
  const app = await start_app();
  const common = TestBed.inject(CommonService);
  Object.assign(common, { subscriber_id: '', location_id: '11' });
  server.courses = ['request lost'];
  void app.pay(bill());
  await vi.advanceTimersByTimeAsync(100);
  // The other store comes first and must stay silent; the message appears only on return to the
  // store where the guest paid.
  for (const [location_id, count] of [
    ['12', 0],
    ['11', 1],
  ] as const) {
    common.location_id = location_id;
    TestBed.tick();
    await vi.advanceTimersByTimeAsync(50_000);
    expect(news()).toHaveLength(count);
  }
});

// One message from each run of the app makes two. The entry is kept only because nobody has read
// it, so it must not stop a new payment, and it goes once an alert is confirmed.
test('an unread message appears again after a restart, and blocks no payment', async () => {
  reads_alerts = false;
  server.courses = ['request lost'];
  void (await start_app()).pay(bill());
  await vi.advanceTimersByTimeAsync(60_000);
  const app = await start_app();
  await settle();
  expect(news()).toEqual(Array(2).fill(expect.stringContaining('nothing was paid')));
  expect(await app.pay(bill())).toMatchObject({ ok: true });

  reads_alerts = true;
  await start_app();
  await settle();
  expect(await stores_some()).toBe(false);
});

/** Another tab has stored these payments. */
function changes_elsewhere(payments: object[]): void {
  localStorage.setItem(key, JSON.stringify(payments));
  dispatchEvent(new StorageEvent('storage', { key }));
}

/**
 * An open payment as it is stored. The amount paid before is what the books are later compared
 * with.
 */
const paying = ({ name, paid_for }: Payment<'pay_invoice_by_subscriber'>) => ({
  name,
  paid_for,
  subscriber_id: '501',
  location_id: '',
  before: '20',
  since: Date.now(),
});

// The tap waits while the other tab’s entry exists. Once that is gone the result is "changed",
// with nothing sent from here and no message but the one asking for patience.
test('what another tab is paying isn’t paid here, and only that tab shows the result', async () => {
  const app = await start_app();
  changes_elsewhere([paying(bill())]);
  const paid = app.pay(bill());
  await vi.advanceTimersByTimeAsync(10_000);
  changes_elsewhere([]);
  await vi.advanceTimersByTimeAsync(60_000);
  expect([await paid, server.payments, said]).toMatchObject([{ status: 'changed' }, 0, [checking]]);
});

test('neither a payment that the device had no room for nor one of another tab is forgotten', async () => {
  const app = await start_app();
  server.breaks_after_payment = true;
  // With storage full, the payment exists only in the app’s memory. The other tab’s list, which
  // lacks it, must be merged with that memory and not replace it.
  const full = vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new DOMException('The quota has been exceeded', 'QuotaExceededError');
  });
  void app.pay(bill());
  await vi.advanceTimersByTimeAsync(100);
  full.mockRestore();
  changes_elsewhere([paying(bill(2))]);
  await vi.advanceTimersByTimeAsync(100);
  expect([in_doubt(bill()), in_doubt(bill(2))]).toEqual([true, true]);

  server.reachable = true;
  await vi.advanceTimersByTimeAsync(120_000);
  expect([in_doubt(bill()), server.paid['inv-1'], await stores_some()]).toEqual([false, 120, false]);
});

test.each([
  ['the payment', 0],
  ['that it was moved', 1],
])(
  'a wallet’s money stays with the number to which it was moved, though the device couldn’t store %s',
  async (_, at) => {
    const app = await start_app();
    const full = () =>
      vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
        throw new DOMException('The quota has been exceeded', 'QuotaExceededError');
      });
    const charge_wallet = vi.fn(async () => ({ stripe_payment_intent_id: 'intent' }));
    server.replies['create_invoice_member_panel'] = refused;
    // The shop refuses number 1, so the wallet’s money is left over; the customer then agrees to
    // use it for number 2, which is refused as well. Storage fails from the first step on, or only
    // from the move.
    for (const [step, number] of ['1', '2'].entries()) {
      if (step === at) full();
      void app.pay({ ...number_bill(number, '100', 'dana@example.com'), charge_wallet });
      await vi.advanceTimersByTimeAsync(60_000);
    }
    vi.restoreAllMocks();
    const stored = JSON.parse(localStorage.getItem(key) ?? '[]') as object[];
    // The stored list has either no entry for the money or one that still names number 1. What the
    // app remembers must win over both.
    changes_elsewhere([...stored, paying(bill(3))]);
    // The shop has made an invoice of the number.
    void app.pay({ ...bill(2), charge_wallet });
    await vi.advanceTimersByTimeAsync(60_000);
    // One call without arguments: the wallet was charged once in all, and that money paid invoice
    // 2.
    expect([server.paid['inv-2'], charge_wallet.mock.calls]).toEqual([120, [[]]]);
  },
);

test('only the customer who paid is told the outcome', async () => {
  const app = await start_app();
  const common = TestBed.inject(CommonService);
  server.courses = ['request lost'];
  void app.pay(bill());
  await vi.advanceTimersByTimeAsync(1000);
  common.subscriber_id = '';
  TestBed.inject(EventsService).publish('session_ended');
  expect(close_questions).toHaveBeenCalledWith({ and_alerts: true });
  await vi.advanceTimersByTimeAsync(60_000);
  // The payment is settled although the customer has logged out, but the news waits until the same
  // customer is back.
  expect([in_doubt(bill()), news()]).toEqual([false, []]);

  common.subscriber_id = '501';
  TestBed.tick();
  await vi.advanceTimersByTimeAsync(100);
  expect(news()).toEqual([expect.stringContaining('nothing was paid')]);
});

describe('a wallet payment', () => {
  const charge_wallet = vi.fn(async () => ({ saved_card_id: 'wallet' }));
  const not_due: ServerReply = { ok: false, status: 'invoice_paid_cancel', message: 'Nothing is due' };
  // Clears the calls, since the tests of this group share the mock, but keeps what it returns.
  beforeEach(() => charge_wallet.mockClear());

  test('isn’t charged again if the shop refuses to record it', async () => {
    const app = await start_app();
    server.courses = ['refused', 'refused', 'refused'];
    await app.pay({ ...bill(), charge_wallet });
    expect(said).toContain('Not now');
    await app.pay({ ...bill(), charge_wallet });
    // The wallet has paid once while the shop’s books stay at 20. Money left over for invoice 1
    // doesn’t stop the payment of invoice 2.
    expect([server.paid['inv-1'], charge_wallet.mock.calls]).toEqual([20, [[]]]);
    expect(await app.pay(bill(2))).toMatchObject({ ok: true });
  });

  test('that is lost after a refusal doesn’t repeat the server’s reason', async () => {
    const app = await start_app();
    server.courses = ['refused'];
    await app.pay({ ...bill(), charge_wallet });
    said = [];
    server.replies['pay_invoice_by_subscriber'] = lost;
    void app.pay({ ...bill(), charge_wallet });
    await vi.advanceTimersByTimeAsync(60_000);
    expect(news()).toEqual([expect.stringContaining('until we know')]);
  });

  test('for an invoice that was paid before: the customer should ask for the money back', async () => {
    const app = await start_app();
    server.replies['pay_invoice_by_subscriber'] = not_due;
    expect(await app.pay({ ...bill(), charge_wallet })).toMatchObject({ status: 'invoice_paid_cancel' });
    expect(news()).toEqual(['Nothing is due', expect.stringContaining('for a refund')]);
  });

  // With 100 more in the books, the app can’t tell its own payment from somebody else’s, so it
  // words the refund as a condition. With no change, nothing was recorded, and the entry is kept
  // because the wallet’s money is still unaccounted for.
  test.each([
    ['somebody has paid it', 100, 'If it was also paid another way', false],
    ['it was cancelled', 0, 'already paid or canceled', true],
  ])('whose recording was lost: the customer reads about a refund if %s', async (_what, paid, text, is_stored) => {
    const app = await start_app();
    server.courses = ['request lost'];
    void app.pay({ ...bill(), charge_wallet });
    await vi.advanceTimersByTimeAsync(100);
    server.paid['inv-1']! += paid;
    server.replies['pay_invoice_by_subscriber'] = not_due;
    await vi.advanceTimersByTimeAsync(60_000);
    expect(said.at(-1)).toContain(text);
    expect(await stores_some()).toBe(is_stored);
  });

  test('that may have been recorded stays open while the server doesn’t reply', async () => {
    const app = await start_app();
    server.courses = ['request lost'];
    void app.pay({ ...bill(), charge_wallet });
    await vi.advanceTimersByTimeAsync(100);
    const { ask } = server;
    server.ask = async (action, send) => {
      if (action !== 'pay_invoice_by_subscriber') return ask(action, send);
      // The second attempt to record is told that nothing is due, and the connection breaks before
      // the app can check the books. The lost first attempt may have caused that, so the payment
      // stays open.
      server.reachable = false;
      return not_due;
    };
    await vi.advanceTimersByTimeAsync(60_000);
    expect(news()).toEqual([expect.stringContaining('until we know')]);
    expect(await stores_some()).toBe(true);
  });

  test('belongs to the customer who made it, even if their session has ended meanwhile', async () => {
    const app = await start_app();
    const common = TestBed.inject(CommonService);
    server.courses = ['request lost'];
    charge_wallet.mockImplementationOnce(async () => {
      common.subscriber_id = '502';
      return { saved_card_id: 'wallet' };
    });
    await app.pay({ ...bill(), charge_wallet });
    await settle();
    // Under the other customer, settling neither sends the recording again nor shows a message:
    // the one request is the first, which was lost.
    expect([said, server.payments]).toEqual([[], 1]);
    common.subscriber_id = '501';
    void settle();
    await vi.advanceTimersByTimeAsync(60_000);
    expect([said, server.paid['inv-1']]).toEqual([['Invoice 1 is paid'], 120]);
  });

  test('is recorded once, even if the customer taps while it is recorded in the background', async () => {
    server.courses = ['request lost'];
    void (await start_app()).pay({ ...bill(), charge_wallet });
    await vi.advanceTimersByTimeAsync(100);
    const app = await start_app();
    void settle();
    void app.pay({ ...bill(), charge_wallet });
    await vi.advanceTimersByTimeAsync(60_000);
    // Two requests are the lost one and a single repeat, though settling and the tap both wanted
    // to make it.
    expect([server.payments, server.paid['inv-1'], news()]).toEqual([2, 120, ['Invoice 1 is paid']]);
  });

  test.each<[string, Course[], string[]]>([
    ['at once is good news', [], []],
    ['only later isn’t, as others may have paid meanwhile', ['request lost'], ['If it was also paid another way']],
  ])('that the shop has recorded %s, if it doesn’t show its records then', async (_when, courses, doubts) => {
    const app = await start_app();
    server.courses = [...courses];
    server.on_payment = () => {
      // True from the first payment that succeeds: with one lost request, payment 1 isn’t above 1
      // but payment 2 is. It relies on the courses having been copied, so that their length stays
      // the same.
      if (server.payments > courses.length) server.replies['get_invoice_details'] = lost;
    };
    const paid = app.pay({ ...bill(), charge_wallet });
    await vi.advanceTimersByTimeAsync(60_000);
    expect(await paid).toMatchObject({ ok: true });
    expect(news()).toEqual(['Thank you!', ...doubts.map((text) => expect.stringContaining(text) as string)]);
  });

  test.each<[string, number | 'lost', string[]]>([
    ['somebody else has paid too', 50, ['If it was also paid another way']],
    ['nobody else has paid', 0, []],
    ['nothing, as its reply is lost', 'lost', []],
  ])('is good news at once, though the shop shows late that %s', async (_what, paid, doubts) => {
    const app = await start_app();
    const { ask } = server;
    server.ask = async (action, send) => {
      const is_slow = action === 'get_invoice_details' && server.payments > 0;
      if (is_slow) await new Promise((later) => setTimeout(later, 8000));
      return is_slow && paid === 'lost' ? lost : ask(action, send);
    };
    charge_wallet.mockImplementationOnce(async () => {
      // Somebody else pays while the wallet is being charged. "lost" isn’t a number and adds 0;
      // with 50 the books end at 20 + 50 + 100 = 170, more than this payment explains.
      server.paid['inv-1']! += Number(paid) || 0;
      return { saved_card_id: 'wallet' };
    });
    void app.pay({ ...bill(), charge_wallet });
    // The books take 8 seconds to answer after the payment. At 6 the thanks must already be there;
    // a doubt may follow only when the answer has come.
    await vi.advanceTimersByTimeAsync(6000);
    expect(said).toEqual(['Thank you!']);
    await vi.advanceTimersByTimeAsync(10_000);
    expect(said).toEqual(['Thank you!', ...doubts.map((text) => expect.stringContaining(text) as string)]);
    expect(await stores_some()).toBe(false);
  });

  test('for a number pays the invoice that the shop has made of it, whatever is due', async () => {
    const app = await start_app();
    const reply = { ok: false, status: 'invoice_number_exists', message: 'In use' };
    server.replies['create_invoice_member_panel'] = reply;
    await app.pay({ ...number_bill('1', '1,030.00', ''), charge_wallet });
    // Set up after the first payment, so it sees only what the second one sends.
    const sent = vi.spyOn(server, 'ask');
    const confirm_card = vi.fn();
    expect(await app.pay({ ...bill(), confirm: confirm_card, charge_wallet })).toMatchObject({ ok: true });
    expect(ask).toHaveBeenCalledWith(
      expect.objectContaining({ lines: [expect.stringContaining('You paid $1,030.00')] }),
      expect.anything(),
      'Cancel',
    );
    // The recording carries the amount the wallet paid, without the comma, and not the 100 that is
    // due.
    const recording = { invoice_id: 'inv-1', saved_card_id: 'wallet', amount: '1030.00' };
    expect(sent).toHaveBeenCalledWith('pay_invoice_by_subscriber', recording);
    // The customer isn’t asked to confirm a new charge, as the money was taken earlier.
    expect([confirm_card.mock.calls, charge_wallet.mock.calls]).toEqual([[], [[]]]);
    expect(await stores_some()).toBe(false);
  });

  test('that the shop never records is forgotten only once the customer has the money back', async () => {
    const app = await start_app();
    server.replies['pay_invoice_by_subscriber'] = refused;
    const pay = () => app.pay({ ...bill(), charge_wallet });
    await pay();
    const charges = [];
    for (const answer of ['no', 'given back', undefined]) {
      // Queues the answers to two questions: use the money, then what to do after the shop has
      // refused again.
      ask.mockResolvedValueOnce('use').mockResolvedValueOnce(answer);
      await pay();
      charges.push(charge_wallet.mock.calls.length);
    }
    // "given back" makes the app forget the money but charges nothing in that round, so the count
    // rises only with the next payment.
    expect(charges).toEqual([1, 1, 2]);
  });

  // Money for number 1 is left over when the customer pays by card. If its recording now succeeds,
  // the card pays too; if it is refused again, the answer decides whether the money moves to the
  // new number. A different amount never uses it.
  test.each<[string, string, string, Course[], string | undefined, string[]]>([
    ['the same number, with the new entries', '1', '30', [], 'use', ['wallet, typed now']],
    ['another number, once the first is recorded', '2', '30', [], 'use', ['wallet, typed first', 'card']],
    ['another number that was meant', '2', '30', ['refused'], 'use', ['wallet, typed now']],
    ['another number that wasn’t meant', '2', '30', ['refused'], 'no', ['card']],
    ['another number, after the money was given back', '2', '30', ['refused'], 'given back', ['card']],
    ['another number, with no answer to the question', '2', '30', ['refused'], undefined, []],
    ['another number with another amount', '2', '100', ['refused'], 'use', ['card']],
  ])('that the shop refused, followed by a payment for %s', async (_what, number, sum, courses, answer, recorded) => {
    // A fixed reply refuses the first payment, so the courses remain for what happens after the
    // restart.
    server.replies['create_invoice_member_panel'] = refused;
    await (await start_app()).pay({ ...number_bill('1', '30', 'typed first'), charge_wallet });
    const app = await start_app();
    await vi.advanceTimersByTimeAsync(100);

    delete server.replies['create_invoice_member_panel'];
    server.courses = [...courses];
    ask.mockResolvedValue(answer);
    await app.pay(number_bill(number, sum, 'typed now'));
    expect(
      server.recorded.map((sent) => (sent.saved_card_id === 'wallet' ? `wallet, ${sent.email}` : 'card')).sort(),
    ).toEqual([...recorded].sort());
    // The wallet’s money stays on the device until it is recorded or the customer has it back.
    const is_stored = !recorded.join().includes('wallet') && answer !== 'given back';
    expect(await stores_some()).toBe(is_stored);
  });
});

/** As an earlier version of the app has stored it. */
const stored_before = {
  name: 'Invoice 1',
  subscriber_id: '501',
  location_id: '',
  proof: { action: 'get_invoice_details', send: { invoice_id: 'inv-1' }, field: 'invoice_data' },
  before: '20',
  since: 0,
};
/**
 * The request that records wallet money, stored so that it can be sent again.
 */
const record = { action: 'pay_invoice_by_subscriber', send: { invoice_id: 'inv-1' }, taken: {} };

// Without a record there is nothing to send again, so the customer is referred to the shop. With
// one, the app sends it once, and an outcome it doesn’t know doesn’t prevent that.
test.each([
  ['by card', undefined, 'ask the shop before you pay again', 0],
  ['by wallet', record, 'went through', 1],
  ['with an outcome that only it knew', record, 'went through', 1, 'paid_by_somebody'],
])('a payment that an earlier version stored is settled: %s', async (_how, record, text, payments, end = '') => {
  localStorage.setItem(key, JSON.stringify([{ ...stored_before, record, end }]));
  await start_app();
  await settle();
  expect([said.join(), server.payments]).toEqual([expect.stringContaining(text), payments]);
  expect(await stores_some()).toBe(false);
});

test('a wallet payment that an earlier version couldn’t record isn’t charged again', async () => {
  localStorage.setItem(key, JSON.stringify([{ ...stored_before, record }]));
  const app = await start_app();
  // Used up while settling, so the tap that follows records the old money successfully without
  // asking the wallet.
  server.courses = ['refused'];
  await settle();
  const charge_wallet = vi.fn();
  expect(await app.pay({ ...bill(), charge_wallet })).toMatchObject({ ok: true });
  expect([server.paid['inv-1'], charge_wallet.mock.calls]).toEqual([120, []]);
});

// Valid JSON of the wrong shape: an object instead of a list, and a list whose entries aren’t
// payments.
test.each(['{}', '[null, "Invoice 1"]'])('broken entries on the device block no payment: %s', async (stored) => {
  localStorage.setItem(key, stored);
  expect(await (await start_app()).pay(bill())).toMatchObject({ ok: true });
});
