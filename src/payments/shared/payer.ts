import { phone_ok } from '../../core/text/format';
import { isEmail } from '../../core/text/text';
import type { ContactMethod } from '../actions';

/** Who pays, and where the receipt goes. */
export interface Payer {
  name: string;
  email: string;
  invoice_phone: string;
  contact_method: ContactMethod;
}

export const no_payer: Payer = { name: '', email: '', invoice_phone: '', contact_method: 'email' };

/** Whether the payer has entered the contact details that their choice of receipt needs. */
export function can_be_reached({ contact_method, email, invoice_phone }: Payer): boolean {
  const by_email = contact_method !== 'text';
  const by_text = contact_method !== 'email';
  return (!by_email || isEmail(email.trim())) && (!by_text || phone_ok(invoice_phone));
}
