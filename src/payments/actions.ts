export interface InvoiceData {
  invoice_id: string;
  /** The member to whom it belongs; empty when it is nobody's. */
  subscriber_id: string;
}

declare module '../core/actions' {
  interface Actions {
    /** The key of a mailed link finds an invoice by itself, whoever asks. */
    get_invoice_details: {
      send: { invoice_id: string } | { invoice_secret_key: string; subscriber_id: undefined; customer_id: undefined };
      reply: { invoice_data: InvoiceData };
    };
  }
}
