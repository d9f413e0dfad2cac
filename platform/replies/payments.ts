/*
 * Shows invoices and takes payments for them from members, guests, the counter and the provider of
 * instalments. The invoices of a world share one list, and a payment is an entry at the front of
 * its invoice. Nothing here stores a balance: status_of and remaining are asked again each time.
 * The replies that pay an existing invoice therefore check its status first and add the entry
 * afterwards, while a payment by number first makes sure that the number is free.
 */
import { randomUUID } from 'node:crypto';

import type { InvoicePayment, NumberedPayment } from '../../src/payments/actions.ts';
import { refuse, type Replies, type RequestContext, success } from '../contract.ts';
import { type Entry, type Invoice, sample_invoices } from '../samples/invoices.ts';
import { state_of, type World } from '../world.ts';
import { card_of, cards_of } from './cards.ts';
import {
  document_url,
  invoice_data,
  list_item,
  log_item,
  payment_data,
  remaining,
  status_of,
} from './invoice-views.ts';
import { page_of } from '../page-of.ts';

/**
 * New invoices are added to this array in place, so a world has to get the same array on each
 * call.
 */
const invoices_of = state_of<World, Invoice[]>(sample_invoices);

const not_found = () => refuse('Sorry! We can’t find this invoice.', 'invoice_not_found');
const nothing_due = () => refuse('Nothing is left to pay on this invoice.', 'invoice_paid_cancel');

function find(world: World, invoice_id: string): Invoice | undefined {
  return invoices_of(world).find((invoice) => invoice.invoice_id === invoice_id);
}

type Method = Pick<InvoicePayment, 'payment_method_type' | 'saved_card_id' | 'stripe_payment_method_id' | 'amount'>;

/**
 * Amounts may hold thousands separators: '1,250.00' becomes 1250. With the comma left in, Number
 * would give NaN.
 */
const amount_of = (text: string): number => Number(text.replaceAll(',', ''));

/** The payment method on the receipt. */
function paid_with(
  { payment_method_type, saved_card_id, stripe_payment_method_id }: Method,
  { visitor }: RequestContext,
) {
  if (payment_method_type === 'apple_pay')
    return { brand: 'Apple Pay', last4: '', picture: '/api/pictures/apple-pay.svg' };
  if (payment_method_type === 'google_pay') {
    return { brand: 'Google Pay', last4: '', picture: '/api/pictures/google-pay.svg' };
  }
  // A guest has no saved cards and a member may use a new one. In both cases nothing is found
  // here, and the card is derived from the payment method id instead.
  const saved = visitor && cards_of(visitor).find(({ id }) => id === saved_card_id);
  const { card_brand: brand, card_last4_digit: last4 } = saved ?? card_of(stripe_payment_method_id);
  return { brand, last4 };
}

/**
 * Adds the payment to the invoice and returns the entry. It doesn't check that anything is due;
 * callers do so beforehand or pass an invoice they have just created.
 */
function pay(invoice: Invoice, method: Method, context: RequestContext): Entry {
  // With 80 due and 50 in the request, a wallet entry reads 50 and a card entry reads 80, because
  // a card is charged what remains.
  const is_taken = ['apple_pay', 'google_pay'].includes(method.payment_method_type);
  const entry: Entry = {
    log_id: `pay-${randomUUID()}`,
    date: new Date(),
    type: 'payment',
    // A wallet was charged before, whatever is due by now.
    amount: is_taken ? amount_of(method.amount) : remaining(invoice),
    paid_with: paid_with(method, context),
    transaction: `tx-${randomUUID().slice(0, 8)}`,
  };
  invoice.entries.unshift(entry);
  // The status is read after the entry is in, so that it reflects this payment. The count drops
  // only for the visitor's own invoice, not when they pay for somebody else, and a wallet payment
  // that leaves the invoice open doesn't change it.
  if (context.visitor?.subscriber.id === invoice.subscriber_id && status_of(invoice) === 'paid')
    context.visitor.open_invoices--;
  // Method doesn't include need_to_save_card, so its presence is tested at run time. A guest has
  // no list of cards to save to.
  if (context.visitor && 'need_to_save_card' in method && method.need_to_save_card) {
    cards_of(context.visitor).push(card_of(method.stripe_payment_method_id));
  }
  return entry;
}

function pay_invoice(send: InvoicePayment, context: RequestContext) {
  const invoice = find(context.world, send.invoice_id);
  if (!invoice) return not_found();
  // Without this check, a request sent twice would add a second payment to a settled invoice.
  if (status_of(invoice) !== 'open') return nothing_due();
  return success({ log_id: pay(invoice, send, context).log_id }, 'Thank you! Your payment is in.');
}

/** A payment by number creates its own invoice. */
function new_invoice(
  send: Pick<NumberedPayment, 'invoice_number' | 'amount' | 'card_on_name' | 'email' | 'invoice_phone'>,
  context: RequestContext,
): Invoice {
  // The total is the amount sent, so one payment of that amount settles the invoice. A guest's
  // invoice belongs to no subscriber, hence the empty id.
  const invoice: Invoice = {
    invoice_id: `inv-${randomUUID()}`,
    subscriber_id: context.visitor?.subscriber.id ?? '',
    number: send.invoice_number,
    title: 'Payment by invoice number',
    total: amount_of(send.amount),
    due: new Date(),
    customer: { name: send.card_on_name, email: send.email, phone: send.invoice_phone, contact: 'email' },
    entries: [],
  };
  invoices_of(context.world).unshift(invoice);
  return invoice;
}

/**
 * Gives a finished refusal with the id of the invoice that holds the number, or undefined if the
 * number is free. Callers can return the result as it is.
 */
function taken(world: World, invoice_number: string) {
  const invoice = invoices_of(world).find(({ number }) => number === invoice_number.trim());
  return (
    invoice &&
    refuse('This invoice number is in use already.', 'invoice_number_exists', { invoice_id: invoice.invoice_id })
  );
}

/** This platform also serves the page of the provider of instalments. */
const hosted_page = (invoice: Invoice, { origin }: RequestContext) => ({
  _hosted_page_url: `${origin}/api/pay-later/${invoice.invoice_id}`,
  payment_gateway_error_msg: '',
});

export const payments = {
  get_invoice_list({ invoice_list_status, ...paging }, { world, member }) {
    // The list mixes the invoices of all subscribers, so it is narrowed to the member's own first.
    // The status 'all' switches the second test off.
    const rows = invoices_of(world)
      .filter(({ subscriber_id }) => subscriber_id === member.subscriber.id)
      .filter((invoice) => invoice_list_status === 'all' || status_of(invoice) === invoice_list_status);
    return success(page_of(rows.map(list_item), paging, 'invoice_list_data', 'is_more_invoice', 20));
  },
  get_invoice_details(send, { world, origin }) {
    const invoice = invoices_of(world).find((invoice) =>
      'invoice_id' in send ? send.invoice_id === invoice.invoice_id : send.invoice_secret_key === invoice.secret_key,
    );
    return invoice ? success({ invoice_data: invoice_data(invoice, origin) }) : not_found();
  },
  get_single_invoice_log_history({ invoice_id }, { world, origin }) {
    const invoice = find(world, invoice_id);
    if (!invoice) return not_found();
    return success({ log_history_list_data: invoice.entries.map((entry) => log_item(invoice, entry, origin)) });
  },
  get_invoice_payment_details({ invoice_id, log_id }, { world, origin }) {
    const invoice = find(world, invoice_id);
    const payment = invoice?.entries.find((entry) => entry.log_id === log_id);
    // An unknown invoice and an unknown payment end in the same refusal.
    return invoice && payment ? success({ invoice_payment_data: payment_data(invoice, payment, origin) }) : not_found();
  },
  download_invoice_payment_receipt: ({ invoice_id }, { world, origin }) =>
    find(world, invoice_id) ? success({ pdf_url: document_url(origin) }) : not_found(),

  set_payment_intent() {
    // No invoice is touched at this stage; a payment is recorded only when a later request reaches
    // pay.
    const id = `pi_${randomUUID()}`;
    return success({ payment_intent: { id, client_secret: `${id}_secret` } });
  },
  pay_invoice_by_subscriber: pay_invoice,
  guest_pay_invoice_member_panel: pay_invoice,
  create_invoice_checkout_session({ invoice_id }, context) {
    const invoice = find(context.world, invoice_id);
    if (!invoice) return not_found();
    // The invoice stays open while the customer is on the hosted page. Its entry is added by
    // pay_later.
    return status_of(invoice) === 'open' ? success(hosted_page(invoice, context)) : nothing_due();
  },

  // A free number is answered through refuse as well, with the code 'valid' and no text. The code,
  // not the refusal, tells the outcomes apart.
  check_invoice_number: ({ invoice_number }, { world }) => taken(world, invoice_number) ?? refuse('', 'valid'),
  create_invoice_member_panel(send, context) {
    // new_invoice doesn't test the number, so this has to happen before it.
    const in_use = taken(context.world, send.invoice_number);
    if (in_use) return in_use;
    const invoice = new_invoice(send, context);
    pay(invoice, send, context);
    return success({ invoice_id: invoice.invoice_id }, 'Thank you! Your payment is in.');
  },
  create_draft_invoice_and_checkout_session(send, context) {
    const in_use = taken(context.world, send.invoice_number);
    if (in_use) return in_use;
    // The draft is listed at once but has no payment. The id in the hosted page's address leads
    // pay_later back to it.
    const invoice = new_invoice(send, context);
    return success({ ...hosted_page(invoice, context), invoice_id: invoice.invoice_id });
  },
  verify_invoice_lookup(send, { world }) {
    const invoice = find(world, send.invoice_id);
    if (!invoice) return not_found();
    const { name, email, phone } = invoice.customer;
    // Each way to verify is a pair of the expected and the given value, and verify_by picks one.
    // For the name 'Jane Doe' the last word is expected, and ' doe ' passes because the comparison
    // trims the input and ignores case.
    const proof = {
      last_name: [name.split(' ').at(-1), send.verify_last_name],
      email: [email, send.verify_email],
      phone: [phone, send.verify_phone],
    }[send.verify_by];
    const [expected = '', given = ''] = proof;
    if (expected.toLowerCase() !== given.trim().toLowerCase()) return refuse('Sorry! That doesn’t match this invoice.');
    return success({ invoice_id: invoice.invoice_id, invoice_pay_url: '' }, 'Thank you! Here is your invoice.');
  },
} satisfies Replies;

/** What a clerk does without the app: enters an invoice, unless the number has one, and takes money for it. */
export function use_counter(world: World, number: string, { email = '', total = 0, paid = 0 }): Invoice {
  const payer = world.members.find((member) => member.email === email)?.subscriber;
  const found = invoices_of(world).find((invoice) => invoice.number === number);
  // An invoice that exists already keeps its own total and customer; the arguments for these count
  // only for a new one.
  const invoice: Invoice = found ?? {
    invoice_id: `inv-${randomUUID()}`,
    subscriber_id: payer?.id ?? '',
    number,
    title: 'Entered at the counter',
    total,
    due: new Date(),
    customer: { name: payer?.name ?? '', email, phone: '', contact: '' },
    entries: [],
  };
  if (!found) invoices_of(world).unshift(invoice);
  const log_id = `pay-${randomUUID()}`;
  // With paid at 0 the invoice is entered without a payment.
  if (paid) invoice.entries.unshift({ log_id, date: new Date(), type: 'payment', amount: paid, note: 'Paid in cash' });
  return invoice;
}

/** The customer has agreed to pay in instalments, so the provider pays the shop. */
export function pay_later(world: World, invoice_id: string): boolean {
  const invoice = find(world, invoice_id);
  // False means that nothing was changed. Once the entry below has settled the invoice, a repeated
  // call stops here and the shop isn't paid twice.
  if (!invoice || status_of(invoice) !== 'open') return false;
  const log_id = `pay-${randomUUID()}`;
  invoice.entries.unshift({
    log_id,
    date: new Date(),
    type: 'payment',
    amount: remaining(invoice),
    note: 'Paid in instalments',
  });
  return true;
}
