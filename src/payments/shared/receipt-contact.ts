/*
 * Lets the customer edit a payer through two-way bindings. The fields write straight into the
 * object that the parent passes in, so the component needs no outputs. The choice of receipt also
 * decides whether the remark about carrier fees is shown.
 */
import { Component, computed, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import warning from '@phosphor-icons/core/regular/warning.svg';

import { use_icons } from '../../core/look/icons';
import { ChoiceButtons } from '../../core/views/choice-buttons';
import { Field } from '../../core/views/field.directive';
import type { ContactMethod } from '../actions';
import type { Payer } from './payer';

/**
 * The first of each pair is the value for `contact_method`, the second its label.
 */
const choices: readonly (readonly [ContactMethod, string])[] = [
  ['email', 'Email'],
  ['text', 'Text'],
  ['email_text', 'Email & Text'],
];

/** The fields for who pays, and where the receipt goes. */
@Component({
  selector: 'receipt-contact',
  imports: [ChoiceButtons, Field, IonIcon, IonInput],
  template: `
    <choice-buttons label="Receipt" [choices]="choices" [(value)]="payer().contact_method" />
    @if (with_name()) {
      <ion-input field="name" label="Name" labelPlacement="floating" [(text)]="payer().name" />
    }
    <ion-input field="email" label="Email Address" labelPlacement="floating" [(text)]="payer().email" />
    <ion-input field="phone" label="Phone" labelPlacement="stacked" [(text)]="payer().invoice_phone" />
    @if (by_text()) {
      <p class="remark">
        <span class="alarm"><ion-icon name="warning" aria-hidden="true" /></span>Carrier fees may apply.
      </p>
    }
  `,
  host: { class: 'form' },
})
export class ReceiptContact {
  /**
   * This is the parent's own object, not a copy: what is typed here changes it at once.
   */
  readonly payer = input.required<Payer>();
  readonly with_name = input(false);

  /**
   * A template can read only members of its class, so the constant is repeated here.
   */
  protected readonly choices = choices;
  /**
   * True for both "text" and "email_text", as each of them sends a text message.
   */
  protected readonly by_text = computed(() => this.payer().contact_method !== 'email');

  constructor() {
    use_icons({ warning });
  }
}
