import { Component, input } from '@angular/core';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';

import type { Step } from './explainers';

@Component({
  selector: 'numbered-steps',
  imports: [IonItem, IonLabel, IonList],
  template: `
    <ion-list class="numbered">
      @for (step of steps(); track $index) {
        <ion-item>
          <span class="card-value" slot="start">{{ $index + 1 }}.</span>
          <ion-label>
            <h2>{{ step.title }}</h2>
            <p>{{ step.text }}</p>
          </ion-label>
        </ion-item>
      }
    </ion-list>
  `,
})
export class NumberedSteps {
  readonly steps = input.required<readonly Step[]>();
}
