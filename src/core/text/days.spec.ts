import { day_value, read_day, show_day } from './days';

describe('days', () => {
  it('stay the same day wherever the customer is', () => {
    const late_in_the_evening = new Date(2026, 11, 31, 23, 30);
    expect(day_value(late_in_the_evening)).toBe('2026-12-31');
    expect(show_day('2026-12-31', 'MM-DD-YYYY')).toBe('12-31-2026');
    expect(show_day('2026-12-31', 'full')).toBe('Thursday, December 31, 2026');
  });

  it.each(['2026-12-31', '12-31-2026', '12/31/2026'])('are read as %s', (written) => {
    expect(read_day(written)).toEqual(new Date(2026, 11, 31));
  });

  it('that are invalid are empty', () => {
    expect(day_value(new Date('never'))).toBe('');
    expect(show_day('', 'full')).toBe('');
  });
});
