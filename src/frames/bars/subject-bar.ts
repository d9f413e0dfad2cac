import { Component, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import caretLeft from '@phosphor-icons/core/regular/caret-left.svg';

import { use_icons } from '../../core/look/icons';

/** What a page is about, such as a vehicle. */
export interface Subject {
  /** Empty while it is loading, or when the page's title says it. */
  name: string;
  /** Opens the subject's own page, or the previous one. */
  open: () => unknown;
}

/** Replaces the member's header: shows the name of the page's subject, and leads back to it. */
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
