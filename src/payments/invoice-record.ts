import { inject } from '@angular/core';

import { CachedRecord, cached_record } from '../core/cache/cached-record';
import { CommonService } from '../core/common';
import { Pages } from '../core/pages/pages';
import type { InvoiceData } from './actions';
import { invoice_name, start_of_invoices } from './invoices';

/**
 * The invoice of the page that calls this. If the server refuses it, the app navigates to the start of the invoices.
 */
export function invoice_record(invoice_id: () => string, { has_fields = false } = {}): CachedRecord<InvoiceData> {
  const common = inject(CommonService);
  const pages = inject(Pages);
  return cached_record(() => ({
    cache: invoice_name(invoice_id()),
    action: 'get_invoice_details',
    send: { invoice_id: invoice_id() },
    read: ({ invoice_data }) => invoice_data,
    refused: () => pages.go(start_of_invoices(common.signed_in)),
    has_fields,
  }));
}
