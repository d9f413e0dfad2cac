import { Component, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';
import pencilSimple from '@phosphor-icons/core/regular/pencil-simple.svg';

import type { CommonService } from '../../core/common';
import type { PersonName } from '../../core/drafts';
import { use_icons } from '../../core/look/icons';
import { full_name } from './name-step';

export interface ReviewRow<Name extends string> {
  label: string;
  value: string;
  /** The step that edits it. */
  step: Name;
}

/**
 * The name under which the request is sent. The shop knows a member's own, so it is left out. They may have typed another
 * one before they signed in.
 */
export function name_rows(person: PersonName, { signed_in, subscriber_data }: CommonService): ReviewRow<'step1'>[] {
  const { first_name: fname = '', last_name: lname = '' } = subscriber_data ?? {};
  const value = full_name(person);
  return signed_in && value === full_name({ fname, lname }) ? [] : [{ label: 'Name', value, step: 'step1' }];
}

/** The top of a review: short answers. A tap on one opens its step. */
@Component({
  selector: 'review-rows',
  imports: [IonIcon, IonItem, IonLabel, IonList],
  template: `
    <div class="section"><h2 class="list-head">REVIEW FOR ACCURACY BEFORE SENDING</h2></div>
    <ion-list>
      @for (row of rows(); track row.label) {
        <ion-item button [detail]="false" (click)="edit.emit(row.step)">
          <ion-label>
            <p>{{ row.label }}</p>
            <h2>{{ row.value }}</h2>
          </ion-label>
          <ion-icon name="pencil-simple" aria-label="Edit" slot="end" />
        </ion-item>
      }
    </ion-list>
  `,
})
export class ReviewRows<Name extends string> {
  readonly rows = input.required<ReviewRow<Name>[]>();
  readonly edit = output<Name>();

  constructor() {
    use_icons({ 'pencil-simple': pencilSimple });
  }
}
