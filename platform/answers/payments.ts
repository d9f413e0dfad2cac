import { randomUUID } from 'node:crypto';

import { type Answers, refuse, success } from '../contract.ts';

/** Whose invoice each mailed key opens. */
const mailed_invoices = {
  'key-of-dana': { invoice_id: '6001', subscriber_id: '501' },
  'key-of-a-guest': { invoice_id: '6002', subscriber_id: '' },
};

export const payments: Answers = {
  get_invoice_details(send) {
    const found = Object.entries(mailed_invoices).find(([key, { invoice_id }]) =>
      'invoice_id' in send ? send.invoice_id === invoice_id : send.invoice_secret_key === key,
    );
    return found
      ? success({ invoice_data: found[1] })
      : refuse('Sorry! We can’t find this invoice.', 'invoice_not_found');
  },
  set_payment_intent() {
    const id = `pi_${randomUUID()}`;
    return success({ payment_intent: { id, client_secret: `${id}_secret` } });
  },
};
