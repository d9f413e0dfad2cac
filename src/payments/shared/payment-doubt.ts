import { Component, inject, input } from '@angular/core';

import type { PaidFor } from './proofs';
import { Settlements } from './settlements';

/** Explains next to a pay button why the customer can't pay yet. */
@Component({
  selector: 'payment-doubt',
  template: `
    @if (settlements.in_doubt(about())) {
      <p class="small alarm" role="status">
        We’re checking whether your last payment went through. You won’t be charged twice.
      </p>
    }
  `,
})
export class PaymentDoubt {
  readonly about = input.required<PaidFor>();

  protected readonly settlements = inject(Settlements);
}
