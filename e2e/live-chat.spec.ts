/*
 * Covers the chat from the button that opens it to messages that are sent, refused, lost, cut or
 * missed, and the notifications that lead into the app. The chat is a dialog over another page, so
 * counting dialogs tells whether it is open. Incoming news is raised as events inside the page,
 * while failures come from replies set beforehand or from taking the browser offline. The tests
 * within the block start with the chat already open and find its parts through one shared set of
 * locators.
 */
import type { Page } from '@playwright/test';

import { expect, type Shop, test } from './shop.ts';

/**
 * Runs in the browser when passed to evaluate, so it may use only its argument and the page's
 * globals. The data is attached to the event itself, as a plain Event has no detail.
 */
const tap = (userdata: object) => {
  document.dispatchEvent(Object.assign(new Event('push-notification'), { notification: { userdata } }));
};

test('a member opens the chat once, however often the button is tapped', async ({ shop, page }) => {
  await shop.knows('dana@example.com');
  await shop.open();
  await shop.shows('MemberHomePage');
  // The second click must not open a second dialog. The count after "Close" would also reveal one
  // left underneath.
  await page.getByRole('button', { name: /Chat with the shop/ }).dblclick();
  await expect(page.locator('ion-modal')).toHaveCount(1);
  await page.getByRole('button', { name: 'Close' }).click();
  await expect(page.locator('ion-modal')).toHaveCount(0);
});

test('a member without a chat learns how to get one', async ({ shop, page }) => {
  await shop.knows('nina@example.com');
  await shop.open();
  await page.getByRole('button', { name: /Chat with the shop/ }).click();
  await shop.shows('JoinTextClubPage');
  await expect(page.getByText('To chat with us in the app verify your cell first.')).toBeVisible();
});

// A member with a chat gets it as a dialog over the home page. The other is led to the page for
// joining, with no dialog.
for (const [email, name, dialogs] of [
  ['dana@example.com', 'MemberHomePage', 1],
  ['nina@example.com', 'JoinTextClubPage', 0],
] as const) {
  test(`a link to the chat leads ${email} to ${name}`, async ({ shop, page }) => {
    await shop.knows(email);
    await shop.open('chat-detail');
    await shop.shows(name);
    await expect(page.locator('ion-modal')).toHaveCount(dialogs);
  });
}

test('a new chat message updates the unread count at once', async ({ shop, page }) => {
  await shop.knows('dana@example.com');
  await shop.open();
  const chat = page.getByRole('button', { name: /Chat with the shop/ });
  // Waiting for the old count first proves that the 2 below comes from an update and not from the
  // first load.
  await expect(chat).toHaveAccessibleName(/1 unread/);
  await shop.replies({
    get_subs_cust_all_unread_count_and_read_latest_msg: {
      reply: { status: 'success', message: '', unread_chat_msg_count: 2 },
    },
  });
  // An event raised before the app listens is lost, so the whole step is repeated until the label
  // changes. Repeating does no harm: the reply says 2 however many events arrive. The short inner
  // timeout leaves time for further attempts.
  await expect(async () => {
    await page.evaluate(() => {
      const detail = { type: 'message', attributes: { message: 'Your car is ready' } };
      document.dispatchEvent(new CustomEvent('stand-in:chat', { detail }));
    });
    await expect(chat).toHaveAccessibleName(/2 unread/, { timeout: 1000 });
  }).toPass();
});

test.describe('in the chat', () => {
  test.use({ expected_errors: [/Failed to load resource/] });

  // The hook may call open_chat although it is declared further down, because hooks run after the
  // whole block has been read.
  test.beforeEach(async ({ shop }) => {
    await shop.knows('dana@example.com');
    await shop.open();
    await open_chat(shop);
  });

  const open_chat = async (shop: Shop) => {
    await shop.raise('OPEN_MODEL:live_chat', { chat_id: 'chat-501' });
    await shop.settled();
  };
  // Locators search only when used, so this can be called at any time and keeps working after the
  // chat is reopened. The text match finds parts of a message, so a count of 1 also rules out
  // duplicates.
  const chat_of = (page: Page) => ({
    composer: page.getByRole('textbox', { name: 'message' }),
    send: page.getByRole('button', { name: 'Send' }),
    rows: page.locator('chat-row'),
    said: (text: string) => page.locator('chat-row', { hasText: text }),
  });

  test('a member sees the staff typing, and then their answer', async ({ shop, page }) => {
    const { composer, rows, said, send } = chat_of(page);
    // Screen readers read out what is added here, so the history must not be in it.
    const read_out = page.getByRole('log');
    // The history has to be on screen before the log is found empty, otherwise an unloaded chat
    // would pass too.
    await expect(said('Then please go ahead.')).toBeVisible();
    await expect(read_out).toHaveText('');
    await composer.fill('Is it ready?');
    // A double click has to send one message, which the count at the end of this part confirms.
    await send.dblclick();
    await expect(composer).toHaveValue('');
    await expect(said('Is it ready?')).toBeInViewport();
    await expect(page.getByText('Luis typing')).toBeVisible();
    await expect(rows.last()).toContainText('Will do.');
    await expect(read_out).toContainText('Will do.');
    await expect(rows.last()).toBeInViewport();
    await expect(page.getByText('Luis typing')).toHaveCount(0);
    await expect(said('Is it ready?')).toHaveCount(1);

    // When more of them join, the messages don't load again.
    const requests: string[] = [];
    // Recording starts after the first load, so the history request made on opening isn't counted.
    page.on('request', (request) => requests.push(request.url().split('/').at(-1)!));
    await page.evaluate(() => {
      const detail = { type: 'message', attributes: { is_staff_tagged: true } };
      document.dispatchEvent(new CustomEvent('stand-in:chat', { detail }));
    });
    await shop.settled();
    // This request shows that the app has reacted to the event. Without it, the missing history
    // request below would prove nothing.
    expect(requests).toContain('get_single_chat_details');
    expect(requests).not.toContain('get_subscriber_chat_log_history');
  });

  test('Enter pressed twice sends a message once, and leaves an empty field', async ({ page }) => {
    const { composer, said, send } = chat_of(page);
    await composer.fill('Is it ready?');
    await expect(send).toBeEnabled();
    // Both keys are sent without waiting for the first to take effect, so the second may arrive
    // before the field is cleared. It must neither send again nor leave a line break.
    await Promise.all([page.keyboard.press('Enter'), page.keyboard.press('Enter')]);
    await expect(said('Is it ready?')).toHaveCount(1);
    await expect(composer).toHaveValue('');
  });

  test('older messages load above without moving the ones on screen', async ({ shop, page }) => {
    const { rows } = chat_of(page);
    // Until then the chat can't scroll.
    await rows.first().waitFor();
    const count = await rows.count();
    // The delay leaves time to measure the first row before older ones are put above it.
    await shop.replies({ get_subscriber_chat_log_history: { delay: 1000 } });
    // The wheel scrolls whatever lies under the pointer, so the pointer has to be over the chat.
    await page.locator('app-chat-detail ion-content').hover();
    await page.mouse.wheel(0, -5000);
    // At the very top, where the spinner is in sight too.
    await expect(page.locator('app-chat-detail list-end')).toBeInViewport({ ratio: 1 });
    // A handle stays with this one element. The locator would find a different row once older
    // messages stand first.
    const row = await rows.first().elementHandle();
    const place = await row.boundingBox();
    await expect.poll(() => rows.count()).toBeGreaterThan(count);
    expect(await row.boundingBox()).toEqual(place);
  });

  test('a new message doesn’t scroll a member away from older ones', async ({ page }) => {
    const { composer, rows, said, send } = chat_of(page);
    await composer.fill('Is it ready?');
    await send.click();
    await expect(page.getByText('Luis typing')).toBeVisible();
    await page.locator('app-chat-detail ion-content').hover();
    await page.mouse.wheel(0, -1500);
    await expect(said('Is it ready?')).not.toBeInViewport();
    await expect(rows.last()).toContainText('Will do.');
    // There is no event to wait for when nothing should scroll, so a fixed time is given in which
    // a late scroll would show.
    await page.waitForTimeout(600);
    await expect(rows.last()).not.toBeInViewport();
  });

  test('a refused message closes the chat, and is in the composer when it opens again', async ({ shop, page }) => {
    const { composer, send, said } = chat_of(page);
    await shop.replies({ send_text_message_to_chat_thread: 'refuse' });
    await composer.fill('Please call me');
    await send.click();
    await expect(page.getByText('Not now')).toBeVisible();
    await expect(page.locator('ion-modal')).toHaveCount(0);
    // Lifts the refusal before the chat opens again, so the kept text can really be sent.
    await shop.replies({ send_text_message_to_chat_thread: {} });
    await open_chat(shop);
    await expect(composer).toHaveValue('Please call me');
    await send.click();
    await expect(said('Please call me')).toHaveCount(1);
  });

  // Unlike a refusal, a lost connection leaves the chat open. The text stays in the field, and no
  // row may claim that it was sent.
  test('a message that was lost stays in the composer', async ({ shop, page }) => {
    const { composer, send, said } = chat_of(page);
    await shop.replies({ send_text_message_to_chat_thread: 'drop' });
    await composer.fill('Please call me');
    await send.click();
    await expect(page.getByText("We've lost your connection.")).toBeVisible();
    await expect(composer).toHaveValue('Please call me');
    await expect(said('Please call me')).toHaveCount(0);
  });

  test('a text that is too long is cut, and can be sent only after another edit', async ({ page }) => {
    const { composer, send } = chat_of(page);
    // One character too many: 1501 are cut to 1500, and sending is blocked although the rest would
    // fit. Removing one more, down to 1499, counts as the edit that allows it.
    await composer.fill('x'.repeat(1501));
    await expect(page.getByText('you have reached the character limit')).toBeVisible();
    await expect(composer).toHaveValue('x'.repeat(1500));
    await expect(send).toBeDisabled();
    await composer.press('Backspace');
    await expect(send).toBeEnabled();
  });

  test('an answer that was missed without a connection appears once', async ({ page, context }) => {
    const { composer, rows, said } = chat_of(page);
    await composer.fill('Is it ready?');
    await composer.press('Enter');
    // The typing notice shows that the message has arrived and an answer is on its way, so the
    // connection is cut in between.
    await expect(page.getByText('Luis typing')).toBeVisible();
    await context.setOffline(true);
    await page.waitForTimeout(3000); // meanwhile the staff answer
    await expect(said('Will do.')).toHaveCount(0);
    await context.setOffline(false);
    await expect(rows.last()).toContainText('Will do.');
    await expect(page.getByRole('log')).toContainText('Will do.');
    // The answer could come both from catching up and as a live message, and the member's own text
    // could be loaded again. Neither may be shown twice.
    await expect(said('Will do.')).toHaveCount(1);
    await expect(said('Is it ready?')).toHaveCount(1);
  });

  test('a picture without a size of its own is as wide as the screen', async ({ page }) => {
    await page.getByRole('button', { name: 'View picture' }).first().click();
    const picture = page.getByRole('button', { name: 'Enlarge, or show the whole picture' }).locator('img');
    // The size is read only once, so the picture has to be on screen before it is measured.
    await expect(picture).toBeInViewport();
    expect((await picture.boundingBox())!.width).toBe(390);
  });
});

test('a tapped notification asks before the app leaves a form', async ({ shop, page }) => {
  await shop.knows('dana@example.com');
  await shop.open();
  await shop.shows('MemberHomePage');
  await shop.go('contact-us-step2');
  await shop.shows('ContactUsStep2Page');
  await page.evaluate(tap, { push_msg_id: '12' });
  await page.getByRole('button', { name: 'No, Stay On This Page' }).click();
  await expect(page.locator('ion-alert')).toHaveCount(0);
  await shop.shows('ContactUsStep2Page');
  // The same notification is tapped again, so staying on the form the first time must not use it
  // up.
  await page.evaluate(tap, { push_msg_id: '12' });
  await page.getByRole('button', { name: 'Yes, Navigate to Message' }).click();
  await shop.shows('MessageDetailsPage');
  await expect(page).toHaveURL(/msg_id=12/);
});
