import { Directive, effect, ElementRef, inject } from '@angular/core';

import { currencyFormat, numberFormat, onlyDigits, phone } from './format';
import { Field } from './views/field.directive';

const formats: Record<string, (text: string) => string> = {
  mask: phone,
  'number-formatter': numberFormat,
  'currency-formatter': currencyFormat,
  'only-digits': onlyDigits,
};

/** Formats the text of an `ion-input` while it is typed, as the attribute on it says; its model holds the result. */
@Directive({
  selector: 'ion-input[mask], ion-input[number-formatter], ion-input[currency-formatter], ion-input[only-digits]',
})
export class FormattedInput {
  constructor() {
    const field = inject<ElementRef<HTMLIonInputElement>>(ElementRef).nativeElement;
    const format = Object.entries(formats).find(([name]) => field.hasAttribute(name))![1];
    const reformat = (): void => {
      const typed = String(field.value ?? '');
      const text = format(typed);
      if (text !== typed) field.value = text;
    };
    // In the capture phase, so that the field's model reads the formatted text.
    field.addEventListener('ionInput', reformat, { capture: true });
    // Mileages and amounts look the same when they come from the server; phone numbers may come with a country's code.
    const model = inject(Field, { self: true, optional: true });
    if (model && (format === numberFormat || format === currencyFormat)) {
      effect(() => {
        model.text();
        reformat();
      });
    }
  }
}
