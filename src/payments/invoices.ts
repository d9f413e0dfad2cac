import { cached_value, list_of } from '../core/cache/cache';
import type { Address } from '../core/pages/page-row';
import type { InvoiceListItem } from './actions';
import { changed_by_payments } from './shared/changed-by-payments';

export const segments = [
  ['open', 'Open'],
  ['paid', 'Paid'],
  ['all', 'All'],
] as const;
export type Segment = (typeof segments)[number][0];

export const invoice_lists = {
  open: list_of<InvoiceListItem>(changed_by_payments('open')),
  paid: list_of<InvoiceListItem>(changed_by_payments('paid')),
  all: list_of<InvoiceListItem>(changed_by_payments('all')),
};

/** The segment that the member opened last. Going back from an invoice shows it again. */
export const last_segment = () => cached_value<Segment>('invoice_list_status').value;

/** Members and guests share the invoice pages, at different addresses. */
export const invoice_pages = {
  member: {
    start: '/invoice-list',
    detail: '/invoice-detail',
    pay: '/pay-invoice',
    receipt: '/invoice-history-detail',
  },
  guest: {
    start: '/create-invoice',
    detail: '/guest-invoice-detail',
    pay: '/guest-pay-invoice',
    receipt: '/guest-invoice-history-detail',
  },
} as const;
export type Audience = keyof typeof invoice_pages;

/** The page to open if an invoice can't be shown. */
export function start_of_invoices(signed_in: boolean): Address {
  return invoice_pages[signed_in ? 'member' : 'guest'].start;
}

export const invoice_name = (invoice_id: string): string => changed_by_payments(`invoice/${invoice_id}`);
export const log_name = (invoice_id: string): string => changed_by_payments(`log/${invoice_id}`);
