/** Sample dates are relative to today, so they never look outdated. */

/** Some days have 23 or 25 hours. */
export function in_days(count: number): Date {
  const date = new Date();
  date.setDate(date.getDate() + count);
  return date;
}

/** Takes a day such as "2027-01-31". JavaScript reads it in UTC, where every day has 24 hours. */
export function days_since(day: string): number {
  return (Date.parse(iso(in_days(0))) - Date.parse(day)) / (24 * 60 * 60 * 1000);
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
