/*
 * Edits the email, phone and preferred method directly in the given contact, so the form keeps no
 * copy. `can_be_reached` checks such a contact, and the steps of a question or quote use it to
 * decide whether the customer may go on and send.
 */
import { Component, computed, input } from '@angular/core';
import { IonInput } from '@ionic/angular/ion-input';

import type { Contact, ReachBy } from '../../core/drafts';
import { phone_ok } from '../../core/text/format';
import { isEmail } from '../../core/text/text';
import { ChoiceButtons } from '../../core/views/choice-buttons';
import { Field } from '../../core/views/field.directive';

/**
 * Pairs of a `ReachBy` value and its label, in the order handed to the buttons.
 */
const methods: readonly (readonly [ReachBy, string])[] = [
  ['phone', 'Phone'],
  ['text', 'Text'],
  ['email', 'Email'],
  ['email_text', 'Email & Text'],
];

/** The customer's email and phone, and how they prefer to be contacted. */
@Component({
  selector: 'contact-method',
  imports: [ChoiceButtons, Field, IonInput],
  template: `
    <ion-input field="email" name="email" label="Email" labelPlacement="floating" [(text)]="contact().email" />
    <ion-input
      field="phone"
      name="phone"
      label="Phone"
      labelPlacement="stacked"
      [helperText]="by_text() ? 'Carrier fees may apply.' : undefined"
      [(text)]="contact().phone"
    />
    <div>
      <h3 class="list-head">PREFERRED CONFIRMATION METHOD</h3>
      <choice-buttons label="Preferred confirmation method" [choices]="methods" [(value)]="contact().reach_by" />
    </div>
  `,
  host: { class: 'form' },
})
export class ContactMethod {
  readonly contact = input.required<Contact>();

  protected readonly methods = methods;
  /**
   * True for "text" and "email_text", the two choices that send texts, so the note on carrier fees
   * appears for those alone.
   */
  protected readonly by_text = computed(() => ['text', 'email_text'].includes(this.contact().reach_by));
}

/** The shop requires all three, whatever the customer prefers. */
export function can_be_reached({ email, phone, reach_by }: Contact): boolean {
  // A customer who prefers "email" and gives a valid address is still held back by a phone number
  // that `phone_ok` refuses, or by no choice of method.
  return isEmail(email) && phone_ok(phone) && !!reach_by;
}
