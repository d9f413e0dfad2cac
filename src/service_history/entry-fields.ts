import { Component, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import minusCircle from '@phosphor-icons/core/regular/minus-circle.svg';
import plusCircle from '@phosphor-icons/core/regular/plus-circle.svg';

import { dollars } from '../core/text/format';
import { use_icons } from '../core/look/icons';
import { use_styles } from '../core/look/styles';
import { DayField } from '../core/views/day-field';
import { Field } from '../core/views/field.directive';
import cars from '../theme/cars.css';
import type { OstreVehicle } from '../vehicles/actions';
import { EntryDraft, other_service } from './entry-draft';

/** The fields of a manual entry. */
@Component({
  selector: 'entry-fields',
  imports: [DayField, Field, IonButton, IonIcon, IonInput, IonSelect, IonSelectOption],
  templateUrl: './entry-fields.html',
  host: { class: 'section form' },
})
export class EntryFields {
  readonly draft = input.required<EntryDraft>();
  /** The services that the shop offers for the vehicle. */
  readonly services = input.required<OstreVehicle['autoservices'] | undefined>();

  protected readonly dollars = dollars;
  protected readonly other_service = other_service;
  protected readonly until_today = {
    // Read when the calendar opens: a new day may have begun.
    get toDate() {
      return new Date();
    },
  };
  protected readonly serviced_by = [
    ['diy', 'DIY (do-it-yourself)'],
    ['our_shop', 'Our Shop'],
    ['other_shop', 'Other Shop'],
  ] as const;

  constructor() {
    use_styles(cars);
    use_icons({ 'minus-circle': minusCircle, 'plus-circle': plusCircle });
  }

  /** The enter key adds the service; otherwise it would save the whole entry. */
  protected add_by_key(event: Event): void {
    event.preventDefault();
    if (this.draft().new_line()) this.draft().add_line();
  }
}
