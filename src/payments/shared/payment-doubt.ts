import { Component, inject, input } from '@angular/core';

import type { PaidFor } from './proofs';
import { Settlements } from './settlements';

/** Explains next to a pay button why the customer can't pay yet. */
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
