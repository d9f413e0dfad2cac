import type { InvoiceLogItem } from './actions';

/** The classes of a log entry. The shop's own style sheets may use them. */
const styles: readonly (readonly [style: string, applies: (entry: InvoiceLogItem) => unknown])[] = [
  ['item-clickable', (entry) => entry.is_internal_note || entry.is_called || entry.is_emailed || has_receipt(entry)],
  ['invoice-payment', (entry) => entry.is_invoice_payment_log],
  ['invoice-refund', (entry) => entry.is_invoice_refund_log],
  ['customer-reply', (entry) => entry.is_customer_reply],
  ['staff-reply', (entry) => entry.is_staff_reply],
  ['appt_cancel_response', (entry) => entry.is_red],
  ['appt_confirm_response', (entry) => !entry.is_red],
  ['internal-note', (entry) => entry.is_internal_note],
  ['appt_log_entries', (entry) => entry.is_called || entry.is_emailed],
  [
    'added-schedule',
    (entry) =>
      entry.is_added_to_schedule ||
      entry.is_appt_re_added ||
      entry.is_appt_updated ||
      entry.is_draft_appt ||
      entry.is_draft_appt_updated,
  ],
  ['sent_review', (entry) => entry.is_appt_only_removed],
  ['instant-shop-user', (entry) => entry.is_staff_reply && (entry.email_status || entry.sms_status)],
  ['instant-reply-no-icon', (entry) => !entry.is_icon],
];

export function has_receipt({ history_type }: InvoiceLogItem): boolean {
  return history_type === 'invoice_payment';
}

export function styles_of(entry: InvoiceLogItem): string {
  return styles.flatMap(([style, applies]) => (applies(entry) ? [style] : [])).join(' ');
}
