import type { DialogEvent } from '../src/core/events.ts';
import type { PageRow } from '../src/core/pages/page-row.ts';
import { dialog_table } from '../src/shell/dialog-table.ts';
import { page_table } from '../src/shell/page-table.ts';

/**
 * These pages need the result of an earlier step, or something that the sample member has already entered, and redirect
 * otherwise. The tests of those steps open them.
 */
const later_paths = [
  'contact-us-step5',
  'add-vehicle-step3',
  'save-trim-level',
  'signupn',
  'connect-customer-step1',
  'connect-customer-step2',
  'connect-customer-step2-tour-step',
  'join-text-club',
  'signupj',
];
export const later_steps = page_table.filter(({ path }) => later_paths.includes(path));
const shown = page_table.filter((row) => !later_steps.includes(row));

/** On these pages members join a program. They redirect the sample member, who has joined all programs. */
const is_to_join = ({ inputs, name }: PageRow): boolean => !!inputs?.['program'] && /^(Enroll|Signup)/.test(name);

export const visitors = ['guest', 'member'] as const;

/** The pages that each visitor may open. */
export const pages_of = {
  guest: shown.filter(({ access }) => access === 'guest' || access === 'open'),
  member: shown.filter((row) => (row.access === 'member' || row.access === 'open') && !is_to_join(row)),
};
/** The dialogs that each visitor may open. */
export const dialogs_of = { guest: dialog_table.filter(({ for_members }) => !for_members), member: dialog_table };
export const pages_to_join = shown.filter(is_to_join);

/** Sample parameters for which the local platform has data. */
const params: Record<string, string> = {
  coupon_id: '9001',
  vehicle_profile_id: '7001',
  vehicle_filter: '4S4BSAFC8K3312087:88001',
  miles: '60000',
  recall_number: 'WRB-26',
  campaign_number: '26V-714',
  msg_id: '1',
  voucher_code_id: '7101',
  invoice_id: 'inv-6001',
  log_id: 'inv-6001-paid',
  card_id: 'card-1',
  manual_service_id: '501',
};

/** Optional parameters, with which these pages show more. */
const optional_params: Record<string, string> = {
  'view-single-service-details': '&ronumber=48213',
  'save-tag': '&ronumber=48213',
  'appt-details': '&schedule_id=visit-501',
};

/** What a dialog is opened with. */
export const inputs: Partial<Record<DialogEvent, object>> = {
  'OPEN_MODEL:open_call_text_request_modal': { type: 'call_me_back' },
  'OPEN_MODEL:print_coupon': { coupon_id: params['coupon_id'], type: 'detail', case_type: 'membership' },
  'OPEN_MODEL:vehicle_voucher': { voucher_code: 'OILFORLIFE', deal_title: 'Three oil changes' },
  'OPEN_MODEL:live_chat': { chat_id: 'chat-501' },
  'OPEN_MODEL:external_page': { url: 'www.marlowstreet.example/reservation' },
  'OPEN_MODEL:membership_terms': { type: 'perks', membership_id: '31' },
};

function sample_of(name: string): string {
  const sample = params[name];
  if (!sample) throw new Error(`e2e/tables.ts has no sample of the parameter "${name}".`);
  return sample;
}

export function address_of({ path, needs }: PageRow): string {
  const query = new URLSearchParams(needs?.ids.map((id) => [id, sample_of(id)])).toString();
  return query || optional_params[path] ? `${path}?${query}${optional_params[path] ?? ''}` : path;
}

/** Splits a long walk, so that several browsers share it. */
export function in_parts<T>(rows: readonly T[], size: number): T[][] {
  return Array.from({ length: Math.ceil(rows.length / size) }, (_, at) => rows.slice(at * size, (at + 1) * size));
}
