/** Sample dates are relative to today, so they never look outdated. */

const day = 24 * 60 * 60 * 1000;

export function in_days(count: number): Date {
  return new Date(Date.now() + count * day);
}

/** "01/31/2027" */
export function slashed(date: Date): string {
  return iso(date).replace(/(.+)-(.+)-(.+)/, '$2/$3/$1');
}

/** "2027-01-31" */
export function iso(date: Date): string {
  const two = (number: number): string => String(number).padStart(2, '0');
  return `${date.getFullYear()}-${two(date.getMonth() + 1)}-${two(date.getDate())}`;
}

/** "January 31, 2027" */
export function written(date: Date): string {
  return date.toLocaleDateString('en-US', { year: 'numeric', month: 'long', day: 'numeric' });
}
