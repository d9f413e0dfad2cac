import { Component, computed, effect, inject, input, signal, viewChild } from '@angular/core';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonInput } from '@ionic/angular/ion-input';

import { ApiService } from '../../core/api';
import { CommonService } from '../../core/common';
import { entries } from '../../core/entries';
import { Pages } from '../../core/pages';
import type { SavedCard } from '../../core/records';
import { RewardPopups } from '../../core/reward-popups';
import { SessionService } from '../../core/session';
import { UiService } from '../../core/ui';
import { Field } from '../../core/views/field.directive';
import { CardFields } from './card-fields';
import { PoweredBy } from './powered-by';

export interface AddedCard {
  saved_card_id: string;
  card_data: SavedCard;
  use_card_for_payment: boolean;
}

/** Takes a new card and puts it on file. The button that saves stands in the frame around it. */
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
  /** Offers to pay with it what the member is paying. */
  readonly during_payment = input(false);

  private readonly api = inject(ApiService);
  private readonly common = inject(CommonService);
  private readonly pages = inject(Pages);
  private readonly reward_popups = inject(RewardPopups);
  private readonly session = inject(SessionService);
  private readonly ui = inject(UiService);
  private readonly fields = viewChild.required(CardFields);

  protected readonly holder = entries({ name: '', email: '' }, () => this.common.subscriber_data);
  protected readonly set_as_primary = signal(false);
  protected readonly use_card_for_payment = signal(false);
  readonly ready = computed(() => this.fields().complete());

  constructor() {
    effect(() => {
      if (this.fields().setup.refused() === 'payment_integration_off') void this.pages.go('/member-home');
    });
  }

  /** Nothing comes back when it wasn't saved, or when the member goes on to a reward that it has earned. */
  async save(): Promise<AddedCard | undefined> {
    const { name, email } = this.holder;
    if (!name) {
      this.ui.show_error('Please Enter Name On Card');
      return undefined;
    }
    const zip = this.fields().zip();
    const stripe_payment_method_id = await this.fields().setup.confirm({ name, email, zip });
    if (!stripe_payment_method_id) return undefined;
    const send = { stripe_payment_method_id, name_on_card: name, set_as_primary: this.set_as_primary(), zip };
    const reply = await this.api.ask('save_subscriber_card_on_file', send, { kind: 'save', overlay: true });
    if (!reply.ok) return undefined;
    void this.session.get_logged_in_user_data();
    const goes_on = await this.reward_popups.open_reward_earn_success_popup(reply);
    const { saved_card_id, card_data } = reply;
    return goes_on ? { saved_card_id, card_data, use_card_for_payment: this.use_card_for_payment() } : undefined;
  }
}
