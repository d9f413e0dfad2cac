/*
 * Takes the name, card and zip, has the card service create and confirm a card, and then sends the
 * resulting id to the server to be put on file. The surrounding page or dialog reads `ready` and
 * calls `save()`, which runs these steps in order and stops at the first that fails. The result
 * tells the caller which card was added and whether to pay with it.
 */
import { Component, computed, effect, inject, input, signal, viewChild } from '@angular/core';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonInput } from '@ionic/angular/ion-input';

import { ApiService } from '../../core/server/api';
import { CommonService } from '../../core/common';
import { delivery } from '../../core/server/delivery';
import { entries } from '../../core/cache/entries';
import { Pages } from '../../core/pages/pages';
import type { SavedCard } from '../../core/server/records';
import { RewardPopups } from '../../core/member/reward-popups';
import { rows_of } from '../../core/server/server-values';
import { SessionService } from '../../core/member/session';
import { UiService } from '../../core/popups/ui';
import { Field } from '../../core/views/field.directive';
import { CardFields } from './card-fields';
import { PoweredBy } from './powered-by';

export interface AddedCard {
  saved_card_id: string;
  /** Missing if the reply was lost and the card can't be loaded. */
  card_data?: SavedCard | undefined;
  /**
   * Stays false outside a payment, as the checkbox for it isn't shown then.
   */
  use_card_for_payment: boolean;
}

/** Puts a new card on file. The page or dialog around it has the save button. */
@Component({
  selector: 'new-card-form',
  imports: [CardFields, Field, IonCheckbox, IonInput, PoweredBy],
  template: `
    <div class="section form">
      <ion-input field="name" label="Name On Card" labelPlacement="floating" [(text)]="holder.name" />
      <card-fields />
      <ion-checkbox
        labelPlacement="end"
        justify="start"
        [checked]="set_as_primary()"
        (ionChange)="set_as_primary.set($event.detail.checked)"
      >
        Set as default primary card
      </ion-checkbox>
      @if (during_payment()) {
        <ion-checkbox
          labelPlacement="end"
          justify="start"
          [checked]="use_card_for_payment()"
          (ionChange)="use_card_for_payment.set($event.detail.checked)"
        >
          Use this card for this payment
        </ion-checkbox>
      }
      <powered-by [with_policy]="true" />
    </div>
  `,
})
export class NewCardForm {
  /** The member is paying for something: offers to use the card for it. */
  readonly during_payment = input(false);

  private readonly api = inject(ApiService);
  private readonly common = inject(CommonService);
  private readonly pages = inject(Pages);
  private readonly reward_popups = inject(RewardPopups);
  private readonly session = inject(SessionService);
  private readonly ui = inject(UiService);
  private readonly fields = viewChild.required(CardFields);

  /**
   * The template has no input for `email`, but `save()` passes it to the card service along with
   * the name.
   */
  protected readonly holder = entries({ name: '', email: '' }, () => this.common.subscriber_data);
  protected readonly set_as_primary = signal(false);
  protected readonly use_card_for_payment = signal(false);
  /**
   * Covers only the card fields. It can be true while the name is still empty, which `save()`
   * checks itself.
   */
  readonly ready = computed(() => this.fields().complete());
  /** Identifies the card by brand and last digits, as the card service gives it a new id with each try. */
  private entered = '';
  private readonly delivery = delivery(() => ({
    action: 'save_subscriber_card_on_file',
    trace: {
      action: 'get_payment_method_list',
      send: {},
      ids: (reply) => rows_of(reply.card_list_data).map(({ id }) => id),
    },
    // Leaves out `set_as_primary`, so a second try with only that checkbox changed still counts as
    // the same card.
    same: ({ name_on_card, zip }) => [this.entered, name_on_card, zip],
  }));

  constructor() {
    this.delivery.prepare();
    effect(() => {
      if (this.fields().setup.refused() === 'payment_integration_off') void this.pages.go('/member-home');
    });
  }

  /** Returns undefined if the card wasn't saved, or the member opens the reward for adding it. */
  async save(): Promise<AddedCard | undefined> {
    const { name, email } = this.holder;
    if (!name) {
      this.ui.show_error('Please Enter Name On Card');
      return undefined;
    }
    const { setup, zip } = this.fields();
    const card = await setup.create_card({ name, email, zip: zip() });
    const stripe_payment_method_id = card && (await setup.confirm(card.id));
    // Covers both a card that wasn't created and one that wasn't confirmed. In either case nothing
    // has been sent to the server yet.
    if (!stripe_payment_method_id) return undefined;
    // Must be set before `send`, because `same` reads it. Brand "visa" and last digits "4242" give
    // "visa 4242".
    this.entered = `${card.brand} ${card.last4}`;
    const send = { stripe_payment_method_id, name_on_card: name, set_as_primary: this.set_as_primary(), zip: zip() };
    const reply = await this.delivery.send(send, { overlay: true });
    if (!reply.ok) return undefined;
    // Not awaited, so reloading the member's data doesn't hold up the reward popup or the result.
    void this.session.get_logged_in_user_data();
    const stays = await this.reward_popups.open_reward_earn_success_popup(reply);
    // The server's own id comes first, then `arrived`. With neither, the id is an empty string.
    const saved_card_id = reply.saved_card_id ?? reply.arrived ?? '';
    // Asks for the card's details only if the reply didn't bring them.
    const card_data = reply.card_data ?? (await this.card_on_file(saved_card_id));
    // The card is on file by now even if this returns undefined, so callers can't take undefined
    // as proof of a failure.
    return stays ? { saved_card_id, card_data, use_card_for_payment: this.use_card_for_payment() } : undefined;
  }

  private async card_on_file(card_id: string): Promise<SavedCard | undefined> {
    const reply = await this.api.ask('get_subscriber_card_details', { card_id }, { purpose: 'background' });
    return reply.single_card_data;
  }
}
