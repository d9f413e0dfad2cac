import { expect, test } from './shop.ts';

// The sandbox of the frame blocks the test's own scripts too, and the browser logs that.
test.use({ expected_errors: [/frame is sandboxed/], colorScheme: 'dark' });

test('only the coupon is printed, and the other frames of the page stay', async ({ shop, page }) => {
  await shop.knows('dana@example.com');
  await shop.open();
  // Card fields and sign-in buttons of outside services live in frames like this one.
  await page.evaluate(() =>
    document.body.append(Object.assign(document.createElement('iframe'), { id: 'payment', title: 'Card' })),
  );

  // The app removes the frame after printing, so here printing never ends.
  await page.evaluate(() => {
    const keep_open = ({ target }: Event) => {
      if (target instanceof HTMLIFrameElement) target.contentWindow!.print = () => undefined;
    };
    document.addEventListener('load', keep_open, { capture: true });
  });

  await shop.raise('OPEN_MODEL:print_coupon', { coupon_id: '9001' });
  const print = page.getByRole('button', { name: 'Print' });
  await print.click();
  await print.click();

  const paper = page.frameLocator('.print-frame');
  await expect(paper.getByRole('heading', { name: '$25 Off' })).toBeAttached();
  await expect(paper.getByText('OFFICE USE ONLY: MSG9001')).toBeAttached();
  await expect(paper.getByRole('button')).toHaveCount(0);
  // Paper is white in dark mode too.
  await expect(paper.locator('.normal-mode-logo')).toBeVisible();
  await expect(paper.locator('.dark-mode-logo')).toBeHidden();
  await expect(page.locator('#payment')).toBeAttached();
});
