/** What these ask is answered with yes or no, and the text "0" would be a yes. */
const is_question = /^((is|show|will)_|enrolled_for_reward$|open_as_external$)/;

/** The one field in which "null" says something: an appointment that nobody has answered yet. */
const is_answer = 'resp_status';

/**
 * Brings the server's values into the shape that the records promise: a number is a text, and what is missing, "null" too, is
 * an empty one.
 */
function as_promised(this: unknown, name: string, value: unknown): unknown {
  if (value === null || (value === 'null' && name !== is_answer)) return Array.isArray(this) ? undefined : '';
  if (typeof value === 'number') return value === 0 && is_question.test(name) ? value : String(value);
  // A row that was null has left a gap in its list, which `values` passes over.
  return Array.isArray(value) ? Object.values(value) : value;
}

/** Reads what the server, or the chat service in its name, has written. */
export function read_values(json: string): unknown {
  return JSON.parse(json, as_promised);
}

/** A list in a reply. An empty one may come as an empty text. */
export function rows_of<Row>(list: readonly Row[] | '' | null | undefined): readonly Row[] {
  return list || [];
}
