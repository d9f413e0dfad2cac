/** Each list, record and flag is each of these in turn; half of them are as they should be, so that pages get far. */
const odd_values = [null, 'as it is', '', 'as it is'];
export const odd_turns = odd_values.length;

/**
 * The same reply from a server that is careless with its types: lists, records and flags are null or empty, and
 * in every second turn numbers come as text and the reverse.
 */
export function odd(reply: object, turn: number): object {
  return Object.fromEntries(
    Object.entries(reply).map(([name, value]) => [name, is_told(name) ? value : odd_value(value, name, turn)]),
  );
}

/** What the app asks of every reply. */
function is_told(name: string): boolean {
  return name === 'status' || name === 'message';
}

function odd_value(value: unknown, name: string, turn: number): unknown {
  const letters = Buffer.from(name).reduce((sum, letter) => sum + letter, 0);
  const instead = odd_values[(letters + turn) % odd_turns];
  if (is_flag(value, name) || (typeof value === 'object' && value !== null)) {
    if (instead !== 'as it is') return instead;
  }
  if (Array.isArray(value)) return value.map((item: unknown) => (is_record(item) ? odd(item, turn) : item));
  if (is_record(value)) return odd(value, turn);
  return turn % 2 ? retyped(value) : value;
}

function is_flag(value: unknown, name: string): boolean {
  return typeof value === 'boolean' || (/^is_|status|active/.test(name) && (value === '0' || value === '1'));
}

function is_record(value: unknown): value is object {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}

function retyped(value: unknown): unknown {
  if (typeof value === 'number') return String(value);
  return typeof value === 'string' && String(Number(value)) === value ? Number(value) : value;
}
