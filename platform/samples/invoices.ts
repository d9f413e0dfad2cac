/*
 * Holds the shop's invoices, each with its history of mailings, payments and refunds. No balance
 * or paid state is stored, so a reader has to work it out from the total and the entries. Small
 * helpers make the usual entries, and a generator adds a long tail of paid invoices so that the
 * list fills several pages. Dates are counted in days from the moment of the call.
 */
import { in_days } from '../dates.ts';

/** An entry in the invoice's history. */
export interface Entry {
  /**
   * Made from the invoice's id and the kind of entry, so a second payment on one invoice would
   * need an id of its own.
   */
  log_id: string;
  date: Date;
  type: 'payment' | 'refund' | 'sent';
  /**
   * In dollars, and positive for refunds too; `type` tells the direction. It is 0 for a mailing.
   */
  amount: number;
  /** Digits and brand of the card, or the name of the wallet. */
  paid_with?: { brand: string; last4: string; picture?: string };
  transaction?: string;
  note?: string;
}

/** An invoice as the shop keeps it; the app gets views of it. */
export interface Invoice {
  /** Nobody can guess it. */
  invoice_id: string;
  /** The key of the mailed link. */
  secret_key?: string;
  /**
   * Empty for a guest, who has no account.
   */
  subscriber_id: string;
  number: string;
  title: string;
  description?: string;
  /**
   * In dollars with fractions, not in cents.
   */
  total: number;
  due: Date;
  canceled?: boolean;
  file?: boolean;
  customer: { name: string; email: string; phone: string; contact: 'email' | 'text' | 'email_text' | '' };
  /**
   * The latest entry comes first.
   */
  entries: Entry[];
}

/**
 * `as const` keeps `contact` a literal, which the invoice's type demands.
 */
const dana = {
  name: 'Dana Whitfield',
  email: 'dana@example.com',
  phone: '973-555-0100',
  contact: 'email_text',
} as const;
const guest = { name: 'Walter Quill', email: 'walter@example.com', phone: '973-555-0177', contact: '' } as const;
const visa = { brand: 'Visa', last4: '4242' };

function sent(id: string, days: number): Entry {
  return {
    log_id: `${id}-sent`,
    date: in_days(days),
    type: 'sent',
    amount: 0,
    note: 'Here is your invoice. Call us any time if something is unclear.\nWe are happy to explain every line of it.',
  };
}

function paid(id: string, days: number, amount: number): Entry {
  return {
    log_id: `${id}-paid`,
    date: in_days(days),
    type: 'payment',
    amount,
    paid_with: visa,
    transaction: `tx-${id}`,
  };
}

/** Visits of earlier years, more than two pages of them. */
function older(at: number): Invoice {
  // Index 0 gives "inv-7000" and index 44 gives "inv-7044", clear of the ids written out below.
  const id = `inv-${7000 + at}`;
  // Spreads the totals between 60 and 459 without chance, so each call gives the same ones: index
  // 11 makes 407, which leaves 7, so the total is 67.
  const total = 60 + ((at * 37) % 400);
  // The day of the mailing, one every 45 days: 90 days ago for index 0, and 2,070 days ago for
  // index 44. Payment follows after 2 days, within the 14 days allowed.
  const days = -90 - at * 45;
  return {
    invoice_id: id,
    subscriber_id: '501',
    number: String(47000 - at * 13),
    title: ['Oil change', 'Brake inspection', 'Tire rotation', 'Battery'][at % 4]!,
    total,
    due: in_days(days + 14),
    customer: dana,
    entries: [paid(id, days + 2, total), sent(id, days)],
  };
}

/**
 * Two of the member's invoices are open: 48213, with 100 of 392.60 paid, and 48377, with nothing
 * paid. That has to agree with `open_invoices` in her account. The refunded one was paid in full
 * first, and the canceled one doesn't count.
 */
export const sample_invoices = (): Invoice[] => [
  {
    invoice_id: 'inv-6001',
    secret_key: 'key-of-dana',
    subscriber_id: '501',
    number: '48213',
    title: 'Front brake pads and rotors',
    description: '2019 Subaru Outback, 58,420 miles',
    total: 392.6,
    due: in_days(-6),
    file: true,
    customer: dana,
    entries: [paid('inv-6001', -12, 100), sent('inv-6001', -20)],
  },
  {
    invoice_id: 'inv-6003',
    subscriber_id: '501',
    number: '48377',
    title: 'Wiper blades',
    total: 50,
    due: in_days(9),
    customer: dana,
    entries: [sent('inv-6003', -5)],
  },
  {
    invoice_id: 'inv-6004',
    subscriber_id: '501',
    number: '48020',
    title: 'Cooling system flush',
    total: 189,
    due: in_days(-40),
    file: true,
    customer: dana,
    entries: [
      {
        log_id: 'inv-6004-refund',
        date: in_days(-37),
        type: 'refund',
        amount: 25,
        paid_with: visa,
        note: 'We charged one hour too much.',
      },
      paid('inv-6004', -41, 189),
      sent('inv-6004', -50),
    ],
  },
  {
    invoice_id: 'inv-6005',
    subscriber_id: '501',
    number: '47988',
    title: 'Estimate for a new clutch',
    total: 1234.5,
    due: in_days(-60),
    canceled: true,
    customer: dana,
    entries: [sent('inv-6005', -75)],
  },
  ...Array.from({ length: 45 }, (_, at) => older(at)),
  {
    invoice_id: 'inv-6002',
    secret_key: 'key-of-a-guest',
    subscriber_id: '',
    number: '48400',
    title: 'Flat tire repair',
    total: 64.2,
    due: in_days(12),
    file: true,
    customer: guest,
    entries: [sent('inv-6002', -2)],
  },
];
