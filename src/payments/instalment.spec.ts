import { instalment_of } from './instalment';

test.each([
  ['$50.00', undefined],
  ['$50.01', '12.50'],
  ['$5,000.00', '1,250.00'],
  ['', undefined],
])('of %s an instalment is %s', (whole, instalment) => {
  expect(instalment_of(whole)).toBe(instalment);
});
