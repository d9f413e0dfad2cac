import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { IonButton } from '@ionic/angular/ion-button';

import { Run } from './run.directive';

@Component({
  selector: 'test-form',
  imports: [IonButton, Run],
  template: `<form><ion-button type="submit" [run]="run">Next</ion-button></form>`,
})
class TestForm {
  readonly run = vi.fn(() => Promise.resolve());
}

it('a tap that also submits the form runs even the quickest action once', async () => {
  const page = TestBed.createComponent(TestForm);
  await page.whenStable();
  const element = page.nativeElement as HTMLElement;
  const submit = () => element.querySelector('form')!.dispatchEvent(new Event('submit', { cancelable: true }));
  const later = () => new Promise((later) => setTimeout(later, 5));

  element.querySelector('ion-button')!.click();
  // In a browser, promises that have resolved are handled before the form is submitted.
  for (let turn = 0; turn < 10; turn++) await Promise.resolve();
  submit();
  await later();
  expect(page.componentInstance.run).toHaveBeenCalledTimes(1);

  submit();
  await later();
  expect(page.componentInstance.run).toHaveBeenCalledTimes(2);
});
