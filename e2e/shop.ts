import { randomUUID } from 'node:crypto';

import { type BrowserContext, expect, type Page, test as base } from '@playwright/test';

import type { Stored } from '../src/core/device/stored-values.ts';
import type { AppEvents } from '../src/core/events.ts';
import type { SessionReply, SubscriberData } from '../src/core/server/records.ts';
import { settings } from '../src/settings.ts';
import type { PageRow } from '../src/core/pages/page-row.ts';
import type { DialogRow } from '../src/shell/dialog-table.ts';
import { expect_accessible } from './accessible.ts';
import { address_of, inputs } from './tables.ts';

/** The local platform always sends the member's record. */
type Session = SessionReply & { subscriber_data: SubscriberData };

interface Switch {
  delay?: number;
  drop?: boolean;
  lose?: boolean;
  reply?: object;
  times?: number;
}

/** A shop for one test alone: no other test changes its data or sees its changes. */
export class Shop {
  private readonly headers = { 'x-world': randomUUID() };
  private readonly context: BrowserContext;
  private readonly page: Page;
  private pending = 0;

  constructor(context: BrowserContext, page: Page) {
    this.context = context;
    this.page = page;
    page.on('request', () => this.pending++);
    page.on('requestfinished', () => this.pending--);
    page.on('requestfailed', () => this.pending--);
  }

  async open_world(): Promise<void> {
    await this.context.setExtraHTTPHeaders(this.headers);
    // The visitor has already seen the intro tour, unless a test says otherwise.
    await this.remember({ next_tour_step_show_datetime_key: '2999-01-01T00:00:00.000Z' });
  }

  /** Serves the shop's web site. This slows down every request of the app, so most tests do without. */
  async has_a_site(): Promise<void> {
    const body = '<!doctype html><html lang="en"><title>Book a visit</title><h1>Book a visit</h1></html>';
    await this.context.route(`https://${settings.domain_name}/**`, (route) =>
      route.fulfill({ contentType: 'text/html', body }),
    );
  }

  /** Changes the replies to actions: late, lost, refused, or with other data. */
  async replies(switches: Record<string, Switch | 'drop' | 'lose' | 'refuse'>): Promise<void> {
    const changes = Object.fromEntries(
      Object.entries(switches).map(([action, change]) => [
        action,
        change === 'drop' || change === 'lose'
          ? { [change]: true }
          : change === 'refuse'
            ? { reply: { status: 'error', message: 'Not now' } }
            : change,
      ]),
    );
    await this.page.request.post('/api/switches', { data: changes, headers: this.headers });
  }

  async is(kind: string): Promise<void> {
    await this.page.request.get(`/api/switches?shop=${kind}`, { headers: this.headers });
  }

  /** A clerk enters an invoice with this number, unless there is one, and takes money for it. */
  async at_counter(number: string, params: Record<string, string | number>): Promise<{ invoice_id: string }> {
    const reply = await this.page.request.get(`/api/counter/${number}`, { params, headers: this.headers });
    return (await reply.json()) as { invoice_id: string };
  }

  /** With the codes of the sample member, the page for members without codes would open their list. */
  async has_no_gift_codes(): Promise<void> {
    const reply = { status: 'success', message: '', is_code_assigned: '0' };
    await this.replies({ check_referral_code_assigned: { reply } });
  }

  /** From now on the server's replies try to run scripts. */
  async turns_hostile(): Promise<void> {
    await this.page.request.get('/api/switches?hostile=1', { headers: this.headers });
  }

  /** From now on the server's replies contain wrong types or miss values: another mistake in each turn. */
  async turns_odd(turn: number): Promise<void> {
    await this.page.request.get(`/api/switches?odd=${turn}`, { headers: this.headers });
  }

  /** From now on no reply arrives, until `is_back`. */
  async loses_replies(): Promise<void> {
    await this.page.request.get('/api/switches?lost=1', { headers: this.headers });
  }

  /** Replies arrive again, and the browser tells the app that it is online. */
  async is_back(): Promise<void> {
    await this.page.request.get('/api/switches?lost=off', { headers: this.headers });
    const notice = this.page.getByRole('alert').getByText("We've lost your connection.");
    await this.context.setOffline(true);
    await expect(notice).toBeVisible();
    await this.context.setOffline(false);
    await expect(notice).toHaveCount(0);
  }

  /** A new session of this member, from the platform. */
  async session(email: string): Promise<Session> {
    const reply = await this.page.request.get(`/api/session?email=${email}`, { headers: this.headers });
    return (await reply.json()) as Session;
  }

  /** The member is still signed in from the last start of the app. */
  async knows(email: string): Promise<Session> {
    const session = await this.session(email);
    await this.remember({
      TOKEN_DATA_KEY: session.token,
      subscriber_id: session.subscriber_id,
      customer_id: session.customer_id,
      subscriber_data: session.subscriber_data,
      login_source_data_key: 'normal',
    });
    return session;
  }

  /** Puts values into the device's storage before the app starts for the first time. */
  async remember(values: Partial<Stored>): Promise<void> {
    await this.page.addInitScript(
      ({ values, name }) => {
        if (window !== top) return;
        if (sessionStorage.getItem('seeded')?.includes(Object.keys(values).join())) return;
        sessionStorage.setItem('seeded', `${sessionStorage.getItem('seeded') ?? ''} ${Object.keys(values).join()}`);
        for (const [key, value] of Object.entries(values))
          localStorage.setItem(`${name}/${key}`, JSON.stringify(value));
      },
      { values, name: settings.database_name },
    );
  }

  /** Starts the app at an address such as "unused-coupons", or without one. */
  async open(address = ''): Promise<void> {
    await this.page.goto(`/?ionic:animated=false${address && `#/${address}`}`);
    await expect(this.page.locator('#mainContent')).toHaveAttribute('data-page', /./);
  }

  /** Navigates to another page in the running app. */
  async go(address: string): Promise<void> {
    await this.page.evaluate((hash) => (location.hash = hash), `/${address}`);
  }

  /** Navigates to a page of the app's table. Later steps of the sign-up need the name from the first one. */
  async go_to(row: PageRow): Promise<void> {
    if (row.needs_name) {
      await this.go('signupa');
      await this.page.getByLabel('First Name').fill('Tina');
      await this.page.getByLabel('Last Name').fill('Moss');
    }
    await this.go(address_of(row));
  }

  /** Waits until no request is pending. */
  async settled(): Promise<void> {
    // A tap may send its request only in the next frame.
    await this.page.evaluate(() => new Promise(requestAnimationFrame));
    await expect.poll(() => this.pending, { intervals: [20] }).toBe(0);
    await this.page.waitForTimeout(50);
    if (this.pending) await this.settled();
  }

  /** Publishes an event of the app, as another page would. */
  async raise<K extends keyof AppEvents>(name: K, data?: AppEvents[K]): Promise<void> {
    if (name === 'OPEN_MODEL:external_page') await this.has_a_site();
    await this.page.evaluate((detail) => document.dispatchEvent(new CustomEvent('raise', { detail })), { name, data });
  }

  /** Opens a dialog of the app's table after closing all others. Some have nothing to show, and close by themselves. */
  async open_dialog({ event }: DialogRow): Promise<void> {
    const dialogs = this.page.locator('ion-modal, ion-popover');
    await dialogs.evaluateAll((open: HTMLIonModalElement[]) => Promise.all(open.map((dialog) => dialog.dismiss())));
    await expect(dialogs).toHaveCount(0);
    const opened = this.page.evaluate(async () => {
      const is_opening = () => document.querySelector('ion-modal, ion-popover')?.matches('.overlay-hidden');
      const deadline = performance.now() + 3000;
      while (is_opening() === undefined && performance.now() < deadline) await new Promise(requestAnimationFrame);
      while (is_opening()) await new Promise(requestAnimationFrame);
    });
    await this.raise(event, inputs[event] as never);
    await opened;
    await this.settled();
  }

  /** The page on screen, by the name that it has in the app's table. It has its address once the navigation has ended. */
  async shows(name: string): Promise<void> {
    await expect(this.page.locator('#mainContent[aria-busy="false"]')).toHaveAttribute('data-page', name);
  }
}

/**
 * A test fails if the app logs or throws an error, sends a wrong request, or ends with a screen that isn't accessible.
 * Only this last check sees dialogs that a page opens itself, as they are in no table.
 */
export const test = base.extend<{
  shop: Shop;
  expected_errors: RegExp[];
  looks_at_last_screen: boolean;
  saves_data: boolean;
}>({
  expected_errors: [[], { option: true }],
  // Off where `walk.spec.ts` checks the last screen anyway.
  looks_at_last_screen: [true, { option: true }],
  // With data saving the app preloads no code. Most tests need little of it, and it takes a second of each start.
  saves_data: [true, { option: true }],
  shop: async ({ context, page, expected_errors, looks_at_last_screen, saves_data }, use, test_info) => {
    const errors: string[] = [];
    const note = (text: string): unknown =>
      expected_errors.some((expected) => expected.test(text)) || errors.push(text);
    page.on('console', (message) => {
      if (message.type() === 'error') note(`${page.url()}: ${message.text()} ${message.location().url}`);
    });
    page.on('response', (response) => {
      const fault = response.headers()['x-fault'];
      if (fault) note(fault);
    });
    page.on('pageerror', (error) => note(`${page.url()}: ${error.stack ?? error.message}`));
    const shop = new Shop(context, page);
    await shop.open_world();
    await page.addInitScript((saveData) => {
      const { connection } = navigator as { connection?: object };
      Object.defineProperty(connection, 'saveData', { value: saveData });
    }, saves_data);
    await use(shop);
    if (looks_at_last_screen && test_info.status === 'passed') {
      // A notice may cover a button.
      await page.evaluate(() =>
        Promise.all([...document.querySelectorAll('ion-toast')].map((notice) => notice.dismiss())),
      );
      await expect_accessible(page, 'the last screen');
    }
    expect(errors).toEqual([]);
  },
});

export { expect };
