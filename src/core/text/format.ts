/** Formats for what people type, and for the server's counts and amounts. */

export function onlyDigits(text: string): string {
  return text.replace(/\D/g, '');
}

/** Writes "(973) 555 0142" as "973-555-0142", without the country's 1 and without digits beyond the tenth. */
export function phone(text: string): string {
  const digits = onlyDigits(text)
    .replace(/^1(?=\d{10})/, '')
    .slice(0, 10);
  return [digits.slice(0, 3), digits.slice(3, 6), digits.slice(6)].filter(Boolean).join('-');
}

/** Formats a number that the customer hasn't typed here. Foreign numbers stay as they are. */
export function known_phone(text: string): string {
  return /^1?\d{10}$/.test(onlyDigits(text)) ? phone(text) : text;
}

export function phone_ok(text: string): boolean {
  return /^\d{3}-\d{3}-\d{4}$/.test(text);
}

/** A mileage: "1234.567" becomes "1,234.57". A leading zero, sign or point gives nothing. */
export function numberFormat(text: string): string {
  const cleaned = text.replace(/[^\d,.-]/g, '');
  return /^[1-9]/.test(cleaned) ? grouped(cleaned) : '';
}

/** A money amount, typed as cents: "1234" becomes "12.34". */
export function currencyFormat(text: string): string {
  const cleaned = text.replace(/[^\d,.-]/g, '');
  const digits = onlyDigits(cleaned);
  const cents = digits.length >= 2 && /[1-9]/.test(digits);
  return cleaned && grouped(cents ? `${digits.slice(0, -2) || '0'}.${digits.slice(-2)}` : cleaned);
}

/** "12450" becomes "12,450". */
export function written(count: string | number): string {
  return amount(count).toLocaleString('en-US');
}

/** "1275.5" becomes "$1,275.50". */
export function dollars(money: string | number): string {
  return `$${amount(money).toLocaleString('en-US', { minimumFractionDigits: 2, maximumFractionDigits: 2 })}`;
}

/** The number in a formatted amount: "1,200.00" is 1200. */
export function amount(text: string | number | null | undefined): number {
  return typeof text === 'number' ? text : Number(text?.replace(/[^\d.-]/g, '')) || 0;
}

/** Thousands get their commas; a fraction of more than two digits is rounded, a shorter one stays as typed. */
function grouped(text: string): string {
  const [whole = '', fraction] = text.split('.');
  const sign = whole.startsWith('-') ? '-' : '';
  let units = BigInt(/^\d*/.exec(whole.replace(/^-|,/g, ''))?.[0] || 0);
  let rest = fraction;
  if (fraction && fraction.length > 2) {
    const hundredths = Number(fraction.slice(0, 2)) + (/^..[5-9]/.test(fraction) ? 1 : 0);
    if (hundredths === 100) units += 1n;
    rest = String(hundredths % 100).padStart(2, '0');
  }
  const commas = units.toString().replace(/\B(?=(\d{3})+$)/g, ',');
  return sign + commas + (rest === undefined ? '' : `.${rest}`);
}
