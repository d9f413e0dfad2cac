import { TestBed } from '@angular/core/testing';

import { ApiService } from '../core/server/api';
import { CommonService } from '../core/common';
import { EventsService } from '../core/events';
import type { CardEntry } from '../core/device/card-entry';
import type { SavedCard } from '../core/server/records';
import { UiService } from '../core/popups/ui';
import { settings } from '../settings';
import type { InvoicePayment } from './actions';
import { Checkout, Means } from './checkout';
import { CardSetup } from './shared/card-setup';
import { free_number } from './shared/proofs';
import { Settlements } from './shared/settlements';

/** What can happen at a step. "late" takes effect after five seconds, and gets its reply after ten. */
type Course = 'refused' | 'request lost' | 'reply lost' | 'late';
type Step = 'setup' | 'card' | 'bank' | 'intent' | 'sheet' | 'payment' | 'look';

const lost = Symbol('lost');
const refused = Symbol('refused');
const seconds = (count: number) => new Promise((resolve) => setTimeout(resolve, count * 1000));

/** The shop's server, the card service and the wallet, with an invoice of $100. */
class World {
  charged = 0;
  recorded = false;
  is_reachable = true;
  instalments_begun = 0;
  /** The e-mail of another customer who has paid for an invoice with the same number. */
  stranger = '';
  trouble: { step: Step; course: Course } | null = null;
  private secrets = new Set<string>();
  private made = 0;

  /** Runs a step. `trouble` affects only the first run of its step. */
  async run<T>(step: Step, effect: () => T): Promise<T | typeof lost | typeof refused> {
    await seconds(0.1);
    if (this.trouble?.step !== step) return effect();
    const { course } = this.trouble;
    this.trouble = null;
    if (course === 'refused') return refused;
    if (course === 'request lost') return lost;
    if (course === 'late') await seconds(5);
    const done = effect();
    if (course === 'late') await seconds(5);
    return course === 'late' ? done : lost;
  }

  private charge(): void {
    this.charged += 100;
  }

  private record({ stripe_payment_intent_id: intent }: InvoicePayment): object {
    if (this.recorded && !intent) return { status: 'invoice_paid_cancel', message: 'Paid already' };
    if (!intent) this.charge();
    this.recorded = true;
    return { message: 'Thank you!', log_id: 'pay-1', invoice_id: 'inv-1' };
  }

  private invoice(): object {
    return {
      invoice_remain_amount: this.recorded ? '0' : '100',
      invoice_all_payment_amount: this.recorded || this.stranger ? '100' : '0',
      invoice_cs_email: this.stranger || contact.email,
      invoice_cs_phone: '',
    };
  }

  private readonly actions: Record<string, [Step, (send: never) => object]> = {
    get_save_card_setup_intent: ['setup', () => ({ card_setup_intent: { client_secret: this.secret() } })],
    set_payment_intent: ['intent', () => ({ payment_intent: { id: `pi_${++this.made}`, client_secret: 'hidden' } })],
    get_invoice_details: ['look', () => ({ invoice_data: this.invoice() })],
    check_invoice_number: [
      'look',
      () =>
        this.recorded || this.stranger ? { status: 'invoice_number_exists', invoice_id: 'inv-1' } : { status: 'valid' },
    ],
    pay_invoice_by_subscriber: ['payment', (send: InvoicePayment) => this.record(send)],
    create_invoice_checkout_session: ['payment', () => ({ instalments: ++this.instalments_begun })],
    create_invoice_member_panel: ['payment', (send: InvoicePayment) => this.record(send)],
  };

  ask = async (action: string, send: never): Promise<object> => {
    if (!this.is_reachable) return { ok: false, status: 'lost', message: '' };
    const [step, effect] = this.actions[action]!;
    const result = await this.run(step, () => effect(send));
    if (result === lost) return { ok: false, status: 'lost', message: '' };
    if (result === refused) return { ok: false, status: 'error', message: 'Not now' };
    const reply = { status: 'success', message: '', ...result };
    return { ...reply, ok: reply.status === 'success' };
  };

  private secret(): string {
    const secret = `seti_${++this.made}`;
    this.secrets.add(secret);
    return secret;
  }

  /** The card service always replies: a lost request is an error too. */
  private async service<T extends object>(step: Step, effect: () => T): Promise<T | { error: string }> {
    const result = await this.run(step, effect);
    return result === lost || result === refused ? { error: 'Declined' } : result;
  }

  card_entry: CardEntry = {
    restyle: () => undefined,
    destroy: () => undefined,
    create_card: () => this.service('card', () => ({ id: `pm_${++this.made}`, brand: 'visa', last4: '4242' })),
    confirm_setup: (secret, card) =>
      this.service('bank', () => (this.secrets.delete(secret) ? { id: card as string } : { error: 'Used before' })),
  };

  wallet = {
    find: async () => 'apple_pay' as const,
    pay: async () => {
      const result = await this.run('sheet', () => this.charge());
      return result !== refused && result !== lost;
    },
  };
}

let world: World;
let said: { text: string; charged: number; recorded: boolean }[];

function start_app(): Checkout {
  TestBed.resetTestingModule();
  const say = (text: string) => text && said.push({ text, charged: world.charged, recorded: world.recorded });
  let is_asking = false;
  const ui: Partial<Record<keyof UiService, unknown>> = {
    ask: async (_question: unknown, [{ value }]: [{ value: unknown }]) => value,
    close_questions: () => undefined,
    hideLoading: () => undefined,
    showLoading: () => undefined,
    show_alert: async ({ lines }: { lines: string[] }) => !!say(lines.join()),
    show_error: say,
    show_success: say,
    // Like the real service, it doesn't open the same question twice.
    choose: async ([{ value }]: [{ value: unknown }]) => {
      if (is_asking) return undefined;
      is_asking = true;
      await seconds(1);
      is_asking = false;
      return value;
    },
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: ApiService, useValue: { ask: world.ask } },
      { provide: UiService, useValue: ui },
    ],
  });
  return TestBed.inject(Checkout);
}

const means: Record<'saved card' | 'new card' | 'wallet', () => Means> = {
  'saved card': () => ({ type: 'saved_card', card: { id: 'card-1' } as SavedCard }),
  'new card': () => {
    const setup = TestBed.runInInjectionContext(() => new CardSetup());
    setup.entry = world.card_entry;
    return { type: 'custom_card', setup, billing: { name: 'Dana', email: '', zip: '07040' }, keep: true };
  },
  wallet: () => ({ type: 'apple_pay' }),
};

const shown_amount = '$100.00';
const contact = { contact_method: 'email', email: 'dana@example.com', invoice_phone: '' } as const;
const invoice = { kind: 'invoice', invoice_id: 'inv-1', invoice_number: '1' } as const;
const charges = {
  'an invoice': (app: Checkout, by: Means) =>
    app.pay<'pay_invoice_by_subscriber'>(
      {
        paid_for: invoice,
        shown: { value: '0', due: '100' },
        shown_amount,
        action: 'pay_invoice_by_subscriber',
        send: { ...contact, invoice_id: 'inv-1', amount: '100', name: 'Dana', old_email: '', old_phone: '' },
      },
      by,
    ),
  'a number': (app: Checkout, by: Means) =>
    app.pay<'create_invoice_member_panel'>(
      {
        paid_for: { kind: 'number', invoice_number: '1', amount: '100.00', email: contact.email, phone: '' },
        shown: { value: free_number },
        shown_amount,
        action: 'create_invoice_member_panel',
        send: { ...contact, invoice_number: '1', amount: '100.00', card_on_name: 'Dana' },
      },
      by,
    ),
};

const steps: Record<keyof typeof means, Step[]> = {
  'saved card': ['look', 'payment'],
  'new card': ['setup', 'card', 'bank', 'look', 'payment'],
  wallet: ['look', 'intent', 'sheet', 'payment'],
};
const courses: Course[] = ['refused', 'request lost', 'reply lost', 'late'];
const cases = Object.keys(charges).flatMap((what) =>
  Object.entries(steps).flatMap(([how, steps]) =>
    steps.flatMap((step) =>
      courses
        // A wallet that was charged never reports a failure.
        .filter((course) => step !== 'sheet' || course !== 'reply lost')
        .map((course) => [what, how, step, course] as const),
    ),
  ),
);

const { stand_ins } = settings;
beforeEach(() => {
  vi.useFakeTimers();
  localStorage.clear();
  world = new World();
  said = [];
  Object.assign(settings, { stand_ins: async () => ({ stand_in_wallet: world.wallet }) });
});
afterEach(() => {
  vi.useRealTimers();
  Object.assign(settings, { stand_ins });
});

test.each(cases)('%s is paid once by %s, even if the step "%s" is: %s', async (what, how, step, course) => {
  const app = start_app();
  const by = means[how as keyof typeof means]();
  world.trouble = { step, course };
  const pay = charges[what as keyof typeof charges];
  for (let tap = 1; tap <= 3; tap++) {
    // Each is a double tap, on a page that still shows the invoice as unpaid.
    void pay(app, by);
    void pay(app, by);
    await vi.advanceTimersByTimeAsync(120_000);
  }
  expect([world.charged, world.recorded, world.trouble]).toEqual([100, true, null]);
  expect(localStorage).toHaveLength(0);
  for (const { text, charged, recorded } of said) {
    if (/thank you|(1|invoice) is paid/i.test(text)) expect(recorded, text).toBe(true);
    if (/nothing was paid|payment failed/i.test(text)) expect(charged, text).toBe(0);
  }
  expect(said.map(({ text }) => text).join()).toMatch(/thank you|(1|invoice) is paid/i);
});

test.each([
  ['somebody else', 'walter@example.com', 'nothing was paid', { ok: false }],
  ['the customer', '', '$100.00 for Invoice 1 is paid', { ok: true, invoice_id: 'inv-1' }],
])(
  'if a number has an invoice after a lost reply, the app finds out who paid it: %s',
  async (_who, stranger, text, paid) => {
    const app = start_app();
    world.trouble = { step: 'payment', course: stranger ? 'request lost' : 'reply lost' };
    const result = charges['a number'](app, means['saved card']());
    await vi.advanceTimersByTimeAsync(1150);
    world.stranger = stranger;
    await vi.advanceTimersByTimeAsync(60_000);
    expect(await result).toMatchObject(paid);
    expect(said.at(-1)?.text).toContain(text);
  },
);

test('the app knows the invoice of a number that it has paid, until the session ends', async () => {
  const app = start_app();
  const number = { kind: 'number', invoice_number: '1', amount: '100.00', email: contact.email, phone: '' } as const;
  const invoice_of = () => TestBed.inject(Settlements).invoice_of(number);
  world.trouble = { step: 'payment', course: 'reply lost' };
  void charges['a number'](app, means['saved card']());
  await vi.advanceTimersByTimeAsync(60_000);
  expect(await invoice_of()).toBe('inv-1');
  TestBed.inject(EventsService).publish('session_ended');
  expect(await invoice_of()).toBeUndefined();
});

test('no instalments begin before the app knows whether an earlier payment went through', async () => {
  const app = start_app();
  const begin = async () => {
    const begun = app.pay_later(invoice, 'create_invoice_checkout_session', {} as never);
    await vi.advanceTimersByTimeAsync(60_000);
    return begun;
  };
  world.trouble = { step: 'payment', course: 'reply lost' };
  void charges['an invoice'](app, means['saved card']());
  await vi.advanceTimersByTimeAsync(1150);
  world.is_reachable = false;
  await vi.advanceTimersByTimeAsync(60_000);
  expect([world.charged, await begin()]).toEqual([100, { status: 'changed', here: true }]);
  world.is_reachable = true;
  expect([await begin(), world.instalments_begun]).toEqual([{ status: 'changed', here: true }, 0]);
  expect(said.at(-1)?.text).toContain('is paid');
});

test('a customer who leaves the page while the card is checked isn’t charged', async () => {
  const app = start_app();
  const common = TestBed.inject(CommonService);
  const ask = vi.spyOn(TestBed.inject(UiService), 'choose');
  world.trouble = { step: 'card', course: 'late' };
  void charges['an invoice'](app, means['new card']());
  await vi.advanceTimersByTimeAsync(1000);
  common.page_number++;
  await vi.advanceTimersByTimeAsync(60_000);
  expect(ask).not.toHaveBeenCalled();

  void charges['an invoice'](app, means['new card']());
  await vi.advanceTimersByTimeAsync(500);
  expect(ask).toHaveBeenCalledOnce();
  world.trouble = { step: 'bank', course: 'late' };
  await vi.advanceTimersByTimeAsync(3000);
  common.page_number++;
  await vi.advanceTimersByTimeAsync(60_000);
  expect([world.charged, said.at(-1)?.text]).toEqual([0, 'You left the page, so nothing was paid: Invoice 1']);
});
