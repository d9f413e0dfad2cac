/*
 * Checks which addresses may fill the frame and in what form they arrive there: always over https,
 * only from the shop's domain or its booking site, and with the shop's lead source.
 */
import { frame_address } from './frame-address';

const shop = { appt_external_url: 'https://book.example/marlow' };
const address = (url: string, reservation_leadsource = '') =>
  frame_address(url, { ...shop, reservation_leadsource }, 'www.marlowstreet.example')?.href;

describe('a page of the web inside the app', () => {
  test.each([
    ['http://www.marlowstreet.example/reservation?day=2', 'https://www.marlowstreet.example/reservation?day=2'],
    ['marlowstreet.example/reservation', 'https://marlowstreet.example/reservation'],
    ['https://book.example/marlow', 'https://book.example/marlow'],
  ])('%s loads over https', (url, shown) => expect(address(url)).toBe(shown));

  // In the address with "@", the shop's domain is merely the user name; the host is what follows.
  test.each([
    '',
    'https://elsewhere.example/reservation',
    'https://www.marlowstreet.example.elsewhere.example/',
    'https://www.marlowstreet.example@elsewhere.example/',
    'javascript:alert(1)//www.marlowstreet.example',
  ])('"%s" isn’t the shop’s, and isn’t shown', (url) => expect(address(url)).toBeUndefined());

  // The first encoding turns the blank into %20, and the search parameters then encode its percent
  // sign, which makes %2520.
  test('carries the shop’s lead source in place of another', () => {
    expect(address('https://book.example/marlow?leadsource=x', 'shop app')).toBe(
      'https://book.example/marlow?leadsource=shop%2520app',
    );
  });
});
