/*
 * Checks which values `known_by` offers for a search, in which order, and that empty and repeated
 * ones are dropped.
 */
import { known_by } from './record-search';

describe('what a member’s record is searched by', () => {
  const ann = { email: 'ann@example.com', verify_cell_phone: '555-010-2000', first_name: 'Ann', last_name: 'Lee' };

  it.each([
    ['everything', { ...ann, cell_phone: '555-010-3000' }, 'ann@example.com|555-010-2000|555-010-3000|Ann|Lee|Ann Lee'],
    [
      'one phone for both',
      { ...ann, cell_phone: ann.verify_cell_phone },
      'ann@example.com|555-010-2000|Ann|Lee|Ann Lee',
    ],
    ['a first name alone', { first_name: 'Ann', last_name: '' }, 'Ann'],
    ['no name', { email: ann.email, first_name: '', last_name: '' }, 'ann@example.com'],
    ['a record that hasn’t loaded', {}, ''],
  ])('%s', (_what, member, values) => {
    // Joining compares values, order and number at once. For a first name alone, the full name is
    // 'Ann' again and must not appear twice.
    expect(known_by(member).join('|')).toBe(values);
  });
});
