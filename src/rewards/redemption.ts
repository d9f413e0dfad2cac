import { inject, Service, signal } from '@angular/core';

import type { Actions } from '../core/actions';
import { Answer, ApiService } from '../core/api';
import { CommonService } from '../core/common';
import { amount } from '../core/format';
import type { Numeric } from '../core/records';
import { SessionService } from '../core/session';
import { UiService } from '../core/ui';

export interface Redemption {
  /** Both with two decimals. */
  redeem_amount: string;
  remaining: string;
}

/** What the amount that was typed takes from the balance; nothing unless it can be redeemed. */
export function redemption_of(typed: string, balance: Numeric): Redemption | 'too much' | undefined {
  const wanted = cents(typed);
  const held = cents(balance);
  if (wanted <= 0) return undefined;
  return wanted > held ? 'too much' : { redeem_amount: money(wanted), remaining: money(held - wanted) };
}

/** A balance with two decimals. */
export function balance_text(balance: Numeric): string {
  return money(Math.max(0, cents(balance)));
}

function cents(text: Numeric): number {
  return Math.round(amount(text) * 100);
}

function money(cents: number): string {
  return (cents / 100).toFixed(2);
}

/** Spends the rebate balance: one redemption after the other, and none from a balance that may no longer be true. */
@Service()
export class Redemptions {
  private readonly api = inject(ApiService);
  private readonly common = inject(CommonService);
  private readonly session = inject(SessionService);
  private readonly ui = inject(UiService);

  readonly under_way = signal(false);

  /** Nothing is sent, and nothing comes back, while another one is under way. */
  async redeem(redeem_amount: string): Promise<Answer<Actions['redeem_rebate_balance']['reply']> | undefined> {
    if (this.under_way() || this.common.is_rebate_balance_in_doubt) return undefined;
    this.under_way.set(true);
    try {
      // An answer that was asked for before would bring back the balance of before.
      await this.session.refreshed;
      // What became of the money is said together with the balance.
      const options = { overlay: true, own: ['lost'], keep: true };
      const reply = await this.api.ask('redeem_rebate_balance', { redeem_amount }, options);
      if (reply.ok) {
        this.ui.show_success(reply.message);
        void this.session.get_logged_in_user_data();
      } else if (reply.status === 'lost') {
        this.common.is_rebate_balance_in_doubt = true;
        await this.load_balance();
      }
      return reply;
    } finally {
      this.under_way.set(false);
    }
  }

  /** After a lost answer only the server knows what is left. */
  async load_balance(): Promise<void> {
    if ((await this.session.get_logged_in_user_data()) !== 'ok') return;
    this.common.is_rebate_balance_in_doubt = false;
    this.ui.show_error('The connection was lost. Please check your balance before you redeem again.');
  }
}
