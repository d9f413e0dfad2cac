/*
 * Passes on what is typed, shortened to the limit, and reports each time something was cut off.
 * Without a limit, slicing up to `Infinity` keeps the whole text.
 */
import { Component, input, model, output } from '@angular/core';
import { IonTextarea } from '@ionic/angular/ion-textarea';

/** A text field that grows with its text. */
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
      (ionInput)="set_text($event.target)"
    />
  `,
})
export class NotesField {
  readonly label = input.required<string>();
  readonly text = model.required<string>();
  /** Longer text is cut off. */
  readonly limit = input(Infinity);
  readonly was_cut = output();

  protected set_text(field: HTMLIonTextareaElement): void {
    const typed = field.value ?? '';
    const text = typed.slice(0, this.limit());
    // Set before `was_cut` is emitted, so a listener has the shortened text when it hears of the
    // cut.
    this.text.set(text);
    if (text === typed) return;
    // The binding alone wouldn't correct the field. With a limit of 5 and "hello" in the model,
    // typing "hello!" sets "hello" again, which is no change, so the extra character would stay
    // visible.
    field.value = text;
    this.was_cut.emit();
  }
}
