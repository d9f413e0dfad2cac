/*
 * Shows the auto-renewal toggle beside a text that fits its state: the coming charge and its date
 * when on, the possible saving when off. The state belongs to the parent, which passes in `on` and
 * the function `turn` that changes it. The text therefore follows `on`, not the toggle's own
 * position.
 */
import { Component, input } from '@angular/core';
import { IonToggle } from '@ionic/angular/ion-toggle';

import { Switch } from '../../core/views/switch.directive';
import type { RenewalTerms } from './renewal';

/** The switch for the auto-renewal, with its price and savings. */
@Component({
  selector: 'renewal-offer',
  imports: [IonToggle, Switch],
  template: `
    @let fees = terms();
    <div class="with-picture">
      @if (on()) {
        <div>
          <p class="strong">Auto-renewal is ON</p>
          <p>
            <s>\${{ fees.annual_fee }}</s> \${{ fees.auto_renewal_annual_fee }} will be charged on
            {{ fees.membership_expire_date_display }}.
          </p>
          <p class="small quiet">
            Keeping this auto-renewal on will save you \${{ fees.save_amount_when_auto_renewal }} next year!
          </p>
        </div>
      } @else {
        <div>
          <p class="strong">Turn on auto-renew to save \${{ fees.save_amount_when_auto_renewal }} next year!</p>
          <p class="small quiet">
            Set your membership to auto-renew and you'll only be charged \${{ fees.auto_renewal_annual_fee }} instead of
            the regular \${{ fees.annual_fee }} annual fee when it renews next year.
          </p>
        </div>
      }
      <ion-toggle aria-label="Auto-renewal" [on]="on()" [turn]="turn()" />
    </div>
  `,
})
export class RenewalOffer {
  /**
   * The saving is shown as given and not worked out from the two fees. Every field is optional,
   * and a missing one shows as empty text.
   */
  readonly terms = input.required<RenewalTerms>();
  readonly on = input.required<boolean>();
  /**
   * An input and not an output, because an output couldn't return the promise.
   */
  readonly turn = input.required<(on: boolean) => Promise<unknown>>();
}
