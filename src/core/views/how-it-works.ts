import { Component, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';
import caretRight from '@phosphor-icons/core/regular/caret-right.svg';
import question from '@phosphor-icons/core/regular/question.svg';

import { DialogEvent, EventsService } from '../events';
import { use_icons } from '../look/icons';

/** The row that opens the explanation of a program. */
@Component({
  selector: 'how-it-works',
  imports: [IonIcon, IonItem, IonLabel, IonList],
  template: `
    <ion-list>
      <ion-item [button]="true" [detail]="false" (click)="events.publish(dialog())">
        <ion-icon name="question" aria-hidden="true" slot="start" />
        <ion-label>
          <h2>How does this work?</h2>
          <p>{{ text() }}</p>
        </ion-label>
        <ion-icon name="caret-right" aria-hidden="true" slot="end" />
      </ion-item>
    </ion-list>
  `,
})
export class HowItWorks {
  /** What the explanation is about: "Answers to birthday club questions". */
  readonly text = input.required<string>();
  readonly dialog = input.required<DialogEvent>();

  protected readonly events = inject(EventsService);

  constructor() {
    use_icons({ 'caret-right': caretRight, question });
  }
}
