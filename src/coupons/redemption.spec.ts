/*
 * Pins down the results of redemption_of at its edges: the exact balance, one cent too much,
 * thousands separators, and a missing balance. The 0.10 of 0.3 row catches floating-point
 * remainders such as 0.19999999999999998.
 */
import { redemption_of } from './redemption';

test.each([
  ['25.00', '25.00', { redeem_amount: '25.00', remaining: '0.00' }],
  ['10.00', '25.00', { redeem_amount: '10.00', remaining: '15.00' }],
  ['0.10', '0.3', { redeem_amount: '0.10', remaining: '0.20' }],
  ['1,234.56', '2,000.00', { redeem_amount: '1234.56', remaining: '765.44' }],
  ['30.00', '25.00', 'too much'],
  ['25.01', '25', 'too much'],
  ['0.00', '25.00', undefined],
  ['-5.00', '25.00', undefined],
  ['', '25.00', undefined],
  ['abc', '25.00', undefined],
  ['10.00', null, 'too much'],
])('redeeming %s of a balance of %s', (typed, balance, redemption) => {
  expect(redemption_of(typed, balance)).toEqual(redemption);
});
