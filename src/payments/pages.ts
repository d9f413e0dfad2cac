import { page, PageRow, unbuilt } from '../core/page-row';

const pay_invoice = async () => (await import('./pay-invoice.page')).PayInvoicePage;

export const pages: readonly PageRow[] = [
  page('edit-card', 'EditCardPage', async () => (await import('./edit-card.page')).EditCardPage, {
    access: 'member',
    bar: 'payment_method',
    back: '/payment-method',
    needs: { ids: ['card_id'], else: '/payment-method' },
  }),
  page('create-invoice', 'CreateInvoicePage', async () => (await import('./create-invoice.page')).CreateInvoicePage, {
    access: 'open',
    bar: 'make_payment',
    form: true,
  }),
  page('guest-invoice-detail', 'GuestInvoiceDetailPage', unbuilt, {
    access: 'open',
    needs: { ids: ['invoice_id'], else: '/create-invoice' },
  }),
  page('guest-invoice-history-detail', 'GuestInvoiceHistoryDetailPage', unbuilt, { access: 'open' }),
  page('guest-pay-invoice', 'GuestPayInvoicePage', pay_invoice, {
    access: 'open',
    bar: 'make_payment',
    form: true,
    needs: { ids: ['invoice_id'], else: '/create-invoice' },
    inputs: { audience: 'guest' },
  }),
  page('invoice-detail', 'InvoiceDetailPage', unbuilt, {
    access: 'member',
    needs: { ids: ['invoice_id'], else: '/invoice-list' },
    restore: true,
  }),
  page('invoice-history-detail', 'InvoiceHistoryDetailPage', unbuilt, { access: 'member' }),
  page('invoice-list', 'InvoiceListPage', unbuilt, { access: 'member', bar: 'invoice', back: 'home', restore: true }),
  page('pay-invoice', 'PayInvoicePage', pay_invoice, {
    access: 'member',
    bar: 'invoice',
    needs: { ids: ['invoice_id'], else: '/invoice-list' },
    inputs: { audience: 'member' },
  }),
  page('payment-method', 'PaymentMethodPage', async () => (await import('./payment-method.page')).PaymentMethodPage, {
    access: 'member',
    bar: 'payment_method',
    back: 'home',
    restore: true,
  }),
  page('save-card', 'SaveCardPage', async () => (await import('./save-card.page')).SaveCardPage, {
    access: 'member',
    bar: 'payment_method',
    back: '/payment-method',
  }),
];
