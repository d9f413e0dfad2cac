import { Component, inject, input } from '@angular/core';

import type { PaidFor } from './proofs';
import { Settlements } from './settlements';

/** Says beside a pay button why nothing is paid for the moment. */
@Component({
  selector: 'payment-doubt',
  template: `
    @if (settlements.in_doubt(about())) {
      <p class="small alarm" role="status">
        The connection was lost. We’re finding out what became of your last payment: nothing more is paid for this
        before we know.
      </p>
    }
  `,
})
export class PaymentDoubt {
  readonly about = input.required<PaidFor>();

  protected readonly settlements = inject(Settlements);
}
