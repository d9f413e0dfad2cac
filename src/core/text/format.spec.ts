import { amount, currencyFormat, dollars, known_phone, numberFormat, phone, written } from './format';

const cases: [format: (text: string) => string, typed: string, written: string][] = [
  [phone, '', ''],
  [phone, '973', '973'],
  [phone, '9735', '973-5'],
  [phone, '(973) 555 0142', '973-555-0142'],
  [phone, '+1 973-555-0142', '973-555-0142'],
  [phone, '973555014299', '973-555-0142'],
  [known_phone, '+1 973-555-0142', '973-555-0142'],
  [known_phone, '+44 20 7946 0958', '+44 20 7946 0958'],
  [numberFormat, '0', ''],
  [numberFormat, '-5', ''],
  [numberFormat, '12,34', '1,234'],
  [numberFormat, '1.', '1.'],
  [numberFormat, '1.2.3', '1.2'],
  [numberFormat, '1.995', '2.00'],
  [numberFormat, '1.054', '1.05'],
  [numberFormat, '9,999.996', '10,000.00'],
  [currencyFormat, '1', '1'],
  [currencyFormat, '12', '0.12'],
  [currencyFormat, '1234', '12.34'],
  [currencyFormat, '123456', '1,234.56'],
  [currencyFormat, '$1,234.56', '1,234.56'],
  [currencyFormat, '00', '0'],
  [currencyFormat, '0.000', '0.00'],
  [currencyFormat, '-55', '0.55'],
];

describe('what people type', () => {
  it.each(cases)('%o writes "%s" as "%s"', (format, typed, written) => expect(format(typed)).toBe(written));

  it('is read back as the number that was meant', () => expect(amount('1,200.00')).toBe(1200));
});

it.each([
  ['1,234.50', '$1,234.50'],
  [1275.5, '$1,275.50'],
  ['', '$0.00'],
])('a balance of %j is read as %s', (balance, text) => expect(dollars(balance)).toBe(text));

it('a count has its commas', () => expect(written('12450')).toBe('12,450'));
