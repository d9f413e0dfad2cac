import { can_be_split, instalment_of } from './instalment';

test.each([
  ['$40.00', false, '10.00'],
  ['$50.00', false, '12.50'],
  ['$50.01', true, '12.50'],
  ['$5,000.00', true, '1,250.00'],
])('%s can be paid in instalments: %s, of $%s', (whole, is_offered, instalment) => {
  expect([can_be_split(whole), instalment_of(whole)]).toEqual([is_offered, instalment]);
});
