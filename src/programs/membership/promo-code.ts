/*
 * Lets a member enter a promo code, or shows the accepted one as a deduction. The entered text,
 * the code, its coupon and the plan all live in the injected `MembershipPayment`, and `has_code()`
 * decides which of the two views appears. Applying and removing a code go through that same
 * object. An accepted code counts as covering the whole fee: with an annual fee of 60 the lines
 * read -$60 and a fixed $0.00.
 */
import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import x from '@phosphor-icons/core/regular/x.svg';

import { CommonService } from '../../core/common';
import { use_icons } from '../../core/look/icons';
import { Pages } from '../../core/pages/pages';
import { Field } from '../../core/views/field.directive';
import { Run } from '../../core/views/run.directive';
import { MembershipPayment } from './membership-payment';

/** The field for a promo code that pays for the membership, or the accepted code with its discount. */
@Component({
  selector: 'promo-code',
  imports: [Field, IonButton, IonIcon, IonInput, Run],
  template: `
    @if (payment.has_code()) {
      <dl class="amounts removable">
        <div>
          <dt>
            {{ payment.code() || 'Promo code' }}
            @if (payment.coupon()?.promo_code_brief_desc; as brief) {
              ({{ brief }})
            }
          </dt>
          <dd>
            -\${{ payment.plan().annual_fee }}
            <ion-button fill="clear" aria-label="Remove promo code" [run]="() => payment.remove_code()">
              <ion-icon name="x" aria-hidden="true" slot="icon-only" />
            </ion-button>
          </dd>
        </div>
        <div>
          <dt>Your balance after promo code applied</dt>
          <dd class="strong">$0.00</dd>
        </div>
      </dl>
      @if (payment.coupon(); as coupon) {
        <button class="link small" type="button" (click)="open(coupon.id)">
          Your member signup offer promo code expires {{ coupon.expire_date_display }}
        </button>
      }
    } @else {
      <form class="form-row">
        <ion-input
          field="promo_code"
          labelPlacement="stacked"
          [label]="label"
          [text]="payment.entered_code()"
          (textChange)="payment.entered_code.set($event)"
        />
        <ion-button type="submit" fill="outline" [disabled]="!payment.entered_code().trim()" [run]="payment.apply_code">
          Apply
        </ion-button>
      </form>
    }
  `,
})
export class PromoCode {
  private readonly pages = inject(Pages);
  /**
   * Not provided by this component, so it comes from a parent or the root. A provider here would
   * give the field a payment of its own, apart from the one outside. The template hands over
   * `apply_code` without calling it, so that function has to work without `payment` as its `this`.
   */
  protected readonly payment = inject(MembershipPayment);
  /**
   * Read once, so a later change of `shop_info` leaves the label as it is. Only a shop with
   * payment integration calls the code optional.
   */
  protected readonly label = inject(CommonService).shop_info.is_payment_integration_done
    ? 'Enter Promo Code *optional'
    : 'Enter Promo Code';

  constructor() {
    use_icons({ x });
  }

  protected open(coupon_id: string): Promise<boolean> {
    return this.pages.go('/coupon-detail', { coupon_id }, { return_here: true });
  }
}
