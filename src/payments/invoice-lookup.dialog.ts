import { Component, computed, inject, input, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import magnifyingGlass from '@phosphor-icons/core/regular/magnifying-glass.svg';

import { ApiService } from '../core/server/api';
import { phone_ok } from '../core/text/format';
import { use_icons } from '../core/look/icons';
import { reactive } from '../core/reactive';
import { closes } from '../core/popups/sheets';
import { isEmail } from '../core/text/text';
import { UiService } from '../core/popups/ui';
import { AppSheet } from '../core/views/app-sheet';
import { ChoiceButtons } from '../core/views/choice-buttons';
import { Field } from '../core/views/field.directive';
import { Run } from '../core/views/run.directive';

const choices = [
  ['last_name', 'Last Name'],
  ['phone', 'Phone'],
  ['email', 'Email'],
] as const;

const Proof = reactive(() => ({ verify_last_name: '', verify_email: '', verify_phone: '' }));

/** Customers prove that an existing invoice is theirs. Closes with the invoice's id. */
@Component({
  selector: 'app-invoice-lookup',
  imports: [AppSheet, ChoiceButtons, Field, IonButton, IonIcon, IonInput, Run],
  template: `
    <app-sheet full_height title="Lookup Invoice">
      <form class="section form">
        <p class="alarm" role="alert">
          Sorry, a "pay now" invoice already exists for invoice {{ invoice_number() }}. To continue paying this invoice
          number you must first verify your customer account.
        </p>
        <h2 class="card-title">Choose Verification Method</h2>
        <choice-buttons label="Verification method" [choices]="choices" [(value)]="verify_by" />
        @switch (verify_by()) {
          @case ('last_name') {
            <ion-input
              field="last_name"
              label="Last Name"
              labelPlacement="floating"
              [(text)]="proof.verify_last_name"
            />
          }
          @case ('phone') {
            <ion-input field="phone" label="Phone" labelPlacement="stacked" [(text)]="proof.verify_phone" />
          }
          @case ('email') {
            <ion-input field="email" label="Email Address" labelPlacement="floating" [(text)]="proof.verify_email" />
          }
        }
        <ion-button expand="block" type="submit" [disabled]="!ready()" [run]="() => look_up()">
          <ion-icon name="magnifying-glass" aria-hidden="true" slot="start" />Lookup Invoice
        </ion-button>
      </form>
    </app-sheet>
  `,
})
export class InvoiceLookup {
  readonly invoice_number = input.required<string>();
  readonly invoice_id = input.required<string>();
  readonly close = closes<string>();

  private readonly api = inject(ApiService);
  private readonly ui = inject(UiService);

  protected readonly choices = choices;
  protected readonly verify_by = signal<(typeof choices)[number][0]>('last_name');
  protected readonly proof = new Proof();
  protected readonly ready = computed(() => {
    const { verify_last_name, verify_email, verify_phone } = this.proof;
    return {
      last_name: verify_last_name.trim() !== '',
      phone: phone_ok(verify_phone),
      email: isEmail(verify_email.trim()),
    }[this.verify_by()];
  });

  constructor() {
    use_icons({ 'magnifying-glass': magnifyingGlass });
  }

  protected async look_up(): Promise<void> {
    if (!this.ready()) return;
    const { verify_last_name, verify_email, verify_phone } = this.proof;
    const send = {
      invoice_id: this.invoice_id(),
      verify_by: this.verify_by(),
      verify_last_name,
      verify_email: verify_email.trim(),
      verify_phone,
    };
    const reply = await this.api.ask('verify_invoice_lookup', send, { overlay: true });
    if (!reply.ok) return;
    this.ui.show_success(reply.message);
    this.close(reply.invoice_id);
  }
}
