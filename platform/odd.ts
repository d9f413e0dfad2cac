/** The mistakes of a careless server, one a turn: in simple fields, or in whole records, lists and flags. */
const turns: { to: 'fields' | 'wholes'; becomes: (value: unknown, name: string) => unknown }[] = [
  { to: 'fields', becomes: retyped },
  { to: 'fields', becomes: () => null },
  { to: 'fields', becomes: () => 'null' },
  // Each turn breaks only half of them, so that pages still render most of their parts.
  { to: 'wholes', becomes: (value, name) => (letters_of(name) % 2 ? value : null) },
  { to: 'wholes', becomes: (value, name) => (letters_of(name) % 2 ? '' : value) },
  { to: 'fields', becomes: () => undefined },
];
export const odd_turns = turns.length;

/** These stay as they are: without the status of a reply, the ids of its records and an open shop, no page could open. */
const stays = /^(status|message)$|(^|_)(id|ids|token|filter|ronumber|app_status)$/;

/** Changes a reply by the mistake of this turn. */
export function odd(reply: object, turn: number): object {
  return Object.fromEntries(
    Object.entries(reply).map(([name, value]) => [name, stays.test(name) ? value : odd_value(value, name, turn)]),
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

/** Turns numbers into texts, and texts of digits into numbers. */
function retyped(value: unknown): unknown {
  if (typeof value === 'number') return String(value);
  return typeof value === 'string' && String(Number(value)) === value ? Number(value) : value;
}
