import type { Page } from '@playwright/test';

import type { settings } from '../src/settings.ts';
import { Phone } from './phone.ts';
import { expect, test } from './shop.ts';

/**
 * The keys come from the real settings, so a misspelt name doesn't compile. It is a type import
 * and loads nothing.
 */
type Settings = Partial<Record<keyof typeof settings, string>>;

/** Serves the app as a shop's own build with these settings: without stand-ins for the outside services. */
async function is_built_with(page: Page, own: Settings): Promise<void> {
  // Cuts off the outer braces, so { apple_client_id: 'shop' } becomes
  // "stand_ins":null,"apple_client_id":"shop", ready to stand among the properties of another
  // object.
  const properties = JSON.stringify({ stand_ins: null, ...own }).slice(1, -1);
  await page.route(/main-\w+\.js/, async (route) => {
    const code = await (await route.fetch()).text();
    // Replaces the text from `stand_ins:` up to the next closing brace, which stays and ends the
    // object. The new text comes from a function, because in a plain string a `$` could be read as
    // a replacement pattern.
    await route.fulfill({ contentType: 'text/javascript', body: code.replace(/\bstand_ins:[^}]+/, () => properties) });
  });
}

const google = { google_web_client_id: 'web' };
const facebook = { facebook_app_id: '1', facebook_client_token: 'token' };
const apple = { apple_client_id: 'shop' };

test.describe('a shop without stand-ins offers only sign-ins that can work', () => {
  // A button needs an id that fits the platform. The web id alone offers no Google on iOS, as the
  // third row shows; the fourth adds the iOS id, and Google appears.
  const builds: [where: 'a browser' | 'ios' | 'android', own: Settings, offered: string[]][] = [
    ['a browser', {}, []],
    ['a browser', { ...facebook, ...apple }, ['Facebook', 'Apple']],
    ['ios', { ...google, ...facebook, ...apple }, ['Apple']],
    ['ios', { ...google, google_ios_client_id: 'ios' }, ['Google']],
    ['android', { ...google, ...facebook, ...apple }, ['Google', 'Facebook']],
  ];
  for (const [where, own, offered] of builds) {
    test(`in ${where} with ${Object.keys(own).join(', ') || 'no ids'}`, async ({ shop, page }) => {
      // Empty scripts are enough here, as only the buttons are looked at, and no request reaches
      // the real services.
      await page.route(/facebook|appleid/, (route) => route.fulfill({ contentType: 'text/javascript', body: '' }));
      await is_built_with(page, own);
      if (where !== 'a browser') await Phone.around(page, where);
      await shop.open();
      for (const [address, name, verb] of [
        ['login', 'LoginPage', 'Sign in'],
        ['signupa', 'SignupaPage', 'Sign up'],
      ] as const) {
        await shop.go(address);
        await shop.shows(name);
        const buttons = page.locator('social-buttons ion-button');
        // A list checks number and order too, so an empty one means that there is no button at
        // all.
        await expect(buttons).toHaveText(offered.map((provider) => `${verb} with ${provider}`));
        const is_any = offered.length ? 1 : 0;
        await expect(page.getByText('Or', { exact: true })).toHaveCount(is_any);
        await expect(page.getByText('By clicking an option below')).toHaveCount(is_any);
      }
    });
  }
});

/** Small versions of the services' scripts. They tell the test when they are asked for something that takes long. */
const scripts = {
  // Each of these functions is sent to the page as source text, so it can use nothing from outside
  // its own body.
  facebook: () => {
    const connected = { status: 'connected', authResponse: { accessToken: 'token', userID: '1' } };
    const FB = {
      init: () => undefined,
      // The customer takes a minute in the service's window.
      login: (done: (reply: object) => void) => {
        // The timer is set before the message goes out. A test that has seen "asked" can move the
        // clock by 60 seconds and be sure to reach it.
        setTimeout(() => done(connected), 60_000);
        console.info('asked');
      },
      getLoginStatus: (done: (reply: object) => void) => done(connected),
      api: (_path: string, _options: object, done: (reply: object) => void) => done({ email: 'dana@example.com' }),
    };
    Object.assign(window, { FB });
  },
  apple: () => {
    const signIn = async () => ({ authorization: { code: 'code', id_token: 'token' } });
    Object.assign(window, { AppleID: { auth: { init: () => undefined, signIn } } });
  },
  card_service: () => {
    const nothing = () => undefined;
    const create = (name: string) => ({
      // Writes the field's name into its place as text, which lets a test look for "cardNumber".
      mount: (place: HTMLElement) => place.append(name),
      on: nothing,
      update: nothing,
    });
    Object.assign(window, { Stripe: () => ({ elements: () => ({ create }) }) });
  },
  maps: () => {
    class Nothing {
      setCenter = (): void => undefined;
      setContent = (): void => undefined;
      open = (): void => undefined;
    }
    const computeRoutes = () => {
      // Reports only after the current code has finished, so that whatever the caller does right
      // after its call is done before the test moves the clock.
      setTimeout(() => console.info('asked'));
      // Never settles: this is the route that doesn't arrive.
      return new Promise(() => undefined);
    };
    const library = { Map: Nothing, InfoWindow: Nothing, AdvancedMarkerElement: Nothing, Route: { computeRoutes } };
    const { maps } = (window as unknown as { google: { maps: { importLibrary: unknown; __ib__(): void } } }).google;
    maps.importLibrary = async () => library;
    // Comes last, so that code woken by it finds `importLibrary` already replaced.
    maps.__ib__();
  },
};

test.describe('an outside service that doesn’t answer holds nobody up', () => {
  const answer = (script: () => void) => ({ contentType: 'text/javascript', body: `(${String(script)})()` });

  /** The service answers only the later ones of its requests. */
  async function hangs(page: Page, service: RegExp, script: () => void, times = 1): Promise<void> {
    // A handler that neither fulfils nor continues leaves the request open. With `times` 1 the
    // first request hangs and the second is answered; with 0 the first is answered already.
    await page.route(service, (route) => (times-- > 0 ? undefined : route.fulfill(answer(script))));
  }

  // Has to be called before the action that leads to the message, since earlier messages aren't
  // seen.
  const is_asked = (page: Page) => page.waitForEvent('console', (message) => message.text() === 'asked');

  // Installed before the app opens, so that its timers run on this clock and waits of 15 or 60
  // seconds pass at once.
  test.beforeEach(({ page }) => page.clock.install());

  test('a customer who can’t sign in through Facebook can try again', async ({ shop, page }) => {
    await hangs(page, /connect\.facebook/, scripts.facebook);
    await is_built_with(page, facebook);
    // Signed in, the member would be connected to the real chat service.
    await shop.replies({ checkCreateAccountSocialLogin: 'refuse' });
    await shop.open();
    await shop.go('login');
    const button = page.getByRole('button', { name: 'Sign in with Facebook' });
    await button.click();
    // The first click waits for a script that never comes. After this time the app must give up
    // and leave the button ready for the second click, whose script does arrive.
    await page.clock.fastForward(15_000);
    await expect(page.getByText('We are unable to fetch your details.')).toBeVisible();
    const asked = is_asked(page);
    await button.click();
    await asked;
    await page.clock.fastForward(60_000);
    // Belongs to the refusal set above, so it shows that the reply from Facebook got as far as the
    // shop's server.
    await expect(page.getByText('Not now')).toBeVisible();
  });

  test('a customer who gets no reply from Facebook can sign in through Apple', async ({ shop, page }) => {
    await hangs(page, /connect\.facebook/, scripts.facebook, 0);
    await hangs(page, /appleid/, scripts.apple, 0);
    await is_built_with(page, { ...facebook, ...apple });
    await shop.replies({ checkCreateAccountSocialLogin: 'refuse' });
    await shop.open();
    await shop.go('login');
    const asked = is_asked(page);
    await page.getByRole('button', { name: 'Sign in with Facebook' }).click();
    // Facebook's window is now open and its reply a minute away. The clock isn't moved, so Apple's
    // sign-in has to work while the first is still pending.
    await asked;
    await page.getByRole('button', { name: 'Sign in with Apple' }).click();
    await expect(page.getByText('Not now')).toBeVisible();
  });

  test('card fields that load late still appear, after a word that they haven’t', async ({ shop, page }) => {
    const { promise: arrival, resolve: arrive } = Promise.withResolvers<void>();
    await page.route(/js\.stripe/, async (route) => {
      // Requests for the script wait for the same promise, so `arrive()` below releases the first
      // one and a possible second one from "Try again" alike.
      await arrival;
      await route.fulfill(answer(scripts.card_service));
    });
    await is_built_with(page, {});
    await shop.open();
    const requested = page.waitForRequest(/js\.stripe/);
    await shop.go('create-invoice');
    await requested;
    await page.clock.fastForward(15_000);
    await expect(page.getByText('The card fields didn’t load.')).toBeVisible();
    await page.getByRole('button', { name: 'Try again' }).click();
    arrive();
    await expect(page.getByText('cardNumber')).toBeVisible();
    await expect(page.getByText('The card fields didn’t load.')).toHaveCount(0);
  });

  // With 1 the script of the map itself hangs; with 0 it loads, but the route is never computed.
  // The last value is the button that must be there once the app stops waiting.
  for (const [what, times, then] of [
    ['the map', 1, 'Open in Maps'],
    ['the route', 0, 'Get Directions'],
  ] as const) {
    test(`a customer who waits for ${what} gets the dialog back`, async ({ shop, page }) => {
      await hangs(page, /maps\.googleapis/, scripts.maps, times);
      await is_built_with(page, { google_maps_key: 'key' });
      await shop.open();
      await page.getByRole('button', { name: 'More', exact: true }).click();
      await page.getByRole('button', { name: 'Get Directions' }).click();
      await page.getByRole('button', { name: 'Open Map' }).click();
      await page.getByLabel('Enter your starting address').fill('Newark');
      // With a hanging script nobody can report "asked", so there is nothing to wait for, and
      // awaiting undefined goes straight on.
      const asked = times ? undefined : is_asked(page);
      await page.locator('ion-modal').getByRole('button', { name: 'Get Directions' }).click();
      await expect(page.locator('ion-loading')).toBeVisible();
      await asked;
      await page.clock.fastForward(15_000);
      await expect(page.locator('ion-loading')).toHaveCount(0);
      await expect(page.locator('ion-modal').getByRole('button', { name: then })).toBeVisible();
      await page.locator('ion-modal').getByRole('button', { name: 'Close' }).click();
      await expect(page.locator('ion-modal')).toHaveCount(0);
    });
  }
});
