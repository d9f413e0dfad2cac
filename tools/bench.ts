// Prints how fast the built app starts and opens a page, on a processor four times slower than this one and a weak
// mobile network. The figures are for comparing two versions on the same machine: `npm run build && npm run bench`.
import { type Browser, chromium, devices, type Locator, type Page } from '@playwright/test';

import { listen } from '../platform/server.ts';
import { settings } from '../src/settings.ts';
import { findBrowser } from './browser.mjs';

const port = 4190;
const address = `http://localhost:${port}/`;
const runs = 5;

async function weak_phone(browser: Browser, storage: Record<string, unknown>): Promise<Page> {
  const context = await browser.newContext({ ...devices['Pixel 7'], serviceWorkers: 'block' });
  const page = await context.newPage();
  await page.addInitScript(
    ({ storage, name }) => {
      for (const [key, value] of Object.entries(storage)) localStorage.setItem(`${name}/${key}`, JSON.stringify(value));
    },
    { storage, name: settings.database_name },
  );
  const devtools = await context.newCDPSession(page);
  await devtools.send('Network.enable');
  await devtools.send('Network.emulateNetworkConditions', {
    offline: false,
    latency: 150,
    downloadThroughput: 200_000,
    uploadThroughput: 90_000,
  });
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  return page;
}

/** Measure from the moment when the browser has begun to load the page. */
const loading = { waitUntil: 'commit' } as const;

const page_of = (name: string) => `#mainContent[data-page="${name}"] ion-content`;

/** Milliseconds until a page of the app renders, measured in the page: the test tool's own delay doesn't count. */
async function until_shown(page: Page, name: string, start: () => Promise<unknown>): Promise<number> {
  await start();
  // The page's clock starts with the navigation.
  const shown = await page.waitForFunction(
    (shown) => document.querySelector(shown) && performance.now(),
    page_of(name),
  );
  return Number(await shown.jsonValue());
}

/** Milliseconds from a tap until its target renders, measured in the page as well. */
async function from_tap(page: Page, what: Locator, leads_to: string): Promise<number> {
  const drawn = page.evaluate(
    (leads_to) =>
      new Promise<number>((resolve) => {
        addEventListener('click', ({ timeStamp }) => look(timeStamp), { capture: true, once: true });
        const look = (from: number): void => {
          const now = performance.now();
          if (document.querySelector(leads_to)) resolve(now - from);
          else requestAnimationFrame(() => look(from));
        };
      }),
    leads_to,
  );
  await what.click();
  return drawn;
}

/** Waits until the app has preloaded everything. */
async function until_quiet(page: Page): Promise<void> {
  const loaded = () => page.evaluate(() => performance.getEntriesByType('resource').length);
  for (let before = -1, now = 0; before < now; now = await loaded()) {
    before = now;
    await page.waitForTimeout(3000);
  }
}

function first_paint(page: Page): Promise<number> {
  return page.evaluate(() => performance.getEntriesByName('first-contentful-paint')[0]!.startTime);
}

async function measure(browser: Browser): Promise<Record<string, number>> {
  const newcomer = await weak_phone(browser, {});
  const tour = await until_shown(newcomer, 'TourStepsPage', () => newcomer.goto(address, loading));
  await newcomer.context().close();
  const seen_tour = { next_tour_step_show_datetime_key: '2999-01-01T00:00:00.000Z' };
  const guest = await weak_phone(browser, seen_tour);
  const load = { bytes: 0, requests: 0 };
  guest.on('requestfinished', async (request) => {
    const { responseHeadersSize, responseBodySize } = await request.sizes();
    load.requests++;
    load.bytes += responseHeadersSize + responseBodySize;
  });
  const first_start = await until_shown(guest, 'GuestHomePage', () => guest.goto(address, loading));
  // Later requests preload what the next tap may need. They don't count.
  const { bytes, requests } = load;

  const reply = await guest.request.get(`${address}api/session?email=dana@example.com`);
  const { token, subscriber_id, subscriber_data } = (await reply.json()) as Record<string, unknown>;
  const session = { TOKEN_DATA_KEY: token, subscriber_id, subscriber_data, login_source_data_key: 'normal' };
  const member = await weak_phone(browser, { ...seen_tour, ...session });
  await until_shown(member, 'MemberHomePage', () => member.goto(address, loading));
  const next_start = await until_shown(member, 'MemberHomePage', () => member.reload(loading));
  const tab = (name: string) => member.locator('private-bottom-bar ion-button', { hasText: name });
  const coupons = () => member.locator('value-card', { hasText: 'coupon' });
  const go_home = async () => {
    await from_tap(member, tab('Home'), page_of('MemberHomePage'));
    await member.waitForTimeout(1000);
  };
  await member.waitForTimeout(1000);
  const soon = await from_tap(member, coupons(), 'app-coupons ion-content');
  await go_home();
  await member.reload();
  await until_quiet(member);
  const tap_to_page = await from_tap(member, tab('Messages'), page_of('InboxMessagesPage'));
  await go_home();
  const first_coupons = await from_tap(member, coupons(), 'coupon-row');
  await go_home();
  const coupons_again = await from_tap(member, coupons(), 'coupon-row');
  const results = {
    'first sight of the shop, ms': await first_paint(guest),
    'first start with the tour, ms': tour,
    'first start, ms': first_start,
    'first start, kB': bytes / 1000,
    'first start, requests': requests,
    'next start of a member, ms': next_start,
    'tap to page, a second after the start, ms': soon,
    'tap to page, ms': tap_to_page,
    'tap to the first coupons, ms': first_coupons,
    'tap to the coupons again, ms': coupons_again,
  };
  await Promise.all([guest.context().close(), member.context().close()]);
  return results;
}

await listen(port);
const executablePath = findBrowser();
const browser = await chromium.launch(executablePath ? { executablePath } : {});
const results: Record<string, number>[] = [];
for (let run = 0; run < runs; run++) results.push(await measure(browser));
await browser.close();

for (const what of Object.keys(results[0]!)) {
  const times = results.map((result) => result[what]!).sort((one, other) => one - other);
  console.log(`${what}: ${Math.round(times[Math.floor(runs / 2)]!)}`);
}
process.exit();
