import { effect, inject, untracked } from '@angular/core';

import { Settlements } from './shared/settlements';

/** What the page being built shows of invoices is loaded anew with each payment, wherever that was begun. */
export function reload_with_payments(reload: () => unknown): void {
  const { count } = inject(Settlements);
  const before = count();
  effect(() => {
    if (count() !== before) untracked(reload);
  });
}
