import { test } from './shop.ts';

test.describe('the start', () => {
  test.use({ expected_errors: [/Failed to load resource/] });

  const starts: [what: string, shop: string, lost: string, page: string][] = [
    ['a shop with one location', 'one', '', 'GuestHomePage'],
    ['a chain with one location', 'one_of_a_chain', '', 'GuestHomePage'],
    ['a chain with several locations', 'several', '', 'LocationListPage'],
    ['a shop whose app is not connected', 'not_connected', '', 'AppIssuePage'],
    ['a lost list of locations', 'one', 'get_location_list', 'AppIssuePage'],
    ['lost shop details', 'one', 'shopdetails', 'AppIssuePage'],
  ];
  for (const [what, kind, lost, name] of starts) {
    test(`${what} leads to ${name}`, async ({ shop }) => {
      await shop.is(kind);
      if (lost) await shop.answers({ [lost]: 'drop' });
      await shop.open();
      await shop.shows(name);
    });
  }

  test('goes on by a tap once the shop answers again', async ({ shop, page }) => {
    await shop.answers({ shopdetails: 'drop' });
    await shop.open();
    await shop.shows('AppIssuePage');
    await shop.answers({ shopdetails: {} });
    await page.getByRole('button', { name: 'Try again' }).click();
    await shop.shows('GuestHomePage');
  });
});
