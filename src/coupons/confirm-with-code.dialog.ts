import { Component, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';

import { closes } from '../core/popups/sheets';
import { BarCode } from '../core/views/bar-code';

/** Asks before the member uses up a coupon or rebate, and shows the code that the shop scans. */
@Component({
  selector: 'confirm-with-code',
  imports: [BarCode, IonButton],
  template: `
    @if (code(); as code) {
      <p class="small quiet">Present at the time of payment</p>
      <bar-code [code]="code" />
    }
    <h2 class="card-title">{{ question() }}</h2>
    @if (about()) {
      <p>{{ about() }}</p>
    }
    <p class="small quiet">{{ hint() }}</p>
    <div class="answers">
      <ion-button fill="outline" (click)="close(false)">Cancel</ion-button>
      <ion-button (click)="close(true)">Yes, I'm Sure</ion-button>
    </div>
  `,
})
export class ConfirmWithCode {
  readonly question = input.required<string>();
  /** What will be used up, if the question doesn't say it. */
  readonly about = input('');
  readonly hint = input('');
  readonly code = input('');
  readonly close = closes<boolean>();
}
