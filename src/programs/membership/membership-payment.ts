/*
 * Works out what joining costs from the plan, the codes and the shop, and then carries it out. The
 * member's entries are signals; the code, the bill, the button label and its readiness are
 * computed from them, so one change updates all of these. `pay` goes through fixed steps: check a
 * newly typed code, check the card for renewal, ask for confirmation if there is a charge, and
 * then either pay by card or join without a payment.
 */
import { computed, inject, Service, signal } from '@angular/core';

import { ApiService, is_refusal } from '../../core/server/api';
import { CommonService } from '../../core/common';
import type { ProgramModuleData, SavedCard } from '../../core/server/records';
import { PaymentResult, Payments } from '../../payments/shared/payments';
import { UiService } from '../../core/popups/ui';
import { confirm_charge } from '../../payments/shared/confirm-charge';
import { can_be_reached } from '../../payments/shared/payer';
import { read_membership } from '../../payments/shared/proofs';
import type { FreeJoining } from '../free-joining';
import type { MemberFacts } from '../shared/standing';
import { bill_of } from './bill';
import { member_payer, primary_card } from './paying-member';
import { renewal_problem } from './renewal';
import { invalidate_membership } from './membership-state';

type Enrolled = PaymentResult<'save_membership_enroll_step'>;

/** Pays for joining the membership. The enroll page provides it, and so keeps the entries until it is closed. */
@Service({ autoProvided: false })
export class MembershipPayment {
  private readonly api = inject(ApiService);
  private readonly common = inject(CommonService);
  private readonly payments = inject(Payments);
  private readonly ui = inject(UiService);

  readonly paid_for = { kind: 'membership' } as const;
  /**
   * Without plan data this is an empty object. Its missing fee is read as NaN, so the bill is
   * neither free nor due.
   */
  readonly plan = computed<Partial<ProgramModuleData>>(() => this.common.shop_info.membership_module_data ?? {});

  private readonly chosen_card = signal<SavedCard | null>(null);
  readonly card = computed(() => this.chosen_card() ?? primary_card(this.common));

  readonly entered_code = signal('');
  private readonly accepted_code = signal('');
  private readonly refused_code = signal('');
  private readonly coupon_declined = signal(false);
  /** The coupon that the member got for signing up. It applies unless they remove it. */
  readonly coupon = computed(() => {
    const { is_active_member_signup_coupon_available, member_signup_coupon_data } = this.common.subscriber_data ?? {};
    return is_active_member_signup_coupon_available && !this.coupon_declined() ? member_signup_coupon_data : null;
  });
  /** The sign-up coupon may have no code. */
  readonly code = computed(() => (this.coupon() ? this.coupon()?.promo_code : this.accepted_code()) ?? '');
  /**
   * Kept apart from `code`, because a coupon without a code still pays: `code` is then '' while
   * this is true.
   */
  readonly has_code = computed(() => !!this.coupon() || !!this.accepted_code());

  readonly bill = computed(() =>
    bill_of(this.plan(), {
      takes_cards: !!this.common.shop_info.is_payment_integration_done,
      has_code: this.has_code(),
    }),
  );
  readonly payer = member_payer();
  readonly is_auto_renew = signal(false);

  readonly label = computed(() =>
    this.bill().is_due ? `Click To Pay $${this.plan().annual_fee ?? ''} And Enroll` : 'Click Here To Enroll',
  );
  /**
   * If nothing is due, the membership must be free or covered by a code. A fee of 89.00 in a shop
   * that takes no cards is neither, so the button waits for a code.
   */
  readonly ready = computed(() => {
    const { is_due, is_free } = this.bill();
    return is_due ? !!this.card() && can_be_reached(this.payer) : is_free || this.has_code();
  });

  choose(card: SavedCard): void {
    this.chosen_card.set(card);
  }

  readonly apply_code = async (): Promise<void> => {
    // Read once before the request, so that the reply is matched to the code that was sent, even
    // if the member types on meanwhile.
    const voucher_code = this.entered_code();
    const { token } = this.common;
    const membership_id = this.plan().membership_id ?? '';
    const reply = await this.api.ask(
      'apply_membership_vouchercode',
      { token, voucher_code, membership_id },
      { overlay: true },
    );
    // A failure that isn't a refusal marks the code as neither accepted nor refused, so the next
    // `pay` checks it again.
    if (reply.ok) this.accepted_code.set(voucher_code);
    else if (is_refusal(reply)) this.refused_code.set(voucher_code);
  };

  async remove_code(): Promise<void> {
    if (!(await this.ui.confirm('Are you sure you want to remove this promo code?', "Yes, I'm Sure"))) return;
    // Nothing sets this back, so the coupon stays removed for as long as this instance lives.
    this.coupon_declined.set(true);
    this.accepted_code.set('');
    this.entered_code.set('');
  }

  /** Sent to the server only with the enrolment. */
  readonly turn_renewal = async (on: boolean): Promise<void> => {
    // Only turning on checks the card against the plan's renewal date.
    const problem = on ? renewal_problem(this.card(), this.plan().auto_renewal_date) : '';
    if (problem) {
      this.ui.show_error(problem);
      return;
    }
    this.is_auto_renew.set(on);
    const message = `Ok, when you complete enrollment auto renew will be turned ${on ? 'ON' : 'OFF'}`;
    if (on) this.ui.show_success(message);
    else this.ui.show_error(message);
  };

  /** `member` is the server's last reply about them. Returns undefined if the caller has nothing left to do. */
  async pay(member: MemberFacts, joining: FreeJoining): Promise<Enrolled | undefined> {
    const { common, plan, card, payer } = this;
    const entered = this.entered_code();
    // The code may change the price: apply it first, so that the member sees the new price before they pay.
    if (this.bill().is_due && entered.trim() && entered !== this.refused_code()) {
      // Ends this tap whatever the reply was. The member taps again once the label shows the
      // resulting price.
      await this.apply_code();
      return undefined;
    }
    // Checked again here, because `choose` can have changed the card since renewal was turned on.
    const problem = this.is_auto_renew() && renewal_problem(card(), plan().auto_renewal_date);
    if (problem) {
      this.ui.show_error(problem);
      return undefined;
    }
    // Fixed before the confirmation, so the card that the member agrees to also decides which way
    // is taken below. Without a charge the amount is sent as ''.
    const charged_card = this.bill().is_due ? card() : null;
    const pay_amount = charged_card ? String(plan().annual_fee) : '';
    if (charged_card) {
      const { card_brand: brand, card_last4_digit: last4 } = charged_card;
      if (!(await confirm_charge(this.ui, { brand, last4 }, `$${pay_amount}`, common.shop_info.shop_name))) {
        return undefined;
      }
    }
    const coupon = this.coupon();
    const { subscriber_id, customer_id } = common;
    // A refused code is sent as well: 'CARE100' goes out with `is_voucher_code_applied` false. The
    // card's id is included even if nothing is charged.
    const enroll_data = this.api.addDeviceIdOsType({
      subscriber_id,
      customer_id,
      pay_amount,
      membership_id: plan().membership_id ?? '',
      voucher_code: this.code() || entered,
      is_voucher_code_applied: this.has_code(),
      is_member_signup_coupon_case: !!coupon,
      member_signup_coupon_id: coupon?.id ?? '',
      is_free_enrollment_case: this.bill().is_free,
      is_auto_renew: this.is_auto_renew(),
      saved_card_id: card()?.id ?? '',
      invoice_email: payer.email,
      invoice_phone: payer.invoice_phone,
      contact_method: payer.contact_method,
    });
    if (!charged_card) {
      // Remembered before the wait, so that `here` can tell whether the member is still on the
      // same page.
      const { page_number } = common;
      // Joining would look as if an earlier payment, whose reply was lost, had gone through.
      if (!(await this.payments.can_pay_outside(this.paid_for))) {
        return { status: 'changed', message: '', ok: false, here: page_number === common.page_number };
      }
      const joined = await joining.send({ enroll_data }, { overlay: true });
      // Runs whatever the result of joining was, and isn't awaited, so the caller gets the result
      // without waiting for the reload.
      void invalidate_membership();
      return joined;
    }
    const name = plan().membership_title ?? 'Membership';
    return this.payments.pay({
      name,
      done: `$${pay_amount} for ${name} is paid`,
      paid_for: this.paid_for,
      shown: read_membership(member),
      action: 'save_membership_enroll_step',
      send: { enroll_data },
      handles: ['success'],
    });
  }
}
