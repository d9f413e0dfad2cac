/*
 * Shows the member's running membership and lets them switch auto-renewal, change the card or pay
 * for a renewal by hand. One cached server record feeds everything: `running` narrows it to the
 * active membership, and the flags for the view are computed from that. A state that belongs on
 * another page becomes a redirect instead of a value. A switch or a saved card goes to the server
 * first, is then copied into the cached record, and the record is invalidated so that it gets read
 * again. A manual renewal goes through `Payments` and ends with a reload.
 */
import { Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import arrowClockwise from '@phosphor-icons/core/regular/arrow-clockwise.svg';
import checkCircle from '@phosphor-icons/core/regular/check-circle.svg';
import warningCircle from '@phosphor-icons/core/regular/warning-circle.svg';
import warning from '@phosphor-icons/core/regular/warning.svg';

import { ApiService } from '../../core/server/api';
import { Changes } from '../../core/server/changes';
import { cached_record } from '../../core/cache/cached-record';
import { CommonService } from '../../core/common';
import { amount } from '../../core/text/format';
import { use_icons } from '../../core/look/icons';
import { Pages } from '../../core/pages/pages';
import type { ActiveMembershipData, SavedCard } from '../../core/server/records';
import { Payments } from '../../payments/shared/payments';
import { use_styles } from '../../core/look/styles';
import { UiService } from '../../core/popups/ui';
import { RecordOf } from '../../core/views/record.directive';
import { Run } from '../../core/views/run.directive';
import { confirm_charge } from '../../payments/shared/confirm-charge';
import { can_be_reached } from '../../payments/shared/payer';
import { PaymentDoubt } from '../../payments/shared/payment-doubt';
import { PoweredBy } from '../../payments/shared/powered-by';
import { read_membership } from '../../payments/shared/proofs';
import { ReceiptContact } from '../../payments/shared/receipt-contact';
import money from '../../theme/money.css';
import { ProgramLinks } from '../program-links';
import { ProgramPage } from '../program-page';
import { PayingCard } from './paying-card';
import { member_payer, primary_card } from './paying-member';
import { renewal_problem } from './renewal';
import { RenewalOffer } from './renewal-offer';
import {
  invalidate_membership,
  membership_state,
  MembershipState,
  notice_of,
  redirect_for,
  Redirect,
} from './membership-state';

/** The active membership, and its renewal. */
@Component({
  selector: 'app-active-membership',
  imports: [
    IonButton,
    IonIcon,
    PayingCard,
    PaymentDoubt,
    PoweredBy,
    ProgramLinks,
    ProgramPage,
    ReceiptContact,
    RecordOf,
    RenewalOffer,
    Run,
  ],
  templateUrl: './active-membership.page.html',
})
export class ActiveMembershipPage {
  private readonly api = inject(ApiService);
  private readonly changes = inject(Changes);
  private readonly common = inject(CommonService);
  private readonly pages = inject(Pages);
  private readonly payments = inject(Payments);
  private readonly ui = inject(UiService);
  /**
   * Taken once, when the page is created. `leave` compares it with the current number to find out
   * whether the member has moved on since.
   */
  private readonly page_number = this.common.page_number;

  protected readonly can_be_reached = can_be_reached;
  protected readonly paid_for = { kind: 'membership' } as const;
  protected readonly payer = member_payer();
  private readonly takes_cards = computed(() => !!this.common.shop_info.is_payment_integration_done);

  protected readonly membership = cached_record(() => ({
    cache: membership_state,
    action: 'check_membership_enrolled',
    send: { token: this.common.token },
    // Null stands for a state that `redirect_for` sends elsewhere. `missing` relies on this when
    // it asserts that a redirect exists, so the two must keep using the same test.
    read: (state) => (redirect_for(state) ? null : state),
    refused: () => this.leave({ page: '/member-home' }),
    missing: (state) => this.leave(redirect_for(state)!),
    has_fields: true,
  }));
  /** The app is navigating away, as there is no membership to show. */
  private readonly is_leaving = signal(false);
  /**
   * Wraps the record so that loading stays true once `leave` has begun. Without it the view would
   * have neither a value nor a reason to wait during the navigation.
   */
  protected readonly shown = {
    value: this.membership.value,
    loading: computed(() => this.membership.loading() || this.is_leaving()),
  };

  protected readonly running = computed(() => running_in(this.membership.value()));
  protected readonly notice = computed(() => {
    const state = this.membership.value();
    return state && notice_of(state, this.takes_cards());
  });
  /**
   * The flags are strings, so they must be compared with '1': a plain truth test would take '0'
   * for on. Both the global flag and the member's own must be set.
   */
  protected readonly auto_renews = computed(() => {
    const running = this.running();
    return running?.global_auto_renewal === '1' && running.is_auto_renew === '1';
  });
  /**
   * Doesn't look at `is_auto_renew`, so a member who has turned renewal off still gets the offer
   * to turn it on. A status of 'success' hides it.
   */
  protected readonly shows_renewal = computed(() => {
    const running = this.running();
    return this.takes_cards() && running?.global_auto_renewal === '1' && running.auto_renew_event_status !== 'success';
  });
  protected readonly has_fee = computed(() => amount(this.running()?.auto_renewal_annual_fee) > 0);
  /** The auto-renewal has failed, and the membership ends today: the member can pay for the renewal. */
  protected readonly can_retry = computed(() => {
    // For example, status 'fail' with a fee of '79.00' gives true on the last day, but false on
    // the day before, when `will_membership_expire_today` isn't set.
    const running = this.running();
    return (
      !!running?.will_membership_expire_today &&
      running.auto_renew_event_status === 'fail' &&
      this.has_fee() &&
      running.global_auto_renewal === '1'
    );
  });

  /**
   * The server will charge the card that it has stored, so a change of the card must be saved. On the last day the
   * member pays for the renewal instead.
   */
  private readonly is_charged_by_server = computed(
    () => this.auto_renews() && !this.running()?.will_membership_expire_today,
  );
  /** The id of the card in the server's last reply that had one. */
  private readonly server_card = linkedSignal<string | undefined, string>({
    source: () => this.running()?.saved_card_data?.id,
    // Keeps the earlier id while the record has none: 'card-1', then undefined, still gives
    // 'card-1'. So a reload that empties the record for a moment doesn't count as a new card, and
    // `chosen_card` survives it.
    computation: (id, before) => id || before?.value || '',
  });
  /** The member's choice. Reset when the server's card changes. */
  private readonly chosen_card = linkedSignal<string, SavedCard | null>({
    source: this.server_card,
    computation: () => null,
  });
  /**
   * The order matters. A choice counts only while the server isn't going to charge its stored
   * card, because otherwise the page would show a card that won't be used. After it come the
   * stored card and then the member's primary card.
   */
  protected readonly card = computed(() => {
    const chosen = this.chosen_card();
    return (!this.is_charged_by_server() && chosen) || this.running()?.saved_card_data || primary_card(this.common);
  });

  constructor() {
    use_icons({
      'arrow-clockwise': arrowClockwise,
      'check-circle': checkCircle,
      warning,
      'warning-circle': warningCircle,
    });
    use_styles(money);
  }

  private async leave({ page, notice = '' }: Redirect): Promise<void> {
    // The membership also reloads after the member has left the page. Then it must not navigate.
    if (this.page_number !== this.common.page_number) return;
    // Set before the popup and the navigation, and not set back: the page stays in its loading
    // state until it is gone.
    this.is_leaving.set(true);
    this.ui.show_error(notice);
    await this.pages.go(page);
  }

  /**
   * An arrow function in a field keeps `this` when the view hands it on as a plain value.
   */
  protected readonly turn_renewal = (on: boolean): Promise<void> => this.set_renewal(on, this.card());

  protected async change_card(card: SavedCard): Promise<void> {
    // While the server does the charging, a new card is saved at once by turning renewal on again
    // with it. Otherwise the choice stays on this page until `turn_renewal` or `renew` uses it.
    if (this.is_charged_by_server()) await this.set_renewal(true, card);
    else this.chosen_card.set(card);
  }

  private async set_renewal(on: boolean, card: SavedCard | null): Promise<void> {
    // Needs a running membership: destructuring null would throw.
    const { membership_id, membership_enrolled_id, expire_date } = this.running()!;
    // Only turning on checks the card. Turning off must also work with a card that expires too
    // early.
    const problem = on ? renewal_problem(card, expire_date) : '';
    if (problem) {
      this.ui.show_error(problem);
      return;
    }
    const change = this.api.addDeviceIdOsType({
      membership_id,
      membership_enrolled_id,
      is_auto_renew: on ? ('1' as const) : ('0' as const),
      saved_card_id: card?.id ?? '',
    });
    const reply = await this.changes.save('change_membership_auto_renew_status', change, invalidate_membership);
    if (reply.ok) {
      // Copies the saved setting into the cached record, so the page shows it before the reload
      // below has finished. The `running &&` keeps a null membership null instead of making an
      // object with just these two fields.
      const changed = { is_auto_renew: change.is_auto_renew, saved_card_data: card };
      this.membership.change(({ subscriber_active_membership_data: running, ...state }) => ({
        ...state,
        subscriber_active_membership_data: running && { ...running, ...changed },
      }));
      // Both branches report a change that was saved. Turning off also uses `show_error`, as in
      // `MembershipPayment`.
      if (on) this.ui.show_success(reply.message);
      else this.ui.show_error(reply.message);
    }
    // After a refusal too: the server may have refused because the membership has changed.
    if (reply.status !== 'lost') await invalidate_membership('keep');
  }

  protected async renew(): Promise<void> {
    const { common, payer } = this;
    // The card, the state and the fee are read before the member is asked. What they confirm is
    // then what gets sent, even if the record reloads while the question is open.
    const card = this.card();
    const state = this.membership.value()!;
    const { membership_id, membership_enrolled_id, membership_title, ...running } = this.running()!;
    if (!card) {
      this.ui.show_error('You must need credit card.');
      return;
    }
    const pay_amount = running.auto_renewal_annual_fee;
    const { card_brand: brand, card_last4_digit: last4 } = card;
    if (!(await confirm_charge(this.ui, { brand, last4 }, `$${pay_amount}`, common.shop_info.shop_name))) return;

    const paid = await this.payments.pay({
      name: membership_title,
      done: `$${pay_amount} for ${membership_title} is paid`,
      paid_for: this.paid_for,
      shown: read_membership(state),
      action: 'manually_renew_membership',
      send: {
        enroll_data: this.api.addDeviceIdOsType({
          subscriber_id: common.subscriber_id,
          customer_id: common.customer_id,
          pay_amount,
          membership_id,
          membership_enrolled_id,
          saved_card_id: card.id,
          invoice_email: payer.email,
          invoice_phone: payer.invoice_phone,
          contact_method: payer.contact_method,
        }),
      },
    });
    // After a successful payment the choice is dropped, and `card` falls back to the stored card.
    if (paid?.ok) this.chosen_card.set(null);
    // Runs for a failed or undefined result too, so that the page shows what the server now has.
    await this.membership.reload();
  }
}

/**
 * Needs both the flag and the record; if either is missing, the result is null. `auto_renews`,
 * `shows_renewal` and `can_retry` are then false.
 */
function running_in(state: MembershipState | null): ActiveMembershipData | null {
  return (state?.is_user_have_active_membership && state.subscriber_active_membership_data) || null;
}
