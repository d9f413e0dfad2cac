import { page } from '../core/pages/page-row';

const invoice_detail = async () => (await import('./invoice-detail.page')).InvoiceDetailPage;
const receipt = async () => (await import('./receipt.page')).ReceiptPage;
const pay_invoice = async () => (await import('./pay-invoice.page')).PayInvoicePage;

export const pages = [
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
  page('guest-invoice-detail', 'GuestInvoiceDetailPage', invoice_detail, {
    access: 'open',
    bar: 'make_payment',
    needs: { ids: ['invoice_id'], else: '/create-invoice' },
    inputs: { audience: 'guest' },
  }),
  page('guest-invoice-history-detail', 'GuestInvoiceHistoryDetailPage', receipt, {
    access: 'open',
    bar: 'make_payment',
    needs: { ids: ['invoice_id', 'log_id'], else: '/create-invoice' },
    inputs: { audience: 'guest' },
  }),
  page('guest-pay-invoice', 'GuestPayInvoicePage', pay_invoice, {
    access: 'open',
    bar: 'make_payment',
    form: true,
    needs: { ids: ['invoice_id'], else: '/create-invoice' },
    inputs: { audience: 'guest' },
  }),
  page('invoice-detail', 'InvoiceDetailPage', invoice_detail, {
    access: 'member',
    bar: 'invoice',
    back: '/invoice-list',
    needs: { ids: ['invoice_id'], else: '/invoice-list' },
    restore: true,
    inputs: { audience: 'member' },
  }),
  page('invoice-history-detail', 'InvoiceHistoryDetailPage', receipt, {
    access: 'member',
    bar: 'invoice',
    needs: { ids: ['invoice_id', 'log_id'], else: '/invoice-list' },
    inputs: { audience: 'member' },
  }),
  page('invoice-list', 'InvoiceListPage', async () => (await import('./invoice-list.page')).InvoiceListPage, {
    access: 'member',
    bar: 'invoice',
    back: 'home',
    restore: true,
  }),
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
