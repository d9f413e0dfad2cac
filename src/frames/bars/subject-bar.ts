import { Component, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import caretLeft from '@phosphor-icons/core/regular/caret-left.svg';

import { use_icons } from '../../core/look/icons';

/** What a page tells more of: a vehicle, for instance. */
export interface Subject {
  /** Empty until it is known, or when the page's title says it. */
  name: string;
  /** Opens the subject's own page, or the one before. */
  open: () => unknown;
}

/** In place of the member's header: the name of what the page is about, which leads back there. */
@Component({
  selector: 'subject-bar',
  imports: [IonButton, IonButtons, IonIcon, IonToolbar],
  template: `
    <ion-toolbar>
      <ion-buttons slot="start">
        @if (subject().name; as name) {
          <ion-button fill="clear" (click)="subject().open()">
            <ion-icon name="caret-left" aria-hidden="true" slot="start" />{{ name }}
          </ion-button>
        } @else {
          <ion-button class="back-button" fill="clear" aria-label="Back" (click)="subject().open()">
            <ion-icon name="caret-left" aria-hidden="true" slot="icon-only" />
          </ion-button>
        }
      </ion-buttons>
      <ng-content />
    </ion-toolbar>
  `,
})
export class SubjectBar {
  readonly subject = input.required<Subject>();

  constructor() {
    use_icons({ 'caret-left': caretLeft });
  }
}
