import { inject, Service } from '@angular/core';

import type { Actions } from '../../core/server/actions';
import { in_one_tab } from '../../core/device/tabs';
import { UiService } from '../../core/popups/ui';
import { dollars } from '../../core/text/format';
import { is_unrecorded, key_of, OpenPayment } from './open-payment';
import { OpenPayments } from './open-payments';
import type { Payment } from './payments';
import { free_number, is_same_thing, is_same_value, PaidFor } from './proofs';
import { Settlements } from './settlements';

/** What the customer pays for now. */
type Wanted = Pick<Payment<keyof Actions>, 'name' | 'paid_for' | 'action' | 'send'>;

/**
 * Money that a wallet has taken, but that the shop refuses to record. The next payment for the same thing uses it,
 * whatever is due by then and whichever page the customer pays on: a typed number may have become an invoice.
 */
@Service()
export class TakenMoney {
  private readonly open_payments = inject(OpenPayments);
  private readonly settlements = inject(Settlements);
  private readonly ui = inject(UiService);

  /** Looks again at the payments for other things: the shop may reply by now, or accept what it has refused. */
  async settle_others(thing: PaidFor): Promise<void> {
    for (const open of await this.open_payments.list()) {
      if (!is_for(open, thing)) void this.settlements.settle_one(open);
    }
  }

  /** Finds money for this thing. An equal amount for another invoice number counts too: it may have been mistyped. */
  async find(thing: PaidFor): Promise<OpenPayment[]> {
    const payments = await this.open_payments.list();
    return payments.filter((open) => is_unrecorded(open) && (is_for(open, thing) || is_mistyped(open, thing)));
  }

  /**
   * Asks whether to use the money. Returns it as an open payment for what the customer pays now, or undefined if they
   * stop.
   */
  async offer(money: readonly OpenPayment[], payment: Wanted): Promise<OpenPayment | 'none' | undefined> {
    const { name: title, paid_for } = payment;
    for (const open of money) {
      const is_same = is_for(open, paid_for);
      if (!is_same && !is_unrecorded((await this.settlements.settle_one(open)) ?? {})) continue;
      // Otherwise the shop might record it for the other number before the customer answers.
      this.open_payments.lock(open);
      const taken = `You paid ${dollars(open.due)} for ${open.name}, but the shop couldn’t record it.`;
      const answer = is_same
        ? await this.ui.ask(
            { title, lines: [`${taken} Use this money now? Then nothing more is charged.`] },
            [use, given_back],
            'Cancel',
          )
        : await this.ui.ask({ title, lines: [`${taken} Was it meant for ${title}?`] }, [use, no, given_back]);
      this.open_payments.unlock();
      if (!answer) return undefined;
      if (answer === 'use') return this.redirect(open, payment);
      if (answer === 'given back') this.open_payments.remove(open);
    }
    return 'none';
  }

  /** Asks after the customer has used the money, and the shop has refused once more to record it. */
  async ask_if_given_back(open: OpenPayment, markup: string): Promise<void> {
    const lines = [
      `The shop couldn’t record the ${dollars(open.due)} that you paid. Has it given you the money back?`,
      'If not, please ask the shop about it. You won’t be charged again until then.',
    ];
    const answer = await this.ui.ask({ title: open.name, markup, lines, stay: true }, [no, given_back]);
    if (answer === 'given back') this.open_payments.remove(open);
  }

  /** Returns undefined if another tab has had the money recorded meanwhile. */
  private redirect(money: OpenPayment, { name, paid_for, action, send }: Wanted): Promise<OpenPayment | undefined> {
    return in_one_tab(key_of(money), async () => {
      await this.open_payments.refresh();
      const open = this.open_payments.find(money);
      if (!open?.record) return undefined;
      const { taken } = open.record;
      const is_invoice = paid_for.kind === 'invoice';
      // The server formats the amount of an invoice, and the customer that of a number.
      const amount = is_invoice ? open.due.replaceAll(',', '') : open.due;
      const changed: OpenPayment = {
        ...open,
        name,
        done: `${dollars(open.due)} for ${name} is paid`,
        paid_for: paid_for.kind === 'number' ? { ...paid_for, amount: open.due } : paid_for,
        // A number had no invoice yet, so nothing was paid.
        before: is_invoice ? (open.paid_for?.kind === 'invoice' ? open.before : '0') : free_number,
        record: { action, send: { ...send, ...taken, amount }, taken },
      };
      this.open_payments.change(open, changed);
      return changed;
    });
  }
}

const use = { text: 'Use It', value: 'use' } as const;
const no = { text: 'No', value: 'no' } as const;
const given_back = { text: 'I Got It Back', value: 'given back' } as const;

function is_for({ paid_for }: OpenPayment, thing: PaidFor): boolean {
  return !!paid_for && is_same_thing(paid_for, thing);
}

function is_mistyped({ paid_for }: OpenPayment, thing: PaidFor): boolean {
  return thing.kind === 'number' && paid_for?.kind === 'number' && is_same_value(thing.amount, paid_for.amount);
}
