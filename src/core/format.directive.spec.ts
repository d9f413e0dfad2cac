import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { IonInput } from '@ionic/angular/ion-input';

import { FormattedInput } from './format.directive';
import { Field } from './views/field.directive';

@Component({
  imports: [Field, FormattedInput, IonInput],
  template: `
    <ion-input field="amount" number-formatter [(text)]="text" />
    <ion-input field="amount" currency-formatter [(text)]="text" />
    <ion-input field="phone" mask [(text)]="text" />
  `,
})
class Form {
  readonly text = signal('');
}

describe('a field', () => {
  it.each([
    [0, '45210', '45,210'],
    [1, '1200.00', '1,200.00'],
    [2, '+1 973 555 0142', '+1 973 555 0142'],
  ])('number %i shows "%s" of the server as "%s"', async (index, text, shown) => {
    const form = TestBed.createComponent(Form);
    form.componentInstance.text.set(text);
    await form.whenStable();
    const field = (form.nativeElement as HTMLElement).querySelectorAll('ion-input')[index];
    expect(field?.value).toBe(shown);
  });

  it('hands its model what it shows', async () => {
    const form = TestBed.createComponent(Form);
    await form.whenStable();
    const field = (form.nativeElement as HTMLElement).querySelector('ion-input')!;
    field.value = '45210';
    field.dispatchEvent(new CustomEvent('ionInput', { detail: { value: '45210' }, bubbles: true }));
    expect(form.componentInstance.text()).toBe('45,210');
  });
});
