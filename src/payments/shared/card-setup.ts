import { inject, signal } from '@angular/core';

import { ApiService, AskOptions } from '../../core/server/api';
import type { Billing, CardEntry, CardRefusal, NewCard } from '../../core/device/card-entry';
import { UiService } from '../../core/popups/ui';
import '../actions';

/**
 * A new card on its way from the card service's fields to the shop's server, which gets no more than its id. Each setup
 * needs a secret of its own from the server; the next one is fetched ahead, and none is kept elsewhere.
 */
export class CardSetup {
  private readonly api = inject(ApiService);
  private readonly ui = inject(UiService);

  /** The service's fields, once they are there. */
  entry: CardEntry | null = null;
  /** The status with which the server has refused a setup, such as "payment_integration_off". */
  readonly refused = signal('');
  private secret = this.fetch_secret('load');

  /** Has the service make a card of what was entered. It says itself what is wrong with it. */
  create_card(billing: Billing): Promise<NewCard | undefined> {
    return this.ask_service((entry) => entry.create_card(billing));
  }

  /** Has the bank agree to the card, as it is entered or as it was created. Returns its id for the shop's server. */
  async confirm(card: Billing | NewCard['id']): Promise<string | undefined> {
    const client_secret = (await this.secret) || (await this.fetch_secret('save'));
    if (!client_secret) return undefined;
    const confirmed = await this.ask_service((entry) => entry.confirm_setup(client_secret, card));
    // It can't be used again, whatever came of it.
    this.secret = this.fetch_secret('background');
    return confirmed?.id;
  }

  private async ask_service<T extends object>(
    question: (entry: CardEntry) => Promise<T | CardRefusal>,
  ): Promise<T | undefined> {
    if (!this.entry) return undefined;
    void this.ui.showLoading();
    const answer = await question(this.entry);
    void this.ui.hideLoading();
    if (!('error' in answer)) return answer;
    this.ui.show_error(answer.error);
    return undefined;
  }

  private async fetch_secret(kind: AskOptions['kind']): Promise<string> {
    const reply = await this.api.ask('get_save_card_setup_intent', { is_one_type_use: '0' }, { kind });
    if (!reply.ok) this.refused.set(reply.status);
    return (reply.ok && reply.card_setup_intent?.client_secret) || '';
  }
}
