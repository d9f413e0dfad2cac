/*
 * Turns invoices and their entries into the shapes that the app displays: a list item, the full
 * invoice, a log line and a payment receipt. Nothing about the state of an invoice is stored
 * except whether it was canceled; amounts paid, amounts due and the status are derived from the
 * entries each time. Everything here only reads the invoice, so a payment added to the entries
 * shows up in the next view without further steps.
 */
import type { InvoiceData, InvoiceListItem, InvoiceLogItem, InvoicePaymentData } from '../../src/payments/actions.ts';
import { slashed, written } from '../dates.ts';
import { dollars } from '../dollars.ts';
import type { Entry, Invoice } from '../samples/invoices.ts';

/** An invoice as the app gets it. Documents open outside the app, so their addresses contain the platform's origin. */

export const document_url = (origin: string): string => `${origin}/api/pictures/invoice.pdf`;

/**
 * An invoice without entries of this type gives 0.
 */
const sum = ({ entries }: Invoice, type: Entry['type']): number =>
  entries.filter((entry) => entry.type === type).reduce((total, { amount }) => total + amount, 0);

/**
 * Rounding to cents removes the traces of binary fractions: 0.3 less 0.1 would otherwise leave
 * 0.19999999999999998. Paying too much leaves 0, not a negative amount. Refunds aren't counted, so
 * a refunded invoice doesn't become open again.
 */
export function remaining(invoice: Invoice): number {
  return invoice.canceled ? 0 : Math.max(0, Number((invoice.total - sum(invoice, 'payment')).toFixed(2)));
}

/**
 * Cancellation has to be checked first: a canceled invoice has nothing remaining and would
 * otherwise come out as paid.
 */
export function status_of(invoice: Invoice): 'open' | 'paid' | 'cancel' {
  if (invoice.canceled) return 'cancel';
  return remaining(invoice) > 0 ? 'open' : 'paid';
}

/**
 * Paid and canceled invoices are never overdue, however old their due date is.
 */
const is_overdue = (invoice: Invoice): boolean => status_of(invoice) === 'open' && invoice.due < new Date();

export function list_item(invoice: Invoice): InvoiceListItem {
  // The date is taken apart as month, day and year; the number of the month serves only if no
  // short name comes back.
  const [month = '', day = '', year = ''] = slashed(invoice.due).split('/');
  const [total, paid, due, status] = [
    dollars(invoice.total),
    sum(invoice, 'payment'),
    remaining(invoice),
    status_of(invoice),
  ];
  // The paid amount is mentioned only while an invoice is partly paid. With 100 in total and 40
  // paid, the line names both and the other line says that 60 is due; once all is paid, only the
  // total is left. For a canceled invoice the amount due is 0, so its payments aren't mentioned
  // either.
  return {
    id: invoice.invoice_id,
    invoice_id: invoice.invoice_id,
    status,
    invoice_number: invoice.number,
    invoice_due_date_month: invoice.due.toLocaleDateString('en-US', { month: 'short' }) || month,
    invoice_due_date_day: day,
    invoice_due_date_year: year,
    is_invoice_overdue: is_overdue(invoice),
    invoice_list_amount_display: due && paid ? `Total: ${total}, paid: ${dollars(paid)}` : `Total: ${total}`,
    invoice_due_amount_display_line: {
      open: `${dollars(due)} due`,
      paid: `${total} paid`,
      cancel: `${total} canceled`,
    }[status],
  };
}

/**
 * Amounts go out twice, as plain numbers in text form and formatted for display. Without a file,
 * both its name and its address are empty.
 */
export function invoice_data(invoice: Invoice, origin: string): InvoiceData {
  const [payments, refunds, due, status] = [
    sum(invoice, 'payment'),
    sum(invoice, 'refund'),
    remaining(invoice),
    status_of(invoice),
  ];
  const { customer } = invoice;
  return {
    invoice_id: invoice.invoice_id,
    subscriber_id: invoice.subscriber_id,
    invoice_number: invoice.number,
    invoice_title: invoice.title,
    invoice_description: invoice.description ?? '',
    invoice_due_display: written(invoice.due),
    invoice_status: status,
    invoice_status_display: { open: 'Open', paid: 'Paid', cancel: 'Canceled' }[status],
    is_invoice_overdue: is_overdue(invoice),
    invoice_total_display: dollars(invoice.total),
    invoice_all_payment_amount: String(payments),
    invoice_all_payment_amount_display: dollars(payments),
    invoice_all_refund_amount: String(refunds),
    invoice_all_refund_amount_display: dollars(refunds),
    invoice_remain_amount: due.toFixed(2),
    invoice_remain_amount_display: dollars(due),
    invoice_file: invoice.file ? `invoice-${invoice.number}.pdf` : '',
    invoice_file_url: invoice.file ? document_url(origin) : '',
    invoice_cs_name: customer.name,
    invoice_cs_email: customer.email,
    invoice_cs_phone: customer.phone,
    invoice_contact_method: customer.contact,
  };
}

/**
 * There is one title for each type of entry. A sent invoice ignores the amount that log_item
 * passes to all of them.
 */
const titles = {
  payment: (amount: string) => `${amount} paid`,
  refund: (amount: string) => `${amount} refunded`,
  sent: () => 'Invoice sent',
};

/**
 * The logo's file name comes from the brand: "American Express" becomes american-express.svg. Only
 * the first space is replaced, so a brand of three words would need more. An entry without a card
 * gets blanks throughout.
 */
function paid_with({ paid_with: method }: Entry) {
  return {
    payment_mode: method ? 'card' : '',
    payment_method_image: method?.picture ?? '',
    card_type_logo: method ? `/api/pictures/${method.brand.toLowerCase().replace(' ', '-')}.svg` : '',
    card_brand_display: method?.brand ?? '',
    card_last4_digit: method?.last4 ?? '',
  };
}

export function log_item({ invoice_id, file }: Invoice, entry: Entry, origin: string): InvoiceLogItem {
  // Everything but a payment is treated as done by the shop: refunds and sent invoices get the
  // staff name, the picture and a delivered email.
  const by_shop = entry.type !== 'payment';
  // The attachment appears only on the entry for sending, and only if the invoice has a file. The
  // card fields come last and are blank for entries without a card.
  return {
    log_id: entry.log_id,
    invoice_id,
    history_type: entry.type === 'payment' ? 'invoice_payment' : 'invoice',
    avatar_image: by_shop ? '/api/pictures/luis.svg' : '',
    log_history_name: `<strong>${titles[entry.type](dollars(entry.amount))}</strong>`,
    note: entry.note ?? '',
    email_attachment: entry.type === 'sent' && file ? [{ url: document_url(origin), ext: 'pdf', is_image: false }] : [],
    staff_name: by_shop ? 'Luis Moreno' : '',
    log_history_date_time: written(entry.date),
    email_status: by_shop ? 'delivered' : '',
    sms_status: '',
    is_icon: true,
    is_staff_reply: by_shop,
    is_emailed: entry.type === 'sent',
    is_action_sent_by_email: by_shop,
    is_invoice_payment_log: entry.type === 'payment',
    is_invoice_refund_log: entry.type === 'refund',
    ...paid_with(entry),
  };
}

/**
 * Expects an entry of type "payment" from the same invoice; the type in the reply is fixed and
 * isn't checked.
 */
export function payment_data(invoice: Invoice, payment: Entry, origin: string): InvoicePaymentData {
  // Refunds aren't tied to a single payment: the first refund of the invoice marks each of its
  // payments as refunded, and its log line is sent along. Without one, that field is an empty
  // text.
  const refund = invoice.entries.find(({ type }) => type === 'refund');
  return {
    invoice_number: invoice.number,
    status_display: refund ? 'Refunded' : 'Paid',
    amount_display: dollars(payment.amount),
    payment_mode_display: payment.paid_with ? 'Card' : 'Cash',
    payment_date_display: written(payment.date),
    transcation_id: payment.transaction ?? '',
    type: 'payment',
    is_refunded: refund ? '1' : '0',
    refund_log_history_data: refund ? log_item(invoice, refund, origin) : '',
    ...paid_with(payment),
  };
}
