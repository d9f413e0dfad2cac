/*
 * Checks that only the contact details needed for the chosen kind of receipt count: a broken email
 * doesn't matter for a text, while "email_text" needs both to be valid.
 */
import { can_be_reached, no_payer, Payer } from './payer';

test.each<[Payer['contact_method'], string, string, boolean]>([
  ['email', ' dana@example.com ', '', true],
  ['email', 'dana@', '973-555-0100', false],
  ['text', 'dana@', '973-555-0100', true],
  ['text', '', '973-555-010', false],
  ['email_text', 'dana@example.com', '', false],
  ['email_text', 'dana@example.com', '973-555-0100', true],
])('a receipt by %s to "%s" and "%s" can be sent: %s', (contact_method, email, invoice_phone, can_be_sent) => {
  expect(can_be_reached({ ...no_payer, contact_method, email, invoice_phone })).toBe(can_be_sent);
});
