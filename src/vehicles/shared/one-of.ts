/*
 * Shows a heading and a radio group for a list of choices, and hands the picked value back through
 * the two-way `chosen`. With no choices, only the projected content remains.
 */
import { Component, input, model } from '@angular/core';
import { IonItem } from '@ionic/angular/ion-item';
import { IonList } from '@ionic/angular/ion-list';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';

/**
 * `value` identifies the choice and must be unique in its list, because the template tracks rows
 * by it; `text` is what the member reads.
 */
export interface Choice {
  value: string;
  text: string;
}

/** A section that lets the member choose one of a list. Projected content is shown above it. */
@Component({
  selector: 'one-of',
  imports: [IonItem, IonList, IonRadio, IonRadioGroup],
  template: `
    <ng-content />
    @if (choices().length) {
      <h2 class="list-head">{{ head() }}</h2>
      <ion-radio-group [aria-label]="head()" [value]="chosen()" (ionChange)="chosen.set($event.detail.value)">
        <ion-list role="none">
          @for (choice of choices(); track choice.value) {
            <ion-item>
              <ion-radio labelPlacement="end" justify="start" [value]="choice.value">
                <span class="card-title">{{ choice.text }}</span>
              </ion-radio>
            </ion-item>
          }
        </ion-list>
      </ion-radio-group>
    }
  `,
  host: { class: 'section' },
})
export class OneOf {
  readonly head = input.required<string>();
  readonly choices = input.required<readonly Choice[]>();
  /**
   * Holds a choice's `value`, not its `text`. If it matches none of them, no radio is selected.
   */
  readonly chosen = model.required<string>();
}
