import { inject, signal } from '@angular/core';

import { ApiService, AskOptions } from '../../core/server/api';
import type { Billing, CardEntry, CardRefusal, NewCard } from '../../core/device/card-entry';
import { UiService } from '../../core/popups/ui';

/**
 * Registers a new card with the card service. The shop's server gets only its id. Each setup needs a new secret from
 * the server, which is fetched in advance and stored nowhere else.
 */
export class CardSetup {
  private readonly api = inject(ApiService);
  private readonly ui = inject(UiService);

  /** The card service's fields, once loaded. */
  entry: CardEntry | null = null;
  /** The server's status if it has refused a setup, such as "payment_integration_off". */
  readonly refused = signal('');
  private secret = this.fetch_secret('load');

  /** Creates a card from the customer's entries. Shows the service's error if they are wrong. */
  create_card(billing: Billing): Promise<NewCard | undefined> {
    return this.ask_service((entry) => entry.create_card(billing));
  }

  /**
   * Asks the bank to approve the card: the entered one, or one from `create_card`. Returns its id for the shop's
   * server.
   */
  async confirm(card: Billing | NewCard['id']): Promise<string | undefined> {
    const client_secret = (await this.secret) || (await this.fetch_secret('save'));
    if (!client_secret) return undefined;
    const confirmed = await this.ask_service((entry) => entry.confirm_setup(client_secret, card));
    // A secret works only once, even if the setup failed.
    this.secret = this.fetch_secret('background');
    return confirmed?.id;
  }

  private async ask_service<T extends object>(
    request: (entry: CardEntry) => Promise<T | CardRefusal>,
  ): Promise<T | undefined> {
    if (!this.entry) return undefined;
    void this.ui.showLoading();
    const reply = await request(this.entry);
    void this.ui.hideLoading();
    if (!('error' in reply)) return reply;
    this.ui.show_error(reply.error);
    return undefined;
  }

  private async fetch_secret(purpose: AskOptions['purpose']): Promise<string> {
    const reply = await this.api.ask('get_save_card_setup_intent', { is_one_type_use: '0' }, { purpose });
    if (!reply.ok) this.refused.set(reply.status);
    return (reply.ok && reply.card_setup_intent?.client_secret) || '';
  }
}
