import { invalidate_named } from '../../core/cache/cache';

const folder = 'paid/';

/** Names a list or a record that a payment makes wrong: invoices, the membership. */
export function changed_by_payments(name: string): string {
  return folder + name;
}

/** After each payment, wherever it was begun. A refused one may have met an invoice that was paid or cancelled elsewhere. */
export function invalidate_paid(): Promise<boolean> {
  return invalidate_named(folder);
}
