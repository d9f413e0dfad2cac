/** What a careless server does to the fields of its records, or to whole records, lists and flags: one thing a turn. */
const turns: { to: 'fields' | 'wholes'; becomes: (value: unknown, name: string) => unknown }[] = [
  { to: 'fields', becomes: retyped },
  { to: 'fields', becomes: () => null },
  { to: 'fields', becomes: () => 'null' },
  // Half of them in each turn, so that pages get far.
  { to: 'wholes', becomes: (value, name) => (letters_of(name) % 2 ? value : null) },
  { to: 'wholes', becomes: (value, name) => (letters_of(name) % 2 ? '' : value) },
];
export const odd_turns = turns.length;

/** What every reply tells, and what names a record: without it no page could open. */
const is_sure = /^(status|message)$|(^|_)(id|ids|token|filter|ronumber)$/;

/** The same reply from a server that is careless with its types. */
export function odd(reply: object, turn: number): object {
  return Object.fromEntries(
    Object.entries(reply).map(([name, value]) => [name, is_sure.test(name) ? value : odd_value(value, name, turn)]),
  );
}

function odd_value(value: unknown, name: string, turn: number): unknown {
  const { to, becomes } = turns[turn]!;
  const is_whole = typeof value === 'object' || is_flag(value, name);
  const shown = is_whole === (to === 'wholes') ? becomes(value, name) : value;
  if (Array.isArray(shown)) return shown.map((item: unknown) => (is_record(item) ? odd(item, turn) : item));
  return is_record(shown) ? odd(shown, turn) : shown;
}

function is_flag(value: unknown, name: string): boolean {
  return typeof value === 'boolean' || (/^is_|status|active/.test(name) && (value === '0' || value === '1'));
}

function is_record(value: unknown): value is object {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}

function letters_of(name: string): number {
  return Buffer.from(name).reduce((sum, letter) => sum + letter, 0);
}

/** Numbers come as text, and texts of digits as numbers. */
function retyped(value: unknown): unknown {
  if (typeof value === 'number') return String(value);
  return typeof value === 'string' && String(Number(value)) === value ? Number(value) : value;
}
