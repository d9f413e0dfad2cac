/*
 * Works through a member's messages: reading, marking, selecting, trashing and restoring them,
 * each test starting from Dana's open inbox. Small helpers find a row by its subject, its "New"
 * picture and the count of unread messages in the tab bar, so a test can compare the list, the
 * badge and the message page. Further tests delay or fail the replies to see what the list shows
 * meanwhile, and follow the messages' own buttons to other pages. Later steps in a test often rely
 * on where earlier ones left a message.
 */
import type { Locator, Page } from '@playwright/test';

import { expect, test } from './shop.ts';

const ready = 'Your Outback is ready';
const closed = 'Closed December 24th';
const winter = 'Winter check';

/**
 * The subject matches as part of the row's text, so it has to fit one row only.
 */
const row = (page: Page, subject: string): Locator => page.locator('list-rows ion-item', { hasText: subject });
const is_new = (page: Page, subject: string): Locator => row(page, subject).getByRole('img', { name: 'New' });
const unread = (page: Page): Locator => page.locator('ion-footer .tab-selected ion-badge');

async function swipe(page: Page, subject: string, option: string): Promise<void> {
  const sliding = page.locator('ion-item-sliding', { hasText: subject });
  // A row that is still closing doesn't open.
  await expect(sliding).not.toHaveClass(/item-sliding-/);
  // Calls Ionic's own open instead of dragging, which reveals the buttons at the end side of the
  // row.
  await sliding.evaluate((element) => (element as HTMLIonItemSlidingElement).open('end'));
  await sliding.getByRole('button', { name: option }).click();
}

test.beforeEach(async ({ shop }) => {
  await shop.knows('dana@example.com');
  await shop.open('inbox-messages');
});

test('a message that was read, marked or moved is shown as such wherever the member sees it', async ({
  shop,
  page,
}) => {
  // The badge follows the state: 2 at first, 1 once the first message is read, 2 with the winter
  // check unread, 3 when the read one is marked too, and 1 after two of those three go to the
  // trash.
  await expect(unread(page)).toHaveText('2');
  await row(page, ready).click();
  await expect(unread(page)).toHaveText('1');
  await page.getByRole('button', { name: 'Inbox' }).click();
  await expect(is_new(page, closed)).toBeVisible();
  await expect(is_new(page, ready)).toHaveCount(0);

  await swipe(page, winter, 'Mark As Unread');
  await expect(unread(page)).toHaveText('2');
  await expect(is_new(page, winter)).toBeVisible();

  await page.getByRole('button', { name: 'Edit' }).click();
  for (const subject of [ready, closed]) await row(page, subject).click();
  // Cancel leaves the editing but keeps the selection: after the next Edit both messages are
  // marked without being ticked again.
  await page.getByRole('button', { name: 'Cancel' }).click();
  await page.getByRole('button', { name: 'Edit' }).click();
  // One of the two is read, so both become unread.
  await page.getByRole('button', { name: 'Mark Unread' }).click();
  await expect(unread(page)).toHaveText('3');
  await page.getByRole('button', { name: 'Edit' }).click();
  for (const subject of [ready, closed]) await row(page, subject).click();
  await page.getByRole('button', { name: 'Trash', exact: true }).click();
  await expect(unread(page)).toHaveText('1');
  await expect(row(page, ready)).toHaveCount(0);

  await page.locator('ion-segment-button', { hasText: 'Trash' }).click();
  await row(page, ready).click();
  await page.getByRole('button', { name: 'Move to inbox' }).click();
  await shop.shows('TrashMessagesPage');
  await expect(row(page, closed)).toBeVisible();
  await expect(row(page, ready)).toHaveCount(0);
  await page.locator('ion-segment-button', { hasText: 'Inbox' }).click();
  await row(page, ready).click();
  await expect(page.getByRole('button', { name: 'Move to trash' })).toBeVisible();
});

test('a member can select messages with the space bar', async ({ page }) => {
  const trash = page.getByRole('button', { name: 'Trash', exact: true });
  await page.getByRole('button', { name: 'Edit' }).click();
  // The box named "Mark" ticks 13 boxes in the list at once, that of a single message just its
  // own.
  for (const [name, ticked] of [
    [ready, 1],
    ['Mark', 13],
  ] as const) {
    const box = page.getByRole('checkbox', { name });
    await box.press('Space');
    await expect(trash).toBeVisible();
    await expect(page.locator('list-rows').getByRole('checkbox', { checked: true })).toHaveCount(ticked);
    await box.press('Space');
    await expect(trash).toHaveCount(0);
  }
});

test('the heading takes the focus when an action removes what had it', async ({ shop, page }) => {
  const heading = page.getByRole('heading', { name: 'Messages', level: 1 });
  // Keys instead of clicks put the focus on the button, which then disappears along with the
  // editing. Soft expectations let the test go on, so one run reports every action that loses the
  // focus.
  const select = async (name: string, action: string) => {
    await page.getByRole('button', { name: 'Edit' }).press('Enter');
    await page.getByRole('checkbox', { name }).press('Space');
    await page.getByRole('button', { name: action, exact: true }).press('Enter');
    await expect.soft(heading, action).toBeFocused();
  };
  await swipe(page, winter, 'Mark As Unread');
  await expect.soft(heading).toBeFocused();
  await swipe(page, winter, 'Trash Message');
  await expect.soft(heading).toBeFocused();
  await select(ready, 'Mark Read');
  await select(ready, 'Trash');
  await select('Mark', 'Trash');
  await page.locator('ion-segment-button', { hasText: 'Trash' }).click();
  await shop.shows('TrashMessagesPage');
  // Both messages used from here on are in the trash only because of the steps above.
  await select(ready, 'Undo Trash');
  await swipe(page, winter, 'Move To Inbox');
  await expect.soft(heading).toBeFocused();
});

test('a trashed message stays hidden while its request is pending', async ({ shop, page }) => {
  await shop.replies({ trash_subs_message: { delay: 1000 } });
  await row(page, winter).click();
  await shop.settled();
  // Both waits start before the tap, or a quick response could be missed. Settling first keeps an
  // earlier load from passing for the new one.
  const trashed = page.waitForResponse(/trash_subs_message/);
  const loaded = page.waitForResponse(/get_subscriber_messages/);
  await page.getByRole('button', { name: 'Move to trash' }).click();
  await shop.shows('InboxMessagesPage');
  await loaded;
  await expect(row(page, closed)).toBeVisible();
  // The list has loaded while the trash request is still held back, so its data may still contain
  // the message.
  await expect(row(page, winter)).toHaveCount(0);
  await trashed;
  await expect(row(page, winter)).toHaveCount(0);
});

test.describe('on a low screen', () => {
  test.use({ viewport: { width: 390, height: 500 } });

  test('a member can trash all messages on screen at once, and the next ones load', async ({ page }) => {
    await expect(row(page, ready)).toBeVisible();
    await page.getByRole('button', { name: 'Edit' }).click();
    await page.getByRole('checkbox', { name: 'Mark' }).click();
    await page.getByRole('button', { name: 'Trash', exact: true }).click();
    // With the whole screen emptied there is nothing left to scroll, so the next messages have to
    // load without it.
    await expect(row(page, 'Chat with us')).toBeVisible();
    await expect(row(page, ready)).toHaveCount(0);
  });
});

test.describe('a change that has failed', () => {
  test.use({ expected_errors: [/Failed to load resource/] });

  for (const [how, reply] of [
    ['refused', 'refuse'],
    ['lost', 'drop'],
  ] as const) {
    test(`is announced when it was ${how}, and undone by the next reload`, async ({ shop, page }) => {
      await shop.replies({ trash_subs_message: reply, mark_as_unread_subs_message: reply });
      await swipe(page, winter, 'Mark As Unread');
      await expect(page.locator('ion-toast.error')).toBeVisible();
      await swipe(page, winter, 'Trash Message');
      // Even a failed request leaves the row hidden; it returns with the reload that the Messages
      // tab starts below.
      await expect(row(page, winter)).toHaveCount(0);
      await shop.settled();
      await page.locator('ion-footer').getByRole('button', { name: 'Messages' }).click();
      await expect(row(page, winter)).toBeVisible();
      await expect(is_new(page, winter)).toHaveCount(0);
    });
  }
});

test('a message that is gone leads to its folder', async ({ shop, page }) => {
  for (const [address, folder] of [
    ['message-details?msg_id=9999', 'InboxMessagesPage'],
    ['message-details?msg_id=9999&mode=trash', 'TrashMessagesPage'],
  ] as const) {
    await shop.go(address);
    await shop.shows(folder);
    // What the first round showed may still be in the document, so the second can find the text
    // twice. Playwright refuses an ambiguous match, and last() settles on one.
    await expect(page.getByText('We don’t find this message any more.').last()).toBeVisible();
  }
});

test('a message opens the page that it is about, and “Back” returns to the message', async ({ shop, page }) => {
  await row(page, 'A recall for your Outback').click();
  await page.getByRole('button', { name: 'Read the recall', exact: true }).click();
  await shop.shows('SingleRecallDetailsPage');

  await shop.go('message-details?msg_id=10&mode=inbox');
  await page.getByRole('button', { name: 'Open the coupon' }).click();
  await shop.shows('CouponDetailPage');
  await page.getByRole('button', { name: 'Back' }).click();
  await shop.shows('MessageDetailsPage');

  await shop.go('message-details?msg_id=3&mode=inbox');
  // Answering through this link leaves the member on the message, unlike the buttons above, which
  // open another page.
  await page.getByRole('link', { name: 'Yes, I will be there' }).click();
  await page.getByRole('button', { name: "Yes, I'm Sure" }).click();
  await expect(page.locator('ion-toast.success')).toBeVisible();
  await shop.shows('MessageDetailsPage');
});
