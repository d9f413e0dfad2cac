import { amount, written } from './format';

/** Small rules of how the app writes and reads text. */

const weekdays = ['Sunday', 'Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday'];
const months = [
  'January',
  'February',
  'March',
  'April',
  'May',
  'June',
  'July',
  'August',
  'September',
  'October',
  'November',
  'December',
];

export function get_greeting_str(now: Date): string {
  const hour = now.getHours();
  return hour < 12 ? 'Good Morning' : hour < 18 ? 'Good Afternoon' : 'Good Evening';
}

/** The name of a new member may be missing. */
export function welcome(first_name: string): string {
  return first_name ? `Welcome ${first_name}!` : 'Welcome!';
}

/** "Saturday, December 19th" */
export function get_current_date_display(now: Date): string {
  return `${weekdays[now.getDay()]!}, ${months[now.getMonth()]!} ${ordinal_suffix_of(now.getDate())}`;
}

export function ordinal_suffix_of(count: number): string {
  const teen = Math.floor(count / 10) % 10 === 1;
  return `${count}${(!teen && ['th', 'st', 'nd', 'rd'][count % 10]) || 'th'}`;
}

/**
 * "2019 SUBARU outback" becomes "2019 Subaru Outback". Short names such as "CR-V", "BMW" or "i3" stay as they are.
 */
export function capital_first_word_for_all(text: string): string {
  return text
    .replace(/\p{Lu}{4,}/gu, (name) => name.charAt(0) + name.slice(1).toLowerCase())
    .replace(/(?<!\S)\p{Ll}[^\p{Lu}\d\s]*(?!\S)/gu, (name) => name.charAt(0).toUpperCase() + name.slice(1));
}

/** "dana@example.com" becomes "da...@example.com". */
export function show_partial_email(email: string): string {
  const [name = '', domain = ''] = email.split('@');
  return `${name.slice(0, Math.floor(name.length / 2))}...@${domain}`;
}

/** "1 star", "5 stars" */
export function stars(count: number | string): string {
  return `${written(count)} star${amount(count) > 1 ? 's' : ''}`;
}

/** A count as badges show it: nothing for none, "99+" from a hundred on. */
export function badge_count(count: number | string): string {
  const number = Math.trunc(Number(count)) || 0;
  return number >= 100 ? '99+' : number > 0 ? String(number) : '';
}

const extended = '\\u00A0-\\uD7FF\\uF900-\\uFDCF\\uFDF0-\\uFFEF';
const atom = `[a-z0-9!#$%&'*+\\-/=?^_{|}~\`${extended}]+`;
const folding = '(?:[ \\t]*\\r\\n)?[ \\t]+';
const quoted_item = `[\\x01-\\x08\\x0b\\x0c\\x0e-\\x1f\\x7f!\\x23-\\x5b\\x5d-\\x7e${extended}]|\\\\[\\x01-\\x09\\x0b\\x0c\\x0d-\\x7f${extended}]`;
const quoted = `"(?:(?:${folding})?(?:${quoted_item}))*(?:${folding})?"`;
const edge = `[a-z0-9${extended}]`;
const last_edge = `[a-z${extended}]`;
// Ends at a letter, and has a dot between two such ends; written so that no text takes long to refuse.
const domain = `(?=${edge})(?=.*${edge}\\.${last_edge})[a-z0-9\\-._~${extended}]*${last_edge}`;
const email_pattern = new RegExp(`^(?:${atom}(?:\\.${atom})*|${quoted})@${domain}$`, 'i');

export function isEmail(text: string): boolean {
  return text.length <= 254 && email_pattern.test(text);
}

/** Repairs a web address that somebody typed. */
export function getValidUrl(address: string): string {
  const url = decoded(address).replace(/\s/g, '');
  if (url.startsWith('://')) return `http${url}`;
  return /^(https?|ftps?):\/\//i.test(url) ? url : `http://${url}`;
}

/** Undoes percent escapes once; a text with broken escapes stays as it is. */
export function decoded(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}

/** Reads a text that the server sends as a form value: "+" for a blank, percent escapes for the rest. */
export function decode_form(text: string): string {
  return decoded(text.replaceAll('+', ' '));
}

export function escape_html(text: string): string {
  return text.replace(/[&<>"']/g, (sign) => `&#${sign.charCodeAt(0)};`);
}

/** The text without its markup, for a preview. */
export function plain_text(html = ''): string {
  const { body } = new DOMParser().parseFromString(
    html.replace(/<(?=br|\/(?:p|div|li|h\d|td)\b)/gi, ' <'),
    'text/html',
  );
  for (const code of body.querySelectorAll('style, script')) code.remove();
  return body.textContent.trim();
}
