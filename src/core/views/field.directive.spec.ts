import { ApplicationRef, Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { IonInput } from '@ionic/angular/ion-input';

import { Field } from './field.directive';

@Component({
  imports: [Field, IonInput],
  template: `
    <ion-input field="mileage" [(text)]="text" />
    <ion-input field="amount" [(text)]="text" />
    <ion-input field="phone" [(text)]="text" />
  `,
})
class Form {
  readonly text = signal('');
}

describe('a field', () => {
  let form: Form;
  let fields: NodeListOf<HTMLIonInputElement>;

  beforeEach(async () => {
    const built = TestBed.createComponent(Form);
    await built.whenStable();
    form = built.componentInstance;
    fields = (built.nativeElement as HTMLElement).querySelectorAll('ion-input');
  });

  it.each([
    ['mileage', '45210', '45,210'],
    ['amount', '1200.00', '1,200.00'],
    ['phone', '+44 20 7946 0958', '+44 20 7946 0958'],
  ])('for a customer’s %s shows "%s" as "%s"', async (kind, text, shown) => {
    form.text.set(text);
    await TestBed.inject(ApplicationRef).whenStable();
    expect([...fields].find((field) => field.getAttribute('field') === kind)?.value).toBe(shown);
  });

  it('gives its model the formatted text, and keeps the cursor where the customer types', () => {
    const [field] = fields;
    // The framework renders this inside a field.
    const input = document.createElement('input');
    field!.append(input);
    input.value = field!.value = '1,2934';
    input.setSelectionRange(4, 4);
    field!.dispatchEvent(new CustomEvent('ionInput', { bubbles: true }));
    expect(form.text()).toBe('12,934');
    expect([input.value, input.selectionStart]).toEqual(['12,934', 4]);
  });
});
