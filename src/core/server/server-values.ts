/**
 * The fields that mean yes or no. Their 0 stays a number, as the text "0" would mean yes, and their null stays null, which
 * isn't a no. The two exceptions are compared with the text "0".
 */
const yes_or_no = /^((is|show|will)_(?!show_dollars$|code_assigned$)|enrolled_for_reward$|open_as_external$)/;

/** In these the number 0 means none. A location may have the id 0. */
const none_if_zero = /^((?!\w*location_id$)(\w+_)?id|checkout_reward_star_count|unlocked_rebate_balance)$/;

/** The one field whose "null" has a meaning: the customer hasn't answered the appointment yet. */
const meaningful_null = 'resp_status';

/** A day that isn't set. */
const no_day = '0000-00-00';

/** Gives a value the type that the records declare: a number becomes a text, and null, "null" or no day an empty text. */
function as_promised(this: unknown, name: string, value: unknown): unknown {
  if (value === null || value === no_day || (value === 'null' && name !== meaningful_null)) {
    if (Array.isArray(this)) return undefined;
    return yes_or_no.test(name) ? null : '';
  }
  if (value === 0 && yes_or_no.test(name)) return value;
  if (value === 0 && none_if_zero.test(name)) return '';
  if (typeof value === 'number') return String(value);
  // A null row leaves a hole in its list, which `Object.values` skips.
  return Array.isArray(value) ? Object.values(value) : value;
}

/** Parses JSON from the server, or from the chat service, which passes on the server's records. */
export function read_values(json: string): unknown {
  return JSON.parse(json, as_promised);
}

/** The server may send an empty list as an empty text. */
export function rows_of<Row>(list: readonly Row[] | '' | null | undefined): readonly Row[] {
  return list || [];
}
