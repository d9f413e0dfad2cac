import { invalidate_named } from '../../core/cache/cache';

const folder = 'paid/';

/** The cache name of a list or record that a payment changes, such as the invoices or the membership. */
export function changed_by_payments(name: string): string {
  return folder + name;
}

/**
 * Call this after each payment, also a refused one: the invoice may have been paid or cancelled elsewhere. If the reload
 * gets no reply, nothing shows an amount that is already paid.
 */
export function invalidate_paid(): Promise<boolean> {
  return invalidate_named([folder], 'empty');
}
