import { Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';

/** A few answers side by side, from which the customer chooses one. */
@Component({
  selector: 'choice-buttons',
  imports: [IonButton, IonIcon],
  template: `
    @for (choice of choices(); track choice[0]) {
      <ion-button
        [class.selected]="value() === choice[0]"
        [attr.aria-pressed]="value() === choice[0]"
        [attr.aria-label]="choice[2] && choice[1]"
        (click)="valueChange.emit(choice[0])"
      >
        @if (choice[2]; as icon) {
          <ion-icon [name]="icon" aria-hidden="true" slot="icon-only" />
        } @else {
          {{ choice[1] }}
        }
      </ion-button>
    }
  `,
  host: { class: 'choices even', role: 'group', '[attr.aria-label]': 'label()' },
})
export class ChoiceButtons<T extends string> {
  readonly label = input.required<string>();
  /** A choice with an icon shows it instead of its text. */
  readonly choices = input.required<readonly (readonly [value: T, text: string, icon?: string])[]>();
  readonly value = input.required<T | ''>();
  /** A tap on the chosen answer counts too: it confirms the answer, so a form stops following its record. */
  readonly valueChange = output<T>();
}
