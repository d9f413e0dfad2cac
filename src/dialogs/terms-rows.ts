import { Component, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';
import checkSquare from '@phosphor-icons/core/regular/check-square.svg';

import { use_icons } from '../core/look/icons';

/** The terms of an offer or a program. Skips empty ones. */
@Component({
  selector: 'terms-rows',
  imports: [IonIcon, IonItem, IonLabel, IonList],
  template: `
    <ion-list>
      @for (term of terms(); track $index) {
        @if (term) {
          <ion-item>
            <ion-icon name="check-square" aria-hidden="true" slot="start" />
            <ion-label>{{ term }}</ion-label>
          </ion-item>
        }
      }
    </ion-list>
  `,
})
export class TermsRows {
  readonly terms = input.required<readonly (string | undefined)[]>();

  constructor() {
    use_icons({ 'check-square': checkSquare });
  }
}
