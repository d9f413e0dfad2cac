import type { Page } from '@playwright/test';

import type { settings } from '../src/settings.ts';
import { Phone } from './phone.ts';
import { expect, test } from './shop.ts';

type Settings = Partial<Record<keyof typeof settings, string>>;

/** Serves the app as a shop's own build with these settings: without stand-ins for the outside services. */
async function is_built_with(page: Page, own: Settings): Promise<void> {
  const properties = JSON.stringify({ stand_ins: null, ...own }).slice(1, -1);
  await page.route(/main-\w+\.js/, async (route) => {
    const code = await (await route.fetch()).text();
    await route.fulfill({ contentType: 'text/javascript', body: code.replace(/\bstand_ins:[^}]+/, () => properties) });
  });
}

const google = { google_web_client_id: 'web' };
const facebook = { facebook_app_id: '1', facebook_client_token: 'token' };
const apple = { apple_client_id: 'shop' };

test.describe('a shop without stand-ins offers only sign-ins that can work', () => {
  const builds: [where: 'a browser' | 'ios' | 'android', own: Settings, offered: string[]][] = [
    ['a browser', {}, []],
    ['a browser', { ...facebook, ...apple }, ['Facebook', 'Apple']],
    ['ios', { ...google, ...facebook, ...apple }, ['Apple']],
    ['ios', { ...google, google_ios_client_id: 'ios' }, ['Google']],
    ['android', { ...google, ...facebook, ...apple }, ['Google', 'Facebook']],
  ];
  for (const [where, own, offered] of builds) {
    test(`in ${where} with ${Object.keys(own).join(', ') || 'no ids'}`, async ({ shop, page }) => {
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
        await expect(buttons).toHaveText(offered.map((provider) => `${verb} with ${provider}`));
        const is_any = offered.length ? 1 : 0;
        await expect(page.getByText('Or', { exact: true })).toHaveCount(is_any);
        await expect(page.getByText('By clicking an option below')).toHaveCount(is_any);
      }
    });
  }
});
