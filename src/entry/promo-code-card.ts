/*
 * Takes a promo code from a form and passes it to `PromoCodes`, whose outcome decides what happens
 * next. The button stays disabled while the field is empty, and `prepare` runs as soon as the
 * field gets the focus, ahead of the activation.
 */
import { Component, inject, input, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonInput } from '@ionic/angular/ion-input';

import { PromoCodes } from '../codes_clubs/shared/promo-codes';
import { Pages } from '../core/pages/pages';
import { Field } from '../core/views/field.directive';
import { Run } from '../core/views/run.directive';

/** Activates a promo code on the member's home page. */
@Component({
  selector: 'promo-code-card',
  imports: [Field, IonButton, IonInput, Run],
  template: `
    <h2 class="card-title">{{ title() }}</h2>
    <form class="form-row">
      <ion-input
        field="promo_code"
        aria-label="Promo code"
        placeholder="Enter promo code"
        [(text)]="code"
        (ionFocus)="codes.prepare()"
      />
      <ion-button type="submit" [disabled]="!code()" [run]="() => activate()">activate</ion-button>
    </form>
  `,
  host: { class: 'app-custom-module promo' },
})
export class PromoCodeCard {
  readonly title = input('');

  protected readonly codes = inject(PromoCodes);
  private readonly pages = inject(Pages);
  protected readonly code = signal('');

  protected async activate(): Promise<void> {
    const outcome = await this.codes.activate(this.code(), 'Cancel');
    // Clearing the code for another try also disables the button until something is typed. With an
    // outcome other than these two, the code stays in the field and the page stays open.
    if (outcome === 'try_another') this.code.set('');
    else if (outcome === 'activated') await this.pages.go('/unused-coupons');
  }
}
