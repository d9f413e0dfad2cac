/*
 * Lays out the form for joining inside the agreement, and leaves prices, checks and sending to the
 * injected `MembershipPayment`. The bill decides which fields appear. With a fee of 89.00 and an
 * accepted code, for example, nothing is due: the receipt fields disappear, while the card stays
 * if renewal is on offer. A free membership without renewal shows no fields at all.
 */
import { Component, inject, input, model } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import warning from '@phosphor-icons/core/regular/warning.svg';

import { CommonService } from '../../core/common';
import { use_icons } from '../../core/look/icons';
import { PaymentDoubt } from '../../payments/shared/payment-doubt';
import { PoweredBy } from '../../payments/shared/powered-by';
import { ReceiptContact } from '../../payments/shared/receipt-contact';
import { ProgramAgreement } from '../agreement';
import { MembershipPayment } from './membership-payment';
import { PayingCard } from './paying-card';
import { PromoCode } from './promo-code';
import { RenewalOffer } from './renewal-offer';

/** The agreement for the membership, with the fields for a promo code, a card, auto-renewal and the receipt. */
@Component({
  selector: 'membership-form',
  imports: [IonIcon, PayingCard, PaymentDoubt, PoweredBy, ProgramAgreement, PromoCode, ReceiptContact, RenewalOffer],
  template: `
    @let bill = payment.bill();
    <program-agreement
      program="membership"
      [earns]="earns()"
      [(agreed)]="agreed"
      [join]="join()"
      [label]="payment.label()"
      [ready]="payment.ready()"
    >
      @if (!bill.is_free || bill.can_renew) {
        <div class="slip form">
          @if (!bill.is_free) {
            <promo-code />
          }
          @if (bill.needs_code) {
            <p class="remark">
              <span class="alarm"><ion-icon name="warning" aria-hidden="true" /></span>
              {{ common.shop_info.membership_coupon_only_allow_msg }}
            </p>
          }
          @if (bill.is_due || bill.can_renew) {
            <paying-card [adds]="true" [card]="payment.card()" (chosen)="payment.choose($event)" />
          }
          @if (bill.can_renew) {
            <renewal-offer [terms]="payment.plan()" [on]="payment.is_auto_renew()" [turn]="payment.turn_renewal" />
          }
          @if (bill.is_due && payment.card()) {
            <h2 class="card-label">HOW DO YOU WANT YOUR RECEIPT?</h2>
            <receipt-contact [payer]="payment.payer" />
            <payment-doubt [about]="payment.paid_for" />
            <powered-by [with_policy]="true" />
          }
        </div>
      }
    </program-agreement>
  `,
})
export class MembershipForm {
  /** The stars that joining earns. */
  readonly earns = input.required<number>();
  /**
   * Bound both ways to the agreement, so a tick there reaches this form's parent.
   */
  readonly agreed = model.required<boolean>();
  /**
   * The input's value is itself a function. `join()` in the template only reads it and passes it
   * on; it doesn't start the joining.
   */
  readonly join = input.required<() => Promise<unknown>>();

  protected readonly common = inject(CommonService);
  /**
   * This service isn't provided automatically, so a component above must provide it.
   */
  protected readonly payment = inject(MembershipPayment);

  constructor() {
    // Registers the icon under the name that the template uses beside the message for shops that
    // need a code.
    use_icons({ warning });
  }
}
