/*
 * Opens dialogs and sheets by raising the app's events, and checks how they deal with failed
 * requests, quick taps and each other. The first tests look at what a dialog sends and keeps. The
 * later ones stack sheets and count the `ion-modal` elements, where the last one is taken as the
 * upper one. Two tests load the page with `goto` because they depend on animations, and therefore
 * have to wait for the home page themselves.
 */
import { expect, test } from './shop.ts';

test.describe('a request to be called back', () => {
  test.use({ expected_errors: [/Failed to load resource/] });

  for (const what of ['refuse', 'drop'] as const) {
    test(`keeps the number when the request fails: ${what}`, async ({ shop, page }) => {
      await shop.replies({ send_call_text_request: what });
      await shop.open();
      await shop.raise('OPEN_MODEL:open_call_text_request_modal', { type: 'call_me_back' });
      const number = page.getByRole('textbox', { name: 'Cell phone' });
      const send = page.getByRole('button', { name: 'Call Me', exact: true });
      await expect(send).toBeDisabled();
      // Types key by key, so the field can format the number as it does for a customer: 9735550142
      // becomes 973-555-0142.
      await number.pressSequentially('9735550142');
      await send.click();
      await shop.settled();
      await expect(number).toHaveValue('973-555-0142');
      // The button has to work again after the failure, or the number that was kept would be of no
      // use.
      await expect(send).toBeEnabled();
    });
  }
});

test('a double tap sends one request, with the member’s number', async ({ shop, page }) => {
  const sent: unknown[] = [];
  // The `&&` keeps only the requests for the address, since the page sends others too.
  page.on('request', (request) => request.url().endsWith('/send_shop_address') && sent.push(request.postDataJSON()));
  await shop.is('drop_off');
  await shop.knows('dana@example.com');
  await shop.open();
  await shop.raise('OPEN_MODEL:open_call_text_request_modal', { type: 'text_me_address', drop_off_location_id: '71' });
  await page.getByRole('button', { name: 'Text Me', exact: true }).dblclick();
  await expect(page.getByText('Our address is on its way to your phone.')).toBeVisible();
  await expect(page.locator('ion-modal')).toHaveCount(0);
  // The list must hold exactly one request despite two clicks. The test types no number, so the
  // phone has to come from the member's data.
  expect(sent).toEqual([
    expect.objectContaining({
      post_data: {
        call_text_request_phone: '9735550188',
        call_text_request_option_type: 'text_me_address',
        drop_off_location_id: '71',
      },
    }),
  ]);
});

test('the store info shows its other parts when one doesn’t load', async ({ shop, page }) => {
  // Only one of the replies is refused. Its message has to appear next to the phone number and the
  // cards, not in place of them.
  await shop.replies({ get_followus: 'refuse' });
  await shop.open();
  await shop.raise('OPEN_MODEL:store_info');
  await expect(page.getByText('Not now')).toBeVisible();
  await expect(page.getByRole('link', { name: '(973) 555-0142' })).toBeVisible();
  await expect(page.getByAltText('Visa')).toBeVisible();
});

test('a link in the terms leads a guest to the sign-up', async ({ shop, page }) => {
  await shop.open();
  await shop.raise('OPEN_MODEL:termsService');
  await page.getByRole('link', { name: 'privacy policy' }).click();
  await expect(page.getByRole('heading', { name: 'Privacy Policy' })).toBeVisible();
  // The policy is shown without a second sheet on top of the terms, so a single “Close” is enough.
  await expect(page.locator('ion-modal')).toHaveCount(1);
  await page.getByRole('button', { name: 'Close' }).click();

  await shop.raise('OPEN_MODEL:termsService');
  await page.getByRole('link', { name: 'Sign up' }).click();
  await shop.shows('SignupaPage');
});

test('“Close” closes only the upper one of two sheets, the back button closes both', async ({ shop, page }) => {
  await shop.open();
  await shop.raise('OPEN_MODEL:how_birthday_club_Work');
  const terms = page.getByRole('button', { name: 'Terms Apply' });
  await terms.click();
  await expect(page.locator('ion-modal')).toHaveCount(2);
  await page.locator('ion-modal').last().getByRole('button', { name: 'Close' }).click();
  await expect(page.locator('ion-modal')).toHaveCount(1);
  // The focus must return to the button that opened the upper sheet, so that people who use a
  // keyboard can go on from there.
  await expect(terms).toBeFocused();

  await terms.click();
  await expect(page.locator('ion-modal')).toHaveCount(2);
  // Ionic listens for this event on the document, where an app's shell reports the device's back
  // button. It closes both sheets at once, but the page beneath must stay.
  await page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await shop.shows('GuestHomePage');
});

test('quick taps on a button, until the sheet covers it, open one', async ({ shop, page }) => {
  await shop.open();
  await shop.raise('OPEN_MODEL:how_birthday_club_Work');
  // Runs inside the page and clicks once a frame until a second sheet is no longer hidden.
  // Playwright's own click would wait for the button to be ready, and so would be too slow to hit
  // the moment before the sheet appears.
  await page.getByRole('button', { name: 'Terms Apply' }).evaluate((button: HTMLElement) => {
    const tap = () => {
      if (document.querySelectorAll('ion-modal:not(.overlay-hidden)').length > 1) return;
      button.click();
      requestAnimationFrame(tap);
    };
    tap();
  });
  await expect(page.locator('ion-modal')).toHaveCount(2);
  await page.locator('ion-modal').last().getByRole('button', { name: 'Close' }).click();
  await expect(page.locator('ion-modal')).toHaveCount(1);
});

test('a sheet that opens while another one is still sliding in covers it', async ({ shop, page }) => {
  // A reply can open a sheet just after a tap did. The test needs the animations, which `open` turns off.
  await page.goto('/');
  await shop.shows('GuestHomePage');
  await shop.raise('OPEN_MODEL:quickInfo');
  // Raised without waiting for the first sheet to finish, which is the overlap that matters here.
  await shop.raise('OPEN_MODEL:signup_terms');
  await expect(page.locator('ion-modal')).toHaveCount(2);
  // The click gets through only if nothing lies over the button, so it also proves that the later
  // sheet is on top.
  await page.locator('ion-modal').last().getByRole('button', { name: 'Close' }).click();
  await expect(page.locator('ion-modal')).toHaveCount(1);
});

test('scrolling back up in a long sheet doesn’t close it', async ({ shop, page }) => {
  // The low window makes the sheet's text longer than the screen, so there is something to scroll.
  await page.setViewportSize({ width: 390, height: 500 });
  // Sheets can be swiped only with animations, which `open` turns off.
  await page.goto('/');
  await shop.shows('GuestHomePage');
  await shop.raise('OPEN_MODEL:quickInfo');
  const first_line = page.getByText('We provide this free application');
  await expect(first_line).toBeInViewport();

  // Sends real touch input through Chromium's debugging protocol, so this test can run only in a
  // Chromium browser.
  const touch = await page.context().newCDPSession(page);
  const swipe = async (from: number, to: number) => {
    const touches = (y: number) => ({ touchPoints: [{ x: 195, y }] });
    await touch.send('Input.dispatchTouchEvent', { type: 'touchStart', ...touches(from) });
    for (let step = 1; step <= 10; step++) {
      // Moves in ten equal steps. From 450 to 150 the finger is at 420 after the first step and at
      // 150 after the last.
      await touch.send('Input.dispatchTouchEvent', { type: 'touchMove', ...touches(from + ((to - from) * step) / 10) });
      await page.waitForTimeout(16); // a finger moves once a frame
    }
    await touch.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  };
  await swipe(450, 150);
  await expect(first_line).not.toBeInViewport();
  // One swipe may not reach the top, so it is repeated until the first line is in view. If a swipe
  // closed the sheet, that line would never return and the test would fail. The short limit of 500
  // ms keeps the tries close together.
  await expect(async () => {
    await swipe(150, 450);
    await expect(first_line).toBeInViewport({ timeout: 500 });
  }).toPass();
});
