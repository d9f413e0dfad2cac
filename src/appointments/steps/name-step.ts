/*
 * Edits the first and last name directly in the given object, and provides the check and the
 * joined form of a name that the contact steps and the sent request use.
 */
import { Component, input } from '@angular/core';
import { IonInput } from '@ionic/angular/ion-input';

import type { PersonName } from '../../core/drafts';
import { Field } from '../../core/views/field.directive';

/** Asks a guest for their name. */
@Component({
  selector: 'name-step',
  imports: [Field, IonInput],
  template: `
    <ion-input field="first_name" name="fname" label="First Name" labelPlacement="floating" [(text)]="person().fname" />
    <ion-input field="last_name" name="lname" label="Last Name" labelPlacement="floating" [(text)]="person().lname" />
  `,
  host: { class: 'form' },
})
export class NameStep {
  readonly person = input.required<PersonName>();
}

/**
 * Both parts are needed, and spaces don't count: "Ann" with " " gives false.
 */
export function has_name({ fname, lname }: PersonName): boolean {
  return !!fname.trim() && !!lname.trim();
}

/**
 * Joins the parts as typed. Two empty parts still give a space, so use `has_name` to test for a
 * missing name.
 */
export function full_name({ fname, lname }: PersonName): string {
  return `${fname} ${lname}`;
}
