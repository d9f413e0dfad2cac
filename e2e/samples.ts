import type { DialogEvent } from '../src/core/events.ts';

/** Parameters with which pages and dialogs have something to show on the local platform. */
export const params: Record<string, string> = {
  coupon_id: '9001',
  vehicle_profile_id: '1',
  vehicle_filter: '2019 Subaru Outback',
  miles: '60000',
  recall_number: '1',
  campaign_number: '1',
  msg_id: '1',
  voucher_code_id: '7101',
  invoice_id: '1',
};

export const inputs: Partial<Record<DialogEvent, object>> = {
  'OPEN_MODEL:open_call_text_request_modal': { type: 'call_me_back' },
  'OPEN_MODEL:print_coupon': { coupon_id: params['coupon_id'] },
  'OPEN_MODEL:membership_terms': { type: 'perks', membership_id: '31' },
};
