import { inject, Service } from '@angular/core';

import { ApiService } from '../core/server/api';
import { CommonService } from '../core/common';
import { find_wallet } from '../core/device/wallet';

/** Prepares payments by wallet. */
@Service()
export class PaymentIntents {
  private readonly api = inject(ApiService);

  constructor() {
    void find_wallet(inject(CommonService));
  }

  /** The payment service needs an intent to charge a wallet. Returns null if nothing may be paid. */
  async set_payment_intent(
    amount: string,
    invoice_number: string,
    invoice_id = '',
  ): Promise<{ id: string; client_secret: string } | null> {
    if (!(Number(amount) > 0) || !invoice_number) return null;
    const reply = await this.api.ask('set_payment_intent', { amount, invoice_number, invoice_id }, { purpose: 'save' });
    return reply.ok ? reply.payment_intent : null;
  }
}
