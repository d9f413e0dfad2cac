import type { Actions, Reply } from '../../core/server/actions';
import type { SubscriberData } from '../../core/server/records';
import { read_day } from '../../core/text/days';
import type { InvoiceData } from '../actions';

export type PaidFor =
  | { kind: 'invoice'; invoice_id: string; invoice_number: string }
  /**
   * An invoice that the shop makes only when it gets the payment. Somebody else may have used the number: the amount
   * and the payer tell the two apart.
   */
  | { kind: 'number'; invoice_number: string; amount: string; email: string; phone: string }
  | { kind: 'membership' }
  | { kind: 'rebate' };

/** The server's records of a thing that can be paid. */
export interface Reading {
  /** Changes only with a payment, and always in the same direction. */
  value: string;
  /** The amount due, if the shop can change it. */
  due?: string;
  invoice_id?: string;
}

/**
 * "overpaid": the customer's payment is in the records, and somebody else has paid a part too. "unclear": the value has
 * changed in the wrong direction, or can't be read.
 */
export type Verdict = 'paid' | 'overpaid' | 'not_paid' | 'unclear';

/** Asks the server. Throws unless the reply is a success or has one of the `statuses`. */
export type Ask = <A extends keyof Actions>(
  action: A,
  send: Actions[A]['send'],
  statuses?: readonly string[],
) => Promise<Reply & Partial<Actions[A]['reply']>>;

interface Proof<Thing> {
  read: (ask: Ask, thing: Thing, token: string) => Promise<Reading>;
  /** Compares `value` from before the payment with the current one. `due` is the amount that was due then. */
  compare: (before: string, now: string, due: string) => Verdict;
}

/** For each kind of thing: how the server's records prove that it was paid. */
export const proofs: { [K in PaidFor['kind']]: Proof<Extract<PaidFor, { kind: K }>> } = {
  invoice: {
    read: async (ask, { invoice_id }) => read_invoice((await ask('get_invoice_details', { invoice_id })).invoice_data!),
    compare: (before, now, due) => {
      const [paid, charged] = [cents_of(now) - cents_of(before), cents_of(due)];
      // The app always pays all that is due, so a smaller payment was somebody else's.
      if (paid > 0 && paid < charged) return 'not_paid';
      if (paid > charged) return 'overpaid';
      return paid > 0 && Number.isNaN(charged) ? 'unclear' : verdict(paid);
    },
  },
  number: {
    read: async (ask, { invoice_number, ...payment }) => {
      const statuses = ['valid', 'invoice_number_exists'];
      const { status, invoice_id = '' } = await ask('check_invoice_number', { invoice_number }, statuses);
      if (status === 'valid') return { value: free_number };
      const { invoice_data } = await ask('get_invoice_details', { invoice_id });
      return { value: is_made_by(payment, invoice_data!) ? 'own' : 'of somebody else', invoice_id };
    },
    compare: (before, now) => (now === 'own' && before !== 'own' ? 'paid' : 'not_paid'),
  },
  membership: {
    read: async (ask, _, token) => read_membership(await ask('check_membership_enrolled', { token })),
    compare: (before, now) => {
      if (now === no_membership) return 'not_paid';
      if (before === no_membership) return 'paid';
      const [[last_day = '', ...earlier], [day = '', ...renewals]] = [before.split('|'), now.split('|')];
      const is_renewed = renewals.some((renewal) => !earlier.includes(renewal));
      return is_renewed ? 'paid' : verdict(time_of(day) - time_of(last_day));
    },
  },
  rebate: {
    read: async (ask) => {
      // The balance is in the reply to the check-out's coupons.
      const send = { mode: 'unused', page_type: 'checkout', page: 1, is_background_load: false } as const;
      return { value: (await ask('get_coupons', send)).available_rebate_balance ?? '' };
    },
    compare: (before, now) => verdict(cents_of(before) - cents_of(now)),
  },
};

export const free_number = 'free';
const no_membership = 'none';

export function read_invoice({
  invoice_all_payment_amount: paid,
  invoice_remain_amount: due = '',
}: Partial<Pick<InvoiceData, 'invoice_all_payment_amount' | 'invoice_remain_amount'>>): Reading {
  return { value: paid || '0', due };
}

export function read_membership({
  is_user_have_active_membership: is_member,
  subscriber_active_membership_data: running,
}: Partial<Pick<SubscriberData, 'is_user_have_active_membership' | 'subscriber_active_membership_data'>>): Reading {
  if (!is_member) return { value: no_membership };
  // A membership that is renewed ahead of its end may keep its last day.
  const renewals = [
    running?.is_active_membership_advance_auto_renew_case && 'ahead',
    running?.auto_renew_event_status === 'success' && 'renewed',
  ];
  return { value: [running?.expire_date ?? '', ...renewals.filter(Boolean)].join('|') };
}

/** An invoice can be paid by its id or by its number. */
export function is_same_thing(one: PaidFor, other: PaidFor): boolean {
  if (!('invoice_number' in one) || !('invoice_number' in other)) return one.kind === other.kind;
  const has_same_id = one.kind === 'invoice' && other.kind === 'invoice' && one.invoice_id === other.invoice_id;
  return has_same_id || (!!one.invoice_number && one.invoice_number === other.invoice_number);
}

/** "1,234.50" and "1234.5" are the same amount. */
export function is_same_value(one = '', other = ''): boolean {
  return one === other || cents_of(one) === cents_of(other);
}

function verdict(change: number): Verdict {
  if (change > 0) return 'paid';
  return change === 0 ? 'not_paid' : 'unclear';
}

/** In whole cents, as 0.3 - 0.1 is less than 0.2. */
function cents_of(amount = ''): number {
  return amount ? Math.round(Number(amount.replaceAll(',', '')) * 100) : NaN;
}

function time_of(day: string): number {
  return read_day(day)?.getTime() ?? NaN;
}

function is_made_by(
  { amount, email, phone }: Record<'amount' | 'email' | 'phone', string>,
  { invoice_all_payment_amount, invoice_cs_email, invoice_cs_phone }: InvoiceData,
): boolean {
  const has_email = email !== '' && email.toLowerCase() === (invoice_cs_email || '').trim().toLowerCase();
  const has_phone = phone !== '' && last_digits(phone) === last_digits(invoice_cs_phone || '');
  return (has_email || has_phone) && is_same_value(amount, invoice_all_payment_amount);
}

/** Leaves out the country code. */
function last_digits(phone: string): string {
  return phone.replace(/\D/g, '').slice(-10);
}
