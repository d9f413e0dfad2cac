import { expect, test } from './shop.ts';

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

  test('doesn’t stand still when the shop’s details are empty', async ({ shop }) => {
    await shop.answers({ shopdetails: { reply: { shop_info: null, css_info: null } } });
    await shop.open();
    await shop.shows('AppIssuePage');
  });

  test('leaves a returning customer in their page when nothing new of the shop comes', async ({ shop, page }) => {
    await shop.open();
    await shop.settled();
    await shop.answers({ get_location_list: 'refuse', shopdetails: { drop: true, delay: 500 } });
    await page.reload();
    await shop.shows('GuestHomePage');
    await shop.go('signupa');
    await page.getByLabel('First Name').fill('Tina');
    await shop.settled();
    await expect(page.getByLabel('First Name')).toHaveValue('Tina');
  });

  test('lets a member stay whom only the question for a newer version doesn’t know', async ({ shop }) => {
    await shop.answers({ check_app_updates: { reply: { status: 'member_not_found', message: 'Who?' } } });
    await shop.knows('dana@example.com');
    await shop.open();
    await shop.go('profile');
    await shop.settled();
    await shop.shows('ProfilePage');
  });

  test('goes on by a tap once the shop answers again', async ({ shop, page }) => {
    await shop.answers({ shopdetails: 'drop' });
    await shop.open();
    await shop.shows('AppIssuePage');
    await shop.answers({ shopdetails: {} });
    await page.getByRole('button', { name: 'Try again' }).click();
    await shop.shows('GuestHomePage');
  });
});
