import { Component, input, model } from '@angular/core';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonSegment } from '@ionic/angular/ion-segment';
import { IonSegmentButton } from '@ionic/angular/ion-segment-button';
import { IonToolbar } from '@ionic/angular/ion-toolbar';

import { LockBadge } from './lock-badge';

/** The bar below a title that switches between parts of one subject. Its content is shown at the end. */
@Component({
  selector: 'segment-bar',
  imports: [IonLabel, IonSegment, IonSegmentButton, IonToolbar, LockBadge],
  template: `
    <ion-toolbar class="segment-bar">
      <ion-segment [value]="value()" (ionChange)="choose($event.detail.value)">
        @for (segment of segments(); track segment[0]) {
          <ion-segment-button [value]="segment[0]">
            <ion-label>{{ segment[1] }} <lock-badge [dollars]="segment[2]" /></ion-label>
          </ion-segment-button>
        }
      </ion-segment>
      <ng-content />
    </ion-toolbar>
  `,
})
export class SegmentBar<T extends string> {
  /** A `locked_rebate` is shown beside the label. */
  readonly segments = input.required<readonly (readonly [value: T, label: string, locked_rebate?: string])[]>();
  readonly value = model.required<T>();

  protected choose(value: unknown): void {
    this.value.set(value as T);
  }
}
