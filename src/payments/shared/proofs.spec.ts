/*
 * Feeds made-up server replies to `proofs` and checks the verdict for each kind of thing that can
 * be paid. Small builders make the replies, keyed by the action that would fetch them. Each row of
 * the table holds one set from before a payment and one from after it; the test reads both and
 * compares the two values. A last test checks which things count as the same.
 */
import { is_same_thing, PaidFor, proofs, Reading, Verdict } from './proofs';

/**
 * 50 is due unless `changes`, spread last, overrides it. From 14.07 paid, a total of 64.07 is 5000
 * cents more, which is exactly what was due; 64.06 gives 4999 and so can't be the app's own
 * payment, while 64.08 gives 5001 and is overpaid.
 */
const paid = (invoice_all_payment_amount: string | undefined, changes = {}) => ({
  get_invoice_details: { invoice_data: { invoice_all_payment_amount, invoice_remain_amount: '50', ...changes } },
});
const exists = { check_invoice_number: { status: 'invoice_number_exists', invoice_id: 'inv-1' } };
const valid = { check_invoice_number: { status: 'valid' } };
/**
 * The default sum equals the "1,234.50" in `things`, as both come to 123450 cents. So only the
 * e-mail or the phone decides, unless a row passes another sum.
 */
const made_by = (invoice_cs_email: string, invoice_cs_phone = '', sum = '1234.5') => ({
  ...exists,
  ...paid(sum, { invoice_cs_email, invoice_cs_phone }),
});
/**
 * With `null` the membership is active but has no data, so its last day is read as an empty text
 * and the verdict is unclear.
 */
const until = (expire_date: string | null, renewal = {}) => ({
  check_membership_enrolled: {
    is_user_have_active_membership: true,
    subscriber_active_membership_data: expire_date === null ? '' : { expire_date, ...renewal },
  },
});
/**
 * Adds "ahead" to the value that is read: "2026-12-24" becomes "2026-12-24|ahead". The new part
 * proves a renewal although the day is the same; if it was there before, it proves nothing.
 */
const ahead = { is_active_membership_advance_auto_renew_case: true };
const no_membership = { check_membership_enrolled: { subscriber_active_membership_data: null } };
/**
 * Without an argument the field is undefined, which is read as an empty text and compares as NaN.
 */
const balance = (available_rebate_balance?: string) => ({ get_coupons: { available_rebate_balance } });

/**
 * The invoice and the number share the number "1" on purpose: the last test relies on it.
 */
const things: Record<PaidFor['kind'], PaidFor> = {
  invoice: { kind: 'invoice', invoice_id: 'inv-1', invoice_number: '1' },
  number: { kind: 'number', invoice_number: '1', amount: '1,234.50', email: 'Dana@example.com', phone: '973-555-0142' },
  membership: { kind: 'membership' },
  rebate: { kind: 'rebate' },
};

test.each<[PaidFor['kind'], string, object, object, Verdict]>([
  ['invoice', 'was paid', paid('1,000.00'), paid('1050'), 'paid'],
  ['invoice', 'was paid to the cent', paid('14.07'), paid('64.07'), 'paid'],
  ['invoice', 'was paid in part by somebody else', paid('14.07'), paid('64.06'), 'not_paid'],
  ['invoice', 'was paid, and in part by somebody else', paid('14.07'), paid('64.08'), 'overpaid'],
  ['invoice', 'was paid for the first time', paid(''), paid('50'), 'paid'],
  ['invoice', 'was lowered', paid('0'), paid('0', { invoice_remain_amount: '20' }), 'not_paid'],
  ['invoice', 'was cancelled', paid('10.00'), paid('10', { invoice_status: 'cancel' }), 'not_paid'],
  ['invoice', 'has lost a payment', paid('10'), paid('0'), 'unclear'],
  ['number', 'is free', valid, valid, 'not_paid'],
  ['number', 'has an invoice with the e-mail', valid, made_by('dana@example.com'), 'paid'],
  ['number', 'has an invoice with the phone', valid, made_by('', '+1 (973) 555 0142'), 'paid'],
  ['number', 'has an invoice with another amount', valid, made_by('dana@example.com', '', '20'), 'not_paid'],
  ['number', 'has an invoice of somebody else', valid, made_by('walter@example.com'), 'not_paid'],
  ['number', 'had its invoice before', made_by('dana@example.com'), made_by('dana@example.com'), 'not_paid'],
  ['membership', 'has begun', no_membership, until('2027-12-24'), 'paid'],
  ['membership', 'was renewed', until('2026-12-24'), until('2027-12-24'), 'paid'],
  ['membership', 'was renewed ahead', until('2026-12-24'), until('2026-12-24', ahead), 'paid'],
  [
    'membership',
    'was renewed after a failure',
    until('2026-12-24', { ...ahead, auto_renew_event_status: 'fail' }),
    until('2026-12-24', { ...ahead, auto_renew_event_status: 'success' }),
    'paid',
  ],
  ['membership', 'was renewed before', until('2026-12-24', ahead), until('2026-12-24', ahead), 'not_paid'],
  ['membership', 'is as before', until('2026-12-24'), until('2026-12-24'), 'not_paid'],
  ['membership', 'has ended', until('2026-12-24'), no_membership, 'not_paid'],
  ['membership', 'ends on a day that can’t be read', until('2026-12-24'), until('soon'), 'unclear'],
  ['membership', 'ends on no day', until('2026-12-24'), until(null), 'unclear'],
  ['rebate', 'has fallen', balance('1,050.00'), balance('950.00'), 'paid'],
  ['rebate', 'is as before', balance('50.00'), balance('50'), 'not_paid'],
  ['rebate', 'has risen', balance('50.00'), balance('60.00'), 'unclear'],
  ['rebate', 'is missing from the reply', balance('50.00'), balance(), 'unclear'],
])('%s that %s', async (kind, _what, before, now, verdict) => {
  // Stands in for the server: it picks the reply by the action's name and ignores what is sent. It
  // doesn't throw on a status, unlike what `Ask` promises.
  const read = async (replies: object): Promise<Reading> => {
    const ask = async (action: string) => ({
      status: '',
      message: '',
      ...(replies as Record<string, object>)[action],
    });
    // The compiler can't see that both lookups by `kind` belong together, so `never` is used to
    // fit whichever thing `read` expects.
    return proofs[kind].read(ask, things[kind] as never, '');
  };
  // The amount due comes from the first reading alone, as it is what the customer was asked to
  // pay.
  const { value, due } = await read(before);
  expect(proofs[kind].compare(value, (await read(now)).value, due ?? '')).toBe(verdict);
});

test('an invoice is the same by its id and by its number', () => {
  const { invoice, number, membership, rebate } = things;
  // The empty number must not match anything, so this invoice equals only itself, by its id.
  const other: PaidFor = { kind: 'invoice', invoice_id: 'inv-2', invoice_number: '' };
  const same = [invoice, number, other, membership, rebate].map((one, at, all) =>
    all.flatMap((other, place) => (is_same_thing(one, other) ? [place] : [])).join(),
  );
  expect(same).toEqual(['0,1', '0,1', '2', '3', '4']);
});
