import { Component, input, model } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';

/** A few answers side by side, of which one holds. */
@Component({
  selector: 'choice-buttons',
  imports: [IonButton],
  template: `
    @for (choice of choices(); track choice[0]) {
      <ion-button
        [class.selected]="value() === choice[0]"
        [attr.aria-pressed]="value() === choice[0]"
        (click)="value.set(choice[0])"
      >
        {{ choice[1] }}
      </ion-button>
    }
  `,
  host: { class: 'choices even', role: 'group', '[attr.aria-label]': 'label()' },
})
export class ChoiceButtons<T extends string> {
  readonly label = input.required<string>();
  readonly choices = input.required<readonly (readonly [value: T, text: string])[]>();
  readonly value = model.required<T | ''>();
}
