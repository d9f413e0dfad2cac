import { page, PageRow, unbuilt } from '../core/page-row';

export const pages: readonly PageRow[] = [
  page('edit-card', 'EditCardPage', unbuilt, { access: 'member', back: '/payment-method' }),
  page('create-invoice', 'CreateInvoicePage', unbuilt, { access: 'open', form: true }),
  page('guest-invoice-detail', 'GuestInvoiceDetailPage', unbuilt, {
    access: 'open',
    needs: { ids: ['invoice_id'], else: '/create-invoice' },
  }),
  page('guest-invoice-history-detail', 'GuestInvoiceHistoryDetailPage', unbuilt, { access: 'open' }),
  page('guest-pay-invoice', 'GuestPayInvoicePage', unbuilt, { access: 'open', form: true }),
  page('invoice-detail', 'InvoiceDetailPage', unbuilt, {
    access: 'member',
    needs: { ids: ['invoice_id'], else: '/invoice-list' },
    restore: true,
  }),
  page('invoice-history-detail', 'InvoiceHistoryDetailPage', unbuilt, { access: 'member' }),
  page('invoice-list', 'InvoiceListPage', unbuilt, { access: 'member', bar: 'invoice', back: 'home', restore: true }),
  page('pay-invoice', 'PayInvoicePage', unbuilt, { access: 'member' }),
  page('payment-method', 'PaymentMethodPage', unbuilt, {
    access: 'member',
    bar: 'payment_method',
    back: 'home',
    restore: true,
  }),
  page('save-card', 'SaveCardPage', unbuilt, { access: 'member', back: '/payment-method' }),
];
