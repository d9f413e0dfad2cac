/*
 * Sends a profile photo through the file chooser and the cropper, and inspects the requests that
 * result. drawn makes a picture in the page, choose hands it to the chooser, and the hook before
 * each test signs a member in and opens the place with the photo button. One test measures the
 * picture that was sent, the other counts uploads that mustn't happen.
 */
import type { Page } from '@playwright/test';

import { expect, test } from './shop.ts';

/** Draws a picture in the browser, so the tests need no image file. */
async function drawn(page: Page, width: number, height: number): Promise<Buffer> {
  const address = await page.evaluate(
    ([width, height]) => Object.assign(document.createElement('canvas'), { width, height }).toDataURL(),
    [width, height],
  );
  // The data URL has its base64 data after the comma; Buffer needs that part alone.
  return Buffer.from(address.split(',')[1]!, 'base64');
}

async function choose(page: Page, name: string, buffer: Buffer): Promise<void> {
  await page.getByRole('button', { name: 'Change your photo' }).click();
  // The wait begins before the click, or the event could pass unnoticed.
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Upload Photo' }).click();
  await (await chooser).setFiles({ name, mimeType: '', buffer });
}

test.beforeEach(async ({ shop, page }) => {
  await shop.knows('dana@example.com');
  await shop.open();
  await page.getByRole('button', { name: /Checkout scan/ }).click();
});

test('a photo is cropped to a square at its own resolution, and sent as a JPEG', async ({ page }) => {
  const upload = page.waitForResponse(/upload_vehicle_owner_profile_image_webview/);
  // The ending in capitals has to be accepted too.
  await choose(page, 'me.PNG', await drawn(page, 600, 400));
  await page.getByRole('button', { name: 'Crop' }).click();

  const response = await upload;
  expect(await response.json()).toMatchObject({ status: 'success' });
  const { post_data } = response.request().postDataJSON() as { post_data: { profile_photo_data: string } };
  expect(post_data.profile_photo_data).toMatch(/^data:image\/jpeg;base64,/);
  const size = await page.evaluate(async (address) => {
    const picture = Object.assign(new Image(), { src: address });
    await picture.decode();
    return [picture.naturalWidth, picture.naturalHeight];
  }, post_data.profile_photo_data);
  // The largest square in 600 × 400 has sides of 400, so any other size would mean that the
  // picture was scaled or cut further.
  expect(size).toEqual([400, 400]);
});

test('a closed cropper and a file of another kind send nothing', async ({ page }) => {
  let sent = 0;
  page.on('request', (request) => (sent += Number(request.url().includes('upload_vehicle_owner'))));
  await choose(page, 'me.jpg', await drawn(page, 600, 400));
  // An enabled button shows that the cropper was ready to send when it gets closed.
  await expect(page.getByRole('button', { name: 'Crop' })).toBeEnabled();
  await page.locator('app-cropper-popup').getByRole('button', { name: 'Close' }).click();
  await choose(page, 'me.gif', Buffer.from('GIF89a'));
  await expect(page.getByText('Only jpg/jpeg and png files are allowed!')).toBeVisible();
  expect(sent).toBe(0);
});
