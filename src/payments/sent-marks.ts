import type { InvoiceLogItem } from './actions';

interface Mark {
  icon: string;
  text: string;
  status: string;
}

const known = ['delivered', 'failed', 'pending'];

/** The channels by which the shop sent an entry to the customer, with the delivery status of each. */
export function sent_marks(entry: InvoiceLogItem): Mark[] {
  const email_status = entry.is_action_sent_by_email ? entry.email_status : '';
  const channels = [
    [entry.is_sent_push_without_device, 'desktop', 'Push', 'delivered'],
    [entry.is_ios_push_sent, 'apple-logo', 'Push', 'delivered'],
    [entry.is_android_push_sent, 'android-logo', 'Push', 'delivered'],
    [entry.is_action_sent_by_email || entry.is_emailed, entry.is_deleted ? '' : 'at', 'Email', email_status],
    [entry.is_action_sent_by_sms, 'phone', 'Text', entry.sms_status],
  ] as const;
  return channels.flatMap(([sent, icon, text, status]) =>
    sent ? [{ icon, text, status: known.includes(status) ? status : '' }] : [],
  );
}
