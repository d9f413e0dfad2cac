import { capital_first_word_for_all, getValidUrl, isEmail, ordinal_suffix_of, show_partial_email } from './text';

describe('texts', () => {
  it.each([
    ['dana@example.com', true],
    ['DANA+garage@mail.example.co', true],
    ['"dana w"@example.com', true],
    ['', false],
    ['dana@example', false],
    ['da..na@example.com', false],
    ['dana@-example.com', false],
    ['dana@example.c0', false],
    ['dana@example.com ', false],
  ])('"%s" is an e-mail address: %s', (text, valid) => expect(isEmail(text)).toBe(valid));

  it('decides quickly about an address made to be slow', () => {
    const started = performance.now();
    isEmail(`a@${'a.'.repeat(120)}!`);
    expect(performance.now() - started).toBeLessThan(200);
  });

  it.each([
    [1, '1st'],
    [2, '2nd'],
    [3, '3rd'],
    [11, '11th'],
    [13, '13th'],
    [21, '21st'],
    [112, '112th'],
  ])('counts %i as %s', (count, written) => expect(ordinal_suffix_of(count)).toBe(written));

  it.each([
    ['2019  SUBARU outback', '2019  Subaru Outback'],
    ['2020 HONDA CR-V', '2020 Honda CR-V'],
    ['2014 BMW X5 M50i', '2014 BMW X5 M50i'],
    ['2019 Mercedes-Benz GLC300', '2019 Mercedes-Benz GLC300'],
    ['2016 MERCEDES-BENZ ml350', '2016 Mercedes-Benz ml350'],
    ['2018 bmw i3', '2018 Bmw i3'],
    ['2005 TOYOTA 4RUNNER', '2005 Toyota 4Runner'],
    ['', ''],
  ])('names the vehicle "%s" as "%s"', (sent, written) => expect(capital_first_word_for_all(sent)).toBe(written));

  it('hides a part of an address', () => expect(show_partial_email('dana@example.com')).toBe('da...@example.com'));

  it.each([
    ['example.com/a b', 'http://example.com/ab'],
    ['://example.com', 'http://example.com'],
    ['FTP://example.com', 'FTP://example.com'],
    ['example.com/100%', 'http://example.com/100%'],
  ])('repairs the address "%s"', (typed, url) => expect(getValidUrl(typed)).toBe(url));
});
