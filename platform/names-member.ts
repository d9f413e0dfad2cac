import { action_kinds } from '../src/shell/action-kinds.ts';
import type { Member } from './samples/members.ts';

interface Ids {
  subscriber_id?: string;
  customer_id?: string;
}

/** These requests name the record to connect, not the one that is already connected. */
const of_other_record = ['quick_connect_ostres_account_to_subscriber', 'verify_conncet_account_phone'];

/** These requests contain no id of the member. */
const without_ids = ['check_phone_format', 'upload_vehicle_owner_profile_image_webview'];

/** A mailed link is enough to identify the member. */
function needs_no_id(action: string, send: { type?: string; invoice_secret_key?: string }): boolean {
  return send.type === 'email' || !!send.invoice_secret_key || without_ids.includes(action);
}

/** Whether a request names the signed-in member, in its data or in a record within it. */
export function names_member(action: string, send: object, { subscriber }: Member): boolean {
  const kind = (action_kinds as Record<string, string>)[action];
  if (kind === 'open' || kind === 'read' || needs_no_id(action, send)) return true;
  const records = (Object.values(send) as unknown[]).filter((value) => value && typeof value === 'object');
  const places = [send, ...records] as Ids[];
  const is_named = places.some(({ subscriber_id }) => subscriber_id === subscriber.id);
  const is_other = ({ customer_id = subscriber.customer_id }: Ids) => customer_id !== subscriber.customer_id;
  return is_named && (of_other_record.includes(action) || !places.some(is_other));
}
