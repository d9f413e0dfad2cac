import { expect, test } from './shop.ts';

const tap = (userdata: object) => {
  document.dispatchEvent(Object.assign(new Event('push-notification'), { notification: { userdata } }));
};

test('a member opens the chat once, however often the button is tapped', async ({ shop, page }) => {
  await shop.knows('dana@example.com');
  await shop.open();
  await shop.shows('MemberHomePage');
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

test('a message that arrives in the chat counts at once', async ({ shop, page }) => {
  await shop.knows('dana@example.com');
  await shop.open();
  const chat = page.getByRole('button', { name: /Chat with the shop/ });
  await expect(chat).toHaveAccessibleName(/1 unread/);
  await shop.answers({
    get_subs_cust_all_unread_count_and_read_latest_msg: {
      reply: { status: 'success', message: '', unread_chat_msg_count: 2 },
    },
  });
  await expect(async () => {
    await page.evaluate(() => {
      const detail = { type: 'message', attributes: { message: 'Your car is ready' } };
      document.dispatchEvent(new CustomEvent('stand-in:chat', { detail }));
    });
    await expect(chat).toHaveAccessibleName(/2 unread/, { timeout: 1000 });
  }).toPass();
});

test('a tapped notification asks before it leaves a form', async ({ shop, page }) => {
  await shop.knows('dana@example.com');
  await shop.open();
  await shop.shows('MemberHomePage');
  await shop.go('contact-us-step2');
  await shop.shows('ContactUsStep2Page');
  await page.evaluate(tap, { push_msg_id: '12' });
  await page.getByRole('button', { name: 'No, Stay On This Page' }).click();
  await shop.shows('ContactUsStep2Page');
  await page.evaluate(tap, { push_msg_id: '12' });
  await page.getByRole('button', { name: 'Yes, Navigate to Message' }).click();
  await shop.shows('MessageDetailsPage');
  await expect(page).toHaveURL(/msg_id=12/);
});
