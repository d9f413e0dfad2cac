import { Component, input, model } from '@angular/core';
import { IonTextarea } from '@ionic/angular/ion-textarea';

/** A field for a few sentences, which grows with them. */
@Component({
  selector: 'notes-field',
  imports: [IonTextarea],
  template: `
    <ion-textarea
      labelPlacement="stacked"
      autocapitalize="sentences"
      autocorrect="on"
      [label]="label()"
      [autoGrow]="true"
      [value]="text()"
      (ionInput)="text.set($event.detail.value ?? '')"
    />
  `,
})
export class NotesField {
  readonly label = input.required<string>();
  readonly text = model.required<string>();
}
