import { expect, test } from './shop.ts';

// The test's own scripts are kept out of the frame too.
test.use({ expected_errors: [/frame is sandboxed/], colorScheme: 'dark' });

test('a coupon is printed by itself, and leaves the other frames of the page alone', async ({ shop, page }) => {
  await shop.knows('dana@example.com');
  await shop.open();
  // Card fields and sign-in buttons of outside services live in frames like this one.
  await page.evaluate(() =>
    document.body.append(Object.assign(document.createElement('iframe'), { id: 'payment', title: 'Card' })),
  );

  // The frame is gone once the browser has printed: here its print dialog stays open.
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
  // Paper is white at night too.
  await expect(paper.locator('.normal-mode-logo')).toBeVisible();
  await expect(paper.locator('.dark-mode-logo')).toBeHidden();
  await expect(page.locator('#payment')).toBeAttached();
});
