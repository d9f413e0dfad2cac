/*
 * Keeps no state of its own: the title and the label of the button come in as inputs, a tap goes
 * to the shared `BackButton`, and what the parent puts between the tags lands at the end of the
 * toolbar. A parent must bind `title`, while `back` falls back to "Back".
 */
import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import caretLeft from '@phosphor-icons/core/regular/caret-left.svg';

import { use_icons } from '../core/icons';
import { BackButton } from './back-button';

/** The head of a step: back, as the hardware button goes back, the title, and inside the way on. */
@Component({
  selector: 'step-bar',
  imports: [IonButton, IonButtons, IonIcon, IonTitle, IonToolbar],
  template: `
    <ion-toolbar class="secondary">
      <ion-buttons slot="start">
        <ion-button fill="clear" (click)="back_button.go_back()">
          <ion-icon name="caret-left" aria-hidden="true" slot="start" />{{ back() }}
        </ion-button>
      </ion-buttons>
      <ion-title size="small">{{ title() }}</ion-title>
      <ion-buttons slot="end"><ng-content /></ion-buttons>
    </ion-toolbar>
  `,
})
export class StepBar {
  readonly title = input.required<string>();
  readonly back = input('Back');

  protected readonly back_button = inject(BackButton);

  constructor() {
    // The key is the name that the `ion-icon` in the template asks for, so the two must change
    // together.
    use_icons({ 'caret-left': caretLeft });
  }
}
