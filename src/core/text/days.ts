/** Days in the time zone of the device. The app stores a day as YYYY-MM-DD. */

export function day_value(date: Date | null): string {
  if (!date || Number.isNaN(date.getTime())) return '';
  const two = (count: number): string => String(count).padStart(2, '0');
  return `${date.getFullYear()}-${two(date.getMonth() + 1)}-${two(date.getDate())}`;
}

/** Reads a stored day, or one with its year last: "12-31-2026", "12/31/2026". */
export function read_day(value: string): Date | null {
  const parts = value.split(/[-/]/).map(Number);
  const [year, month, day] = parts[0]! > 31 ? parts : [parts[2], parts[0], parts[1]];
  return year && month && day ? new Date(year, month - 1, day) : null;
}

/** "12-31-2026", or in full: "Thursday, December 31, 2026". */
export function show_day(value: string, form: 'MM-DD-YYYY' | 'full'): string {
  const date = read_day(value);
  if (!date) return '';
  if (form === 'MM-DD-YYYY') return `${value.slice(5, 7)}-${value.slice(8, 10)}-${value.slice(0, 4)}`;
  return date.toLocaleDateString('en-US', { dateStyle: 'full' });
}
