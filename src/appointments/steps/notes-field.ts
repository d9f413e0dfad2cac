import { Component, input, model, output } from '@angular/core';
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
      (ionInput)="take_over($event.target)"
    />
  `,
})
export class NotesField {
  readonly label = input.required<string>();
  readonly text = model.required<string>();
  /** What goes beyond it is cut off. */
  readonly limit = input(Infinity);
  readonly was_cut = output();

  protected take_over(field: HTMLIonTextareaElement): void {
    const typed = field.value ?? '';
    const text = typed.slice(0, this.limit());
    this.text.set(text);
    if (text === typed) return;
    field.value = text;
    this.was_cut.emit();
  }
}
